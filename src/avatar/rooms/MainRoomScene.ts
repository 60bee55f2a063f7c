/*
 * Shows the doll's home in a scene that outlives the single room object, so whatever is changed on
 * it must be undone before the next room uses it. One of the `changeTo` methods comes first, since
 * it creates the camera and root that all moves glide. Day and night work through the shared list
 * of materials, which the certificate's material joins once its model has loaded. On leaving, the
 * scene is put in order only by the room that still owns it.
 */
import { Mesh } from 'three'
import type { Object3D } from 'three'
import { GameGlobal } from '../../core/GameGlobal'
import { frameAsPortrait } from '../../engine/3d/cameras'
import { Effect3D } from '../../ui/effects/Effect3D'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { above } from '../above'
import type { CartoonMaterial } from '../materials/CartoonMaterial'
import { CartoonModel } from '../models/CartoonModel'
import { glideTo } from './glideTo'
import { mgr3DConfig } from '../config/mgr3DConfig'
import type { PaintMaterial } from '../materials/PaintMaterial'
import { type Dimmed, RoomSceneBase } from './RoomSceneBase'
import { toMapMaterials } from '../materials/toMapMaterials'

export const HOME = 'res/_unity/Conventional/map_01.ls'
/**
 * Albedo intensity of the materials at night, where 1 is full daylight.
 */
const NIGHT = 0.2
/** The light on the doll at night: she stays the brightest thing in the room. */
const MOONLIGHT = { r: 0.93, g: 0.85, b: 1 }
const DAYLIGHT = { r: 1, g: 1, b: 1 }
/** Seconds. */
const DUSK = 1.5
const MOVE = 0.7
/** Its height in the main view, from the screen's middle to its upper edge. */
const HER_HEAD = 0.52

/** Views of the room: where camera and doll go. */
const VIEWS = {
  near: { index: 0, camera: 'SkincareCamera', root: 'SkincareNode' },
  mid: { index: 1, camera: 'RoomCameraMid', root: 'RoomNode' },
  far: { index: 2, camera: 'RoomCameraFar', root: 'RoomNode' },
  main: { index: 3, camera: 'MainCamera', root: null },
} as const
/**
 * Takes in all four entries, so `root` may be null: in the main view a move leaves the doll where
 * she stands.
 */
type View = (typeof VIEWS)[keyof typeof VIEWS]

const TEMPLATE_CAMERAS = ['MainCamera', 'SkincareCamera', 'RoomCameraMid', 'RoomCameraFar']

/** The doll's home: near, middle, far and main view, by day and by night. */
export class MainRoomScene extends RoomSceneBase {
  resourceName = HOME
  /** The view that the camera is in or moves to; -1 lets the next move happen in any case. */
  cameraIndex = -1
  bNight = false
  private certificate: CartoonModel | undefined
  private certificateEffect: Effect3D | undefined

  protected prepareMaterials(): Dimmed[] {
    return toMapMaterials(this.mapNode, 'map_01_02')
  }

  get mapNode(): Object3D {
    return this.child('map_01')
  }
  get gemstoneNode(): Object3D {
    return this.child('gemstone')
  }
  get skybox(): Object3D {
    return this.child('skybox')
  }
  get butteryCurve(): Object3D {
    return this.child('ButterflyCurve')
  }

  // ---- views

  changeToMain(): void {
    // `cameraIndex` stays at -1 here, so a later `moveCamerToMain` still glides instead of calling
    // back at once.
    if (this.setUp(VIEWS.main, 'MainNode')) frameAsPortrait(this.camera!)
  }

  changeToSkincare(): void {
    if (this.setUp(VIEWS.near, VIEWS.near.root)) this.moveIn()
  }

  chagneToRoom(): void {
    // Noted as the near view, so that `moveCamerToNear` straight after this calls back at once and
    // starts no glide.
    if (this.setUp(VIEWS.near, VIEWS.near.root)) this.cameraIndex = VIEWS.near.index
    this.moveIn()
  }

  /**
   * Only the first call on a room has an effect: once there is a camera, it returns false and
   * leaves camera and root as they are. The template cameras are merely hidden, as `moveTo` needs
   * them later as targets.
   */
  private setUp(view: View, rootName: string): boolean {
    if (this.camera) return false
    this.createCamera(this.child(view.camera))
    this.createRoot(this.child(rootName))
    for (const name of TEMPLATE_CAMERAS) this.child(name).visible = false
    this.skybox.visible = false
    this.butteryCurve.visible = false
    return true
  }

  /**
   * Starts the camera one unit further back and, after 0.8 s, eases it to its place within a
   * second. The old z has to be read before the shift: from 4 it jumps to 5 and returns to 4.
   */
  private moveIn(): void {
    const { position } = this.camera!
    const { z } = position
    position.z += 1
    TweenUtil.tween(position, true).delay(0.8).to(1, { z }, TweenUtil.OPTION.SINE_OUT).start()
  }

  moveCamerToNear(done?: () => void, moveRoot = true): void {
    this.moveTo(VIEWS.near, done, moveRoot)
  }
  moveCamerToMid(done?: () => void): void {
    this.moveTo(VIEWS.mid, done)
  }
  moveCamerToFar(done?: () => void): void {
    this.moveTo(VIEWS.far, done)
  }
  moveCamerToMain(done?: () => void): void {
    this.moveTo(VIEWS.main, done)
  }

