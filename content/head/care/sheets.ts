import { BufferGeometry, Float32BufferAttribute, Group, Mesh, PlaneGeometry } from 'three'
import { layer, textureOf } from '../../model'
import type { ClipSource } from '../../model'
import { draw } from '../paint'
import type { Shape, Window } from '../paint'
import { HEAD_SCALE, front, toSocket } from '../shape'
import { clamp } from '../vector'
import type { Point3 } from '../vector'
import { SPOT } from './pictures'

const STAGES = 8
const SHEET = 'sheet'
/** Marks are drawn over her makeup, and sheets over the marks. */
const ON_SKIN = 1

interface SheetOptions {
  window: Window
  shapes: Shape[]
  px: number
  /** Height over the skin, mm. */
  off: number
  /** Radius of the roll in which it comes off. */
  roll: number
  columns?: number
  rows?: number
}

/** A sheet on the face that is pulled off to the left of the screen; its clip runs from lying to gone. */
export function makeSheet({ window, shapes, px, off, roll, columns = 26, rows = 22 }: SheetOptions) {
  const [x0, y0, width, height] = window
  const skin = (x: number, y: number) => front(clamp(x, -70, 70), clamp(y, -84, 84)) - Math.max(0, Math.abs(x) - 70)
  // It spans what rises between its points, such as the tip of her nose.
  const [dx, dy] = [width / columns / 2, height / rows / 2]
  const surface = (x: number, y: number) =>
    off + Math.max(...[-1, 0, 1].flatMap((i) => [-1, 0, 1].map((j) => skin(x + i * dx, y + j * dy))))
  /** Where a point is when everything right of `fold` is rolled up. */
  const peeled = (x: number, y: number, fold: number): Point3 => {
    const beyond = x - fold
    if (beyond <= 0) return [x, y, surface(x, y)]
    const base = surface(fold, y)
    const turn = beyond / roll
    if (turn < Math.PI) return [fold + roll * Math.sin(turn), y, base + roll * (1 - Math.cos(turn))]
    return [fold - (beyond - Math.PI * roll), y, base + 2 * roll]
  }
  const folds = Array.from({ length: STAGES + 1 }, (_, k) => x0 + width - (k / STAGES) * (width + 4))
  const states: number[][] = folds.map(() => [])
  const uvs: number[] = []
  const index: number[] = []
  for (let j = 0; j <= rows; j++) {
    for (let i = 0; i <= columns; i++) {
      const [u, v] = [i / columns, j / rows]
      folds.forEach((fold, k) => states[k]!.push(...toSocket(peeled(x0 + u * width, y0 + v * height, fold))))
      uvs.push(u, v)
    }
  }
  // From left to right, so that what is folded over is drawn after what it covers.
  for (let i = 0; i < columns; i++) {
    for (let j = 0; j < rows; j++) {
      const a = j * (columns + 1) + i
      const b = a + columns + 1
      index.push(a, a + 1, b, a + 1, b + 1, b)
    }
  }
  const rest = states[0]!
  const geometry = new BufferGeometry()
  geometry.setAttribute('position', new Float32BufferAttribute(rest, 3))
  geometry.setAttribute(
    'normal',
    new Float32BufferAttribute(
      rest.map((_, i) => (i % 3 === 2 ? 1 : 0)),
      3,
    ),
  )
  geometry.setAttribute('uv', new Float32BufferAttribute(uvs, 2))
  geometry.setIndex(index)
  geometry.morphTargetsRelative = true
  geometry.morphAttributes.position = states.slice(1).map((state, k) => {
    const move = new Float32BufferAttribute(
      state.map((value, i) => value - rest[i]!),
      3,
    )
    move.name = `peel${k + 1}`
    return move
  })
  const map = textureOf(draw(shapes, window, px))
  const mesh = new Mesh(geometry, layer({ name: SHEET, map, double: true }))
  mesh.name = SHEET
  mesh.renderOrder = ON_SKIN + 1
  return { model: new Group().add(mesh), clips: { peel: peelClip() } }
}

/** From one stage of peeling to the next. */
function peelClip(): ClipSource {
  const tracks = Array.from({ length: STAGES }, (_, k) => ({
    node: SHEET,
    property: `expression.peel${k + 1}` as const,
    values: Array.from({ length: STAGES + 1 }, (_v, i) => (i === k + 1 ? 1 : 0)),
  }))
  return { duration: 1, tracks }
}

interface SpotOptions {
  /** Width in mm of the face. */
  size: number
  px?: number
  /** Turned to look along x, for what hangs on a marked point without turning by itself. */
  outwards?: boolean
  /** How far above its point it lies, mm. */
  rise?: number
}

/** A small flat picture to stand on the skin. */
export function makeSpot(shapes: Shape[], { size, px = 96, outwards = false, rise = 0 }: SpotOptions): Group {
  const wide = (size / 1000) * HEAD_SCALE
  const geometry = new PlaneGeometry(wide, wide)
  if (outwards) geometry.rotateY(Math.PI / 2)
  const mesh = new Mesh(geometry, layer({ name: 'spot', map: textureOf(draw(shapes, SPOT, px)), double: true }))
  mesh.name = 'spot'
  mesh.renderOrder = ON_SKIN
  // It stands a little over the makeup.
  mesh.position.set(outwards ? 0.002 : 0, (rise / 1000) * HEAD_SCALE, outwards ? 0 : 0.002)
  return new Group().add(mesh)
}
