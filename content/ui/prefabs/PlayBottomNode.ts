import type { SceneNode } from '../../../src/engine/2d/sceneFormat'
import { circling, group, image, languageImage, tray } from '../compose'

const PLATE = { width: 104, height: 104 }
const SIGN = { y: -6, width: 70, height: 70 }

/** Code shows either "on" or "off", as far as the area's gauge is full. */
const entry = (name: string, x: number, number: number, title: string, signs: SceneNode[]) =>
  group({ name: `cc_${name}Node`, x, y: -84, ...PLATE }, [
    circling({ name: 'focus' }, [image('kit/halo', { width: 158, height: 158 })], 24),
    image('pnl_play/full', PLATE),
    ...signs,
    languageImage(title, { name: `cc_sprite0${number}`, y: 56, width: 150, height: 36 }),
  ])

const area = (sign: string) => [image(sign, { name: 'on', ...SIGN }), group({ name: 'off' })]

/** Her heart fills with her mood. */
const mood = [image('pnl_play/moodless', SIGN), group({ name: 'on' }), image('icons/mood', { name: 'off', ...SIGN })]

/** Its origin is the middle of the screen's lower edge. */
export default group({}, [
  tray(104, { y: -104 }),
  entry('skincare', -160, 1, 'pnl_play_03.png', mood),
  entry('inside', 0, 2, 'pnl_play_01.png', area('pnl_play/house')),
  entry('outside', 160, 3, 'pnl_play_02.png', area('pnl_play/tree')),
  group({ name: 'cc_restNode', visible: false }),
])
