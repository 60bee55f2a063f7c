import { PerspectiveCamera } from 'three'
import type { Object3D } from 'three'
import { mgrRes } from '../../core/loading/mgrRes'
import { makePerspectiveCamera } from '../../engine/3d/cameras'
import { SunLight } from '../../engine/3d/lighting'
import { destroyNode, findChild, placeLike, setAngles } from '../../engine/3d/nodes'
import type { Scene3D } from '../../engine/3d/Scene3D'
import { ResType } from '../../engine/loader/ResType'
import { Panel3D } from '../../ui/panels/Panel3D'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import type { CartoonMaterial } from '../materials/CartoonMaterial'
import type { MapMaterial } from '../materials/MapMaterial'

export type Dimmed = MapMaterial | CartoonMaterial

/** Materials of a scene that is ready; it is made so once, whoever shows it. */
const prepared = new WeakMap<Scene3D, Dimmed[]>()
/** Who put a scene on the screen last; only it may take the scene away again. */
const owners = new WeakMap<Scene3D, RoomSceneBase>()

/** Shows a room with a camera and a place for dolls of its own. The scene itself is loaded once and shared. */
export abstract class RoomSceneBase {
  abstract resourceName: string
  scene: Scene3D | undefined
  camera: PerspectiveCamera | undefined
  protected light: SunLight | undefined
  /** Dolls and props stand here. */
  root: Object3D | undefined
  destroyed = false

  load(done?: () => void): void {
    mgrRes.loadRes<Scene3D>(this.resourceName, ResType.PREFAB3D, (scene) => {
      if (!scene || this.destroyed) return
      this.takeScene(scene)
      if (!prepared.has(scene)) prepared.set(scene, this.prepareMaterials(scene))
      done?.()
    })
  }

  /** Gives the scene the look of rooms; the result is what night dims. */
  protected abstract prepareMaterials(scene: Scene3D): Dimmed[]

  get allMaterial(): Dimmed[] {
    return (this.scene && prepared.get(this.scene)) ?? []
  }

  protected child(name: string): Object3D {
    const node = this.scene && findChild(this.scene.world, name)
    if (!node) throw new Error(`The room "${this.resourceName}" has no node "${name}"`)
    return node
  }

  private takeScene(scene: Scene3D): void {
    this.scene = scene
    owners.set(scene, this)
    scene.active = true
  }

  protected get ownsScene(): boolean {
    return this.scene !== undefined && owners.get(this.scene) === this
  }

  /** A camera with a light, where a camera of the room's file stands. */
  createCamera(template: Object3D): PerspectiveCamera {
    const fov = template instanceof PerspectiveCamera ? template.fov : 60
    const camera = makePerspectiveCamera(fov, 0.01, 100)
    template.parent!.add(camera)
    placeLike(camera, template)
    const sun = (this.light = new SunLight())
    const { x, y, z } = Panel3D.defaultLightEular
    setAngles(sun, x, y, z)
    camera.add(sun)
    return (this.camera = camera)
  }

  createRoot(template: Object3D): Object3D {
    const root = template.clone(false)
    template.parent!.add(root)
    return (this.root = root)
  }

  dispose(): void {
    this.destroyed = true
    for (const node of [this.camera, this.root]) {
      if (!node) continue
      TweenUtil.clearTween(node)
      destroyNode(node, node === this.camera)
    }
    if (this.ownsScene) {
      this.scene!.removeSelf()
      this.scene!.active = false
      owners.delete(this.scene!)
    }
    this.scene = this.camera = this.root = undefined
  }
}
