import { backButton, group, mask, panel } from '../../compose'
import { framedOffer, freeButton, freeMark, priceButton } from './offerCard'

export default panel([
  mask(),
  group({ name: 'cc_bg', y: -20 }, [
    framedOffer(
      { name: 'cc_freeNode', y: -156 },
      {
        treasure: 'diamonds',
        heading: ['cc_sprite2', 'pnl_gift_02.png'],
        count: ['cc_freeCount', 'diamond'],
        button: freeButton('shopItemCurrency.1'),
      },
      [freeMark('cc_sprite3')],
    ),
    framedOffer(
      { name: 'cc_superNode', y: 156 },
      {
        treasure: 'diamond_chest',
        heading: ['cc_sprite1', 'pnl_gift_04.png'],
        count: ['cc_superCount', 'diamond'],
        button: priceButton,
      },
    ),
  ]),
  backButton({ left: 14, top: 22 }),
])
