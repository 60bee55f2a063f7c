/*
 * Draws the neck, the top and its neckline, and an optional badge as SVG strings. The neckline
 * comes from the `necks` table, but two functions share the work: `torso` draws the ones that
 * belong to the chest, and `collar` returns those that lie over the sleeves. `LOOSE` decides
 * between them, so each neckline is drawn by exactly one. A caller has to add `collar` after the
 * arms.
 */
import type { Character, Wear } from '../Character'
import { skinTones } from './face'
import {
  INK,
  bow,
  curve,
  dot,
  dots,
  fade,
  fill,
  flower,
  heart,
  piece,
  put,
  ring,
  star,
  stroke,
  tones,
  type Tones,
} from './pen'

/** Neck, chest and what closes the top there, drawn in place: feet stand at y 0. */

type Neck = (cloth: Tones, wear: Wear) => string

const necks: Record<Wear['neck'], Neck> = {
  strap: (_, { trim, sleeve }) =>
    // Sleeves hold it as well, and a strap would cut them in two.
    (sleeve === 'none'
      ? stroke('M-11 -172L-10 -183M14 -172L13 -183', INK, 5.4) + stroke('M-11 -170L-10 -182M14 -170L13 -182', trim, 2.4)
      : '') + stroke(curve('-15,-168 -6,-170 4,-164! 12,-170 17,-168', false), trim, 2.8),
  // `bow` is renamed to `color` here because the drawing function `bow` is needed in the same
  // body.
  sailor: (_, { trim, bow: color }) => {
    const collar = curve('-19,-182! -7,-187! 6,-166! 11,-187! 20,-182! 17,-168 7,-158! -12,-166')
    const line = stroke('M-16 -170L6 -161L17 -171', '#fff', 1.8)
    return piece(collar, trim, line, { w: 2.6 }) + put(6, -160, bow(10, color ?? trim))
  },
  fur: (_, { trim, bow: color }) => {
    // A unit ring is stretched to 23 by 9.5 and moved to 1, -180, so its first point 0, -1 lands
    // at 1, -189.5. The points carry no corner mark, which keeps the tufts round.
    const fur = curve(ring(9, 1, 0.84).map(([x, y]) => [1 + x * 23, -180 + y * 9.5] as const))
    const shade = fill('M-24 -178Q0 -168 26 -178V-166H-24Z', '#D9D0F5', 0.8)
    return piece(fur, '#FFFFFF', shade, { w: 2.6 }) + put(5, -170, bow(8, color ?? trim))
  },
  hood: (cloth) => {
    const hood = curve('-21,-178 -12,-188 -6,-184 3,-172 11,-184 17,-187 22,-178 12,-168 3,-165 -10,-168')
    const bell =
      `<circle r="6" fill="#FFD75A" stroke="${INK}" stroke-width="2.2"/>` +
      stroke('M0 1V5', INK, 1.8) +
      dot(-2, -2, 1.5, '#fff')
    return piece(hood, fade(cloth.light, cloth.base), '', { w: 2.6 }) + put(4, -162, bell)
  },
  jacket: (_, { top, jacket = top }) => {
    const { light, base, dark } = tones(jacket)
    const left = curve('-20,-182! -8,-188! -2,-160 -2,-116! -20,-116! -17,-140')
    const right = curve('21,-182! 10,-188! 13,-160 12,-116! 20,-116! 18,-140')
    return piece(left, fade(light, base), fill('M-24 -190H-12V-110H-24Z', dark, 0.6)) + piece(right, fade(light, base))
  },
}

/** These lie on the shoulders, over both sleeves. */
const LOOSE = new Set<Wear['neck']>(['sailor', 'fur', 'hood'])
/**
 * A new neckline that should cover the sleeves must be listed in `LOOSE`; otherwise this returns
 * nothing and `torso` draws it.
 */
export const collar = ({ wear }: Character) => (LOOSE.has(wear.neck) ? necks[wear.neck](tones(wear.top), wear) : '')

const badges = { heart: heart(6.5), star: star(8), flower: flower(8, '#FFFFFF') }

export function torso({ skin, wear }: Character): string {
  const { base, shade } = skinTones(skin)
  const cloth = tones(wear.top)
  const neck = curve('-7,-204! 9,-204! 8,-188 18,-181 16,-160 -14,-160 -18,-179 -7,-187')
  // With straps the top ends lower, at -171 instead of -180 at the sides, which leaves the
  // shoulders bare.
  const edge =
    wear.neck === 'strap' ? '-16,-171! -6,-173 4,-167! 12,-173 18,-171!' : '-18,-180! -7,-184! 3,-176 9,-184! 19,-180!'
  const top = curve(dots(`${edge} 19,-160 15.5,-138 19,-112! -19,-112! -15,-138 -18,-160`))
  return (
    piece(neck, base, fill('M-20 -206H20V-192Q4 -184 -20 -190Z', shade), { w: 2.8 }) +
    piece(
      top,
      fade(cloth.light, cloth.base),
      fill(curve('-26,-186 -9,-180 -8,-150 -6,-110 -26,-110'), cloth.dark, 0.6),
    ) +
    (LOOSE.has(wear.neck) ? '' : necks[wear.neck](cloth, wear)) +
    (wear.badge ? put(5, -152, badges[wear.badge]) : '')
  )
}
