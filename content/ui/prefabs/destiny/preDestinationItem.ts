import { card, group, image, languageImage, words } from '../../compose'

export default card({ width: 144, height: 208 }, [
  image('kit/well', { y: -20, width: 126, height: 148 }),
  group({ y: -20, width: 126, height: 148, clip: 16 }, [image('', { name: 'cc_card', y: 8, width: 132, height: 132 })]),
  words('head', { name: 'cc_labelName', y: 74, width: 128 }),
  languageImage('pnl_contract_01.png', { name: 'cc_spriteNotTested', y: 30, scaleX: 0.75, scaleY: 0.75 }),
])
