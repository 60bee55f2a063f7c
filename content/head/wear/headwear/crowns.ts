import { Matrix4 } from 'three'
import type { Headwear } from '../../../themes'
import { RADIANS } from '../../hair/skull'
import { pairs } from '../../vector'
import { between, glossy, shade } from '../Sculptor'
import { drawCharm, jewel } from '../charms'
import { HAIR, SIDES, arc, circlet, hat, perch } from './onHair'
import type { Maker } from './onHair'

const FEATHER_EDGE = '#a3b4e4'

/** How high a crown's lines lie, as shares of its points, and how far within, mm. */
const RIM = pairs([0, 0, 0.6, 0, 1, 0.8, 1, 3.6, 0.6, 4.2])

/** How a crown sits on her head. */
export const CROWN_ON_HEAD = { y: 171, lean: -6, size: 1.25 }

/** Crowns and bands that run round the head. */
export const CROWNS = {
  tiara(s, theme) {
    const { metal, accent, pale } = theme.palette
    circlet(s, theme, (height, i) => {
      s.tube(
        [
          // Its feet are inside the band, which bends away from it.
          [-8, 0.9, -1.4],
          [-7, height * 0.5, 0],
          [0, height, 0],
          [7, height * 0.5, 0],
          [8, 0.9, -1.4],
        ],
        [0.9, 1.3, 1.3, 1.3, 0.9],
        metal,
        { steps: 12 },
      )
      s.ball([0, height + 2.8, 0], 2.7, glossy(pale, 0.5), 1.2)
      // It fills the arch, and stands on the band.
      const tall = 2 + height * 0.32
      s.ball([0, tall, 0], [6.2, tall, 2.8], glossy(i % 2 ? pale : accent, 0.6))
    })
  },
  crown(s, theme) {
    const { metal, main, accent } = theme.palette
    hat(
      s,
      () => {
        // Band and points are one surface, which opens a little upwards; it goes down again inside, or they would be thin as paper.
        const point = (u: number) => (1 - Math.abs((((u * 8 + 0.5) % 1) - 0.5) * 2)) ** 1.5
        s.grid(
          64,
          4,
          (u, v) => {
            const [high, inner] = RIM[Math.round(v * 4)]!
            const y = high * (21 + 25 * point(u))
            const r = 44 + 0.15 * y - inner
            return [Math.sin(u * Math.PI * 2) * r, y, Math.cos(u * Math.PI * 2) * r]
          },
          (u, v) => shade(metal, 0.9 + 0.06 * Math.sin(u * Math.PI * 12) + 0.1 * v),
          [0, 10, 0],
        )
        s.at([0, 1.5, 0], () => s.torus(44.6, 2.2, () => shade(metal, 0.9), { sides: 32 }), { lean: 90 })
        s.lathe(pairs([42, 14, 41, 28, 22, 42, 0, 46]), main, { sides: 24 })
        for (let i = 0; i < 8; i++) {
          const a = (i / 8) * Math.PI * 2
          s.at(
            [Math.sin(a) * 44, 0, Math.cos(a) * 44],
            () => {
              s.ball([0, 48.5, 5], 4.4, glossy(i % 2 ? '#fff6ee' : accent, 0.6))
              s.at([0, 18, 2.3], () => jewel(s, i % 2 ? main : '#3f7fe0', metal, 0.62), { lean: 8.5 })
            },
            { spin: (a * 180) / Math.PI },
          )
        }
      },
      CROWN_ON_HEAD,
    )
  },
  icecrown(s, theme) {
    const { pale, main, accent, metal } = theme.palette
    circlet(
      s,
      theme,
      (height) => {
        for (const [x, k, turn] of [
          [0, 1.3, 0],
          [-6, 0.75, 16],
          [6, 0.75, -16],
        ])
          s.at(
            [x!, 0, 0],
            () =>
              s.puff(
                [
                  [-4.4, 0],
                  [-3.6, height * k! * 0.7],
                  [0, height * k! + 6],
                  [3.6, height * k! * 0.7],
                  [4.4, 0],
                ],
                // From the side they are crystals as well, and no needles.
                4.6,
                (u, v) => between(pale, u > 0.5 ? main : accent, v * 0.8),
                { middle: [0, height * 0.5], smoothly: false },
              ),
            { turn: turn! },
          )
      },
      // White hair would swallow a band of ice.
      { count: 9, peak: 34, reach: 68, band: main, sinks: true },
    )
    // Below the crystals, where it is whole from the front.
    s.on(perch(0, 41, HAIR + 4), () => jewel(s, accent, metal, 0.8))
  },
  shellcrown(s, theme) {
    const { pale } = theme.palette
    circlet(
      s,
      theme,
      (height, i) => {
        if (i % 2) s.ball([0, 6, 2], 4.6, glossy(pale, 0.6))
        else s.at([0, 8 + height * 0.22, 2], () => drawCharm(s, 'shell', theme.palette), { size: 0.7 + height * 0.026 })
      },
      { count: 7, peak: 30 },
    )
  },
  crescent(s, theme) {
    const { accent, pale } = theme.palette
    circlet(
      s,
      theme,
      (height, i) => {
        if (i === 3)
          s.at([0, 18, 2], () => {
            s.tube(
              arc(50, -230, 11, (turn) => [15 * Math.cos(turn * RADIANS), 15 * Math.sin(turn * RADIANS), 0]),
              [0.3, 3.6, 6, 7, 6, 3.6, 0.3],
              accent,
              { steps: 22, flat: 0.5 },
            )
            s.at([0, -4.4, 0], () => drawCharm(s, 'star', { ...theme.palette, metal: accent }), { size: 0.68 })
          })
        else s.ball([0, 3 + height * 0.06, 0], 2 + height * 0.06, glossy(pale, 0.6))
      },
      { peak: 16 },
    )
  },
  plume(s, theme) {
    const { main, second, accent, metal } = theme.palette
    circlet(
      s,
      theme,
      (height, i) => {
        // The feathers' own stone lies in the middle.
        if (i !== 3) s.ball([0, 3.4 + height * 0.08, 1], 2.4 + height * 0.08, glossy(accent, 0.5))
      },
      { peak: 14, bead: accent },
    )
    s.on(perch(0, 48, HAIR).multiply(new Matrix4().makeRotationX(0.45)), () => {
      for (let i = -3; i <= 3; i++) {
        s.at(
          // All come out from under the stone.
          [i * 1.5, 2, -Math.abs(i)],
          () => {
            const tall = 86 - Math.abs(i) * 10
            s.tube(
              [
                [0, 0, 0],
                [0, tall * 0.7, 0],
              ],
              1.1,
              metal,
              { steps: 3 },
            )
            s.at([0, tall * 0.78, 0], () => {
              s.puff(pairs([0, 22, -8, 15, -11, 4, -8, -8, 0, -20, 8, -8, 11, 4, 8, 15]), 1.6, main, { columns: 24 })
              // Its eye is seen from behind as well.
              s.ball([0, 2, 0], [7.4, 8.8, 2.6], second)
              s.ball([0, 0, 0], [4, 4.9, 3.5], accent)
            })
          },
          { turn: -i * 15 },
        )
      }
      // It lies on the band's bars, not between them.
      s.at([0, 0, 4], () => jewel(s, second, metal, 1.25))
    })
  },
  halo(s, { palette }) {
    s.at([0, 232, -16], () => s.torus(50, 7, glossy(palette.metal, 0.5), { sides: 40 }), { lean: 68 })
    for (const side of SIDES)
      // Their roots are deep enough for hair that is combed, their tips stand off.
      s.on(perch(66 * side, 36, HAIR - 20), () => {
        for (let i = 0; i < 4; i++)
          s.at(
            [0, 0, 2],
            () =>
              s.puff(
                [
                  [0, 34 - i * 4],
                  [-6, 18],
                  [0, 0],
                  [6, 18],
                ],
                // Full: from its edge a thin one would be a thorn in her hair.
                3.6,
                // Each feather's edge is drawn, or they would run into one white spot.
                (_, v) => between('#ffffff', FEATHER_EDGE, v ** 3),
                { middle: [0, 15], seam: false },
              ),
            { turn: (-24 - i * 24) * side, lean: 34 },
          )
      })
  },
} satisfies Partial<Record<Headwear, Maker>>
