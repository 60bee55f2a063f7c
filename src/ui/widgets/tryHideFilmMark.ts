import type { Node } from '../../engine/2d/Node'
import { MathUtil } from '../../core/util/MathUtil'
import { cop } from '../../data/config/cop'

/** Takes the film's mark off a button, by the remote chance of the button's group, and centres its words. */
export function tryHideFilmMark(group: number, mark: Node, words: Node): void {
  mark.visible = !MathUtil.randomEnable(cop.ad_flag_hide_ratios[group] ?? 0)
  if (!mark.visible) words.x -= mark.width / 2
}
