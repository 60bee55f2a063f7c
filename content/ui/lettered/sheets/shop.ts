import { honey, roseRim } from '../../draw/colors'
import { heading } from '../heading'
import type { LetteredSheet } from '../LetteredSheet'

export const scale = 1.5

/** Titles of the shops, for a ribbon, and the words of the cat's button. */
export default {
  pnl_shop_01: [heading(130, 28, honey[5]), '升级 | Upgrade | Naikkan | Melhorar | Nâng cấp'],
  pnl_shop_02: [heading(290, 38, roseRim), '商店 | Shop | Toko | Loja | Cửa hàng'],
  pnl_shop_03: [heading(290, 38, roseRim), '招财猫店 | Cat Shop | Toko Kucing | Loja do Gato | Tiệm mèo'],
} satisfies LetteredSheet
