import { ink } from '../../draw/colors'
import { heading } from '../heading'
import type { LetteredSheet } from '../LetteredSheet'

export const scale = 1.5

/** Doors and titles of the magic mirror, and the rankings' door to the champion. */
export default {
  pnl_ssz_03: [heading(104, 20, ink), '我要参赛 | Join in | Ikut serta | Participar | Dự thi'],
  pnl_ssz_04: [heading(104, 20, ink), '抽奖 | Prizes | Hadiah | Prêmios | Quay quà'],
  pnl_ssz_05: [heading(290, 36, '#7F174D'), '报名成功 | You are in! | Berhasil ikut! | Você entrou! | Đã dự thi!'],
  pnl_rank_01: [heading(104, 20, ink), '去看看 | Visit | Kunjungi | Visitar | Ghé thăm'],
} satisfies LetteredSheet
