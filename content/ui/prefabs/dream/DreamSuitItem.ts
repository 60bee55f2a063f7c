import { bar, card, image, redDot, words } from '../../compose'

export default card({ width: 174, height: 256 }, [
  image('kit/well', { y: -22, width: 154, height: 192 }),
  image('', { name: 'cc_icon', y: -24, width: 137, height: 196 }),
  bar('cc_bar', 'honey', { y: 96, width: 146, height: 26 }, [words('count', { name: 'cc_value', y: -1, width: 100 })]),
  redDot({ name: 'cc_tip', x: 74, y: -114 }),
])
