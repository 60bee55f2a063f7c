import { steps } from '../motion/danceSteps'
import type { Step } from '../motion/danceSteps'
import { arm } from '../motion/gestures'
import type { Key, Move } from '../motion/Move'
import { mirrored, pose } from '../motion/Pose'
import type { Arm, Pose } from '../motion/Pose'

/**
 * Dances of two bars of the ball's music. Each starts and ends in the same easy stance, so that it can be danced again
 * and again.
 */
const BEAT = 60 / 150
const BEATS = 8
/** Her joints follow a little late, so they are told a little early. */
const LEAD = 0.05

/** Arms of the modern dances. */
const up: Arm = { upper: [24, 62, 142], fore: [34, 0, 0], hand: 'open' }
const disco: Arm = { upper: [20, 50, 128], fore: [32, 0, 0], hand: 'point' }
const low: Arm = { upper: [20, -30, 26], fore: [30, 0, 0], hand: 'point' }
const punch: Arm = {
  reach: { to: [10, 121, 32], fingers: [0, 0.1, 1], palm: [-0.2, -1, 0], elbow: [0.7, -0.7, 0] },
  hand: 'fist',
}
const guard: Arm = arm.fists
const elbowOut: Arm = {
  reach: { to: [8, 122, 14], fingers: [-1, 0, 0.1], palm: [0, -1, 0.1], elbow: [1, -0.25, 0.25] },
  hand: 'flat',
}
/** Under the other one: at one height, the two would look like one arm from beside her. */
const elbowLow: Arm = { ...elbowOut, reach: { ...elbowOut.reach, to: [8, 114.5, 15.5] } }
const wide: Arm = { upper: [18, 40, 50], fore: [48, 0, 0], wrist: [0, 0, 20], hand: 'dainty' }
const halo: Arm = arm.crown
const roll = (turn: number): Arm => ({
  reach: {
    to: [2, 119 + (turn % 2 ? 6 : -3), 19 + (turn % 2 ? -3 : 3)],
    // The player sees its back and knuckles: from its edge, a gloved fist would be a lump without fingers.
    fingers: [-0.75, turn % 2 ? 0.45 : 0.05, 0.65],
    palm: [-0.5, -0.15, -0.9],
    elbow: [0.9, -0.5, 0],
  },
  hand: 'loose',
})
/** Higher than before a mirror: danced, a sharply bent sleeve would look like a pipe. */
const hair: Arm = {
  ...arm.ear,
  reach: { ...arm.ear.reach, to: [14.5, 158.5, 0], fingers: [-0.75, 0.3, -0.2], palm: [-0.3, -0.9, 0] },
}
const beak: Arm = { upper: [18, 66, 146], fore: [30, 0, 0], wrist: [0, 0, -55], hand: 'pinch' }
const tail: Arm = { upper: [-26, 0, 30], fore: [28, 0, 0], wrist: [0, 0, 46], hand: 'fan' }

const { hip, skirt, heart, wing, wave, cheek, victory, offer, high, round, pray, mouth, towards, back } = arm

const easy: Pose = { body: [0, -5, 0], chest: [-3, 0, 0], head: [-2, 0, 0], arms: skirt, feet: { x: 1, yaw: 12 } }

/**
 * One beat: a step, then the arm on its side and, if it differs, the other one. A step goes to her left, with "~" to her
 * right; "*" marks the beat that the dance's picture shows.
 */
type Beat = [step: `${keyof typeof steps}${'' | '~'}${'' | '*'}`, near: Arm, far?: Arm]

export interface Dance extends Move {
  /** Seconds at which it looks most like itself. */
  highlight: number
}

function dance(...beats: Beat[]): Dance {
  const keys: Key[] = [[0, easy]]
  let highlight = 0
  beats.forEach(([name, left, right = left], i) => {
    const step: Step = steps[name.replace(/[~*]/g, '') as keyof typeof steps]
    const whole = (legs: Pose) => (name.includes('~') ? mirrored : pose)(pose(legs, { left, right }))
    const easing = step.flows ? 'even' : 'soft'
    keys.push([(i + 0.5) * BEAT - LEAD, whole(step.way), easing], [(i + 1) * BEAT - LEAD, whole(step.beat), easing])
    const isJump = (step.way.body?.[1] ?? 0) > 8
    if (name.includes('*')) highlight = (i + (isJump ? 0.6 : 1.05)) * BEAT
  })
  keys.push([(BEATS - 0.5) * BEAT - LEAD, pose(easy, { body: [0, 0, 0] })], [BEATS * BEAT - 2 * LEAD, easy])
  return { duration: BEATS * BEAT, energy: 2.2, life: 0.3, keys, highlight }
}

