import type { Camera } from 'three'
import type { Node, Point } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import type { TouchEvent } from '../../engine/2d/TouchEvent'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrSound } from '../../core/mgrSound'
import { MathUtil } from '../../core/util/MathUtil'
import { mgrInside } from '../../data/activities/mgrInside'
import { SoundId } from '../../data/ids/SoundId'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import type { RoleAvatar } from '../../avatar/doll/RoleAvatar'
import { AnimName } from '../../avatar/models/AnimName'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import type { GameFiles } from '../playArea/gameFiles'
import { screenPoint } from '../playArea/screenPoint'
import { shout } from '../playArea/shout'
import { Clap } from './Clap'

export interface ClapNodes {
  /** The light on her hand, which is tapped. */
  circleNode: Node
  /** Within the light: closes in on it while her hand comes. */
  circleRing: Node
  /** Within the light: shines as long as a tap scores in full. */
  circlePeak: Node
}

/** Her claps, round and round, each with the hand that comes forward. */
const PATTERN = [...'rlllrrrlr'].map((side, index) => ({
  clip: `paishou-paishou0${index + 1}`,
  hand: `Guadian_hand${side}`,
}))
const FACES = [AnimName.FACE_PAISHOU01, AnimName.FACE_PAISHOU02, AnimName.FACE_PAISHOU03, AnimName.FACE_PAISHOU04]
/** By what a tap has scored: nothing, half, all. */
const PRAISE = ['early', 'good', 'perfect'] as const
const MIN_SCALE = 0.8
const MAX_SCALE = 1.5
const WIDEST_RING = 3
const BURST = '107'
const FIRST_TAP = 3033
/** So slow that her clips stand still while the game turns their pages. */
const HELD = 0.0001
/** Seconds; a longer frame must not swallow a clap. */
const LONGEST_STEP = 0.1

const palm: Point = { x: 0, y: 0 }

/** High fives: the doll holds out her hands in turn, and the player meets each of them at its peak. */
export class PaiShouGame {
  static readonly FILES: GameFiles = {
    clips: [AnimName.PAISHOU_IDLE, AnimName.FACE_PAISHOU_IDLE, ...PATTERN.map(({ clip }) => clip), ...FACES],
    effects: [BURST],
    sounds: [SoundId.HIGH_FIVE],
  }

  clap!: Clap
  /** Claps that are over. */
  count = 0
  private readonly nodes: ClapNodes
  private readonly doll: RoleAvatar
  private readonly camera: Camera
  private face = ''
  private tapped = false
  private hasTapped = false

  constructor(nodes: ClapNodes, doll: RoleAvatar, camera: Camera) {
    this.nodes = nodes
    this.doll = doll
    this.camera = camera
    mgrInside.paiShou.start()
    doll.stopAnimation()
    this.setSpeed(HELD)
    Object.assign(nodes.circleNode, { visible: true, alpha: 0, scaleX: 0, scaleY: 0 })
    // Who plays with both hands leaves one lying where it has met hers.
    for (const down of [NodeEvent.MOUSE_DOWN, NodeEvent.FURTHER_DOWN]) nodes.circleNode.on(down, this, this.onTap)
    this.nextClap()
  }

  private nextClap(): void {
    this.clap = new Clap(mgrInside.paiShou.level)
    this.face = MathUtil.randomFromArray(FACES)!
    this.tapped = false
  }

  update(seconds: number): void {
    this.clap.update(Math.min(seconds, LONGEST_STEP))
    if (this.clap.phase !== 'over') this.show()
    else if (++this.count < mgrInside.paiShou.level.paiShouCount) this.nextClap()
    else GameGlobal.sendMsg('PAI_SHOU_OVER')
  }

  private show(): void {
    const { phase, progress, reach, fraction } = this.clap
    const { baseBody, baseFace } = this.doll
    const { clip, hand } = PATTERN[this.count % PATTERN.length]!
    const ready = phase === 'ready'
    baseBody!.simulate(ready ? AnimName.PAISHOU_IDLE : clip, progress)
    baseFace!.simulate(ready ? AnimName.FACE_PAISHOU_IDLE : this.face, progress)

    const { circleNode, circleRing, circlePeak } = this.nodes
    const { x, y } = circleNode.parent!.globalToLocal(screenPoint(baseBody!.findChild(hand)!, this.camera, palm))
    circleNode.pos(x, y).alpha = this.tapped ? reach / 3 : reach
    // Before the first clap there is nothing to tap.
    if (!ready || this.count > 0) circleNode.scale(MathUtil.lerp(MIN_SCALE, MAX_SCALE, reach))
    circleRing.scale(MathUtil.lerp(WIDEST_RING, 1, reach)).visible = phase === 'windUp' && !this.tapped
    circlePeak.visible = mgrInside.isPeak(fraction) && !this.tapped
  }

  private onTap({ stageX, stageY }: TouchEvent): void {
    if (this.tapped) return
    if (!this.hasTapped) mgrStatistics.statisCommonEvent(FIRST_TAP)
    this.tapped = this.hasTapped = true
    const touch = { x: stageX, y: stageY }
    const grade = this.clap.phase === 'ready' ? 0 : mgrInside.addPaiShouScore(this.clap.fraction)
    this.clap.endHold()
    mgrAlert.playParticleEffect(BURST, touch, 0.5, 0.5)
    mgrSound.playTalk(SoundId.HIGH_FIVE)
    // Above the finger.
    shout(PRAISE[grade], { x: touch.x, y: touch.y - 30 })
    if (grade) GameGlobal.sendMsg('CLICK_PAI_SHOU_CIRCLE', touch)
  }

  private setSpeed(speed: number): void {
    this.doll.baseBody?.setSpeed(speed)
    this.doll.baseFace?.setSpeed(speed)
  }

  dispose(): void {
    this.nodes.circleNode.offAllCaller(this)
    this.nodes.circleNode.visible = false
    this.setSpeed(1)
  }
}
