import { Bone, Matrix4 } from 'three'
import type { Vec3 } from './shape/vector'

/**
 * The doll's bones and sockets: places in the room (metres, rest pose) and who hangs on whom. Every limb hangs along its
 * own -y; only the arms carry a rest turn, so that angles read alike for arms and legs (x swings, y twists, z spreads).
 */

/** The head is this much larger than its drawing in face millimetres, grown about the socket "Guadian_toufa". */
export const HEAD_SCALE = 1.18
export const HEAD_SOCKET: Vec3 = [0, 1.37, 0]

/** How far the arms hang from the body at rest. */
export const ARM_TURN = (40 * Math.PI) / 180
export const SHOULDER: Vec3 = [0.115, 1.27, -0.005]
/** Metres down the arm. */
export const ELBOW = 0.205
export const WRIST = 0.395

const SIN = Math.sin(ARM_TURN)
const COS = Math.cos(ARM_TURN)

/** A place by the left arm: metres down from the shoulder, outwards and forwards. */
export const alongArm = (down: number, out = 0, forward = 0): Vec3 => [
  SHOULDER[0] + down * SIN + out * COS,
  SHOULDER[1] - down * COS + out * SIN,
  SHOULDER[2] + forward,
]

/** A place in the left hand's own frame: x out of its back, y up the arm, z towards the thumb. */
export const inHand = ([x, y, z]: Vec3): Vec3 => alongArm(WRIST - y, x, z)

export interface Finger {
  bone: string
  /** From the palm over two knuckles to the tip, in the hand's frame, and the radius at each. */
  points: [Vec3, Vec3, Vec3, Vec3]
  radii: [number, number, number, number]
}

/** Thumb to little finger; the last two share their bones. */
export const FINGERS: Finger[] = [
  {
    bone: 'Finger0',
    points: [
      [-0.001, -0.012, 0.004],
      [-0.007, -0.0275, 0.023],
      [-0.0105, -0.0405, 0.0305],
      [-0.0135, -0.0535, 0.0335],
    ],
    radii: [0.007, 0.0063, 0.0053, 0.004],
  },
  {
    bone: 'Finger1',
    points: [
      [0, -0.028, 0.012],
      [0.0005, -0.051, 0.0148],
      [-0.0015, -0.073, 0.016],
      [-0.0065, -0.0935, 0.0163],
    ],
    radii: [0.0062, 0.0055, 0.0047, 0.0035],
  },
  {
    bone: 'Finger2',
    points: [
      [0, -0.028, 0.0035],
      [0.001, -0.053, 0.004],
      [-0.0015, -0.078, 0.0042],
      [-0.008, -0.1005, 0.004],
    ],
    radii: [0.0062, 0.0056, 0.0048, 0.0036],
  },
  {
    bone: 'Finger3',
    points: [
      [0, -0.028, -0.005],
      [0.0005, -0.0505, -0.0068],
      [-0.0025, -0.073, -0.0078],
      [-0.0095, -0.0955, -0.0082],
    ],
    radii: [0.006, 0.0053, 0.0046, 0.0034],
  },
  {
    bone: 'Finger3',
    points: [
      [-0.001, -0.026, -0.0125],
      [-0.001, -0.0485, -0.017],
      [-0.004, -0.069, -0.0192],
      [-0.01, -0.0835, -0.0205],
    ],
    radii: [0.0054, 0.0046, 0.004, 0.003],
  },
]

/** Between the knuckles of the fingers that share a bone: these lie side by side, or a fist would break the shorter one. */
function knuckle(bone: string, joint: 1 | 2): Vec3 {
  const places = FINGERS.filter((finger) => finger.bone === bone).map(({ points }) => points[joint])
  return inHand([0, 1, 2].map((k) => places.reduce((sum, place) => sum + place[k]!, 0) / places.length) as Vec3)
}

interface Joint {
  name: string
  parent: string | null
  at: Vec3
  /** Turn about z at rest. */
  turn?: number
  /** What sockets turn beyond that: degrees about x, then y. */
  grip?: [x: number, y: number]
}

