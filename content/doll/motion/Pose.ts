import { Euler, Matrix4, Quaternion, Vector3 } from 'three'
import { mix, smooth } from '../shape/vector'
import type { Vec3 } from '../shape/vector'
import { ELBOW, SHOULDER, WRIST } from '../skeleton'

/** Degrees: bow forwards, turn to her left, lean to her right. For limbs: swing forwards, twist, spread outwards. */
export type Turn = Vec3

/** Curl of thumb, index, middle and outer fingers, two joints each, in degrees. */
export const HANDS = {
  soft: [6, 8, 10, 14, 16, 20, 22, 26],
  open: [-8, 0, -4, 0, -2, 2, 0, 2],
  flat: [4, 4, 2, 6, 5, 8, 8, 11],
  /** Against the other palm: fingers are a little bent by themselves. */
  straight: [-24, -14, -5, -4, -5, -5, -5, -6],
  point: [35, 30, 2, 3, 102, 98, 114, 87],
  hold: [30, 25, 42, 38, 50, 44, 48, 40],
  /** Its fingers lie along the palm, the little one closest: bent less at its edge, they would be hooks with a hole. */
  fist: [40, 70, 118, 78, 126, 68, 138, 48],
  /** Closed only so far that each finger stays round in a glove. From its edge one looks through it. */
  loose: [44, 66, 90, 90, 97, 88, 106, 84],
  dainty: [20, 18, 30, 22, 14, 16, 4, 8],
  /** A dancer's: the middle finger sinks towards the thumb. */
  graceful: [14, 12, 4, 12, 26, 26, 14, 24],
  /** On her waist: every finger follows its round. */
  resting: [14, 12, 10, 14, 16, 16, 12, 14],
  victory: [44, 50, -4, 2, -2, 2, 114, 87],
  pinch: [28, 22, 44, 30, 30, 26, 24, 22],
  fan: [-16, 0, -8, 0, -2, 0, 6, 0],
} satisfies Record<string, number[]>
export type HandShape = keyof typeof HANDS

/** Puts a hand to a place: in centimetres of the doll standing upright, x away from the middle on the arm's own side. */
export interface Reach {
  to: Vec3
  /** What arrives there. */
  by?: 'wrist' | 'palm' | 'tips'
  /** Where the fingers point and where the palm looks; x outwards. */
  fingers?: Vec3
  palm?: Vec3
  /** To which side the elbow bends. */
  elbow?: Vec3
  /** The place and the hand go along with her head. */
  onHead?: boolean
}

export interface Arm {
  shoulder?: Turn
  upper?: Turn
  fore?: Turn
  wrist?: Turn
  reach?: Reach
  hand?: HandShape
}

export interface Foot {
  /** Centimetres from its place at rest, x outwards. */
  x?: number
  z?: number
  up?: number
  /** Degrees: toes outwards, heel lifted, toes lifted. */
  yaw?: number
  heel?: number
  toes?: number
}

/** What a pose does not name keeps its calm default, so most poses are one line. */
export interface Pose {
  /** Hips, in centimetres from rest: to her left, up, forwards. */
  body?: Vec3
  /** The whole doll on the floor: metres, and degrees of pitch, yaw and roll about her feet. */
  place?: Vec3
  whole?: Turn
  /** 1 is her own size: fairies grow out of boxes and stones. */
  size?: number
  hips?: Turn
  waist?: Turn
  chest?: Turn
  /** Where the face looks, whatever the chest does below it. */
  head?: Turn
  /** `arms` and `feet` set both sides alike; `left` and `right` go before them. */
  arms?: Arm
  left?: Arm
  right?: Arm
  feet?: Foot
  leftFoot?: Foot
  rightFoot?: Foot
  /** How far the knees open, in degrees. */
  knees?: number
}

/** Joins poses; later ones go before earlier ones, part by part. */
export function pose(...parts: Pose[]): Pose {
  const out: Pose = {}
  for (const part of parts) {
    // A pair named later must not hide behind a single side named earlier.
    if (part.arms) {
      delete out.left
      delete out.right
    }
    if (part.feet) {
      delete out.leftFoot
      delete out.rightFoot
    }
    Object.assign(out, part)
  }
  return out
}

const flip = (turn: Turn | undefined): Turn | undefined => turn && [turn[0], -turn[1], -turn[2]]

/** The same pose seen in a mirror. */
export function mirrored(p: Pose): Pose {
  const out: Pose = { ...p }
  if (p.body) out.body = [-p.body[0], p.body[1], p.body[2]]
  if (p.place) out.place = [-p.place[0], p.place[1], p.place[2]]
  for (const part of ['whole', 'hips', 'waist', 'chest', 'head'] as const) if (p[part]) out[part] = flip(p[part])
  const swap = <A extends keyof Pose, B extends keyof Pose>(a: A, b: B) => {
    delete out[a]
    delete out[b]
    if (p[b]) Object.assign(out, { [a]: p[b] })
    if (p[a]) Object.assign(out, { [b]: p[a] })
  }
  swap('left', 'right')
  swap('leftFoot', 'rightFoot')
  return out
}

