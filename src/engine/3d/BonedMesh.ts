import { Matrix4, SkinnedMesh, Vector3 } from 'three'
import type { BufferGeometry, Camera, Material, Scene, WebGLRenderer } from 'three'
import { bonePalette } from './BonePalette'
import { COVERING, setOverlap, YIELDING } from './overlap'
import type { Overlap } from './overlap'
import type { PaletteSkeleton } from './PaletteSkeleton'
import type { RoundKind } from './rounding'
import { ShadedMaterial } from './ShadedMaterial'

const NOT_NEARER = [0, 0, 0] as const
export const NOT_GATHERED = [0, 0, 0, 0] as const

/** So far behind her one stands who sees her back, as a sine; she sways so much. */
export const BEHIND = 0.3
const SWAYS = 0.1

const back = new Matrix4()
const [place, toCamera] = [new Vector3(), new Vector3()]

/** A mesh that is moved by bones, which the game's own materials find in the palette. */
export class BonedMesh extends SkinnedMesh {
  /** The part of its triangles that is drawn; others draw all of the same geometry. */
  drawn = { start: 0, count: Infinity }
  /** From near it is drawn on finer triangles. */
  roundAs: RoundKind | undefined
  /** Feet under a gown count as lying behind its cloth, however high she kicks. */
  underGown = false
  /**
   * Who looks at her from behind sees this mesh up to so many metres nearer, below a height, and from the front so much
   * farther: hair and cloth swing into what hangs on her back. Less than 0 for `farther` says that it is so much nearer now,
   * wherever one stands.
   */
  nearBehind: readonly [metres: number, below: number, farther: number] = NOT_NEARER
  /** The same for who sees her back, of what `yields ahead` and is near at once there. */
  nearOver: BonedMesh['nearBehind'] | undefined
  /** It is so from here on, as a sine. */
  overFrom = BEHIND
  /** What of it hangs at a place in the room and below that is drawn towards the upright line there, by a share. */
  gathered: readonly [x: number, y: number, z: number, share: number] = NOT_GATHERED
  /** Hair on which it lies: it covers that for who sees her back, and yields to it for all others. */
  liesOn: BonedMesh | undefined
  /** Under that hair nothing of it is drawn: its lower end would be a lump that hangs from the tips. */
  isTucked = false
  /** How it meets what it swings into; its `renderOrder` must be that of what covers or yields. */
  overlap: Overlap | undefined
  /** Who wants to know it hangs a place here, which is told where the camera stood that saw this mesh last. */
  seenFrom: Vector3 | undefined

  /** For its place in the order of drawing, it counts as it was made: to move each vertex by its bones takes whole frames. */
  override computeBoundingSphere(): void {
    if (!this.geometry.boundingSphere) this.geometry.computeBoundingSphere()
    this.boundingSphere = this.geometry.boundingSphere
  }

  override onBeforeRender(
    _three: WebGLRenderer,
    _scene: Scene,
    camera: Camera,
    geometry: BufferGeometry,
    material: Material,
  ): void {
    this.seenFrom?.setFromMatrixPosition(camera.matrixWorld)
    const skeleton = this.skeleton as PaletteSkeleton
    if (this.liesOn) this.turnOver(this.liesOn, this.isSeenFromBehind(camera))
    const isHidden = this.isTucked && this.overlap === 'yields'
    geometry.setDrawRange(this.drawn.start, isHidden ? 0 : this.drawn.count)
    if (!(material instanceof ShadedMaterial)) return skeleton.leavePalette()
    const isOver = this.overlap === 'yields ahead' && this.isSeenFromBehind(camera)
    setOverlap(material, isOver ? undefined : this.overlap)
    bonePalette.upload()
    skeleton.boneTexture = bonePalette.texture
    const { firstBone, underGown, nearBehind, gathered } = material.uniforms
    const nearer = (isOver && this.nearOver) || this.nearBehind
    if (
      firstBone!.value === skeleton.first &&
      underGown!.value === this.underGown &&
      nearBehind!.value === nearer &&
      gathered!.value === this.gathered
    )
      return
    firstBone!.value = skeleton.first
    underGown!.value = this.underGown
    nearBehind!.value = nearer
    gathered!.value = this.gathered
    material.uniformsNeedUpdate = true
  }

  /** From the next picture on: the order of drawing is made up before. */
  private turnOver(hair: BonedMesh, isOver: boolean): void {
    this.overlap = isOver ? 'covers' : 'yields'
    hair.overlap = isOver ? 'yields' : 'covers'
    this.renderOrder = isOver ? COVERING : YIELDING
    hair.renderOrder = isOver ? YIELDING : COVERING
  }

  private wasBehind = false
  private isSeenFromBehind(camera: Camera): boolean {
    const [bone] = this.skeleton.bones
    back.multiplyMatrices(bone!.matrixWorld, this.skeleton.boneInverses[0]!)
    toCamera.setFromMatrixPosition(camera.matrixWorld).sub(place.setFromMatrixPosition(bone!.matrixWorld)).normalize()
    const behind = -place.setFromMatrixColumn(back, 2).normalize().dot(toCamera)
    return (this.wasBehind = behind > this.overFrom - (this.wasBehind ? SWAYS : 0))
  }

  override onAfterRender(): void {
    this.geometry.setDrawRange(0, Infinity)
  }
}
