import { GlTextureSystem, TextureSource, type WebGLRenderer } from 'pixi.js'
import { KeptPicture } from '../loader/KeptPicture'

const METHOD = 'keptPicture'
const NOTHING = new Uint8Array(4)

/** A kept picture as PixiJS draws it. */
export class PictureSource extends TextureSource {
  static renderer: WebGLRenderer | undefined
  override uploadMethodId = METHOD
  readonly picture: KeptPicture

  constructor(picture: KeptPicture, scale: number) {
    super({
      width: picture.width / scale,
      height: picture.height / scale,
      resolution: scale,
      alphaMode: 'premultiplied-alpha',
      // Drawn for sharp screens: on others, fine lines would flicker and break without smaller copies.
      autoGenerateMipmaps: true,
    })
    this.picture = picture
    picture.onChange = () => this.unload()
    picture.upload = () => PictureSource.renderer?.texture.initSource(this)
    KeptPicture.link(this, [picture])
  }
}

GlTextureSystem.uploadExtensions[METHOD] = {
  id: METHOD,
  upload(source, { target, internalFormat, format, type }, gl) {
    const { picture } = source as PictureSource
    const { bitmap } = picture
    if (bitmap) {
      // In two steps, since only the second can be taken in strips.
      gl.texImage2D(target, 0, internalFormat, bitmap.width, bitmap.height, 0, format, type, null)
      gl.texSubImage2D(target, 0, 0, 0, format, type, bitmap)
    } else gl.texImage2D(target, 0, internalFormat, 1, 1, 0, format, type, NOTHING)
    picture.onUploaded()
  },
}
