import { BufferImageSource, Texture } from 'pixi.js'
import { WebGLRenderTarget } from 'three'
import type { Camera, DataTexture, Object3D } from 'three'
import { graphics } from '../2d/graphics'
import { fitCamera } from './cameras'
import { wipeMarks } from './overlap'
import { lightScene } from './Scene3D'
import { makeTexture } from './textures'

/** A picture that lives on after what it shows is gone: for the 2D tree, for 3D materials, or to read its pixels. */
export class Photo {
  readonly width: number
  readonly height: number
  /** Four bytes a pixel, row 0 at the top. */
  readonly pixels: Uint8Array<ArrayBuffer>
  private _picture: Texture | undefined
  private _texture: DataTexture | undefined

  constructor(pixels: Uint8Array<ArrayBuffer>, width: number, height: number) {
    this.pixels = pixels
    this.width = width
    this.height = height
  }

  getPixels(): Uint8Array {
    return this.pixels
  }

  /** For images of the 2D tree. */
  get picture(): Texture {
    if (!this._picture) {
      const { pixels, width, height } = this
      const source = new BufferImageSource({ resource: pixels, width, height, alphaMode: 'premultiplied-alpha' })
      // It is also shown as a thumbnail.
      source.autoGenerateMipmaps = true
      this._picture = new Texture({ source })
    }
    return this._picture
  }

  /** For materials of the 3D tree. */
  get texture(): DataTexture {
    return (this._texture ??= makeTexture(this.pixels, this.width, this.height))
  }

  /** A copy of the piece of this size in its middle. */
  cutMiddle(width: number, height: number): Photo {
    return this.cut(Math.floor((this.width - width) / 2), Math.floor((this.height - height) / 2), width, height)
  }

  cut(left: number, top: number, width: number, height: number): Photo {
    const pixels = new Uint8Array(width * height * 4)
    for (let row = 0; row < height; row++) {
      const start = ((top + row) * this.width + left) * 4
      pixels.set(this.pixels.subarray(start, start + width * 4), row * width * 4)
    }
    return new Photo(pixels, width, height)
  }

  destroy(): void {
    this._picture?.destroy(true)
    this._texture?.dispose()
    this._picture = this._texture = undefined
  }
}

/** Draws what a camera sees into a target, once, outside the frame's own drawing, and reads it back, lower edge first. */
export function drawInto(target: WebGLRenderTarget, camera: Camera, pixels: Uint8Array): void {
  const { three } = graphics
  let world: Object3D = camera
  while (world.parent) world = world.parent
  fitCamera(camera, target.width / target.height)
  world.updateMatrixWorld()
  lightScene(world)
  three.resetState()
  three.setRenderTarget(target)
  three.setClearColor(0, 0)
  three.clear()
  three.render(world, camera)
  wipeMarks(three)
  three.readRenderTargetPixels(target, 0, 0, target.width, target.height, pixels)
  three.setRenderTarget(null)
  graphics.returnToPixi()
  fitCamera(camera)
}

/** What a camera sees now, in whole pixels of this size. */
export function photograph(camera: Camera, width: number, height: number): Photo {
  const [w, h] = [Math.floor(width), Math.floor(height)]
  const target = new WebGLRenderTarget(w, h, { samples: 4, stencilBuffer: true })
  const rows = new Uint8Array(w * h * 4)
  drawInto(target, camera, rows)
  target.dispose()
  const pixels = new Uint8Array(rows.length)
  for (let row = 0; row < h; row++) pixels.set(rows.subarray(row * w * 4, (row + 1) * w * 4), (h - 1 - row) * w * 4)
  return new Photo(pixels, w, h)
}
