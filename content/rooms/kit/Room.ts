import {
  BufferAttribute,
  BufferGeometry,
  DoubleSide,
  Group,
  Mesh,
  MeshBasicMaterial,
  Object3D,
  PerspectiveCamera,
  RepeatWrapping,
} from 'three'
import type { Texture } from 'three'
import { mergeGeometries } from 'three/examples/jsm/utils/BufferGeometryUtils.js'
import { layer } from '../../model'
import type { Rgb } from '../../model'
import { Atlas, tileTexture } from './Atlas'
import type { Tile } from './Atlas'
import { Bvh } from './Bvh'
import { Daylight } from './Daylight'
import type { Light, LightPlan } from './Daylight'
import { pointAt, put, surface } from './mesh'
import type { Point, Where } from './mesh'
import { subdivide } from './subdivide'

/**
 * How a piece is drawn: `solid` covers, `cutout` has holes where its tile is empty, `sun` adds light by day and `lamps`
 * at night.
 */
type Layer = 'solid' | 'cutout' | 'sun' | 'lamps'

interface PieceOptions extends Where {
  tile?: string
  layer?: Layer
  /** Takes light from both sides and reaches its neighbours less: petals, leaves, cloth. */
  thin?: boolean
  /** False for what takes no shadow and is dark at night. */
  lit?: boolean
  /** A lamp: at night it is as bright as by day. */
  shines?: boolean
  /** Throws shadows. */
  cast?: boolean
  /** Longest edge in metres before it is split for the light. */
  edge?: number
  /** Flat pieces on the ground may take their light as pixels, on a grid of so many steps. */
  texels?: number
  /** Becomes a mesh of this node instead of a part of the room, so that the game can hide it. */
  own?: Object3D
}

interface Piece extends Required<Omit<PieceOptions, keyof Where | 'edge'>> {
  mesh: BufferGeometry
}

/** Rooms are drawn before everything that stands in them. */
const ORDER = -2
const DEGREE = Math.PI / 180
/** More corners than this do not fit into one mesh. */
const MOST_VERTICES = 65000

/** Collects the pieces of a room, bakes their light and merges them into a handful of meshes. */
export class Room {
  readonly root = new Group()
  private map: Object3D
  private pieces: Piece[] = []
  private atlas: Atlas
  private light: LightPlan
  private cutout: string

  /** `cutout` is the name by which the game knows the material with holes. */
  constructor(name: string, cutout: string, tiles: Record<string, Tile>, light: LightPlan) {
    this.map = this.node(name)
    this.cutout = cutout
    this.atlas = new Atlas(tiles)
    this.light = light
  }

  add(source: BufferGeometry, options: PieceOptions = {}): this {
    const {
      tile = 'white',
      layer = 'solid',
      thin = false,
      edge = 0.2,
      texels = 0,
      own = this.map,
      shines = false,
      ...rest
    } = options
    const { lit = layer === 'solid' || layer === 'cutout' } = rest
    const { cast = lit && !shines && layer === 'solid' } = rest
    let mesh = put(source, options)
    const { array, count } = mesh.attributes.position
    if (!array.every(Number.isFinite) || mesh.index!.array.some((i) => i >= count))
      throw new Error(`A piece with tile "${tile}" at ${options.at} has broken triangles`)
    if (lit && !thin) mesh = subdivide(mesh, edge)
    this.pieces.push({ mesh, tile, layer, thin, lit, shines, cast, texels, own })
    return this
  }

  /** A named place that the game looks up. Turns are degrees. */
  node(name: string, at: Point = [0, 0, 0], turn: Point = [0, 0, 0], parent: Object3D = this.root): Object3D {
    return stand(new Object3D(), name, at, turn, parent)
  }

  /** A place inside the room's own node. */
  inner(name: string, at: Point, turn?: Point): Object3D {
    return this.node(name, at, turn, this.map)
  }

  camera(name: string, fov: number, at: Point, turn: Point): PerspectiveCamera {
    return stand(new PerspectiveCamera(fov, 0.5625, 0.01, 100), name, at, turn, this.root)
  }

