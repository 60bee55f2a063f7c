import { group, image, languageImage, words } from '../../compose'

const ROW = { width: 428, height: 124 }

/** A customer's message: her head, her wish with its styles, and the reward. */
export default group(ROW, [
  image('pnl_phone/art_02', { name: 'cc_bg', ...ROW }),
  image('', { name: 'cc_head', x: -154, y: -3, width: 92, height: 92 }),
  words('head', { name: 'cc_title', x: 0, y: -24, width: 200, height: 58, fontSize: 23, align: 'left' }),
  image('', { name: 'cc_tag1', x: -80, y: 26, width: 42, height: 42 }),
  image('', { name: 'cc_tag2', x: -34, y: 26, width: 42, height: 42 }),
  image('kit/well', { x: 154, y: -3, width: 94, height: 94 }),
  image('', { name: 'cc_itemIcon', x: 154, y: -3, width: 82, height: 82 }),
  words('over', { name: 'cc_itemCount', x: 182, y: 32, width: 50, stroke: 5 }),
  languageImage('pnl_main_33.png', { name: 'cc_spriteGetted', x: 130, y: 4, scaleX: 0.9, scaleY: 0.9 }),
])
