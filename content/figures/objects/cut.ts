/*
 * Builds three small figures: a screen transition, a blackboard sponge and a camera with a
 * blinking lamp. The transition keeps its pictures hidden until a slot of the running animation
 * attaches them, so names in the timelines have to match the names of the pictures. Its motion
 * follows the geometry of the drawing: ribbons slide along the angle they are drawn at, and
 * blossoms sit on arms that turn and stretch from the middle.
 */
import type { FigureAnimation } from '../../../src/engine/2d/figureFormat'
import { INK, bow, curve, dot, fade, fill, flower, heart, piece, put, star, stroke } from '../drawing/pen'
import { FigureDrawing, at } from '../FigureDrawing'
import { BACK, IN, OUT, SOFT, keys, size } from '../motion/keys'

/**
 * The cut from one screen to the next, around the middle of the canvas: in "idle1" two satin ribbons cross, meet under a
 * bow and fly on; in "idle2" a wreath of blossoms opens and scatters.
 */

function ribbon(light: string, deep: string): string {
  const shape = 'M-660 -46Q-330 -66 0 -46T660 -46V46Q330 26 0 46T-660 46Z'
  const stitches =
    '<path d="M-650 32Q-330 12 0 32T650 32M-650 -32Q-330 -52 0 -32T650 -32" fill="none" stroke="#fff" stroke-width="3" stroke-dasharray="14 10" opacity=".8"/>'
  const sheen = fill('M-660 -40Q-330 -60 0 -40T660 -40V-14Q330 -34 0 -14T-660 -14Z', '#fff', 0.35)
  return piece(shape, fade(light, deep), sheen + stitches, { w: 5 })
}

const knot = put(0, 0, bow(86, '#FFD75A', 5)) + put(0, 0, heart(24, '#F9669D', 4))

const PETALS = 10
const blossoms = ['#FF8DB8', '#FFFFFF', '#CDB6FF', '#FFD75A']

export function screenCut(): FigureDrawing {
  const figure = new FigureDrawing().bone('root', undefined, 0, 0)
  figure.view = [-700, -220, 1400, 440]
  figure.bone('first', 'root', 0, 0).bone('second', 'root', 0, 0).bone('knot', 'root', 0, 0)
  const more = { hidden: true, size: 0.5 }
  // The angles -28 and 28 appear again in `ribbons`; if they differ, a ribbon drifts sideways
  // instead of sliding along its own length.
  figure.layer('first', 'first', ribbon('#FFB3D1', '#F4558F'), at(0, 0, -28), more)
  figure.layer('second', 'second', ribbon('#E3D4FF', '#9A72EA'), at(0, 0, 28), more)
  figure.layer('knot', 'knot', knot, at(), { hidden: true })
  for (let i = 0; i < PETALS; i++) {
    const angle = ((i * 360) / PETALS) * (Math.PI / 180)
    const name = `blossom${i}`
    // Numbers 2, 5 and 8 become stars; the rest are flowers coloured by i % 4, so blossom 4 is
    // pink like blossom 0.
    const picture = i % 3 === 2 ? star(34, '#FFE38A', 4) : flower(46, blossoms[i % blossoms.length]!, '#FFC24A', 5, 4)
    // The arm pivots in the middle and the blossom hangs 190 out. Turning the arm carries the
    // blossom round the ring; scaling it moves the blossom outwards and enlarges it at once.
    figure.bone(`arm${i}`, 'root', 0, 0).bone(name, `arm${i}`, Math.cos(angle) * 190, Math.sin(angle) * 190)
    figure.layer(name, name, { blossom: picture }, at(Math.cos(angle) * 190, Math.sin(angle) * 190), { hidden: true })
  }
  figure.animations = { idle1: ribbons, idle2: wreath() }
  return figure
}

/** A ribbon flies in along its own line, rests under the bow and flies on. */
const along = (degrees: number, side: 1 | -1) => {
  const angle = (degrees * Math.PI) / 180
  // Before and after the rest the ribbon's centre is 1300 away. For -28 degrees and side 1, x runs
  // from about -1148 to 1148 and y from 610 to -610; side -1 reverses the direction.
  const path = (way: number) => keys([0, -1300 * way * side, OUT], [0.45, 0], [1.25, 0, IN], [1.7, 1300 * way * side])
  return { x: path(Math.cos(angle)), y: path(Math.sin(angle)) }
}

/**
 * The bow pops up at 0.4, just before the ribbons stop at 0.45, and is removed at 1.45, when its
 * scale has reached 0.
 */
const ribbons: FigureAnimation = {
  duration: 1.75,
  bones: {
    first: along(-28, 1),
    second: along(28, -1),
    knot: {
      ...size(keys([0.4, 0, BACK], [0.75, 1, SOFT], [1.2, 1.06, IN], [1.45, 0])),
      rotate: keys([0.4, -40, BACK], [0.75, 0], [1.2, 0], [1.45, 60]),
    },
  },
  slots: {
    first: { attachment: [[0, 'first']] },
    second: { attachment: [[0, 'second']] },
    knot: {
      attachment: [
        [0, null],
        [0.4, 'knot'],
        [1.45, null],
      ],
    },
  },
}

