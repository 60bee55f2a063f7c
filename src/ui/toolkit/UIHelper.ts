import { WHITE_TEXTURE } from '../../engine/2d/pictures'
import { clicks } from './clicks'
import { flights } from './flights'
import { looks } from './looks'
import { lookup } from './lookup'
import { pictures } from './pictures'
import { presets } from './presets'
import { spaces } from './spaces'
import { stars } from './stars'
import { temporaries } from './temporaries'
import { tweens3D } from './tweens3D'

/** The screens' toolkit under one name; each group of its operations is a file in `toolkit/`. */
export const UIHelper = {
  WHITE_TEXTURE,
  ...temporaries,
  ...clicks,
  ...flights,
  ...looks,
  ...lookup,
  ...pictures,
  ...presets,
  ...spaces,
  ...stars,
  ...tweens3D,
}
