import { Box3, BufferAttribute, BufferGeometry, MathUtils, Vector3 } from 'three'
import type { Bone, Matrix4, Object3D, SkinnedMesh, Vector3Tuple } from 'three'
import { BonedMesh } from '../../engine/3d/BonedMesh'
import { PaletteSkeleton } from '../../engine/3d/PaletteSkeleton'
import type { Straps } from './bagStraps'
import { boxOf } from './backPiece'
import { surfaceOf } from './eachPoint'
import type { Surface } from './eachPoint'
import { meshesOf } from './meshesOf'

/** From her shoulder blade over her left shoulder, down beside her armpit and under her arm; a bag has both ends. Metres. */
const WAY: Vector3Tuple[] = [
  [0.055, 1.283, -0.034],
  [0.0585, 1.3, -0.011],
  [0.0595, 1.282, 0.016],
  [0.0605, 1.235, 0.029],
  [0.0615, 1.187, 0.04],
  [0.0685, 1.146, 0.03],
  [0.076, 1.122, 0],
  [0.062, 1.112, -0.028],
]
/** How deep the ends lie behind her, and at which heights they may. */
const BACK = -0.05
const HIGHEST_END = 1.25
const LOWER_ENDS = [1.06, 1.12] as const
const ROWS = 36
/** Of so many pieces is the line between two places of its way. */
const FINE = 8
/** From within her one looks for the outermost surface along a strap: from between these heights, so much nearer to her middle. */
const [LOW, HIGH] = [1.13, 1.245]
const INNER = 0.55
const DEPTH = -0.008
/** Cloth on her is no thicker than this, and lies so far inside her skin at most. */
const THICKEST = 0.045
const INSIDE = 0.006
/** So near to the way her skin is. */
const SKIN_NEAR = 0.025
/** Below this all that hangs on her arms is a sleeve. */
const ARMPIT = 1.21
/** Triangles that begin beyond her middle, beside her or out of these heights don't reach a strap. */
const [SIDE, FAR_SIDE, LOWEST, HIGHEST] = [0.04, 0.16, 1.02, 1.38]
/** A strap bridges hollows: it comes down from what it lies on no more steeply than this. */
const TAUT = 0.35
/** To a bag that lies on hair or thick cloth it comes away from her behind her shoulder and her arm, and ends a little in it. */
const [BEHIND_SHOULDER, BEHIND_ARM] = [1.28, 0.055]
const IN_BAG = 0.006
/** So much of a bag counts beside that end, and it is no farther behind her, metres. */
const BESIDE = [0.06, 0.03] as const
const FARTHEST = -0.25
/** So high over cloth it lies at its edges and in its padded middle, and so deep its sides end in the cloth, or hang down. */
const [EDGE, PADDED, SUNK, THICK] = [0.0018, 0.0024, 0.001, 0.003]

/** Across a strap, from edge to edge: shares of half its breadth, its height, and whether that is its border. */
const PROFILE: [across: number, high: number, border: boolean][] = [
  [-1, -SUNK, true],
  [-1, EDGE, true],
  [-0.68, (EDGE + PADDED) / 2, true],
  [-0.68, (EDGE + PADDED) / 2, false],
  [0, PADDED, false],
  [0.68, (EDGE + PADDED) / 2, false],
  [0.68, (EDGE + PADDED) / 2, true],
  [1, EDGE, true],
  [1, -SUNK, true],
]

/** The row on which its buckle sits, of metal: half its length, its inner and its outer edge, and how high it stands. */
const BUCKLE = 16
const [LONG, WITHIN, AROUND, HIGH_UP] = [0.0054, 0.0006, 0.0026, 0.002]

/** What lies below one place of a strap. */
interface Ground {
  from: Vector3
  way: Vector3
  skin: number
  /** How far it is to the outermost surface. */
  far: number
  on: Place | undefined
}

/** On a triangle, with its corners' shares. */
interface Place {
  mesh: SkinnedMesh
  points: number[]
  shares: number[]
}

