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

/** Shown by the main screen, or by the contract that a new player signs. */
const FIRST = {
  'res/ui/kit': [
    ...[
      'add',
      'bar-26',
      'bar-26-rose',
      'bar-34',
      'bar-34-honey',
      'bar-vertical',
      'bar-vertical-honey',
      'btn-primary-84',
    ],
    ...['card', 'card-on', 'film-badge', 'halo', 'lace', 'pill', 'plate', 'ribbon-400', 'ring', 'round-back'],
    ...['round-calendar', 'round-settings', 'tray', 'well'],
  ],
  'res/ui/icons': [
    ...['box', 'cat', 'coin', 'diamond', 'film', 'flame', 'gift', 'heart', 'lock', 'phone', 'quest', 'star'],
  ],
}
const first = new Set(Object.entries(FIRST).flatMap(([folder, names]) => names.map((name) => `${folder}/${name}.png`)))

/** The pictures that a start waits for, or the others. */
export const firstPictures = (pictures: Pictures, wanted: boolean): Pictures =>
  Object.fromEntries(Object.entries(pictures).filter(([skin]) => first.has(skin) === wanted))
