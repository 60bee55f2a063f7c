/*
 * Draws a goldfish in flat pieces and bends them over a chain of six bones, so a wave runs from
 * head to tail while it swims. Tail, body coats and ridge take their weights from the same
 * function, which keeps them together as the back curves; the side fins and the shadow hang on
 * single bones. Left and right parts come from one shape, mirrored by a factor of -1 or 1.
 */
import { curve, dot, fade, fill, mix, piece, put, stroke, tones } from '../drawing/pen'
import { FigureDrawing, at } from '../FigureDrawing'
import type { Weigh } from '../Layer'
import { hum } from '../motion/keys'

/**
 * A goldfish seen from above, about 150 long, its middle at 0, 0. It is drawn head right and turned head up, from where the
 * pond turns it to its heading.
 */

/** Bones along the back and where they stand; a point between two follows both. */
const SPINE: [string, number][] = [
  ['s1', 46],
  ['s2', 24],
  ['s3', 2],
  ['s4', -18],
  ['s5', -40],
  ['s6', -62],
]
/**
 * Needs SPINE sorted from head to tail. `findIndex` gives the first bone at or behind x: 0 means
 * level with s1 or in front of it, -1 means behind s6, and such points follow one bone entirely.
 * At x 13 the neighbours are s2 (24) and s3 (2), `share` is 11 / 22, and each gets 0.5.
 */
const along: Weigh = (x) => {
  const after = SPINE.findIndex(([, place]) => x >= place)
  if (after <= 0) return [[after ? 's6' : 's1', 1]]
  const [front, frontAt] = SPINE[after - 1]!
  const [back, backAt] = SPINE[after]!
  const share = (frontAt - x) / (frontAt - backAt)
  return [
    [front, 1 - share],
    [back, share],
  ]
}

function tail(color: string, veil: string): string {
  return [-1, 1]
    .map((s) => {
      // Each lobe reaches 2 across the middle line at x -48, so the two overlap there and leave no
      // gap.
      const shape =
        `-26,0! -40,${-10 * s} -58,${-34 * s} -84,${-46 * s} -98,${-42 * s}! -90,${-30 * s} -100,${-22 * s}! ` +
        `-90,${-14 * s} -94,${-4 * s}! -70,${-3 * s} -48,${2 * s}`
      const rays =
        `M-36 ${-4 * s}Q-60 ${-20 * s} -90 ${-37 * s}M-38 ${-3 * s}Q-64 ${-13 * s} -92 ${-21 * s}` +
        `M-40 ${-s}Q-64 ${-5 * s} -84 ${-8 * s}`
      return piece(curve(shape), fade(mix(color, '#FFFFFF', 0.12), veil, 1, 0, 0, 0), stroke(rays, '#fff', 1.9, 0.85), {
        w: 2.6,
      })
    })
    .join('')
}

function body(color: string, patches: boolean): string {
  const t = tones(color)
  const scales = '-4,-13 8,-18 22,-19 -16,-7 -2,-2 12,-6 26,-8 -12,7 4,8 20,6 10,18 26,17'
    .split(' ')
    .map((point) => {
      const [x, y] = point.split(',').map(Number)
      // Starts 4.5 above the point and runs 9 down, which centres the scale on it.
      return stroke(`M${x} ${y! - 4.5}q-5.5 4.5 0 9`, t.deep, 1.7, 0.35)
    })
    .join('')
  // Order matters: white covers the base colour first, then two patches bring the colour back.
  const white = patches
    ? fill(curve('22,-40 10,-18 18,-6 4,4 8,16 -4,40 -60,30 -60,-30'), '#FFF8F0') +
      fill(curve('-6,-30 -2,-14 -14,-9 -26,-12 -30,-30'), color) +
      fill(curve('-20,4 -8,8 -10,20 -30,20 -34,6'), color)
    : ''
  const shading =
    white +
    fill(curve('-50,8 10,13 70,4 60,34 -40,34'), t.dark, 0.32) +
    scales +
    stroke('M52 -15Q34 -21 12 -20', '#fff', 4.4, patches ? 0.85 : 0.5) +
    stroke('M60 -4Q62 0 60 4', t.deep, 2, 0.6)
  const outline = '67,0 61,-14 44,-25 16,-27 -10,-18 -30,-7 -42,0 -30,7 -10,18 16,27 44,25 61,14'
  return piece(curve(outline), fade(mix(color, '#FFD75A', patches ? 0.35 : 0.1), color), shading) + eye(-1) + eye(1)
}

