import { bar, button, card, group, image, narrowFilmButton, words } from '../../compose'

const BUTTON = { y: 268, width: 178, height: 56, visible: false } as const
const PLATE = { y: 180, width: 178, height: 104, visible: false }

/** An egg on its stand; its origin is the egg's middle. */
export default group({}, [
  image('pnl_shoe_color_eggs/egg', { name: 'cc_spriteEgg', width: 170, height: 220 }),
  image('pnl_shoe_color_eggs/thought', { name: 'cc_nodeTip', y: -160, width: 116, height: 136, visible: false }, [
    image('', { name: 'cc_spriteTip', y: -12, width: 76, height: 76 }),
  ]),
  card({ name: 'cc_nodeDesc', ...PLATE }, [
    words('note', { key: 'panelShoeColorEggs.6', y: -28, width: 160, fontSize: 19 }),
    words('head', { name: 'cc_labelDesc', y: 10, width: 152, height: 60, fontSize: 25 }),
  ]),
  card({ name: 'cc_nodeTime', ...PLATE }, [
    words('head', { name: 'cc_labelTime', y: -18, width: 166, height: 62, fontSize: 21, wordWrap: true }),
    bar('cc_spriteBar', 'honey', { y: 28, width: 150, height: 26 }),
  ]),
  button({ name: 'cc_buttonGo', key: 'classColorEgg.3', ...BUTTON }),
  button({ name: 'cc_buttonGet', key: 'classColorEgg.2', kind: 'gold', ...BUTTON }),
  narrowFilmButton('cc_buttonAdvGet', 'shoeColorEgg.1', BUTTON),
])
