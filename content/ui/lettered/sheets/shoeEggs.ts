import { title } from '../art'
import type { LetteredSheet } from '../LetteredSheet'

export const scale = 1.5

/** Titles of the egg wall and of a solved egg. */
export default {
  pnl_shoe_color_eggs_01: [title(400), '舞会彩蛋 | Mystery Eggs | Telur Misteri | Ovos Misteriosos | Trứng bí ẩn'],
  pnl_shoe_color_eggs_02: [
    title(400, 'gold'),
    '线索集齐 | All clues found! | Semua ketemu! | Achou tudo! | Đủ manh mối!',
  ],
} satisfies LetteredSheet
