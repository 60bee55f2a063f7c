import { WHITE_TEXTURE } from '../engine/2d/pictures'
import { clicks } from './toolkit/clicks'
import { flights } from './toolkit/flights'
import { looks } from './toolkit/looks'
import { lookup } from './toolkit/lookup'
import { pictures } from './toolkit/pictures'
import { presets } from './toolkit/presets'
import { spaces } from './toolkit/spaces'
import { stars } from './toolkit/stars'
import { temporaries } from './toolkit/temporaries'
import { tweens3D } from './toolkit/tweens3D'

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
