/*
 * Letters the dance pictures: a stamp, menu buttons, titles, and one heading for a new fairy.
 */
import { ink } from '../../draw/colors'
import { menu, stamp, title } from '../art'
import { heading } from '../heading'
import type { LetteredSheet } from '../LetteredSheet'

export const scale = 1.5

/**
 * The words stand in the order of the languages in readWords.ts, and the recipe picks them by
 * position, so a swapped pair would show the wrong language without an error.
 */
export default {
  pnl_dance_01: [stamp('#7E57D1'), '未跳过 | Not yet | Belum | Inédita | Chưa nhảy'],
  pnl_dance_02: [menu('dance'), '舞蹈图鉴 | Dances | Tarian | Danças | Điệu nhảy'],
  pnl_dance_04: [menu('crown'), '孔雀仙子 | Halcyria | Halcyria | Halcyria | Halcyria'],
  pnl_shoe_01: [menu('shoes'), '彩蛋 | Secrets | Rahasia | Segredos | Bí mật'],
  pnl_dance_05: [title(400), '孔雀仙子 | Peacock Fairy | Peri Merak | Fada Pavão | Tiên Chim Công'],
  pnl_dance_06: [title(400), '神秘舞会 | Mystery Ball | Pesta Misteri | Baile Misterioso | Vũ hội bí ẩn'],
  pnl_dance_contract_01: [
    heading(460, 40, ink),
    '新仙子来啦！ | A new fairy for you! | Peri baru untukmu! | Uma nova fada! | Nàng tiên mới đến!',
  ],
} satisfies LetteredSheet