  /**
   * A ball of sky round everything, seen from inside. The tile reaches from `low` to `high` (degrees above the horizon)
   * and stands `times` side by side; above and below its edge colours go on. The game may show it in front of the
   * room until it dissolves.
   */
  sky(tile: Tile, { radius = 10, low = -35, high = 55, times = 4, parent = this.root as Object3D } = {}): Mesh {
    const heights = [-90, low, ...[0.25, 0.5, 0.75].map((t) => low + (high - low) * t), high, 90]
    const rows = heights.length - 1
    const ball = surface(32, rows, (u, v) => {
      const [a, b] = [u * 2 * Math.PI, heights[Math.round(v * rows)] * DEGREE]
      return [Math.sin(a) * Math.cos(b) * radius, Math.sin(b) * radius, -Math.cos(a) * Math.cos(b) * radius]
    })
    const { uv } = ball.attributes
    const edge = 0.004
    for (let i = 0; i < uv.count; i++) {
      const share = (heights[Math.round(uv.getY(i) * rows)] - low) / (high - low)
      uv.setXY(i, (uv.getX(i) - 0.5) * times, Math.min(1 - edge, Math.max(edge, share)))
    }
    const map = tileTexture(tile)
    map.wrapS = RepeatWrapping
    const sky = new Mesh(ball, layer({ name: 'sky', map, transparent: false, double: true }))
    sky.name = 'skybox'
    // A sky of the room's own comes first; one outside can be shown over the walls.
    sky.renderOrder = parent === this.root ? ORDER + 1 : ORDER - 1
    parent.add(sky)
    return sky
  }

  /** The room's own node, which the game hides, scales or turns to night. */
  get inside(): Object3D {
    return this.map
  }

  /** Bakes the light; more rays make it finer and slower. */
  build(rays = 64): Group {
    this.root.updateMatrixWorld(true)
    const daylight = this.makeDaylight(rays)
    if (process.env.TRIANGLES) this.count()
    for (const piece of this.pieces) this.bake(piece, daylight)
    const map = this.atlas.texture()
    for (const layer of ['solid', 'cutout', 'sun', 'lamps'] as const) {
      const pieces = this.pieces.filter((piece) => piece.layer === layer)
      const material = pieces.length && this.material(layer, map)
      for (const owner of new Set(pieces.map(({ own }) => own))) {
        const toOwner = owner.matrixWorld.clone().invert()
        batches(pieces.filter(({ own }) => own === owner)).forEach((meshes, i) => {
          const mesh = new Mesh(mergeGeometries(meshes).applyMatrix4(toOwner), material || undefined)
          mesh.name = i ? `${layer}${i}` : layer
          mesh.renderOrder = layer === 'sun' || layer === 'lamps' ? ORDER + 0.5 : ORDER
          owner.add(mesh)
        })
      }
    }
    return this.root
  }

  /** Tells where the triangles go, when TRIANGLES is set. */
  private count(): void {
    const sizes = this.pieces.map(({ mesh, tile, layer }) => ({ triangles: mesh.index!.count / 3, tile, layer, mesh }))
    const sum = (layer: Layer) => sizes.reduce((all, one) => all + (one.layer === layer ? one.triangles : 0), 0)
    console.log(this.map.name, { solid: sum('solid'), cutout: sum('cutout'), sun: sum('sun'), lamps: sum('lamps') })
    for (const { triangles, tile, mesh } of sizes.sort((a, b) => b.triangles - a.triangles).slice(0, 30)) {
      mesh.computeBoundingBox()
      const { min, max } = mesh.boundingBox!
      const middle = min.add(max).divideScalar(2).toArray()
      console.log(triangles, tile, middle.map((x) => x.toFixed(2)).join(' '))
    }
  }

  private material(layer: Layer, map: Texture): MeshBasicMaterial {
    const name = layer === 'cutout' ? this.cutout : `${this.map.name}_${layer}`
    const material = new MeshBasicMaterial({ name, map, side: DoubleSide, vertexColors: true })
    if (layer === 'cutout') material.alphaTest = 0.5
    if (layer === 'sun' || layer === 'lamps') {
      material.transparent = true
      material.userData.light = layer
    }
    return material
  }

  private makeDaylight(rays: number): Daylight {
    const triangles: number[] = []
    const colors: number[] = []
    for (const { mesh, cast } of this.pieces) {
      if (!cast) continue
      const index = mesh.index!.array
      const { color } = mesh.attributes
      for (let i = 0; i < index.length; i++) {
        triangles.push(...pointAt(mesh, index[i]))
        if (i % 3 === 0) colors.push(color.getX(index[i]), color.getY(index[i]), color.getZ(index[i]))
      }
    }
    return new Daylight(new Bvh(Float32Array.from(triangles)), Float32Array.from(colors), this.light, rays)
  }

