import { DoubleSide, FrontSide, BackSide, Matrix4, PerspectiveCamera, RepeatWrapping, Vector3 } from 'three'
import type { BufferAttribute, BufferGeometry, Mesh, MeshBasicMaterial, Object3D } from 'three'
import { toonOf } from '../surface'
import type { Rgb, SurfaceData, ToonNumbers } from '../surface'
import { mipmaps } from './mipmaps'
import type { Level } from './mipmaps'
import { shaderOf } from './shine'
import type { ShaderMaker } from './shine'
import { meshesOf, stillOf } from './still'
import type { Still } from './still'

export interface CameraPlace {
  at: Rgb
  look: Rgb
  /** Degrees from the lower to the upper edge. */
  fov?: number
  /** Flattens the picture to this share of its height. */
  squash?: number
}

export interface PhotoOptions {
  width: number
  height?: number
  /** Samples a pixel in each direction. */
  samples?: number
  /** Multiplies what is seen from behind, so that hollow clothes read; hair has a shade of its own there. */
  inside?: Rgb | null
  /** How many times pictures are halved beyond need: small icons want broad shapes, no glitter. */
  soft?: number
  /** The direction in which the light travels. */
  sun?: Rgb
  /** Leaves out the colours. */
  onlyDepth?: boolean
  /** Only these pixels are wanted; the others stay empty. */
  window?: Area
}

/** Pixels from the first to behind the last. */
export interface Area {
  left: number
  top: number
  right: number
  bottom: number
}

/** A photograph before its samples are joined; valid until the next one of the same size is taken. */
export interface Photo {
  width: number
  height: number
  samples: number
  /** Width and height in samples. */
  columns: number
  rows: number
  /** Premultiplied colours. */
  color: Float32Array
  /** One over the distance; 0 where nothing opaque stands. */
  depth: Float32Array
  /** Beyond it the picture is empty. */
  area: Area
}

const SUN: Rgb = [0.25, -0.55, -0.8]

interface Buffers {
  color: Float32Array
  depth: Float32Array
  /** The number of the opaque triangle that is seen; 0 for none. */
  owner: Int32Array
}
let buffers: Buffers | undefined

function emptyBuffers(size: number): Buffers {
  if (buffers?.depth.length !== size) {
    buffers = { color: new Float32Array(size * 4), depth: new Float32Array(size), owner: new Int32Array(size) }
  } else {
    buffers.color.fill(0)
    buffers.depth.fill(0)
    buffers.owner.fill(0)
  }
  return buffers
}

/** Triangles of one material on one mesh. */
interface Part {
  mesh: Projected
  geometry: BufferGeometry
  brush: Brush
  start: number
  end: number
  /** The number of its first triangle in the whole picture. */
  first: number
}

