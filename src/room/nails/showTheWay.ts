import type { Node } from '../../engine/2d/Node'
import { TweenUtil } from '../../ui/TweenUtil'
import { UIHelper } from '../../ui/UIHelper'

const { tween, PROP, OPTION } = TweenUtil
/** Seconds. */
const FADE = 0.2
const FIRST_WAY = 0.8
const NEXT_WAY = 0.35
const REST = 0.6

/** A pointing finger goes from the first node over the others, again and again. */
export function showTheWay(finger: Node, stops: Node[], delay: number): void {
  const [start, ...goals] = stops.map((node) => finger.parent!.globalToLocal(UIHelper.getSelfGlobalPos(node)))
  const round = tween()
    .set({ ...start })
    .to(FADE, PROP.ALPHA1)
    .delay(FADE)
  for (const [index, { x, y }] of goals.entries()) round.to(index ? NEXT_WAY : FIRST_WAY, { x, y }, OPTION.SINE_IN_OUT)
  round.to(FADE, PROP.ALPHA0).delay(REST)
  finger.alpha = 0
  tween(finger, true).show().delay(delay).repeatForever(round).start()
}

export function stopShowingTheWay(finger: Node): void {
  TweenUtil.clearTween(finger)
  finger.visible = false
}
