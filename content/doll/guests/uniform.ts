// prettier-ignore
import {
  aroundArm, aroundTrunk, belt, below, above, bow, button, Cloth, coat, fabric, lump, neckRing, onBody, pair, piping,
  ribbonOn, roundNeck, shell, shoe, SOLID, spot, swingingCape, tinted, trousers, under, within,
} from '../../clothes/kit'
import type { Garment } from '../../clothes/kit'
import type { Palette } from '../../themes'
import { join, smooth, toArm } from '..'
import type { Cut } from '..'

export interface UniformOptions {
  cape: boolean
  /**
   * Handed on to `trousers` as the cut.
   */
  legs: 'slim' | 'straight'
}

/** A prince's coat with tails, gold buttons and epaulettes, over riding trousers and high boots. */
export function uniform({ main, second, accent, pale, deep, metal }: Palette, { cape, legs }: UniformOptions): Garment {
  const cut = coat({ wide: -0.006, arms: -0.007, waist: 0.012, wrinkles: 0.4 })
  const hole: Cut = (at) => cut.hole(...at)
  const wrap = aroundTrunk(0.7, 1.31, 0.6)
  const neck = roundNeck(0.043)
  // Short in front, with tails behind.
  const hem: Cut = ([x, y, z]) => y - 0.92 + 0.2 * smooth(0.02, -0.05, z) * smooth(0.004, 0.03, Math.abs(x))
  // Keeps what lies inside all three cuts. The gap grows from nothing at 0.99 m to 13 mm at 0.88
  // m, so the coat hangs clear of the trousers.
  const body = shell({ loose: cut, keep: [neck, hem, hole], wrap, gap: ([, y]) => 0.013 * smooth(0.99, 0.88, y) })
  const front = new Cloth(wrap.area, { round: false, px: 1200 }).ground(main, main, deep).folds(3, deep, 0.1, 0.3)
  // Goes on after the folds and so covers them down the middle of the front.
  front.shape('0 .1, .1 .13, .15 .3, .14 .62, .08 1.02, 0 1.02', second, { edge: metal })
  const armWrap = aroundArm(-0.04, 0.4, 0.2)
  // Takes the other side of `hole`, so a change to the coat's armhole moves the edge of trunk and
  // sleeve together.
  const arms = shell({ loose: cut, keep: [(at) => -hole(at), (at) => 0.396 - toArm(at)[1]], wrap: armWrap })
  const sleeves = new Cloth(armWrap.area, { round: false })
    .ground(main, main, deep)
    .band(0.82, 1, second)
    .line(0.82, 0.006, metal)

  // The trousers end at 0.35 m, 1 cm below the top of the boots at 0.36, so no skin shows between
  // them.
  const pants = tinted(shell({ loose: trousers(legs, 0.6), keep: [below(1), above(0.35)] }), pale)
  const boots = shoe({
    top: 'boot',
    high: 0.36,
    gap: 0.0075,
    flare: 0.004,
    color: deep,
    sole: '#2a2233',
    rim: metal,
    rimSize: 0.0035,
  })
  // Two rows of four, mirrored about the middle of the front.
  const buttons = [1, -1].flatMap((side) =>
    [1.02, 1.07, 1.12, 1.17].map((y) =>
      button(onBody(y, side * 0.62, 0.002, cut.field), { size: 0.0085, color: metal }),
    ),
  )
  // The shares of the two bones add up to 1. `lift` raises the smaller, coloured layer by 4 mm, so
  // the metal one shows as a rim around it.
  const shoulder = (side: number, lift = 0) =>
    spot([side * 0.112, 1.297 + lift, -0.006], [side * 0.45, 1, 0], {
      [`Bip001_${side > 0 ? 'L' : 'R'}_Clavicle`]: 0.6,
      [`Bip001_${side > 0 ? 'L' : 'R'}_UpperArm`]: 0.4,
    })
  const epaulettes = [1, -1].flatMap((side) => [
    lump(shoulder(side), { size: [0.03, 0.03, 0.007], color: metal, edge: 0.7 }),
    lump(shoulder(side, 0.004), { size: [0.021, 0.021, 0.008], color: accent, edge: 0.8 }),
  ])
  const cravat = bow(onBody(1.268, 0, 0.014, cut.field), { size: 0.026, tails: 1.5, color: '#ffffff' })
  const collar = neckRing(1.302, 0.007)
  // Without a cape this is null, and the returned garment gets neither the extra part nor
  // `chains`.
  const swinging = cape ? swingingCape('prince', { long: 0.72, wide: 0.2, away: 0.12, folds: 6 }) : null
  const lining = new Cloth({ wide: () => 0.3, long: 0.72 }).ground(accent, accent, deep).line(0.97, 0.012, metal)
  return {
    parts: [
      [body, fabric(front.texture(), main)],
      [arms, fabric(sleeves.texture(), main)],
      [
        join(
          pants,
          pair(boots.surface),
          belt(1.005, { color: deep, edge: metal, gap: 0.026, wide: 0.011 }),
          ribbonOn(collar, 0.015, { color: main, high: 0.004 }),
          piping(collar, 0.004, metal),
          ...buttons,
          ...epaulettes,
          cravat,
        ),
        SOLID,
      ],
      ...(swinging ? [[swinging.surface, fabric(lining.texture(), accent)] as Garment['parts'][0]] : []),
    ],
    covers: [within(neck, above(0.93), (at) => 0.2 - Math.abs(at[0])), under.sleeve(0.385), below(0.99)],
    ...(swinging && { chains: swinging.chains }),
  }
}
