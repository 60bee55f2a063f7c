/*
 * Describes the moves of students and hostess as functions of a phase from 0 to 1, made of sine
 * waves and of smoothly read tables. Each `pose` works out the hips first, because `stand` needs
 * them to find leg angles that keep the feet in place; where a hand has to reach a spot, `hand`
 * finds the arm's angles. A move loops without a jump only while every wave runs a whole number of
 * times in it.
 */
import type { Move } from './Move'
import { hand, stand, type Foot } from './reach'

/** Numbers over one loop, evenly spaced and read smoothly; `late` is how much later in the loop they come. */
const table =
  (...values: number[]) =>
  (phase: number, late = 0): number => {
    const count = values.length
    // The double remainder brings negative phases into range: phase 0 with `late` 0.04 reads at
    // 0.96.
    const place = ((((phase - late) % 1) + 1) % 1) * count
    const i = Math.floor(place)
    const f = place - i
    const [a, b, c, d] = [i + count - 1, i, i + 1, i + 2].map((k) => values[k % count]!) as [
      number,
      number,
      number,
      number,
    ]
    // A cubic curve through the four neighbours (Catmull-Rom) that meets every listed number
    // exactly: at phase 0.25 a table of eight gives its third. In between it may pass a little
    // beyond them.
    return b + 0.5 * f * (c - a + f * (2 * a - 5 * b + 4 * c - d + f * (3 * (b - c) + d - a)))
  }

const wave = (phase: number, size: number, times = 1, late = 0) => size * Math.sin((phase - late) * times * 2 * Math.PI)

// One step: heel, flat, under the body, toe, and through the air. The feet are half a loop apart.
const stepX = table(21, 11, 0, -12, -21, -17, 1, 17)
/**
 * Up is negative, so the foot is highest, at about -13, near phase 0.625.
 */
const stepY = table(-1, 0, 0, 0, -3, -13, -12, -6)
const stepToe = table(-13, 0, 0, 2, 24, 34, 10, -12)
const step = (phase: number, size: number, x: number): Foot => [
  stepX(phase) * size + x,
  stepY(phase) * size,
  stepToe(phase) * size,
]

const idle: Move = {
  duration: 3.2,
  steps: 16,
  mouth: [[0, 'smile']],
  eyes: [
    [0, 'open'],
    [1.5, 'blink'],
    [1.62, 'open'],
    [2.72, 'blink'],
    [2.82, 'open'],
    [2.92, 'blink'],
    [3.02, 'open'],
  ],
  pose(p) {
    const hips: [number, number, number] = [wave(p, 2.6), 1.3 + wave(p, 0.9, 2), wave(p, 1.2)]
    return {
      hips,
      chest: -wave(p, 2.4, 1, 0.04),
      breath: 1 + wave(p, 0.014, 2, 0.1),
      head: wave(p, 3.4, 1, 0.1),
      face: [wave(p, 1.6, 1, 0.02), wave(p, 0.8, 2)],
      wings: 1 - 0.13 * Math.max(0, wave(p, 1, 4)),
      limbs: {
        armN1: 2 + wave(p, 3.5, 1, 0.14),
        armN2: -7 + wave(p, 4, 1, 0.2),
        armF1: -2 + wave(p, 3.5, 1, 0.1),
        armF2: 5 + wave(p, 4, 1, 0.16),
        ...stand(hips, [-14.5, 0, 0], [14.5, 0, 0]),
      },
    }
  },
}

const bob = table(1.2, 3, -1, -3.2, 1.2, 3, -1, -3.2)
const swing = table(30, 22, 2, -18, -28, -20, 0, 20)
/**
 * `travel` follows from the step table: a foot on the floor goes from 21 to -21 in half a loop,
 * which is 42 pixels in 0.42 seconds, or 100 a second. Changing the duration or the stride alone
 * would make the feet slide.
 */
const walk: Move = {
  duration: 0.84,
  steps: 16,
  travel: 100,
  mouth: [[0, 'smile']],
  eyes: [[0, 'open']],
  pose(p) {
    const hips: [number, number, number] = [0, 4.2 + bob(p), wave(p, 1.6, 1, 0.25)]
    return {
      hips,
      stretch: 1 + wave(p, 0.022, 2, 0.12),
      chest: 2 + wave(p, 2, 1, 0.3),
      head: -1 + wave(p, 2.6, 1, 0.42),
      face: [1.5, wave(p, 1, 2, 0.1)],
      wings: 0.93 - wave(p, 0.07, 2),
      limbs: {
        armN1: -16 + swing(p, 0.02),
        armN2: -16 + swing(p, 0.12) * 0.5,
        armF1: 14 + swing(p, 0.52),
        armF2: -14 + swing(p, 0.62) * 0.5,
        ...stand(hips, step(p, 1, -4), step(p + 0.5, 1, 6)),
      },
    }
  },
}

/** Walks away crying, one hand at her cheek. */
const slowBob = table(1, 2.4, 0, -2, 1, 2.4, 0, -2)
/**
 * The same sum with a stride of 0.72: 30.24 pixels in 0.56 seconds make 54.
 */
