import { Matrix4, Object3D, Vector3 } from 'three'
import { MOUTH_Y } from './mouth'
import { HEAD_SCALE, front, halfWidth, toSocket } from './shape'
import { cross, unit } from './vector'
import type { Point3 } from './vector'

/** Marked points of the face where skin care and guides find their places, x and y in face millimetres. */
const POINTS: Record<string, [x: number, y: number]> = {
  doudou_etou01: [0, 68],
  doudou_etou02: [38, 62],
  doudou_etou03: [-38, 62],
  doudou_etou04: [20, 44],
  doudou_etou05: [-20, 44],
  doudou_meigong01: [0, 28],
  doudou_meigong02: [0, 2],
  doudou_bizi01: [0, -24],
  doudou_bizi02: [25, -32],
  doudou_bizi03: [-25, -32],
  doudou_zuotaiyangxue01: [62, 42],
  doudou_zuotaiyangxue02: [70, 16],
  doudou_youtaiyangxue01: [-62, 42],
  doudou_youtaiyangxue02: [-70, 16],
  doudou_zuolianjia01: [51, -31],
  doudou_zuolianjia02: [38, -55],
  doudou_youlianjia01: [-51, -31],
  doudou_youlianjia02: [-38, -55],
  doudou_xiaba01: [0, -79],
  doudou_xiaba02: [26, -76],
  doudou_xiaba03: [-26, -76],
  eye_l: [39, 7],
  eye_r: [-39, 7],
  xzc_m: [0, MOUTH_Y - 3.5],
  ...browMarks(),
}

/** Six places on each brow, each with a stray hair; the third is the brow's middle. */
function browMarks(): Record<string, [number, number]> {
  const places = [
    [19, 38],
    [28, 42.5],
    [39, 34.5],
    [45, 45],
    [56, 40],
    [32, 24.5],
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

/** Half the width of the face on which soap was balanced; `foam` scales those numbers to this one. */
const SOAP_RADIUS = 0.053

/**
 * Soap is laid from an anchor behind the face, 0.11 to 0.14 outwards in the anchor's own measure. The anchor and the
 * side of the face share one scale, so that the foam lands under the finger on a face of any size.
 */
function soapNodes(): Object3D[] {
  const radius = (halfWidth(-12) / 1000) * HEAD_SCALE
  const scale = radius / SOAP_RADIUS
  const centre = new Object3D()
  centre.name = 'c_center'
  centre.position.set(...toSocket([0, -14, front(0, -14)]))

  const foam = new Object3D()
  foam.name = 'foam'
  foam.scale.setScalar(scale)
  foam.position.set(...toSocket([0, -12, front(0, -12)]))
  const side = new Object3D()
  side.name = 'face_side'
  side.position.x = SOAP_RADIUS
  const anchor = new Object3D()
  anchor.name = 'cc_paopao'
  anchor.position.z = -0.133
  foam.add(side, anchor)
  return [centre, foam]
}
