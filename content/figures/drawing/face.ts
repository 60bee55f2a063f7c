/*
 * Composes the head, eyes, mouths and tears as SVG text, without shared state. One eye is drawn
 * for the right side and mirrored for the left, with the measures in `EYES` making the two differ.
 * `eyes` and `mouths` return records of drawings by name, the form of a layer's `pictures`, where
 * the first is the one at rest. The types derived from the tables here are what `Character`
 * accepts.
 */
import { curve, dots, dot, fade, fill, glowSpot, heart, mix, piece, put, shine, star, stroke, tones } from './pen'
import type { Character } from '../Character'

/** The face, turned a little to the right. 0, 0 is the middle of the skull, the chin lies at 9, 51. */

const OUTLINE = dots('-41,-20 -42,6 -36,27 -17,43 10,51 32,42 44,25 47,6 44,-20 28,-44 0,-50 -28,-44')
/**
 * `side` mirrors an eye, so in its own drawing the outer corner lies at positive x. The right one
 * is narrower because the face is turned towards it.
 */
const EYES = [
  { x: -9, y: 11, rx: 12.6, ry: 16.2, side: -1 },
  { x: 29.5, y: 11, rx: 10.2, ry: 15.8, side: 1 },
]
export const skinTones = (c: string) => ({
  base: c,
  // Warm: white would turn dark skin grey.
  light: mix(c, '#FFD9BE', 0.3),
  shade: mix(c, '#E0607A', 0.3),
  deep: mix(c, '#B03A66', 0.5),
})

export function head(skin: string) {
  const s = skinTones(skin)
  const ear = piece(curve('-37,4 -46,3 -48,14 -42,25 -36,22'), s.base, stroke('M-44 9Q-39 11 -41 18', s.deep, 2, 0.7), {
    w: 2.6,
  })
  // The ear comes first so that the face covers its inner edge; later SVG is painted on top.
  return (
    ear +
    piece(
      curve(OUTLINE),
      fade(s.base, s.light),
      [
        `<path d="${curve('-50,-50 60,-50 60,-6 36,-12 10,-10 -16,-11 -32,-6 -37,12 -37,26 -26,40 -50,50')}" fill="${s.shade}" opacity=".75"/>`,
        glowSpot(-21, 30, 13, 9, '#FF7F9F', 0.62),
        glowSpot(38, 29, 9, 8, '#FF7F9F', 0.6),
        stroke('M-25 29l-2 4M-20 29.5l-2 4M36 28.5l-2 4M41 28l-2 4', '#F0527F', 1.6, 0.55),
        stroke('M17.5 25.5q2 1.2 3 0', s.deep, 2, 0.8),
      ].join(''),
      { w: 3 },
    )
  )
}

type Eye = (typeof EYES)[number]
/**
 * The sign of the turn follows the side: a tilt of 5 turns the right eye by -5 and the left by 5,
 * which raises both outer corners, as y points down.
 */
const flip = (e: Eye, s: string, tilt: number) => put(e.x, e.y, s, -tilt * e.side, e.side, 1)
const PUPILS = { heart: (r: number) => heart(r, '#FFFFFF', 0), star: (r: number) => star(r * 1.25, '#FFFFFF', 0) }
export type PupilShape = keyof typeof PUPILS
/**
 * Draws around 0, 0 with most points as shares of `rx` and `ry`, so the eye can be flattened
 * without losing its form. `flip` then sets it in the face.
 */