interface Row {
  /** Below its one edge, its middle and its other edge. */
  grounds: Ground[]
  across: Vector3
  half: number
  isUnderArm: boolean
}

/** Both straps of a bag, on all that she wears: each of their points moves with what lies right below it. */
export function layStraps(
  bag: Object3D,
  straps: Straps,
  dress: Object3D | undefined,
  skin: SkinnedMesh,
  bare: Surface,
) {
  const box = new Box3()
  for (const mesh of meshesOf(bag)) box.union(boxOf(mesh).clone().applyMatrix4(mesh.bindMatrix))
  const worn = dress ? meshesOf(dress) : []
  const skeleton = new Bones([skin, ...worn])
  const points = new Points()
  for (const side of [1, -1]) {
    const { low, top, right = top, wide } = straps
    const [aside, below] = side > 0 ? top : right
    const line = evenly([
      [aside, Math.min(box.max.y - below, HIGHEST_END), BACK],
      ...WAY,
      [low[0], MathUtils.clamp(box.min.y + low[1], ...LOWER_ENDS), BACK],
    ])
    const rows = rowsOf(side, line, wide / 2)
    feel(rows, skin, bare, true)
    for (const ground of rows.flatMap(({ grounds }) => grounds)) {
      if (ground.on) ground.skin = ground.far
      ground.far = ground.skin - INSIDE
    }
    for (const mesh of worn) feel(rows, mesh, surfaceOf(mesh), false)
    // Its upper ends stay under the hair on which it lies: they would come through it.
    const onHair = meshesOf(bag)[0]!.bindMatrix.elements[14]!
    const lifts = liftsOf(rows, frontOf(bag, line[0]!, side) - onHair, frontOf(bag, line.at(-1)!, side))
    sew(points, skeleton, rows, lifts, straps, side)
  }
  const mesh = new BonedMesh(points.geometry(), meshesOf(bag).at(-1)!.material)
  mesh.name = 'straps'
  mesh.bind(new PaletteSkeleton(skeleton.bones, skeleton.inverses()), skin.bindMatrix)
  return mesh
}

/** How far behind her a bag begins round the end of a strap, and a little in it. */
function frontOf(bag: Object3D, end: Vector3, side: number): number {
  let front = -Infinity
  for (const { geometry, bindMatrix } of meshesOf(bag)) {
    const { position } = geometry.attributes
    for (let i = 0; i < position!.count; i++)
      if (Math.abs(position!.getY(i) - end.y) < BESIDE[1] && Math.abs(position!.getX(i) - end.x * side) < BESIDE[0])
        front = Math.max(front, position!.getZ(i) + bindMatrix.elements[14]!)
  }
  return Math.max(front, FARTHEST) - IN_BAG
}

/** A soft line through places, as places that are equally far from each other; one more at both ends. */
function evenly(through: Vector3Tuple[]): Vector3[] {
  const fine: Vector3[] = []
  for (let i = 1; i < through.length; i++)
    for (let t = 0; t < 1; t += 1 / FINE) {
      const [p, q, r, s] = [i - 2, i - 1, i, i + 1].map((k) => through[MathUtils.clamp(k, 0, through.length - 1)]!)
      const along = (k: number) =>
        q![k]! +
        (t / 2) *
          (r![k]! -
            p![k]! +
            t * (2 * p![k]! - 5 * q![k]! + 4 * r![k]! - s![k]! + t * (3 * (q![k]! - r![k]!) + s![k]! - p![k]!)))
      fine.push(new Vector3(along(0), along(1), along(2)))
    }
  const gone = [0]
  for (let i = 1; i < fine.length; i++) gone.push(gone[i - 1]! + fine[i]!.distanceTo(fine[i - 1]!))
  return Array.from({ length: ROWS + 2 }, (_, row) => {
    const far = (gone.at(-1)! * row) / (ROWS + 1)
    const next = Math.max(
      1,
      gone.findIndex((one) => one >= far),
    )
    return fine[next - 1]!.clone().lerp(fine[next]!, (far - gone[next - 1]!) / (gone[next]! - gone[next - 1]!))
  })
}

