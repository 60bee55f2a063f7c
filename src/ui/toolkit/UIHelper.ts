import { WHITE_TEXTURE } from '../../engine/2d/pictures'
import { Photo } from '../../engine/3d/Photo'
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

const dot = (shade: number) => new Photo(new Uint8Array([shade, shade, shade, 255]), 1, 1)
const [white, black] = [dot(255), dot(0)]

/** The screens' toolkit under one name; each group of its operations is a file in `toolkit/`. */
export const UIHelper = {
  WHITE_TEXTURE,
  get WHITE_TEXTURE2D() {
    return white.texture
  },
  get BLACK_TEXTURE() {
    return black.picture
  },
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
