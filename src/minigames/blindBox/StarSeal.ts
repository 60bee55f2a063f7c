import { GameGlobal } from '../../core/GameGlobal'
import { mgrSound } from '../../core/mgrSound'
import { MathUtil } from '../../core/util/MathUtil'
import { Image } from '../../engine/2d/Image'
import type { Node, Point } from '../../engine/2d/Node'
import type { TouchEvent } from '../../engine/2d/TouchEvent'
import { SoundId } from '../../data/ids/SoundId'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { PulledLine } from '../../ui/widgets/PulledLine'

const RADIUS = 120
/** Pixels within which a finger hits a star. */
const REACH = 30
const LINE = { skin: 'res/ui/pnl_manghe/line.png' }
const SPARKS = '132'
const FIRST_LINE_EVENT = 3074
/** Seconds between two examples of a line. */
const EXAMPLE_PAUSE = 2

const { tween, PROP } = TweenUtil

interface Star extends Point {
  node: Node
  /** Ends of lines that meet in it; it takes two. */
  connections: number
}

/** Six stars in a ring. A line from one to another, in one stroke, breaks the seal when the finger lifts. */
export class StarSeal {
  private center: Node
  private onBroken: () => void
  private stars: Star[]
  private pulled: { from: Star; line: PulledLine } | undefined
  private example: PulledLine | undefined

  constructor(center: Node, onBroken: () => void) {
    this.center = center
    this.onBroken = onBroken
    this.stars = [0, 1, 2, 3, 4, 5].map((index) => {
      const angle = (index * Math.PI) / 3
      const [x, y] = [Math.trunc(RADIUS * Math.cos(angle)), Math.trunc(RADIUS * Math.sin(angle))]
      const node = center.addChild(new Image())
      node.skin = 'res/ui/pnl_manghe/point.png'
      node.size(60, 60).anchor(0.5).pos(x, y).zOrder = 1
      UIHelper.playScaleOnce(node, 0.04 * index)
      return { x, y, node, connections: 0 }
    })
    if (!GameGlobal.isGuiding) this.showExample(this.stars[4]!, this.stars[5]!)
  }

  /** A faint line grows between the upper stars, until the player pulls her own. */
  private showExample(from: Star, to: Star): void {
    const line = (this.example = this.center.addChild(new PulledLine(from, LINE)))
    const onUpdate = (_: unknown, share: number) =>
      line.pullTo({ x: MathUtil.lerp(from.x, to.x, share), y: MathUtil.lerp(from.y, to.y, share) })
    const once = tween().delay(EXAMPLE_PAUSE).to(0.6, { alpha: 0.8 }, { onUpdate }).to(0.4, PROP.ALPHA0)
    line.alpha = 0
    tween(line).repeatForever(once).start()
  }

  /** On the stage. */
  pointOf(index: number): Point {
    return UIHelper.getSelfGlobalPos(this.stars[index]!.node)
  }

  /** The finger comes down or moves. */
  touch({ stageX, stageY }: TouchEvent): void {
    const finger = this.center.globalToLocal({ x: stageX, y: stageY })
    const star = this.stars.find((other) => other.connections < 2 && MathUtil.distance(other, finger) <= REACH)
    const { pulled } = this
    if (!pulled) {
      if (!star) return
      this.example?.destroy()
      this.example = undefined
      this.startAt(star)
      mgrSound.playSound(SoundId.CLICK)
      mgrStatistics.statisCommonEventOnce(FIRST_LINE_EVENT)
    } else if (star && star !== pulled.from) {
      pulled.line.pullTo(star)
      star.connections++
      this.startAt(star)
      mgrAlert.playParticleEffect(SPARKS, UIHelper.getSelfGlobalPos(star.node), 0.5, 0.5, 1)
      mgrSound.playSound(SoundId.JOINED)
      mgrGuide.sendMsgKey('LINE_SUC')
    } else pulled.line.pullTo(finger)
  }

  private startAt(from: Star): void {
    from.connections++
    this.pulled = { from, line: this.center.addChild(new PulledLine(from, LINE)) }
    UIHelper.playBigSmallOnce(from.node, 1.2, 1.6)
  }

  release(): void {
    if (!this.pulled) return
    const { from, line } = this.pulled
    this.pulled = undefined
    line.destroy()
    if (--from.connections > 0) this.onBroken()
    else tween(from.node, true).to(0.1, PROP.SCALE1).start()
  }
}
