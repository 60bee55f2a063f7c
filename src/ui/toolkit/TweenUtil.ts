import type { Object3D } from 'three'
import { MathUtil, type Vec2 } from '../../core/util/MathUtil'
import type { Node } from '../../engine/2d/Node'
import { Tween } from '../../engine/tween/Tween'
import { BezierToAction } from '../../engine/tween/actions/BezierToAction'
import { Follow2DAction } from '../../engine/tween/actions/Follow2DAction'
import { JumpByAction } from '../../engine/tween/actions/JumpByAction'
import { JumpToAction } from '../../engine/tween/actions/JumpToAction'
import { LookAtAction } from '../../engine/tween/actions/LookAtAction'
import { NumberToAction, type NumberFormatter } from '../../engine/tween/actions/NumberToAction'
import { StringOneByOne } from '../../engine/tween/actions/StringOneByOne'
import { Ease } from '../../engine/tween/easing'
import { TweenSystem } from './TweenSystem'

/** Sets of properties that many animations share; nobody changes them. */
const PROP = {
  EMPTY: {},
  SCALE0: { scaleX: 0, scaleY: 0 },
  SCALE1: { scaleX: 1, scaleY: 1 },
  SCALE1_2: { scaleX: 1.2, scaleY: 1.2 },
  SCALE1_3: { scaleX: 1.3, scaleY: 1.3 },
  ALPHA0: { alpha: 0 },
  ALPHA1: { alpha: 1 },
  SCALE_ALPHA0: { scaleX: 0, scaleY: 0, alpha: 0 },
  SCALE_ALPHA1: { scaleX: 1, scaleY: 1, alpha: 1 },
} as const

const OPTION = {
  BACK_OUT: { easing: Ease.backOut },
  BACK_IN: { easing: Ease.backIn },
  SINE_IN: { easing: Ease.sineIn },
  SINE_OUT: { easing: Ease.sineOut },
  SINE_IN_OUT: { easing: Ease.sineInOut },
  SINE_OUT_IN: { easing: Ease.sineOutIn },
  CIRC_IN: { easing: Ease.circIn },
  CIRC_OUT: { easing: Ease.circOut },
  EXPO_IN: { easing: Ease.expoIn },
  EXPO_OUT: { easing: Ease.expoOut },
  CUBIC_IN: { easing: Ease.cubicIn },
  CUBIC_OUT: { easing: Ease.cubicOut },
} as const

const actions = () => TweenSystem.create().ActionManager

/** The game's animations: `TweenUtil.tween(node).to(0.2, TweenUtil.PROP.ALPHA1).start()`. All times are seconds. */
export const TweenUtil = {
  Ease,
  PROP,
  OPTION,

  /** Without a target, the result serves as a part of another tween. */
  tween<Target = any>(target?: Target, clearFirst = false): Tween<Target> {
    if (clearFirst) TweenUtil.clearTween(target)
    return new Tween(actions(), target)
  },

  clearTween(target: unknown): void {
    actions().removeAllActionsFromTarget(target)
  },

  /** A positive height arcs upwards. */
  jumpBy(duration: number, dx: number, dy: number, height: number, jumps: number): JumpByAction {
    return new JumpByAction().initWithDuration(duration, dx, dy, -height, jumps)
  },
  jumpTo(duration: number, x: number, y: number, height: number, jumps: number): JumpToAction {
    return new JumpToAction().initWithDuration(duration, x, y, -height, jumps)
  },

  /** For a label; without a formatter it shows whole numbers. */
  numberTo(duration: number, from: number, to: number, formatter?: NumberFormatter): NumberToAction {
    return new NumberToAction().initWithDuration(duration, from, to, formatter)
  },
  stringOneByOne(duration: number, text: string): StringOneByOne {
    return new StringOneByOne().initWithDuration(duration, text)
  },

  /** Along the curve of three or four control points x, y, x, y, ... */
  bezierTo(duration: number, points: readonly number[], samples: number): BezierToAction {
    return new BezierToAction().initWithDuration(duration, points, samples)
  },
  /** Along a bow that bends to a random side. */
  bezierFromTo(duration: number, from: Readonly<Vec2>, to: Readonly<Vec2>, curvature = 0.5): BezierToAction {
    const reach = MathUtil.distance(from, to) * curvature
    const angle = MathUtil.random(200 * Math.PI) / 100
    const x = from.x + Math.cos(angle) * reach
    const y = from.y + Math.sin(angle) * reach
    return TweenUtil.bezierTo(duration, [from.x, from.y, x, y, to.x, to.y], 10)
  },

  /** Without a duration, until the follower's tweens are cleared. */
  follow2d(target: Node, duration = 0, offset?: Readonly<Vec2>): Follow2DAction {
    return new Follow2DAction().initWithDuration(duration, target, offset)
  },
  lookAt(duration: number, target: Object3D): LookAtAction {
    return new LookAtAction().initWithDuration(duration, target)
  },
}
