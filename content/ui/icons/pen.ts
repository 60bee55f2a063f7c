/*
 * Sets the common look of the icons. The outline's attributes sit on a group and are inherited by
 * the shapes inside it, so a shape departs from them by passing its own attribute as the last
 * argument.
 */
import { ink as inkColor } from '../draw/colors'
import * as svg from '../draw/svg'

/**
 * The pen of the icons: a grid of 64 x 64 with the art inside 5 to 59, an ink outline of 3, light from above and one
 * white shine.
 */
export const ink = inkColor
/**
 * The icon function finds a hue in the finished markup by its text, so two hues with the same
 * value would be tinted together.
 */
export const hues = {
  rose: svg.fade('#FFA8C9', '#F0528E'),
  deepRose: svg.fade('#F97BAA', '#D63A78'),
  lilac: svg.fade('#DCCBFF', '#A07CF0'),
  honey: svg.fade('#FFE98A', '#FFAE2B'),
  mint: svg.fade('#A9F3DB', '#34C9A0'),
  sky: svg.fade('#C6EEFF', '#56B5F3'),
  cream: svg.fade('#FFFFFF', '#FFE9EE'),
  plum: svg.fade('#8A55A8', '#5B2E80'),
  skin: svg.fade('#FFE9DC', '#FFCDB8'),
}
export const { rose, deepRose, lilac, honey, mint, sky, cream, plum, skin } = hues

/** Attribute of a shape without the outline. */
export const bare = 'stroke="none"'

/**
 * Icons above 96 px get thinner strokes: at 128 this 3 becomes 2.35 grid units, or 4.7 px after
 * scaling by 2.
 */
const WIDTH = 3
const pen = `stroke="${ink}" stroke-width="${WIDTH}" stroke-linejoin="round" stroke-linecap="round"`

export const outlined = (...shapes: string[]) => svg.group(pen, ...shapes)
/**
 * Turns about (32, 32), the middle of the grid, so the art stays centred.
 */
export const tilted = (degrees: number, ...shapes: string[]) =>
  svg.group(`${pen} transform="rotate(${degrees} 32 32)"`, ...shapes)

export const circle = (x: number, y: number, r: number, fill = cream, more = '') => svg.circle(x, y, r, fill, more)
export const ellipse = (x: number, y: number, rx: number, ry: number, fill = cream, more = '') =>
  svg.ellipse(x, y, rx, ry, fill, more)
export const path = (d: string, fill = cream, more = '') => svg.path(d, fill, more)
export const box = (x: number, y: number, width: number, height: number, radius: number, fill = cream, more = '') =>
  svg.box(x, y, width, height, radius, fill, more)
export const line = (d: string, color = ink, width = WIDTH, more = '') => svg.line(d, color, width, more)
export const shine = (d: string, width = 3, opacity = 0.85) => svg.line(d, '#fff', width, `opacity="${opacity}"`)
