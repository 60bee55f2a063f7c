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

/** Icons that dialogs show alone and large. */
const LARGE: IconName[] = ['coin', 'diamond', 'wings', 'camera']

/** The drawn icons, one picture each, 64 x 64. */
export const iconPictures = (): Pictures =>
  inFolder(
    'res/ui/icons',
    Object.fromEntries(
      (Object.keys(icons) as IconName[]).map((name) => {
        const finer = LARGE.includes(name) && { finer: 2 }
        return [name, { width: 64, height: 64, body: icon(name, 32, 32), ...finer }]
      }),
    ),
  )

/**
 * Sheets of what a start waits for: what a new player sees first, and what the main screen shows besides. Spares are not
 * published: only the page of the kit shows them.
 */
const OWN = {
  first: `
    kit/btn-primary-84 kit/card kit/card-on kit/close kit/film-badge kit/frame-petal kit/halo-150 kit/mask kit/ribbon-400
    kit/ring kit/round-back kit/tick kit/well icons/lock`,
  main: `
    kit/add kit/bar-26 kit/bar-26-rose kit/bar-34 kit/bar-34-honey kit/bar-vertical kit/bar-vertical-honey kit/lace
    kit/halo kit/pill kit/plate kit/round-calendar kit/round-settings kit/tray icons/box icons/cat icons/coin icons/diamond
    icons/film icons/flame icons/gift icons/heart icons/phone icons/quest icons/star`,
  spares: `
    kit/bar-26-mint kit/bar-34-lilac kit/bar-34-mint kit/btn-secondary-84 kit/cell-worn kit/check-on kit/dot kit/plate-on
    kit/round-camera kit/round-music kit/round-plus kit/round-question kit/round-share kit/round-sound kit/slider-knob
    kit/spark kit/spinner kit/star-off kit/toggle-off kit/toggle-on`,
}
const sheetOf = new Map(
  Object.entries(OWN).flatMap(([sheet, names]) =>
    names
      .trim()
      .split(/\s+/)
      .map((name) => [`res/ui/${name}.png`, sheet]),
  ),
)

/** The pictures of one such sheet, or all others. */
export const picturesOn = (pictures: Pictures, sheet?: keyof typeof OWN): Pictures =>
  Object.fromEntries(Object.entries(pictures).filter(([skin]) => sheetOf.get(skin) === sheet))
