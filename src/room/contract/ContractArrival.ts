import { Vector3, type OrthographicCamera } from 'three'
import { AnimName } from '../../avatar/models/AnimName'
import type { RoleAvatar } from '../../avatar/doll/RoleAvatar'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrRes } from '../../core/loading/mgrRes'
import { mgrSound } from '../../core/mgrSound'
import type { ResLoader } from '../../core/loading/ResLoader'
import { db } from '../../data/config/db'
import { mgrPart } from '../../data/outfits/mgrPart'
import { mgrRole } from '../../data/role/mgrRole'
import type { PartsMap } from '../../data/outfits/partScore'
import { RoomType } from '../../data/ids/RoomType'
import type { Node } from '../../engine/2d/Node'
import { worldPosition } from '../../engine/3d/nodes'
import type { UIButton } from '../../script/extensions/component/UIButton'
import type { Effect3D } from '../../ui/effects/Effect3D'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { above } from '../above'
import type { ContractIntroData } from './ContractIntroData'
import { BOX, ContractStage } from './ContractStage'

interface Host {
  resNode?: Node | undefined
  isDisposed: boolean
  /** Opens the doll's box. */
  buttonBox: UIButton
  /** Wakes her gem. */
  buttonCircle: UIButton
  cameraEffect?: OrthographicCamera | undefined
  getEffect(effectId: string): Effect3D
  removeEffect(effectId: string): void
  close(): void
}
interface Plan {
  /** Another doll has to leave first. */
  old?: { contract: number; parts: PartsMap } | undefined
  bSwitch: boolean
  onHandOver?: (() => void) | undefined
}

const RIG = 'shexiangji_come'
const LEAVING_RIG = 'shexiangji_jiechu'
const CLIPS = [
  AnimName.FACE_COME,
  AnimName.SHENTI_COME,
  AnimName.COME_ZHANSHI,
  AnimName.COME_ZHANSHI_TOMBERIL,
  AnimName.SHEXIANGJI_ZHANSHI,
  AnimName.SHEXIANGJI_ZHANSHI_TOMBERIL,
  AnimName.FACE_ZHANSHI,
  AnimName.FACE_ZHANSHI_TOMBERIL,
  AnimName.SHENTI_IDLE,
  AnimName.FACE_IDLE,
  AnimName.GEMSTONE_COME,
  AnimName.GEMSTONE_IDLE,
  AnimName.GEMSTONE_ZHANSHI,
  AnimName.WAWAHE_COME01,
  AnimName.WAWAHE_COME02,
  AnimName.WAWAHE_COME03,
  AnimName.SHEXIANGJI_COME01,
  AnimName.SHEXIANGJI_COME02,
  AnimName.SHEXIANGJI_COME03,
]
const LEAVING_CLIPS = [
  AnimName.WAWAHE_JIECHU,
  AnimName.SHEXIANGJI_JIECHU,
  AnimName.GEMSTONE_JIECHU,
  AnimName.SHENTI_JIECHU,
  AnimName.FACE_JIECHU,
]

/** Seconds in the clips at which boxes and stones come and go. */
const BOX_SHOWS = 110 / 30
const OLD_STONE_GOES = 80 / 30
const LID_OPENS = 1.15
const STONE_COMES = 3
/** Share of the farewell at which the screen turns black. */
const FAREWELL = 0.78
const FADE = 0.2
const FINGER = '135'

const pathsOf = (clips: readonly string[]) => clips.map((id) => db.get_animation_db(id)?.path)
const modelsOf = (ids: readonly string[]) => ids.map((id) => db.get_model_db(id)?.resPath)

/**
 * The arrival of a doll in her box: the one before her says goodbye, the box flies in, a tap opens it, a tap on her gem
 * lets her show herself on the main screen.
 */
export class ContractArrival {
  private host: Host
  private plan: Plan
  private stage = new ContractStage()
  private handedOver = false

  static addPreloadRes(loader: ResLoader, withFarewell: boolean): void {
    loader.addAnimationClip(pathsOf(CLIPS) as string[])
    loader.addModel(modelsOf([RIG, 'come', BOX]) as string[])
    if (!withFarewell) return
    loader.addModel(modelsOf([LEAVING_RIG]) as string[])
    loader.addAnimationClip(pathsOf(LEAVING_CLIPS) as string[])
  }

  constructor(host: Host, plan: Plan) {
    this.host = host
    this.plan = plan
    host.buttonBox.owner.visible = host.buttonCircle.owner.visible = false
    // Areas of the screen, which do not swell like buttons.
    host.buttonBox.transition = host.buttonCircle.transition = 'NONE'
  }

  /** The show needs all of its files, her outfit and gem among them; without them she is simply there. */
  start(hasHerFiles = true): void {
    const { old } = this.plan
    const files = [...pathsOf(CLIPS), ...modelsOf([RIG, BOX])]
    if (old) files.push(...pathsOf(LEAVING_CLIPS), ...modelsOf([LEAVING_RIG]))
    if (!hasHerFiles || !files.every((path) => path && mgrRes.tryLoadRes(path))) this.openMain(undefined)
    else if (old) this.leave(old)
    else this.arrive()
  }

  // ---- the old doll leaves