function rowsOf(side: number, line: Vector3[], half: number): Row[] {
  return line.slice(1, -1).map((place, i) => {
    const at = place.clone()
    const along = line[i + 2]!.clone().sub(line[i]!)
    const from = new Vector3(at.x * INNER, MathUtils.clamp(at.y, LOW, HIGH), DEPTH)
    const out = at.clone().sub(from)
    const across = new Vector3().crossVectors(along, out).normalize()
    for (const one of [at, from, out, across]) one.x *= side
    const isUnderArm = at.y < ARMPIT && at.z > BACK / 2 - 0.02
    const grounds = [-half, 0, half].map((aside) => ({
      from: from.clone().addScaledVector(across, aside),
      way: out.clone().normalize(),
      skin: out.length(),
      far: 0,
      on: undefined,
    }))
    return { grounds, across, half, isUnderArm }
  })
}

const [a, ab, ac] = [new Vector3(), new Vector3(), new Vector3()]
const [normal, to, turned] = [new Vector3(), new Vector3(), new Vector3()]

/** Finds where the ways out of her meet a surface. */
function feel(rows: Row[], mesh: SkinnedMesh, { position, index }: Surface, isSkin: boolean): void {
  const places = position.array
  const side = Math.sign(rows[0]!.grounds[1]!.from.x)
  /** On each way the middle of where that surface may be. */
  const near = new Float32Array(rows.length * 3)
  const reach = isSkin ? SKIN_NEAR : THICKEST / 2 + INSIDE
  rows.forEach(({ grounds }, i) => {
    const { from, way, skin } = grounds[1]!
    to.copy(from)
      .addScaledVector(way, isSkin ? skin : skin + THICKEST / 2)
      .toArray(near, i * 3)
  })
  for (let i = 0; i < index.length; i += 3) {
    const [p, q, r] = [index[i]! * 3, index[i + 1]! * 3, index[i + 2]! * 3]
    const [x, y, z] = [places[p]!, places[p + 1]!, places[p + 2]!]
    if (x * side < -SIDE || x * side > FAR_SIDE || y < LOWEST || y > HIGHEST) continue
    const toNext = (places[q]! - x) ** 2 + (places[q + 1]! - y) ** 2 + (places[q + 2]! - z) ** 2
    const toLast = (places[r]! - x) ** 2 + (places[r + 1]! - y) ** 2 + (places[r + 2]! - z) ** 2
    const most = (Math.sqrt(Math.max(toNext, toLast)) + reach + rows[0]!.half) ** 2
    let isRead = false
    for (let row = 0, k = 0; row < rows.length; row++, k += 3) {
      if ((near[k]! - x) ** 2 + (near[k + 1]! - y) ** 2 + (near[k + 2]! - z) ** 2 > most) continue
      if (!isRead) {
        a.fromArray(places, p)
        ab.fromArray(places, q).sub(a)
        ac.fromArray(places, r).sub(a)
        normal.crossVectors(ab, ac)
        isRead = true
      }
      for (const ground of rows[row]!.grounds) meet(ground, rows[row]!.isUnderArm, mesh, [p / 3, q / 3, r / 3], isSkin)
    }
  }
}

function meet(ground: Ground, isUnderArm: boolean, mesh: SkinnedMesh, points: number[], isSkin: boolean): void {
  const { from, way, skin } = ground
  const slope = -normal.dot(way)
  if (!slope) return
  to.subVectors(from, a)
  const far = to.dot(normal) / slope
  if (far < ground.far || far > skin + (isSkin ? SKIN_NEAR : THICKEST)) return
  turned.crossVectors(way, to)
  const u = -ac.dot(turned) / slope
  const v = ab.dot(turned) / slope
  if (u < 0 || v < 0 || u + v > 1) return
  const on = { mesh, points, shares: [1 - u - v, u, v] }
  if (isUnderArm && armOf(weightsOf(on)) > 0.5) return
  ground.far = far
  ground.on = on
}

