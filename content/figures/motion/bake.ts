/*
 * Turns a move, which is a function from phase to pose, into the key tracks that the engine plays.
 * The pose is sampled at even steps into one track per bone and channel, and tears get tracks of
 * their own. Then the loose bones are simulated on top of those tracks and their turns are added.
 * That order matters, because the simulation reads the finished body motion, while nothing in the
 * body reads the loose parts. Eyes, mouth, tears and raised arms are switched by slot tracks,
 * apart from the bones.
 */
import { FigurePose, type PoseTrack } from '../../../src/engine/2d/FigurePose'
import { FigureTrack } from '../../../src/engine/2d/FigureTrack'
import {
  BONE_CHANNELS,
  type BoneChannel,
  type FigureAnimation,
  type FigureBone,
  type KeyTrack,
} from '../../../src/engine/2d/figureFormat'
import { LIMBS, type BodyPose, type Limb, type Move } from './Move'

/** Each takes half of what its forearm bends. */
const ELBOWS: Partial<Record<Limb, string>> = { armN2: 'elbowN', armF2: 'elbowF' }

type Bones = NonNullable<FigureAnimation['bones']>

const round = (value: number, digits = 1) => Number(value.toFixed(digits))

/** Writes a move as tracks, with hair, skirt, ears and tails swinging after the body. */
export function bake(move: Move, bones: FigureBone[]): FigureAnimation {
  // `tracks` is filled in place by each stage. `swing` returns its full result before any turn is
  // stored, so no loose bone steers its own simulation.
  const tracks = bodyTracks(move, bones)
  if (move.tears) addTears(move, tracks)
  for (const [bone, turns] of swing(move, tracks, bones)) tracks[bone] = { ...tracks[bone], rotate: turns }
  const { duration, travel } = move
  return { duration, ...(travel && { travel }), bones: tracks, slots: slotTracks(move) }
}

/** Values of a loop for each channel that moves at all. */
function bodyTracks(move: Move, bones: FigureBone[]): Bones {
  // The last sample lies one step before the end: with 16 steps the phases run from 0 to 0.9375.
  // Phase 1 is the same pose as phase 0, and keeping it too would halt the loop for a step.
  const poses = Array.from({ length: move.steps }, (_, i) => move.pose(i / move.steps))
  const tracks: Bones = {}
  const put = (bone: string, channel: BoneChannel, read: (pose: BodyPose, phase: number) => number, digits = 1) => {
    // Figures differ in their bones, so a channel for a bone that this one lacks is dropped.
    if (!bones.some(({ name }) => name === bone)) return
    const values = poses.map((pose, i) => round(read(pose, i / move.steps), digits))
    const rest = channel.startsWith('scale') ? 1 : 0
    if (values.some((value) => value !== rest)) (tracks[bone] ??= {})[channel] = values
  }

  put('hips', 'x', ({ hips }) => hips[0])
  put('hips', 'y', ({ hips }) => hips[1])
  put('hips', 'rotate', ({ hips }) => hips[2])
  put('chest', 'rotate', ({ chest = 0 }) => chest)
  put('chest', 'scaleY', ({ stretch = 1, breath = 1 }) => stretch * breath, 3)
  put('chest', 'scaleX', ({ stretch = 1 }) => 1 / stretch, 3)
  put('head', 'rotate', ({ head = 0 }) => head)
  for (const [shoulder, side] of [
    ['armN1', -1],
    ['armF1', 1],
  ] as const) {
    put(shoulder, 'x', ({ shrug }) => (shrug ? shrug[0] * side : 0))
    put(shoulder, 'y', ({ shrug }) => (shrug ? -shrug[1] : 0))
  }
  for (const limb of LIMBS) {
    const elbow = ELBOWS[limb]
    // A forearm turn of -30 is written as -15 for the elbow and -15 for the forearm.
    const turn = ({ limbs }: BodyPose) => (limbs[limb] ?? 0) / (elbow ? 2 : 1)
    for (const bone of elbow ? [elbow, limb] : [limb]) put(bone, 'rotate', turn)
  }
  put('legN1', 'scaleY', ({ limbs }) => limbs.legNLength ?? 1, 3)
  put('legF1', 'scaleY', ({ limbs }) => limbs.legFLength ?? 1, 3)
  put('face', 'x', ({ face }) => face[0])
  put('face', 'y', ({ face }) => face[1])
  put('fringe', 'x', ({ face }) => face[0] * 0.45, 2)
  put('fringe', 'y', ({ face }) => face[1] * 0.35, 2)

  // Below 0.8 the wings hang: a width of 0.9 turns `wingN` by 4, but 0.78 gives 8.8 - 20 = -11.2.
  // The switch is sudden, so a move whose width crosses 0.8 makes the wings jump.
  const droop = (wings: number) => (wings < 0.8 ? 20 : 0)
  put('wingN', 'scaleX', ({ wings }) => wings, 3)
  put('wingF', 'scaleX', ({ wings }) => wings ** 1.2, 3)
  put('wingN', 'rotate', ({ wings }) => (1 - wings) * 40 - droop(wings))
  put('wingF', 'rotate', ({ wings }) => (wings - 1) * 40 + droop(wings))

  const sad = move.tears !== undefined
  // Each piece lags the one before by 0.14 of a loop and swings wider, so a wave runs along the
  // three.
  const curl = (size: number, late: number, middle: number) => (_: BodyPose, phase: number) =>
    middle + size * Math.sin((phase - late) * 2 * Math.PI)
  put('cat1', 'rotate', curl(6, 0, sad ? -30 : -24))
  put('cat2', 'rotate', curl(10, 0.14, sad ? 6 : 14))
  put('cat3', 'rotate', curl(16, 0.28, sad ? 30 : 42))
  put('ears', 'scaleY', () => (sad ? 0.82 : 1), 2)
  return tracks
}