// prettier-ignore
const modern = [
  dance(['out*', wave, hip], ['close', up, hip], ['back', hip], ['home', hip, up], ['dip', guard], ['hop', high], ['sway', hip]),
  dance(['point*', low, disco], ['cross', hip, low], ['point', low, disco], ['point~', low, disco], ['cross~', hip, low], ['turn', guard], ['land', hip, disco]),
  dance(['dip', guard], ['astride', wide], ['hop', wide], ['star*', up], ['knee', guard], ['knee~', guard], ['point', up, hip]),
  dance(['twist', roll(0), roll(1)], ['twist~', roll(0), roll(1)], ['twist', roll(0), roll(1)], ['twist~', roll(0), roll(1)], ['whirl', guard], ['about', guard], ['heel*', offer, up]),
  dance(['knee', hip], ['kick*', hip, up], ['knee~', hip], ['kick~', hip, up], ['turn', skirt], ['land', skirt], ['curtsy', skirt]),
  dance(['out~', wave], ['close~', wave, hip], ['back~', wave], ['home~', hip, wave], ['flick*', wave, heart], ['dip', heart], ['hop', wave]),
  dance(['forth', guard, punch], ['retire', guard], ['forth~', guard, punch], ['retire~', guard], ['kick*', guard, up], ['dip', guard], ['star', up]),
  dance(['sway', hair, hip], ['sway~', hair, hip], ['forth', hair, hip], ['retire', hip], ['turn', halo], ['land', hip, hair], ['point*', hip, hair]),
  dance(['dip', cheek], ['hop*', cheek], ['hop', wing], ['flick', wing], ['flick~', wing], ['whirl', wing], ['about', cheek]),
  dance(['point', wide, round], ['turn', halo], ['land*', wide, halo], ['dip', round], ['leap', wide, high], ['turn~', halo], ['land~', wide, halo]),
  dance(['heel*', offer, hip], ['cross', heart, hip], ['heel~', offer, hip], ['cross~', heart, hip], ['turn', skirt], ['land', offer], ['curtsy', heart, skirt]),
  dance(['knee*', hip, victory], ['point', victory, hip], ['knee~', hip, victory], ['point~', victory, hip], ['dip', guard], ['star', up], ['flick', victory]),
  dance(['out', elbowOut, elbowLow], ['close', wide, elbowOut], ['back', elbowLow, low], ['home*', elbowOut, disco], ['whirl~', elbowOut, elbowLow], ['about~', elbowOut, elbowLow], ['astride', low]),
  dance(['dip', back], ['leap*', high, back], ['leap~', high, back], ['forth', pray], ['retire', pray], ['turn', pray], ['land', high]),
  dance(['out~', up, low], ['close~*', halo, low], ['back~', low, up], ['home~', low, halo], ['turn~', halo], ['land~', halo], ['kick', wide, halo]),
  dance(['forth', mouth, hip], ['retire', towards, hip], ['twist', mouth], ['twist~', towards], ['hop', heart], ['flick~*', wide, mouth], ['sway', heart]),
  dance(['cross', skirt], ['point', skirt], ['cross~', skirt], ['point~', skirt], ['turn', wide], ['land', wide], ['curtsy*', skirt]),
  dance(['astride', wing], ['whirl', guard], ['about', guard], ['kick', low, disco], ['kick~*', low, disco], ['dip', back], ['star', disco]),
  dance(['turn', round], ['land', wide], ['dip', round], ['leap~*', wide, halo], ['turn~', halo], ['land~', wide], ['curtsy~', wide, heart]),
]

// prettier-ignore
export const dances: Record<string, Dance> = {
  ...Object.fromEntries(modern.map((move, i) => [`dance_xiandai-dance_xiandai${String(i + 1).padStart(2, '0')}`, move])),
  /** The peacock: one hand is its head, the other arm spreads the tail. */
  'kongquewu-kongquewu': dance(['preen', beak, tail], ['preen*', beak, tail], ['glide', beak, tail], ['round', halo], ['face', halo], ['hop', halo], ['preen~', beak, tail]),
}