/** A pose as plain numbers: turns as quaternions, everything else in its own unit. */
export type Posture = Record<string, number[]>

const DEGREE = Math.PI / 180
const turnOf = ([x, y, z]: Turn) => new Quaternion().setFromEuler(new Euler(x * DEGREE, y * DEGREE, z * DEGREE, 'ZXY'))

const CALM_ARM = { shoulder: [0, 0, 0], upper: [2, 0, 16], fore: [26, 0, 0], wrist: [0, 0, 12], hand: 'soft' } as const

export function postureOf(p: Pose): Posture {
  const out: Posture = {
    body: p.body ?? [0, 0, 0],
    place: p.place ?? [0, 0, 0],
    whole: turnOf(p.whole ?? [0, 0, 0]).toArray(),
    knees: [p.knees ?? 0],
    size: [p.size ?? 1],
  }
  for (const part of ['hips', 'waist', 'chest', 'head'] as const) out[part] = turnOf(p[part] ?? [0, 0, 0]).toArray()
  const trunk = turnOf(p.hips ?? [0, 0, 0])
    .multiply(turnOf(p.waist ?? [0, 0, 0]))
    .multiply(turnOf(p.chest ?? [0, 0, 0]))
  const { x, y, z, w } = trunk.invert().multiply(turnOf(p.head ?? [0, 0, 0]))
  for (const [side, own, nod] of [
    ['L', p.left, new Quaternion(x, y, z, w)],
    ['R', p.right, new Quaternion(x, -y, -z, w)],
  ] as const) {
    const arm = own ?? p.arms ?? {}
    const turns = arm.reach ? reachFor(arm.reach.onHead ? withHead(arm.reach, nod) : arm.reach) : limbTurns(arm)
    const shoulder = arm.shoulder ?? CALM_ARM.shoulder
    const down = new Vector3(0, -1, 0).applyQuaternion(turns[0])
    // An arm before her takes her shoulder along, or from behind aslant the far one would stand off her back as a ball.
    const forwards = FORWARDS * smooth(0.2, 0.75, down.z)
    const [upper, fore, hand] = forwards ? fromShoulder(turns, forwards) : turns
    // A raised arm takes the collar bone along, or the shoulder folds.
    const raised = Math.max(0, Math.acos(Math.max(-1, Math.min(1, -down.y))) / DEGREE - 45) * 0.14
    const sideways = Math.min(1, Math.max(0, down.x + 0.35))
    const collar = turnOf([-shoulder[0], shoulder[1] - forwards, shoulder[2] + raised * sideways])
    const list = [collar, collar.clone().invert().multiply(upper), fore, hand]
    ;['Clavicle', 'UpperArm', 'Forearm', 'Hand'].forEach((bone, i) => {
      const { x, y, z, w } = list[i]!
      out[`${side}_${bone}`] = side === 'L' ? [x, y, z, w] : [x, -y, -z, w]
    })
    out[`${side}_fingers`] = HANDS[arm.hand ?? CALM_ARM.hand].slice()
  }
  for (const [side, own] of [
    ['L', p.leftFoot],
    ['R', p.rightFoot],
  ] as const) {
    const { x = 0, z = 0, up = 0, yaw = 5, heel = 0, toes = 0 } = own ?? p.feet ?? {}
    const out1 = side === 'L' ? 1 : -1
    out[`${side}_foot`] = [x * out1, z, up, yaw * out1, heel - toes]
  }
  return out
}

type Turns = [upper: Quaternion, fore: Quaternion, hand: Quaternion]

/** Turns of upper arm, forearm and hand of the left arm from angles. The elbow only bends: twisting is the hand's. */
function limbTurns({ upper, fore, wrist }: Arm): Turns {
  const [bend, twist, spread] = fore ?? CALM_ARM.fore
  const turn = ([swing, roll, out]: readonly [number, number, number]) => turnOf([-swing, roll, out])
  return [
    turn(upper ?? CALM_ARM.upper),
    turn([bend, 0, spread]),
    turnOf([0, twist, 0]).multiply(turn(wrist ?? CALM_ARM.wrist)),
  ]
}

const UPPER = ELBOW
const LOWER = WRIST - ELBOW
const basis = (x: Vector3, y: Vector3, z: Vector3) =>
  new Quaternion().setFromRotationMatrix(new Matrix4().makeBasis(x, y, z))

