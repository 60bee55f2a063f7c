/*
 * Draws one arm or one leg as an SVG string, with whatever the character wears on it. Skin, gloves
 * and socks are flat areas wider than the limb, handed to `piece` as shading so that the limb's
 * outline trims them. Sleeves and shoes are wider than the limb, so they are added after it,
 * outside that clip. `far` only deepens the shadows; the shape stays the same.
 */
import type { Character, Wear } from '../Character'
import { skinTones } from './face'
import { INK, curve, dot, fade, fill, piece, stroke, tones, type Tones } from './pen'

/** Arms and legs hang straight down from their joint at 0, 0. The far ones lie in the body's shadow. */

type Sleeve = (cloth: Tones, wear: Wear) => string

const sleeves: Record<Wear['sleeve'], Sleeve> = {
  none: () => '',
  puff: (cloth, { trim }) =>
    piece(
      curve('-11,9 -13,-2 -7,-11 5,-11 12,-3 11,9 0,13'),
      fade(cloth.light, cloth.base),
      fill(curve('-14,16 -14,-4 -6,4 8,7 14,14'), cloth.dark, 0.6) +
        stroke('M-3 10Q-5 2 -2 -4M4 10Q6 3 4 -3', cloth.deep, 1.6, 0.5),
    ) + piece('M-9 9Q0 13 9 8L9 12Q0 17 -9 13Z', trim, '', { w: 2 }),
  // Two round petals, one laid over the other: pointed ones look like fingers.
  petal: (cloth) => {
    const under = piece(curve('-2,-9 6,-10 11.5,-3 12,6 7,14 -1,13 -4,4'), cloth.base, '', { w: 2.6 })
    const over = piece(curve('9,-8 1,-11 -8,-8 -12.5,2 -11,12 -4,16 3,11 7,2'), fade(cloth.light, cloth.base), '', {
      w: 2.6,
    })
    return under + over
  },
  long: (cloth, { trim, stripe }) =>
    piece(
      curve('-9,0 -7,-8 0,-10 7.6,-7 9,2 8.6,26 9,46 0,49 -9,46 -8.6,26'),
      fade(cloth.light, cloth.base),
      fill(curve('-14,-10 -3,-10 -2.5,50 -14,50'), cloth.dark, 0.55) +
        (stripe ? stroke('M3.5 -10V44', stripe, 2.6) : ''),
    ) + piece('M-8.5 43Q0 47 8.5 43L8 49Q0 53 -8 49Z', trim, '', { w: 2.2 }),
}

/**
 * Plain rectangles from y 22 down past the fingertips: they look like a glove only inside the
 * arm's clip.
 */
function glove(color: string): string {
  const { base, dark, deep } = tones(color)
  return fill('M-12 22H12V70H-12Z', base) + fill('M-12 22H-2V70H-12Z', dark, 0.5) + stroke('M-8 23Q0 26 8 23', deep, 2)
}

/**
 * The thumb needs this order: its ink first, then the arm, then its fill without an outline, which
 * wipes out the arm's line where thumb and hand meet. The short stroke puts back a crease. The
 * sleeve comes last, so a long one's cuff lies over the bangle.
 */
export function arm({ skin, wear }: Character, far: boolean): string {
  const { base, shade } = skinTones(skin)
  const shape = curve('-7,0 -6.4,-5 0,-8 6.4,-5 7,2 6,28 4.8,46 6.6,53 5.6,62 0,65 -5.6,61 -6,52 -4.8,45 -6.2,26')
  const thumb = curve('2,45 7,45.4 9.8,49.6 9.6,55 7.8,59 3,61')
  const shading =
    fill(curve('-10,-10 -2.5,-8 -2,30 -1.5,66 -10,66'), shade, far ? 1 : 0.8) +
    (wear.gloves ? glove(wear.gloves) : '') +
    (far ? fill('M-12 -12H12V12H-12Z', shade, 0.6) : '')
  const bangle = 'M-5 45Q0 47.5 5 45'
  return (
    stroke(thumb, INK, 4.8) +
    piece(shape, base, shading, { w: 2.8 }) +
    // Its skin goes on into the hand's.
    fill(thumb, wear.gloves ?? base) +
    stroke('M4.6 59.6Q5.4 57 4.6 54.4', INK, 1.8) +
    (wear.bangle ? stroke(bangle, INK, 5.4) + stroke(bangle, wear.bangle, 2.6) : '') +
    sleeves[wear.sleeve](tones(wear.sleeveColor ?? wear.top), wear)
  )
}

/**
 * The y in the leg's own coordinates where the sock starts, so a smaller number means a longer
 * sock. Tights start above the joint at 0 and therefore get no edge line.
 */
const SOCK_TOPS = { knee: 40, calf: 62, ankle: 82, tights: -5 }

function sock({ socks, sockTop = 'calf', sockTrim }: Wear): string {
  if (!socks) return ''
  const top = SOCK_TOPS[sockTop]
  const { base, dark, deep } = tones(socks)
  const edge = sockTop === 'tights' ? '' : stroke(`M-10 ${top}Q0 ${top + 3} 10 ${top}`, sockTrim ?? deep, 3)
  return fill(`M-14 ${top}H14V100H-14Z`, base) + fill(`M-14 ${top}H-2V100H-14Z`, dark, 0.45) + edge
}

/**
 * Boots return early and ignore `sole` and `strap`. A strap is on unless it is explicitly false.
 */
function shoe({ shoes, boots, sole, strap = true }: Wear): string {
  const { light, base, dark, deep } = tones(shoes)
  if (boots) {
    const boot = curve('-8.6,70! 8.6,70! 7.4,90 16,96 18,103 14,106 -7,106 -9,98')
    const fur = piece('M-10 67Q0 71 10 67L10 74Q0 78 -10 74Z', '#fff', '', { w: 2.2 })
    return piece(boot, fade(light, base), fill('M-12 68H-2V110H-12Z', dark, 0.5)) + fur
  }
  const shape = curve('-7,92! -1,97 6,92! 14,96 18.5,102 15,106! -7,106! -9,98')
  const shading = fill('M-12 102H22V110H-12Z', sole ?? deep, 0.9) + dot(11, 98, 2.6, '#fff', 0.8, 1.6)
  return piece(shape, fade(light, base), shading) + (strap ? stroke('M-4 93Q1 90 6 93', deep, 2.4) : '')
}

/**
 * The sock is opaque and hides the skin's shadows beneath it, so it brings its own; the far leg's
 * violet tint comes after it to cover both.
 */
export function leg({ skin, wear }: Character, far: boolean): string {
  const { base, shade } = skinTones(skin)
  const shape = curve('-9.5,0! 9.5,0! 8.6,26 6.8,46 7.4,62 5,88 5,97! -5.5,97! -5.5,88 -7.6,62 -7,46 -9,24')
  const shading =
    fill(curve('-14,-4 -3,-4 -1,50 -1,100 -14,100'), shade, 0.8) +
    fill(`M-14 -2H14V${far ? 30 : 12}H-14Z`, shade, far ? 0.5 : 0.6) +
    sock(wear) +
    (far ? fill('M-14 -2H14V100H-14Z', '#8A3A9A', 0.1) : '')
  return piece(shape, base, shading, { w: 2.8 }) + shoe(wear)
}