const MIDDLE: Joint[] = [
  { name: 'Bip001', parent: null, at: [0, 0.92, 0] },
  { name: 'Bip001_Pelvis', parent: 'Bip001', at: [0, 0.92, 0] },
  // Legs and skirts share a node of their own, so that what swings below it never reaches the hair.
  { name: 'Bip001_Hips', parent: 'Bip001_Pelvis', at: [0, 0.92, 0] },
  { name: 'Bip001_Spine', parent: 'Bip001_Pelvis', at: [0, 1, 0.002] },
  { name: 'Bip001_Spine1', parent: 'Bip001_Spine', at: [0, 1.12, 0] },
  { name: 'Bip001_Neck', parent: 'Bip001_Spine1', at: [0, 1.285, -0.012] },
  { name: 'Bip001_Head', parent: 'Bip001_Neck', at: [0, 1.33, -0.01] },
]

const SIDE: Joint[] = [
  { name: 'Clavicle', parent: 'Bip001_Spine1', at: [0.02, 1.272, -0.006] },
  { name: 'Shoulder', parent: 'Clavicle', at: SHOULDER, turn: ARM_TURN / 2 },
  { name: 'UpperArm', parent: 'Clavicle', at: SHOULDER, turn: ARM_TURN },
  { name: 'Elbow', parent: 'UpperArm', at: alongArm(ELBOW), turn: ARM_TURN },
  { name: 'Forearm', parent: 'UpperArm', at: alongArm(ELBOW), turn: ARM_TURN },
  // Takes half of the hand's twist, or the wrist looks wrung.
  { name: 'ForeTwist', parent: 'Forearm', at: alongArm(0.3), turn: ARM_TURN },
  { name: 'Hand', parent: 'Forearm', at: alongArm(WRIST), turn: ARM_TURN },
  ...FINGERS.slice(0, 4).flatMap(({ bone }) => [
    { name: bone, parent: 'Hand', at: knuckle(bone, 1), turn: ARM_TURN },
    { name: `${bone}1`, parent: bone, at: knuckle(bone, 2), turn: ARM_TURN },
  ]),
  { name: 'Thigh', parent: 'Bip001_Hips', at: [0.055, 0.885, 0] },
  { name: 'Knee', parent: 'Thigh', at: [0.051, 0.46, 0.004] },
  { name: 'Calf', parent: 'Thigh', at: [0.051, 0.46, 0.004] },
  { name: 'Foot', parent: 'Calf', at: [0.048, 0.08, -0.014] },
  { name: 'Toe', parent: 'Foot', at: [0.051, 0.016, 0.052] },
]

/** These make half of another joint's turn, or the skin would fold into the joint. */
export const HALVES: Record<string, string> = Object.fromEntries(
  ['L', 'R'].flatMap((side) =>
    [
      ['Shoulder', 'UpperArm'],
      ['Elbow', 'Forearm'],
      ['Knee', 'Calf'],
    ].map((pair) => pair.map((name) => `Bip001_${side}_${name}`)),
  ),
)

/** Places where things hang. Items of the wardrobe name them in their tables. */
const SOCKETS: Joint[] = [
  { name: 'Guadian_beibu', parent: 'Bip001_Spine1', at: [0, 1.2, -0.056] },
  { name: 'Guadian_jingshi', parent: 'Bip001_Neck', at: [0, 1.285, -0.012] },
  { name: 'Guadian_zuobi1', parent: 'Bip001_L_UpperArm', at: alongArm(0.1), turn: ARM_TURN },
  { name: 'Guadian_handl', parent: 'Bip001_L_Hand', at: inHand([-0.012, -0.05, 0.004]), turn: ARM_TURN },
]

/** Right-hand sockets, given on the left side: palm, wand and mirror, whose handles stand up out of the fist. */
const RIGHT_SOCKETS: Joint[] = [
  { name: 'Guadian_handr', parent: 'Hand', at: inHand([-0.012, -0.05, 0.004]), turn: ARM_TURN },
  { name: 'Guadian_mofabang', parent: 'Hand', at: inHand([-0.014, -0.048, 0.004]), turn: ARM_TURN, grip: [90, 0] },
  { name: 'Guadian_jingzi', parent: 'Hand', at: inHand([-0.014, -0.048, 0.004]), turn: ARM_TURN, grip: [90, 90] },
]

/**
 * Centres of spheres that push hair ("PZH_") and skirts ("PZD_") away. Of the skirt's, 1 to 3 go down each leg and 4 to 6
 * are put between the legs while the game runs.
 */
