/*
 * Builds and starts ready-made tween chains on 2D nodes. Steps in a chain run one after another,
 * while a `tween()` without a node describes steps for `repeatForever`, `repeat` or `parallel` to
 * run. The `motion.to` calls take milliseconds, hence the factor 1000 there. No chain is handed
 * back, so callers learn of the end only through `cb`, where a preset takes one.
 */
import { Image } from '../../engine/2d/Image'
import type { Node, Point } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { motion } from '../../engine/tween/motion'
import { GameGlobal } from '../../core/GameGlobal'
import { MathUtil } from '../../core/util/MathUtil'
import { mgrPanel } from '../panels/mgrPanel'
import { PanelLayer } from '../panels/PanelLayer'
import { TweenUtil } from './TweenUtil'

type Done = (() => void) | undefined

/**
 * These are called without `TweenUtil` in front, so they must not rely on `this`.
 */
const { tween, jumpTo, PROP, OPTION } = TweenUtil
const scaleOf = (scale: number) => ({ scaleX: scale, scaleY: scale })
const placeOf = ({ x, y }: Readonly<Point>) => ({ x, y })
/**
 * Reads the scale when the chain is built, not when the step runs: a node at 0.8 grown by 1.5 aims
 * at 1.2.
 */
const grown = (node: Node, factor: number) => ({ scaleX: node.scaleX * factor, scaleY: node.scaleY * factor })

