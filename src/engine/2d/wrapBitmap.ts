import { ImageSource, Texture } from 'pixi.js'

/** A picture that was made on the way, such as a photo, as a texture that covers all of it. */
export function wrapBitmap(bitmap: ImageBitmap): Texture {
  return new Texture({ source: new ImageSource({ resource: bitmap }) })
}