/** Draws an object in Node with the game's toon shading: no graphics card, no browser. */
export function photograph(object: Object3D, place: CameraPlace, options: PhotoOptions): Photo {
  const { width, height = width, samples = 3, sun = SUN, window } = options
  const columns = width * samples
  const rows = height * samples
  const { color, depth, owner } = emptyBuffers(columns * rows)
  const limits = { left: 0, top: 0, right: width, bottom: height, ...window }
  const sheet: Sheet = {
    columns,
    samples,
    color,
    depth,
    owner,
    eye: place.at,
    limits: [limits.left * samples, limits.top * samples, limits.right * samples - 1, limits.bottom * samples - 1],
    touched: [columns, rows, -1, -1],
  }
  object.updateMatrixWorld(true)

  const camera = new PerspectiveCamera(place.fov ?? 30, (width / height) * (place.squash ?? 1), 0.01, 100)
  camera.position.set(...place.at)
  camera.lookAt(...place.look)
  camera.updateMatrixWorld()
  const view = new Matrix4().multiplyMatrices(camera.projectionMatrix, camera.matrixWorldInverse).elements

  const light = new Vector3(...sun).normalize().negate().toArray() as Rgb
  const jobs = meshesOf(object).flatMap((mesh) => {
    const materials = [mesh.material].flat() as MeshBasicMaterial[]
    const { groups } = mesh.geometry
    const parts = Array.isArray(mesh.material) ? groups : [{ start: 0, count: Infinity, materialIndex: 0 }]
    return parts.map((part) => ({ mesh, part, material: materials[part.materialIndex ?? 0]! }))
  })
  const visible = jobs.filter(({ material }) => material?.visible && !(options.onlyDepth && material.transparent))
  visible.sort((a, b) => +a.material.transparent - +b.material.transparent || a.mesh.renderOrder - b.mesh.renderOrder)

  const ready = new Map<Mesh, Projected>()
  const parts: Part[] = []
  let first = 1
  for (const { mesh, part, material } of visible) {
    const brush = brushOf(material)
    // A face wears a layer for each kind of makeup, and most of them are empty.
    if (!brush.levels.length) continue
    let projected = ready.get(mesh)
    if (!projected) ready.set(mesh, (projected = project(mesh, view, columns, rows)))
    const end = Math.min(projected.index?.length ?? projected.count, part.start + part.count)
    parts.push({ mesh: projected, geometry: mesh.geometry, brush, start: part.start, end, first })
    first += Math.ceil((end - part.start) / 3)
  }
  const solid = parts.filter(({ brush }) => !brush.transparent)
  for (const part of solid) cover(sheet, part, options)
  if (!options.onlyDepth) {
    // Half of all samples are covered again by something nearer: only what is seen in the end gets its colour.
    const seen = new Uint8Array(first)
    for (let i = 0; i < owner.length; i++) seen[owner[i]!] = 1
    for (const part of solid) paint(sheet, part, light, options, seen)
    for (const part of parts) if (part.brush.transparent) paint(sheet, part, light, options)
  }
  const [left, top, right, low] = sheet.touched.map((at) => at / samples) as [number, number, number, number]
  const area =
    right < 0
      ? { left: 0, top: 0, right: 0, bottom: 0 }
      : { left: Math.floor(left), top: Math.floor(top), right: Math.floor(right) + 1, bottom: Math.floor(low) + 1 }
  return { width, height, samples, columns, rows, color, depth, area }
}

interface Projected extends Still {
  /** Column, row and one over the distance of every point. */
  screen: Float32Array
  index: ArrayLike<number> | undefined
  uv: Float32Array | undefined
  color: Float32Array | undefined
}

function project(mesh: Mesh, view: number[], columns: number, rows: number): Projected {
  const still = stillOf(mesh)
  const { places, count } = still
  const screen = new Float32Array(count * 3)
  const part = (k: number, i: number) =>
    view[k]! * places[i]! + view[4 + k]! * places[i + 1]! + view[8 + k]! * places[i + 2]! + view[12 + k]!
  for (let i = 0; i < count * 3; i += 3) {
    const near = 1 / part(3, i)
    screen[i] = (part(0, i) * near * 0.5 + 0.5) * columns
    screen[i + 1] = (0.5 - part(1, i) * near * 0.5) * rows
    screen[i + 2] = near
  }
  const { uv, color } = mesh.geometry.attributes
  const painted = color && Array.from(color.array).some((x) => x < (color.normalized ? 254 : 0.998))
  return {
    ...still,
    screen,
    index: mesh.geometry.index?.array,
    uv: uv && plain(uv as BufferAttribute, 2),
    color: painted ? plain(color as BufferAttribute, 3) : undefined,
  }
}

function plain(attribute: BufferAttribute, size: number): Float32Array {
  const out = new Float32Array(attribute.count * size)
  for (let i = 0; i < attribute.count; i++)
    for (let k = 0; k < size; k++) out[i * size + k] = attribute.getComponent(i, k)
  return out
}

interface Brush {
  tint: Rgb
  toon: ToonNumbers | null
  shader: ShaderMaker | null
  levels: Level[]
  hasMap: boolean
  flipY: boolean
  repeatX: boolean
  repeatY: boolean
  front: boolean
  back: boolean
  /** What its inside is multiplied with in place of the usual. */
  inside: Rgb | null
  transparent: boolean
  /** File pictures of unlit layers come premultiplied; ours are made so here. */
  opacity: number
  alphaTest: number
}

const WHITE: Level[] = [{ width: 1, height: 1, data: new Uint8Array([255, 255, 255, 255]), least: 255 }]