/** Degrees by which a collar bone follows an arm that points forwards. */
const FORWARDS = 14
const COLLAR = new Vector3(SHOULDER[0] - 0.02, 0, 0)

/** The same turns for a shoulder that has gone forwards by degrees: wrist and hand stay where they were. */
function fromShoulder([upper, fore, hand]: Turns, degrees: number): Turns {
  const gone = COLLAR.clone()
    .applyQuaternion(turnOf([0, -degrees, 0]))
    .sub(COLLAR)
  const lower = upper.clone().multiply(fore)
  const joint = new Vector3(0, -UPPER, 0).applyQuaternion(upper)
  const shin = new Vector3(0, -LOWER, 0).applyQuaternion(lower)
  const way = joint.clone().add(shin)
  const long = way.length()
  way.sub(gone)
  // A straight arm stays straight, and its hand goes along.
  const straight = smooth(0.9, 0.985, long / (UPPER + LOWER))
  const distance = Math.min(mix(way.length(), long, straight), (UPPER + LOWER) * 0.998)
  way.normalize()
  const bent = elbowOn(way, distance, new Vector3(0, 0, -0.01).applyQuaternion(upper).add(joint))
  const turned = (from: Vector3, to: Vector3, q: Quaternion) =>
    new Quaternion().setFromUnitVectors(from.clone().normalize(), to.clone().normalize()).multiply(q)
  const upperNow = turned(joint, bent, upper)
  const lowerNow = turned(shin, way.multiplyScalar(distance).sub(bent), lower)
  return [
    upperNow,
    upperNow.clone().invert().multiply(lowerNow),
    lowerNow.clone().invert().multiply(lower).multiply(hand),
  ]
}

/** Where an arm bends whose hand is so far away, on the side to which `pole` points; that is set upright on its way. */
function elbowOn(way: Vector3, distance: number, pole: Vector3): Vector3 {
  pole.addScaledVector(way, -pole.dot(way)).normalize()
  const cos = (UPPER ** 2 + distance ** 2 - LOWER ** 2) / (2 * UPPER * distance)
  return way
    .clone()
    .multiplyScalar(UPPER * cos)
    .addScaledVector(pole, UPPER * Math.sqrt(Math.max(0, 1 - cos * cos)))
}

/** Where neck and head turn, in centimetres. */
const NECK = new Vector3(0, 128.5, -1.2)
const HEAD = new Vector3(0, 133, -1)

/** Takes a hand along with a head that has turned against her chest. */
function withHead(reach: Reach, nod: Quaternion): Reach {
  const turned = (way?: Vec3) => way && (new Vector3(...way).applyQuaternion(nod).toArray() as Vec3)
  const to = new Vector3(...reach.to).sub(HEAD).applyQuaternion(nod)
  to.add(HEAD.clone().sub(NECK).applyQuaternion(new Quaternion().slerp(nod, 0.4))).add(NECK)
  return { ...reach, to: to.toArray() as Vec3, fingers: turned(reach.fingers), palm: turned(reach.palm) }
}

/** The same turns for a hand that has to arrive somewhere. */
function reachFor({ to, by = 'wrist', fingers = [0, 0, 1], palm, elbow = [0.55, -0.8, -0.35] }: Reach): Turns {
  const along = new Vector3(...fingers).normalize()
  const out = new Vector3(...(palm ?? [-1, 0, 0])).negate()
  out.addScaledVector(along, -out.dot(along)).normalize()
  // The hand's own frame: fingers down -y, the back of the hand along x.
  const hand = basis(out, along.clone().negate(), new Vector3().crossVectors(out, along.clone().negate()))
  const target = new Vector3(...to).multiplyScalar(0.01)
  if (by !== 'wrist') target.addScaledVector(along, by === 'tips' ? -0.092 : -0.045)
  if (by === 'palm') target.addScaledVector(out, 0.012)

  const way = target.sub(new Vector3(...SHOULDER))
  const distance = Math.min(way.length(), (UPPER + LOWER) * 0.998)
  way.normalize()
  const pole = new Vector3(...elbow)
  const joint = elbowOn(way, distance, pole)
  const end = way.clone().multiplyScalar(distance)

  // The elbow is a hinge: it bends forwards about its x axis.
  const hinge = new Vector3().crossVectors(way, pole).normalize()
  const limb = (from: Vector3, until: Vector3) => {
    const y = from.clone().sub(until).normalize()
    return basis(hinge, y, new Vector3().crossVectors(hinge, y))
  }
  const upper = limb(new Vector3(), joint)
  const lower = limb(joint, end)
  const wrist = lower.clone().invert().multiply(hand)
  return [upper, upper.clone().invert().multiply(lower), wrist]
}