function openEye(
  e: Eye,
  color: string,
  { wet = false, pupil, tilt = 0 }: { wet?: boolean; pupil?: PupilShape; tilt?: number } = {},
): string {
  const { rx, ry } = e
  const dark = mix(color, '#3A0F4A', 0.72)
  const white = curve(
    `${-rx - 1.5},3 ${-rx * 0.7},${-ry * 0.72} 0,${-ry} ${rx * 0.8},${-ry * 0.7} ${rx + 2.5},-1 ${rx * 0.7},${ry * 0.74} 0,${ry * 0.96} ${-rx * 0.75},${ry * 0.72}`,
  )
  // The shaped pupil is shifted and mirrored by `side`, and `flip` does so again: the two cancel,
  // leaving it 0.5 to the right in both eyes. Its gradient fill is then replaced by the dark pupil
  // colour.
  const iris = [
    `<ellipse cx="-.4" cy=".6" rx="${rx * 0.9}" ry="${ry * 1.0}" fill="${fade(dark, shine(color), 0, 0, 0, 1, color)}" stroke="${dark}" stroke-width="1.8"/>`,
    pupil
      ? put(0.5 * e.side, 0, PUPILS[pupil](rx * 0.52), 0, e.side, 1).replace(
          /fill="url[^"]*"/g,
          `fill="${mix(dark, '#2A0838', 0.5)}"`,
        )
      : dot(-0.4, -1.5, rx * 0.4, mix(dark, '#2A0838', 0.5), 0.9, ry * 0.42),
    fill(
      curve(
        `${-rx * 0.62},${ry * 0.34} 0,${ry * 0.62} ${rx * 0.55},${ry * 0.34} ${rx * 0.4},${ry * 0.74} 0,${ry * 0.9} ${-rx * 0.45},${ry * 0.74}`,
      ),
      mix(shine(color), '#FFFFFF', 0.35),
      0.85,
    ),
    fill(
      curve(
        `${-rx - 4},${-ry - 4} ${rx + 4},${-ry - 4} ${rx + 3},${-ry * 0.42} 0,${-ry * 0.62} ${-rx - 3},${-ry * 0.4}`,
      ),
      '#4A1650',
      0.35,
    ),
  ].join('')
  // The lash is thick in the middle, with a wing at the outer corner.
  const lash = curve(
    `${-rx - 1.5},2! ${-rx * 0.72},${-ry * 0.8} 0,${-ry - 2.6} ${rx * 0.8},${-ry * 0.84} ${rx + 3},${-ry * 0.36} ${rx + 7.5},${-ry * 0.5}! ${rx + 4},1! ${rx * 0.8},${-ry * 0.52} 0,${-ry + 2.2} ${-rx * 0.68},${-ry * 0.55}`,
  )
  // Mirrored here and once more in `flip`, so the large light stays at the upper left in both
  // eyes. Mirrored only once, the lights would sit on opposite sides, as if lit by two lamps.
  const lights = put(
    0,
    0,
    dot(-rx * 0.3, -ry * 0.4, rx * 0.36, '#fff', 1, ry * 0.27) +
      dot(rx * 0.4, ry * 0.42, rx * 0.18, '#fff', 0.95) +
      (wet
        ? dot(-rx * 0.35, ry * 0.5, rx * 0.3, '#fff', 0.85, ry * 0.16) +
          dot(rx * 0.42, -ry * 0.1, rx * 0.16, '#fff', 0.9)
        : ''),
    0,
    e.side,
    1,
  )
  // Painted from back to front: the white with the iris, the lower lid, the lash over the iris's
  // upper edge, and the lights over everything.
  return flip(
    e,
    piece(white, '#FFFFFF', iris, { w: 0 }) +
      stroke(curve(`${rx + 1.5},2 ${rx * 0.75},${ry * 0.8} ${rx * 0.2},${ry}`, false), '#7A2A5E', 1.7, 0.85) +
      fill(lash, '#451243') +
      lights,
    tilt,
  )
}
/**
 * A positive `lift` moves the brow up and a positive `turn` lowers its outer end. For the left eye
 * the brow lies at 11 - 16.2 - 7.5 = -12.7; the -2 of a blink brings it down to -10.7.
 */
const brow = (e: Eye, color: string, lift = 0, turn = 0) =>
  put(e.x + e.side * 1, e.y - e.ry - 7.5 - lift, stroke(`M-7 1.6Q0 -3 7.5 .6`, color, 2.6), turn * e.side, e.side, 1)
/**
 * `up` bends the lid into an arch for joy; otherwise it sags and sits 3 lower, where the lids meet
 * in a blink.
 */
const closed = (e: Eye, up: boolean) =>
  put(
    e.x,
    e.y + (up ? 1 : 4),
    stroke(up ? `M${-e.rx} 4Q0 -11 ${e.rx + 1} 3` : `M${-e.rx} -1Q0 9 ${e.rx + 1} -1.5`, '#451243', 3.6) +
      stroke(up ? `M${e.rx + 1} 3l4 -2.5` : `M${e.rx + 1} -1.5l4.2 .6M${e.rx * 0.6} 3l3.2 2.6`, '#451243', 2.4),
    0,
    e.side,
    1,
  )
