import { backButton, group, mask, panel } from '../../compose'
import { framedOffer, freeButton, freeMark, priceButton } from './offerCard'

export default panel([
  mask(),
  group({ name: 'cc_bg', y: -20 }, [
    framedOffer(
      { name: 'cc_freeNode', y: -156 },
      {
        treasure: 'coins',
        heading: ['cc_spriteCoinVoid', 'pnl_gift_01.png'],
        count: ['cc_freeCount', 'coin'],
        button: freeButton('panelCoinGift.1'),
      },
      [freeMark('cc_spriteXzBuy')],
    ),
    framedOffer(
      { name: 'cc_superNode', y: 156 },
      {
        treasure: 'coin_chest',
        heading: ['cc_spriteCoinMore', 'pnl_gift_03.png'],
        count: ['cc_superCount', 'coin'],
        button: priceButton,
      },
    ),
  ]),
  backButton({ left: 14, top: 22 }),
])
