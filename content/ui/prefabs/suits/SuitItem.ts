import { bar, button, card, image, words } from '../../compose'

export default card({ width: 310, height: 600 }, [
  image('kit/well', { y: -76, width: 286, height: 424 }),
  image('kit/halo', { y: -110, width: 280, height: 280 }),
  image('', { name: 'cc_suitSprite', y: -76, width: 290, height: 415 }),
  bar('cc_barMask', 'rose', { y: 160, width: 250 }, [words('count', { name: 'cc_barValue', y: -1, width: 100 })]),
  words('note', { name: 'cc_collectInfo', y: 194, width: 280 }),
  button({
    name: 'cc_buttonAward',
    labelName: 'cc_awardCount',
    iconName: 'cc_awardIcon',
    kind: 'gold',
    icon: 'diamond',
    y: 246,
    x: 18,
    width: 170,
    height: 56,
    // A price has none.
    children: [image('icons/gift', { x: -98, y: -5, width: 64, height: 64, mouseEnabled: true })],
  }),
])
