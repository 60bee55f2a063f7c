/*
 * Builds two sparkling figures: a glass shoe that falls onto a cushion, and a set of jewels. Both
 * fill bone and slot tracks in the loop that adds the sparkling bones and layers, so a place, its
 * picture and its timing share one index and one generated name. The collected tracks become an
 * animation only after that loop.
 */
import type { FigureAnimation } from '../../../src/engine/2d/figureFormat'
import type { Crystal } from '../../tables/shoes'
import { cutGlass, PUMP } from '../../ui/shoe/crystal'
import { curve, dot, fade, fill, heart, piece, put, star, stroke } from '../drawing/pen'
import { FigureDrawing, at } from '../FigureDrawing'
import { BACK, IN, OUT, SOFT, hum, keys, size } from '../motion/keys'

/**
 * Control points at 0.16 r pull the four sides towards the middle, which leaves thin points at
 * distance r.
 */
const spark = (r: number, color: string) =>
  fill(
    `M0 ${-r}Q${r * 0.16} ${-r * 0.16} ${r} 0Q${r * 0.16} ${r * 0.16} 0 ${r}Q${-r * 0.16} ${r * 0.16} ${-r} 0Q${-r * 0.16} ${-r * 0.16} 0 ${-r}Z`,
    color,
  )

const GLASS: Crystal = ['#F2FBFF', '#A9DDFB', '#3D7FC8']

/** Thin rays of one strength: light that fades would show rings. */
const burst = `M${Array.from({ length: 36 }, (_, i) => {
  const r = i % 2 ? 30 : i % 4 ? 142 : 186
  const angle = (i * Math.PI) / 18
  return `${(r * Math.sin(angle)).toFixed(1)} ${(-0.82 * r * Math.cos(angle)).toFixed(1)}`
}).join('L')}Z`

