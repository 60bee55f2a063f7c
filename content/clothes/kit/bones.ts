import { add3, clamp, girth, length3, mix, mixWeights, smooth, weightsAt } from '../../doll'
import type { Vec3, Weights } from '../../doll'

const TURN = Math.PI * 2

/** How a chain swings; what is left out has the usual values of the 3D configuration. */
export interface Swing {
  /** Share of the way to its place that a bone goes in a frame. */
  df?: number
  /** How far it may lag behind, in metres. */
  dl?: number
  /** Metres by which it is drawn down. More than the bone is long, and it hangs straight however its parent turns. */
  gravity?: number
  /** Radii of the spheres along each leg that push it away. */
  c1s?: number
  c2s?: number
  c3s?: number
}

/**
 * Bones that swing, one below the other. The first one only holds the others; one called "led" is turned by the game as far
 * as her legs push the cloth (`OverLegs`).
 */
export interface Chain {
  parent: string
  swing?: Swing
  joints: { name: string; at: Vec3 }[]
}

/** How cloth hangs: which bones carry a place, and the chains for that. */
export interface Hang {
  /** What should carry a place, by however many bones. */
  wanted: (angle: number, y: number) => Weights
  weigh: (angle: number, y: number) => Weights
  chains: Chain[]
}

/** From so long on, metres, a skirt is a gown and bends with her knees, whose height this is. */
export const GOWN = 0.6
export const KNEE = 0.46

/** Metres by which a gown follows the turn of a thigh at most, for each radian. */
const BOW = 0.5

/** Wide cloth is led a little further than it is told, or a lifted knee comes through it. */
const KNEE_ROOM = 1.1

/** Height of the joints in which her thighs turn, half a thigh's breadth, and the radians by which a dance lifts one. */
export const JOINT = 0.885
const THIGH = 0.06
const LIFT = 0.82
/** In a gown that ends below this height she takes small steps. */
const TO_FLOOR = 0.3
const SMALL_LIFT = 0.45

/** How far a gown has to go with her legs: below a wide one a thigh rises long before it touches it. */
function pushed(top: number, long: number, out: number) {
  const y = Math.max(top - long, KNEE)
  const [away, down] = [0.08 + (out * (top - y)) / long, JOINT - y]
  const free = Math.atan2(away, down) - THIGH / Math.hypot(away, down)
  // Its chains take over so much that only about the square of this reaches the hem.
  const lift = top - long < TO_FLOOR ? SMALL_LIFT : LIFT
  return Math.sqrt(2.3 * clamp(1 - free / lift))
}

/** What begins higher hangs from her chest past her waist, and doesn't bend there with her. */
const CHEST = 1.1

/** Cloth that stands off by itself has left her waist here, and only below makes way for a lifted thigh. */
const HALF = 0.5

export interface HangOptions {
  /** Unique among all that can be worn together: bones of one name are one bone. */
  name: string
  top: number
  long: number
  /** The same in front, where it may be shorter. */
  front?: number
  /** How much wider the hem is than the hips. */
  out: number
  /** The same of its widest place, where that is not the hem. */
  widest?: number
  /**
   * Share by which a gown goes with her legs: 1 for a narrow one, less than .8 for what stands off by itself. Left out, the
   * cloth is laid over them while the game runs, as all short skirts are.
   */
  follow?: number
  count?: number
}

/** How far behind her a place of a narrow gown is: evenly more from front to back, or prints beside her are drawn out. */
const behind = (angle: number) => 0.5 - 0.5 * Math.cos(angle)

/**
 * Goes with both legs as narrow cloth does, softly from one to the other; `soft` is 1 for the widest. `even` cloth is
 * drawn out alike all over its front, and with it what is printed there. A gown is pressed together less where her legs
 * cross, for round her knees both lead it nearly alike, and bends in a long curve over them: none is seen that could
 * come through. Her calves take nothing of it along, or it would have a corner behind each bent knee.
 */
