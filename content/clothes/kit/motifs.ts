/*
 * Paints small pictures with vector calls on a 2D context, about the origin it is given, so the
 * caller has to move and scale that first. A table holds a painter for each motif, which takes a
 * palette and builds its picture from a few helpers for filled paths, ellipses, strokes and
 * repeated turns. Later shapes cover earlier ones, so the order of calls is the order of depth.
 * Transforms are put back after use, but colours, line width and the current path may stay as last
 * set, and some painters build on that.
 */
import { Path2D } from '../../model'
import type { SKRSContext2D } from '../../model'
import type { Motif, Palette } from '../../themes'

/** Draws in a square from -10 to 10, y down. */
export type Brush = SKRSContext2D
/**
 * It is handed no palette, so its colours have to be settled before it is called.
 */
export type Stamp = (g: Brush) => void
type Print = (g: SKRSContext2D, p: Palette) => void

/**
 * Parsed outlines by their path text, without colour, so one outline serves every palette. Nothing
 * is ever dropped: that holds while the texts are fixed, but texts built from changing numbers
 * would make it grow without end.
 */
const paths = new Map<string, Path2D>()
const fill = (g: SKRSContext2D, color: string, d: string) => {
  let path = paths.get(d)
  if (!path) paths.set(d, (path = new Path2D(d)))
  g.fillStyle = color
  g.fill(path)
}
/**
 * `squash` stretches only the height: r 4.4 with 1.7 is 7.48 high. The end angle 7 is more than a
 * full turn, which closes the ellipse.
 */
const dot = (g: SKRSContext2D, color: string, x: number, y: number, r: number, squash = 1) => {
  g.fillStyle = color
  g.beginPath()
  g.ellipse(x, y, r, r * squash, 0, 0, 7)
  g.fill()
}
/**
 * Its path is an object of its own, so the context's current path stays untouched; colour and
 * width remain set for a bare `g.stroke()` afterwards.
 */
const stroke = (g: SKRSContext2D, color: string, width: number, d: string) => {
  g.strokeStyle = color
  g.lineWidth = width
  g.stroke(new Path2D(d))
}
/**
 * Spreads `count` drawings evenly round the origin, `start` in radians; five stand 72 degrees
 * apart. Each is drawn between save and restore, so neither its turn nor its colours reach the
 * next one.
 */
const turned = (g: SKRSContext2D, count: number, draw: (i: number) => void, start = 0) => {
  for (let i = 0; i < count; i++) {
    g.save()
    g.rotate(start + (i / count) * Math.PI * 2)
    draw(i)
    g.restore()
  }
}

/**
 * This one and the slim one have their root at the origin and point up, ready to be turned into a
 * ring. The outlines after them lie around the origin instead.
 */
const PETAL = 'M0 0C7 -2 6 -11 0 -9.6C-6 -11 -7 -2 0 0Z'
const SLIM = 'M0 0C3.4 -3 2.6 -9 0 -10C-2.6 -9 -3.4 -3 0 0Z'
const HEART = 'M0 9C-13 0 -10.5 -9 -5 -9C-2 -9 0 -7 0 -5C0 -7 2 -9 5 -9C10.5 -9 13 0 0 9Z'
const LEAF = 'M0 10C-8 4 -7 -5 0 -10C7 -5 8 4 0 10Z'
const DROP = 'M0 -10C3 -4 7 0 7 4C7 8 4 10 0 10C-4 10 -7 8 -7 4C-7 0 -3 -4 0 -10Z'

/**
 * Corners alternate between `r` and `r * inner`, beginning at the top: by default (0, -10), then
 * about (2.8, -3.9). The outline stays behind as the current path, and the star motif strokes it
 * again.
 */
