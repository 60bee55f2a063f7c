/*
 * Stages a chain of animated scenes that ends on the main screen. start() picks the farewell, the
 * arrival or, without the files, the main screen directly. Each step leads to the next when its
 * clips end or the player taps: the farewell's black flash to arrive(), the box's two clips to
 * offerBox(), onBoxTap() to the doll and her gem, onCircleTap() to openMain(). Room, doll, rig and
 * gem stay in fields along the way, and either pass to PanelMain or are released by dispose().
 */
import { PerspectiveCamera, type OrthographicCamera } from 'three'
import type { Node } from '../engine/2d/Node'
import { NodeEvent } from '../engine/2d/NodeEvent'
import { SunLight } from '../engine/3d/lighting'
import { setAngles } from '../engine/3d/nodes'
import { GameGlobal } from '../core/GameGlobal'
import { mgrRes } from '../core/mgrRes'
import type { ResLoader } from '../core/ResLoader'
import { db } from '../data/db'
import { mgrRole } from '../data/mgrRole'
import type { PartsMap } from '../data/partScore'
import { RoomType } from '../data/RoomType'
import { AnimatorFixedPlayer } from '../avatar/AnimatorFixedPlayer'
import { AnimName } from '../avatar/AnimName'
import { CartoonModel } from '../avatar/CartoonModel'
import { MainRoomScene } from '../avatar/MainRoomScene'
import type { Model } from '../avatar/Model'
import { RoleAvatar } from '../avatar/RoleAvatar'
import type { UIButton } from '../script/extensions/component/UIButton'
import type { Effect3D } from '../ui/Effect3D'
import { mgrPanel } from '../ui/mgrPanel'
import { Panel3D } from '../ui/Panel3D'
import { TweenUtil } from '../ui/TweenUtil'
import { UIHelper } from '../ui/UIHelper'
import { above } from './above'
import type { ContractArrivalContext } from './ContractIntroData'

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

const BOX = 'wawahe'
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
/**
 * About 2.67 seconds, so the old gem is gone a second before the box shows at 110 / 30, about
 * 3.67.
 */
const OLD_STONE_GOES = 80 / 30
const STONE_COMES = 3
/** Share of the farewell at which the screen turns black. */
const FAREWELL = 0.78
const FADE = 0.2
const FINGER = '135'

/**
 * An id without a row leaves undefined in the list, and isReady then gives up the show.
 */
const pathsOf = (clips: readonly string[]) => clips.map((id) => db.get_animation_db(id)?.path)
const modelsOf = (ids: readonly string[]) => ids.map((id) => db.get_model_db(id)?.resPath)

/**
 * The arrival of a doll in her box: the one before her says goodbye, the box flies in, a tap opens it, a tap on her gem
 * lets her show herself on the main screen.
 */
export class ContractArrival {
  private host: Host
  private plan: Plan
  private players: AnimatorFixedPlayer[] = []
  /** What goes when the old doll has left. */
  private farewell: (() => void) | undefined
  /**
   * These fields stay empty during the farewell, whose own room and models are held only by the
   * farewell closure.
   */
  private room: MainRoomScene | undefined
  private avatar: RoleAvatar | undefined
  private rig: CartoonModel | undefined
  private box: CartoonModel | undefined
  private gemstone: CartoonModel | undefined
  /**
   * Once true, room, doll, rig and gem belong to the main screen, and dispose() must leave them
   * alone.
   */
  private handedOver = false

  static addPreloadRes(loader: ResLoader, withFarewell: boolean): void {
    loader.addAnimationClip(pathsOf(CLIPS) as string[])
    loader.addModel(modelsOf([RIG, 'come', BOX]) as string[])
    // isReady asks for these files whenever the plan has an old doll, so withFarewell should be
    // true then.
    if (!withFarewell) return
    loader.addModel(modelsOf([LEAVING_RIG]) as string[])
    loader.addAnimationClip(pathsOf(LEAVING_CLIPS) as string[])
  }

  constructor(host: Host, plan: Plan) {
    this.host = host
    this.plan = plan
    host.buttonBox.owner.visible = host.buttonCircle.owner.visible = false
  }

  /** The show needs all of its files; without them she is simply there. */
  private get isReady(): boolean {
    const files = [...pathsOf(CLIPS), ...modelsOf([RIG, BOX])]
    if (this.plan.old) files.push(...pathsOf(LEAVING_CLIPS), ...modelsOf([LEAVING_RIG]))
    // An unknown id or a single file that is not there cancels the whole show; every() stops
    // asking at the first miss.
    return files.every((path) => path && mgrRes.tryLoadRes(path))
  }

  start(): void {
    if (!this.isReady) this.openMain(undefined)
    else if (this.plan.old) this.leave(this.plan.old)
    else this.arrive()
  }

  // ---- stage

