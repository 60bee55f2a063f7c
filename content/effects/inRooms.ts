/*
 * Builds the table of effects that play in rooms, as plain data made once on loading. Small
 * builders return single nodes or lists of nodes; `arrival`, `applause` and `gate` join such
 * pieces into whole files, and the table joins the rest. Settings are layered by spreading, where
 * the later key wins, so `BEAM` and the defaults of a family come before what an effect changes.
 * Lasting lights are single particles started anew in a loop: those from `BEAM` and `breath` live
 * twice as long as a round, so each fades in while the one before fades out.
 */
import type { EffectFile, EffectNode, Triple } from '../../src/engine/3d/files/effectFormat'
import { draw, effect, emit, show } from './build'
import { breath, burst, fading, pop, stream, twinkle } from './families'
import type { Figure, Shape } from './shapes'

/** Effects in rooms, in metres: the doll is 1.65 tall and stands at the origin unless a comment says otherwise. */

const BEAM = { loop: true, duration: 1, bursts: [[0, 1]] as [number, number][], life: 2 }

/** A circle of signs that turns on the floor. */
const circle = (
  radius: number,
  color: string,
  { seconds = 30, y = 0.03, figure = 'magicCircle' as Figure } = {},
): EffectNode[] => [
  show(
    figure,
    {
      loop: true,
      duration: seconds,
      bursts: [[0, 1]],
      life: seconds,
      size: radius * 2,
      spin: 14,
      facing: 'ground',
      glow: 0.3,
      sizeOverLife: [
        [0, 0.2],
        [0.03, 1],
        [1, 1],
      ],
      colorOverLife: [
        [0, color, 0],
        [0.03, color, 1],
        [0.97, color, 1],
        [1, color, 0],
      ],
    },
    { at: [0, y, 0] },
  ),
  breath({ size: radius * 2.6, color, facing: 'ground', glow: 0.6, alpha: 0.4 }),
]

/** Things that rise round a doll and wind about her. */
const spiral = (shape: Shape | Shape[], colors: string[] | undefined, rate = 40, size = 0.05): EffectNode =>
  emit(shape, {
    loop: true,
    rate,
    shape: { kind: 'disc', radius: 0.42, edge: true },
    gravity: [0, 0.75, 0],
    orbit: [130, 190],
    life: [1.2, 2],
    size: [size * 0.5, size * 1.2],
    glow: 0.05,
    spin: [-60, 60],
    colorOverLife: fading('#ffffff', { down: 0.7 }),
    ...(colors && { colors }),
  })

/** Light and a shower of hearts before a doll, at the second and the height at which something about her changes. */
const change = (second: number, y: number, size: number): EffectNode[] =>
  [
    pop('glow', { size: 2.6 * size, life: 0.6, color: '#FFF6DC', delay: second - 0.15 }),
    pop('wave', { size: 1.7 * size, life: 0.5, color: '#FFFFFF', delay: second }),
    burst(['goldStar', 'heart', 'goldSpark', 'blossom'], {
      count: 36,
      reach: [0.3 * size, 0.8 * size],
      size: [0.06, 0.13],
      delay: second,
    }),
  ].map((node) => ({ ...node, at: [0, y, 0.55] }))

/**
 * Glitter in a box 1.3 wide, 1.7 high and 0.9 deep. No colour fades it: each piece grows from
 * nothing to full size at 40 % of its life and shrinks to nothing, so none pops in or out. `more`
 * is spread last and reaches `emit` with the rest, so the room for particles follows it: a loop at
 * the usual rate gets 28 (14 * 1.8 rounded up, plus 2), while the 1.2 s that `applause` asks for
 * get 19 (14 * 1.2 rounded up, plus 2). Overrides set on the finished node would miss that.
 */
const around = (shape: Shape | Shape[], { rate = 14, size = [0.02, 0.06] as [number, number], more = {} } = {}) =>
  emit(shape, {
    loop: true,
    rate,
    shape: { kind: 'box', size: [1.3, 1.7, 0.9] },
    speed: [0.03, 0.12],
    wander: [0.05, 0.4],
    life: [0.9, 1.8],
    size,
    glow: 0.05,
    sizeOverLife: [
      [0, 0],
      [0.4, 1],
      [1, 0],
    ],
    ...more,
  })

