import { MsgHandler } from '../../core/MsgHandler'
import { cop } from '../../data/config/cop'
import { ItemId } from '../../data/ids/ItemId'
import { mgrRole } from '../../data/role/mgrRole'
import { UIHVLayout } from '../../script/extensions/component/UIHVLayout'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { CrossRecommendButton } from '../platform/CrossRecommendButton'
import { MoreGameSingleIcon } from '../platform/MoreGameSingleIcon'
import { SuspensionIconAdv } from '../platform/SuspensionIconAdv'
import type { MainScene } from './MainScene'

const SHORTCUT_REWARD = { itemId: ItemId.DIAMOND, count: 50 }
const SHORTCUT_REASON = 42

/** What a channel adds to the main screen; each shows where the channel has it and its switch is on. */
export class ChannelWidgets {
  private scene: MainScene
  private advIcon: SuspensionIconAdv
  private moreGameIcon: MoreGameSingleIcon
  private messages = new MsgHandler()

  constructor(scene: MainScene) {
    this.scene = scene
    this.advIcon = new SuspensionIconAdv({ advId: 'ad_icon_hud', parent: scene.spriteAdcIcon })
    this.advIcon.create()
    this.moreGameIcon = new MoreGameSingleIcon(scene.gameIcon)
    this.refresh()
    this.messages.registerListeners({
      SDK_COP_CHANGED: () => this.refresh(),
      SDK_GET_SHORTCUT_STATE_SUC: () => this.showButtons(),
      SUBSCRIBE_SUCCESS: () => this.showButtons(),
      SDK_INSTALL_SHORTCUT_SUC: () => {
        this.showButtons()
        mgrAlert.addAndAlert(SHORTCUT_REWARD, SHORTCUT_REASON)
      },
    })
    this.messages.startProcMsg()
    mgrSdk.getShortcutState()
  }

  private refresh(): void {
    this.showButtons()
    this.showCrossButtons(this.scene.isFocus)
  }

  private showButtons(): void {
    const { scene } = this
    const install = scene.nodeButtonInstall
    scene.nodeMoreGame.visible = mgrSdk.getSubCop('b_more_game_list') !== 0
    scene.nodeButtonQxMoreGame.visible = cop.isQXMoreGame
    scene.nodeMoreGameBox.visible = cop.isSupportChannelMoreGameBox && mgrSdk.getSubCop('b_more_game_box') !== 0
    scene.nodeSubscribe.visible = mgrRole.isSupportSubscribe()
    scene.nodeButtonVideoRank.visible = cop.isSupportVideoRank
    install.visible = cop.isSupportInstallShortcut && !mgrSdk.isInstallShortcut
    TweenUtil.clearTween(install)
    if (install.visible) UIHelper.playRotCycle(install)
    for (const { parent } of [install, scene.nodeSubscribe]) parent!.getComponent(UIHVLayout)!.updateLayout(0, true)
  }

  private showCrossButtons(visible: boolean): void {
    if (!cop.isSupportRecommendationBtn) return
    if (CrossRecommendButton.isEmpty) {
      CrossRecommendButton.create(this.scene.cross1, 0)
      if (mgrSdk.h5_channel === 'baidu') CrossRecommendButton.create(this.scene.cross2, 1)
    }
    CrossRecommendButton.setVisible(visible)
  }

  onFocus(focused: boolean): void {
    this.advIcon.refreshGuidState(focused)
    this.showCrossButtons(focused)
  }

  dispose(): void {
    this.messages.stopProcMsg()
    this.moreGameIcon.dispose()
    this.advIcon.dispose()
  }
}