  private openRoom(run: (room: MainRoomScene) => void): MainRoomScene {
    const room = new MainRoomScene()
    room.load(() => {
      // Index 0 puts the 3D scene beneath the panel's other children, such as the buttons.
      this.host.resNode!.addChildAt(room.scene!, 0)
      room.changeToMain()
      room.skybox.visible = true
      room.camera!.visible = false
      room.mapNode.visible = false
      room.mapNode.scale.setScalar(3)
      // The room is passed in so that run does not depend on the caller having stored the returned
      // one yet.
      run(room)
    })
    return room
  }

  private addModel(id: string, room: MainRoomScene): CartoonModel {
    const model = new CartoonModel(id)
    model.create()
    model.setParent(room.root!)
    model.initAnimator()
    return model
  }

  /** A camera on rails; the room's own one rests meanwhile. */
  private addRig(id: string, room: MainRoomScene, fov?: number): CartoonModel {
    const rig = this.addModel(id, room)
    const camera = rig.findChild('camera')
    if (camera instanceof PerspectiveCamera) {
      camera.near = 0.01
      if (fov) camera.fov = fov
      // The sun is a child of the camera, so it lights the scene from the same side of the view
      // wherever the rig travels.
      const sun = new SunLight()
      const { x, y, z } = Panel3D.defaultLightEular
      setAngles(sun, x, y, z)
      camera.add(sun)
    }
    return rig
  }

  private addBox(room: MainRoomScene): CartoonModel {
    const box = this.addModel(BOX, room)
    box.initPart()
    return box
  }

  private takeGem(contract: number, room: MainRoomScene): CartoonModel | undefined {
    const id = db.get_role_contract_db(contract)?.gemstoneModelId
    const gem = id ? GameGlobal.poolManager.get(CartoonModel, id) : undefined
    if (!gem) return undefined
    gem.setParent(room.root!)
    gem.initAnimator()
    gem.initPaint()
    // A pooled gem may still stand as its last user left it, so its place and angles are set anew.
    gem.setPosition(0, 0.05, 0)
    gem.setRotation(0, 0, 0)
    return gem
  }

  /** Plays clips together; calls at seconds of them, and at their end. */
  private play(clips: [Model | undefined, string][], end?: () => void, calls: [number, () => void][] = []): void {
    const player = new AnimatorFixedPlayer()
    this.players.push(player)
    // A model that is missing or not callable is left out, and the others play without it.
    for (const [model, clip] of clips) if (model?.callable) player.addModelAnim(model, clip)
    // addTimeCallback takes a share of the whole, so the seconds are divided by the duration,
    // which is read after the clips have gone in: 3 seconds of a 6-second player become 0.5.
    for (const [seconds, run] of calls) player.addTimeCallback(seconds / player.duration, run)
    player.once(NodeEvent.COMPLETE, this, () => end?.())
    player.play()
  }

  // ---- the old doll leaves

  private leave({ contract, parts }: NonNullable<Plan['old']>): void {
    const room = this.openRoom((stage) => {
      const box = this.addBox(stage)
      box.hide()
      const rig = this.addRig(LEAVING_RIG, stage, 60)
      const gem = this.takeGem(contract, stage)
      const avatar = new RoleAvatar({ ...parts }, undefined, contract)
      whenBuilt(avatar, () => {
        const { baseBody, baseFace } = avatar
        // Her own animation would otherwise compete with the clips that the player drives.
        avatar.stopAnimation()
        this.play(
          [
            [box, AnimName.WAWAHE_JIECHU],
            [rig, AnimName.SHEXIANGJI_JIECHU],
            [baseBody, AnimName.SHENTI_JIECHU],
            [baseFace, AnimName.FACE_JIECHU],
          ],
          undefined,
          [[BOX_SHOWS, () => box.show()]],
        )
        // play() has just pushed this player; it must be fetched before the gem's player is pushed
        // behind it.
        const player = this.players.at(-1)!
        player.addTimeCallback(FAREWELL, () => UIHelper.playBlackFlash(1, () => this.endFarewell()))
        // The gem has a player of its own, so the length of its clip has no say in when 0.78 of
        // the farewell is reached.
        this.play([[gem, AnimName.GEMSTONE_JIECHU]], undefined, [[OLD_STONE_GOES, () => gem?.hide()]])
      })
      stage.root!.add(avatar)
      // The players stop before the models they move are destroyed. The gem came from the pool and
      // returns there before its room is disposed of.
      this.farewell = () => {
        this.stopPlayers()
        avatar.destroy()
        rig.dispose()
        box.dispose()
        if (gem) GameGlobal.poolManager.put(gem)
        room.dispose()
      }
    })
  }

  private endFarewell(): void {
    // The flash can outlast the panel. dispose() has then run the farewell already; it must not
    // run twice, and no new room may open.
    if (this.host.isDisposed) return
    this.farewell?.()
    // Cleared so that dispose() does not release the old doll a second time.
    this.farewell = undefined
    this.arrive()
  }

  // ---- the new doll comes

