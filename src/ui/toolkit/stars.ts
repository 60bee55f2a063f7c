import type { Node } from '../../engine/2d/Node'
import { motion } from '../../engine/tween/motion'
import { Logger } from '../../core/Logger'
import type { UIHVLayout } from '../../script/extensions/component/UIHVLayout'
import { TweenUtil } from './TweenUtil'

/** Time between two stars that come or go, and the time of each, in seconds. */
const STEP = 0.15
const POP = 0.2

const { tween, PROP, OPTION } = TweenUtil

function starsOf(layout: { node: Node }, max: number): readonly Node[] | undefined {
  const { children } = layout.node
  if (max <= children.length) return children
  Logger.error('UIHelper.setStars error: max > numChildren.')
  return undefined
}

/** Rows of stars: a layout whose children are the stars. */
export const stars = {
  setStars(layout: UIHVLayout, count: number, max: number, animate = false, delay = 0): void {
    const nodes = starsOf(layout, max)
    if (!nodes) return
    for (let index = 0; index < max; index++) nodes[index]!.visible = index < count
    layout.updateLayout(0, true)
    if (!animate) return
    for (let index = 0; index < count; index++) {
      const star = nodes[index]!.scale(0)
      motion.to(star, PROP.SCALE1, POP * 1000, TweenUtil.Ease.backOut, undefined, (delay + STEP * index) * 1000)
    }
  },

  /** New stars pop in from the first to the last, and those that go shrink from the last on. */
  changeStars(layout: { node: Node }, count: number, max: number, delay = 0): void {
    const nodes = starsOf(layout, max)
    if (!nodes) return
    let wait = delay
    for (const star of nodes.slice(0, count)) {
      if (star.visible) {
        TweenUtil.clearTween(star)
        star.scale(1)
        continue
      }
      star.scale(0).visible = true
      tween(star).delay(wait).to(POP, PROP.SCALE1, OPTION.BACK_OUT).start()
      wait += STEP
    }
    wait = delay
    for (const star of nodes.slice(count, max).reverse()) {
      if (!star.visible) continue
      tween(star, true).delay(wait).to(POP, PROP.SCALE0, OPTION.BACK_IN).hide().set(PROP.SCALE1).start()
      wait += STEP
    }
  },
}
