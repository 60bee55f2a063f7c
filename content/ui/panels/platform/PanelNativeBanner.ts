import { advertTag, component, image, panel, words } from '../../compose'
import { buttonWords } from '../../compose/words'

/** Stands at the bottom edge; around it, touches reach the game. */
export default panel([
  image(
    'kit/card',
    {
      name: 'cc_buttonBg',
      bottom: 6,
      centerX: 0,
      width: 560,
      height: 112,
      mouseEnabled: true,
      scripts: [component('UIButton', { transition: 'NONE' })],
    },
    [
      image('kit/well', { x: -220, y: -2, width: 92, height: 92 }),
      image('', { name: 'cc_icon', x: -220, y: -2, width: 84, height: 84 }),
      words('head', { name: 'cc_title', x: -26, y: -24, width: 270, height: 34, fontSize: 23 }),
      words('note', { name: 'cc_desc', x: -26, y: 16, width: 270, height: 46, wordWrap: true }),
      image('kit/btn-advert-56', { name: 'cc_click', x: 194, y: 8, width: 140, height: 56 }, [
        image('icons/gift', { x: -44, y: -2, width: 30, height: 30 }),
        buttonWords('advert', 20, { name: 'cc_textBtn', x: 14, y: -2, width: 86, height: 38 }),
      ]),
      advertTag({ x: 170, y: -40 }),
      image('kit/close', { name: 'cc_buttonClose', x: 252, y: -54, width: 56, height: 56 }),
    ],
  ),
])