function brushOf(material: MeshBasicMaterial): Brush {
  const data = material.userData as SurfaceData
  const { map, side, transparent, opacity, alphaTest } = material
  const numbers = data.flat || data.shine ? null : toonOf(data)
  const { r, g, b } = material.color
  return {
    tint: numbers ? (numbers.albedoColor.map((x, i) => x * [r, g, b][i]!) as Rgb) : [r, g, b],
    toon: numbers,
    shader: data.shine ? shaderOf(data.shine) : null,
    levels: map ? mipmaps(map) : WHITE,
    hasMap: !!map,
    flipY: map?.flipY ?? false,
    repeatX: map?.wrapS === RepeatWrapping,
    repeatY: map?.wrapT === RepeatWrapping,
    front: side === FrontSide || side === DoubleSide,
    back: side === BackSide || side === DoubleSide,
    // In the shade of clothes, blond hair behind her would be another girl's.
    inside: material.name === 'hair' ? (toonOf(data).shadowColor.map(Math.sqrt) as Rgb) : null,
    transparent,
    opacity,
    alphaTest,
  }
}

const clamp = (x: number) => (x < 0 ? 0 : x > 1 ? 1 : x)

/** The sampled point of a picture: premultiplied red, green, blue and alpha. */
const texel = new Float32Array(4)

// No function is made inside a loop over pixels: making one costs more than all the rest.
const place = (i: number, size: number, repeat: boolean) =>
  repeat ? (i < 0 ? i + size : i >= size ? i - size : i) : i < 0 ? 0 : i >= size ? size - 1 : i

function sample(level: Level, u: number, v: number, repeatX: boolean, repeatY: boolean) {
  const { width, height, data } = level
  const x = (repeatX ? u - Math.floor(u) : u) * width - 0.5
  const y = (repeatY ? v - Math.floor(v) : v) * height - 0.5
  const x0 = Math.floor(x)
  const y0 = Math.floor(y)
  const sx = x - x0
  const sy = y - y0
  const left = place(x0, width, repeatX)
  const right = place(x0 + 1, width, repeatX)
  const top = place(y0, height, repeatY) * width
  const low = place(y0 + 1, height, repeatY) * width
  const w0 = ((1 - sx) * (1 - sy)) / 255
  const w1 = (sx * (1 - sy)) / 255
  const w2 = ((1 - sx) * sy) / 255
  const w3 = (sx * sy) / 255
  const a = (top + left) * 4
  const b = (top + right) * 4
  const c = (low + left) * 4
  const d = (low + right) * 4
  texel[3] = data[a + 3]! * w0 + data[b + 3]! * w1 + data[c + 3]! * w2 + data[d + 3]! * w3
  // Most of a layer of paint is empty.
  if (!texel[3]) return
  texel[0] = data[a]! * w0 + data[b]! * w1 + data[c]! * w2 + data[d]! * w3
  texel[1] = data[a + 1]! * w0 + data[b + 1]! * w1 + data[c + 1]! * w2 + data[d + 1]! * w3
  texel[2] = data[a + 2]! * w0 + data[b + 2]! * w1 + data[c + 2]! * w2 + data[d + 2]! * w3
}

/** Colour of a lit point on white cloth; the caller multiplies by the cloth's own colour. */
const lit = new Float32Array(3)

function shade(t: ToonNumbers, light: Rgb, view: Vector3, nx: number, ny: number, nz: number) {
  const length = 1 / Math.sqrt(nx * nx + ny * ny + nz * nz + 1e-12)
  const facing = (nx * light[0] + ny * light[1] + nz * light[2]) * length
  const towards = facing > 0 ? facing : 0
  const soft = t.shadowBoundary + 0.01
  const shadow = clamp((t.shadowRange + soft * 0.5 - towards) / soft) * t.shadowIntensity
  const shine = t.specularIntensity ? t.specularIntensity * Math.pow(towards, t.specularRange * 10) : 0
  let second = 0
  if (t.secondShadowIntensity) {
    const b = t.secondShadowBoundary + 0.01
    second = clamp(((facing < 0 ? -facing : 0) - (1 - t.secondShadowRange - b * 0.5)) / b) * t.secondShadowIntensity
  }
  let edge = 0
  if (t.EdgeHightIntensity) {
    const b = t.EdgeHightBoundary + 0.01
    const rim = (1 - Math.abs(nx * view.x + ny * view.y + nz * view.z) * length) * towards
    edge = clamp((rim - (1 - t.EdgeHightRange - b * 0.5)) / b) * t.EdgeHightIntensity * 2
  }
  for (let k = 0; k < 3; k++) {
    lit[k] =
      (1 - shadow) * (1 + shine * t.specularColor[k]!) +
      shadow * t.shadowColor[k]! +
      second * t.secondShadowColor[k]! +
      edge * t.EdgeHightColor[k]!
  }
}

