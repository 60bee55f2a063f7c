/*
 * Draws the parts of the bars, switches and check boxes as SVG bodies with their sizes, and
 * returns them in one table keyed by picture name. Tracks and fillings come from separate
 * functions that share the same width, height and inset, because the two pictures are laid over
 * each other. Changing the inset of one means changing the other.
 */
import { ink, lilacRim, mintRim, roseRim } from '../draw/colors'
import type { Picture, Pictures } from '../draw/Picture'
import { box, circle, fade, gradient, heartPath, path, place } from '../draw/svg'
import { icon } from '../icons'

/** Progress bars, sliders, switches. A bar's track and its full state are two pictures: a mask reveals the full one. */

const barHues = {
  rose: ['#FFB6D1', '#F4558F'],
  honey: ['#FFEE9E', '#FFA726'],
  mint: ['#A6F7DE', '#25BE99'],
  lilac: ['#E0CEFF', '#9168E6'],
} as const
/**
 * Taken from the table's keys, so a new hue there also yields new horizontal bars without further
 * code.
 */
export type BarHue = keyof typeof barHues

const track = (width: number, height: number) =>
  box(0, 0, width, height, height / 2, lilacRim) +
  box(3, 3, width - 6, height - 6, height / 2, fade('#B79FDD', '#DACBF2'))

/** The filling alone, without the rim, so that a half full bar keeps the track's end. */
function filling(width: number, height: number, hue: BarHue): string {
  const [light, deep] = barHues[hue]
  // Leaves out the track's rim of 3 above and below: a bar of 26 has a filling of 20.
  const inner = height - 6
  return (
    box(3, 3, width - 6, inner, height / 2, fade(light, deep)) +
    box(3 + height * 0.28, 4.5, width - 6 - height * 0.56, inner * 0.32, height, '#fff', 'opacity=".65"')
  )
}

const verticalTrack = (width: number, height: number) =>
  box(0, 0, width, height, width / 2, lilacRim) +
  box(4, 4, width - 8, height - 8, width / 2, fade('#A88FD2', '#DACBF2'))

function verticalFilling(width: number, height: number, hue: BarHue): string {
  const [light, deep] = barHues[hue]
  // Runs from left to right, across the bar, so the shading stays the same at any filled height.
  const across = gradient(
    [
      [0, light],
      [1, deep],
    ],
    'right',
  )
  return (
    box(4, 4, width - 8, height - 8, width / 2, across) +
    box(7, 10, (width - 8) * 0.28, height - 22, 9, '#fff', 'opacity=".65"')
  )
}

/**
 * The knob is drawn in a square of 48 and moved by 44 when on. Its rim then ends at 44 + 24 + 23 =
 * 91, just inside the width of 92; when off it starts at 1.
 */
function toggle(on: boolean): Picture {
  const rim = on ? mintRim : '#6B5C72'
  const knob =
    circle(24, 26, 23, '#3B1440', 'opacity=".35"') +
    circle(24, 24, 23, rim) +
    circle(24, 23, 20, fade('#FFFFFF', '#F1E4F6')) +
    path(heartPath(24, 24, 8), on ? '#F4558F' : '#CBBFCE')
  const slot = on ? fade('#1FA385', '#6FE8C6') : fade('#A99BAF', '#D8CDDC')
  return {
    width: 92,
    height: 48,
    air: 2,
    body: box(0, 0, 92, 48, 24, rim) + box(3, 3, 86, 42, 24, slot) + place(on ? 44 : 0, 0, knob),
  }
}

/**
 * Both states share one box, and the tick is added on top for the checked one.
 */
const check = (on: boolean): Picture => ({
  width: 40,
  height: 40,
  air: 2,
  body:
    box(0, 0, 40, 40, 11, lilacRim) +
    box(3, 3, 34, 34, 8, fade('#EDE2FB', '#FFFFFF')) +
    (on ? icon('tick', 21, 18, 36) : ''),
})

export function bars(): Pictures {
  const pictures: Pictures = {
    'slider-knob': {
      width: 48,
      height: 48,
      air: 4,
      body:
        circle(24, 27, 24, ink, 'opacity=".25"') +
        circle(24, 24, 24, roseRim) +
        circle(24, 23, 20.5, fade('#FFFFFF', '#FFE3EE')) +
        path(heartPath(24, 24, 11), fade('#FF9BBF', '#EE4785')),
    },
    'toggle-on': toggle(true),
    'toggle-off': toggle(false),
    'check-on': check(true),
    'check-off': check(false),
    'bar-vertical': { width: 38, height: 80, grid: [24, 0, 24, 0], body: verticalTrack(38, 80) },
    'bar-vertical-honey': { width: 38, height: 80, grid: [24, 0, 24, 0], body: verticalFilling(38, 80, 'honey') },
  }
  for (const height of [26, 34]) {
    // The rounded end has a radius of half the height, and 6 more are added: 19 for a bar of 26,
    // 23 for one of 34. Of the 80 units of width, 42 and 34 remain between the ends.
    const grid: Picture['grid'] = [0, height / 2 + 6, 0, height / 2 + 6]
    pictures[`bar-${height}`] = { width: 80, height, grid, body: track(80, height) }
    for (const hue of Object.keys(barHues) as BarHue[]) {
      // Track and filling use the same size and grid, so their ends still match when the bar is
      // stretched.
      pictures[`bar-${height}-${hue}`] = { width: 80, height, grid, body: filling(80, height, hue) }
    }
  }
  return pictures
}
