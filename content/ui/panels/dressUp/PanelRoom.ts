import {
  COMMON,
  BELOW,
  BOUNCE,
  button,
  component,
  group,
  image,
  languageImage,
  list,
  node,
  panel,
  tray,
  words,
} from '../../compose'

/** Wider than any canvas: code cuts the lists to the canvas and counts from this width. */
const WIDTH = 768
const HEIGHT = 338
const corner = { anchorX: 0, anchorY: 0 }
/** Places of the lower part count from its upper left corner. */
const at = (x: number, y: number) => ({ x: x - WIDTH / 2, y: y - HEIGHT / 2, ...corner })

const quiet = [component('UIButton', { transition: 'NONE' })]

const tabs = list(
  'cc_scrollMenu',
  { ...at(96, 68), width: 576, height: 100 },
  { vertical: false, horizontal: true, itemWidth: 90, itemHeight: 100, itemAnchorX: 0.05, itemAnchorY: 0.12 },
)

/** The list keeps 20 pixels from each side of its sheet. */
const PARTS = { width: 616, height: 190 + BELOW + BOUNCE }
const parts = image('pnl_room/parts', { name: 'cc_scrollBg', ...at(76, 162), ...PARTS }, [
  group({ name: 'cc_buttonEmpty2', ...PARTS, scripts: quiet }),
  list(
    'cc_scrollPart',
    { x: 20 - PARTS.width / 2, y: 4 - PARTS.height / 2, ...corner, width: 576, height: 184 },
    { vertical: false, horizontal: true, itemWidth: 126, itemHeight: 172, itemAnchorX: 0.5, itemAnchorY: 0.48 },
  ),
])

const bottom = group({ bottom: 0, centerX: 0, width: WIDTH, height: HEIGHT }, [
  group({ name: 'cc_bottomNode', ...at(0, 0), width: WIDTH, height: HEIGHT }, [
    group({ name: 'cc_menuBg', x: 0, y: 56 - HEIGHT / 2 }, [
      group({ name: 'cc_buttonEmpty1', y: 141, width: WIDTH, height: 282, scripts: quiet }),
      tray(282),
    ]),
    tabs,
    parts,
  ]),
])

/** How well the outfit suits the wish, with the two styles that are asked for. */
const score = group({ name: 'cc_scoreNode', x: 38, y: 250 }, [
  image('kit/bar-vertical', { width: 38, height: 252 }),
  image('kit/bar-vertical-honey', {
    name: 'cc_barScore',
    width: 38,
    height: 252,
    scripts: [component('UIBarMask', { style: 'vertical' })],
  }),
  image('icons/star', { name: 'cc_goalStar', y: -132, width: 58, height: 58 }),
  words('over', { name: 'cc_scoreLabel', y: 148, width: 90, height: 40, fontSize: 34, font: 'res/font/num_score.fnt' }),
  ...[0, 1].map((i) =>
    image('kit/pill', { x: 58, y: -84 + i * 50, width: 44, height: 42 }, [
      image('', { name: `cc_tag${i + 1}`, width: 34, height: 34 }),
    ]),
  ),
])

const held = group({ right: 0, centerY: -150 }, [
  group({ name: 'cc_brushAnimNode' }, [
    image(
      '',
      { name: 'cc_brushIcon', x: -210, y: -120, ...corner, width: 200, height: 200, scripts: [component('UIDrag')] },
      [image('', { name: 'cc_brushHead', width: 200, height: 200 })],
    ),
  ]),
])

/** Shows how to paint; its origin is the tip of its brush. */
const hint = group({ name: 'cc_hintHand', visible: false }, [
  image('', { name: 'cc_hintBrush', x: -30, y: -30, ...corner, width: 200, height: 200, alpha: 0.8 }),
  image('pnl_guide/gud_finger', { x: 58, y: 60, ...corner, width: 96, height: 118 }),
])

export default panel([
  group({ name: 'cc_touchNode', left: 0, right: 0, top: 0, bottom: 0, ...corner }),
  group({ top: 0, centerX: 0 }, [group({ name: 'cc_topNode' })]),
  group({ left: 0, top: 0 }, [
    group({ name: 'cc_topLeftNode' }, [
      image('kit/round-back', { name: 'cc_btnBack', x: 46, y: 54, width: 64, height: 64 }),
    ]),
    group({ name: 'cc_leftNode' }, [
      score,
      image('pnl_room/clock', { name: 'cc_buttonColorEggClock', x: 58, y: 520, width: 64, height: 64 }),
    ]),
  ]),
  group({ right: 0, top: 0 }, [
    group({ name: 'cc_topRightNode' }, [
      languageImage('pnl_main_22.png', { name: 'cc_buttonShopLvup', x: -60, y: 74, width: 108, height: 112 }),
      group({ name: 'cc_buttonShop', x: -60, y: 190 }),
    ]),
  ]),
  group({ right: 0, bottom: 290 }, [
    group({ name: 'cc_rightNode' }, [
      image('kit/round-reset', { name: 'cc_btnReset', x: -50, y: -128, width: 64, height: 64 }),
      button({ name: 'cc_btnOk', key: COMMON.ok, x: -92, y: -52, width: 154, height: 72 }),
    ]),
  ]),
  bottom,
  node('Sprite', {
    name: 'cc_lockToucNode',
    visible: false,
    mouseEnabled: true,
    left: 0,
    right: 0,
    top: 0,
    bottom: 0,
    ...corner,
  }),
  held,
  hint,
])
