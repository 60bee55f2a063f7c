/*
 * Letters the endings of an order as headings of one width and size, with words of at most 171.5,
 * so the pictures match; the snapshot alone has a lilac outline, the others mint.
 */
import { lilacRim, mintRim } from '../../draw/colors'
import { heading } from '../heading'
import type { LetteredSheet } from '../LetteredSheet'

export const scale = 1.5

/** The ways in which an order can end. */
export default {
  pnl_over_02: [heading(184, 25, lilacRim), '拍一张 | Snapshot | Sekali jepret | Foto rápida | Chụp nhanh'],
  pnl_over_03: [
    heading(184, 25, mintRim),
    '魔法加分 | A little magic | Sedikit sihir | Uma magiazinha | Chút phép màu',
  ],
  pnl_over_04: [heading(184, 25, mintRim), '三连拍 | Photo shoot | Sesi foto | Sessão de fotos | Chụp bộ ảnh'],
} satisfies LetteredSheet
