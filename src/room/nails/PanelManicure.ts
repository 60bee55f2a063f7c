import { GameGlobal } from '../../core/GameGlobal'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrSound } from '../../core/mgrSound'
import type { ResLoader } from '../../core/loading/ResLoader'
import { db } from '../../data/config/db'
import { mgrRole } from '../../data/role/mgrRole'
import type { ManicurePartRow, ManicureStageRow } from '../../data/tables/manicure'
import type { Node, Point } from '../../engine/2d/Node'
import { SoundId } from '../../data/ids/SoundId'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { HintHand } from '../HintHand'
import { addHandRes, bareHand, maskByOwnImage, showHand, wishedHand } from './designs'
import { HeldPart } from './HeldPart'
import { FINGERS, ManicurePartType } from './ManicurePartType'
import { brushReaches, countDesign, dropReaches } from './manicureRules'
import { sparkle, type vAvatar } from './vAvatar'
import { withScene } from '../../ui/views/withScene'

export interface ManicureContext {
  stageData?: ManicureStageRow | undefined
  fOnCancel?: () => void
}

const { tween, PROP, OPTION } = TweenUtil
const HAND = { scale: 0.85, y: -50, seconds: 0.5 }
const POP = 0.3
const FADE_IN = 0.3
/** Seconds without a touch until a finger shows what to do; the first part does not wait. */
const PATIENCE = 2.5
const CONFETTI = '194'
const SOUND = { take: SoundId.CLICK, nail: SoundId.JOINED, part: SoundId.WAND, done: SoundId.CARED }
const STATISTIC = { firstPart: 2586, done: 2589 }

const nailPoint: Point = { x: 0, y: 0 }