function weightsOf({ mesh, points, shares }: Place): Map<Bone, number> {
  const { geometry, skeleton } = mesh
  const { skinIndex, skinWeight } = geometry.attributes
  const weights = new Map<Bone, number>()
  points.forEach((point, k) => {
    for (let i = 0; i < 4; i++) {
      const weight = skinWeight!.getComponent(point, i) * shares[k]!
      const bone = skeleton.bones[skinIndex!.getComponent(point, i)]!
      if (weight > 0) weights.set(bone, (weights.get(bone) ?? 0) + weight)
    }
  })
  return weights
}

const armOf = (weights: Map<Bone, number>) => {
  let share = 0
  for (const [{ name }, weight] of weights) if (/Arm|Elbow|Forearm/.test(name)) share += weight
  return share
}

/** How far a strap lies off her skin in each row; what its ends are sewn to begins so far behind her. */
function liftsOf(rows: Row[], ...fronts: [top: number, low: number]): number[] {
  const places = rows.map(({ grounds: [, middle] }) => placeOn(middle!, middle!.skin))
  const step = places[0]!.distanceTo(places[1]!)
  const lifts = rows.map(({ grounds }) => Math.max(0, ...grounds.map(({ far, skin }) => far - skin)))
  for (let i = 1; i < ROWS; i++) lifts[i] = Math.max(lifts[i]!, lifts[i - 1]! - TAUT * step)
  for (let i = ROWS - 2; i >= 0; i--) lifts[i] = Math.max(lifts[i]!, lifts[i + 1]! - TAUT * step)
  const most = lifts.map((lift, i) => Math.max(lift, lifts[i - 1] ?? lift, lifts[i + 1] ?? lift))
  const even = most.map((lift, i) => lift / 2 + ((most[i - 1] ?? lift) + (most[i + 1] ?? lift)) / 4)
  const [toTop, toLow] = [rows[0]!, rows[ROWS - 1]!].map(
    ({ grounds: [, middle] }, i) => (fronts[i]! - middle!.from.z) / middle!.way.z - middle!.skin,
  ) as [number, number]
  const shoulder = places.findIndex(({ y }) => y > BEHIND_SHOULDER)
  const arm = BEHIND_ARM / step
  return even.map((lift, i) => Math.max(lift, toTop * (1 - i / shoulder), toLow * (1 - (ROWS - 1 - i) / arm)))
}

const placeOn = ({ from, way }: Ground, far: number) => from.clone().addScaledVector(way, far)

function sew(
  points: Points,
  skeleton: Bones,
  rows: Row[],
  lifts: number[],
  { color, border, metal, wide }: Straps,
  side: number,
): void {
  const sharesOf = rows.map(({ grounds }) => grounds.map(({ on }) => skeleton.shares(on)))
  const first = points.count
  rows.forEach(({ grounds }, row) => {
    for (const [across, high, isBorder] of PROFILE) {
      const at = across + 1
      const [one, other] = [grounds[Math.min(1, Math.floor(at))]!, grounds[Math.min(1, Math.floor(at)) + 1]!]
      const share = at - Math.min(1, Math.floor(at))
      const farOf = (ground: Ground) =>
        high < 0 ? Math.max(ground.far - SUNK, ground.skin + lifts[row]! - THICK) : ground.skin + lifts[row]! + high
      const place = placeOn(one, farOf(one)).lerp(placeOn(other, farOf(other)), share)
      points.add(place, isBorder ? border : color, sharesOf[row]![Math.round(at)]!)
    }
  })
  const line = PROFILE.length
  for (let row = 1; row < rows.length; row++)
    for (let k = 1; k < line; k++) {
      if (PROFILE[k]![0] === PROFILE[k - 1]![0] && PROFILE[k]![1] === PROFILE[k - 1]![1]) continue
      const at = first + row * line + k
      points.square([at - line - 1, at - line, at, at - 1], side < 0)
    }
  const topOf = (row: number) => placeOn(rows[row]!.grounds[1]!, rows[row]!.grounds[1]!.skin + lifts[row]! + PADDED)
  const [middle, along] = [
    topOf(BUCKLE),
    topOf(BUCKLE + 1)
      .sub(topOf(BUCKLE - 1))
      .normalize(),
  ]
  const { across } = rows[BUCKLE]!
  const up = new Vector3().crossVectors(across, along).multiplyScalar(-side)
  const shares = sharesOf[BUCKLE]![1]!
  const ring = (half: number, long: number, high: number) =>
    [
      [-1, -1],
      [1, -1],
      [1, 1],
      [-1, 1],
    ].forEach(([x, y]) =>
      points.add(
        middle
          .clone()
          .addScaledVector(across, x! * half)
          .addScaledVector(along, y! * long)
          .addScaledVector(up, high),
        metal,
        shares,
      ),
    )
  const start = points.count
  const half = wide / 2
  ring(half - WITHIN, LONG - AROUND, -PADDED)
  ring(half - WITHIN, LONG - AROUND, HIGH_UP)
  ring(half + AROUND, LONG, HIGH_UP)
  ring(half + AROUND, LONG, -PADDED - SUNK)
  for (let loop = 0; loop < 3; loop++)
    for (let k = 0; k < 4; k++) {
      const [one, next] = [start + loop * 4 + k, start + loop * 4 + ((k + 1) % 4)]
      points.square([one, next, next + 4, one + 4], side > 0)
    }
}

