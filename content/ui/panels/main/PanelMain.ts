import type { SceneNode } from '../../../../src/engine/2d/sceneFormat'
import type { IconName } from '../../icons'
import { bar, component, group, image, languageImage, panel, redDot, tray, words, type Spec } from '../../compose'

const size = { width: 108, height: 112 }

/** A plate whose picture holds its name. */
const plate = (picture: string, spec: Spec, children: SceneNode[] = []) =>
  languageImage(picture, { ...size, ...spec }, children)

/** The dot that says that something waits, at the corner of a plate. */
const dot = redDot({ x: 36, y: -46 })

/** Tells what is new behind a plate; it pops up beside it, on the side of the doll. */
const news = (name: string, key: string, side: 1 | -1) =>
  group({ name, x: side * 46, y: -22, mouseEnabled: false }, [
    image('pnl_main/bubble', { x: side * 61, width: 122, height: 58, scaleX: side }),
    words('link', { key, x: side * 66, y: -1, width: 92, height: 52, fontSize: 18, leading: -5, wordWrap: true }),
  ])

/** A button whose picture moves by itself. */
const framed = (name: string, sprite: SceneNode, spec: Spec = {}, more: SceneNode[] = []) =>
  group({ name, ...size, ...spec }, [sprite, ...more])

/** Each plate slides in along x, so it rests at 0 of a place of its own. */
const row = (index: number, ...buttons: SceneNode[]) => group({ y: 190 + index * 112 }, buttons)

const left = group({ name: 'cc_topLeftNode', left: 60, top: 0 }, [
  group({ name: 'cc_levelNode', x: -2, y: 52 }, [
    bar('cc_barLevel', 'rose', { x: 46, width: 112, height: 26 }),
    image('pnl_main/heart', { x: -14, width: 66, height: 62 }, [
      words('count', { name: 'cc_labelLevel', y: -3, width: 48, fontSize: 26 }),
    ]),
  ]),
  row(0, plate('pnl_main_22.png', { name: 'cc_buttonShopLvup' })),
  row(1, plate('pnl_main_19.png', { name: 'cc_buttonDaily' }, [dot])),
  row(2, plate('hallowmas_main_02.png', { name: 'cc_buttonChallenge' }, [dot])),
  row(2, plate('pnl_main_20.png', { name: 'cc_buttonRank', x: 100, visible: false })),
  row(
    3,
    framed('cc_buttonRoleTest', plate('pnl_main_29.png', { name: 'cc_spriteRoleTest' }), {}, [
      news('cc_spriteBubble', 'panelMain.2', 1),
    ]),
  ),
  row(
    4,
    framed('cc_buttonCpTest', plate('pnl_main_06.png', { name: 'cc_spriteCpTest' }), {}, [
      news('cc_bubbleCpTest', 'panelMain.1', 1),
    ]),
  ),
])

/** The drawer opens below its arrow, clear of the counters. */
const drawer = group({ name: 'cc_settingBox' }, [
  group({ x: 52, y: 58 }, [
    image('kit/pill', { name: 'cc_imageSettingBg', visible: false, x: 5, width: 48, height: 64, anchorX: 1 }),
    image('kit/round-settings', { name: 'cc_buttonSetting', visible: false, width: 56, height: 56 }),
    image('kit/round-calendar', { name: 'cc_buttonSign', visible: false, width: 56, height: 56 }, [
      redDot({ x: -20, y: 18 }),
    ]),
  ]),
  image('pnl_main/arrow_left', { name: 'cc_buttonSettingBox', x: 26, width: 56, height: 56 }),
  redDot({ x: 46, y: -20 }),
])

const right = group({ name: 'cc_topRightNode', right: 60, top: 0 }, [
  row(0, plate('pnl_main_27.png', { name: 'cc_buttonSuit' }, [dot])),
  row(1, framed('cc_buttonSwitchRole', plate('pnl_main_28.png', { name: 'cc_spriteSwitchRole' }))),
  row(
    2,
    framed('cc_buttonClassRoom', plate('pnl_main_05.png', { name: 'cc_spriteClassRoom' }, [dot]), {}, [
      news('cc_bubbleClassRoom', 'panelMain.6', -1),
    ]),
  ),
  row(
    3,
    framed('cc_buttonHotActive', plate('pnl_main_hot.png', { name: 'cc_spritebtnHotBg' }), {}, [
      image('icons/flame', { name: 'cc_spriteHotIcon', y: -20, width: 68, height: 68 }),
    ]),
  ),
  row(
    4,
    framed('cc_buttonDanceDraw', plate('pnl_main_07.png', { name: 'cc_spriteDanceDraw' }), {}, [
      news('cc_bubbleDanceDraw', 'panelMain.5', -1),
    ]),
  ),
])

const OFFER_STEP = 66
const small = { width: 60, height: 60 }

/** One of a channel's buttons in a place that code shows or hides. */
const offer = (place: string, name: string, sign: IconName) =>
  group({ name: place, visible: false }, [
    image('kit/plate', { name, ...small }, [image(`icons/${sign}`, { y: -3, width: 44, height: 44 })]),
  ])

