import { honey, ink, lilac, mintRim, rose, sky, text } from '../../draw/colors'
import { letters } from '../../draw/letters'
import { fade, group, place, sticker } from '../../draw/svg'
import { icon } from '../../icons'
import * as pen from '../../icons/pen'
import { playButton } from '../../kit/buttons'
import { type Lettering, tag } from '../art'
import { heading } from '../heading'
import type { LetteredSheet } from '../LetteredSheet'

export const scale = 1.5

const wings = (side: number) =>
  group(
    `transform="translate(32 0) scale(${side} 1)"`,
    pen.path('M1 34Q20 32 23 45Q23 58 11 55Q3 51 1 34Z', pen.honey),
    pen.path('M1 33Q5 8 23 7Q33 9 28 24Q22 36 1 33Z', pen.sky),
    pen.circle(20, 17, 3.6, '#fff', pen.bare),
    pen.line('M1 20Q3 10 8 6', ink, 2.2),
  )
const butterfly = pen.outlined(wings(1), wings(-1), pen.box(29, 19, 6, 29, 3, pen.plum))
const bin = pen.outlined(
  pen.path('M14 22H50L46 55Q45 59 41 59H23Q19 59 18 55Z', pen.mint),
  pen.path('M26 12Q26 5 32 5T38 12', 'none'),
  pen.box(9, 12, 46, 11, 5, pen.mint),
  pen.circle(25, 35, 2.8, ink, pen.bare),
  pen.circle(39, 35, 2.8, ink, pen.bare),
  pen.line('M26 43Q32 50 38 43'),
)
const hand = pen.outlined(
  pen.path(
    'M19 37L16 16Q19 9 23 15L26 29V9Q30 3 34 9V28L38 11Q43 7 45 13L42 32L48 21Q54 19 53 26L47 47Q43 59 31 59Q22 59 17 51L7 39Q8 32 14 35Z',
    pen.skin,
  ),
  pen.path('M33 51C22 44 27 37 33 42C39 37 44 44 33 51Z', pen.deepRose, pen.bare),
)

/** The round button of a game, with its name on its lower edge. */
const door =
  (sign: string): Lettering =>
  (words) => ({
    width: 176,
    height: 150,
    air: 12,
    body:
      place(23, 0, playButton(130, group(`filter="${sticker(2.4)}"`, place(24, 16, sign, 1.44)))) +
      letters(words, 88, 128, { size: 25, maxWidth: 176, outline: ink, outlineWidth: 7.5 }),
  })

/** A shout that rises from a tap. */
const shout =
  (light: string, deep: string, edge: string, size: number): Lettering =>
  (words) => ({
    width: 230,
    height: 64,
    air: 4,
    body: letters(words, 115, 30, {
      size,
      maxWidth: 212,
      fill: fade(light, deep),
      outline: edge,
      outlineWidth: 10,
      drop: 3,
    }),
  })

export default {
  pnl_play_04: [door(icon('letter', 32, 32)), '彩妆推广 | Promotion | Promosi Rias | Promoção | Quảng bá'],
  pnl_play_05: [door(bin), '垃圾分类 | Waste Sorting | Pilah Sampah | Separar o Lixo | Phân loại rác'],
  pnl_play_06: [door(butterfly), '灵感捕捉 | Inspiration | Inspirasi | Inspiração | Cảm hứng'],
  pnl_play_07: [door(hand), '拍手游戏 | High Five | Tos Ceria | Bate Aqui | Đập tay'],
  pnl_outside_01: [heading(240, 28, lilac[5]), '时尚值 | Fashion value | Nilai mode | Valor fashion | Điểm thời trang'],
  pnl_inside_01: [heading(130, 27, mintRim), '换一单 | Change | Ganti | Trocar | Đổi đơn'],
  pnl_inside_04: [
    shout('#FFFFFF', lilac[2], lilac[5], 38),
    '太早啦 | Too early! | Terlalu cepat! | Cedo demais! | Sớm quá!',
  ],
  pnl_inside_05: [shout('#FFFFFF', sky[2], sky[5], 44), '不错 | Good! | Bagus! | Boa! | Tốt!'],
  pnl_inside_06: [shout(honey[0], honey[3], honey[5], 52), '完美 | Perfect! | Sempurna! | Perfeito! | Tuyệt vời!'],
  pnl_inside_07: [tag('disabled'), '暂无 | None | Kosong | Nada | Không có'],
  pnl_order_02: [
    (words) => ({ width: 400, height: 34, body: letters(words, 200, 17, { size: 23, maxWidth: 396, fill: text }) }),
    '把预算刚好花完！ | Spend the budget just right! | Habiskan anggarannya dengan pas! | Gaste o orçamento na medida! | Tiêu vừa đúng ngân sách!',
  ],
  pnl_order_03: [heading(170, 30, rose[5]), '发货 | Deliver | Kirim | Entregar | Giao hàng'],
} satisfies LetteredSheet
