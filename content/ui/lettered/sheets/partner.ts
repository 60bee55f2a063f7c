/*
 * Letters the partner test with headings in pairs and single sizes. Each heading keeps half its
 * size free across the width: at 270 and size 27 the words may take 256.5, in a picture 46 high.
 * Entries that share width and size, such as the last two, give pictures of equal measure.
 */
import { ink, lilac, rose } from '../../draw/colors'
import { heading } from '../heading'
import type { LetteredSheet } from '../LetteredSheet'

export const scale = 1.5

/** The hub of the partner test and its album. */
export default {
  pnl_cp_test_preview_01: [heading(104, 21, ink), '图鉴 | Album | Album | Álbum | Album'],
  pnl_cp_test_preview_02: [heading(210, 36, '#7F174D'), '拍档图鉴 | Album | Album | Álbum | Album'],
  pnl_cp_test_preview_03: [heading(210, 36, '#7F174D'), '最佳拍档 | Partners | Pasangan | Parceiros | Bạn đồng hành'],
  pnl_cp_test_preview_04: [
    heading(270, 27, rose[5]),
    '集心做美甲 | Hearts for nail art | Hati untuk cat kuku | Corações para as unhas | Gom tim làm móng',
  ],
  pnl_cp_test_preview_05: [
    heading(236, 29, rose[5]),
    '认证拍档 | Dream couple | Pasangan impian | Par dos sonhos | Cặp đôi trong mơ',
  ],
  pnl_cp_test_preview_06: [
    heading(236, 29, lilac[5]),
    '我的拍档 | My partner | Pasanganku | Meu parceiro | Bạn đồng hành',
  ],
} satisfies LetteredSheet