function wreath(): FigureAnimation {
  const animation: FigureAnimation = { duration: 1.8, bones: {}, slots: {} }
  for (let i = 0; i < PETALS; i++) {
    // Blossoms open one after another: the last starts at 0.36 and is full size at 0.81. The turn
    // has no such delay, which keeps the arms evenly spaced. By 1.75 a scale of 3.4 carries the
    // blossoms from 190 to 646 out, while alpha falls to 0.
    const start = 0.04 * i
    animation.bones![`arm${i}`] = {
      rotate: keys([0, -70, OUT], [0.9, 0, SOFT], [1.2, 12, IN], [1.75, 110]),
      ...size(keys([start, 0.1, BACK], [start + 0.45, 1], [1.15, 0.94, IN], [1.75, 3.4])),
    }
    animation.bones![`blossom${i}`] = { rotate: keys([0, 0], [1.75, i % 2 ? 220 : -220]) }
    animation.slots![`blossom${i}`] = {
      attachment: [
        [0, null],
        [start, 'blossom'],
      ],
      alpha: keys([1.4, 1], [1.75, 0]),
    }
  }
  return animation
}

/** Sponge of the class room's blackboard: it rests in its tray, "idle2" wipes the board once. */
export function eraser(): FigureDrawing {
  const figure = new FigureDrawing().bone('root', undefined, 0, 0).bone('sponge', 'root', 0, 0)
  figure.view = [-160, -120, 320, 240]
  const body =
    piece(
      'M-58 -4H58V24Q58 34 48 34H-48Q-58 34 -58 24Z',
      fade('#FFE9B8', '#F2C06A'),
      fill('M-60 18H60V40H-60Z', '#C98A3A', 0.35),
    ) +
    piece(
      'M-54 -32H54Q60 -32 60 -24V0H-60V-24Q-60 -32 -54 -32Z',
      fade('#FFA3C6', '#EF4A88'),
      stroke('M-44 -22H10', '#fff', 5, 0.8),
    ) +
    put(0, -15, heart(9, '#FFFFFF', 0))
  // The lines lie near y -56, -6 and 46, the heights the sponge sweeps. This layer hangs on the
  // root, so it stays put while the sponge moves over it.
  const chalk =
    stroke('M-130 -56Q-60 -92 0 -58T130 -58M-120 -6Q-40 -40 30 -4T126 0M-104 46Q-30 16 36 48T118 48', '#fff', 9, 0.75) +
    dot(-86, -28, 9, '#FFE38A', 0.8) +
    dot(92, 24, 9, '#FFB3D1', 0.8)
  figure.layer('chalk', 'root', chalk).layer('sponge', 'sponge', body)
  // In "idle2" x and y share their key times, which makes three passes: left to right at the top,
  // back towards the middle height, then right again lower down. The chalk fades from 0.2 to 1.2,
  // across those passes.
  figure.animations = {
    idle: { duration: 2.4, bones: { sponge: { rotate: keys([0, 0], [0.15, -5], [0.3, 5], [0.45, 0]) } } },
    idle2: {
      duration: 1.6,
      bones: {
        sponge: {
          x: keys([0, 0, SOFT], [0.2, -110, SOFT], [0.5, 110, SOFT], [0.8, -100, SOFT], [1.1, 100, SOFT], [1.4, 0]),
          y: keys([0, 0, SOFT], [0.2, -56], [0.5, -50, SOFT], [0.8, 0, SOFT], [1.1, 46, SOFT], [1.4, 0]),
          rotate: keys([0, 0], [0.2, -14, SOFT], [0.5, 14, SOFT], [0.8, -14, SOFT], [1.1, 14, SOFT], [1.4, 0]),
        },
      },
      slots: { chalk: { alpha: keys([0.2, 1], [1.2, 0]) } },
    },
  }
  return figure
}

/** A camera whose red lamp says that the screen is being recorded. */
export function recorder(): FigureDrawing {
  const figure = new FigureDrawing().bone('root', undefined, 0, 0).bone('lamp', 'root', 16, -14)
  const body =
    piece(
      'M-40 -26H22Q30 -26 30 -18V18Q30 26 22 26H-32Q-40 26 -40 18Z',
      fade('#DCCBFF', '#A07CF0'),
      stroke('M-30 -16H0', '#fff', 4, 0.8),
    ) + piece(curve('30,-8! 52,-20! 52,20! 30,8!'), fade('#DCCBFF', '#A07CF0'))
  // The lamp has a layer of its own so that its alpha leaves the body alone; its bone and picture
  // share the place 16, -14.
  figure.layer('body', 'root', body).layer('lamp', 'lamp', dot(0, 0, 7, INK) + dot(0, 0, 5, '#FF4466'), at(16, -14))
  figure.animations = {
    idle: { duration: 1.2, slots: { lamp: { alpha: keys([0, 1], [0.5, 1], [0.7, 0.15], [1.1, 1]) } } },
  }
  return figure
}