  private arrive(): void {
    this.room = this.openRoom((room) => {
      const box = (this.box = this.addBox(room))
      const rig = (this.rig = this.addRig(RIG, room))
      this.showBoxLight(false)
      const { WAWAHE_COME01, WAWAHE_COME02, SHEXIANGJI_COME01, SHEXIANGJI_COME02 } = AnimName
      const second = () =>
        this.play(
          [
            [box, WAWAHE_COME02],
            [rig, SHEXIANGJI_COME02],
          ],
          () => this.offerBox(),
        )
      this.play(
        [
          [box, WAWAHE_COME01],
          [rig, SHEXIANGJI_COME01],
        ],
        second,
      )
    })
  }

  private showBoxLight(shown: boolean): void {
    const light = this.rig?.findChild('e_wawahe_come')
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
    finger.followTarget(node, this.host.cameraEffect, 40, 40)
    finger.play()
  }

  onBoxTap(): void {
    const { box, rig, room } = this
    // There is no box before the arrival has been staged, nor after the opening clip has ended.
    if (!room || !box) return
    this.host.removeEffect(FINGER)
    this.host.buttonBox.owner.visible = false
    this.showBoxLight(true)
    // Two players run side by side: this one moves box and rig and brings the gem at second 3, the
    // doll's own one below offers the circle at its end.
    this.play(
      [
        [box, AnimName.WAWAHE_COME03],
        [rig, AnimName.SHEXIANGJI_COME03],
      ],
      () => {
        box.dispose()
        // With the field still set, dispose() would dispose of the box again.
        this.box = undefined
      },
      [[STONE_COMES, () => this.showGem(room)]],
    )
    const avatar = (this.avatar = new RoleAvatar())
    whenBuilt(avatar, () => {
      avatar.stopAnimation()
      this.play(
        [
          [avatar.baseBody, AnimName.SHENTI_COME],
          [avatar.baseFace, AnimName.FACE_COME],
        ],
        () => this.offerCircle(avatar),
      )
    })
    room.root!.add(avatar)
  }

  private showGem(room: MainRoomScene): void {
    this.gemstone = this.takeGem(mgrRole.contractIndex ?? 0, room)
    // The gem runs on its own animator and is not in players, so stopPlayers() does not reach it.
    this.gemstone?.playAnims(0.1, [AnimName.GEMSTONE_COME, AnimName.GEMSTONE_ZHANSHI], true)
  }

  private offerCircle(avatar: RoleAvatar): void {
    avatar.playBodyAnim(AnimName.SHENTI_IDLE, 0, true)
    const { owner } = this.host.buttonCircle
    owner.visible = true
    if (!GameGlobal.isGuiding) this.pointAt(owner)
    above.guide.registerGuideNode('PanelContract.buttonCircle', owner)
  }

  onCircleTap(): void {
    const { rig, room, avatar, gemstone } = this
    if (!rig || !room || !avatar || !gemstone) return
    const { buttonCircle } = this.host
    this.host.removeEffect(FINGER)
    // A second tap during the fade of 0.2 seconds would open the main screen twice.
    buttonCircle.interactable = false
    TweenUtil.tween(buttonCircle.owner)
      .to(FADE, TweenUtil.PROP.ALPHA0)
      .call(() => {
        this.showBoxLight(false)
        this.openMain({ room, avatar, shexiangji: rig, gemstone })
      })
      .start()
  }

  /** With the staged scene the main screen goes on where this one ends. */
  private openMain(data: ContractArrivalContext['data'] | undefined): void {
    this.plan.onHandOver?.()
    const context = data && { type: RoomType.NORMAL, parts: null, data, bSwitch: this.plan.bSwitch }
    if (data) GameGlobal.isGuiding = true
    mgrPanel.openPanel('PanelMain', context, false, (ok) => {
      if (!ok) return
      // Set only on success, and before close(), because dispose() reads it: after a failure the
      // scene is still this object's to release.
      this.handedOver = data !== undefined
      const scene = data?.room.scene
      // Taken off this panel before it closes, so that the scene does not go down with it. If the
      // main screen has already moved it elsewhere, it stays there.
      if (scene?.parent === this.host.resNode) scene?.removeSelf()
      this.host.close()
    })
  }

  // ---- end

  private stopPlayers(): void {
    for (const player of this.players) player.dispose()
    this.players = []
  }

  dispose(): void {
    this.stopPlayers()
    // Still set only if the panel goes during the farewell.
    this.farewell?.()
    // The box is not part of the hand-over, so it goes in either case.
    this.box?.dispose()
    above.guide.unregisterGuideNode('PanelContract.buttonBox')
    above.guide.unregisterGuideNode('PanelContract.buttonCircle')
    if (this.handedOver) return
    this.avatar?.destroy()
    this.rig?.dispose()
    if (this.gemstone) GameGlobal.poolManager.put(this.gemstone)
    this.room?.dispose()
  }
}

/** With all files there a doll is built at once. */
function whenBuilt(avatar: RoleAvatar, run: () => void): void {
  // Callers add the doll to the room only after this call, so run must not count on her having a
  // parent.
  if (avatar.isInit) run()
  else avatar.once(NodeEvent.LOADED, avatar, run)
}
