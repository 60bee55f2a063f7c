/*
 * Letters the play areas, the orders and the shouts that answer a tap. Doors share one drawing
 * function, other entries build their own from heading, tag or shout, and the order's advice is
 * plain text without an outline. In each case the function gets the words of a single language and
 * returns a picture with its measures.
 */
import { honey, ink, lilac, mintRim, rose, sky, text } from '../../draw/colors'
import { letters } from '../../draw/letters'
import { fade } from '../../draw/svg'
import { type Lettering, tag } from '../art'
import { heading } from '../heading'
import type { LetteredSheet } from '../LetteredSheet'

export const scale = 1.25

/**
 * One function serves all the doors, since it keeps nothing between calls; a change here resizes
 * them together. The words may take 163.5 of the 176.
 */
const door = heading(176, 25, ink)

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

/**
 * The shouts grow with the praise, from 38 over 44 to 52, within the same frame of 230 by 64. Long
 * words are held by the limit of 212, not by a wider picture.
 */
export default {
  pnl_play_04: [door, '彩妆推广 | Promotion | Promosi Rias | Promoção | Quảng bá'],
  pnl_play_05: [door, '垃圾分类 | Waste Sorting | Pilah Sampah | Separar o Lixo | Phân loại rác'],
  pnl_play_06: [door, '灵感捕捉 | Inspiration | Inspirasi | Inspiração | Cảm hứng'],
  pnl_play_07: [door, '拍手游戏 | High Five | Tos Ceria | Bate Aqui | Đập tay'],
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
    '把预算刚好花完！ | Spend the budget just right! | Habiskan uangnya dengan pas! | Gaste o dinheiro na medida! | Tiêu vừa hết tiền nhé!',
  ],
  pnl_order_03: [heading(170, 30, rose[5]), '发货 | Deliver | Kirim | Entregar | Giao hàng'],
} satisfies LetteredSheet
