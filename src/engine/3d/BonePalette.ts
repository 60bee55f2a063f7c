import { DataTexture, FloatType, RGBAFormat } from 'three'
import type { WebGLRenderer } from 'three'

/** Texels and numbers of a bone's matrix. */
const TEXELS = 4
const NUMBERS = 16
const BONES_IN_ROW = 16
const WIDTH = BONES_IN_ROW * TEXELS

const makeTexture = (rows: number) =>
  new DataTexture(new Float32Array(rows * BONES_IN_ROW * NUMBERS), WIDTH, rows, RGBAFormat, FloatType)

/**
 * The bones of all that is drawn with one camera, side by side in one texture. A doll's skin and clothes have a dozen
 * skeletons, and a texture for each would take longer to hand over than the bones themselves.
 */
class BonePalette {
  /** Who draws; set with the canvas, for models are also read where there is none. */
  renderer!: WebGLRenderer
  texture = makeTexture(16)
  private used = 0
  private drawing = -1
  private isNew = false

  /** Where the matrices of so many bones go in this drawing. */
  take(count: number): number {
    const { frame } = this.renderer.info.render
    if (frame !== this.drawing) {
      this.drawing = frame
      this.used = 0
    }
    const first = this.used
    this.used += count
    while (this.used > this.texture.height * BONES_IN_ROW) this.grow()
    this.isNew = true
    return first
  }

  get numbers(): Float32Array {
    return this.texture.image.data as Float32Array
  }

  private grow(): void {
    const larger = makeTexture(this.texture.height * 2)
    ;(larger.image.data as Float32Array).set(this.numbers)
    this.texture.dispose()
    this.texture = larger
  }

  /** Brings what was written to the card, before the first mesh is drawn. */
  upload(): void {
    if (!this.isNew) return
    this.isNew = false
    const { renderer } = this
    const { __webglTexture: made } = renderer.properties.get(this.texture) as { __webglTexture?: WebGLTexture }
    if (!made) {
      // The first time, and after a lost context, the library makes it.
      this.texture.needsUpdate = true
      return
    }
    const { state } = renderer
    const gl = renderer.getContext() as WebGL2RenderingContext
    state.pixelStorei(gl.UNPACK_FLIP_Y_WEBGL, false)
    state.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, false)
    state.bindTexture(gl.TEXTURE_2D, made, gl.TEXTURE0)
    const rows = Math.ceil(this.used / BONES_IN_ROW)
    gl.texSubImage2D(gl.TEXTURE_2D, 0, 0, 0, WIDTH, rows, gl.RGBA, gl.FLOAT, this.numbers)
  }
}

export const bonePalette = new BonePalette()