/** Pressed shut in tears: the lid falls towards the outer corner, the brow stands up over the nose */
const tight = (e: Eye) =>
  put(
    e.x,
    e.y + 4,
    stroke(`M${-e.rx} -4.5Q${-e.rx * 0.2} 4.5 ${e.rx + 2} 4`, '#451243', 3.8) +
      stroke(`M${e.rx * 0.35} 4.2l2 4M${e.rx + 2} 4l3.4 2.6`, '#451243', 2.2),
    0,
    e.side,
    1,
  )

/** Both eyes with their brows, in every mood. */
export const eyes = ({ eyes: color, hair, pupil, tilt }: Character) => {
  const b = tones(hair.color).ink
  const both = (f: (e: Eye) => string) => EYES.map(f).join('')
  // The sad eye is a copy with 0.93 of the height, 16.2 becoming about 15.1, and set 1 lower. Its
  // brow gets the unchanged eye and so keeps its usual height. Neither `pupil` nor `tilt` is
  // passed on, so sad eyes have round pupils and stand level.
  return {
    open: both((e) => openEye(e, color, { pupil, tilt }) + brow(e, b)),
    blink: both((e) => closed(e, false) + brow(e, b, -2)),
    happy: both((e) => closed(e, true) + brow(e, b, 2)),
    sad: both((e) => openEye({ ...e, ry: e.ry * 0.93, y: e.y + 1 }, color, { wet: true }) + brow(e, b, 0, 22)),
    cry: both((e) => tight(e) + brow(e, b, -14, 24)),
  }
}
const LIP = '#A02350'
const bite = (d: string, inside: string) => piece(d, '#9A1F4C', inside, { w: 2.4, ink: '#7A1B48' })
const smiles = {
  soft: stroke('M6.5 34.5Q13 40.5 20 34', LIP, 2.6) + stroke('M11 42q2.5 1 5 0', '#E0607A', 1.4, 0.5),
  cat: stroke('M4.5 34Q6.5 39.5 10.5 38T13.2 34.6Q14 38.6 17.4 37.8T22 33.4', LIP, 2.5),
  open: bite('M6 33Q13 35.5 20.5 32.8Q19.5 41.5 13 41.8Q7 41.5 6 33Z', dot(13.5, 42.5, 5.4, '#FF8FA8', 1, 3.8)),
}
/**
 * Taken from the keys of `smiles`, so a new smile there is at once allowed in a `Character`.
 */
export type SmileKind = keyof typeof smiles
/**
 * Only `smile` depends on the kind; the other mouths are the same for each figure. The default
 * also applies to an undefined kind.
 */
export const mouths = (kind: SmileKind = 'soft') => ({
  smile: smiles[kind],
  laugh: bite(
    'M4 32.5Q13 35 22.5 32Q22 45 13.5 45.5Q5 45 4 32.5Z',
    dot(14, 45, 7, '#FF8FA8', 1, 5) + fill('M4 31H23V35.5Q13 37.5 4 35.5Z', '#fff'),
  ),
  pout: stroke('M7 38.5Q10 34.5 13 36.5T20 37.5', LIP, 2.6),
  wail: bite(
    'M3.5 43Q2 30.5 13 29.8Q24.5 30 23 42Q18 39 13.5 41.6T3.5 43Z',
    dot(14, 43.5, 8, '#FF8FA8', 1, 4.6) + fill('M3 28H24V33Q13 35 3 33Z', '#fff'),
  ),
})
/**
 * The origin lies inside the drop: the point is at y -9 and the round end at 10.2.
 */
export const tear = piece(
  'M0 -9Q6.5 0 6 4.2A6 6 0 0 1 -6 4.2Q-6.5 0 0 -9Z',
  fade('#F4FCFF', '#7CCBFF'),
  dot(-2, 3.5, 1.7, '#fff'),
  { w: 1.8, ink: '#3D8FD0' },
)
/** A little brook from the lower lid down the cheek. */
export const stream = (() => {
  // Starts at y 0 and runs down to 27, so its origin belongs on the lid and a vertical stretch
  // makes it grow downwards from there.
  const d = curve('-4.5,0 4.5,0 5,12 6.5,22 1,27 -5.5,23 -5,12')
  return piece(d, fade('#FFFFFF', '#8FD3FF'), stroke('M-1 4V19', '#fff', 2.4, 0.95), { w: 1.6, ink: '#4A9BD8' })
})()
