import { Vector3 } from 'three'
import { GameGlobal } from '../../core/GameGlobal'
import { ResLoader } from '../../core/loading/ResLoader'
import { db } from '../../data/config/db'
import { mgrOffline } from '../../data/activities/mgrOffline'
import { mgrPart } from '../../data/outfits/mgrPart'
import { mgrRole } from '../../data/role/mgrRole'
import { RoleState } from '../../data/role/RoleState'
import type { Node, Point } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { stage } from '../../engine/2d/Stage'
import { worldPosition } from '../../engine/3d/nodes'
import { timer } from '../../engine/frame'
import { EffectId } from '../../data/ids/EffectId'
import { AnimatorFixedPlayer } from '../../avatar/models/AnimatorFixedPlayer'
import { AnimName } from '../../avatar/models/AnimName'
import { CartoonModel } from '../../avatar/models/CartoonModel'
import { MainRoomScene } from '../../avatar/rooms/MainRoomScene'
import { RoleAvatar } from '../../avatar/doll/RoleAvatar'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { Effect3D } from '../../ui/effects/Effect3D'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { mgrGuide } from '../guide/mgrGuide'
import { activeCol, inactiveCol } from './swinging'

interface Host {
  resNode?: Node | undefined
  touchNode: Node
  destroyed: boolean
  scheduleOnce(seconds: number, run: () => void): void
  getEffect(effectId: string): Effect3D
  removeEffect(effectId: string): void
  /** The place in the scene of effects that appears at a point of the stage. */
  global2camer(point: Readonly<Point>): Vector3
  /** She is awake: the menu may come. */
  onAwake(): void
}

/** Vertical view in degrees; wings and other big back pieces need more room. */
const VIEW = { usual: 35, wide: 40 }
const BACK_PIECE = '13'
/** Pixels round the sleeping gem in which a tap wakes her. */
const NEAR = 150
const ROOT_BONE = 'Bip001'
const WAKE_EFFECTS = ['121', '123']
/** When the sun rises, as a share of the waking clip. */
const SUNRISE = 76 / 120
/** At 5, a corner of the moonlight on the carpet meets the camera's plane, and the light is lost until she wakes. */
const NIGHT_SCALE = 4.8
const DAWN = 1.5
/** Seconds until a finger shows how to wake her. */
const HINT_DELAY = 2.5

const place = new Vector3()

/** The doll on the main screen in her room: she idles, answers taps, and sleeps as a gem while coins are waiting. */
export class MainDoll {
  /** The coins earned offline were shown in this run, or there can be none. */
  static offlineShowed = false

  /** Coins that she has earned in her sleep wait to be shown. */
  static get hasIncome(): boolean {
    return !this.offlineShowed && mgrOffline.offlineProfit > 0
  }

  room: MainRoomScene | undefined
  avatar: RoleAvatar | undefined
  gemstone: CartoonModel | undefined
  private sleepPlayer: AnimatorFixedPlayer | undefined
  private effects: Effect3D[] = []
  private host: Host

  constructor(host: Host) {
    this.host = host
  }

  start(): void {
    const room = new MainRoomScene()
    this.room = room
    room.load(() => this.onSceneLoaded(room))
  }

  /** Puts the room behind the menu. */
  show(room: MainRoomScene): void {
    this.room = room
    this.host.resNode!.addChildAt(room.scene!, 0)
    room.changeToMain()
  }

  private onSceneLoaded(room: MainRoomScene): void {
    this.show(room)
    room.camera!.fov = mgrPart.partsWear[BACK_PIECE] ? VIEW.wide : VIEW.usual
    const avatar = (this.avatar = new RoleAvatar())
    room.root!.add(avatar)
    avatar.on('Exit', this, (clip: string) => {
      if (this.host.destroyed) return
      if (clip === AnimName.MAIN_IDLE) mgrRole.playRandomAnim(avatar, 'panelmain')
      // Something has cheered her up meanwhile.
      else if (clip === AnimName.PIJUAN_IDLE && !mgrRole.isPiJuan) avatar.playIdle()
    })
    // A guide points at the menu, which she has to be awake for.
    if (GameGlobal.isGuiding) mgrRole.roleState = RoleState.AWAKE
    else if (MainDoll.hasIncome) mgrRole.roleState = RoleState.ASLEEP
    if (mgrRole.roleState === RoleState.ASLEEP) this.sleep(room, avatar)
    else {
      mgrRole.roleState = RoleState.AWAKE
      this.playRoleAnim()
      this.host.onAwake()
    }
    this.initTouch()
    mgrGuide.sendMsgKey('START_MAIN')
    avatar.tryShowXiuBiao()
    room.tryShowJiangZhuang()
  }

  playRoleAnim(): void {
    if (mgrRole.isPiJuan) this.avatar?.playPiJuan()
    else {
      this.avatar?.playIdle()
      this.avatar?.playZaYang()
    }
  }

  // ---- taps

  initTouch(): void {
    this.host.touchNode.on(NodeEvent.CLICK, this, this.onTap)
  }

  private onTap(): void {
    const { avatar } = this
    if (mgrRole.roleState === RoleState.AWAKE) {
      avatar?.stopJingZi()
      if (mgrRole.isPiJuan) avatar?.playPiJuan()
      else avatar?.playHuDong()
    } else if (mgrRole.roleState === RoleState.ASLEEP && this.isAtGem()) this.wakeup()
  }