/** What is drawn on, and the camera's place. */
interface Sheet {
  columns: number
  samples: number
  color: Float32Array
  depth: Float32Array
  owner: Int32Array
  eye: Rgb
  /** First and last column and row that may be drawn on, and that have been: left, top, right, low. */
  limits: [number, number, number, number]
  touched: [number, number, number, number]
}

/** The triangle that `lay` has laid on the sheet last: corners, whether its front is seen, and the samples to look at. */
const laid = { A: 0, B: 0, C: 0, front: true, left: 0, right: 0, top: 0, low: 0, level: 0 }
/**
 * Its numbers: place of the first corner, growth of the second's and third's share a column and a row, one over the
 * distance of each corner, and their places on the texture.
 */
const numbers = new Float64Array(15)

/** False when nothing of a triangle can be seen. */
function lay({ limits, touched }: Sheet, { mesh, brush }: Part, t: number, soft: number): boolean {
  const { screen, index, uv } = mesh
  const A = index ? index[t]! : t
  const B = index ? index[t + 1]! : t + 1
  const C = index ? index[t + 2]! : t + 2
  const ax = screen[A * 3]!
  const ay = screen[A * 3 + 1]!
  const bx = screen[B * 3]!
  const by = screen[B * 3 + 1]!
  const cx = screen[C * 3]!
  const cy = screen[C * 3 + 1]!
  // The screen's y points down, so front faces have a negative area.
  const area = (bx - ax) * (cy - ay) - (by - ay) * (cx - ax)
  const front = area < 0
  if (!area || !(front ? brush.front : brush.back)) return false
  const left = Math.max(limits[0], Math.ceil(Math.min(ax, bx, cx) - 0.5))
  const right = Math.min(limits[2], Math.floor(Math.max(ax, bx, cx) - 0.5))
  const top = Math.max(limits[1], Math.ceil(Math.min(ay, by, cy) - 0.5))
  const low = Math.min(limits[3], Math.floor(Math.max(ay, by, cy) - 0.5))
  if (left > right || top > low) return false
  const aw = screen[A * 3 + 2]!
  const bw = screen[B * 3 + 2]!
  const cw = screen[C * 3 + 2]!
  if (aw <= 0 || bw <= 0 || cw <= 0) return false

  const k = 1 / area
  numbers[0] = ax
  numbers[1] = ay
  numbers[2] = (cy - ay) * k
  numbers[3] = -(cx - ax) * k
  numbers[4] = -(by - ay) * k
  numbers[5] = (bx - ax) * k
  numbers[6] = aw
  numbers[7] = bw
  numbers[8] = cw
  laid.A = A
  laid.B = B
  laid.C = C
  laid.front = front
  laid.left = left
  laid.right = right
  laid.top = top
  laid.low = low
  laid.level = 0
  if (brush.hasMap && uv) {
    const { levels, flipY } = brush
    const au = uv[A * 2]!
    const bu = uv[B * 2]!
    const cu = uv[C * 2]!
    const av = flipY ? 1 - uv[A * 2 + 1]! : uv[A * 2 + 1]!
    const bv = flipY ? 1 - uv[B * 2 + 1]! : uv[B * 2 + 1]!
    const cv = flipY ? 1 - uv[C * 2 + 1]! : uv[C * 2 + 1]!
    numbers[9] = au
    numbers[10] = av
    numbers[11] = bu
    numbers[12] = bv
    numbers[13] = cu
    numbers[14] = cv
    const { width, height } = levels[0]!
    const texels = Math.abs(((bu - au) * (cv - av) - (bv - av) * (cu - au)) * width * height * k)
    const wanted = texels < 2.6 && !soft ? 0 : Math.round(0.5 * Math.log2(texels + 1e-9) - 0.2 + soft)
    laid.level = Math.max(0, Math.min(levels.length - 1, wanted))
  } else numbers.fill(0, 9)
  if (left < touched[0]) touched[0] = left
  if (top < touched[1]) touched[1] = top
  if (right > touched[2]) touched[2] = right
  if (low > touched[3]) touched[3] = low
  return true
}