  private bake({ mesh, tile, thin, lit, shines, texels, layer }: Piece, daylight: Daylight): void {
    if (texels) this.bakeTexels(mesh, tile, texels, daylight)
    const { position, normal, color } = mesh.attributes
    const lights = lit ? lightOf(mesh, daylight, thin) : null
    const glow = shines ? Float32Array.from(color.array) : new Float32Array(position.count * 3)
    for (let i = 0; i < position.count; i++) {
      if (!lights) continue
      const { day, lamps } = lights[i]
      for (let k = 0; k < 3; k++) {
        const own = color.getComponent(i, k)
        if (!shines) glow[i * 3 + k] = Math.min(1, lamps[k] * own)
        if (!texels) color.setComponent(i, k, Math.min(1, day[k] * own))
      }
    }
    if (layer === 'solid' || layer === 'cutout') mesh.setAttribute('glow', new BufferAttribute(glow, 3))
    // The light is in the colours, and equal normals take no room in the file.
    normal.array.fill(0)
    for (let i = 0; i < normal.count; i++) normal.setY(i, 1)
    this.atlas.fit(mesh, tile)
  }

  private bakeTexels(mesh: BufferGeometry, tile: string, steps: number, daylight: Daylight): void {
    mesh.computeBoundingBox()
    const { min, max } = mesh.boundingBox!
    this.atlas.shade(tile, steps, (u, v) => {
      const place: Point = [min.x + (max.x - min.x) * u, max.y, min.z + (max.z - min.z) * v]
      return daylight.at(place, [0, 1, 0]).day
    })
  }
}

function stand<T extends Object3D>(node: T, name: string, at: Point, turn: Point, parent: Object3D): T {
  const [x, y, z] = turn.map((angle) => angle * DEGREE)
  node.name = name
  node.position.set(...at)
  node.rotation.set(x, y, z, 'YXZ')
  parent.add(node)
  return node
}

function lightOf(mesh: BufferGeometry, daylight: Daylight, thin: boolean): Light[] {
  const { position, normal } = mesh.attributes
  const known = new Map<string, Light>()
  const lights = Array.from({ length: position.count }, (_, i) => {
    const place = pointAt(mesh, i)
    const out: Point = [normal.getX(i), normal.getY(i), normal.getZ(i)]
    const key = [...place, ...out].map((x) => Math.round(x * 500)).join()
    let light = known.get(key)
    if (!light) known.set(key, (light = daylight.at(place, out, thin)))
    return light
  })
  if (!thin) unbury(lights, mesh.index!.array)
  return lights
}

/** A corner hidden inside another solid would smear black over its whole triangle: it takes its neighbours' light. */
function unbury(lights: Light[], index: ArrayLike<number>): void {
  const buried = new Set(lights.flatMap(({ buried: share }, i) => (share > 0.3 ? [i] : [])))
  for (let round = 0; buried.size && round < 8; round++) {
    const near = new Map<number, Light[]>()
    for (let i = 0; i < index.length; i++) {
      if (!buried.has(index[i])) continue
      const first = i - (i % 3)
      for (let k = 0; k < 3; k++) {
        const other = index[first + k]
        if (!buried.has(other)) near.set(index[i], [...(near.get(index[i]) ?? []), lights[other]])
      }
    }
    if (!near.size) break
    for (const [i, known] of near) {
      const mean = (part: 'day' | 'lamps') =>
        [0, 1, 2].map((k) => known.reduce((sum, light) => sum + light[part][k], 0) / known.length) as Rgb
      lights[i] = { day: mean('day'), lamps: mean('lamps'), buried: 0 }
      buried.delete(i)
    }
  }
}

/** Pieces in as few meshes as can hold them. */
function batches(pieces: Piece[]): BufferGeometry[][] {
  const lists: BufferGeometry[][] = [[]]
  let count = 0
  for (const { mesh } of pieces) {
    const { position } = mesh.attributes
    if (count + position.count > MOST_VERTICES) {
      lists.push([])
      count = 0
    }
    count += position.count
    lists.at(-1)!.push(mesh)
  }
  return lists
}
