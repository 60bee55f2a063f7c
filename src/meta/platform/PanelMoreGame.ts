import type { Prefab } from '../../engine/2d/Prefab'
import { mgrRes } from '../../core/loading/mgrRes'
import type { JumpInfoEntry } from '../../sdk/qx/channel/QXChannelInfo'
import { mgrSdk } from '../../sdk/mgrSdk'
import { PanelBase } from '../../ui/panels/PanelBase'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { MoreGameIcon } from './MoreGameIcon'
import { withScene } from '../../ui/views/withScene'

/** Where the list waits outside the screen. */
const OUTSIDE = -600
/** Seconds of one way through the whole list, and of the rests between. */
const SCROLL = 6
const REST = 0.3

/** A list of the maker's other games that slides in from the left and leafs through itself. */
export class PanelMoreGame extends withScene(PanelBase, 'res/ui/PanelMoreGame.json', {
  cc_mask: 'Sprite',
  cc_leftNode: 'Sprite',
  cc_buttonClose: 'UIButton',
  cc_scroll: 'ReuseScrollList',
}) {
  private games: JumpInfoEntry[] = []
  private isClosing = false

  override buildUi(): void {
    const prefab = mgrRes.tryLoadRes(this.resourceName) as Prefab
    this.scroll.onItemCreate = () => new MoreGameIcon(prefab.createPart('cc_item'))
    this.scroll.onItemChange = (cell: MoreGameIcon, index) => cell.setGameInfo(this.games[index]!)
    this.registerMsg({ SDK_OPEN_JUMP_RESULT: (result) => this.onGames(result) })
    mgrSdk.openJump('list')

    this.mask.alpha = 0
    this.leftNode.left = undefined
    this.leftNode.x = OUTSIDE
    TweenUtil.tween(this.mask).to(0.3, TweenUtil.PROP.ALPHA1).start()
    TweenUtil.tween(this.leftNode).to(0.5, { x: 0 }, TweenUtil.OPTION.SINE_OUT).start()
  }

  private onGames({ jumpInfo, type }: { jumpInfo?: JumpInfoEntry[]; type: string }): void {
    if (type !== 'list') return
    if (!jumpInfo?.length) return this.close()
    this.games = jumpInfo
    this.scroll.updateList(jumpInfo.length, 0)
    TweenUtil.tween(this.scroll, true)
      .delay(REST)
      .call(() => this.scroll.scrollToBottom(SCROLL))
      .delay(SCROLL + REST)
      .call(() => this.scroll.scrollToTop(SCROLL))
      .delay(SCROLL)
      .repeatForever()
      .start()
  }

  on_click_buttonClose(): void {
    this.close()
  }

  override close(immediate = false): void {
    if (immediate || !this.callable) return super.close(true)
    if (this.isClosing) return
    this.isClosing = true
    this.refuseTouches()
    TweenUtil.tween(this.mask, true).to(0.2, TweenUtil.PROP.ALPHA0).start()
    TweenUtil.tween(this.leftNode, true)
      .to(0.3, { x: OUTSIDE }, TweenUtil.OPTION.SINE_IN)
      .call(() => super.close(true))
      .start()
  }

  override dispose(): void {
    if (this.scroll) {
      TweenUtil.clearTween(this.scroll)
      this.scroll.clearAllItems()
    }
    super.dispose()
  }
}
