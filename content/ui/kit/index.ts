import { inFolder, type Pictures } from '../draw/Picture'
import { icon, icons, type IconName } from '../icons'
import { bars } from './bars'
import { buttons } from './buttons'
import { cells } from './cells'
import { frames } from './frames'
import { marks } from './marks'

/** The pieces that all screens are composed of. */
export const kitPictures = (): Pictures =>
  inFolder('res/ui/kit', { ...buttons(), ...frames(), ...bars(), ...cells(), ...marks() })

/** The drawn icons, one picture each, 64 x 64. */
export const iconPictures = (): Pictures =>
  inFolder(
    'res/ui/icons',
    Object.fromEntries(
      (Object.keys(icons) as IconName[]).map((name) => [name, { width: 64, height: 64, body: icon(name, 32, 32) }]),
    ),
  )

/** Shown by the main screen, or by what a new player sees before it: the choice of a language, and the contract. */
const FIRST = `
  kit/add kit/bar-26 kit/bar-26-rose kit/bar-34 kit/bar-34-honey kit/bar-vertical kit/bar-vertical-honey kit/btn-primary-84
  kit/card kit/card-on kit/close kit/film-badge kit/frame-petal kit/halo kit/lace kit/mask kit/pill kit/plate kit/ribbon-400
  kit/ring kit/round-back kit/round-calendar kit/round-settings kit/tick kit/tray kit/well
  icons/box icons/cat icons/coin icons/diamond icons/film icons/flame icons/gift icons/heart icons/lock icons/phone
  icons/quest icons/star`
const first = new Set(
  FIRST.trim()
    .split(/\s+/)
    .map((name) => `res/ui/${name}.png`),
)

/** The pictures that a start waits for, or the others. */
export const firstPictures = (pictures: Pictures, wanted: boolean): Pictures =>
  Object.fromEntries(Object.entries(pictures).filter(([skin]) => first.has(skin) === wanted))