export const star = (g: SKRSContext2D, color: string, count = 5, inner = 0.48, r = 10) => {
  g.fillStyle = color
  g.beginPath()
  for (let i = 0; i < count * 2; i++) {
    const angle = (Math.PI * i) / count - Math.PI / 2
    const k = i % 2 ? r * inner : r
    g.lineTo(Math.cos(angle) * k, Math.sin(angle) * k)
  }
  // A fill would close itself; a stroke along the same path needs this for its last side.
  g.closePath()
  g.fill()
}
export const flower = (g: SKRSContext2D, petal: string, heart: string, count = 5, slim = false) => {
  turned(g, count, () => fill(g, petal, slim ? SLIM : PETAL))
  // Comes last, to cover the place where the roots of the petals meet.
  dot(g, heart, 0, 0, slim ? 3 : 2.6)
}
/** An animal's face; `ears` hold their inner side as well. */
const face = (g: SKRSContext2D, fur: string, [ears, inner]: [string, string], cheek: string, muzzle = '') => {
  // Ears go first, so that the head covers their lower ends.
  fill(g, fur, ears)
  fill(g, cheek, inner)
  dot(g, fur, 0, 2.4, 8.8, 0.78)
  if (muzzle) fill(g, '#ffffff', muzzle)
  for (const x of [-3.6, 3.6]) {
    dot(g, '#4a3040', x, 1.6, 1.25, 1.2)
    // Shifted the same way in both eyes, not mirrored, so that the light seems to come from one
    // side.
    dot(g, '#ffffff', x + 0.4, 1.1, 0.42)
  }
  for (const x of [-6.1, 6.1]) dot(g, cheek, x, 4.4, 1.5, 0.66)
  // On a white muzzle the nose is dark; without one it takes the colour of the cheeks.
  dot(g, muzzle ? '#4a3040' : cheek, 0, 3.4, 0.95, 0.75)
  stroke(g, '#4a3040', 0.5, 'M-1.9 4.5C-1.6 5.7 -0.3 5.7 0 4.3C0.3 5.7 1.6 5.7 1.9 4.5')
}

const CAT_EARS: [string, string] = [
  'M-8.8 2.4C-8.8 -2 -9.4 -8 -8.2 -9.6C-6.4 -9.2 -3.4 -6.6 -1.6 -3.6ZM8.8 2.4C8.8 -2 9.4 -8 8.2 -9.6C6.4 -9.2 3.4 -6.6 1.6 -3.6Z',
  'M-7.6 -2C-8.4 -5 -8.2 -7 -7.7 -7.8C-6.4 -7.2 -4.8 -5.8 -3.9 -4.2ZM7.6 -2C8.4 -5 8.2 -7 7.7 -7.8C6.4 -7.2 4.8 -5.8 3.9 -4.2Z',
]
/**
 * These reach up to about -12.6, beyond the square; a frame cut off at -10 would lose their tips.
 */
const BUNNY_EARS: [string, string] = [
  'M-6 -1C-9.6 -8 -7 -13.4 -4.6 -12.6C-1.4 -11.6 -1 -5 -1.6 -1ZM6 -1C9.6 -8 7 -13.4 4.6 -12.6C1.4 -11.6 1 -5 1.6 -1Z',
  'M-5 -4C-6.8 -8 -5.8 -11 -4.7 -10.8C-3.2 -10.4 -3 -7 -3.4 -4ZM5 -4C6.8 -8 5.8 -11 4.7 -10.8C3.2 -10.4 3 -7 3.4 -4Z',
]

