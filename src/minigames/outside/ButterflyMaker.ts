/*
 * Releases a level's butterflies at uneven intervals, drives those in flight and turns taps into
 * hits. The list keeps the butterflies that are done as well, since their own state makes them
 * ignore updates and taps. A hit starts the butterfly's end and is then announced by message,
 * which ButterflyHunt answers with the bolt and the score.
 */
import type { Camera, Object3D } from 'three'
import type { Point } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import { MathUtil } from '../../core/util/MathUtil'
import { mgrOutside } from '../../data/activities/mgrOutside'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { CatmullRomCurve } from '../../avatar/rooms/CatmullRomCurve'
import { Butterfly } from './Butterfly'

const FIRST_HIT = 3052

/** Lets the butterflies of a game fly one after another, and tells which of them a tap has hit. */
export class ButterflyMaker {
  readonly butterflies: Butterfly[] = []
  private readonly root: Object3D
  private readonly camera: Camera
  private readonly curves: CatmullRomCurve[]
  private countLeft = mgrOutside.lingGan.level.butterflyCount
  /**
   * Starting at 0 makes the first update release the first butterfly.
   */
  private timeToNext = 0
  private hasHit = false

  constructor(root: Object3D, camera: Camera) {
    this.root = root
    this.camera = camera
    // Each child of the root with "curve" in its name is a path, and its own children are the
    // points of the curve.
    const paths = root.children.filter(({ name }) => name.includes('curve'))
    this.curves = paths.map((path) => new CatmullRomCurve(path.children))
  }

  update(seconds: number): void {
    this.timeToNext -= seconds
    if (this.timeToNext <= 0 && this.countLeft > 0) this.release()
    for (const butterfly of this.butterflies) butterfly.update(seconds)
    const last = this.butterflies.at(-1)
    // The game cannot end without its last butterfly.
    if (last?.isLast && last.state === 'flying' && last.isLost) this.hit(last)
  }

  private release(): void {
    const { butterflyDeltaTime, butterflyLifeTime } = mgrOutside.lingGan.level
    // Varies the interval by up to about a fifth: a butterflyDeltaTime of 2 with a random 9 gives
    // 1.8 s.
    this.timeToNext = (butterflyDeltaTime * MathUtil.random(8, 12)) / 10
    this.countLeft--
    const curve = MathUtil.randomFromArray(this.curves)!
    // countLeft is already lowered here: of three butterflies, the third sees 0 and becomes the
    // last.
    this.butterflies.push(new Butterfly(curve, butterflyLifeTime, this.countLeft === 0, this.root))
  }

  /** True when the tap has hit any. */
  onTouchDown(touch: Readonly<Point>): boolean {
    // One tap can catch several butterflies that overlap, and each of them scores.
    const caught = this.butterflies.filter((butterfly) => butterfly.isUnder(touch, this.camera))
    for (const butterfly of caught) {
      if (!this.hasHit) mgrStatistics.statisCommonEvent(FIRST_HIT)
      this.hasHit = true
      mgrOutside.addButterflyScore()
      this.hit(butterfly)
    }
    return caught.length > 0
  }

  private hit(butterfly: Butterfly): void {
    butterfly.kill()
    GameGlobal.sendMsg('CLICK_BUTTERFLY', butterfly)
  }

  dispose(): void {
    for (const butterfly of this.butterflies) butterfly.dispose()
  }
}