/** A channel's buttons stand in a row between the columns and the purse, and close their gaps. */
const offers = (align: 'head' | 'tail', spec: Spec, places: SceneNode[]) =>
  group({ ...spec, bottom: 296, scripts: [component('UIHVLayout', { align, itemSize: OFFER_STEP })] }, places)

const channel = [
  offers('head', { left: 47 }, [
    offer('cc_nodeButtonInstall', 'cc_buttonInstall', 'phone'),
    offer('cc_nodeMoreGame', 'cc_buttonMoreGame', 'gift'),
    offer('cc_nodeButtonQxMoreGame', 'cc_buttonQxMoreGame', 'star'),
    group({}, [image('', { name: 'cc_gameIcon', visible: false, ...small })]),
  ]),
  offers('tail', { right: 47 - OFFER_STEP }, [
    offer('cc_nodeMoreGameBox', 'cc_buttonMoreGameBox', 'box'),
    offer('cc_nodeSubscribe', 'cc_buttonSubscribe', 'heart'),
    offer('cc_nodeButtonVideoRank', 'cc_buttonVideoRank', 'film'),
  ]),
  // What the host draws by itself.
  group({ right: 190, top: 150 }, [group({ name: 'cc_cross1' }), group({ name: 'cc_cross2', y: 106 })]),
  group({ name: 'cc_leftAnimNode', left: 120, top: 150 }, [group({ name: 'cc_spriteAdcIcon' })]),
]

/** The next goal of the story. */
const quest = group({ right: 152, bottom: 224 }, [
  image('pnl_main/quest', { name: 'cc_buttonMainQuest', visible: false, width: 286, height: 74 }, [
    image('icons/quest', { x: -106, y: -3, width: 46, height: 46 }),
    words('over', {
      name: 'cc_mainQuestTitle',
      x: 30,
      y: -16,
      width: 192,
      height: 42,
      stroke: 4.5,
      strokeColor: '#53318F',
    }),
    words('light', {
      name: 'cc_mainQuestTip',
      x: 32,
      y: 16,
      width: 196,
      height: 28,
      fontSize: 18,
      font: 'Display',
      stroke: 6,
      strokeColor: '#FFFFFF',
    }),
    redDot({ name: 'cc_mainQuestRedTip', x: 138, y: -32 }),
  ]),
])

/** The lucky cat and the coins that she has gathered. */
const cat = group({ left: 106, bottom: 224 }, [
  group({ name: 'cc_buttonCoin', width: 186, height: 68 }, [
    bar('cc_coinBar', 'honey', { x: 18, width: 146, height: 34 }),
    image('icons/cat', { x: -60, width: 66, height: 66 }),
    words('count', { name: 'cc_coinCount', x: 30, width: 96 }),
  ]),
])

const bottom = group({ bottom: 0, centerX: 0 }, [
  group({ name: 'cc_bottomNode' }, [
    tray(138, { y: -138 }),
    framed('cc_buttonFree', plate('hallowmas_main_15.png', { name: 'cc_spriteFree' }), { x: -228, y: -66 }),
    framed('cc_buttonBox', plate('hallowmas_main_13.png', { name: 'cc_spriteBox' }), { x: -126, y: -66 }, [dot]),
    framed('cc_buttonDream', plate('hallowmas_main_14.png', { name: 'cc_spriteDream' }), { x: 126, y: -66 }, [dot]),
    framed('cc_buttonEntrust', plate('hallowmas_main_16.png', { name: 'cc_spriteEntrust' }), { x: 228, y: -66 }, [dot]),
    group({ name: 'cc_nodeGuidEntrust', x: 228, y: -66 }),
    group({ name: 'cc_buttonPlay', y: -108, width: 140, height: 140 }, [
      languageImage('pnl_main_16.png', { name: 'cc_spritePlay', width: 140, height: 140 }),
    ]),
  ]),
])

/** Shown on the first day only: three bottles that taps fill with magic. */
const magic = group({ name: 'cc_boxMagic', visible: false, y: 250 }, [
  ...[-1, 0, 1].map((place) =>
    group({ x: place * 58, y: -110 }, [
      image('kit/bar-vertical', { width: 38, height: 120 }),
      image('kit/bar-vertical-honey', { name: `cc_barMask${place + 2}`, width: 38, height: 120 }),
    ]),
  ),
  image('kit/btn-primary-84', { name: 'cc_buttonMagic', width: 300, height: 84 }, [
    words('over', { key: 'panelMain.7', y: -3, width: 250, height: 60, fontSize: 28, strokeColor: '#A01F5F' }),
  ]),
])

export default panel([
  group({ name: 'cc_touchNode', left: 0, right: 0, top: 0, bottom: 0, anchorX: 0, anchorY: 0 }),
  ...channel,
  left,
  right,
  cat,
  quest,
  group({ name: 'cc_topNode', top: 0, centerX: 0 }),
  group({ right: 60, top: 52 }, [drawer]),
  bottom,
  magic,
])
