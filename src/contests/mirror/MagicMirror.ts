import { MeshBasicMaterial, type Mesh, type Texture } from 'three'
import { DollStage } from '../../avatar/doll/DollStage'
import { PaintMaterial } from '../../avatar/materials/PaintMaterial'
import { AnimName } from '../../avatar/models/AnimName'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrRes } from '../../core/loading/mgrRes'
import { ResLoader } from '../../core/loading/ResLoader'
import { mgrSound } from '../../core/mgrSound'
import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../../data/config/db'
import { mgrPart } from '../../data/outfits/mgrPart'
import { makePlane } from '../../engine/3d/makePlane'
import { setAngles } from '../../engine/3d/nodes'
import type { Photo } from '../../engine/3d/Photo'
import { SoundId } from '../../data/ids/SoundId'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import type { Panel3D } from '../../ui/panels/Panel3D'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { POSES } from '../pvp/poses'
import type { Contestant } from './mgrSzz'

const NOISE = 'res/texture/sf_noise_clouds_01.png'
const MIRROR = 'res/texture/mirror.png'
/** The colour of the mirror's wall, which goes on round its picture. */
const WALL = '#53318F'
const SPARKS = '113'
/** To the votes 1, 2 and 3. */
const REACTIONS = [AnimName.ZBS_BU_XI_HUAN, AnimName.HUFU_ZANTONG1, AnimName.ZBS_XI_HUAN]
const VIEW = { fov: 30, at: [0, 1.35, 2.08], turn: [-1, 0, 0], childIndex: 0 } as const
const DISSOLVING = 2

/** The mirror and the contestant before it. The next one comes under a photo of the last, which then dissolves. */
export class MagicMirror {
  private stage: DollStage
  private glass = new PaintMaterial()
  private wall = new MeshBasicMaterial({ color: WALL })
  private veil = new PaintMaterial()
  private planes: Mesh[]
  private veilPlane: Mesh
  private photo: Photo | undefined
  private pose = 0

  static addPreloadRes(loader: ResLoader): void {
    loader.addTexture2D([NOISE, MIRROR])
    loader.addModel(db.get_effect_db(SPARKS)?.res)
    DollStage.addPreloadRes(loader, mgrPart.partsWear, [...REACTIONS, ...POSES])
  }

  constructor(panel: Panel3D, { parts, face }: Contestant) {
    const { world, camera } = (this.stage = new DollStage(panel, { ...VIEW, parts, contract: face }))
    this.glass.albedoTexture = mgrRes.tryLoadRes<Texture>(MIRROR) ?? null
    const mirror = makePlane(2.16, 3.467, this.glass)
    mirror.position.set(0, 1.2, -2.4)
    setAngles(mirror, -3, 0, 0)
    const wall = makePlane(20, 20, this.wall)
    wall.position.z = -3
    world.add(mirror, wall)

    // It fills the view at a distance of 1.
    const perPixel = (2 * Math.tan((VIEW.fov * Math.PI) / 360)) / 1024
    this.veil.renderMode = PaintMaterial.RENDERMODE_ADDTIVE
    this.veilPlane = makePlane(GameGlobal.canvasWidth * perPixel, GameGlobal.canvasHeight * perPixel, this.veil, 2, 2)
    this.veilPlane.position.z = -1
    this.veilPlane.visible = false
    camera.add(this.veilPlane)
    this.planes = [mirror, wall, this.veilPlane]
    this.strikePose()
  }

  get isReady(): boolean {
    return this.stage.doll.isInit
  }

  /** Never the same twice in a row. */
  private strikePose(): void {
    this.pose = (this.pose + MathUtil.random(2)) % POSES.length
    this.stage.doll.playAnimation(POSES[this.pose]!, true)
  }

  react(vote: number): void {
    this.stage.doll.playAnimation(REACTIONS[vote - 1]!, false)
  }

  /** Fetches her files ahead: the mirror is never empty, and no spinner comes between two contestants. */
  static expect({ parts, face }: Contestant, done?: () => void): void {
    const loader = new ResLoader('MagicMirror')
    mgrPart.addPartResList(parts, loader, false, face)
    if (done) loader.setLoadingCallback(done)
    loader.loadAll()
  }

  changeTo({ parts, face }: Contestant, done: () => void): void {
    const { veil, veilPlane, stage } = this
    this.photo?.destroy()
    this.photo = UIHelper.screenShot(stage.camera, GameGlobal.canvasWidth, GameGlobal.canvasHeight)
    veil.setToNormal()
    veil.albedoTexture = this.photo.texture
    veilPlane.visible = true
    stage.doll.changeInto(parts, face, () => {
      this.strikePose()
      mgrSound.playSound(SoundId.WAND)
      mgrAlert.playParticleEffect(SPARKS, { x: GameGlobal.centerX, y: GameGlobal.centerY }, DISSOLVING, 0.5)
      veil.playDissolveOutFromCenter(DISSOLVING, 0, () => {
        veilPlane.visible = false
        done()
      })
    })
  }

  dispose(): void {
    this.veil.clearTween()
    this.photo?.destroy()
    this.stage.dispose()
    for (const plane of this.planes) plane.geometry.dispose()
    for (const material of [this.glass, this.wall, this.veil]) material.dispose()
  }
}