export function legWeights(angle: number, y: number, soft = 0.45, even = false, gown = false): Weights {
  const way = clamp(0.5 + Math.sin(angle) / (even ? 1.7 : soft * 2))
  const near = mix(way, smooth(0, 1, way), even ? 0.25 : gown ? 0.2 : 1)
  const left = gown && !even ? mix(0.5, near, mix(0.3, 0.8, smooth(KNEE, 0.08, y))) : near
  const calf = gown ? 0 : smooth(KNEE + 0.07, KNEE - 0.07, y)
  return {
    Bip001_L_Thigh: left * (1 - calf),
    Bip001_R_Thigh: (1 - left) * (1 - calf),
    Bip001_L_Calf: left * calf,
    Bip001_R_Calf: (1 - left) * calf,
  }
}

/**
 * Share of a thigh's turn that reaches a gown at a height: it hangs from her knees in one long bow. The back of a narrow
 * one falls from her seat to her heels, past the hollows of her knees.
 */
const gownHangs = (y: number, back: number) =>
  mix((1 + (Math.max(0, JOINT - y) / BOW) ** 4) ** -0.25, 0.45 * smooth(0, 0.9, y), back)

/** Grows evenly and ends at 1 in a round bend: with a corner there, a lifted skirt broke like folded card. */
const eased = (share: number) => {
  const near = clamp((share - 1 + ROUND) / (2 * ROUND))
  return clamp(Math.min(share, 1 - ROUND) + ROUND * (2 * near - near * near))
}
const ROUND = 0.35

/** Metres by which two bones may draw a place at a height apart. */
function apart(a: string, b: string, y: number): number {
  const swinging = [a, b].filter((bone) => bone.startsWith('qunbai')).length
  if (swinging === 2) return 0.04
  if (swinging) return [a, b].some((bone) => ['Bip001_Pelvis', 'Bip001_Hips'].includes(bone)) ? 0.08 : 0.3
  // Below her waist her back hardly bends. Held by it, a gown from her chest began to swing all at once, with a kink.
  if (a + b === 'Bip001_SpineBip001_Hips') return 0.03
  return a.slice(0, 9) === b.slice(0, 9) ? 0.05 + Math.abs(y - KNEE) : 0.3
}

/**
 * Graphics cards know four bones for a place. The others' shares go to the bones that move most like them: left out,
 * they would be missing from one line of points to the next, and stripes had a step there.
 */
function fourBones(weights: Weights, y: number): Weights {
  const left = Object.entries(weights).filter(([, share]) => share > 0.002)
  while (left.length > 4) {
    let [least, from, to] = [Infinity, 0, 0]
    left.forEach(([a, share], i) =>
      left.forEach(([b], k) => {
        const cost = share * apart(a, b, y)
        if (i !== k && cost < least) [least, from, to] = [cost, i, k]
      }),
    )
    left[to]![1] += left[from]![1]
    left.splice(from, 1)
  }
  return Object.fromEntries(left)
}

/**
 * The same for prints: all bones give up the share of the fifth. Wherever another one becomes the least, both are at
 * nothing, and no picture is torn between two columns of points. The folds of a wide gown would wave.
 */
function fourEvenly(weights: Weights): Weights {
  const shares = Object.entries(weights).sort(([, a], [, b]) => b - a)
  const fifth = shares[4]?.[1] ?? 0
  const left = shares.slice(0, 4).filter(([, share]) => share - fifth > 0.002)
  const sum = left.reduce((all, [, share]) => all + share - fifth, 0)
  return Object.fromEntries(left.map(([bone, share]) => [bone, (share - fifth) / sum]))
}

/** Where the two bones of each chain lie, in shares of the way down; only the lower one swings. */
const JOINTS = [0.12, 0.85] as const
/** Shares of the way down between which a led skirt leaves her waist; a lifted one bends there, below its belt. */
const BENDS = [0.03, 0.2] as const
/** A skirt that is at least so many times as wide as its hem is a ball. */
const BALL = 1.6
/** How wide it is in front beside its width at her sides. */
const SQUASH = 0.88

/** Both ends of closed cloth must get the very same bones, or a crack opens between them. */
const closed = (angle: number) => {
  const turned = ((angle % TURN) + TURN) % TURN
  return turned > TURN - 1e-6 ? 0 : turned
}

/**
 * Chains round the hips that carry a skirt. Graphics cards know four bones for a place, and where more of them matter,
 * stripes have kinks and pleats crumple. So pelvis, legs and chains take turns on the way down a gown. A short skirt hangs
 * on its chains alone, and the game turns these as her legs push them: over a thigh it bends in one round curve.
 */
