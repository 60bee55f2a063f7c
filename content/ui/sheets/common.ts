import { inFolder, type Picture } from '../draw/Picture'
import { box, fade, group, heartPath, path, sticker } from '../draw/svg'
import { icon, type IconName } from '../icons'
import { kitPictures } from '../kit'
import { tickBadge } from '../kit/marks'

const kit = kitPictures()
const piece = (name: string) => kit[`res/ui/kit/${name}.png`]!
const drawn = (name: IconName, size: number): Picture => ({
  width: size,
  height: size,
  body: icon(name, size / 2, size / 2, size),
})

/** Small signs that pulse while something loads; they stand on their foot. */
const waiting = (name: IconName, x: string): Picture => ({
  width: 88,
  height: 92,
  air: 6,
  body: group(`filter="${sticker(3.5, 3)}"`, icon(name, 44, 48, 80)) + path(heartPath(76, 14, 8), x),
})

/** Pictures that code of several screens names by paths of their own. */
export default {
  ...inFolder('res/ui/btns', {
    btn_close: piece('close'),
    btn_blue2: piece('btn-lilac-72'),
    video: drawn('film', 40),
    icon_lock: drawn('lock', 48),
  }),
  ...inFolder('res/ui/pnl_9s', { pnl_tip: piece('toast') }),
  ...inFolder('res/ui/pnl_common', {
    pnl_bg3: piece('frame'),
    gou: { width: 26, height: 26, air: 1, body: tickBadge(26) },
  }),
  ...inFolder('res/ui/pnl_follow', { bg: piece('frame-petal') }),
  ...inFolder('res/ui/pnl_loading', {
    load0: waiting('cat', '#F9669D'),
    load1: waiting('dress', '#A684F2'),
    load2: waiting('moon', '#FFB52E'),
  }),
  ...inFolder('res/icon', { gold: drawn('coin', 64), star: drawn('star', 64) }),
  ...inFolder('res/debug', {
    checkbox: piece('check-off'),
    hslider: { width: 48, height: 24, grid: [0, 12, 0, 12], body: box(0, 0, 48, 24, 12, fade('#B79FDD', '#DACBF2')) },
  }),
}