/** Every theme's own picture, as it is printed on cloth. */
// prettier-ignore
export const MOTIFS: Record<Motif, Print> = {
  // The inner ring is turned by 0.6, about half of the step between petals, so its petals lie over
  // the gaps of the outer one.
  rose(g, p) { turned(g, 5, () => fill(g, p.main, PETAL)); g.save(); g.scale(0.66, 0.66); turned(g, 5, () => fill(g, p.accent, PETAL), 0.6); g.restore(); stroke(g, p.pale, 0.9, 'M-2 0C-2 -3 2 -3 2 0C2 2.4 -1 2.4 -1 0.4') },
  // The ring on top has no style of its own: it uses the colour and width that `stroke` has just
  // set.
  anchor(g, p) { stroke(g, p.metal, 2.2, 'M0 -5V8M-4 -2H4M-8 2C-7 8 -3 9 0 9C3 9 7 8 8 2'); g.beginPath(); g.arc(0, -7, 2, 0, 7); g.stroke() },
  // Two arcs of different radius between the same two points, run in opposite directions; the
  // crescent is what lies between them.
  moon: (g, p) => fill(g, p.metal, 'M3 -10A10 10 0 1 0 9 5A8 8 0 1 1 3 -10Z'),
  candy(g, p) { fill(g, p.second, 'M-5 0L-11 -5V5ZM5 0L11 -5V5Z'); dot(g, p.accent, 0, 0, 6); stroke(g, p.pale, 1.6, 'M-3.6 -4C-1 -1 -1 2 -3 4.4M1.6 -5.4C4 -1 4 1 1.6 5.4') },
  leaf(g, p) { fill(g, p.main, LEAF); stroke(g, p.pale, 0.8, 'M0 8V-8M0 3L4 0M0 3L-4 0M0 -2L3 -5M0 -2L-3 -5') },
  bolt: (g, p) => fill(g, p.accent, 'M3 -11L-7 2H-1L-4 11L7 -3H1Z'),
  pumpkin(g, p) { fill(g, p.accent, 'M-1 -6L0 -11L3 -10L1 -6Z'); for (const x of [-6, 6, -3, 3, 0]) dot(g, p.second, x, 1, 4.4, 1.7); fill(g, p.deep, 'M-5 0L-3 -3L-1 0ZM5 0L3 -3L1 0ZM-5 3C-3 7 3 7 5 3L2 4L0 3L-2 4Z') },
  feather(g, p) { fill(g, p.accent, 'M0 10C-8 2 -5 -8 0 -11C5 -8 8 2 0 10Z'); stroke(g, p.pale, 1, 'M0 11V-8M0 4L4 1M0 4L-4 1M0 -1L4 -4M0 -1L-4 -4') },
  snowflake: (g, p) => turned(g, 6, () => stroke(g, p.pale, 1.5, 'M0 0V-10M0 -5L3.4 -8.4M0 -5L-3.4 -8.4')),
  // The stamens get a second round, or a later petal could paint over one already drawn.
  blossom(g, p) { turned(g, 5, () => fill(g, p.main, 'M0 0C7 -3 5 -10 1.4 -10L0 -8L-1.4 -10C-5 -10 -7 -3 0 0Z')); turned(g, 5, () => { stroke(g, p.accent, 0.7, 'M0 0V-4.4'); dot(g, p.metal, 0, -4.6, 0.8) }) },
  shell(g, p) { fill(g, p.accent, 'M0 9C-13 2 -10 -9 0 -9C10 -9 13 2 0 9Z'); stroke(g, p.pale, 1.1, 'M0 8V-8M0 8L-5 -7M0 8L5 -7M0 8L-8.4 -3M0 8L8.4 -3') },
  cat: (g, p) => face(g, p.main, CAT_EARS, p.accent),
  sunflower(g, p) { turned(g, 12, () => fill(g, p.main, SLIM)); dot(g, '#8a5326', 0, 0, 4.2); dot(g, '#a86a34', 0, 0, 2.4) },
  strawberry(g, p) { fill(g, p.accent, 'M0 10C-10 4 -9 -6 -3 -6H3C9 -6 10 4 0 10Z'); for (const [x, y] of [[-4, -2], [0, -1], [4, -2], [-2, 3], [2, 3], [0, 6]]) dot(g, '#ffe9a0', x!, y!, 0.8, 1.4); fill(g, '#5fb45a', 'M0 -6L-7 -6L-3 -8L-2 -11L0 -8L2 -11L3 -8L7 -6Z') },
  bunny: (g, p) => face(g, '#ffffff', BUNNY_EARS, p.accent),
  note(g, p) { dot(g, p.accent, -5, 7, 3.2, 0.8); dot(g, p.accent, 5, 5, 3.2, 0.8); stroke(g, p.accent, 1.8, 'M-2.6 7V-6L7.4 -8V5'); stroke(g, p.accent, 3, 'M-2.6 -5.4L7.4 -7.4') },
  // A method's name is not in scope inside it, so `star` is the function above and not a call to
  // itself. The stroke adds to the outline, hence the radius of 9.
  star(g, p) { star(g, p.metal, 5, 0.52, 9); g.strokeStyle = p.metal; g.lineWidth = 2; g.stroke() },
  cake(g, p) { fill(g, p.second, 'M-9 0H9V8H-9Z'); fill(g, p.pale, 'M-9 0C-9 -6 9 -6 9 0C7 4 5 4 4.4 1C3 5 1 5 0 1C-1 5 -3 5 -4.4 1C-5 4 -7 4 -9 0Z'); dot(g, p.accent, 0, -7, 3) },
  heart: (g, p) => fill(g, p.accent, HEART),
  cloud(g, p) { for (const [x, y, r] of [[-6, 2, 4], [-1, -2, 5.4], [5, 1, 4.6], [0, 3, 4]]) dot(g, p.pale, x!, y!, r!) },
  // Scaled by 0.8 and moved down by 2, the inner drop ends at 0.8 * 10 + 2 = 10, level with the
  // outer one.
  peacock(g, p) { fill(g, p.accent, DROP); g.save(); g.translate(0, 2); g.scale(0.8, 0.8); fill(g, p.main, DROP); dot(g, p.second, 0, 3, 5.4); dot(g, p.deep, 0, 4, 3); g.restore() },
  // Pairs climb from y 2 to -9.2 while they draw closer, from 2.8 to 1.2 off the stem, and shrink.
  lavender(g, p) { stroke(g, p.accent, 1, 'M0 11V-6'); for (let i = 0; i < 5; i++) for (const s of [-1, 1]) dot(g, i % 2 ? p.deep : p.main, s * (2.8 - i * 0.4), 2 - i * 2.8, 1.9 - i * 0.12, 1.2) },
  // The ring is left open at its upper side, where the planet would hide it. The flat scale also
  // thins its line there and below.
  planet(g, p) { dot(g, p.accent, 0, 0, 6); stroke(g, p.pale, 1, 'M-5 -2.6C-1 -1 1 -1 5 -2.6M-5.6 2C-1 3.4 2 3.4 5.6 2'); g.save(); g.rotate(-0.4); g.scale(1, 0.32); g.strokeStyle = p.metal; g.lineWidth = 2; g.beginPath(); g.arc(0, 0, 10, -0.6, 3.74); g.stroke(); g.restore() },
  sheep(g, p) { turned(g, 8, () => dot(g, p.second, 0, -5.4, 3.8)); dot(g, '#ffdcc8', 0, 1, 4.6); for (const x of [-2, 2]) dot(g, '#4a3040', x, 0.4, 0.8); for (const x of [-6, 6]) dot(g, '#ffdcc8', x, 0, 2, 0.6) },
  butterfly(g, p) { fill(g, p.main, 'M0 0C-4 -12 -13 -9 -10 -2C-9 1 -4 2 0 0C4 2 9 1 10 -2C13 -9 4 -12 0 0Z'); fill(g, p.second, 'M0 0C-7 0 -9 6 -5 9C-2 10 0 5 0 0C0 5 2 10 5 9C9 6 7 0 0 0Z'); dot(g, p.deep, 0, 0, 1, 5); for (const x of [-6, 6]) dot(g, p.pale, x, -4, 1.8) },
  bee(g, p) { for (const s of [-1, 1]) { g.save(); g.rotate(s * 0.5); dot(g, '#eef8ff', 0, -6, 3, 1.5); g.restore() } dot(g, p.main, 0, 1, 7, 0.72); stroke(g, p.second, 2, 'M-2.4 -3.4V5.4M2 -3.4V5.4') },
  // Moved first and then halved, each heart has its tip at 9 * 0.5 - 5 = -0.5, so the four all but
  // meet in the middle.
  clover: (g, p) => { turned(g, 4, () => { g.save(); g.translate(0, -5); g.scale(0.5, 0.5); fill(g, p.main, HEART); g.restore() }); stroke(g, p.deep, 1.2, 'M0 0C1 5 3 8 4 10') },
  gem(g, p) { fill(g, p.main, 'M-6 -7H6L10 -2L0 10L-10 -2Z'); fill(g, p.pale, 'M-6 -7H0L-3 -2H-10Z'); stroke(g, p.metal, 0.9, 'M-6 -7H6L10 -2L0 10L-10 -2ZM-10 -2H10M-3 -2L0 10L3 -2') },
  wave: (g, p) => { stroke(g, p.metal, 2, 'M0 -9V9M-9 0H9M-6 -6L6 6M6 -6L-6 6'); dot(g, p.metal, 0, 0, 6.4); dot(g, p.main, 0, 0, 4.4); dot(g, p.metal, 0, 0, 1.8) },
  // From the outer petals to the upright one, which lies on top; outlines keep petals of one
  // colour apart.
  lotus(g, p) { for (const [turn, color] of [[1.15, p.second], [-1.15, p.second], [0.58, p.second], [-0.58, p.second], [0, p.pale]] as const) { g.save(); g.translate(0, 6); g.rotate(turn); fill(g, color, 'M0 0C-5 -5 -4 -11 0 -15C4 -11 5 -5 0 0Z'); stroke(g, p.main, 0.5, 'M0 0C-5 -5 -4 -11 0 -15C4 -11 5 -5 0 0Z'); g.restore() } },
  fox: (g, p) => face(g, '#f08a3c', CAT_EARS, p.second, 'M-8.7 3.4C-6 2.4 -2.4 1.6 0 2.4C2.4 1.6 6 2.4 8.7 3.4C8 7.4 4 9.3 0 9.3C-4 9.3 -8 7.4 -8.7 3.4Z'),
  book(g, p) { fill(g, p.accent, 'M-10 -7C-6 -9 -2 -8 0 -6C2 -8 6 -9 10 -7V7C6 5 2 6 0 8C-2 6 -6 5 -10 7Z'); fill(g, p.pale, 'M-8 -5C-5 -7 -2 -6 -0.6 -4V5C-2 4 -5 3 -8 4ZM8 -5C5 -7 2 -6 0.6 -4V5C2 4 5 3 8 4Z') },
  gear(g, p) { turned(g, 8, () => fill(g, p.metal, 'M-2.6 -6L-1.9 -10H1.9L2.6 -6Z')); dot(g, p.metal, 0, 0, 7.6); dot(g, p.pale, 0, 0, 4.8); dot(g, p.metal, 0, 0, 2.4) },
  flame(g, p) { fill(g, p.main, 'M2 -11C2 -5 7 -2 7 4C7 8 4 10 0 10C-4 10 -7 8 -7 4C-7 -2 0 -4 2 -11Z'); fill(g, p.accent, 'M0 -2C1 1 4 2 3 6C2 9 -3 9 -3.4 5C-3.4 2 -1 1 0 -2Z') },
  // Bands 2 wide stand 1.9 apart, so no gap shows between them. The clouds' larger bluish discs
  // are all drawn before the white ones, which leaves a rim only around the outside.
  rainbow(g) { ['#ff7a9a', '#ffc85a', '#7ad89a', '#6fb8ff'].forEach((color, i) => { g.strokeStyle = color; g.lineWidth = 2; g.beginPath(); g.arc(0, 5, 9 - i * 1.9, Math.PI, 0); g.stroke() }); for (const [color, more] of [['#b9c8f2', 0.8], ['#ffffff', 0]] as const) for (const s of [-1, 1]) for (const [x, y, r] of [[5.8, 4.6, 3.2], [9, 6, 2.4], [3.2, 6.2, 2.2]] as const) dot(g, color, s * x, y, r + more, 0.85) },
  tulip(g, p) { stroke(g, '#7fc06a', 1.4, 'M0 2V11'); fill(g, '#7fc06a', 'M0 10C-6 8 -6 3 -6 2C-2 4 0 7 0 10Z'); fill(g, p.second, 'M-6 -9L-2.6 -5L0 -10L2.6 -5L6 -9C8 -1 5 4 0 4C-5 4 -8 -1 -6 -9Z') },
  cherry(g, p) { stroke(g, '#5a9a4a', 1, 'M-4 4C-3 -2 0 -6 4 -9M5 5C5 0 5 -5 4 -9'); fill(g, '#6fb85a', 'M4 -9C7 -12 11 -10 12 -8C9 -6 6 -7 4 -9Z'); dot(g, p.main, -4.4, 5, 4.4); dot(g, p.main, 5, 6, 4.4); for (const x of [-6, 3.6]) dot(g, '#ffffff', x, 4, 1) },
  // Zero counts as false here: the middle stone gets the accent colour and the larger radius.
  crown(g, p) { fill(g, p.metal, 'M-8 7.6L-9.4 -4.6L-4.2 0L0 -7.6L4.2 0L9.4 -4.6L8 7.6C4 8.6 -4 8.6 -8 7.6Z'); for (const [x, y] of [[-9.4, -5.4], [0, -8.6], [9.4, -5.4]]) dot(g, p.metal, x!, y!, 1.7); for (const x of [-4.6, 0, 4.6]) dot(g, x ? p.pale : p.accent, x, 4.6, x ? 1.1 : 1.6) },
  lemon(g, p) { dot(g, p.main, 0, 0, 9.6); dot(g, p.pale, 0, 0, 8); turned(g, 7, () => fill(g, p.main, 'M0 -1L-2.6 -6.4C-1 -7.4 1 -7.4 2.6 -6.4Z')) },
  drop: (g, p) => { fill(g, p.accent, DROP); dot(g, '#ffffff', -2.4, 4, 1.6, 1.6) },
}
