/** What one frame asked of the graphics card, and how many textures live on it. */
export interface DrawCount {
  drawCalls: number
  triangles: number
  textures: number
}

/** Counts the calls of a WebGL context; the numbers of a finished frame stay readable during the next one. */
export class DrawCounter {
  last: DrawCount = { drawCalls: 0, triangles: 0, textures: 0 }
  /** Leaves out what would be drawn onto the screen, which is most of the work where there is no graphics card. */
  blind = false
  private drawCalls = 0
  private triangles = 0
  private textures = 0
  private onScreen = true

  constructor(gl: WebGL2RenderingContext) {
    this.wrap(gl, 'drawElements', (mode: number, count: number) => this.draw(gl, mode, count, 1))
    this.wrap(gl, 'drawArrays', (mode: number, _first: number, count: number) => this.draw(gl, mode, count, 1))
    this.wrap(
      gl,
      'drawElementsInstanced',
      (mode: number, count: number, _type: number, _offset: number, times: number) => this.draw(gl, mode, count, times),
    )
    this.wrap(gl, 'drawArraysInstanced', (mode: number, _first: number, count: number, times: number) =>
      this.draw(gl, mode, count, times),
    )
    this.wrap(gl, 'createTexture', () => void this.textures++)
    this.wrap(gl, 'deleteTexture', () => void this.textures--)
    this.wrap(gl, 'bindFramebuffer', (target: number, buffer: unknown) => {
      if (target !== gl.READ_FRAMEBUFFER) this.onScreen = !buffer
    })
  }

  endFrame(): void {
    this.last = { drawCalls: this.drawCalls, triangles: this.triangles, textures: this.textures }
    this.drawCalls = 0
    this.triangles = 0
  }

  private draw(gl: WebGL2RenderingContext, mode: number, count: number, times: number): boolean {
    this.drawCalls++
    if (mode === gl.TRIANGLES) this.triangles += (count / 3) * times
    else if (mode === gl.TRIANGLE_STRIP || mode === gl.TRIANGLE_FAN) this.triangles += (count - 2) * times
    return this.blind && this.onScreen
  }

  /** The call is left out when `before` says true. */
  private wrap(gl: any, name: string, before: (...args: any[]) => boolean | void): void {
    const original = gl[name].bind(gl)
    gl[name] = (...args: unknown[]) => (before(...args) ? undefined : original(...args))
  }
}