  private leave({ contract, parts }: NonNullable<Plan['old']>): void {
    const { stage } = this
    stage.open(this.host.resNode!, LEAVING_RIG, () => {
      const { box, rig, camera } = stage
      box!.hide()
      if (camera) camera.fov = 60
      const gem = stage.addGem(contract)
      stage.addDoll(parts, contract, ({ baseBody, baseFace }) => {
        stage.play(
          [
            [box, AnimName.WAWAHE_JIECHU],
            [rig, AnimName.SHEXIANGJI_JIECHU],
            [baseBody, AnimName.SHENTI_JIECHU],
            [baseFace, AnimName.FACE_JIECHU],
          ],
          undefined,
          (duration) => [
            [BOX_SHOWS, () => box!.show()],
            [FAREWELL * duration, () => UIHelper.playBlackFlash(1, () => this.endFarewell())],
          ],
        )
        stage.play([[gem, AnimName.GEMSTONE_JIECHU]], undefined, () => [[OLD_STONE_GOES, () => gem.hide()]])
      })
    })
  }

  private endFarewell(): void {
    if (this.host.isDisposed) return
    this.stage.dispose()
    this.stage = new ContractStage()
    this.arrive()
  }

  // ---- the new doll comes

  private arrive(): void {
    this.stage.open(this.host.resNode!, RIG, () => {
      this.showBoxLight(false)
      this.playBox(AnimName.WAWAHE_COME01, AnimName.SHEXIANGJI_COME01, () =>
        this.playBox(AnimName.WAWAHE_COME02, AnimName.SHEXIANGJI_COME02, () => this.offerBox()),
      )
    })
  }

  private playBox(boxClip: string, rigClip: string, end: () => void, calls: [number, () => void][] = []): void {
    const { stage } = this
    stage.play(
      [
        [stage.box, boxClip],
        [stage.rig, rigClip],
      ],
      end,
      () => calls,
    )
  }

  private showBoxLight(shown: boolean): void {
    const light = this.stage.rig?.findChild('e_wawahe_come')
    if (light) light.visible = shown
  }

  private offerBox(): void {
    const { owner } = this.host.buttonBox
    owner.visible = true
    if (!above.guide.dispatchGuide('START_CONTRACT')) this.pointAt(owner)
    above.guide.registerGuideNode('PanelContract.buttonBox', owner)
  }

  /** A finger shows where to tap; the tutorial has its own. */
  private pointAt(node: Node): void {
    const finger = this.host.getEffect(FINGER)
    finger.followTarget(node, this.host.cameraEffect, 10, 24)
    finger.play()
  }

  onBoxTap(): void {
    const { stage, host } = this
    if (!stage.box || stage.avatar) return
    const contract = mgrRole.contractIndex ?? 0
    host.removeEffect(FINGER)
    host.buttonBox.owner.visible = false
    this.showBoxLight(true)
    this.playBox(AnimName.WAWAHE_COME03, AnimName.SHEXIANGJI_COME03, () => stage.removeBox(), [
      [LID_OPENS, () => mgrSound.playSound('vmrsd_14')],
      [STONE_COMES, () => this.showGem(contract)],
    ])
    stage.addDoll(mgrPart.partsWear, contract, (avatar) => {
      stage.play(
        [
          [avatar.baseBody, AnimName.SHENTI_COME],
          [avatar.baseFace, AnimName.FACE_COME],
        ],
        () => this.offerCircle(avatar),
      )
    })
  }

  private showGem(contract: number): void {
    this.stage.addGem(contract).playAnims(0.1, [AnimName.GEMSTONE_COME, AnimName.GEMSTONE_ZHANSHI], true)
    mgrSound.playSound('vmrsd_26')
  }

  private offerCircle(avatar: RoleAvatar): void {
    avatar.playBodyAnim(AnimName.SHENTI_IDLE, 0, true)
    const { owner } = this.host.buttonCircle
    this.moveToGem(owner)
    owner.visible = true
    if (!GameGlobal.isGuiding) this.pointAt(owner)
    above.guide.registerGuideNode('PanelContract.buttonCircle', owner)
  }

  /** Where the gem is seen depends on the shape of the screen. */
  private moveToGem(node: Node): void {
    const { camera, gemstone } = this.stage
    const gem = gemstone?.findChild('gemstone')
    if (!camera || !gem) return
    const onStage = UIHelper.worldToScreen(camera, worldPosition(gem, new Vector3()), { x: 0, y: 0 })
    const { x, y } = node.parent!.globalToLocal(onStage)
    node.pos(x, y)
  }

  onCircleTap(): void {
    const data = this.stage.introData
    if (!data) return
    const { buttonCircle } = this.host
    this.host.removeEffect(FINGER)
    buttonCircle.interactable = false
    TweenUtil.tween(buttonCircle.owner)
      .to(FADE, TweenUtil.PROP.ALPHA0)
      .call(() => {
        this.showBoxLight(false)
        this.openMain(data)
      })
      .start()
  }

  /** With the staged scene the main screen goes on where this one ends. */
  private openMain(data: ContractIntroData | undefined): void {
    this.plan.onHandOver?.()
    const context = data && { type: RoomType.NORMAL, parts: null, data, bSwitch: this.plan.bSwitch }
    if (data) GameGlobal.isGuiding = true
    mgrPanel.openPanel('PanelMain', context, false, (ok) => {
      if (!ok) return
      this.handedOver = data !== undefined
      const scene = data?.room.scene
      if (scene?.parent === this.host.resNode) scene?.removeSelf()
      this.host.close()
    })
  }

  dispose(): void {
    this.stage.dispose(this.handedOver)
    above.guide.unregisterGuideNode('PanelContract.buttonBox')
    above.guide.unregisterGuideNode('PanelContract.buttonCircle')
  }
}
