import { Matrix4, Object3D, Vector3 } from 'three'
import { MOUTH_Y } from './mouth'
import { HEAD_SCALE, front, halfWidth, toSocket } from './shape'
import { cross, unit } from './vector'
import type { Point3 } from './vector'

/** Marked points of the face where skin care and guides find their places, x and y in face millimetres. */
const POINTS: Record<string, [x: number, y: number]> = {
  doudou_etou01: [0, 70],
  doudou_etou02: [27, 66],
  doudou_etou03: [-27, 66],
  doudou_etou04: [12, 50],
  doudou_etou05: [-12, 50],
  doudou_meigong01: [0, 30],
  doudou_meigong02: [0, 9],
  doudou_bizi01: [0, -12],
  doudou_bizi02: [24, -30],
  doudou_bizi03: [-24, -30],
  doudou_zuotaiyangxue01: [44, 52],
  doudou_zuotaiyangxue02: [58, -25],
  doudou_youtaiyangxue01: [-44, 52],
  doudou_youtaiyangxue02: [-58, -25],
  doudou_zuolianjia01: [42, -40],
  doudou_zuolianjia02: [25, -52],
  doudou_youlianjia01: [-42, -40],
  doudou_youlianjia02: [-25, -52],
  doudou_xiaba01: [0, -76],
  doudou_xiaba02: [21, -73],
  doudou_xiaba03: [-21, -73],
  eye_l: [39, 7],
  eye_r: [-39, 7],
  xzc_m: [0, MOUTH_Y - 3.5],
  ...browMarks(),
}

/** Six places on each brow, each with stray hairs; the third is the brow's middle. */
function browMarks(): Record<string, [number, number]> {
  const places = [
    [21, 31],
    [30, 34],
    [39, 34.5],
    [47, 35],
    [54, 31],
    [36, 26.2],
  ] as const
  const marks = places.flatMap(([x, y], i): [string, [number, number]][] => [
    [`mei_l_0${i + 1}`, [x, y]],
    [`mei_r_0${i + 1}`, [-x, y]],
  ])
  return Object.fromEntries(marks)
}

/** Which way the skin looks at a point of the front. */
function outwards(x: number, y: number): Point3 {
  const step = 3
  const dx = (front(x + step, y) - front(x - step, y)) / (2 * step)
  const dy = (front(x, y + step) - front(x, y - step)) / (2 * step)
  return unit([-dx, -dy, 1])
}

/** Empty nodes for the face model. Their x axis points out of the skin, y up along it. */
export function markNodes(): Object3D[] {
  const nodes = Object.entries(POINTS).map(([name, [x, y]]) => {
    const node = new Object3D()
    node.name = name
    const out = outwards(x, y)
    const side = unit(cross(out, [0, 1, 0]))
    const up = cross(side, out)
    node.setRotationFromMatrix(new Matrix4().makeBasis(new Vector3(...out), new Vector3(...up), new Vector3(...side)))
    node.position.set(...toSocket([x, y, front(x, y) + 0.6]))
    return node
  })
  return [...nodes, ...soapNodes()]
}

/** The face's half width in the measure of the foam: the more, the sooner foam turns from the finger to the face's rim. */
const SOAP_RADIUS = 0.08
/** Foam lies 0.11 to 0.14 from its anchor inside the head; this presses that ball into the shape of her face, before all that lies on her forehead. */
const FOAM_SCALE: Point3 = [1.1, 1, 0.55]

/** The middle and the side of the face, and the anchor from which foam is laid. */
function soapNodes(): Object3D[] {
  const named = (name: string, [x, y, z]: Point3) => {
    const node = new Object3D()
    node.name = name
    node.position.set(x, y, z)
    return node
  }
  const centre = named('c_center', toSocket([0, -8, front(0, -8)]))
  const measure = named('foam', toSocket([0, -8, front(0, -8)])).add(named('face_side', [SOAP_RADIUS, 0, 0]))
  measure.scale.setScalar(((halfWidth(-12) / 1000) * HEAD_SCALE) / SOAP_RADIUS)
  const anchor = named('cc_paopao', toSocket([0, -4, front(0, -4) + 25]))
  anchor.position.z -= 0.14 * FOAM_SCALE[2]
  anchor.scale.set(...FOAM_SCALE)
  return [centre, measure, anchor]
}
