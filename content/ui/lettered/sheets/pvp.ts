/*
 * Letters the makeup contest. Doors are headings of 104 by 34 with words of at most 94, titles are
 * headings of 290 by 61 with words of at most 272, and a stamp and two tags make the plates. The
 * rival's tag is lilac, while the player's keeps the usual look.
 */
import { ink } from '../../draw/colors'
import { stamp, tag } from '../art'
import { heading } from '../heading'
import type { LetteredSheet } from '../LetteredSheet'

export const scale = 1.5

/** Doors, titles and plates of the makeup contest. */
export default {
  pnl_pvp_01: [heading(104, 20, ink), '奖励 | Prizes | Hadiah | Prêmios | Quà'],
  pnl_pvp_02: [heading(104, 20, ink), '排行榜 | Ranking | Peringkat | Ranking | Xếp hạng'],
  pnl_pvp_03: [heading(104, 20, ink), '荣耀 | Glory | Kejayaan | Glória | Vinh quang'],
  pnl_pvp_04: [heading(290, 36, '#7F3E08'), '参赛证 | Entry card | Kartu peserta | Inscrição | Thẻ dự thi'],
  pnl_pvp_06: [
    heading(290, 36, '#7F3E08'),
    '化妆比赛 | Makeup contest | Lomba rias | Concurso de maquiagem | Thi trang điểm',
  ],
  pnl_pvp_07: [stamp('#7E57D1'), '未获得 | Not yet | Belum | Ainda não | Chưa có'],
  pnl_pvp_over_01: [tag('lilac'), '对手 | Rival | Lawan | Rival | Đối thủ'],
  pnl_pvp_over_02: [tag(), '我 | You | Kamu | Você | Bạn'],
} satisfies LetteredSheet
