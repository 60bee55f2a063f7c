import { group, image, languageImage, words } from '../../compose'

const SLOT = { width: 112, height: 112 }

/** A slot of an order: the sign of the wanted kind while it is empty, then the part with its price. */
export default group(SLOT, [
  image('pnl_order/art_07', { name: 'cc_back', ...SLOT }),
  image('', { name: 'cc_tag', y: -24, width: 58, height: 58 }),
  words('note', { name: 'cc_labelNo', key: 'orderPartItem.1', y: 24, width: 84, height: 42, wordWrap: true }),
  image('', { name: 'cc_icon', y: -4, width: 96, height: 96 }),
  image('pnl_order/chosen', { name: 'cc_spriteSelected', ...SLOT }),
  image('kit/pill', { y: 54, width: 84, height: 34 }, [
    image('icons/coin', { x: -22, y: -1, width: 24, height: 24 }),
    words('head', { name: 'cc_priceLabel', x: 13, y: -1, width: 46, fontSize: 21 }),
  ]),
  languageImage('pnl_inside_07.png', { name: 'cc_spriteEmpy', y: -52, width: 80, height: 30 }),
])