function eye(side: number): string {
  // The -1 is not multiplied by `side`, so the glint is not an exact mirror image between the
  // eyes.
  const pupil = dot(1, 2.4 * side, 5.6, '#451243') + dot(3, 0.6 * side - 1, 2.1, '#fff')
  return put(45, 19.5 * side, piece('M-8.5 0A8.5 8 0 1 0 8.5 0A8.5 8 0 1 0 -8.5 0Z', '#FFFFFF', pupil, { w: 2.6 }))
}

function fin(s: number, color: string, veil: string): string {
  const shape = `8,0! 0,${14 * s} -14,${31 * s} -24,${33 * s}! -24,${25 * s} -31,${22 * s}! -24,${12 * s} -10,${-2 * s}`
  const rays = `M0 ${4 * s}Q-8 ${16 * s} -20 ${27 * s}M-4 ${2 * s}Q-14 ${11 * s} -25 ${19 * s}`
  // The gradient flips with `s`, so the veil colour lies at the outer tip on both sides.
  const tint = fade(veil, mix(color, '#FFFFFF', 0.2), 0, s > 0 ? 1 : 0, 0, s > 0 ? 0 : 1)
  return piece(curve(shape), tint, stroke(rays, '#fff', 1.8, 0.85), { w: 2.5 })
}

export function goldfish(color = '#FF8A3D', veil = '#FFF1E2'): FigureDrawing {
  const t = tones(color)
  const figure = new FigureDrawing().bone('turn', undefined, 0, 0, -90).bone('root', 'turn', 0, 0)
  // Each bone hangs on the one before it, the first on the root, so rotations add up towards the
  // tail.
  SPINE.forEach(([name, x], i) => figure.bone(name, SPINE[i - 1]?.[0] ?? 'root', x, 0))
  figure.bone('finL', 's2', 24, -22).bone('finR', 's2', 24, 22).bone('shade', 'root', 8, 26)

  figure.layer('shade', 'shade', dot(-8, 0, 58, '#2B5A96', 0.13, 19), at(8, 26))
  figure.layer('tail', 's5', tail(color, veil), at(), { weigh: along, cells: [9, 4] })
  figure.layer('finL', 'finL', fin(-1, color, veil), at(24, -22))
  figure.layer('finR', 'finR', fin(1, color, veil), at(24, 22))
  // In the pond each layer is faint by itself; three coats keep the colours from drowning in the water's blue.
  for (const coat of ['coat1', 'coat2', 'body']) {
    // Patches appear only with the default veil. The text is compared exactly, so even '#fff1e2'
    // in small letters gives a plain fish.
    figure.layer(coat, 's2', body(color, veil === '#FFF1E2'), at(), { weigh: along, cells: [9, 3] })
  }
  const ridge = piece(curve('24,0! 4,-3.6 -22,-4.4 -34,0! -22,4.4 4,3.6'), fade(t.light, color), '', { w: 2.2 })
  figure.layer('ridge', 's3', ridge, at(), { weigh: along, cells: [6, 2] })

  // Needs one entry per SPINE bone; the bends grow towards the tail. The phase below moves on by
  // 0.11 a bone, which turns the separate swings into a travelling wave.
  const bends = [4, 4, 7, 11, 15, 20]
  const swim = {
    duration: 1.3,
    bones: {
      root: { y: hum(2.5), rotate: hum(2.5, 1, 0.1) },
      ...Object.fromEntries(SPINE.map(([name], i) => [name, { rotate: hum(bends[i]!, 1, i * 0.11) }])),
      finL: { rotate: hum(13, 2, 0.1, 4), scaleY: hum(0.12, 2, 0, 0.94) },
      finR: { rotate: hum(-13, 2, 0.3, -4), scaleY: hum(0.12, 2, 0.2, 0.94) },
    },
  }
  figure.animations = { idle: swim }
  return figure
}
