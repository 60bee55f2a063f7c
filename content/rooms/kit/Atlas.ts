import { Resvg } from '@resvg/resvg-js'
import type { BufferGeometry, Texture } from 'three'
import { createCanvas, textureOf } from '../../model'

/** A painted part of the room's one picture: SVG on a field of `width` by `height`, stored at `scale`. */
export interface Tile {
  width: number
  height: number
  svg: string
  scale?: number
}

interface Field {
  x: number
  y: number
  width: number
  height: number
}

const SIZE = 2048
/** Pixels at the edge of a tile that no piece shows, so that smaller copies of the picture do not mix neighbours. */
const EDGE = 3
/** Empty pixels between tiles: beside one with holes, a neighbour would draw the borders of its pieces. */
const GAP = 8

/** All pictures of a room in one, so that the whole room is drawn at once. */
export class Atlas {
  private tiles: Record<string, Tile>
  private fields: Record<string, Field>
  private pixels: Uint8Array

  constructor(tiles: Record<string, Tile>) {
    this.tiles = tiles
    this.fields = arrange(tiles)
    this.pixels = this.draw()
  }

  private draw(): Uint8Array {
    const parts = Object.entries(this.tiles).map(([name, tile]) => drawn(tile, this.fields[name]))
    return render(SIZE, SIZE, parts.join(''))
  }

  /** The place in the whole picture that belongs to u and v of a tile; v counts upwards, as everywhere in three.js. */
  place(name: string, u: number, v: number): [number, number] {
    const { x, y, width, height } = this.field(name)
    const inside = (start: number, length: number, share: number) => start + EDGE + share * (length - 2 * EDGE)
    return [inside(x, width, u) / SIZE, 1 - inside(y, height, 1 - v) / SIZE]
  }

  private field(name: string): Field {
    const field = this.fields[name]
    if (!field) throw new Error(`The room has no tile "${name}", only ${Object.keys(this.fields).join(', ')}`)
    return field
  }

  /** Works light into the picture itself; `light` is asked on a grid of `steps`, u to the right and v downwards. */
  shade(name: string, steps: number, light: (u: number, v: number) => ArrayLike<number>): void {
    const { x, y, width, height } = this.field(name)
    const row = steps + 1
    const grid = Array.from({ length: row * row }, (_, i) => light((i % row) / steps, Math.floor(i / row) / steps))
    for (let py = 0; py < height; py++) {
      for (let px = 0; px < width; px++) {
        const [u, v] = [(px / width) * steps, (py / height) * steps]
        const [i, j] = [Math.floor(u), Math.floor(v)]
        const [s, t] = [u - i, v - j]
        const at = j * row + i
        const pixel = ((y + py) * SIZE + x + px) * 4
        for (let k = 0; k < 3; k++) {
          const upper = grid[at][k] * (1 - s) + grid[at + 1][k] * s
          const lower = grid[at + row][k] * (1 - s) + grid[at + row + 1][k] * s
          this.pixels[pixel + k] = Math.min(255, this.pixels[pixel + k] * (upper * (1 - t) + lower * t))
        }
      }
    }
  }

  /** Moves the picture's places of a piece into its tile. */
  fit(mesh: BufferGeometry, name: string): void {
    const { uv } = mesh.attributes
    for (let i = 0; i < uv.count; i++) uv.setXY(i, ...this.place(name, uv.getX(i), uv.getY(i)))
  }

  texture(): Texture {
    return textureFrom(this.pixels, SIZE, SIZE)
  }
}

/** A tile as a picture of its own. */
export function tileTexture(tile: Tile): Texture {
  const { width, height, scale = 1 } = tile
  const field = { x: 0, y: 0, width: Math.round(width * scale), height: Math.round(height * scale) }
  return textureFrom(render(field.width, field.height, drawn(tile, field)), field.width, field.height)
}

const drawn = ({ width, height, svg }: Tile, field: Field) =>
  `<svg x="${field.x}" y="${field.y}" width="${field.width}" height="${field.height}" ` +
  `viewBox="0 0 ${width} ${height}" preserveAspectRatio="none">${svg}</svg>`

const render = (width: number, height: number, parts: string) =>
  new Uint8Array(
    new Resvg(`<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${parts}</svg>`, {
      font: { loadSystemFonts: false },
    }).render().pixels,
  )

function textureFrom(pixels: Uint8Array, width: number, height: number): Texture {
  const canvas = createCanvas(width, height)
  const context = canvas.getContext('2d')
  const image = context.createImageData(width, height)
  // The renderer has multiplied the colours by the opacity.
  for (let i = 0; i < pixels.length; i += 4) {
    const alpha = pixels[i + 3]
    for (let k = 0; k < 3; k++) image.data[i + k] = alpha ? Math.min(255, (pixels[i + k] * 255) / alpha) : 0
    image.data[i + 3] = alpha
  }
  context.putImageData(image, 0, 0)
  return textureOf(canvas)
}

/** Tallest first, each into the tightest free corner. */
function arrange(tiles: Record<string, Tile>): Record<string, Field> {
  const fields: Record<string, Field> = {}
  const free: Field[] = [{ x: 0, y: 0, width: SIZE, height: SIZE }]
  const sized = Object.entries(tiles).map(([name, { width, height, scale = 1 }]) => ({
    name,
    width: Math.round(width * scale),
    height: Math.round(height * scale),
  }))
  for (const { name, width, height } of sized.sort((a, b) => b.height - a.height)) {
    const fits = free.filter((f) => f.width >= width && f.height >= height).sort((a, b) => a.height - b.height)
    const corner = fits[0]
    if (!corner) throw new Error(`No room in the atlas for "${name}", ${width} x ${height}`)
    const { x, y } = corner
    fields[name] = { x, y, width, height }
    const [right, down] = [width + GAP, height + GAP]
    free.splice(
      free.indexOf(corner),
      1,
      { x: x + right, y, width: corner.width - right, height },
      { x, y: y + down, width: corner.width, height: corner.height - down },
    )
  }
  return fields
}
