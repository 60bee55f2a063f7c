/*
 * Letters the offers as headings of one size, 240 by 48, with words of at most 226, so that they
 * can stand in for one another. The outline tells them apart: mint for what is free or tripled
 * coins, blue for diamonds, honey for plenty of coins and for offline earnings. The tag is drawn
 * as usual and only gets a value for finer added to its result.
 */
import { honey, mintRim, sky } from '../../draw/colors'
import { tag } from '../art'
import { heading } from '../heading'
import type { LetteredSheet } from '../LetteredSheet'

export const scale = 1.3

/** Heads of the offers of coins and diamonds, also of those earned offline. */
export default {
  pnl_gift_01: [heading(240, 28, mintRim), '免费金币 | Free coins | Koin gratis | Moedas grátis | Xu miễn phí'],
  pnl_gift_02: [
    heading(240, 28, sky[5]),
    '免费钻石 | Free diamonds | Berlian gratis | Diamantes grátis | Kim cương miễn phí',
  ],
  pnl_gift_03: [heading(240, 28, honey[5]), '超多金币 | Lots of coins | Banyak koin | Muitas moedas | Thật nhiều xu'],
  pnl_gift_04: [
    heading(240, 28, sky[5]),
    '超多钻石 | Lots of diamonds | Banyak berlian | Muitos diamantes | Nhiều kim cương',
  ],
  // Shown larger than other tags.
  pnl_gift_05: [(words) => ({ ...tag()(words), finer: 1.6 }), '免费 | FREE | GRATIS | GRÁTIS | Miễn phí'],
  pnl_offline_01: [heading(240, 28, mintRim), '三倍收益 | Triple it! | Tiga kali lipat! | O triplo! | Gấp ba!'],
  pnl_offline_02: [heading(240, 28, honey[5]), '离线收益 | Dream coins | Koin mimpi | Moedas do sonho | Xu trong mơ'],
} satisfies LetteredSheet
