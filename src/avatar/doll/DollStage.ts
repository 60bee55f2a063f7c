import type { Object3D, PerspectiveCamera } from 'three'
import type { ResLoader } from '../../core/loading/ResLoader'
import { db } from '../../data/config/db'
import { mgrPart } from '../../data/outfits/mgrPart'
import { setAngles } from '../../engine/3d/nodes'
import type { Panel3D } from '../../ui/panels/Panel3D'
import type { Parts } from './DressedDoll'
import { RoleAvatar } from './RoleAvatar'

type Triple = readonly [x: number, y: number, z: number]

export interface DollStageOptions {
  /** The camera: degrees from top to bottom, its place in metres, its turn in degrees. */
  fov: number
  at: Triple
  turn: Triple
  /** What she wears and whose face she has; the player's own doll unless told otherwise. */
  parts?: Parts
  contract?: number
  /** Place among the panel's children; 1 is just before the picture of its background. */
  childIndex?: number
}

/** A doll at the origin of a panel's back scene, with her camera and light. The panel disposes it before itself. */
export class DollStage {
  readonly world: Object3D
  readonly camera: PerspectiveCamera
  readonly doll: RoleAvatar

  /** With these files there, she stands on the stage in its first frame. */
  static addPreloadRes(
    loader: ResLoader,
    parts: Parts = mgrPart.partsWear,
    clips: readonly string[] = [],
    contract?: number,
  ): void {
    mgrPart.addPartResList(mgrPart.checkDefaultParts(parts as string[]), loader, true, contract)
    for (const clip of clips) loader.addAnimationClip(db.get_animation_db(clip)?.path)
  }

  constructor(panel: Panel3D, { fov, at, turn, parts, contract, childIndex = 1 }: DollStageOptions) {
    panel.createScene3DBack(childIndex, fov)
    this.world = panel.scene3DBack!.world
    this.camera = panel.camera!
    this.camera.position.set(...at)
    setAngles(this.camera, ...turn)
    this.doll = new RoleAvatar(parts, undefined, contract)
    this.world.add(this.doll)
  }

  /** Changes her whole outfit; what the new one lacks goes, or becomes the default part. */
  dress(parts: Parts, done?: () => void): void {
    const outfit = mgrPart.checkDefaultParts(parts as string[])
    this.doll.whenBuilt(() => this.doll.setParts(outfit, false, done, true))
  }

  dispose(): void {
    this.doll.destroy()
  }
}
