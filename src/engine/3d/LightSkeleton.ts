import { Matrix4, Skeleton } from 'three'
import { graphics } from '../2d/graphics'

const offset = new Matrix4()

/**
 * Hands its bones to the card with two calls a frame. A doll wears a dozen skeletons, and the library would describe
 * the texture of each anew, with twelve.
 */
export class LightSkeleton extends Skeleton {
  override update(): void {
    const { bones, boneInverses, boneTexture } = this
    const matrices = this.boneMatrices!
    for (let index = 0; index < bones.length; index++) {
      offset.multiplyMatrices(bones[index]!.matrixWorld, boneInverses[index]!).toArray(matrices, index * 16)
    }
    if (!boneTexture) return
    const { three } = graphics
    const { __webglTexture: texture } = three.properties.get(boneTexture) as { __webglTexture?: WebGLTexture }
    if (!texture) {
      // The first time, and after a lost context, the library makes it.
      boneTexture.needsUpdate = true
      return
    }
    const gl = three.getContext() as WebGL2RenderingContext
    const { state } = three
    const { width, height } = boneTexture.image as ImageData
    state.pixelStorei(gl.UNPACK_FLIP_Y_WEBGL, false)
    state.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, false)
    state.bindTexture(gl.TEXTURE_2D, texture, gl.TEXTURE0)
    gl.texSubImage2D(gl.TEXTURE_2D, 0, 0, 0, width, height, gl.RGBA, gl.FLOAT, matrices)
  }

  override clone(): this {
    return new LightSkeleton(this.bones, this.boneInverses) as this
  }
}