export function hang({ name, top, long, front = long, out, widest = out, follow = 0, count = 8 }: HangOptions): Hang {
  const isLed = !follow && long <= GOWN
  // Below her waist it is at once as wide as its hem. Turned further in, it would rise there and fold over itself.
  const isBall = isLed && widest > BALL * out
  const chains = Array.from({ length: count }, (_, i): Chain => {
    const angle = (i / count) * TURN
    const r = girth(Math.min(top, 0.97), angle)
    // The slope of a led chain tells the game how soon a thigh touches it.
    const wide = isLed ? out * mix(SQUASH, 1, Math.sin(angle) ** 2) : out
    return {
      parent: 'Bip001_Hips',
      joints: JOINTS.map((depth, level) => {
        const away = r + wide * (isBall ? 1 : depth)
        return {
          name: `qunbai_${name}_${i}_${isLed && !level ? 'led' : level}`,
          at: [Math.sin(angle) * away, top - long * depth, Math.cos(angle) * away],
        }
      }),
    }
  })
  const swing = { df: 0.3, dl: long > 0.45 ? 0.06 : 0.035, ...roomForLegs(chains, isLed ? THIGHS : undefined) }
  // Narrow gowns go with her legs alone, and hang by one more bone, which the game keeps over her feet (`OverFeet`). Her
  // knees, which come through such cloth, are hidden below it.
  const even = follow >= 0.95
  const feet = `qunbai_${name}_feet`
  if (even) chains.push({ parent: 'Bip001_Hips', joints: [{ name: feet, at: [0, JOINT, 0] }] })
  for (const chain of chains) chain.swing = swing
  /** What carries a place of the two chains beside it; `soft` is 1 where it changes softly from one to the next. */
  const hung = (angle: number, level: string | number, soft: number): Weights => {
    const place = (angle / TURN) * count
    const i = Math.floor(place)
    const t = mix(place - i, smooth(0, 1, place - i), soft)
    return { [`qunbai_${name}_${i % count}_${level}`]: 1 - t, [`qunbai_${name}_${(i + 1) % count}_${level}`]: t }
  }
  if (isLed) {
    // Before her knees a hem that swings late would let them come through in a quick dance.
    const steady = 0.85 * smooth(0.66, 0.57, top - long)
    const weigh = (around: number, y: number): Weights => {
      const angle = closed(around)
      const depth = clamp((top - y) / long)
      const held = hung(angle, 'led', 0.5)
      const swinging = 1 - steady * smooth(-0.3, 0.6, Math.cos(angle))
      if (depth > BENDS[1])
        return mixWeights(held, hung(angle, 1, 0.5), (swinging * (depth - BENDS[1])) / (1 - BENDS[1]))
      return mixWeights(weightsAt([0, Math.max(y, 0.95), 0], { armless: true }), held, smooth(...BENDS, depth))
    }
    return { wanted: weigh, weigh: (angle, y) => fourBones(weigh(angle, y), y), chains }
  }
  // Wide cloth would lie over itself in front whenever her feet come close together.
  const soft = mix(0.45, 1, smooth(0, 0.2, widest))
  // In front it rises with a knee, early on the way down: where that began late, it had a hump above a lifted one.
  const hips = Math.min(top, 1.01)
  const whole = long + hips - top
  const risen = even ? 0.4 : 0.28
  const most = Math.min(1, KNEE_ROOM * follow, pushed(top, long, out))
  /** Share of the way down from which cloth swings freely. */
  const free = front > 0.45 ? 0.55 : 0.85
  const wanted = (around: number, y: number): Weights => {
    const angle = closed(around)
    // Above the hips it is part of the bodice.
    const trunkAt = (y: number) => weightsAt([0, y, 0], { armless: true })
    // What begins higher falls straight past it: her pelvis tilts as she stands, and its pleats would wave.
    const waist =
      top > CHEST
        ? mixWeights(
            mixWeights(trunkAt(top), { Bip001_Spine: 1 }, smooth(top, top - 0.08, y)),
            { Bip001_Hips: 1 },
            eased((top - y) / (top - 0.9)),
          )
        : trunkAt(Math.max(y, 0.95))
    const depth = clamp((top - y) / long)
    const below = top > CHEST ? smooth(1.06, 0.86, y) : smooth(0.985, 0.92, y)
    if (!below) return waist
    // Wide cloth behind her stays when a knee comes forward; narrow cloth goes with it all round.
    const legs = follow < 0.95 ? most * smooth(-0.9, 0.6, Math.cos(angle)) : 1
    // Nearly straight on, or prints half way down are crushed.
    const lifted = eased((hips - y) / whole / risen)
    const byLegs = legs * below * mix(lifted, smooth(0, 1, lifted), 0.3) * gownHangs(y, even ? behind(angle) : 0)

    const chain = hung(angle, 1, 1)
    if (follow && follow < 0.8) {
      const making = follow * smooth(HALF, 1, depth) * smooth(-0.3, 0.7, Math.cos(angle))
      return mixWeights(mixWeights(waist, chain, below * eased(depth / HALF)), legWeights(angle, y, soft), making)
    }
    // Evenly more down to the first bone: a quicker change would dent the cloth when she moves, and crush its prints.
    const swinging = below * clamp(depth / free) * (1 - legs * 0.8)
    // Lower down, what neither swings nor goes with the legs swings too.
    const led = even ? byLegs : (1 - swinging) * byLegs
    const freed = even ? 0 : mix(swinging, 1 - led, smooth(0.25 * free, 0.9 * free, depth))
    // In front of both legs nothing swings where her pelvis matters, too.
    const between = clamp(0.5 + Math.sin(angle) / (soft * 2))
    const both = Math.min(1, 6 * between * (1 - between)) * smooth(-0.3, 0.1, Math.cos(angle))
    // Gradually: taken over by the chains at once, stripes and the edges of aprons would have a kink there.
    const hipped = smooth(0, 0.8, 1 - led - freed)
    const byChain = freed * (1 - both * hipped)
    // Her legs lead it as far in front as at its sides, or all stripes there would have a kink below the hips.
    const held = even ? mixWeights(waist, { [feet]: 1 }, smooth(0.985, 0.75, y)) : waist
    const still = led
      ? mixWeights(held, legWeights(angle, y, soft, even, true), Math.min(1, led / (1 - byChain)))
      : held
    return mixWeights(still, chain, byChain)
  }
  const weigh = (angle: number, y: number) => (even ? fourEvenly(wanted(angle, y)) : fourBones(wanted(angle, y), y))
  return { wanted, weigh, chains }
}

