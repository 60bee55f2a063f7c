/*
 * Frames a skincare scene with controls pinned to the edges, leaving the middle free. The level
 * bar hangs at the upper left, the shelf of products stands at the bottom and the dish with the
 * product in use at the lower right. The order of the children in the panel decides what covers
 * what, and so which of them gets a touch.
 */
import { backButton, component, group, image, languageImage, node, panel, tray, words } from '../../compose'

/**
 * Puts the origin of a box at its upper left corner instead of its middle.
 */
const corner = { anchorX: 0, anchorY: 0 }
/**
 * Pinned to all four edges, so the box takes the size of its parent.
 */
const whole = { left: 0, right: 0, top: 0, bottom: 0, ...corner }
/**
 * A button without any change of look when pressed, for areas that have no picture.
 */
const quiet = [component('UIButton', { transition: 'NONE' })]

/**
 * The filled bar lies exactly over the empty one and is cut by its vertical mask. The heart is
 * centred at -96, just above the bar's upper end at -85, and covers that end.
 */
const level = group({ name: 'cc_levelNode', x: 5 }, [
  group({ x: 41, y: 250 }, [
    image('kit/bar-vertical', { width: 38, height: 170 }),
    image('kit/bar-vertical-honey', {
      name: 'cc_barLevel',
      width: 38,
      height: 170,
      scripts: [component('UIBarMask', { style: 'vertical' })],
    }),
    image('pnl_main/heart', { y: -96, width: 66, height: 62 }, [
      words('count', { name: 'cc_labelLevel', y: -3, width: 48, fontSize: 26 }),
    ]),
  ]),
])

/** The products stand on a tray that rises to 155 above the lower edge, and reach beyond it. */
const shelf = group({ name: 'cc_trayNode' }, [
  group({ name: 'cc_buttonEmpty2', y: 100, width: 2304, height: 200, scripts: quiet }),
  tray(155),
  group({ name: 'cc_skincareLayout', y: 56, scripts: [component('UIHVLayout', { space: 16 })] }),
])

/** A soap dish from which the product is taken; the picture is 200 wide with air round it. */
const holder = group({ name: 'cc_optItemNode' }, [
  image('pnl_skincare/dish', { x: 10, y: 46, width: 164, height: 76 }),
  image('', {
    name: 'cc_itemIcon',
    x: 10,
    width: 200,
    height: 200,
    scaleX: 0.95,
    scaleY: 0.95,
    scripts: [component('UIDrag')],
  }),
])

/**
 * `cc_lockNode`, once shown, covers what stands before it, but the dish comes later and stays
 * within reach. `cc_buttonEmpty1` is last and lies over the dish too.
 */
export default panel([
  group({ ...whole, mouseEnabled: true }),
  group({ name: 'cc_topNode', top: 0, centerX: 0 }),
  group({ left: 0, top: 0 }, [group({ name: 'cc_topLeftNode' }, [backButton({ x: 46, y: 54 }), level])]),
  group({ right: 66, top: 164 }, [
    languageImage('pnl_main_13.png', { name: 'cc_buttonFree', width: 108, height: 112 }),
  ]),
  group({ left: 28, bottom: 214 }, [
    group({ name: 'cc_bottomLeftNode' }, [
      group({ name: 'cc_buttonStartSkincare', x: 63, width: 140, height: 140 }, [
        languageImage('pnl_play_08.png', { name: 'cc_spriteStartSkincare', width: 140, height: 140 }),
      ]),
    ]),
  ]),
  group({ bottom: 0, centerX: 0 }, [
    group({ name: 'cc_bottomNode' }),
    group({ name: 'cc_skincareBottomNode' }, [shelf]),
  ]),
  node('Sprite', { name: 'cc_lockNode', visible: false, mouseEnabled: true, ...whole }),
  group({ right: 0, bottom: 304 }, [holder]),
  group({ name: 'cc_buttonEmpty1', visible: false, ...whole, scripts: quiet }),
])