/** How a loose part swings: a damped pendulum that the body drags along. */
interface Loose {
  bones: RegExp
  stiffness: number
  damping: number
  /** How much it feels pushes to the side, and falling. */
  push: number
  fall: number
  /** To which side it flies when the body falls. */
  side: -1 | 0 | 1
  /** Share of its parent's turn that it rests at. */
  stick: number
}
const loose = (bones: RegExp, ...numbers: [number, number, number, number, Loose['side'], number]): Loose => {
  const [stiffness, damping, push, fall, side, stick] = numbers
  return { bones, stiffness, damping, push, fall, side, stick }
}
/**
 * A bone belongs to the first row that fits the start of its name; one that fits none does not
 * swing.
 */
const LOOSE = [
  loose(/^back1/, 120, 9, 0.9, 0.1, 0, 0.6),
  loose(/^back2/, 70, 6, 1, 0.1, 0, 0.45),
  loose(/^back3/, 52, 5, 1.1, 0.1, 0, 0.4),
  loose(/^lockN1/, 110, 8, 1, 0.08, 1, 0.5),
  loose(/^lockN2/, 80, 6, 1.2, 0.12, 1, 0.4),
  loose(/^lockF1/, 110, 8, 1, 0.06, -1, 0.5),
  loose(/^lockF2/, 80, 6, 1.2, 0.08, -1, 0.4),
  loose(/^tailN1/, 120, 12, 0.5, 0.12, 1, 0.3),
  loose(/^tailN2/, 95, 11, 0.4, 0.1, 1, 0.45),
  loose(/^tailN3/, 80, 10, 0.35, 0.08, 1, 0.5),
  loose(/^tailF1/, 120, 12, 0.5, 0.12, -1, 0.3),
  loose(/^tailF2/, 95, 11, 0.4, 0.1, -1, 0.45),
  loose(/^tailF3/, 80, 10, 0.35, 0.08, -1, 0.5),
  loose(/^skirtN/, 130, 9, 1, 0.16, 1, 0.5),
  loose(/^skirtF/, 130, 9, 1, 0.16, -1, 0.5),
]

/** The first loops are only for settling: what is kept repeats without a seam. */
const LOOPS = 6
const STEPS_PER_SECOND = 400