/** Places of the spheres down the left leg. */
const SPHERES: Vec3[] = [
  [0.054, 0.785, 0],
  [0.052, 0.605, 0.002],
  [0.05, 0.31, -0.004],
]
/** A bone has a radius of its own against them, and some air. */
const BONE = 0.03 + 0.02

/** Larger ones than her thighs would push dents into a skirt that makes way for these by itself. */
const THIGHS = 0.035

/** Spheres as large as they can be without touching the cloth while she stands: only a lifted leg pushes it. */
function roomForLegs(chains: Chain[], most = 0.15) {
  const swinging = chains.flatMap(({ joints }) => joints.slice(1))
  const [c1s, c2s, c3s] = SPHERES.map((sphere) => {
    const near = Math.min(...swinging.map(({ at }) => length3(add3(at, sphere, -1))))
    return +clamp(near - BONE, 0.03, most).toFixed(3)
  })
  return { c1s, c2s, c3s }
}

/** A chain for what hangs or stands off by itself: ribbons, wings, tails. Weights follow from the share of its length. */
export function tail(name: string, parent: string, joints: Vec3[]) {
  const chain: Chain = { parent, joints: joints.map((at, i) => ({ name: `${name}_${i}`, at })) }
  const last = joints.length - 1
  const weigh = (share: number): Weights => {
    const place = clamp(share) * last
    const i = Math.min(last - 1, Math.floor(place))
    const t = place - i
    return { [`${name}_${i}`]: 1 - t, [`${name}_${i + 1}`]: t }
  }
  return { chain, weigh }
}

/** The same chain on her other side. */
export const opposite = ({ joints, parent, ...rest }: Chain): Chain => ({
  ...rest,
  parent: parent.replace('_L_', '_R_'),
  joints: joints.map(({ name, at }) => ({ name: name.replace(/_l(?=_)/, '_r'), at: [-at[0], at[1], at[2]] })),
})
