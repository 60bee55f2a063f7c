import type { SceneNode } from '../../../../src/engine/2d/sceneFormat'
import { button, dialog, group, image, languageImage, node, strip, touchArea, words, type Spec } from '../../compose'
import { text } from '../../draw/colors'
import type { IconName } from '../../icons'

const ROW = { width: 400, height: 74 }
const SWITCH = { width: 128, height: 56 }

const toggle = (name: string, on: string, off: string) =>
  group({ name, x: 126, ...SWITCH }, [
    group({ name: 'on' }, [languageImage('pnl_common_04.png', { name: on, ...SWITCH })]),
    group({ name: 'off' }, [languageImage('pnl_common_03.png', { name: off, ...SWITCH })]),
  ])

const row = (spec: Spec, sign: IconName, key: string, control: SceneNode) =>
  strip({ ...ROW, ...spec }, [
    image(`icons/${sign}`, { x: -162, width: 50, height: 50 }),
    words('head', { key, x: -36, width: 184, height: 60, align: 'left' }),
    control,
  ])

const input = (name: string) =>
  image('kit/pill', { x: -71, width: 242, height: 56 }, [
    node('TextInput', { name, width: 210, height: 56, font: 'Body', fontSize: 20, color: text, minScale: 0.8 }),
  ])

export default dialog({ height: 640, title: { key: 'panelSetting.4' } }, [
  row({ y: -210 }, 'music', 'panelSetting.5', toggle('cc_btnMusic', 'cc_spriteMusicOn', 'cc_spriteMusicoff')),
  row({ y: -126 }, 'sound', 'panelSetting.6', toggle('cc_btnSound', 'cc_spriteSoundOn', 'cc_spriteSoundOff')),
  row(
    { name: 'cc_videoNode', y: -42 },
    'camera',
    'panelSetting.7',
    toggle('cc_btnVideo', 'cc_spriteVoidOn', 'cc_spriteVoidOff'),
  ),
  strip({ name: 'cc_inputNode', y: 42, ...ROW }, [
    input('cc_spriteInput'),
    button({ name: 'cc_buttonCdkey', kind: 'gold', key: 'panelSetting.2', x: 128, width: 128, height: 56 }),
  ]),
  group({ name: 'cc_footNode', y: 126 }, [
    button({ name: 'cc_buttonLanguage', key: 'panelSetting.1', y: 26, width: 400 }),
    image('pnl_setting/globe', { x: -158, y: 23, width: 46, height: 46, mouseEnabled: false }),
    words('note', { name: 'cc_version', y: 106, width: 200 }),
    touchArea('cc_buttonDebug', { y: 106, width: 200, height: 56 }),
    group({ name: 'cc_codeNode', y: 240, visible: false }, [
      input('cc_codeInput'),
      button({ name: 'cc_buttonCode', kind: 'secondary', text: 'OK', x: 128, width: 128, height: 56 }),
    ]),
  ]),
])