/** Light in which a doll arrives: a circle, winding sparks, and petals of its own. */
const arrival = (color: string, spark: Shape, gift: Shape): EffectFile =>
  effect(
    ...circle(0.75, color),
    emit(
      'beam',
      {
        ...BEAM,
        size: 0.95,
        stretch: 2.6,
        facing: 'upright',
        glow: 0.9,
        order: -1,
        colorOverLife: fading(color, { up: 0.5, down: 0.5, alpha: 0.35 }),
      },
      { at: [0, 1.1, -0.1] },
    ),
    spiral([spark, gift], undefined, 44, 0.07),
  )

/** Answers of the dancing doll: a fountain behind her and a shower before her. */
const applause = (shapes: Shape[]): EffectFile =>
  effect(
    emit(
      shapes,
      {
        duration: 0.7,
        rate: 46,
        bursts: [[0, 14]],
        shape: { kind: 'cone', angle: 32, radius: 0.35 },
        speed: [2.2, 3.4],
        gravity: [0, -2.6, 0],
        drag: 0.3,
        life: [1.3, 2],
        size: [0.05, 0.12],
        spin: [-160, 160],
        angle: [-40, 40],
        glow: 0,
        colorOverLife: fading('#ffffff', { up: 0.05, down: 0.75 }),
      },
      { at: [0, 0.1, -0.25] },
    ),
    around(['goldSpark', 'roseSpark'], { more: { loop: false, duration: 1.2 } }),
  )

/** The light of the window through which fairies come and go; it looks into the room. */
const gate = (color: string, inner: string, flight: number): EffectFile =>
  effect(
    breath({ size: 2.9, color, alpha: 0.9, glow: 0.8, seconds: 1.2 }),
    breath({ size: 1.5, color: inner, alpha: 0.9, glow: 0.5, seconds: 0.9 }),
    emit(['goldSpark', 'roseSpark', 'violetSpark'], {
      loop: true,
      rate: 34,
      shape: { kind: 'box', size: [1.2, 1.3, 0.2], direction: [0, 0.15, flight] },
      speed: [0.5, 1.4],
      life: [0.9, 1.8],
      size: [0.05, 0.13],
      glow: 0.3,
      colorOverLife: fading(),
    }),
  )

/**
 * Tints for the scraps in `confetti`, which hands over this very array and no copy: both confetti
 * effects in the table point to it until they are written out, so changing it in place would
 * change the two together. It has to stand before `IN_ROOMS`, because that table calls `confetti`
 * while the module is still loading, and a `const` can't be read before its own line has run.
 * White as an entry leaves a white scrap as it was drawn.
 */
export const PAPER = ['#FF6FA8', '#FFC93C', '#5FD3B3', '#6FB4FF', '#B58CFF', '#FFFFFF']
/**
 * Scraps falling from a box; callers hang the node where they want it by spreading it and adding
 * `at`. `paper` stands twice in the list, so its cell has two of the five places to be chosen
 * from. `fall` is a middle speed, spread from 0.7 to 1.2 times: 0.45 gives 0.315 to 0.54 m/s,
 * which over lives of 2 to 3 s makes about 0.6 to 1.6 m before a scrap is gone. Opacity sinks from
 * 80 % of a life on, so scraps can vanish in mid-air. `scale` changes their size and the first
 * number of `wander`, but neither box nor speed.
 */
const confetti = (size: Triple, rate: number, fall: number, scale = 1): EffectNode =>
  emit(['paper', 'paper', 'streamer', 'plainStar', 'plainHeart'], {
    loop: true,
    rate,
    ahead: 0.6,
    shape: { kind: 'box', size, direction: [0, -1, 0] },
    speed: [fall * 0.7, fall * 1.2],
    wander: [0.06 * scale, 0.5],
    life: [2, 3],
    size: [0.022 * scale, 0.045 * scale],
    spin: [-200, 200],
    angle: [0, 360],
    glow: 0,
    colors: PAPER,
    colorOverLife: fading('#ffffff', { up: 0.05, down: 0.8 }),
  })