  /**
   * `done` belongs to the camera's glide, not to the doll's. The index changes at the start of a
   * move, so asking again for a view that is still being approached calls back at once.
   */
  private moveTo(view: View, done?: () => void, moveRoot = true): void {
    if (this.cameraIndex === view.index) {
      done?.()
      return
    }
    this.cameraIndex = view.index
    const camera = this.camera!
    const template = this.child(view.camera)
    // `moveIn` may still be animating the position, and would pull z back to its own goal during
    // the glide.
    TweenUtil.clearTween(camera.position)
    glideTo(camera, template, MOVE, done)
    if (view.root && moveRoot) glideTo(this.root!, this.child(view.root), MOVE)
  }

  // ---- day and night

  switchToNight(immediate = false): void {
    this.bNight = true
    this.dim(1, NIGHT, immediate)
  }
  switchToDay(immediate = false): void {
    this.bNight = false
    this.dim(NIGHT, 1, immediate)
  }

  /**
   * A gradual change first jumps to `from`, so calling for night when it is night already shows a
   * moment of full light before it dims again. The light takes its colour from `bNight`, which
   * must therefore be set before this runs.
   */
  private dim(from: number, to: number, immediate: boolean): void {
    for (const material of this.allMaterial) {
      // A dusk still running would go on writing its own values over the new ones.
      TweenUtil.clearTween(material)
      material.albedoIntensity = immediate ? to : from
      if (!immediate) TweenUtil.tween(material).to(DUSK, { albedoIntensity: to }).start()
    }
    const color = this.light?.color
    if (!color) return
    TweenUtil.clearTween(color)
    const light = this.bNight ? MOONLIGHT : DAYLIGHT
    if (immediate) Object.assign(color, light)
    else TweenUtil.tween(color).to(DUSK, light).start()
  }

  /** The sky opens like a halo and uncovers the room; it is drawn over the walls, but behind whoever stands there. */
  playFadeout(done?: () => void): void {
    // The flags go on every sky material, but only the first one dissolves and carries `done`.
    const materials = this.skyMaterials()
    for (const material of materials) {
      material.depthTest = material.depthWrite = false
      material.opensAt = HER_HEAD
    }
    materials[0]?.playDissolveOutFromCenter(2, 0, done)
  }

  private skyMaterials(): PaintMaterial[] {
    // Kept on the skybox itself rather than on the room, because the scene is used by one room
    // after another and its sky should be painted only once.
    const known = this.skybox.userData.paint as PaintMaterial[] | undefined
    return known ?? (this.skybox.userData.paint = paintSky(this.skybox))
  }

  clearAlpha(): void {
    TweenUtil.clearTween(this)
    for (const material of this.allMaterial) material.alpha = null
  }

  // ---- door and certificate

  playChuEffect(): void {
    this.playAtDoor('119')
  }
  playJinEffect(): void {
    this.playAtDoor('120')
  }
  private playAtDoor(effectId: string): void {
    GameGlobal.poolManager.get(Effect3D, effectId)?.play(null, 5, 0.5, this.child('menEffect'))
  }

  tryShowJiangZhuang(): void {
    const id = above.classRoom.getJiangZhuangModelId()
    if (this.certificate) {
      this.certificate.show()
      return
    }
    const model = id ? GameGlobal.poolManager.get(CartoonModel, id) : undefined
    if (!model) return
    // Remembered before it has loaded, so that a second call shows this model instead of taking
    // another from the pool.
    this.certificate = model
    model.initPart()
    model.setParent(this.child('guadian_jiangzhuang'))
    model.callIfLoaded(() => {
      const material = model.sharedMaterials[0] as CartoonMaterial | undefined
      // The room may have been left while the model was loading; `dispose` clears the field, and
      // this stops the late callback.
      if (this.certificate !== model || !material) return
      const { allMaterial } = this
      if (!allMaterial.includes(material)) {
        // From now on `dim` reaches the certificate too. It missed any change made before it
        // loaded, hence the intensity set by hand below.
        allMaterial.push(material)
        material.baseAlbedoIntensity = material.albedoIdentity
      }
      material.albedoIntensity = this.bNight ? NIGHT : 1
      this.certificateEffect = GameGlobal.poolManager.get(Effect3D, '184')
      this.certificateEffect?.play(null, undefined, undefined, model.node)
    })
  }
  hideJiangZhuang(): void {
    this.certificate?.hide()
  }

  override dispose(): void {
    this.certificateEffect?.putBack()
    if (this.certificate) GameGlobal.poolManager.put(this.certificate)
    this.certificateEffect = this.certificate = undefined
    // Must come before the base class disposes, as it still looks up nodes and materials of the
    // scene. A room that has lost the scene to a later one skips it, or it would turn that room's
    // night into day.
    if (this.ownsScene) this.restore()
    super.dispose()
  }

  /** The next one to show this room finds it as it was. */
  private restore(): void {
    this.clearAlpha()
    // Immediate, so that running tweens are cleared as well and cannot darken the scene for the
    // next room.
    this.switchToDay(true)
    const { mapNode, skybox } = this
    mapNode.visible = true
    mapNode.scale.set(1, 1, 1)
    // Reads the stored list directly: `skyMaterials` would paint a sky that was never opened.
    for (const material of (skybox.userData.paint as PaintMaterial[] | undefined) ?? []) material.setToNormal()
    skybox.scale.set(1, 1, 1)
    skybox.visible = false
  }
}

/**
 * The sky's own materials come first, which makes them the ones that `playFadeout` picks for the
 * dissolve; a sky that is no mesh itself contributes only those from `setDrawShader`.
 */
function paintSky(sky: Object3D): PaintMaterial[] {
  const own = sky instanceof Mesh ? mgr3DConfig.__setDrawMaterial(sky) : []
  return [...own, ...mgr3DConfig.setDrawShader(sky)]
}
