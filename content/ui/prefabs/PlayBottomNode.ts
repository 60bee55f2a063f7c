import { circling, group, image, languageImage, tray } from '../compose'

const PLATE = { width: 104, height: 104 }

const entry = (name: string, x: number, sign: string, number: number, title: string) =>
  group({ name: `cc_${name}Node`, x, y: -84, ...PLATE }, [
    circling({ name: 'focus' }, [image('kit/halo', { width: 158, height: 158 })], 24),
    image('pnl_play/empty', PLATE),
    image('pnl_play/full', { name: 'on', ...PLATE }),
    image('pnl_play/full', { name: 'off', ...PLATE }),
    image(sign, { y: -6, width: 70, height: 70 }),
    languageImage(title, { name: `cc_sprite0${number}`, y: 56, width: 150, height: 36 }),
  ])

/** Its origin is the middle of the screen's lower edge. */
export default group({}, [
  tray(104, { y: -104 }),
  entry('skincare', -160, 'icons/mood', 1, 'pnl_play_03.png'),
  entry('inside', 0, 'pnl_play/house', 2, 'pnl_play_01.png'),
  entry('outside', 160, 'pnl_play/tree', 3, 'pnl_play_02.png'),
  group({ name: 'cc_restNode', visible: false }),
])
