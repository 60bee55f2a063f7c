import { mgrSound } from '../../core/mgrSound'
import type { ResLoader } from '../../core/loading/ResLoader'
import type { ManicureStageRow } from '../../data/tables/manicure'
import { SoundId } from '../../data/ids/SoundId'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { addHandRes, showHand, wishedHand } from './designs'
import type { vAvatar } from './vAvatar'
import { withScene } from '../../ui/views/withScene'

const { tween, PROP, OPTION } = TweenUtil
const GROW = 0.5
const HAND_SCALE = 0.65
const RAYS = '197'

/** A card with the finished hand. */
export class PanelManicureResult extends withScene(Panel3D, 'res/ui/PanelManicureResult.json', {
  cc_mask: 'Image',
  cc_imageBg: 'Image',
  cc_nodeHand: 'Sprite',
  cc_buttonOk: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  declare context: { stageData?: ManicureStageRow } | undefined
  private hand: vAvatar | undefined

  override addPreloadRes(loader: ResLoader): void {
    addHandRes(loader, this.context?.stageData)
  }

  override buildUi(): void {
    tween(this.imageBg.scale(0.1)).to(GROW, PROP.SCALE1, OPTION.BACK_OUT).start()
    const stage = this.context?.stageData
    if (!stage) return
    this.hand = showHand(this.nodeHand.scale(HAND_SCALE), wishedHand(stage))
    const rays = this.addEffect(RAYS)
    rays.followTarget(this.imageBg, this.cameraEffect, 0, 100)
    rays.play()
    // The rays shine from behind the card.
    this.resNode!.setChildIndex(this.imageBg, -1)
    mgrSound.playSound(SoundId.ITEM)
  }

  on_click_buttonOk(): void {
    mgrStatistics.statisCommonEvent(2590)
    this.buttonOk.interactable = false
    tween(this.mask).to(GROW, PROP.ALPHA0).start()
    tween(this.imageBg, true)
      .to(GROW, PROP.SCALE0, OPTION.BACK_IN)
      .call(() => this.close())
      .start()
  }

  override dispose(): void {
    this.hand?.dispose()
    super.dispose()
  }
}
