import { frame, timer } from '../frame'
import { Node, type Point } from './Node'
import { NodeEvent } from './NodeEvent'
import { Pointer } from './Pointer'
import { graphics } from './graphics'
import { layOutTexts, redrawTexts } from './Text'
import { TextInput } from './TextInput'
import { FramePace } from '../FramePace'
import { toCard } from '../loader/toCard'

/** Milliseconds between two looks at whether the player still types. */
const TYPING_LOOK = 500

/** Nobody sees that a picture is stretched by a fortieth, but everybody sees two pale stripes beside it. */
const filling = (side: number, page: number) => (page - side < page / 40 ? page : side)

export interface KeyEvent {
  keyCode: number
  ctrlKey: boolean
  altKey: boolean
  shiftKey: boolean
  /** Keeps the key from the browser. */
  preventDefault?(): void
}

/**
 * The root of the 2D tree and its window to the screen: fits the canvas, runs the frames, and brings in touches,
 * keys and visibility. Without `start` it works in a test, where frames and touches come from the test.
 */
export class Stage extends Node {
  readonly pointer = new Pointer(this)
  /** The game is on the screen. */
  isVisible = true
  /** False while somebody else steps the frames. */
  runsFrames = true
  private pace = new FramePace()

  constructor() {
    super()
    this.name = 'stage'
    this.activeInTree = true
    this.mouseThrough = false
    this.wantsTouches = true
    this.size(576, 1024)
  }
  protected override get isRoot(): boolean {
    return true
  }

  get mouseX(): number {
    return this.pointer.x
  }
  get mouseY(): number {
    return this.pointer.y
  }
  /** The present pointer position, as a new point. */
  get mousePoint(): Point {
    return { x: this.pointer.x, y: this.pointer.y }
  }
  /** Device pixels of the canvas for one pixel of the stage. */
  get clientScaleX(): number {
    return graphics.width / this.width
  }
  get clientScaleY(): number {
    return graphics.height / this.height
  }

  /** Takes over the page: the canvas fills it as far as the stage's shape allows, in the middle. */
  async start(canvas: HTMLCanvasElement): Promise<void> {
    await graphics.start(canvas, this.width, this.height, this.resolution())
    this.fit()
    this.on(NodeEvent.RESIZE, this, this.fit)
    window.addEventListener('resize', () => this.onPageResized())
    this.listen(canvas)
    frame.add('draw', () => this.draw())
    const step = (now: number) => {
      requestAnimationFrame(step)
      if (!this.runsFrames || !this.pace.isDue(now)) return
      toCard.run()
      frame.run(this.pace.delta)
    }
    requestAnimationFrame(step)
  }

  /** Size of the window that the stage must fill; without a page its own. */
  screenSize(): { width: number; height: number } {
    if (typeof window === 'undefined') return { width: this.width, height: this.height }
    const { innerWidth: width, innerHeight: height } = window
    // The shape is taken once, and a phone that is held sideways now will be turned upright.
    const willTurn = width > height && window.matchMedia('(pointer: coarse)').matches
    return willTurn ? { width: height, height: width } : { width, height }
  }

  setVisibility(visible: boolean): void {
    if (visible === this.isVisible) return
    this.isVisible = visible
    this.event(NodeEvent.VISIBILITY_CHANGE, visible)
  }

  draw(): void {
    layOutTexts()
    graphics.draw(this.display)
  }

  /** CSS pixels of the page for one pixel of the stage. */
  private pageScale(): number {
    return Math.min(window.innerWidth / this.width, window.innerHeight / this.height)
  }
  /** More than two device pixels for one of the stage only cost time. */
  private resolution(): number {
    return Math.min(this.pageScale() * window.devicePixelRatio, 2)
  }

  /** The keyboard takes room from some pages: the game must not shrink under the text that is typed. */
  private onPageResized(): void {
    if (TextInput.focused) timer.once(TYPING_LOOK, this, this.onPageResized)
    else this.fit()
  }

  private fit(): void {
    const scale = this.pageScale()
    const { style } = graphics.canvas
    const { pictureResolution } = graphics
    graphics.resize(this.width, this.height, this.resolution())
    if (graphics.pictureResolution !== pictureResolution) redrawTexts()
    const width = filling(this.width * scale, window.innerWidth)
    const height = filling(this.height * scale, window.innerHeight)
    style.width = `${width}px`
    style.height = `${height}px`
    style.left = `${(window.innerWidth - width) / 2}px`
    style.top = `${(window.innerHeight - height) / 2}px`
  }

  private listen(canvas: HTMLCanvasElement): void {
    const place = (event: PointerEvent): [number, number, number] => {
      const box = canvas.getBoundingClientRect()
      const x = ((event.clientX - box.left) / box.width) * this.width
      const y = ((event.clientY - box.top) / box.height) * this.height
      return [x, y, event.pointerId]
    }
    canvas.addEventListener('pointerdown', (event) => {
      // The touch keeps coming to the canvas when it slides over its edge or over a text input.
      canvas.setPointerCapture(event.pointerId)
      this.guard(() => this.pointer.down(...place(event)))
    })
    canvas.addEventListener('pointermove', (event) => this.guard(() => this.pointer.move(...place(event))))
    canvas.addEventListener('pointerup', (event) => this.guard(() => this.pointer.up(...place(event))))
    canvas.addEventListener('pointercancel', (event) => this.guard(() => this.pointer.leaveStage(event.pointerId)))
    canvas.addEventListener('pointerleave', (event) => this.guard(() => this.pointer.leaveStage(event.pointerId)))
    for (const type of [NodeEvent.KEY_DOWN, NodeEvent.KEY_UP]) {
      window.addEventListener(type, (native) => {
        const { keyCode, ctrlKey, altKey, shiftKey } = native
        const event: KeyEvent = { keyCode, ctrlKey, altKey, shiftKey, preventDefault: () => native.preventDefault() }
        this.guard(() => this.event(type, event))
      })
    }
  }

  private guard(handler: () => void): void {
    try {
      handler()
    } catch (error) {
      frame.onError(error)
    }
  }
}

export const stage = new Stage()
