import type { Headwear } from '../../../themes'
import { add, blend, cross, curveAt, dot, mix, pairs, smooth, spline, sub, triples, unit } from '../../vector'
import type { Point2, Point3 } from '../../vector'
import { between, glossy, shade } from '../Sculptor'
import type { Sculptor } from '../Sculptor'
import { bow, drawCharm, jewel, pinCharm } from '../charms'
import { CROWN_ON_HEAD } from './crowns'
import { FLAT, HAIR, hat, perch } from './onHair'
import type { Maker } from './onHair'

/** A round seam along a brim of one sheet, whose edge would be sharp as a knife. */
const seam = (
  s: Sculptor,
  [r, y]: Point2,
  color: string,
  wave: (u: number) => number,
  { squash = 1, thick = 2 } = {},
) =>
  s.lathe(
    Array.from({ length: 6 }, (_, i): Point2 => {
      const angle = (i / 5) * Math.PI * 2
      return [r + thick * Math.cos(angle), y + thick * Math.sin(angle)]
    }),
    color,
    { smoothly: false, wave, squash },
  )

/** How round the crown of a straw hat is, mm. */
const CROWN = 100

interface Plume {
  quill: Point3[]
  /** Half its width. */
  wide: number
  /** Where its face looks, from its foot to its tip. */
  face: [from: Point3, to: Point3]
  /** How thick it is, as a share of its width. */
  full?: number
  color: string
  shadow: string
  metal: string
}
const TUFTS = 8

/** A curved ostrich plume with soft tufts along both edges. */
function plume(s: Sculptor, { quill, wide, face, full = 0.3, color, shadow, metal }: Plume) {
  const along = (v: number) => unit(sub(spline(quill, v + 0.02), spline(quill, v - 0.02)))
  /** Square to the quill, or where that bends the gold would sink in. */
  const faceAt = (v: number) => {
    const [ahead, out] = [along(v), blend(...face, v)]
    return unit(add(out, ahead, -dot(out, ahead)))
  }
  const notch = (v: number) => 1 - Math.abs(Math.sin(v * TUFTS * Math.PI))
  s.grid(
    10,
    TUFTS * 5,
    (u, v) => {
      const [across, thick] = [Math.cos(u * Math.PI * 2), Math.sin(u * Math.PI * 2)]
      const tuft = 1 - 0.2 * notch(v) ** 2 * smooth(0, 0.15, v)
      const reach = wide * curveAt([0.1, 0.63, 0.96, 1, 0.86, 0.5, 0], v) * tuft
      const [ahead, out] = [along(v), faceAt(v)]
      // Its barbs sweep towards the tip, but not past it, or it would be cut off straight.
      const at = add(spline(quill, v), ahead, 0.5 * reach * Math.abs(across) * smooth(1, 0.7, v))
      return add(add(at, cross(ahead, out), across * reach), out, thick * reach * full)
    },
    (u, v) => {
      // Not on its very edge: from there it would be a dark string of beads.
      const across = Math.abs(Math.cos(u * Math.PI * 2))
      return between(color, shadow, 0.03 + 0.24 * across * (1 - across ** 6) * notch(v) + 0.1 * v)
    },
  )
  for (const side of [1, -1]) {
    const line = Array.from({ length: 8 }, (_, i) =>
      add(spline(quill, i / 8), faceAt(i / 8), 0.94 * full * wide * side * Math.sin(0.3 + i / 3.4)),
    )
    s.tube(
      line,
      [0.07, 0.055, 0.03].map((r) => r * wide),
      metal,
      { steps: 14, sides: 5 },
    )
  }
}

/** How these sit on her head. */
const ON_HEAD = {
  strawhat: { lean: -15, tilt: 5, y: 132, size: 1.1 },
  sailorhat: { tilt: -4, lean: -11, y: 131, size: 1.48 },
  beret: { tilt: 7, lean: -9, y: 136 },
}

/** Only the crowns of these press hair: it runs up into them in its own round, and fills their rims. */
export const INSIDES: Partial<Record<Headwear, Maker>> = {
  strawhat(s) {
    hat(s, () => s.lathe(pairs([97, -6, 97, 17, 91, 46, 61, 66, 0, 70]), '#ffffff', { rows: 11 }), ON_HEAD.strawhat)
  },
  sailorhat(s) {
    hat(s, () => s.lathe(pairs([63, -4, 63, 16, 44, 37, 20, 43, 0, 44]), '#ffffff', { rows: 11 }), ON_HEAD.sailorhat)
  },
  // Below their bands hair goes on in the round of her head: just pressed by those, it would have shoulders.
  beret(s) {
    hat(
      s,
      () =>
        s.lathe(pairs([119, -104, 115, -82, 107, -60, 97, -43, 86, -30, 90, -12, 88, 18, 66, 43, 0, 49]), '#ffffff', {
          rows: 28,
        }),
      ON_HEAD.beret,
    )
  },
  crown(s) {
    hat(
      s,
      () =>
        s.lathe(pairs([101, -104, 96, -78, 86, -48, 70, -24, 56, -9, 44, 0, 42, 14, 40, 30, 0, 46]), '#ffffff', {
          rows: 28,
        }),
      CROWN_ON_HEAD,
    )
  },
}