/** Finds which triangle of a part is nearest, without its colours. */
function cover(sheet: Sheet, part: Part, { soft = 0 }: PhotoOptions) {
  const { columns, depth, owner } = sheet
  const { levels, alphaTest, hasMap, repeatX, repeatY, shader } = part.brush
  const least = Math.max(alphaTest, 0.004)
  const hasHoles = hasMap && !shader && levels[0]!.least <= least * 255
  for (let t = part.start, number = part.first; t < part.end; t += 3, number++) {
    if (!lay(sheet, part, t, soft)) continue
    const { left, right, top, low } = laid
    const level = levels[laid.level]!
    const ax = numbers[0]!
    const ay = numbers[1]!
    const dbx = numbers[2]!
    const dby = numbers[3]!
    const dcx = numbers[4]!
    const dcy = numbers[5]!
    const aw = numbers[6]!
    const bw = numbers[7]!
    const cw = numbers[8]!
    const au = numbers[9]!
    const av = numbers[10]!
    const bu = numbers[11]!
    const bv = numbers[12]!
    const cu = numbers[13]!
    const cv = numbers[14]!
    for (let y = top; y <= low; y++) {
      const py = y + 0.5 - ay
      for (let x = left, at = y * columns + left; x <= right; x++, at++) {
        const px = x + 0.5 - ax
        const wb = px * dbx + py * dby
        const wc = px * dcx + py * dcy
        const wa = 1 - wb - wc
        if (wa < 0 || wb < 0 || wc < 0) continue
        const near = wa * aw + wb * bw + wc * cw
        if (near <= depth[at]!) continue
        if (hasHoles) {
          const far = 1 / near
          const [a, b, c] = [wa * aw * far, wb * bw * far, wc * cw * far]
          sample(level, a * au + b * bu + c * cu, a * av + b * bv + c * cv, repeatX, repeatY)
          if (texel[3]! <= alphaTest || texel[3]! < 0.004) continue
        }
        depth[at] = near
        owner[at] = number
      }
    }
  }
}

const WHOLE: Rgb = [1, 1, 1]
const viewDirection = new Vector3()