const move: Move = {
  duration: 1.12,
  steps: 16,
  travel: 54,
  mouth: [[0, 'wail']],
  eyes: [
    [0, 'sad'],
    [0.78, 'cry'],
  ],
  tears: 'behind',
  raised: ['N'],
  pose(p) {
    const hips: [number, number, number] = [0, 4.5 + slowBob(p), 2]
    return {
      hips,
      stretch: 1 + wave(p, 0.018, 2, 0.1),
      chest: 7 + wave(p, 1.5, 2),
      head: 7 + wave(p, 2.5, 2, 0.12),
      face: [2, 2.5 + wave(p, 0.8, 2)],
      wings: 0.78,
      limbs: {
        ...hand('N', -28 + wave(p, 3, 2), -208 + wave(p, 2.5, 2, 0.1)),
        armF1: 8 + wave(p, 15, 1, 0.5),
        armF2: -18 + wave(p, 8, 1, 0.6),
        ...stand(hips, step(p, 0.72, -4), step(p + 0.5, 0.72, 6)),
      },
    }
  },
}

/** Three sobs, fists at her eyes. Raised shoulders keep puffed sleeves off her chest. */
const SHRUG = [6, 5] as const
/**
 * Peaks at one sixth, one half and five sixths of the loop, the last the weakest.
 */
const sob = table(0, 1, 0.15, 0.9, 0.1, 0.35)
const cry: Move = {
  duration: 1.2,
  steps: 18,
  mouth: [[0, 'wail']],
  eyes: [[0, 'cry']],
  tears: 'both sides',
  raised: ['N', 'F'],
  // Baking shifts the shoulders by `SHRUG`, but `hand` reckons from unshifted ones, so the targets
  // are moved the other way. For N, -22 is asked as -16 and the shoulder's own -6 brings it back;
  // for F, 39 is asked as 33.
  pose(p) {
    const hips: [number, number, number] = [wave(p, 1.2), 2.5 + 2.2 * sob(p), 0]
    return {
      hips,
      stretch: 1 - 0.022 * sob(p, 0.04),
      chest: 3 + wave(p, 1.6),
      shrug: SHRUG,
      head: 4 + 3.2 * sob(p, 0.06) + wave(p, 3, 1, 0.1),
      face: [0, 1.5 + 1.5 * sob(p, 0.06)],
      wings: 0.74,
      limbs: {
        ...hand('N', -22 + SHRUG[0] + wave(p, 2.5, 2), -213 + SHRUG[1] + wave(p, 2, 2, 0.2)),
        ...hand('F', 39 - SHRUG[0] + wave(p, 2.5, 2, 0.5), -209 + SHRUG[1] + wave(p, 2, 2, 0.7)),
        ...stand(hips, [-11, 0, 6], [11, 0, -4]),
      },
    }
  },
}

// Crouch, jump, land, settle.
const height = table(9, 12, 2, -18, -30, -33, -27, -11, 6, 13, 8, 5)
const lift = table(0, -0.1, 0.25, 0.8, 1, 1, 1, 0.9, 0.65, 0.4, 0.3, 0.15)
const squash = table(0.955, 0.93, 1.02, 1.06, 1.03, 1, 0.995, 1.03, 0.97, 0.935, 0.985, 0.985)
const happy: Move = {
  duration: 1.05,
  steps: 21,
  mouth: [[0, 'laugh']],
  eyes: [[0, 'happy']],
  pose(p) {
    const up = height(p)
    // Only heights above 0 count as flight: at -33 the feet leave the floor by 33 and about 40,
    // and while the body crouches or lands they stay on it.
    const fly = Math.max(0, -up)
    const hips: [number, number, number] = [wave(p, 1.5), up + 2, wave(p, 2, 1, 0.2)]
    return {
      hips,
      stretch: squash(p),
      chest: wave(p, 2.5),
      head: wave(p, 5, 1, 0.08) - 1,
      face: [1, -2 * lift(p)],
      wings: 0.9 - wave(p, 0.1, 4),
      limbs: {
        ...hand('N', -53 - 14 * lift(p, 0.02), -130 - 66 * lift(p, 0.02)),
        ...hand('F', 55 + 13 * lift(p, 0.05), -130 - 67 * lift(p, 0.05)),
        ...stand(hips, [-14 - fly * 0.12, -fly, fly * 0.9], [14 + fly * 0.25, -fly * 1.22, fly * 1.3], 0.84),
      },
    }
  },
}

/** The hostess of the ball wonders: a hand at her chin, her head tilts from side to side. */
const tilt = table(-9, -10, -9, -4, 6, 9, 9, 3)
const wonder: Move = {
  duration: 3,
  steps: 18,
  mouth: [
    [0, 'pout'],
    [1.9, 'smile'],
    [2.4, 'pout'],
  ],
  eyes: [
    [0, 'open'],
    [1.2, 'blink'],
    [1.34, 'open'],
    [2.6, 'blink'],
    [2.7, 'open'],
  ],
  raised: ['F'],
  // The chest turns against the head by a fifth: a head at 9 is answered, a little later, by about
  // -1.8.
  pose(p) {
    const hips: [number, number, number] = [wave(p, 3), 1 + wave(p, 0.8, 2), wave(p, 1.4)]
    return {
      hips,
      chest: -tilt(p, 0.06) * 0.2,
      shrug: [4, 2],
      breath: 1 + wave(p, 0.012, 2),
      head: tilt(p),
      face: [tilt(p) * 0.16, -1 + wave(p, 0.8, 2)],
      wings: 0.95 - wave(p, 0.05, 3),
      limbs: {
        ...hand('F', 21 + tilt(p) * 0.5, -195 + wave(p, 1.5, 2)),
        armN1: -6 + wave(p, 3, 1, 0.1),
        armN2: -30 + wave(p, 4, 1, 0.2),
        ...stand(hips, [-14, 0, 0], [14, 0, 0]),
      },
    }
  },
}

/**
 * The keys become the names of the baked animations, so renaming a key renames the animation.
 */
export const hostessMoves = { idle, yihuo: wonder }
export const studentMoves = { idle, walk, move, cry, happy }
