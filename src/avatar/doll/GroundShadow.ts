import { BufferAttribute, BufferGeometry, Matrix4, Mesh, MeshBasicMaterial, Vector3 } from 'three'
import type { Object3D } from 'three'
import { addComponent, Component3D } from '../../engine/3d/Component3D'
import { childByName, findChild } from '../../engine/3d/nodes'
import type { CartoonModel } from '../models/CartoonModel'

/** Metres. */
const SIZE = { wide: 0.34, deep: 0.26 }
const ABOVE_FLOOR = 0.004
/** From below her ankles to between her soles. */
const FORWARD = 0.025
const ANKLES = ['Bip001_L_Foot', 'Bip001_R_Foot']
const ANKLE_HEIGHT = 0.1
/** Share of its size that it loses for each metre that she jumps. */
const SHRINKS = 1.6
/** How dark it is from its middle to its edge. */
const DARKNESS = [0.33, 0.27, 0.165, 0.075, 0.022, 0]
const CORNERS = 28
const NAME = 'shadow'

const [one, other] = [new Vector3(), new Vector3()]
const inverse = new Matrix4()

const material = new MeshBasicMaterial({ color: '#4a2c86', vertexColors: true, transparent: true, depthWrite: false })
const disc = makeDisc()

function makeDisc() {
  const rings = DARKNESS.length - 1
  const places: number[] = [0, 0, 0]
  const colors: number[] = [1, 1, 1, DARKNESS[0]!]
  const triangles: number[] = []
  for (let ring = 1; ring <= rings; ring++) {
    for (let corner = 0; corner < CORNERS; corner++) {
      const angle = (corner / CORNERS) * Math.PI * 2
      places.push((Math.sin(angle) * ring) / rings, 0, (Math.cos(angle) * ring) / rings)
      colors.push(1, 1, 1, DARKNESS[ring]!)
      const [here, next] = [corner, (corner + 1) % CORNERS].map((i) => 1 + (ring - 1) * CORNERS + i) as [number, number]
      if (ring === 1) triangles.push(0, here, next)
      else triangles.push(here - CORNERS, here, next, here - CORNERS, next, next - CORNERS)
    }
  }
  const geometry = new BufferGeometry()
  geometry.setAttribute('position', new BufferAttribute(new Float32Array(places), 3))
  geometry.setAttribute('color', new BufferAttribute(new Float32Array(colors), 4))
  geometry.setIndex(triangles)
  return geometry
}

/** The soft shadow on the floor below a figure: it goes where she dances, and stays down when she jumps. */
class GroundShadow extends Component3D {
  private ankles: Object3D[]

  constructor(ankles: Object3D[]) {
    super()
    this.ankles = ankles
  }

  override onLateUpdate(): void {
    const { owner } = this
    const [left, right] = this.ankles as [Object3D, Object3D]
    // All from the last frame that was drawn: near enough, and nothing has to be worked out again.
    inverse.copy(owner.parent!.matrixWorld).invert()
    one.setFromMatrixPosition(left.matrixWorld).applyMatrix4(inverse)
    other.setFromMatrixPosition(right.matrixWorld).applyMatrix4(inverse)
    const size = Math.max(0.3, 1 - SHRINKS * Math.max(0, Math.min(one.y, other.y) - ANKLE_HEIGHT))
    owner.position.set((one.x + other.x) / 2, ABOVE_FLOOR, (one.z + other.z) / 2 + FORWARD)
    owner.scale.set(SIZE.wide * size, 1, SIZE.deep * size)
  }
}

/** Lays a shadow below a body, once for all who wear that body. */
export function layShadow(body: CartoonModel): void {
  body.callIfLoaded(() => {
    const ankles = ANKLES.map((name) => findChild(body.node, name))
    if (ankles.includes(null) || childByName(body.node, NAME)) return
    const shadow = new Mesh(disc, material)
    shadow.name = NAME
    // Before all else that one can see through.
    shadow.renderOrder = -1
    body.node.add(shadow)
    addComponent(shadow, new GroundShadow(ankles as Object3D[]))
  })
}
