/** Counts the memory of pictures as a phone feels it: textures and decoded bitmaps, width x height x 4 each. */
export class MemoryCounter {
  private sizes = new Map<object, [width: number, height: number]>()

  /** Before the first picture is loaded. */
  constructor() {
    const gl = WebGL2RenderingContext.prototype
    const allocate = (context: WebGL2RenderingContext, width: number, height: number) => {
      const texture = context.getParameter(context.TEXTURE_BINDING_2D)
      if (texture) this.sizes.set(texture, [width, height])
    }
    watch(gl, 'texStorage2D', (context, [, , , width, height]) => allocate(context, width, height))
    watch(gl, 'texImage2D', (context, given) => {
      const { width, height } = given.length === 6 ? given[5] : { width: given[3], height: given[4] }
      if (given[0] === context.TEXTURE_2D && given[1] === 0) allocate(context, width, height)
    })
    watch(gl, 'deleteTexture', (_context, [texture]) => this.sizes.delete(texture))
    watch(ImageBitmap.prototype, 'close', (bitmap) => this.sizes.delete(bitmap))
    const decode = window.createImageBitmap.bind(window) as (...given: unknown[]) => Promise<ImageBitmap>
    window.createImageBitmap = async (...given: unknown[]) => {
      const bitmap = await decode(...given)
      this.sizes.set(bitmap, [bitmap.width, bitmap.height])
      return bitmap
    }
  }

  get megabytes(): number {
    return [...this.sizes.values()].reduce((sum, [width, height]) => sum + width * height * 4, 0) / 1e6
  }

  /** "2048 x 1024", the largest first. */
  get largest(): string[] {
    return [...this.sizes.values()].sort((a, b) => b[0] * b[1] - a[0] * a[1]).map((size) => size.join(' x '))
  }
}

function watch<Owner>(owner: Owner, name: keyof Owner, before: (self: Owner, given: any[]) => unknown): void {
  const original = owner[name] as (...given: unknown[]) => unknown
  owner[name] = function (this: Owner, ...given: unknown[]) {
    before(this, given)
    return original.apply(this, given)
  } as Owner[keyof Owner]
}
