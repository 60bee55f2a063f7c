import type { EffectEmitter, EffectNode, Gradient, Range, Triple } from '../../src/engine/3d/files/effectFormat'
import { emit } from './build'
import type { Shape } from './shapes'

/**
 * Families of effects. Lengths are units of the scene: over the screen `px` turns canvas pixels into them, in rooms they
 * are metres.
 */

/** Effects over the screen see 10 units from top to bottom of a canvas 1024 high. */
export const px = (pixels: number) => pixels / 102.4
/** The whole canvas. */
export const SCREEN = { width: px(576), height: px(1024) }

type Extra = Partial<Omit<EffectEmitter, 'cell'>>
type Shapes = Shape | Shape[]

/** Comes up at once and goes slowly. */
export const fading = (color = '#ffffff', { up = 0.12, down = 0.6, alpha = 1 } = {}): Gradient => [
  [0, color, 0],
  [up, color, alpha],
  [down, color, alpha],
  [1, color, 0],
]

const most = (range: Range) => (typeof range === 'number' ? range : range[1])
const times = (range: Range, factor: number): Range =>
  typeof range === 'number' ? range * factor : [range[0] * factor, range[1] * factor]

const BRAKE = 3.2
/** The speed that carries as far as `reach` against the brake. */
const speedFor = (reach: Range, life: Range) => times(reach, BRAKE / (1 - Math.exp(-BRAKE * most(life))))

/** Things fly apart in the plane of the picture, are slowed down, and go. */
export function burst(
  shape: Shapes,
  {
    count,
    reach,
    size,
    life = [0.5, 0.9],
    ...more
  }: { count: number; reach: Range; size: Range; life?: Range } & Extra,
): EffectNode {
  return emit(shape, {
    bursts: [[0, count]],
    shape: { kind: 'disc', radius: most(reach) * 0.12, plane: 'picture' },
    speed: speedFor(reach, life),
    drag: BRAKE,
    life,
    size,
    glow: 0,
    angle: [-30, 30],
    spin: [-90, 90],
    sizeOverLife: [
      [0, 0.3],
      [0.15, 1],
      [0.6, 0.9],
      [1, 0],
    ],
    ...more,
  })
}

/** One shape that grows and goes: a flash or a wave. */
export const pop = (
  shape: Shape,
  { size, life = 0.45, color = '#ffffff', ...more }: { size: Range; life?: number; color?: string } & Extra,
) =>
  emit(shape, {
    bursts: [[0, 1]],
    life,
    size,
    sizeOverLife: [
      [0, 0.25],
      [0.35, 0.8],
      [1, 1],
    ],
    colorOverLife: fading(color, { up: 0.08, down: 0.25 }),
    glow: 0.25,
    ...more,
  })

/** Small things come and go here and there, for as long as the effect plays. */
export const twinkle = (
  shape: Shapes,
  {
    area,
    size,
    rate,
    life = [0.6, 1.1],
    ...more
  }: { area: [number, number]; size: Range; rate: number; life?: Range } & Extra,
) =>
  emit(shape, {
    loop: true,
    rate,
    shape: { kind: 'box', size: [area[0], area[1], 0] },
    speed: most(size) * 0.4,
    life,
    size,
    glow: 0,
    angle: [-20, 20],
    spin: [-50, 50],
    sizeOverLife: [
      [0, 0],
      [0.4, 1],
      [1, 0],
    ],
    ...more,
  })

/** On the edge of a circle, moving outwards. */
export const rim = (
  shape: Shapes,
  {
    radius,
    size,
    rate,
    life = [0.5, 0.9],
    ...more
  }: { radius: number; size: Range; rate: number; life?: Range } & Extra,
): EffectNode => ({
  ...twinkle(shape, {
    area: [0, 0],
    size,
    rate,
    life,
    shape: { kind: 'disc', radius, edge: true, plane: 'picture' },
    speed: radius * 0.25,
    ...more,
  }),
})

/** A light that breathes. */
export const breath = ({
  size,
  color,
  seconds = 1.6,
  alpha = 0.6,
  ...more
}: { size: number; color: string; seconds?: number; alpha?: number } & Extra) =>
  emit('glow', {
    loop: true,
    duration: seconds / 2,
    bursts: [[0, 1]],
    life: seconds,
    size,
    sizeOverLife: [
      [0, 0.85],
      [0.5, 1],
      [1, 0.85],
    ],
    colorOverLife: [
      [0, color, 0],
      [0.5, color, alpha],
      [1, color, 0],
    ],
    glow: 0.25,
    order: -1,
    ...more,
  })

/** Beams that turn slowly behind something precious. */
export const sunrays = ({
  size,
  color,
  alpha = 0.5,
  ...more
}: { size: number; color: string; alpha?: number } & Extra) =>
  emit('rays', {
    loop: true,
    duration: 1.5,
    bursts: [[0, 1]],
    life: 3,
    size,
    spin: 26,
    angle: [0, 360],
    colorOverLife: [
      [0, color, 0],
      [0.25, color, alpha],
      [0.75, color, alpha],
      [1, color, 0],
    ],
    // Mixed with a blue night, gold would turn grey.
    glow: 0.7,
    order: -2,
    ...more,
  })

/** Falls over the whole picture from its upper edge. */
export const shower = (
  shape: Shapes,
  { rate, size, fall = px(260), ...more }: { rate: number; size: Range; fall?: number } & Extra,
) =>
  emit(
    shape,
    {
      loop: true,
      rate,
      shape: { kind: 'box', size: [SCREEN.width * 1.1, px(60), 0], direction: [0, -1, 0] },
      speed: [fall * 0.7, fall * 1.2],
      life: [SCREEN.height / fall, (SCREEN.height / fall) * 1.3],
      size,
      spin: [-120, 120],
      angle: [0, 360],
      wander: [px(24), 0.35],
      glow: 0.05,
      colorOverLife: fading('#ffffff', { up: 0.03, down: 0.8 }),
      ...more,
    },
    { at: [0, SCREEN.height / 2 + px(40), 0] },
  )

/** Out of one point in one direction, such as water. */
export const stream = (
  shape: Shapes,
  {
    direction,
    angle = 14,
    radius = 0,
    ...more
  }: {
    direction: Triple
    angle?: number
    radius?: number
    rate: number
    speed: Range
    life: Range
    size: Range
  } & Extra,
) => emit(shape, { loop: true, shape: { kind: 'cone', angle, radius, direction }, glow: 0, ...more })
