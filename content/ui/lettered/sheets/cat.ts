/*
 * Gives the cat's round a small call to tap and a larger head, both as headings whose height
 * follows from the size of the words: 68 for size 40, 95 for size 56.
 */
import { honey, roseRim } from '../../draw/colors'
import { heading } from '../heading'
import type { LetteredSheet } from '../LetteredSheet'

export const scale = 1.5

/** Words of the lucky cat's round. */
export default {
  pnl_class_color_eggs_05: [heading(200, 40, honey[5]), '快点我！ | Tap! Tap! | Ketuk! | Toque! | Chạm đi!'],
  pnl_class_color_eggs_06: [
    heading(400, 56, roseRim),
    '幸运时刻 | Lucky Time | Saat Hoki | Hora da sorte | Giờ may mắn',
  ],
} satisfies LetteredSheet