/**
 * Keys become file names, so renaming one renames the file that is written. `circle` and `change`
 * give lists and need the dots; the other builders of nodes give one node. The seconds in
 * `effect_124` are tied together: `change` starts its glow 0.15 s early, a quarter of its 0.6 s
 * life, the point where `pop` lets it begin to fade. For the change at 62 / 30 = 2.07 s, the glow
 * starts at 1.92 and keeps full opacity until 2.07. The last one, at 6 s, leaves a glow until
 * 6.45, a wave until 6.5 and glitter until 6.9 at most.
 */
export const IN_ROOMS: Record<string, EffectFile> = {
  // At a butterfly; at half size before the face.
  effect_109: effect(
    pop('wave', { size: 0.4, color: '#FFE08A', life: 0.4 }),
    burst(['goldSpark', 'roseSpark', 'goldStar'], { count: 14, reach: [0.1, 0.26], size: [0.035, 0.08] }),
  ),
  // Flies from the wand to its aim.
  effect_110: effect(
    breath({ size: 0.22, color: '#FFE98A', seconds: 0.3, alpha: 1, glow: 0.5 }),
    emit(['goldSpark', 'roseSpark'], {
      loop: true,
      loose: true,
      rate: 90,
      shape: { kind: 'sphere', radius: 0.02 },
      speed: [0.05, 0.2],
      life: [0.2, 0.45],
      size: [0.02, 0.06],
      glow: 0.3,
      sizeOverLife: [
        [0, 1],
        [1, 0],
      ],
    }),
    draw('ribbon', {
      seconds: 0.22,
      width: 0.07,
      glow: 0.3,
      widthAlong: [
        [0, 1],
        [1, 0],
      ],
      colorAlong: [
        [0, '#FFF6C4', 1],
        [1, '#FF9CE0', 0],
      ],
    }),
  ),
  effect_111: effect(
    pop('glow', { size: 0.4, color: '#FFF0B8', life: 0.3 }),
    burst('goldSpark', { count: 7, reach: [0.05, 0.13], size: [0.02, 0.05], life: [0.25, 0.5] }),
  ),
  effect_112: effect(
    ...circle(0.8, '#D67BFF'),
    pop('glow', { size: 2.6, color: '#FFD9F6', life: 0.7, glow: 1 }),
    spiral(['violetSpark', 'roseSpark', 'skySpark'], undefined, 40, 0.07),
  ),
  effect_119: gate('#FFE3A8', '#FFFFFF', 1),
  effect_120: gate('#D9C2FF', '#FFE6F6', -0.4),
  // Both follow her hips, 0.92 above the floor.
  effect_121: effect(
    breath({ size: 2.3, color: '#FFD9EF', alpha: 0.45, glow: 1 }),
    around(['goldSpark', 'roseSpark', 'violetSpark'], { rate: 34, size: [0.03, 0.09] }),
  ),
  effect_123: effect(
    draw('rainbow', {
      seconds: 0.5,
      width: 0.22,
      glow: 0.3,
      widthAlong: [
        [0, 0.6],
        [0.3, 1],
        [1, 0],
      ],
      colorAlong: [
        [0, '#ffffff', 0.8],
        [1, '#ffffff', 0],
      ],
    }),
    emit(['goldSpark', 'roseSpark'], {
      loop: true,
      loose: true,
      rate: 40,
      shape: { kind: 'sphere', radius: 0.16 },
      speed: [0.02, 0.1],
      gravity: [0, -0.2, 0],
      life: [0.5, 1.1],
      size: [0.03, 0.07],
      glow: 0.3,
      sizeOverLife: [
        [0, 1],
        [1, 0],
      ],
    }),
  ),
  // A flash hides each of the three changes of her look; before the camera clicks, all but the glitter has gone.
  effect_124: effect(
    ...circle(0.7, '#FFF6D8'),
    emit(
      'beam',
      {
        bursts: [[0, 1]],
        delay: 0.9,
        life: 3,
        size: 1,
        stretch: 2.4,
        facing: 'upright',
        glow: 0.9,
        colorOverLife: fading('#FFE0F6', { up: 0.15, down: 0.5, alpha: 0.6 }),
      },
      { at: [0, 1.1, -0.3] },
    ),
    spiral(['goldSpark', 'roseSpark', 'blossom'], undefined, 40, 0.06),
    ...change(62 / 30, 1.7, 0.7),
    ...change(100 / 30, 1.3, 1),
    ...change(180 / 30, 1.05, 1.2),
  ),
  // The closing show, filmed from 1.1 m in front of her face.
  effect_126: effect({ ...confetti([1.6, 0.2, 0.9], 26, 0.45), at: [0, 2.1, -0.2] }),
  effect_127: effect(
    ...[-1, 1].map((side) =>
      emit(
        'beam',
        {
          ...BEAM,
          duration: 1.3,
          life: 2.6,
          size: 0.6,
          stretch: 5,
          angle: side * 24,
          glow: 1,
          colorOverLife: fading(side > 0 ? '#FFD6A8' : '#D9B8FF', { up: 0.5, down: 0.5, alpha: 0.35 }),
        },
        { at: [side * 0.5, 1.7, -0.9] },
      ),
    ),
    {
      ...twinkle(['goldSpark', 'roseSpark', 'skySpark'], { area: [1.6, 1.3], size: [0.03, 0.08], rate: 12 }),
      at: [0, 1.4, -0.5],
    },
  ),
  // Under the mystery box, which is 0.3 wide.
  effect_133: effect(...circle(0.3, '#FFC13C', { y: 0, figure: 'innerCircle' })),
  effect_134: effect(
    emit(
      'beam',
      {
        ...BEAM,
        size: 0.34,
        stretch: 2.4,
        facing: 'upright',
        glow: 0.7,
        colorOverLife: fading('#FFF0B0', { up: 0.3, down: 0.6, alpha: 0.8 }),
      },
      // Behind the lid that flies off, which would cut it.
      { at: [0, 0.36, -0.3] },
    ),
    stream(['goldSpark', 'goldStar', 'roseSpark'], {
      direction: [0, 1, 0],
      angle: 28,
      radius: 0.08,
      rate: 34,
      bursts: [[0, 14]],
      duration: 4,
      speed: [0.35, 0.8],
      gravity: [0, -0.5, 0],
      life: [0.6, 1.2],
      size: [0.02, 0.055],
      colorOverLife: fading(),
    }),
  ),
  // In her right hand.
  effect_136: effect(
    breath({ size: 0.32, color: '#FFE9A8', seconds: 0.8, alpha: 0.9 }),
    emit(['goldSpark', 'roseSpark'], {
      loop: true,
      loose: true,
      rate: 38,
      shape: { kind: 'sphere', radius: 0.04 },
      speed: [0.05, 0.25],
      gravity: [0, -0.25, 0],
      life: [0.5, 1],
      size: [0.025, 0.065],
      sizeOverLife: [
        [0, 1],
        [1, 0],
      ],
    }),
  ),
  // Hangs on the camera, which looks along -z.
  effect_143: effect({ ...confetti([1.5, 0.2, 0.8], 30, 0.6), at: [0, 0.95, -2.8] }),
  effect_171: effect(
    ...circle(0.85, '#FF7FC4'),
    emit(['roseSpark', 'violetSpark'], {
      loop: true,
      rate: 16,
      shape: { kind: 'disc', radius: 0.8 },
      gravity: [0, 0.3, 0],
      life: [1.2, 2],
      size: [0.03, 0.07],
      glow: 0.4,
      colorOverLife: fading(),
    }),
  ),
  effect_174: applause(['blossom', 'daisy', 'petal']),
  effect_175: applause(['heart', 'heart', 'roseSpark']),
  effect_176: applause(['goldStar', 'goldStar', 'skySpark']),
  // On the wall, round the certificate.
  effect_184: effect(
    breath({ size: 0.75, color: '#FFE9A8', alpha: 0.4, glow: 1 }),
    twinkle('goldSpark', { area: [0.4, 0.3], size: [0.02, 0.05], rate: 4 }),
  ),
  effect_211: arrival('#FF6FB4', 'roseSpark', 'blossom'),
  effect_212: arrival('#5FA8FF', 'skySpark', 'bubble'),
  effect_213: arrival('#FFB52E', 'goldSpark', 'goldStar'),
  effect_214: arrival('#4FD08A', 'skySpark', 'leaf'),
}