/** The crystal shoe that looks for its owner: it drops onto its cushion, turns and sparkles, for about five seconds. */
export function slipper(): FigureDrawing {
  const figure = new FigureDrawing()
    .bone('root', undefined, 0, 0)
    .bone('cushion', 'root', 0, 0)
    .bone('glow', 'root', 0, -110)
    .bone('shoe', 'root', 0, -64)
  figure.view = [-240, -200, 480, 400]
  const cushion =
    piece(
      curve('-150,-28! -90,-58 0,-66 90,-58 150,-28! 138,16 150,52! 80,64 0,68 -80,64 -150,52! -138,16'),
      fade('#FF9BC0', '#D43A7C'),
      fill(curve('-150,20 0,44 150,20 160,80 -160,80'), '#8A1A54', 0.35) +
        stroke('M-112 -28Q0 -56 112 -28', '#fff', 6, 0.6),
      { w: 4 },
    ) + dots4()
  // The far side of its opening, where her foot goes in.
  const lining = 'M-56 10C-30 -20 46 -66 110 -64L112 -40L0 44L-50 34Z'
  // After the scale of 0.8 and the shift of -69 the lowest edge at 86 lands near 0, so the layer's
  // own place says where the shoe stands.
  const shoe = put(
    2,
    -69,
    piece(lining, fade('#8CC4EC', '#D9F3FF'), '', { w: 3.4, ink: GLASS[2] }) +
      cutGlass('M76 8L118 -8Q98 44 112 86H90Q100 44 76 8Z', GLASS, 22) +
      cutGlass(PUMP, GLASS, 34) +
      stroke('M-120 54Q-104 42 -84 36M114 -44Q119 -32 116 -20', '#fff', 5, 0.95) +
      put(-80, 26, heart(17, '#FF9BC0', 3)),
    0,
    0.8,
  )
  // The burst has 18 rays, one every 20 degrees, in turn 186 and 142 long; 0.82 flattens it in
  // height.
  figure.layer('glow', 'glow', fill(burst, '#F2FAFF', 0.5), at(0, -110), { size: 0.4 })
  figure.layer('cushion', 'cushion', cushion, at())
  figure.layer('shoe', 'shoe', shoe, at(0, -52))
  const places = [
    [-130, -150],
    [120, -170],
    [-60, -210],
    [60, -130],
    [150, -90],
    [-150, -80],
  ]
  // The shoe lands at 0.6 and again at 1.1 after a hop of 50. The cushion's squash from 0.58 to
  // 1.15 is timed to that first landing, so change the two tracks together. At 2.4 the shoe hops
  // once more and rocks 10 degrees either way.
  const bones: NonNullable<FigureAnimation['bones']> = {
    shoe: {
      y: keys([0, -520, IN], [0.6, 0, OUT], [0.85, -50, IN], [1.1, 0], [2.4, 0, OUT], [2.8, -34, IN], [3.2, 0]),
      rotate: keys([0, -50], [0.6, 0], [2.4, 0, SOFT], [2.6, -10, SOFT], [3, 10, SOFT], [3.2, 0]),
    },
    cushion: { scaleY: keys([0.58, 1, OUT], [0.68, 0.84, SOFT], [0.95, 1.05, SOFT], [1.15, 1]) },
    glow: size(hum(0.08, 2, 0, 1)),
  }
  const slots: NonNullable<FigureAnimation['slots']> = {}
  places.forEach(([x = 0, y = 0], i) => {
    // Sparks start 0.5 apart and last 1: the sixth runs from 3.4 to 4.4, inside the duration of 5.
    // A seventh place would still fit, an eighth would not.
    const start = 0.9 + i * 0.5
    figure
      .bone(`spark${i}`, 'root', x, y)
      .layer(`spark${i}`, `spark${i}`, { spark: spark(26 - (i % 3) * 5, '#FFFFFF') }, at(x, y))
    bones[`spark${i}`] = {
      ...size(keys([start, 0.2, BACK], [start + 0.4, 1, SOFT], [start + 1, 0.2])),
      rotate: keys([start, -30], [start + 1, 40]),
    }
    // The keys at 0 and `start` keep a spark invisible until its turn; the scale alone would leave
    // it showing at 0.2.
    slots[`spark${i}`] = { alpha: keys([0, 0], [start, 0], [start + 0.2, 1], [start + 1, 0]) }
  })
  figure.animations = { idle: { duration: 5, bones, slots } }
  return figure
}

/**
 * The stars sit on corners of the cushion's outline, 150 out at y -28 and 52, so the two have to
 * change together.
 */
const dots4 = () =>
  [-150, 150]
    .map((x) => put(x, x < 0 ? -28 : -28, star(13, '#FFD75A', 3)) + put(x, 52, star(13, '#FFD75A', 3)))
    .join('')

/** Jewels that twinkle on a shoe; each shoe has its own colour. */
export function glitter(color: string): FigureDrawing {
  const figure = new FigureDrawing().bone('root', undefined, 0, 0)
  const bones: NonNullable<FigureAnimation['bones']> = {}
  const slots: NonNullable<FigureAnimation['slots']> = {}
  const places = [
    [-46, 8, 16],
    [-14, -16, 22],
    [22, 4, 15],
    [52, -22, 19],
    [4, 26, 12],
  ]
  places.forEach(([x = 0, y = 0, r = 0], i) => {
    const name = `jewel${i}`
    // Odd jewels are white sparks with a coloured core, even ones coloured stars with a glint at
    // the upper left.
    const picture =
      i % 2
        ? spark(r, '#FFFFFF') + spark(r * 0.6, color)
        : star(r * 0.8, color, 2) + dot(-r * 0.2, -r * 0.2, r * 0.16, '#fff')
    figure.bone(name, 'root', x, y).layer(name, name, picture, at(x, y))
    // The phase moves on with i, so the jewels do not twinkle in step.
    bones[name] = { ...size(hum(0.22, 1, i * 0.2, 0.9)), rotate: hum(14, 1, i * 0.17) }
    slots[name] = { alpha: hum(0.35, 1, i * 0.2 + 0.1, 0.65) }
  })
  figure.animations = { idle: { duration: 2, bones, slots } }
  return figure
}
