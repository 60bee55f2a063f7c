import { DataTexture, LinearFilter, LinearMipmapLinearFilter, NoColorSpace, RepeatWrapping, Texture } from 'three'
import type { Wrapping } from 'three'
import { loader } from '../loader/Loader'
import { ResType } from '../loader/ResType'

/** Decodes picture bytes; replaceable where there is no browser. */
export const decodePicture = {
  // Always multiplied by the opacity, as the game's shaders expect it.
  bitmap: (bytes: Uint8Array): Promise<TexImageSource> =>
    createImageBitmap(new Blob([bytes as BlobPart]), { premultiplyAlpha: 'premultiply', colorSpaceConversion: 'none' }),
}

/** A texture out of bytes, four a pixel, row 0 at the top; it can be read again. */
export function makeTexture(pixels: Uint8Array, width: number, height: number): DataTexture {
  const texture = new DataTexture(pixels, width, height)
  texture.minFilter = texture.magFilter = LinearFilter
  texture.colorSpace = NoColorSpace
  texture.needsUpdate = true
  return texture
}

/** One transparent pixel, for the slots of shaders that show nothing. Never disposed. */
export const noTexture = makeTexture(new Uint8Array(4), 1, 1)

export function textureOfBitmap(bitmap: TexImageSource, wrapping?: Wrapping): Texture {
  const texture = new Texture(bitmap)
  texture.flipY = false
  texture.colorSpace = NoColorSpace
  texture.minFilter = LinearMipmapLinearFilter
  texture.anisotropy = 4
  if (wrapping) texture.wrapS = texture.wrapT = wrapping
  texture.needsUpdate = true
  return texture
}

loader.register(ResType.TEXTURE2D, async (url, bytes) => {
  // Noise is the one picture that goes on beyond its edge.
  const wrapping = url.includes('noise') ? RepeatWrapping : undefined
  const texture = textureOfBitmap(await decodePicture.bitmap(bytes), wrapping)
  texture.name = url
  return texture
})
