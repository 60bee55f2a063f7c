import { menu, title } from '../art'
import type { LetteredSheet } from '../LetteredSheet'

export const scale = 1.5

/** Doors and titles of the magic mirror, and the rankings' door to the champion. */
export default {
  pnl_ssz_03: [menu('gown'), '我要参赛 | Join in | Ikut serta | Participar | Dự thi'],
  pnl_ssz_04: [menu('gift', 'gold'), '抽奖 | Prizes | Hadiah | Prêmios | Quay quà'],
  pnl_ssz_05: [title(400, 'rose', true), '报名成功 | You are in! | Berhasil ikut! | Você entrou! | Đã dự thi!'],
  pnl_rank_01: [menu('crown', 'gold'), '去看看 | Visit | Kunjungi | Visitar | Ghé thăm'],
} satisfies LetteredSheet
