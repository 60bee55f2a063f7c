import type { Prefab } from '../../engine/2d/Prefab'
import { mgrRes } from '../../core/loading/mgrRes'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrSdk } from '../../sdk/mgrSdk'
import type { JumpInfoEntry } from '../../sdk/qx/channel/QXChannelInfo'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { withScene } from '../../ui/views/withScene'
import { AdvertDialogBase } from '../dialogs/AdvertDialogBase'
import { TryGameItem } from './TryGameItem'

/** Other games that the channel rewards a try of with diamonds. */
export class PanelTryGame extends withScene(AdvertDialogBase, 'res/ui/PanelTryGame.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_scroll: 'ReuseScrollList',
  cc_btnClose: 'UIButton',
}) {
  override panelLayer: PanelLayer = PanelLayer.UI
  protected override adverts = new InstOrBanner()
  private games: JumpInfoEntry[] = []

  override buildUi(): void {
    const prefab = mgrRes.tryLoadRes(this.resourceName) as Prefab
    this.scroll.onItemCreate = () => new TryGameItem(prefab.createPart('cc_item'))
    this.scroll.onItemChange = (cell: TryGameItem, index) => cell.setGameInfo(this.games[index]!)
    this.registerMsg({
      SDK_OPEN_JUMP_RESULT: ({ jumpInfo, type }) => type === 'reward' && this.showGames(jumpInfo ?? []),
      SDK_JUMP_GAME_REWARD: () => this.close(true),
    })
    mgrSdk.openJump('reward')
  }

  private showGames(games: JumpInfoEntry[]): void {
    this.games = games
    this.scroll.updateList(games.length, 0)
  }

  on_click_btnClose(): void {
    this.close()
  }

  override dispose(): void {
    this.scroll?.clearAllItems()
    super.dispose()
  }
}