  /** Where the gem is seen. */
  private get gemPoint(): Point | undefined {
    const node = this.gemstone?.isLoaded ? this.gemstone.resNode : undefined
    if (!node || !this.room?.camera) return undefined
    return UIHelper.worldToScreen(this.room.camera, worldPosition(node, place), { x: 0, y: 0 })
  }
  private isAtGem(): boolean {
    const point = this.gemPoint
    return point !== undefined && Math.hypot(stage.mouseX - point.x, stage.mouseY - point.y) <= NEAR
  }

  // ---- sleeping and waking

  private sleep(room: MainRoomScene, avatar: RoleAvatar): void {
    avatar.active = false
    room.switchToNight(true)
    room.mapNode.scale.setScalar(NIGHT_SCALE)
    this.showGemstone(true)
    this.host.scheduleOnce(HINT_DELAY, this.pointAtGem)
  }

  private pointAtGem = (): void => {
    this.gemstone?.callIfLoaded(() => {
      const point = mgrRole.roleState === RoleState.ASLEEP ? this.gemPoint : undefined
      if (point) this.host.getEffect(EffectId.FINGER).play(this.host.global2camer(point))
    })
  }

  showGemstone(immediate = false): void {
    this.releaseGemstone()
    const row = db.get_role_contract_db(mgrRole.contractIndex ?? 0)
    const gem = row && GameGlobal.poolManager.get(CartoonModel, row.gemstoneModelId)
    if (!gem || !this.room) return
    this.gemstone = gem
    gem.setParent(this.room.gemstoneNode)
    gem.initPaint()
    gem.initAnimator()
    gem.playAnim(AnimName.GEMSTONE_YUANDIAN, 0, true)
    gem.setPosition(0, 0, 0)
    gem.setRotation(0, 180, 0)
    if (!immediate) gem.callIfLoaded(() => gem.sharedMaterial?.playDissolveIn(1))
  }

  private releaseGemstone(): void {
    if (this.gemstone) GameGlobal.poolManager.put(this.gemstone)
    this.gemstone = undefined
  }

  wakeup(): void {
    mgrRole.roleState = RoleState.WAKING
    this.host.removeEffect(EffectId.FINGER)
    this.room?.playChuEffect()
    const gem = this.gemstone
    if (gem?.isLoaded) {
      gem.sharedMaterial?.playDissolveOut(0.5, 0, () => this.gemstone === gem && this.releaseGemstone())
    } else this.releaseGemstone()
    this.host.scheduleOnce(0.5, this.loadWaking)
  }

  private loadWaking = (): void => {
    const files = new ResLoader('wakeup')
    for (const id of [AnimName.XING_LAI, AnimName.GEMSTONE_YUANDIAN]) {
      files.addAnimationClip(db.get_animation_db(id)?.path)
    }
    for (const id of WAKE_EFFECTS) files.addModel(db.get_effect_db(id)?.res)
    files.setLoadingCallback(() => {
      if (this.host.destroyed) return
      const { avatar } = this
      if (avatar?.isInit) this.onWakeupLoaded(avatar)
      else avatar?.once(NodeEvent.LOADED, this, () => this.onWakeupLoaded(avatar))
    })
    files.loadAll()
  }

  private onWakeupLoaded(avatar: RoleAvatar): void {
    const body = avatar.baseBody!
    avatar.stopAnimation()
    body.setSpeed(0)
    avatar.active = true
    this.releaseWaking()
    const bone = body.findChild(ROOT_BONE)
    for (const id of WAKE_EFFECTS) {
      const effect = GameGlobal.poolManager.get(Effect3D, id)
      if (!effect || !bone) continue
      this.effects.push(effect)
      effect.followTarget(bone)
      effect.play(null, undefined, undefined, this.room!.root)
      // Only then does she stand as the clip begins, and a ribbon would reach there from where she stood before.
      timer.frameOnce(2, effect, () => effect.resetTrail())
    }
    this.effects[0]?.followScale(true)
    inactiveCol(avatar, 0.03)
    const player = (this.sleepPlayer = new AnimatorFixedPlayer())
    player.addModelAnim(body, AnimName.XING_LAI).addTimeCallback(SUNRISE, () => this.riseSun())
    player.once(NodeEvent.COMPLETE, this, () => this.onAwake(avatar))
    player.play()
  }

  /** With the light the room comes back to its size. */
  private riseSun(): void {
    const { room } = this
    if (!room || room.destroyed) return
    room.switchToDay()
    TweenUtil.tween(room.mapNode.scale, true).to(DAWN, { x: 1, y: 1, z: 1 }, TweenUtil.OPTION.SINE_IN_OUT).start()
  }

  private onAwake(avatar: RoleAvatar): void {
    activeCol(avatar)
    this.releaseWaking()
    mgrRole.roleState = RoleState.AWAKE
    avatar.baseBody?.setSpeed(1)
    if (mgrOffline.offlineProfit > 0) {
      MainDoll.offlineShowed = true
      mgrAlert.openPanelLoading('PanelOffline')
    }
    this.playRoleAnim()
    this.host.onAwake()
  }

  private releaseWaking(): void {
    for (const effect of this.effects) effect.putBack()
    this.effects = []
    this.sleepPlayer?.dispose()
    this.sleepPlayer = undefined
  }

  dispose(): void {
    this.releaseWaking()
    this.releaseGemstone()
    this.avatar?.baseBody?.findChild(ROOT_BONE)?.scale.set(1, 1, 1)
    this.avatar?.destroy()
    this.room?.dispose()
    this.avatar = this.room = undefined
  }
}