/** The customer's hand on the table: the player puts on the wished design, part by part. */
export class PanelManicure extends withScene(PanelBase, 'res/ui/PanelManicure.json', {
  cc_nodeHand: 'Sprite',
  cc_nodeOperate: 'Sprite',
  cc_spritePreviewMask: 'Image',
  cc_nodePreviewAvatar: 'Sprite',
  cc_boxIcon: 'Image',
  cc_imageIcon: 'Image',
  cc_imageBrush: 'Image',
  cc_imageFinger: 'Image',
  cc_labelTip: 'Label',
  cc_buttonOk: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  declare context: ManicureContext | undefined

  /** The place in the design of the part that is put on now, and that part. */
  curIndex = 0
  part: ManicurePartRow | undefined
  /** Fingers that the brush of this part has painted. */
  showPartFlag = new Set<number>()
  hand: vAvatar | undefined
  held: HeldPart | undefined
  private hint: HintHand | undefined
  private wish: vAvatar | undefined
  private parts: ManicurePartRow[] = []

  override addPreloadRes(loader: ResLoader): void {
    addHandRes(loader, this.context?.stageData)
  }

  override buildUi(): void {
    const stage = this.context?.stageData
    this.parts = (stage?.partIds ?? []).flatMap((id) => db.get_manicure_part_db(id) ?? [])
    this.boxIcon.visible = this.buttonOk.owner.visible = this.imageFinger.visible = false
    maskByOwnImage(this.spritePreviewMask)
    this.wish = showHand(this.nodePreviewAvatar, wishedHand(stage))
    this.hint = new HintHand(this.imageFinger, () => this.findWay())
    this.held = new HeldPart({
      box: this.boxIcon,
      icon: this.imageIcon,
      brush: this.imageBrush,
      onTake: () => {
        this.hint!.hide()
        mgrSound.playSound(SOUND.take)
      },
      onMove: (touch) => this.brush(touch),
      onRelease: (touch) => this.onRelease(touch),
    })
    this.nodeHand.scale(HAND.scale).y = HAND.y - GameGlobal.canvasHeight
    this.hand = showHand(this.nodeHand, bareHand(stage))
    this.hand.callIfLoaded(() =>
      tween(this.nodeHand)
        .to(HAND.seconds, { y: HAND.y }, OPTION.SINE_OUT)
        .call(() => this.parts.length && this.showPart())
        .start(),
    )
  }

  // ---- steps

  private showPart(): void {
    const part = (this.part = this.parts[this.curIndex])
    this.showPartFlag.clear()
    this.boxIcon.visible = Boolean(part)
    this.labelTip.text = mgrI18n.getText(`panelManicure.${!part ? 4 : part.brushIcon ? 1 : 2}`)
    if (!part) {
      this.celebrate()
      return
    }
    this.held!.offer(part)
    tween(this.boxIcon.scale(0), true).to(POP, PROP.SCALE1, OPTION.BACK_OUT).start()
    this.hint!.offer(this.curIndex ? PATIENCE : POP)
  }

  private findWay(): Point[] {
    const left = FINGERS.filter((finger) => !this.showPartFlag.has(finger))
    const goals = this.part?.brushIcon ? left.flatMap((finger) => this.nailOf(finger) ?? []) : [this.nodeOperate]
    return [this.boxIcon, ...goals].map((node) => UIHelper.getSelfGlobalPos(node, { x: 0, y: 0 }))
  }

  private celebrate(): void {
    this.buttonOk.owner.visible = true
    UIHelper.playBreathe(this.buttonOk.owner)
    mgrAlert.playParticleEffect(CONFETTI, { x: GameGlobal.centerX, y: GameGlobal.centerY }, 4, 2)
    mgrSound.playSound(SOUND.done)
  }

  private nailOf(finger: number): Node | undefined {
    return this.hand!.getPart(ManicurePartType.SHAPE, finger).nodes[0]
  }

  private get slots(): number[] {
    return this.part?.typeData?.shopDisplaySlotIndexes ?? []
  }

  private get isBrushed(): boolean {
    return this.showPartFlag.size >= this.slots.length
  }

  private brush(touch: Readonly<Point>): void {
    const { part, slots } = this
    if (!part?.brushIcon) return
    for (let index = 0; index < slots.length; index++) {
      const finger = slots[index]!
      const nail = this.showPartFlag.has(finger) ? undefined : this.nailOf(finger)
      if (!nail || !brushReaches(touch, UIHelper.getSelfGlobalPos(nail, nailPoint))) continue
      this.showPartFlag.add(finger)
      this.putOn(part, finger)
      mgrSound.playSound(SOUND.nail)
      for (const node of this.hand!.getPart(part.type, finger).nodes) {
        node.alpha = 0
        tween(node).to(FADE_IN, PROP.ALPHA1).start()
      }
    }
    if (this.isBrushed) this.held!.release()
  }

  private onRelease(touch: Readonly<Point>): void {
    const part = this.part!
    if (!(part.brushIcon ? this.isBrushed : dropReaches(touch, UIHelper.getSelfGlobalPos(this.nodeOperate)))) {
      this.held!.sendBack(() => this.hint!.offer(POP))
      return
    }
    reportPart(this.curIndex, 0)
    if (!part.brushIcon) for (const slot of this.slots) this.putOn(part, slot, this.held!.position)
    if (part.type === ManicurePartType.SHAPE) for (const finger of FINGERS) sparkle(this.nailOf(finger))
    mgrSound.playSound(SOUND.part)
    this.curIndex++
    this.showPart()
  }

  private putOn(part: ManicurePartRow, index: number, worldPosition?: Point): void {
    const args = { partType: part.type, index, partId: part.id, worldPosition }
    this.hand!.context.structAvatar.onCmd('CMD_AVATAR_PART_REPLACE', args)
    this.hand!.onCmd('CMD_AVATAR_PART_REPLACE', args)
  }

  // ---- end

  on_click_buttonOk(): void {
    const stageData = this.context!.stageData
    mgrSdk.miniGameTrackEvent(countDesign())
    mgrStatistics.statisCommonEvent(STATISTIC.done)
    mgrRole.setUsedManicureStageData(stageData)
    mgrAlert.openPanelLoading('PanelManicureResult', { stageData })
    GameGlobal.sendMsg('MANICURE_STAGE_FINISH')
    this.close()
  }

  on_click_buttonClose(): void {
    reportPart(this.curIndex, 1)
    this.context?.fOnCancel?.()
    this.close()
  }

  override dispose(): void {
    this.hint?.hide()
    this.held?.dispose()
    this.hand?.dispose()
    this.wish?.dispose()
    super.dispose()
  }
}

/** Only the first three parts have event numbers: the next ones are those of the OK buttons. */
function reportPart(index: number, value: number): void {
  const event = STATISTIC.firstPart + index
  if (event < STATISTIC.done) mgrStatistics.statisCommonEvent(event, value)
}
