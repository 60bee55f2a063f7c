/*
 * Runs one round of the butterfly game, from its construction to dispose. The constructor starts
 * the round and casts the spell; when the room has finished its move, the flying wand replaces the
 * doll, and a ButterflyMaker is created at once or when the tutorial asks for it. Taps go to that
 * maker, which reports hits back through the CLICK_BUTTERFLY message, and the answer to a hit is
 * the bolt, the score and, after the last one, the cards. The owner has to call update on the
 * maker and dispose at the end.
 */
import type { Point } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrSound } from '../../core/mgrSound'
import { MsgHandler } from '../../core/MsgHandler'
import { mgrOutside } from '../../data/activities/mgrOutside'
import { SoundId } from '../../data/ids/SoundId'
import type { RoleAvatar } from '../../avatar/doll/RoleAvatar'
import { AnimName } from '../../avatar/models/AnimName'
import { CartoonModel } from '../../avatar/models/CartoonModel'
import type { OutsideRoomScene } from '../../avatar/rooms/OutsideRoomScene'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { Effect3D } from '../../ui/effects/Effect3D'
import { spaces } from '../../ui/toolkit/spaces'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIView } from '../../ui/views/UIView'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import type { GameFiles } from '../playArea/gameFiles'
import type { PlayAreaPanel } from '../playArea/PlayAreaPanel'
import { BOLT_ARRIVES, type Butterfly, BUTTERFLY_KINDS, LAST_KIND } from './Butterfly'
import { ButterflyMaker } from './ButterflyMaker'
import { FlyingWand } from './FlyingWand'

const HAND_WAND = 'mofabang'
const Effect = { MAGIC: '112', TAPPED: '107' } as const
const Sound = { MAGIC: SoundId.WAND, TAPPED: SoundId.JOINED } as const
/** Seconds from the hit on the last butterfly until the cards come. */
const CARDS_COME = 1.05
/** Where the doll waits, out of sight, while the player has the wand. */
const OFF_STAGE = 100

const { tween, clearTween } = TweenUtil

/** The butterfly game from the doll's spell, which brings the night, to the cards of inspiration. */
export class ButterflyHunt {
  /**
   * PanelOutside loads these before it constructs the hunt, whose field initialisers already take
   * models and effects from the pool.
   */
  static readonly FILES: GameFiles = {
    textures: ['res/texture/sf_noise_clouds_01.png'],
    models: [HAND_WAND, FlyingWand.FILES.model, ...BUTTERFLY_KINDS, LAST_KIND],
    clips: [AnimName.ZHUAN_SHEN, AnimName.HUDIE_IDLE, ...FlyingWand.FILES.clips],
    effects: [...Object.values(Effect), ...FlyingWand.FILES.effects],
    sounds: [...Object.values(Sound), SoundId.BUTTERFLY],
  }

  maker: ButterflyMaker | undefined
  private readonly area: PlayAreaPanel
  private readonly room: OutsideRoomScene
  private readonly doll: RoleAvatar
  private readonly messages = new MsgHandler()
  private readonly handWand = GameGlobal.poolManager.get(CartoonModel, HAND_WAND)!
  private readonly magic = GameGlobal.poolManager.get(Effect3D, Effect.MAGIC)!
  private wand: FlyingWand | undefined

  constructor(area: PlayAreaPanel, room: OutsideRoomScene) {
    this.area = area
    this.room = room
    this.doll = area.avatar
    mgrOutside.lingGan.start()
    // ButterflyMaker sends this after a tap, but also for a last butterfly whose model is lost, so
    // both take the same way to the cards.
    this.messages.registerListeners({ CLICK_BUTTERFLY: (butterfly: Butterfly) => this.onHit(butterfly) })
    this.messages.startProcMsg()
    this.castSpell()
  }

  private castSpell(): void {
    const { doll, room, handWand } = this
    doll.stopHuDie()
    doll.baseBody!.addToChild('Guadian_mofabang', handWand)
    handWand.initPaint()
    handWand.sharedMaterial?.playDissolveIn(1 / 3, 0.5)
    this.magic.play(null, undefined, undefined, room.root)
    mgrSound.playSound(Sound.MAGIC)
    room.switchToNight()
    // The rest waits for the room's callback; until then there is neither a flying wand nor a
    // maker.
    room.mainToLingGan(doll, () => this.handOverWand())
  }

  private handOverWand(): void {
    const { doll, room } = this
    doll.position.x = OFF_STAGE
    doll.playIdle()
    this.handWand.hide()
    this.magic.stop()
    room.lingGanToMain()
    this.wand = new FlyingWand(room.hudieNode)
    this.area.showHint('playArea.1')
    // In the tutorial the butterflies wait until startButterflies is called through the hook that
    // PanelOutside gives to mgrGuide.
    if (mgrGuide.isRunning('ENTER_HUDIE')) mgrGuide.sendMsgKey('START_BUTTERFLY')
    else this.startButterflies()
  }

  startButterflies(): void {
    // A second call keeps the maker that is there, so the butterflies already flying and the count
    // of those left are not lost.
    this.maker ??= new ButterflyMaker(this.room.hudieNode, this.room.camera!)
  }

  onTouchDown(touch: Readonly<Point>): void {
    // Before the butterflies have started, a tap does nothing, not even a sound.
    if (!this.maker) return
    const hasHit = this.maker.onTouchDown(touch)
    UIView.playButtonClickSound(hasHit ? Sound.TAPPED : undefined)
    if (hasHit) mgrAlert.playParticleEffect(Effect.TAPPED, touch, 0.5, 0.5)
  }

  private onHit({ position, isLast }: Butterfly): void {
    // position is the butterfly's own vector, which update goes on changing, so the bolt and the
    // score below follow it to where it is when they need it.
    this.wand?.strike(position)
    if (isLast) this.area.showHint()
    // The score shows at 0.75 s, together with the bolt's arrival, and the cards open 0.3 s later,
    // at 1.05 s. Hits in quick succession have their delays side by side.
    tween(this)
      .delay(BOLT_ARRIVES)
      .call(() => this.area.showScore(spaces.worldToScreen(this.room.camera!, position, { x: 0, y: 0 })))
      .delay(CARDS_COME - BOLT_ARRIVES)
      .call(() => isLast && this.openCards())
      .start()
  }

  private openCards(): void {
    // Without the cards the game still has to end.
    const goOn = () => GameGlobal.sendMsg('ADD_SCORE', { x: GameGlobal.centerX, y: GameGlobal.centerY })
    // If the panel does not open, ADD_SCORE is sent from the middle of the screen instead, and
    // PanelOutside ends the hunt on that message.
    mgrAlert.openPanelLoading('PanelLingGan', undefined, (ok) => ok || goOn())
  }

  /** The day and the doll come back. */
  dispose(): void {
    // Delayed scores and cards must go first, or they would still reach for the panel after the
    // round is over.
    clearTween(this)
    this.messages.stopProcMsg()
    this.maker?.dispose()
    this.wand?.dispose()
    this.magic.putBack()
    // The spell dissolved this material in, so it is reset before the model goes back to the pool
    // for others to use.
    this.handWand.sharedMaterial?.setToNormal()
    GameGlobal.poolManager.put(this.handWand)
    this.room.switchToDay()
    // Undoes OFF_STAGE; otherwise the doll would stay out of sight after the game.
    this.doll.position.x = 0
  }
}
