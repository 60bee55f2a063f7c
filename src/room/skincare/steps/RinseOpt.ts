import type { Node } from '../../../engine/2d/Node'
import { timer } from '../../../engine/frame'
import { GameGlobal } from '../../../core/GameGlobal'
import { MathUtil } from '../../../core/util/MathUtil'
import { SoundId } from '../../../data/ids/SoundId'
import { AnimName } from '../../../avatar/models/AnimName'
import type { SharedMaterial } from '../../../avatar/models/CartoonModel'
import { PaintState } from '../../../avatar/paint/PaintState'
import { Effect3D } from '../../../ui/effects/Effect3D'
import { mgrAlert } from '../../../ui/alerts/mgrAlert'
import { AcneMark } from '../props/AcneMark'
import type { FoamBubble } from '../props/FoamBubble'
import { WaterDrop } from '../props/WaterDrop'
import { CareEffect } from '../senses'
import { CareOpt } from './CareOpt'

const ENOUGH = 0.7
/** How far from the water's way a drop stays on her skin, in the room. */
const WETTED = 0.03
/** The dirt makes up this share of its way to what is washed every so many milliseconds. */
const FADE = { share: 0.05, every: 100 }
/** From the middle of the shower's picture to its holes. */
const NOZZLE = { x: -24, y: -14 }

/** Rinsing: the shower takes foam and dirt away, and leaves drops. */
export class RinseOpt extends CareOpt {
  private foams: readonly FoamBubble[] = []
  private drops: WaterDrop[] = []
  private itemIcon: Node | undefined
  private rinsed = 0
  declare private spray: Effect3D | undefined
  declare private dirt: SharedMaterial | undefined

  protected override onCreate(): void {
    this.spray = GameGlobal.poolManager.get(Effect3D, CareEffect.SPRAY)
    if (mgrAlert.scene3dfont) this.spray?.setParent(mgrAlert.scene3dfont)
    this.dirt = this.avatar!.getView('mianwen_zang')?.material
    if (!this.dirt) return
    this.dirt.setState(PaintState.MASK_ALPHA)
    this.dirt.transition = 0
    timer.loop(FADE.every, this, this.fadeDirt)
  }

  setFeiZaoData(foams: readonly FoamBubble[]): this {
    this.foams = foams
    return this
  }
  setItemIcon(node: Node): this {
    this.itemIcon = node
    return this
  }
  getShuiDiEffects(): WaterDrop[] {
    return this.drops
  }

  private fadeDirt(): void {
    const dirt = this.dirt!
    const washed = this.rinsed && Math.min(1, this.rinsed / (ENOUGH * this.foams.length))
    dirt.transition = MathUtil.lerp(dirt.transition, washed, FADE.share)
    if (!MathUtil.fuzzyEquals(dirt.transition, 1)) return
    dirt.transition = 1
    timer.clear(this, this.fadeDirt)
  }

  protected override onTouchDown(): void {
    super.onTouchDown()
    if (!this.isTouched) return
    if (this.itemIcon) this.spray?.followTarget(this.itemIcon, mgrAlert.camerafont, NOZZLE.x, NOZZLE.y)
    this.spray?.play()
    this.splash()
    timer.frameLoop(1, this, this.splash)
  }

  /** The water runs whether the shower moves or not. */
  private splash(): void {
    this.hum(SoundId.WATER, 0.3)
    this.shutEyes(true)
  }

  protected override onTouchMove(): void {
    if (!this.sweep(this.foams, ENOUGH)) return
    this.rinsed++
    for (const name of this.testFaceNode(WETTED, AcneMark.COUNT).reverse()) {
      if (this.drops.some((drop) => drop.nodeName === name)) continue
      this.drops.push(new WaterDrop(this.avatar!.baseFace!.findChild(name)!))
    }
  }

  protected override onTouchUp(): void {
    timer.clear(this, this.splash)
    this.spray?.stopFollow()
    this.spray?.stop()
    this.shutEyes(false)
  }

  protected override onFinish(): void {
    for (const foam of this.foams) foam.clear()
    this.putSprayBack()
    this.praise(AnimName.HUFU_ZANTONG1, SoundId.CLEAN)
  }

  private putSprayBack(): void {
    this.spray?.putBack()
    this.spray = undefined
  }

  override dispose(): void {
    for (const drop of this.drops) drop.dispose()
    this.putSprayBack()
    super.dispose()
  }
}
