import { Vector3 } from 'three'
import type { Object3D } from 'three'
import type { Point } from '../../../engine/2d/Node'
import { worldPosition } from '../../../engine/3d/nodes'
import { GameGlobal } from '../../../core/GameGlobal'
import { MathUtil } from '../../../core/util/MathUtil'
import { SoundId } from '../../../data/ids/SoundId'
import { AnimName } from '../../../avatar/models/AnimName'
import { BaseOpt } from '../../../avatar/models/BaseOpt'
import { FloatingBubble } from '../props/FloatingBubble'
import { FoamBubble } from '../props/FoamBubble'
import { CareOpt } from './CareOpt'

const FOAMS = 20
/** How far from the middle of her face soap still foams, in the room. */
const FACE_REACH = 0.077
/** Pixels that two patches keep apart. */
const SPACING = 80
/** Twenty patches do not fit where small circles reach: after so many pixels of rubbing in vain they move closer. */
const IN_VAIN = 400
/** Foam is tried under the soap and in the eight directions round it. */
const AROUND = [[0, 0], [-1, 1], [-1, 0], [-1, -1], [0, 1], [0, -1], [1, 1], [1, 0], [1, -1]] as const // prettier-ignore
/** Distance of her skin from the anchor inside her head: straight ahead, and at the cheeks' turn. */
const SKIN = { front: 0.14, side: 0.11, turn: 0.46 }

const place = new Vector3()
const origin: Point = { x: 0, y: 0 }
const candidate: Point = { x: 0, y: 0 }

/** Soaping: foam swells wherever the soap is rubbed over her face. */
export class SoapOpt extends CareOpt {
  private foams: FoamBubble[] = []
  private inVain = 0
  private last: Point = { x: 0, y: 0 }
  declare private centre: Object3D
  declare private anchor: Object3D

  protected override onCreate(): void {
    const face = this.avatar!.baseFace!
    const side = face.findChild('face_side')!
    this.centre = face.findChild('c_center')!
    this.anchor = face.findChild('cc_paopao')!
    const { x } = this.convertWorldToScreen(worldPosition(side, place), origin)
    BaseOpt.FACE_RADIUS = Math.abs(side.position.x)
    BaseOpt.FACE_SCREEN_RADIUS = Math.max(BaseOpt.FACE_SCREEN_RADIUS, Math.abs(x - GameGlobal.canvasWidth / 2))
    this.avatar!.playAnimation(AnimName.HUFU_KAISHI, false, AnimName.HUFU_IDLE)
  }

  getFeiZaoData(): FoamBubble[] {
    return this.foams
  }

  protected override onTouchMove(): void {
    FloatingBubble.create()
    this.hum(SoundId.SOAP)
    const { anchorPos, rayStart, rayEnd } = BaseOpt
    if (MathUtil.point2line(rayStart, rayEnd, worldPosition(this.centre, place)) > FACE_REACH) return
    this.shutEyes(true)
    if (this.foams.length) this.inVain += MathUtil.distance(this.last, anchorPos)
    Object.assign(this.last, anchorPos)
    const spacing = this.inVain > IN_VAIN ? SPACING / 2 : SPACING
    for (let index = 0; index < AROUND.length; index++) {
      candidate.x = anchorPos.x + AROUND[index]![0] * MathUtil.random(70, 100)
      candidate.y = anchorPos.y + AROUND[index]![1] * MathUtil.random(70, 100)
      if (!this.hasRoom(spacing)) continue
      this.layFoam()
      if (spacing < SPACING) break
    }
    if (this.foams.length >= FOAMS) this.finish()
  }

  protected override onTouchUp(): void {
    this.shutEyes(false)
  }

  private hasRoom(spacing: number): boolean {
    for (let index = 0; index < this.foams.length; index++) {
      if (MathUtil.distance(this.foams[index]!.screenPoint, candidate) < spacing) return false
    }
    return true
  }

  private layFoam(): void {
    this.inVain = 0
    this.convertWorldToScreen(worldPosition(this.anchor, place), origin)
    const scale = BaseOpt.FACE_RADIUS / BaseOpt.FACE_SCREEN_RADIUS
    place.set((candidate.x - origin.x) * scale, (origin.y - candidate.y) * scale, SKIN.front).normalize()
    place.multiplyScalar(MathUtil.lerp(SKIN.front, SKIN.side, MathUtil.clamp01(Math.abs(place.x) / SKIN.turn)))
    this.foams.push(new FoamBubble(this.anchor, place, candidate))
  }

  override dispose(): void {
    for (const foam of this.foams) foam.dispose()
    FloatingBubble.clearAll()
    super.dispose()
  }
}
