import { type Container, NineSliceSprite, Sprite, Texture } from 'pixi.js'
import { loader } from '../loader/Loader'
import { ResType } from '../loader/ResType'
import { Node } from './Node'
import { NodeEvent } from './NodeEvent'
import { pictureAtHand, pictureInfo } from './pictures'

type Grid = [number, number, number, number]

const untrimmed = new WeakMap<Texture, Texture>()

/** The mesh of a sliced picture draws the air as a part of its edges. One for all, as each would listen to its source. */
function withoutTrim(texture: Texture): Texture {
  let whole = untrimmed.get(texture)
  if (!whole) untrimmed.set(texture, (whole = new Texture({ source: texture.source, frame: texture.frame })))
  return whole
}

/** A node that shows one picture, whole, stretched, or stretched between fixed edges. */
export class Image extends Node {
  private _skin = ''
  private _texture: Texture | null = null
  private _sizeGrid = ''
  /** Path of the picture that the present one turns into. */
  private next = ''
  private picture: Sprite | NineSliceSprite | undefined

  /**
   * Path of the picture; empty shows nothing. While the picture is on its way nothing is shown either: what stood here
   * before would be taken for it. One that arrives after the path has changed is ignored.
   */
  get skin(): string {
    return this._skin
  }
  set skin(path: string | null | undefined) {
    this.loadImage(path ?? '')
  }

  /** The same with a call when the picture is shown or has failed (null). */
  loadImage(path: string, done?: (texture: Texture | null) => void): this {
    this.next = ''
    if (path === this._skin && this._texture) {
      done?.(this._texture)
      return this
    }
    this._skin = path
    const arrive = (texture: Texture | null) => {
      if (this.destroyed || this._skin !== path) return
      this.put(texture)
      if (texture) this.event(NodeEvent.LOADED)
      done?.(texture)
    }
    const atHand = path ? pictureAtHand(path) : null
    if (atHand !== undefined) arrive(atHand)
    else {
      if (this._texture) this.put(null)
      loader.load(path, ResType.IMAGE, arrive)
    }
    return this
  }

  /** For another picture of the same thing, such as its name in another language: the present one stays until then. */
  turnInto(path: string): void {
    if (!this._texture) {
      this.skin = path
      return
    }
    this.next = path
    loader.load(path, ResType.IMAGE, () => {
      if (this.next === path) this.skin = path
    })
  }

  /** A picture of no path; it takes the place of one that is on its way. */
  get texture(): Texture | null {
    return this._texture
  }
  set texture(texture: Texture | null) {
    this._skin = this.next = ''
    this.put(texture)
  }

  private put(texture: Texture | null): void {
    if (this.destroyed) return
    this._texture = texture
    this.redraw()
    this.resized()
  }

  /** Insets "top,right,bottom,left" that do not stretch; empty takes those of the picture itself. */
  get sizeGrid(): string {
    return this._sizeGrid
  }
  set sizeGrid(grid: string) {
    this._sizeGrid = grid
    if (this._texture) this.redraw()
  }

  /** A picture that has come cuts by its opacity; a container would cut by its box. */
  protected override get maskShape(): Container {
    return this.picture ?? this.display
  }

  protected override contentWidth(): number {
    return this._texture?.width ?? 0
  }
  protected override contentHeight(): number {
    return this._texture?.height ?? 0
  }
  protected override resized(): void {
    this.fit()
    super.resized()
  }

  private grid(): Grid | undefined {
    if (!this._sizeGrid) return this._texture ? pictureInfo(this._texture).grid : undefined
    const [top = 0, right = 0, bottom = 0, left = 0] = this._sizeGrid.split(',').map(Number)
    return [top, right, bottom, left]
  }

  private redraw(): void {
    const texture = this._texture
    const grid = texture && this.grid()
    const sliced = grid && texture ? grid : undefined
    if (this.picture && (!texture || (sliced !== undefined) !== this.picture instanceof NineSliceSprite)) {
      this.removeContent(this.picture)
      this.picture.destroy()
      this.picture = undefined
    }
    if (!texture) return
    if (!this.picture) {
      this.picture = sliced ? new NineSliceSprite({ texture }) : new Sprite(texture)
      this.addContent(this.picture, 0)
    }
    if (this.picture instanceof NineSliceSprite) this.slice(this.picture, texture, sliced!)
    else this.picture.texture = texture
    this.fit()
  }

  private slice(picture: NineSliceSprite, texture: Texture, [top, right, bottom, left]: Grid): void {
    const { air } = pictureInfo(texture)
    picture.texture = air ? withoutTrim(texture) : texture
    picture.topHeight = top + air
    picture.rightWidth = right + air
    picture.bottomHeight = bottom + air
    picture.leftWidth = left + air
    picture.position.set(-air, -air)
  }

  private fit(): void {
    const texture = this._texture
    if (!this.picture || !texture) return
    if (this.picture instanceof NineSliceSprite) {
      const { air } = pictureInfo(texture)
      this.picture.width = this.width + 2 * air
      this.picture.height = this.height + 2 * air
    } else {
      this.picture.scale.set(this.width / texture.width || 1, this.height / texture.height || 1)
    }
  }
}