/** Simulates the loose bones over some loops and returns their turns in the last one. */
function swing(move: Move, tracks: Bones, bones: FigureBone[]): Map<string, number[]> {
  const pose = new FigurePose(bones)
  const body = resolve(tracks, bones, move.duration)
  const parentOf = bones.map(({ parent }) => bones.findIndex(({ name }) => name === parent))
  const turnOf = (bone: number) => (Math.atan2(pose.world[bone * 6 + 1]!, pose.world[bone * 6]!) * 180) / Math.PI
  const parts = bones.flatMap(({ name }, bone) => {
    const kind = LOOSE.find((one) => one.bones.test(name))
    return kind ? [{ name, bone, kind, turn: 0, speed: 0, x: 0, y: 0, vx: 0, kept: [] as number[] }] : []
  })
  const legs = ['legN1', 'legF1'].map((leg) => bones.findIndex(({ name }) => name === leg))

  // Rounding to whole steps per kept value lets the kept values fall evenly on the loop. A move of
  // 1.2 seconds with 18 steps gets 27 per value and 486 per loop, so `dt` is 1.2 / 486, a little
  // under 1/400.
  const perValue = Math.round((move.duration * STEPS_PER_SECOND) / move.steps)
  const perLoop = perValue * move.steps
  const dt = move.duration / perLoop
  for (let step = 0; step < LOOPS * perLoop; step++) {
    // The loose bones stand at the angles that the last step gave them, whatever their parents do.
    pose.apply(body, (step % perLoop) * dt)
    for (const part of parts) pose.turnTo(part.bone, part.turn - turnOf(parentOf[part.bone]!))
    // `back` is the largest positive leg turn and `front` the most negative one; either is 0 while
    // no leg goes that way.
    const back = Math.max(0, ...legs.map(turnOf))
    const front = Math.min(0, ...legs.map(turnOf))
    for (const part of parts) {
      const { kind, bone, name } = part
      const x = pose.world[bone * 6 + 4]!
      const y = pose.world[bone * 6 + 5]!
      // Speed needs one earlier position and push needs two, so both start at 0; otherwise the
      // first steps would kick every part.
      const vx = step ? (x - part.x) / dt : 0
      const vy = step ? (y - part.y) / dt : 0
      const push = step > 1 ? Math.max(-900, Math.min(900, (vx - part.vx) / dt)) : 0
      Object.assign(part, { x, y, vx })
      let rest = turnOf(parentOf[bone]!) * kind.stick
      // A leg that strides pushes its half of the skirt.
      if (name === 'skirtN') rest += back * 0.4
      if (name === 'skirtF') rest += front * 0.4
      // A spring towards `rest` and a brake. The speed is changed first and the turn then uses the
      // new speed, which helps to keep the swing from growing by itself.
      const pull = -kind.stiffness * (part.turn - rest) - kind.damping * part.speed
      part.speed += (pull + push * kind.push * 0.55 + kind.side * vy * kind.fall * 31.35) * dt
      part.turn += part.speed * dt
      // In the last loop one value falls on each phase that `bodyTracks` sampled, giving
      // `move.steps` values relative to the parent.
      if (step >= (LOOPS - 1) * perLoop && step % perValue === 0) {
        part.kept.push(round(part.turn - turnOf(parentOf[bone]!)))
      }
    }
  }
  return new Map(parts.map(({ name, kept }) => [name, kept]))
}

/**
 * Numbers each channel as the bone's place times the channel count, plus the channel's own place.
 * Scales are marked to multiply, in line with their resting value of 1.
 */
function resolve(tracks: Bones, bones: FigureBone[], duration: number): PoseTrack[] {
  return Object.entries(tracks).flatMap(([bone, channels]) => {
    const index = bones.findIndex(({ name }) => name === bone)
    if (index < 0) return []
    return Object.entries(channels).map(([channel, track]) => ({
      index: index * BONE_CHANNELS.length + BONE_CHANNELS.indexOf(channel as BoneChannel),
      multiplies: channel.startsWith('scale'),
      track: new FigureTrack(track, duration),
    }))
  })
}

function slotTracks({ duration, eyes, mouth, tears, raised = [] }: Move): FigureAnimation['slots'] {
  const slots: NonNullable<FigureAnimation['slots']> = { eyes: { attachment: eyes }, mouth: { attachment: mouth } }
  if (tears) {
    for (const slot of ['streamN', 'streamF']) slots[slot] = { attachment: [[0, 'stream']] }
    // In `cry`, which lasts 1.2 seconds, drops are full at 0.12, begin to fade at 0.744 and are
    // gone at 1.08. Their path ends at that same share, 0.9, so the leap back to the start goes
    // unseen.
    const alpha = { t: [0, duration * 0.1, duration * 0.62, duration * 0.9], v: [0, 1, 1, 0] }
    for (const slot of tears === 'both sides' ? ['tearN', 'tearF'] : ['tearN']) {
      slots[slot] = { attachment: [[0, 'tear']], alpha }
    }
  }
  // A raised arm moves from its usual slot to the `Top` slot; emptying the first keeps it from
  // showing twice.
  for (const side of raised) {
    slots[`arm${side}`] = { attachment: [[0, null]] }
    slots[`arm${side}Top`] = { attachment: [[0, `arm${side}`]] }
  }
  return slots
}

/** Drops that leave the eye, fly outward in a curve and fade. */
function addTears({ duration, tears }: Move, tracks: Bones): void {
  const t = [0, 0.3, 0.6, 0.9].map((share) => round(share * duration, 3))
  const drop = (side: -1 | 1, behind: boolean): Bones[string] => {
    const y: KeyTrack = {
      t,
      v: behind ? [0, -6, 8, 40] : [0, -8, 12, 52],
      c: [
        [0.2, 0.6, 0.5, 1],
        [0.5, 0, 0.8, 0.6],
        [0.3, 0.3, 0.8, 0.8],
      ],
    }
    const grow = { t, v: [0.4, 1, 1, 0.8] }
    return {
      x: { t, v: behind ? [0, -18, -42, -62] : [0, 16 * side, 28 * side, 36 * side] },
      y,
      rotate: { t, v: behind ? [40, 60, 70, 30] : [-30 * side, -50 * side, -16 * side, 0] },
      scaleX: grow,
      scaleY: grow,
    }
  }
  tracks.tearN = drop(-1, tears === 'behind')
  if (tears === 'both sides') tracks.tearF = drop(1, false)
}
