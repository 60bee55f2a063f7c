import type { Label } from '../engine/2d/Label'
import type { Node } from '../engine/2d/Node'
import { NodeEvent } from '../engine/2d/NodeEvent'
import { AnimName } from '../avatar/AnimName'
import { MainRoomScene } from '../avatar/MainRoomScene'
import { RoleAvatar } from '../avatar/RoleAvatar'
import { mgrOffline } from '../data/mgrOffline'
import { mgrPart } from '../data/mgrPart'
import { mgrRole } from '../data/mgrRole'
import type { UIBarMask } from '../script/extensions/component/UIBarMask'
import { mgrPanel } from '../ui/mgrPanel'
import { Panel3D } from '../ui/Panel3D'
import { PanelStyle } from '../ui/PanelStyle'

/** Vertical view in degrees; with wings or another big back piece she needs more room. */
const VIEW = { usual: 35, wide: 40 }
const BACK_PIECE = '13'

/** The screen that everything starts from: the doll in her room. */
export class PanelMain extends Panel3D {
  override resourceName = 'res/ui/PanelMain.json'
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  protected override _exportNodeInfo = {
    cc_touchNode: 'Sprite',
    cc_labelLevel: 'Label',
    cc_barLevel: 'UIBarMask',
    cc_boxMagic: 'Sprite',
    cc_buttonFree: 'UIButton',
    cc_buttonSwitchRole: 'UIButton',
    cc_buttonPlay: 'UIButton',
  }
  declare touchNode: Node
  declare labelLevel: Label
  declare barLevel: UIBarMask
  declare boxMagic: Node
  room: MainRoomScene | undefined
  avatar: RoleAvatar | undefined

  override buildUi(): void {
    this.boxMagic.visible = false
    mgrOffline.firstPlayGame = false
    this.labelLevel.text = String(mgrRole.getRoleLevel())
    this.barLevel.progress = mgrRole.getRoleProgress()
    this.init3D()
    this.touchNode.on(NodeEvent.CLICK, this, () => this.avatar?.playHuDong())
  }

  private init3D(): void {
    const room = (this.room = new MainRoomScene())
    room.load(() => {
      this.resNode!.addChildAt(room.scene!, 0)
      room.changeToMain()
      room.camera!.fov = mgrPart.partsWear[BACK_PIECE] ? VIEW.wide : VIEW.usual
      const avatar = (this.avatar = new RoleAvatar())
      room.root!.add(avatar)
      avatar.on('Exit', this, (clip: string) => {
        if (clip === AnimName.MAIN_IDLE && !this.destroyed) mgrRole.playRandomAnim(avatar, 'panelmain')
      })
      avatar.playIdle()
    })
  }

  on_click_buttonFree(): void {
    mgrPart.openPanelRoom(0, undefined, () => this.close())
  }
  on_click_buttonPlay(): void {
    mgrPart.openPanelRoom(0, undefined, () => this.close())
  }
  on_click_buttonSwitchRole(): void {
    mgrPanel.openPanel('PanelContract', { bSwitch: true }, false, () => this.close())
  }

  override dispose(): void {
    this.avatar?.dispose()
    this.room?.dispose()
    super.dispose()
  }
}