/** The bones of all that straps lie on. */
class Bones {
  bones: Bone[] = []
  private known = new Map<Bone, Matrix4>()

  constructor(meshes: SkinnedMesh[]) {
    for (const { skeleton } of meshes)
      skeleton.bones.forEach((bone, i) => this.known.set(bone, skeleton.boneInverses[i]!))
  }

  inverses(): Matrix4[] {
    return this.bones.map((bone) => this.known.get(bone)!)
  }

  /** The four that weigh most, each with its number. */
  shares(on: Place | undefined): [number, number][] {
    const most = [...(on ? weightsOf(on) : [])].sort((one, other) => other[1] - one[1]).slice(0, 4)
    const sum = most.reduce((all, [, weight]) => all + weight, 0)
    return most.map(([bone, weight]) => {
      if (!this.bones.includes(bone)) this.bones.push(bone)
      return [this.bones.indexOf(bone), weight / sum]
    })
  }
}

class Points {
  count = 0
  private places: number[] = []
  private colors: number[] = []
  private bones: number[] = []
  private weights: number[] = []
  private corners: number[] = []

  add(place: Vector3, color: string, shares: [number, number][]): void {
    this.places.push(...place.toArray())
    this.colors.push(...[1, 3, 5].map((i) => parseInt(color.slice(i, i + 2), 16)), 255)
    const weights = [0, 1, 2, 3].map((i) => Math.round((shares[i]?.[1] ?? 0) * 255))
    weights[0]! += 255 - weights.reduce((all, weight) => all + weight)
    this.weights.push(...weights)
    this.bones.push(...[0, 1, 2, 3].map((i) => shares[i]?.[0] ?? 0))
    this.count++
  }

  square([p, q, r, s]: [number, number, number, number], turned: boolean): void {
    this.corners.push(...(turned ? [p, r, q, p, s, r] : [p, q, r, p, r, s]))
  }

  geometry(): BufferGeometry {
    const geometry = new BufferGeometry()
    geometry.setAttribute('position', new BufferAttribute(new Float32Array(this.places), 3))
    geometry.setAttribute('uv', new BufferAttribute(new Float32Array(this.count * 2), 2))
    geometry.setAttribute('color', new BufferAttribute(new Uint8Array(this.colors), 4, true))
    geometry.setAttribute('skinIndex', new BufferAttribute(new Uint8Array(this.bones), 4))
    geometry.setAttribute('skinWeight', new BufferAttribute(new Uint8Array(this.weights), 4, true))
    geometry.setIndex(this.corners)
    geometry.computeVertexNormals()
    return geometry
  }
}