/** Hats of all trades. */
export const HATS = {
  cap(s, theme) {
    const { main, second, accent } = theme.palette
    hat(
      s,
      () => {
        const panels = [second, main, second, main, second, main]
        // One of them is in front.
        s.at(
          [0, 0, 0],
          () => s.lathe(pairs([90, -27, 99, -17, 102, 4, 90, 37, 50, 63, 0, 70]), panels, { sides: 48 }),
          {
            spin: 30,
          },
        )
        // Its edge is half an oval that runs into the rim at both sides, and slopes so far that one looks onto it.
        const peak = (u: number, v: number): Point3 => {
          const t = (u - 0.5) * Math.PI
          const out = Math.max(0, (v - 0.25) / 0.75) * Math.cos(t)
          const a = Math.sin(t) * 1.02
          // It begins inside the cap, or from below one would see the sky between the two.
          const r = v ? 92 + 60 * out : 86
          return [Math.sin(a) * r * (1 - 0.14 * out), -26 - 58 * out ** 1.15, Math.cos(a) * r * 1.02]
        }
        s.grid(24, 4, peak, accent)
        const edge = Array.from({ length: 17 }, (_, i) => peak(mix(0.02, 0.98, i / 16), 1))
        s.tube(edge, [1, 2, 2, 2, 1], () => shade(accent, 0.86), { steps: 22, sides: 4 })
        s.ball([0, 71, 0], 6, accent)
        s.at([0, 18, 99], () => pinCharm(s, theme.motif, theme.palette, 70), { lean: -18, size: 1.9 })
      },
      { tilt: -7, lean: -14, y: 138, size: 1.03 },
    )
  },
  sailorhat(s, theme) {
    const { main, second, accent, deep } = theme.palette
    hat(
      s,
      () => {
        s.lathe(
          // Its edge turns in to the hair, and lines the band, whose blue would show beside her hair.
          pairs([62, 19, 62, 9, 60.6, 2, 59.4, -4, 61, -6, 63, -4, 64.3, 2, 65, 9]),
          second,
          { sides: 60, smoothly: false },
        )
        // Its band runs on in the brim's own round.
        s.lathe(pairs([65, 9, 65.4, 14, 64.6, 18.4, 62.6, 20.4, 59, 20]), main, { sides: 60, smoothly: false })
        s.lathe(pairs([60, 12, 59, 26, 44, 38, 20, 43, 0, 44]), second, { sides: 40 })
        s.at([0, 10, 65.6], () => pinCharm(s, theme.motif, theme.palette), { size: 0.95 })
        // Its ribbon is tied behind, on the band.
        s.at([0, 9, -64], () => s.on(FLAT, () => bow(s, accent, deep)), { spin: 180, lean: 14, size: 0.62 })
      },
      ON_HEAD.sailorhat,
    )
  },
  witchhat(s, theme) {
    const { main, second, accent, deep } = theme.palette
    hat(
      s,
      () => {
        const brim = (u: number) => 9 * Math.sin(u * 12.566) + 4 * Math.sin(u * 18.8496)
        s.lathe(
          // It runs on up into the cone, or one would see a hole with two rims beside her hair.
          pairs([50, 30, 72, 8, 89, -2, 110, -4, 134, -2, 136, 1]),
          (_, v) => between(main, deep, v * 0.5),
          { sides: 44, rows: 12, wave: (u, v) => brim(u) * Math.max(0, (v - 0.4) / 0.6) ** 2 },
        )
        seam(s, [135.4, 0.4], second, brim, { thick: 2.8 })
        const cone = (u: number, v: number, off = 0): Point3 => {
          const a = -u * 6.2832
          const r = mix(88, 3, v ** 0.8) * (1 + 0.05 * Math.sin(v * 26)) + off
          return [Math.sin(a) * r + 46 * v ** 3, mix(0, 168, v) - 34 * v ** 5, Math.cos(a) * r - 26 * v ** 2]
        }
        s.grid(26, 16, cone, (_, v) => between(deep, main, 0.3 + v))
        // Its band goes up the cone.
        s.grid(36, 3, (u, v) => cone(u, 0.004 + 0.13 * v, 1.6), accent, [0, 8, 0])
        s.at([17, 19, 76], () => pinCharm(s, theme.motif, theme.palette), { size: 2, spin: 12, lean: -18 })
        s.at([52, 132, -26], () => drawCharm(s, 'star', { ...theme.palette, metal: accent }), { size: 0.9, spin: 20 })
      },
      { tilt: -8, lean: -9, y: 132 },
    )
  },
  strawhat(s, theme) {
    const { main, metal } = theme.palette
    // Pale, or it would turn brown in the shade.
    const straw = (_: number, v: number) => between(metal, '#fff6d8', 0.45 - 0.15 * Math.sin(v * 60))
    const wavy = (u: number) => 9 * Math.sin(u * 12.566 + 1)
    hat(
      s,
      () => {
        s.lathe(
          [
            [82, -2],
            [126, -12],
            [158, -20],
          ],
          straw,
          { sides: 40, rows: 6, wave: (u, v) => v * v * wavy(u) },
        )
        seam(s, [157.6, -20], '#f3dfa6', wavy)
        s.lathe(pairs([98, -3, 98, 17, 91, 46, 61, 66, 0, 70]), straw, { sides: 32, rows: 11 })
        // Its lining, seen between brim and hair.
        s.lathe(pairs([82, -2, 94, 5, 95, 22, 86, 44]), '#cca574', { sides: 24, smoothly: false })
        s.lathe(
          [
            [99.6, -5.7],
            [100, 12],
          ],
          main,
          // It follows the brim, or hair would show between the two.
          { sides: 40, smoothly: false, wave: (u, v) => 0.055 * (1 - v) * wavy(u) },
        )
        s.at(
          // Over the brim, through which tails would hang.
          [-60, 15, 84],
          // Close round the crown: standing off, it would be a lone knob on the brim from the side.
          () =>
            s.lying(
              () =>
                s.on(FLAT, () => {
                  bow(s, main, theme.palette.deep, { tails: false })
                  for (const x of [-9, 0, 9])
                    s.at([x, 13, 14], () => drawCharm(s, theme.motif, theme.palette), { size: 1.8, turn: -2 * x })
                }),
              CROWN,
            ),
          { spin: -36, size: 0.8 },
        )
      },
      ON_HEAD.strawhat,
    )
  },
  tricorn(s, theme) {
    const { second, metal, main } = theme.palette
    hat(
      s,
      () => {
        const up = (u: number) => 46 * (0.5 + 0.5 * Math.cos(u * 3 * 6.2832 + Math.PI))
        s.lathe(pairs([84, -8, 99, -3, 112, 15, 115, 19]), second, {
          sides: 54,
          squash: 1.06,
          wave: (u, v) => up(u) * v * 1.1,
        })
        seam(s, [114.4, 18.6], metal, (u) => up(u) * 1.1, { squash: 1.06, thick: 3.6 })
        // It begins at the brim's edge, or one would see the other side of the brim between the two.
        s.lathe(pairs([84, -8, 87, 7, 86, 22, 75, 41, 45, 53, 0, 55]), (_, v) => between(second, '#4a4460', v), {
          sides: 30,
          squash: 1.06,
        })
        s.at(
          [0, 27, 123],
          () => {
            jewel(s, main, metal, 1.5)
          },
          { lean: -24 },
        )
        const feather = { color: '#ffffff', shadow: '#dcb4dc', metal }
        plume(s, {
          // From inside the crown over the brim, and in one wide bow to her side and back.
          quill: triples([-52, 18, 50, -66, 62, 46, -84, 106, 33, -106, 142, 10, -127, 157, -22, -148, 152, -52]),
          wide: 27,
          // It lies aslant on its bow.
          face: [
            [-0.2, 0, 1],
            [-0.57, 0.7, 0.42],
          ],
          full: 0.26,
          ...feather,
        })
        // A second one shows its face where one sees the first from its edge.
        plume(s, {
          quill: triples([-50, 18, 44, -54, 54, 37, -60, 90, 22, -68, 120, -4, -78, 138, -36, -88, 138, -66]),
          wide: 22,
          face: [
            [0.84, 0, 0.54],
            [0.8, 0.3, 0.5],
          ],
          full: 0.26,
          ...feather,
        })
      },
      { lean: -8, tilt: 6, y: 119 },
    )
  },
  beret(s, theme) {
    const { main, deep, metal } = theme.palette
    hat(
      s,
      () => {
        // A band round her head, over which the beret falls, lowest on one side.
        const fall = (u: number, v: number) =>
          -11 * (0.5 - 0.5 * Math.cos((u + 0.18) * Math.PI * 2)) ** 2 * smooth(0.2, 0.7, v) * smooth(0.95, 0.55, v)
        s.lathe(pairs([83, -31, 89, -27, 92, -20, 93, -14, 92, 12, 66, 40]), () => shade(deep, 0.9), { sides: 40 })
        s.lathe(
          pairs([90, -16, 101, -16, 111, -7, 114, 7, 107, 27, 68, 46, 0, 52]),
          (_, v) => between(deep, main, smooth(0.2, 0.5, v)),
          { sides: 60, rows: 18, wave: fall },
        )
        s.tube(triples([0, 49, 0, 0.4, 55, 0, 1, 61, 0, 5, 69, 0]), [13, 5, 3.4, 3], () => between(deep, main, 0.5), {
          steps: 6,
          tip: true,
        })
        // A pin, which would be lost in the beret's own colours.
        const pin = { ...theme.palette, main: metal, deep: metal }
        s.at([-79.6, 16, 82.6], () => pinCharm(s, theme.motif, pin), { size: 1.35, spin: -44 })
      },
      ON_HEAD.beret,
    )
  },
  graduate(s, theme) {
    const { main, deep, metal, accent } = theme.palette
    hat(
      s,
      () => {
        s.lathe(
          // Its edge turns in to the hair.
          pairs([82, -28, 87, -25.6, 90.4, -21, 92, -14, 91.6, -5, 89, 7, 84, 22, 77, 38, 0, 38]),
          deep,
          { sides: 44, smoothly: false },
        )
        const corners = pairs([0, 136, -136, 0, 0, -136, 136, 0])
        s.at([0, 38, 0], () => s.puff(corners, 1.8, main, { smoothly: false }), { lean: -90 })
        // Its edge has a cord.
        corners.forEach(([x, z], i) => {
          const [nextX, nextZ] = corners[(i + 1) % 4]!
          s.tube(triples([x, 38, z, nextX, 38, nextZ]), 1.9, deep, { steps: 1 })
        })
        s.ball([0, 44, 0], 5, metal)
        s.tube(triples([0, 44, 0, 70, 46, 3, 130, 42, 6, 137, 10, 7, 138, -18, 7]), 1.2, metal)
        s.tube(
          [
            [138, -16, 7],
            [138, -44, 7],
          ],
          [3, 6],
          accent,
          { steps: 3, tip: true },
        )
      },
      { tilt: -3, lean: -8, y: 133, size: 1.1 },
    )
  },
  tophat(s, theme) {
    const { main, accent, deep, metal } = theme.palette
    s.on(perch(-36, 58, HAIR - 23), () =>
      s.at(
        [0, 0, 0],
        () => {
          s.lathe(
            // Its brim bends down to her hair: a level one would hover beside the spot on which it lies.
            pairs([
              0, 0, 28, 0, 46.6, -7, 48.5, -6.7, 49.7, -5.6, 50, -4.1, 49.7, -2.6, 48.5, -1.3, 46.6, -0.6, 30, 6.4,
            ]),
            deep,
            { sides: 28, smoothly: false },
          )
          s.lathe(
            [
              [31, 3],
              [30, 24],
              [35, 52],
            ],
            theme.motif === 'cake' ? Array.from({ length: 10 }, (_, i) => (i % 2 ? theme.palette.second : main)) : main,
            { sides: 30 },
          )
          s.lathe(pairs([35, 52, 34.9, 53.6, 34.1, 54.9, 32.6, 55.6, 30, 55.8, 0, 55.8]), main, {
            sides: 30,
            smoothly: false,
          })
          s.lathe(
            [
              [32.6, 4],
              [32, 15],
            ],
            accent,
            { sides: 30, smoothly: false },
          )
          s.at([14, 13, 31], () => pinCharm(s, theme.motif, theme.palette), { size: 1.2, spin: 22 })
          if (theme.motif === 'cake')
            for (const x of [-13, 0, 13]) {
              s.tube(
                [
                  [x, 54, 0],
                  [x, 74, 0],
                ],
                2.2,
                '#ffffff',
                { steps: 2 },
              )
              s.ball([x, 79, 0], [2.6, 5, 2.6], glossy('#ffb43a', 0.6))
            }
          else
            // Tucked in at the ribbon, it leans on the crown and curls away over its edge. It lies flat on the crown and turns its
            // face forwards above that, or from behind it would be a bent stick.
            plume(s, {
              quill: triples([-23, 6, 22, -28, 30, 25, -35, 54, 22, -46, 76, 16, -63, 86, 9]),
              wide: 15,
              face: [
                [-0.75, 0, 0.66],
                [0.35, 0.4, 0.85],
              ],
              color: '#fff6e4',
              shadow: metal,
              metal,
            })
        },
        { lean: 83, turn: 6 },
      ),
    )
  },
} satisfies Partial<Record<Headwear, Maker>>