/** Gives colour to what is seen of opaque triangles, or lays transparent ones over what is there. */
function paint(sheet: Sheet, part: Part, light: Rgb, { inside = null, soft = 0 }: PhotoOptions, seen?: Uint8Array) {
  const { columns, samples, color, depth, owner, eye } = sheet
  const { places, normals, color: painted } = part.mesh
  const { levels, hasMap, repeatX, repeatY, transparent, opacity, toon, tint, alphaTest } = part.brush
  const out = [0, 0, 0, 0]
  for (let t = part.start, number = part.first; t < part.end; t += 3, number++) {
    if (seen && !seen[number]) continue
    if (!lay(sheet, part, t, soft)) continue
    const { A, B, C, front, left, right, top, low } = laid
    const level = levels[laid.level]!
    const ax = numbers[0]!
    const ay = numbers[1]!
    const dbx = numbers[2]!
    const dby = numbers[3]!
    const dcx = numbers[4]!
    const dcy = numbers[5]!
    const aw = numbers[6]!
    const bw = numbers[7]!
    const cw = numbers[8]!
    const au = numbers[9]!
    const av = numbers[10]!
    const bu = numbers[11]!
    const bv = numbers[12]!
    const cu = numbers[13]!
    const cv = numbers[14]!
    const side = front ? 1 : -1
    const hollow = inside && !front && !transparent ? (part.brush.inside ?? inside) : WHOLE
    const tintRed = tint[0] * hollow[0]
    const tintGreen = tint[1] * hollow[1]
    const tintBlue = tint[2] * hollow[2]
    viewDirection.set(eye[0] - places[A * 3]!, eye[1] - places[A * 3 + 1]!, eye[2] - places[A * 3 + 2]!).normalize()
    const shader = part.brush.shader?.(places, [A, B, C], eye, part.geometry)

    for (let y = top; y <= low; y++) {
      const py = y + 0.5 - ay
      // The light hardly changes within a pixel: the last column for which it is known.
      let litTo = -1
      for (let x = left, at = y * columns + left; x <= right; x++, at++) {
        if (!transparent && owner[at] !== number) continue
        const px = x + 0.5 - ax
        let wb = px * dbx + py * dby
        let wc = px * dcx + py * dcy
        let wa = 1 - wb - wc
        if (wa < 0 || wb < 0 || wc < 0) continue
        const near = wa * aw + wb * bw + wc * cw
        if (transparent && near <= depth[at]!) continue
        const far = 1 / near
        wa *= aw * far
        wb *= bw * far
        wc *= cw * far

        let red = 1
        let green = 1
        let blue = 1
        let alpha = 1
        if (shader) {
          shader(wa, wb, wc, out)
          alpha = out[3]!
          red = out[0]! * alpha
          green = out[1]! * alpha
          blue = out[2]! * alpha
        } else {
          if (hasMap) {
            sample(level, wa * au + wb * bu + wc * cu, wa * av + wb * bv + wc * cv, repeatX, repeatY)
            alpha = texel[3]!
            if (alpha <= alphaTest || alpha < 0.004) continue
            const solid = transparent ? 1 : 1 / alpha
            red = texel[0]! * solid
            green = texel[1]! * solid
            blue = texel[2]! * solid
          }
          if (toon) {
            if (x > litTo) {
              const nx = wa * normals[A * 3]! + wb * normals[B * 3]! + wc * normals[C * 3]!
              const ny = wa * normals[A * 3 + 1]! + wb * normals[B * 3 + 1]! + wc * normals[C * 3 + 1]!
              const nz = wa * normals[A * 3 + 2]! + wb * normals[B * 3 + 2]! + wc * normals[C * 3 + 2]!
              shade(toon, light, viewDirection, nx * side, ny * side, nz * side)
              litTo = x - (x % samples) + samples - 1
            }
            red *= lit[0]!
            green *= lit[1]!
            blue *= lit[2]!
          }
          red *= tintRed
          green *= tintGreen
          blue *= tintBlue
          if (painted) {
            red *= wa * painted[A * 3]! + wb * painted[B * 3]! + wc * painted[C * 3]!
            green *= wa * painted[A * 3 + 1]! + wb * painted[B * 3 + 1]! + wc * painted[C * 3 + 1]!
            blue *= wa * painted[A * 3 + 2]! + wb * painted[B * 3 + 2]! + wc * painted[C * 3 + 2]!
          }
        }
        const o = at * 4
        if (transparent) {
          alpha *= opacity
          const free = 1 - alpha
          color[o] = Math.min(alpha, red * opacity) + color[o]! * free
          color[o + 1] = Math.min(alpha, green * opacity) + color[o + 1]! * free
          color[o + 2] = Math.min(alpha, blue * opacity) + color[o + 2]! * free
          color[o + 3] = alpha + color[o + 3]! * free
        } else {
          color[o] = Math.min(1, red)
          color[o + 1] = Math.min(1, green)
          color[o + 2] = Math.min(1, blue)
          color[o + 3] = 1
        }
      }
    }
  }
}

/** Joins the samples of an area: premultiplied pixels, and the share of each pixel that anything touches. */
export function develop(photo: Photo, area: Area = { left: 0, top: 0, right: photo.width, bottom: photo.height }) {
  const { columns, samples, color } = photo
  const count = (area.right - area.left) * (area.bottom - area.top)
  const pixels = new Float32Array(count * 4)
  const cover = new Float32Array(count)
  const share = 1 / samples / samples
  for (let y = area.top, o = 0; y < area.bottom; y++) {
    for (let x = area.left; x < area.right; x++, o++) {
      let touched = 0
      let red = 0
      let green = 0
      let blue = 0
      let alpha = 0
      for (let j = 0; j < samples; j++) {
        const start = ((y * samples + j) * columns + x * samples) * 4
        for (let from = start; from < start + samples * 4; from += 4) {
          const own = color[from + 3]!
          if (!own) continue
          red += color[from]!
          green += color[from + 1]!
          blue += color[from + 2]!
          alpha += own
          if (own > 0.03) touched++
        }
      }
      if (!alpha) continue
      pixels[o * 4] = red * share
      pixels[o * 4 + 1] = green * share
      pixels[o * 4 + 2] = blue * share
      pixels[o * 4 + 3] = alpha * share
      cover[o] = touched * share
    }
  }
  return { pixels, cover }
}
