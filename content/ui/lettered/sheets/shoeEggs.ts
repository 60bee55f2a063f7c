import { heading } from '../heading'
import type { LetteredSheet } from '../LetteredSheet'

export const scale = 1.5

/** Titles of the egg wall and of a solved egg. */
export default {
  pnl_shoe_color_eggs_01: [
    heading(290, 36, '#7F174D'),
    '舞会彩蛋 | Mystery Eggs | Telur Misteri | Ovos Misteriosos | Trứng bí ẩn',
  ],
  pnl_shoe_color_eggs_02: [
    heading(290, 36, '#7F3E08'),
    '线索集齐 | All clues found! | Semua ketemu! | Achou tudo! | Đủ manh mối!',
  ],
} satisfies LetteredSheet
