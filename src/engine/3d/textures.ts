import { DataTexture, LinearFilter, LinearMipmapLinearFilter, NoColorSpace, RepeatWrapping, Texture } from 'three'
import type { Mesh, MeshBasicMaterial, Object3D, ShaderMaterial, Wrapping } from 'three'
import { PICTURE_SCALE } from '../2d/atlasFormat'
import { graphics } from '../2d/graphics'
import { aside } from '../aside/aside'
import { loader } from '../loader/Loader'
import { ResType } from '../loader/ResType'
import { KeptPicture } from '../loader/KeptPicture'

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

/** What a texture holds while its picture is on the card or asleep. */
const blank = typeof ImageData === 'undefined' ? null : new ImageData(1, 1)

/** The texture of a picture file; see `KeptPicture` for where the picture is at any time. */
export async function keptTexture(bytes: Uint8Array): Promise<Texture> {
  // Its bytes stay for good: of a model's file, no more than that.
  const own = bytes.length < bytes.buffer.byteLength ? bytes.slice() : bytes
  const picture = await KeptPicture.from(() =>
    // Always multiplied by the opacity, as the game's shaders expect it.
    aside(
      'decodePicture',
      own,
      { premultiplyAlpha: 'premultiply', colorSpaceConversion: 'none' },
      graphics.partFor(PICTURE_SCALE),
    ),
  )
  const texture = new Texture<ImageBitmap | ImageData | null>(picture.bitmap)
  picture.onChange = () => {
    // Its size on the card is fixed for good.
    texture.dispose()
    texture.image = picture.bitmap ?? blank
    texture.needsUpdate = true
  }
  picture.upload = () => {
    graphics.three.resetState()
    graphics.three.initTexture(texture)
    graphics.returnToPixi()
  }
  texture.onUpdate = () => {
    picture.onUploaded()
    texture.image = blank
  }
  return KeptPicture.link(texture, [picture])
}

/** In pixels, also while the picture is not at hand. */
export function sizeOf(texture: Texture): { width: number; height: number } {
  return KeptPicture.of(texture)[0] ?? (texture.image as { width: number; height: number })
}

/** The kept pictures that the materials of a model or a scene show. */
export function picturesIn(root: Object3D): KeptPicture[] {
  const found = new Set<KeptPicture>()
  root.traverse((node) => {
    const { material = [] } = node as Partial<Mesh>
    for (const one of [material].flat() as Partial<ShaderMaterial & MeshBasicMaterial>[]) {
      const values = [one.map, ...Object.values(one.uniforms ?? {}).map(({ value }) => value)]
      for (const value of values) for (const picture of KeptPicture.of(value)) found.add(picture)
    }
  })
  return [...found]
}

function setUp(texture: Texture, wrapping?: Wrapping): Texture {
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
  const texture = setUp(await keptTexture(bytes), wrapping)
  texture.name = url
  return texture
})