const COLLIDERS: Joint[] = [
  { name: 'PZH_neck', parent: 'Bip001_Neck', at: [0, 1.3, -0.012] },
  { name: 'PZH_chest', parent: 'Bip001_Spine1', at: [0, 1.19, 0.03] },
  { name: 'PZH_back', parent: 'Bip001_Spine1', at: [0, 1.19, -0.03] },
  { name: 'PZD_4', parent: 'Bip001_Hips', at: [0, 0.785, 0] },
  { name: 'PZD_5', parent: 'Bip001_Hips', at: [0, 0.605, 0] },
  { name: 'PZD_6', parent: 'Bip001_Hips', at: [0, 0.31, 0] },
]
const SIDE_COLLIDERS: Joint[] = [
  { name: 'PZH_shoulder', parent: 'UpperArm', at: SHOULDER },
  { name: 'PZD_1', parent: 'Thigh', at: [0.054, 0.785, 0] },
  { name: 'PZD_2', parent: 'Thigh', at: [0.052, 0.605, 0.002] },
  { name: 'PZD_3', parent: 'Calf', at: [0.05, 0.31, -0.004] },
]

const flipped = ([x, y, z]: Vec3): Vec3 => [-x, y, z]

function joints(headSocket: string): Joint[] {
  const list: Joint[] = [...MIDDLE, { name: headSocket, parent: 'Bip001_Head', at: HEAD_SOCKET }]
  for (const side of ['L', 'R'] as const) {
    const left = side === 'L'
    const place = (joint: Joint, name: string): Joint => ({
      name,
      parent: joint.parent!.startsWith('Bip001') ? joint.parent : `Bip001_${side}_${joint.parent}`,
      at: left ? joint.at : flipped(joint.at),
      turn: (joint.turn ?? 0) * (left ? 1 : -1),
      ...(joint.grip && { grip: joint.grip }),
    })
    for (const joint of SIDE) list.push(place(joint, `Bip001_${side}_${joint.name}`))
    for (const joint of SIDE_COLLIDERS) list.push(place(joint, `${joint.name}_${side}`))
    FINGERS.forEach(({ bone, points }, i) => {
      const tip = { name: '', parent: `${bone}1`, at: inHand(points[3]), turn: ARM_TURN }
      list.push(place(tip, `nail_${side.toLowerCase()}_${i}`))
    })
    if (!left) for (const joint of RIGHT_SOCKETS) list.push(place(joint, joint.name))
  }
  return [...list, ...SOCKETS, ...COLLIDERS]
}

/** Bones by name, with their rest places in the room; more can be added for hair, skirts and ribbons. */
export class Skeleton {
  readonly root: Bone
  readonly bones: Record<string, Bone> = {}
  /** Rest places in the room. */
  readonly rest: Record<string, Matrix4> = {}

  /** Customers and guests carry their head on "toufa_guadian", the player's doll on "Guadian_toufa". */
  constructor({ headSocket = 'Guadian_toufa' } = {}) {
    for (const { name, parent, at, turn, grip } of joints(headSocket)) this.add(name, parent, at, turn, grip)
    this.root = this.bones.Bip001!
  }

  /** Adds a bone at a place in the room. Chains that swing have single children only. */
  add(name: string, parent: string | null, at: Vec3, turn = 0, [x, y]: [number, number] = [0, 0]): Bone {
    if (this.bones[name]) throw new Error(`The skeleton already has a bone "${name}"`)
    const bone = new Bone()
    bone.name = name
    bone.rotation.order = 'ZXY'
    const rest = new Matrix4().makeRotationZ(turn)
    if (x || y)
      rest
        .multiply(new Matrix4().makeRotationX((x * Math.PI) / 180))
        .multiply(new Matrix4().makeRotationY((y * Math.PI) / 180))
    rest.setPosition(...at)
    const local = rest.clone()
    if (parent) {
      const above = this.bones[parent]
      if (!above) throw new Error(`Bone "${name}" hangs on "${parent}", which the skeleton does not have`)
      local.premultiply(this.rest[parent]!.clone().invert())
      above.add(bone)
    }
    local.decompose(bone.position, bone.quaternion, bone.scale)
    this.rest[name] = rest
    this.bones[name] = bone
    return bone
  }

  /** The way to a bone from a model's root, as the tables of swinging chains want it: "Bip001/Bip001_Pelvis/...". */
  route(name: string): string {
    const names: string[] = []
    for (let bone = this.bones[name]; bone; bone = this.bones[bone.parent?.name ?? '']) names.unshift(bone.name)
    return names.join('/')
  }
}
