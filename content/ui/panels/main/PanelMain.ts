import type { SceneNode } from '../../../../src/engine/2d/sceneFormat'
import { bar, group, image, languageImage, menuButton, panel, redDot, tray, words, type Spec } from '../../compose'

const size = { width: 108, height: 112 }

/** A plate whose picture holds its name. */
const plate = (picture: string, spec: Spec, children: SceneNode[] = []) =>
  languageImage(picture, { ...size, ...spec }, children)

/** The dot that says that something waits, at the corner of a plate. */
const dot = redDot({ x: 36, y: -46 })

/** Says on a plate's upper edge what is new behind it. */
const news = (name: string, key: string) =>
  image('kit/pill', { name, y: -50, width: 108, height: 26 }, [words('head', { key, y: -1, width: 92, fontSize: 15 })])

/** A button whose picture moves by itself. */
const framed = (name: string, sprite: SceneNode, spec: Spec = {}, more: SceneNode[] = []) =>
  group({ name, ...size, ...spec }, [sprite, ...more])

/** Each plate slides in along x, so it rests at 0 of a place of its own; code closes the gaps between those that show. */
const row = (index: number, ...buttons: SceneNode[]) => group({ y: 178 + index * 114 }, buttons)

const left = group({ name: 'cc_topLeftNode', left: 60, top: 0 }, [
  group({ x: -2, y: 52 }, [
    bar('cc_barLevel', 'rose', { x: 46, width: 112, height: 26 }),
    image('pnl_main/heart', { x: -14, width: 66, height: 62 }, [
      words('count', { name: 'cc_labelLevel', y: -3, width: 48, fontSize: 26 }),
    ]),
  ]),
  row(0, plate('pnl_main_22.png', { name: 'cc_buttonShopLvup' })),
  row(1, plate('pnl_main_19.png', { name: 'cc_buttonDaily' }, [dot])),
  row(2, plate('hallowmas_main_02.png', { name: 'cc_buttonChallenge' }, [dot])),
  row(
    3.2,
    framed('cc_buttonCpTest', plate('pnl_main_06.png', { name: 'cc_spriteCpTest' }), {}, [news('', 'panelMain.1')]),
  ),
  row(
    4.2,
    group({ name: 'cc_nodeButtonInstall', visible: false }, [menuButton('phone', { name: 'cc_buttonInstall' })]),
    group({ x: 100 }, [image('', { name: 'cc_gameIcon', visible: false, width: 86, height: 86 })]),
  ),
  row(
    5,
    group({ name: 'cc_nodeMoreGame', visible: false }, [menuButton('gift', { name: 'cc_buttonMoreGame' })]),
    group({ name: 'cc_nodeButtonQxMoreGame', visible: false, x: 100 }, [
      menuButton('gift', { name: 'cc_buttonQxMoreGame' }),
    ]),
  ),
  row(2, group({ x: 100 }, [plate('pnl_main_20.png', { name: 'cc_buttonRank', visible: false })])),
])

/** The drawer opens to the left, over the counters. */
const drawer = group({ name: 'cc_settingBox' }, [
  image('kit/pill', { name: 'cc_imageSettingBg', visible: false, x: 4, width: 48, height: 62, anchorX: 1 }),
  image('kit/round-settings', { name: 'cc_buttonSetting', visible: false, x: -30, width: 52, height: 52 }),
  image('kit/round-calendar', { name: 'cc_buttonSign', visible: false, x: -90, width: 52, height: 52 }, [
    redDot({ x: 18, y: -18 }),
  ]),
  image('pnl_main/arrow_left', { name: 'cc_buttonSettingBox', x: 26, width: 54, height: 54 }),
  redDot({ x: 46, y: -20 }),
])

const right = group({ name: 'cc_topRightNode', right: 60, top: 0 }, [
  row(0, plate('pnl_main_27.png', { name: 'cc_buttonSuit' }, [dot])),
  row(1, framed('cc_buttonSwitchRole', plate('pnl_main_28.png', { name: 'cc_spriteSwitchRole' }))),
  row(2, framed('cc_buttonClassRoom', plate('pnl_main_05.png', { name: 'cc_spriteClassRoom' }, [dot]))),
  row(
    3,
    framed('cc_buttonHotActive', plate('pnl_main_hot.png', { name: 'cc_spritebtnHotBg' }), {}, [
      image('icons/flame', { name: 'cc_spriteHotIcon', y: -20, width: 66, height: 66 }),
    ]),
  ),
  row(4, framed('cc_buttonDanceDraw', plate('pnl_main_07.png', { name: 'cc_spriteDanceDraw' }))),
  row(
    5,
    framed('cc_buttonRoleTest', plate('pnl_main_29.png', { name: 'cc_spriteRoleTest' }), {}, [
      news('cc_spriteBubble', 'panelMain.2'),
    ]),
  ),
  group({ x: -104, y: 172 }, [
    group({ name: 'cc_nodeButtonVideoRank', visible: false }, [menuButton('film', { name: 'cc_buttonVideoRank' })]),
    group({ name: 'cc_nodeSubscribe', visible: false }, [menuButton('heart', { name: 'cc_buttonSubscribe' })]),
    group({ name: 'cc_nodeMoreGameBox', visible: false }, [menuButton('box', { name: 'cc_buttonMoreGameBox' })]),
    group({ name: 'cc_cross1', y: 106 }),
    group({ name: 'cc_cross2', y: 212 }),
  ]),
])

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
      stroke: 3,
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
  group({ name: 'cc_leftAnimNode', left: 60, top: 700 }, [group({ name: 'cc_spriteAdcIcon' })]),
  left,
  right,
  cat,
  quest,
  group({ name: 'cc_topNode', top: 0, centerX: 0 }),
  group({ right: 60, top: 52 }, [drawer]),
  bottom,
  magic,
])
