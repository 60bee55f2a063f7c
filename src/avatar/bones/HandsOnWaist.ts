import { Matrix4, Quaternion, Vector3 } from 'three'
import type { Object3D } from 'three'
import { addComponent, Component3D, getComponent } from '../../engine/3d/Component3D'
import { findChild } from '../../engine/3d/nodes'
import { place, placeWithParents } from '../../engine/3d/place'
import { betweenCells } from '../models/betweenCells'
import { eachPoint, surfaceOf } from '../models/eachPoint'
import { meshesOf } from '../models/meshesOf'

/** Cells round her waist: directions, and rows upwards from above the belts, in metres as models are made. */
const COLUMNS = 48
const ROWS = 11
const ROW = 0.01
const LOWEST = 1.025
/** The height of the waist's bone. */
const WAIST = 1
/** Smooth cloth has triangles as long as this. */
const LONG = 0.07
/** What stands further out is a sleeve or a bow. */
const WIDEST = 0.125
/** Below and above these rows a hand is let into the cloth more and more, metres. */
const FADE = 0.03
/** Radians by which an arm may be turned out. */
const MOST = 0.25

/** What of a hand lies on her waist, and how thick it is there; each hangs on the one before it or on the hand. */
const POINTS: [name: (side: string) => string, radius: number][] = [
  [(side) => `Bip001_${side}_Hand`, 0.0105],
  ...[1, 2, 3].flatMap((finger): typeof POINTS => [
    [(side) => `Bip001_${side}_Finger${finger}`, 0.0065],
    [(side) => `Bip001_${side}_Finger${finger}1`, 0.0055],
    [(side) => `nail_${side.toLowerCase()}_${finger}`, 0.004],
  ]),
]

interface Arm {
  clavicle: Object3D
  shoulder: Object3D
  upper: Object3D
  fore: Object3D
  points: { node: Object3D; radius: number }[]
}

const inWaist = new Matrix4()
const [at, out, way] = [new Vector3(), new Vector3(), new Vector3()]
const [above, turn] = [new Quaternion(), new Quaternion()]

/** Her movements lay a hand on a slender waist. A wider coat turns the arm out until the hand lies on its cloth. */
export class HandsOnWaist extends Component3D {
  private dress: Object3D | undefined
  private reach = new Float32Array(COLUMNS * ROWS)
  private spine: Object3D
  private chest: Object3D
  private arms: Arm[]

  static of(body: Object3D): HandsOnWaist {
    return getComponent(body, HandsOnWaist) ?? addComponent(body, new HandsOnWaist(body))
  }

  constructor(body: Object3D) {
    super()
    const find = (name: string) => findChild(body, name)!
    this.spine = find('Bip001_Spine')
    this.chest = find('Bip001_Spine1')
    this.arms = ['L', 'R'].map((side) => ({
      clavicle: find(`Bip001_${side}_Clavicle`),
      shoulder: find(`Bip001_${side}_Shoulder`),
      upper: find(`Bip001_${side}_UpperArm`),
      fore: find(`Bip001_${side}_Forearm`),
      points: POINTS.map(([name, radius]) => ({ node: find(name(side)), radius })),
    }))
  }

  wear(dress: Object3D | undefined): void {
    if (dress === this.dress) return
    this.dress = dress
    this.reach.fill(0)
    const isNear = (x: number, y: number, z: number) =>
      y > LOWEST - LONG && y < LOWEST + ROWS * ROW + LONG && Math.abs(x) < WIDEST && Math.abs(z) < WIDEST
    const note = (x: number, y: number, z: number) => {
      const row = Math.round((y - LOWEST) / ROW)
      const far = Math.hypot(x, z)
      if (row < 0 || row >= ROWS || far > WIDEST) return
      const cell = row * COLUMNS + (Math.round(columnOf(x, z)) % COLUMNS)
      this.reach[cell] = Math.max(this.reach[cell]!, far)
    }
    const heights: [number, number] = [LOWEST - ROW / 2, LOWEST + (ROWS - 0.5) * ROW]
    for (const mesh of dress ? meshesOf(dress) : []) eachPoint(surfaceOf(mesh), ROW * 0.8, isNear, note, heights)
  }

  /** After the animator, which has been on the body for longer. */
  override onAnimate(): void {
    if (!this.dress) return
    placeWithParents(this.chest)
    inWaist.copy(this.spine.matrixWorld).invert()
    for (let index = 0; index < this.arms.length; index++) this.turnOut(this.arms[index]!)
  }

  private turnOut({ clavicle, shoulder, upper, fore, points }: Arm): void {
    place(clavicle)
    place(upper)
    place(fore)
    out.set(0, 0, 0)
    let deepest = 0
    for (let index = 0; index < points.length; index++) {
      const { node, radius } = points[index]!
      place(node)
      at.setFromMatrixPosition(node.matrixWorld).applyMatrix4(inWaist)
      const far = Math.hypot(at.x, at.z)
      // A hand elsewhere needs no closer look.
      if (!index && (far > WIDEST * 2 || Math.abs(at.y - 0.08) > 0.2)) return
      const depth = this.clothAt(at) + radius - far
      if (depth <= 0) continue
      out.x += (at.x / far) * depth
      out.z += (at.z / far) * depth
      deepest = Math.max(deepest, depth)
    }
    if (!deepest) return
    out.normalize()
    way.setFromMatrixPosition(points[1]!.node.matrixWorld).applyMatrix4(inWaist)
    way.sub(at.setFromMatrixPosition(upper.matrixWorld).applyMatrix4(inWaist))
    const angle = Math.min(MOST, deepest / way.length())
    turn.setFromAxisAngle(way.cross(out).normalize(), angle)
    above.copy(this.chest.quaternion).multiply(clavicle.quaternion)
    upper.quaternion.premultiply(above).premultiply(turn).premultiply(above.invert())
    shoulder.quaternion.identity().slerp(upper.quaternion, 0.5)
  }

  /** How far out the dress reaches beside a place, from the waist's bone. */
  private clothAt({ x, y, z }: Vector3): number {
    const row = (y + WAIST - LOWEST) / ROW
    const beyond = Math.max(0, -row, row - (ROWS - 1)) * ROW
    if (beyond >= FADE) return 0
    return betweenCells(this.reach, columnOf(x, z), row, COLUMNS) * (1 - beyond / FADE)
  }
}

const columnOf = (x: number, z: number) => (Math.atan2(z, x) / Math.PI / 2 + 0.5) * COLUMNS
