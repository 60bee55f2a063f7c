import {
  type Container,
  DOMAdapter,
  getMaxFragmentPrecision,
  getMaxTexturesPerBatch,
  Ticker,
  WebGLRenderer as PixiRenderer,
} from 'pixi.js'
import 'pixi.js/filters'
// Many platforms forbid the library's usual way to make its shaders' uploads, code that is written while it runs.
import 'pixi.js/unsafe-eval'
import { takeInStrips } from './inStrips'
// The renderer takes over its way of uploading when it is made.
import { PictureSource } from './PictureSource'
import { ColorManagement, LinearSRGBColorSpace, WebGLRenderer as ThreeRenderer } from 'three'
import { KeptPicture } from '../loader/KeptPicture'
import { bonePalette } from '../3d/BonePalette'
import { EventDispatcher } from '../EventDispatcher'
import { timer } from '../frame'

/** Texels reach the shaders as they are: the toon formulas are written for that, and 2D and 3D look alike. */
ColorManagement.enabled = false

/** Seen where nothing is drawn, such as in the first moment: the lilac of the page. */
const BACKGROUND = [0.953, 0.91, 1, 1]

/** How much sharper a window must get until its pictures are decoded anew. */
const MUCH = 1.2

/** A picture that would be little smaller stays as it is. */
const WORTH = 0.85

/** The one canvas with both drawing libraries on it. Absent where there is no screen. */
class Graphics {
  canvas!: HTMLCanvasElement
  pixi!: PixiRenderer
  three!: ThreeRenderer
  /** Size of the canvas in device pixels. */
  width = 1
  height = 1
  /** Device pixels for one of the stage for which pictures are decoded. */
  pictureResolution = Infinity
  ready = false
  /** Raises "restored" when a lost context is back: all that was drawn into textures is gone. */
  readonly events = new EventDispatcher()

  async start(canvas: HTMLCanvasElement, width: number, height: number, resolution: number): Promise<void> {
    this.canvas = canvas
    this.pictureResolution = resolution
    canvas.width = Math.round(width * resolution)
    canvas.height = Math.round(height * resolution)
    const three = new ThreeRenderer({ canvas, antialias: true, stencil: true, alpha: true })
    three.autoClear = false
    // To ask after errors makes the page wait for all that the card still has to draw, at the first use of each program.
    three.debug.checkShaderErrors = import.meta.env.DEV
    three.outputColorSpace = LinearSRGBColorSpace
    this.three = bonePalette.renderer = three
    const pixi = new PixiRenderer()
    const context = three.getContext() as WebGL2RenderingContext
    takeInStrips(context)
    tryOut(context)
    // Asked later, it would wait for all that is being drawn.
    three.capabilities.getMaxAnisotropy()
    // Exactly the canvas: to be given another size would take it as long as to be made.
    const size = { width: canvas.width / resolution, height: canvas.height / resolution, resolution }
    // The library's extensions for pages would be fetched only now; of them the game uses the filters alone.
    await pixi.init({ context, canvas, ...size, backgroundAlpha: 1, clearBeforeRender: true, manageImports: false })
    this.pixi = PictureSource.renderer = pixi
    // It would look after its memory in frames of its own, besides ours.
    Ticker.system.autoStart = false
    Ticker.system.stop()
    timer.loop(1000, Ticker.system, () => Ticker.system.update())
    this.ready = true
    canvas.addEventListener('webglcontextrestored', () => {
      // PixiJS, which has heard of it before, believes that further texture units still hold their pictures.
      this.returnToPixi()
      this.events.event('restored')
    })
    this.resize(width, height, resolution)
    this.forgetClearColor()
  }

  /**
   * The part of its size that a picture needs here, if it was drawn with so many pixels for one of the stage: half of them
   * reach a cheap phone's memory in half the time.
   */
  partFor(scale: number): number {
    const part = Math.max(0.5, this.pictureResolution / scale)
    return part < WORTH ? part : 1
  }

  /** Canvas of so many stage pixels, each `resolution` device pixels wide. */
  resize(width: number, height: number, resolution: number): void {
    if (resolution > this.pictureResolution * MUCH) {
      this.pictureResolution = resolution
      KeptPicture.renew()
    }
    this.pixi.resize(width, height, resolution)
    this.width = this.canvas.width
    this.height = this.canvas.height
    this.three.setViewport(0, 0, this.width, this.height)
  }

  /** After three.js has drawn, PixiJS goes on. Of what is left behind, only this is not set by PixiJS itself. */
  returnToPixi(): void {
    const gl = this.three.getContext() as WebGL2RenderingContext
    gl.bindVertexArray(null)
    gl.pixelStorei(gl.UNPACK_ALIGNMENT, 4)
    gl.pixelStorei(gl.UNPACK_COLORSPACE_CONVERSION_WEBGL, gl.BROWSER_DEFAULT_WEBGL)
    this.pixi.resetState()
    this.forgetClearColor()
  }

  /** three.js leaves its own clear colour, and PixiJS believes in the one that it set last. */
  private forgetClearColor(): void {
    this.three.getContext().clearColor(0, 0, 0, 0)
  }

  draw(root: Container): void {
    this.pixi.render({ container: root, clearColor: BACKGROUND })
  }
}

/** PixiJS tries out the card in a context that it makes for that and gives up again. Ours can answer as well, and stays. */
function tryOut(context: WebGL2RenderingContext): void {
  const usual = DOMAdapter.get()
  const lent = new Proxy(context, {
    get(gl, name: keyof WebGL2RenderingContext) {
      if (name === 'getExtension') return () => null
      const member = gl[name]
      return typeof member === 'function' ? member.bind(gl) : member
    },
  })
  DOMAdapter.set({ ...usual, createCanvas: () => ({ getContext: () => lent }) as never })
  getMaxFragmentPrecision()
  getMaxTexturesPerBatch()
  DOMAdapter.set(usual)
}

export const graphics = new Graphics()
