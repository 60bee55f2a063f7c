import { buttonWords, group, image, languageImage, redDot, words } from '../../compose'

const FLOWER = { width: 204, height: 204 }

export default group({ width: 168, height: 168 }, [
  image('pnl_quest/bud', { name: 'cc_flower', ...FLOWER }),
  image('pnl_quest/bloom', { name: 'cc_bgOn', ...FLOWER, visible: false }),
  image('', { name: 'cc_icon', y: -52, width: 46, height: 46 }),
  words('body', { name: 'cc_desc', y: 0, width: 140, height: 66, fontSize: 19, leading: -5, wordWrap: true }),
  words('link', { name: 'cc_value', y: 43, width: 80, fontSize: 23 }),
  languageImage('pnl_main_33.png', { name: 'cc_getted', y: 52, visible: false }),
  // On the flower itself, below its words: across its edge it would seem to be the next one's.
  image('kit/btn-advert-56', { name: 'cc_advNode', y: 76, width: 138, height: 42 }, [
    image('icons/film', { name: 'cc_spriteAdFlag', x: -46, y: -2, width: 28, height: 28 }),
    buttonWords('advert', 20, { name: 'cc_advText', key: 'questItemDaily.1', x: 14, y: -3, width: 86, height: 34 }),
  ]),
  redDot({ name: 'cc_tip', x: 62, y: -62, width: 34, height: 34 }),
])
