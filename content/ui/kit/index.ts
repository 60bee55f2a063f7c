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