/** Ready-made animations of one node. Times are seconds. */
export const presets = {
  playBigSmallOnce(node: Node, normalScale: number, bigScale: number, step = 0.1): void {
    tween(node).to(step, scaleOf(bigScale)).to(step, scaleOf(normalScale)).start()
  },

  // One breath lasts twice `half`, 1.6 seconds by default, and repeats until the node's tweens are
  // cleared.
  playBreathe(node: Node, min = 0.9, max = 1.1, half = 0.8): void {
    tween(node)
      .repeatForever(tween().to(half, scaleOf(max)).to(half, scaleOf(min)))
      .start()
  },
  removeBreathe(node: Node): void {
    // The tween goes first, or it would overwrite the reset. The scale becomes 1, whatever it was
    // before the breathing.
    TweenUtil.clearTween(node)
    node.scale(1)
  },

  playScaleOnce(node: Node, delay = 0, duration = 0.2): void {
    // Applied at once rather than after the delay, so the node waits in its start state.
    Object.assign(node, PROP.SCALE_ALPHA0)
    motion.to(node, PROP.SCALE_ALPHA1, duration * 1000, TweenUtil.Ease.backOut, undefined, delay * 1000)
  },
  playScaleOneByOne(startDelay: number, step: number, ...nodes: (Node | null | undefined)[]): void {
    let delay = startDelay
    for (const node of nodes) {
      // Missing nodes use up no delay: with start 1, step 0.2 and nodes A, null, B, B starts at
      // 1.2.
      if (!node) continue
      presets.playScaleOnce(node, delay)
      delay += step
    }
  },
  playFadein(node: Node | null | undefined, delay = 0): void {
    if (!node) return
    node.alpha = 0
    motion.to(node, PROP.ALPHA1, 200, undefined, undefined, delay * 1000)
  },
  // The fade starts at 0.4 and takes 0.1, so it ends together with the growth at 0.5. Without a
  // node, `cb` is not called.
  playScaleThenFadeOut(node: Node | null | undefined, cb?: Done): void {
    if (!node) return
    tween(node)
      .parallel(tween().to(0.5, grown(node, 1.5)), tween().delay(0.4).to(0.1, PROP.ALPHA0))
      .call(cb)
      .start()
  },

  playRotShake(node: Node, duration = 1, cb?: Done): void {
    // Kept before the shaking starts, so that the last step can restore it.
    const { rotation } = node
    const swing = tween()
      .to(0.06, { rotation: rotation - 10 })
      .to(0.06, { rotation: rotation + 10 })
    // One swing takes 0.12 seconds, so a duration of 1 asks for about 8.33 repeats. The way back
    // adds another 0.03.
    tween(node)
      .repeat(duration / 0.06 / 2, swing)
      .to(0.03, { rotation })
      .call(cb)
      .start()
  },
  /** Draws the eye, then rests: for red dots and hints. */
  playTipRot(node: Node): void {
    // Two swings take 0.8 seconds, the return 0.1 and the rest 2, so a round lasts 2.9. The angles
    // are absolute: a node tilted beforehand ends each round at 0.
    const swing = tween().to(0.2, { rotation: 15 }, OPTION.SINE_IN_OUT).to(0.2, { rotation: -15 }, OPTION.SINE_IN_OUT)
    tween(node, true)
      .repeatForever(tween().repeat(2, swing).to(0.1, { rotation: 0 }).delay(2))
      .start()
  },
  playRotCycle(node: Node): void {
    const [left, right] = [{ rotation: -10 }, { rotation: 10 }]
    // The swings add up to 0.4 seconds, so with the pause a round lasts 1.4.
    const round = tween().to(0.05, right).to(0.1, left).to(0.1, right).to(0.1, left).to(0.05, { rotation: 0 }).delay(1)
    tween(node).repeatForever(round).start()
  },
  /** Plops in like a drop; with `bob` it floats on. */
  playAlert(node: Node, bob = false): void {
    node.scale(0)
    const steps = tween(node, true)
      .to(0.2, { scaleX: 0.2, scaleY: 1.2 })
      .to(0.2, { scaleX: 1.1, scaleY: 0.9 }, { easing: 'quadOut' })
      .to(0.1, { scaleX: 0.9, scaleY: 1.1 }, { easing: 'quadOut' })
      .to(0.1, PROP.SCALE1, OPTION.BACK_OUT)
    // These heights are absolute in the parent's space, so floating replaces the node's own y.
    const float = tween().to(0.8, { y: 60 }).to(0.8, { y: 74 })
    // Floating starts from the last step of the drop, 0.6 seconds in. The step has to be added
    // before `steps.start()`.
    if (bob) steps.call(() => tween(node).repeatForever(float).start())
    steps.start()
  },

  playMoveOut(node: Node, x: number, duration = 0.3): void {
    tween(node, true).to(duration, { x }, OPTION.SINE_OUT).hide().start()
  },
  // The node is shown before the delay, so it is visible at its present place while it waits.
  playMoveIn(node: Node, x = 0, duration = 0.3, delay = 0): void {
    tween(node, true).show().delay(delay).to(duration, { x }, OPTION.BACK_OUT).start()
  },
  // Ends hidden at scale 1, still attached to its parent and standing at the target point.
  playColorEgg(node: Node, point: Readonly<Point>): void {
    tween(node)
      .to(0.3, grown(node, 1.5), OPTION.BACK_OUT)
      .parallel(tween().to(0.5, PROP.SCALE1), tween().then(jumpTo(0.5, point.x, point.y, 100, 1)))
      .hide()
      .start()
  },
  playMoveTo(node: Node, point: Readonly<Point>, scale: number, cb?: Done): void {
    tween(node)
      .delay(0.2)
      .to(1, { ...scaleOf(scale), ...placeOf(point) }, OPTION.SINE_IN_OUT)
      .call(cb)
      .start()
  },
  // The callback comes after 1.4 seconds: 0.2 waiting, 0.2 swelling and 1 moving.
  playScaleAndMoveTo(node: Node, point: Readonly<Point>, midScale: number, endScale: number, cb?: Done): void {
    tween(node)
      .delay(0.2)
      .to(0.2, scaleOf(midScale), OPTION.BACK_OUT)
      .to(1, { ...scaleOf(endScale), ...placeOf(point) }, OPTION.SINE_IN_OUT)
      .call(cb)
      .start()
  },
  playJumpTo(node: Node, duration: number, point: Readonly<Point>, cb?: Done): void {
    Object.assign(node, PROP.SCALE_ALPHA0)
    tween(node)
      .parallel(tween().then(jumpTo(duration, point.x, point.y, 200, 1)), tween().to(duration, PROP.SCALE_ALPHA1))
      .call(cb)
      .start()
  },

  /** Swells and flies off; a far way takes up to a second. */
  playScaleAndJump(node: Node, point: Readonly<Point>, scaleX = 1, scaleY = 1, alpha = 1, cb?: Done): void {
    // A distance of 450 is halfway from 100 to 800 and gives 0.65 seconds. The alpha changes in
    // the last 30 percent, so all three branches end together. The point must be in the space of
    // the node's parent.
    const time = MathUtil.lerpFromInverseLerp(0.3, 1, 100, 800, MathUtil.distance(node, point))
    tween(node)
      .to(0.2, grown(node, 1.2), OPTION.BACK_OUT)
      .parallel(
        tween().to(time, { scaleX, scaleY }),
        tween()
          .delay(0.7 * time)
          .to(0.3 * time, { alpha }),
        tween().then(jumpTo(time, point.x, point.y, 100, 1)),
      )
      .call(cb)
      .start()
  },

  /** Slams a stamp onto the screen: a node of it, or the path of a picture that goes away afterwards. */
  playStampEffect(stampOrPath: Node | string, cb?: Done, hold = 2): void {
    if (typeof stampOrPath !== 'string') {
      stampOrPath.anchor(0.5)
      // The caller's node stays on screen; `cb` comes once `hold` is over.
      whenShown(stampOrPath, () => stamp(stampOrPath, hold).call(cb).start())
      return
    }
    const image = mgrPanel.getLayerNode(PanelLayer.TIP).addChild(new Image())
    image.anchor(0.5).pos(GameGlobal.centerX, GameGlobal.centerY)
    // The animation waits for the picture. Here `cb` runs after the fade, just before the image is
    // removed.
    image.loadImage(stampOrPath, () => {
      stamp(image, hold).to(0.2, PROP.ALPHA0).call(cb).removeSelf().start()
    })
  },
}

/**
 * An image without a texture has nothing to slam yet, so it waits for its load event; other nodes
 * run at once.
 */
function whenShown(node: Node, run: () => void): void {
  if (node instanceof Image && !node.texture) node.once(NodeEvent.LOADED, node, run)
  else run()
}

/**
 * Returns the chain unstarted, so that each caller can append its own ending. The hold does not
 * wait for the ghost to finish.
 */
function stamp(node: Node, hold: number): ReturnType<typeof tween> {
  node.scale(3)
  return tween(node)
    .to(0.2, PROP.SCALE1)
    .call(() => leaveGhost(node))
    .delay(hold)
}

/** The impact: the stamp's picture spreads and fades. */
function leaveGhost(stamp: Node): void {
  // The ghost becomes a sibling of the stamp, so the same x and y fit. A stamp taken off its
  // parent before the impact leaves none.
  if (!(stamp instanceof Image) || !stamp.parent) return
  const ghost = stamp.parent.addChild(new Image())
  ghost.texture = stamp.texture
  ghost.anchor(0.5).pos(stamp.x, stamp.y)
  tween(ghost)
    .to(0.2, { ...scaleOf(1.4), alpha: 0 })
    .removeSelf()
    .start()
}
