import { type Object3D, Vector3 } from 'three'
import { toMapMaterials } from '../../avatar/materials/toMapMaterials'
import { type Dimmed, RoomSceneBase } from '../../avatar/rooms/RoomSceneBase'
import { MathUtil } from '../../core/util/MathUtil'
import type { Point } from '../../engine/2d/Node'
import { worldPosition } from '../../engine/3d/nodes'
import type { Scene3D } from '../../engine/3d/Scene3D'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'

const SLOTS = [0, 1, 2, 3, 4, 5]
/** Pixels from one board to the next. */
const ROW_HEIGHT = 240
/** Radians by which a box rocks. */
const ROCK = 0.12

/** The shop window with its two rows of three boxes. */
export class BoxShelf extends RoomSceneBase {
  static readonly FILE = 'res/_unity/Conventional/manghe.ls'

  resourceName = BoxShelf.FILE

  protected prepareMaterials(scene: Scene3D): Dimmed[] {
    return toMapMaterials(scene.world, 'shelf_lace')
  }

  /** When it is loaded. */
  setUp(isClosed: (slot: number) => boolean): void {
    const template = this.child('MainCamera')
    this.createCamera(template)
    template.visible = false
    for (const slot of SLOTS) this.box(slot).visible = isClosed(slot)
  }

  box(slot: number): Object3D {
    return this.child(`manghe${slot}`)
  }

  placeOf(name: string): Vector3 {
    return worldPosition(this.child(name), new Vector3())
  }
  /** Where a node of the shelf is seen on the stage. */
  pointOf(name: string): Point {
    return UIHelper.worldToScreen(this.camera!, this.placeOf(name), { x: 0, y: 0 })
  }

  /** None above the shelf. */
  slotAt({ x, y }: Point): number | undefined {
    const first = this.pointOf('col1')
    if (y < first.y - ROW_HEIGHT) return undefined
    const column = x < first.x ? 0 : x < this.pointOf('col2').x ? 1 : 2
    return column + (y > first.y ? 3 : 0)
  }

  /** Something stirs in one of the boxes. */
  rock(): void {
    const box = MathUtil.randomFromArray(SLOTS.map((slot) => this.box(slot)).filter(({ visible }) => visible))
    if (!box) return
    const swing = TweenUtil.tween().to(0.1, { z: ROCK }).to(0.1, { z: -ROCK })
    TweenUtil.tween(box.rotation, true).repeat(2, swing).to(0.1, { z: 0 }).start()
  }

  override dispose(): void {
    // The scene is kept for the next visit.
    for (const slot of this.scene ? SLOTS : []) {
      const { rotation } = this.box(slot)
      TweenUtil.clearTween(rotation)
      rotation.z = 0
    }
    super.dispose()
  }
}
