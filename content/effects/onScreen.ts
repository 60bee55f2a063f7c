/*
 * Builds a table of named effects, put together from emitters, ready-made families and a few local
 * helpers. Some helpers return a finished EffectFile (beckon, soft, orb, bubble, finger); others
 * return a list of nodes (cheer, treasure, party), which an entry spreads into effect() beside
 * nodes of its own. The table is filled once, while the module loads, so a helper or list must
 * stand above it. Screen distances pass through px, while SCREEN is used as it is; directions,
 * gravity and angles are bare numbers. In finger, the hand's motion and the wave both repeat every
 * 0.9, and must keep that in common to stay in step.
 */
import type { EffectFile, EffectNode } from '../../src/engine/3d/files/effectFormat'
import { draw, effect, emit, show } from './build'
import { breath, burst, fading, pop, px, rim, SCREEN, shower, stream, sunrays, twinkle } from './families'
import type { Shape } from './shapes'

/** Effects over the screens. They must be seen on bright buttons, so coloured shapes cover more than they glow. */

const SPARKS: Shape[] = ['goldSpark', 'roseSpark', 'skySpark', 'violetSpark']
/**
 * The order matters: effect_159 takes CONFETTI.slice(0, 5) for its notes, which leaves out the
 * white at the end. A colour added after the white would not reach the notes, and one put before
 * it would push the violet or another colour out of those five. party hands over the whole list,
 * for the first load as well as for the shower that follows, so a change of colour here shows in
 * effect_118 and effect_194 too. The papers take their colours from this list because their shapes
 * are drawn in white.
 */
const CONFETTI = ['#FF6FA8', '#FFC93C', '#5FD3B3', '#6FB4FF', '#B58CFF', '#FFFFFF']

/** A ring of light and little things that fly out of it: the common answer to a good touch. */
const cheer = (radius: number, shapes: Shape[], color: string, count = 12): EffectNode[] => [
  pop('wave', { size: px(radius * 2), color, life: 0.4 }),
  burst(shapes, { count, reach: [px(radius * 0.6), px(radius * 1.25)], size: [px(radius * 0.22), px(radius * 0.42)] }),
]

/** Marks a button: waves run outwards and sparks sit on its edge. */
const beckon = (radius: number, color: string): EffectFile =>
  effect(
    emit('wave', {
      loop: true,
      duration: 1.1,
      bursts: [[0, 1]],
      life: 1,
      size: px(radius * 2.6),
      sizeOverLife: [
        [0, 0.7],
        [1, 1],
      ],
      colorOverLife: fading(color, { up: 0.2, down: 0.35, alpha: 0.9 }),
      glow: 0.1,
    }),
    rim(['goldSpark', 'roseSpark'], { radius: px(radius), size: [px(14), px(26)], rate: 7 }),
  )

/** Only sparks: it lies over the thing, whose colours a glow would wash out. */
const soft = (radius: number, shapes: Shape[] = ['goldSpark'], rate = 5): EffectFile =>
  effect(twinkle(shapes, { area: [px(radius * 2), px(radius * 2)], size: [px(12), px(26)], rate }))

/** A light in the colour of a personality, with a tail of sparks. */
const orb = (color: string): EffectFile =>
  effect(
    breath({ size: px(110), color, seconds: 0.5, alpha: 1 }),
    emit('dot', {
      loop: true,
      duration: 0.2,
      bursts: [[0, 1]],
      life: 0.4,
      size: px(46),
      glow: 0.05,
      colorOverLife: fading(color),
    }),
    emit('spark', {
      loop: true,
      loose: true,
      rate: 40,
      shape: { kind: 'disc', radius: px(14), plane: 'picture' },
      speed: px(30),
      life: [0.3, 0.6],
      size: [px(12), px(28)],
      glow: 0.1,
      sizeOverLife: [
        [0, 1],
        [1, 0],
      ],
      colors: [color, '#ffffff'],
    }),
  )

/**
 * A small pop: one ring and nine dots that fly out past it. The ring is 80 px across, so its edge
 * comes to lie about 40 px from the middle or less, while the dots reach 30 to 60 px and so end on
 * both sides of that edge. The ring lives 0.3 and the dots 0.25 to 0.45, so some dots may outlast
 * it. White stands beside the given colour in the dots' list, so that they do not all share the
 * ring's colour. The five bubble_ entries differ in nothing but the colour, so a change of size or
 * count here alters them together.
 */
const bubble = (color: string): EffectFile =>
  effect(
    pop('ring', { size: px(80), life: 0.3, color, glow: 0.2 }),
    burst('dot', {
      count: 9,
      reach: [px(30), px(60)],
      size: [px(8), px(18)],
      life: [0.25, 0.45],
      colors: [color, '#ffffff'],
    }),
  )

/** The finger touches 60 px left of its node, where the button is. */
const finger = (): EffectFile =>
  effect(
    {
      motion: {
        seconds: 0.9,
        loop: true,
        at: [
          [0, [px(12), px(-76), 0]],
          [0.3, [px(-2), px(-62), 0]],
          [0.45, [px(-2), px(-62), 0]],
          [0.9, [px(12), px(-76), 0]],
        ],
      },
      children: [
        show('hand', {
          loop: true,
          duration: 60,
          bursts: [[0, 1]],
          life: 60,
          size: px(150),
          facing: 'node',
          glow: 0,
          order: 2,
        }),
      ],
    },
    emit(
      'wave',
      {
        loop: true,
        delay: 0.28,
        duration: 0.9,
        bursts: [[0, 1]],
        life: 0.5,
        size: px(90),
        sizeOverLife: [
          [0, 0.2],
          [1, 1],
        ],
        colorOverLife: fading('#FF6FA8', { up: 0.1, down: 0.3 }),
        glow: 0.05,
        facing: 'node',
      },
      { at: [px(-58), px(2), 0] },
    ),
  )

/** Sparks round something precious. It lies below them, so no light may cover it. */
const treasure = (radius: number, color: string): EffectNode[] => [
  ...cheer(radius, ['goldSpark', 'goldStar', 'roseSpark'], color, 16),
  rim(['goldSpark', 'roseSpark'], { radius: px(radius), size: [px(18), px(42)], rate: 12 }),
]

/**
 * The plain paper is named twice on purpose of weight: it holds two of the five places, and each
 * other shape holds one. Both emitters of party use this list. Its members are drawn in white,
 * which lets the particle's colour from CONFETTI show; a shape with colours of its own, such as
 * goldStar or heart, would not take the confetti colours cleanly. The Shape type makes the
 * compiler refuse a name that SHAPES does not have.
 */
const PAPERS: Shape[] = ['paper', 'paper', 'streamer', 'plainHeart', 'plainStar']

/** Confetti: a first load shot up from below the middle, then more from above. */
const party = (height: number, rate = 26): EffectNode[] => [
  emit(
    PAPERS,
    {
      bursts: [[0, 46]],
      shape: { kind: 'cone', angle: 38, radius: px(30) },
      speed: [px(700), px(1500)],
      drag: 1.7,
      gravity: [0, -5, 0],
      life: [1.6, 2.6],
      size: [px(14), px(30)],
      spin: [-260, 260],
      angle: [0, 360],
      glow: 0,
      colors: CONFETTI,
      colorOverLife: fading('#ffffff', { up: 0.02, down: 0.75 }),
    },
    { at: [0, px(-220), 0] },
  ),
  shower(PAPERS, { rate, size: [px(16), px(30)], colors: CONFETTI, fall: px(height), glow: 0 }),
]

/**
 * Keys are plain strings, so the compiler does not notice a misspelt one. Several loops let a
 * particle live twice as long as the loop lasts, so that the next fades in while the last fades
 * out: the beams of effect_159 start every 1.4 and live 2.8. Its side runs through -1, 0, 1, which
 * gives delays 0, 0.3, 0.6, tilts -17, 0, 17 and colours 0, 1, 2; a fourth beam needs a fourth
 * colour. In effect_146 the position is set after the spread, since an earlier one could be
 * overwritten by the twinkle's own.
 */
export const ON_SCREEN: Record<string, EffectFile> = {
  // Water from the product in her hand, down to the left where the face is.
  effect_101: effect(
    stream('drop', {
      direction: [-0.55, -1, 0],
      angle: 20,
      radius: px(22),
      rate: 110,
      speed: [px(380), px(520)],
      life: [0.22, 0.4],
      size: [px(14), px(28)],
      facing: 'flight',
      glow: 0.1,
    }),
    stream('puff', {
      direction: [-0.55, -1, 0],
      angle: 24,
      rate: 9,
      speed: [px(180), px(260)],
      life: [0.5, 0.8],
      size: [px(50), px(90)],
      colorOverLife: fading('#DDF3FF', { alpha: 0.4 }),
    }),
  ),
  effect_104: effect(
    // Without a wave of light: over a face it would smear her skin.
    burst(['goldStar', 'heart', 'goldSpark', 'roseSpark'], {
      count: 16,
      reach: [px(102), px(212)],
      size: [px(37), px(71)],
    }),
    twinkle(SPARKS, { area: [px(300), px(220)], size: [px(20), px(46)], rate: 18 }),
  ),
  effect_105: effect(
    ...cheer(250, ['goldStar', 'heart', 'blossom', 'goldSpark'], '#FF86B5', 24),
    shower(['petal', 'blossom', 'heart', 'goldStar'], { rate: 16, size: [px(20), px(42)] }),
    twinkle(SPARKS, { area: [px(480), px(620)], size: [px(18), px(50)], rate: 16 }),
  ),
  effect_106: effect(
    pop('ring', { size: px(74), life: 0.35, color: '#FF9CC8', glow: 0.3 }),
    burst(['goldSpark', 'roseSpark', 'heart'], {
      count: 6,
      reach: [px(26), px(54)],
      size: [px(12), px(24)],
      life: [0.35, 0.6],
    }),
  ),
  effect_107: effect(...cheer(90, ['goldStar', 'goldSpark', 'roseSpark'], '#FFD75A', 10)),
  effect_108: effect(
    pop('ring', { size: px(70), life: 0.25, color: '#6FC6FF', glow: 0.2 }),
    burst(['drop', 'bubble'], {
      count: 9,
      reach: [px(24), px(56)],
      size: [px(8), px(20)],
      life: [0.3, 0.5],
      gravity: [0, -4, 0],
    }),
  ),
  effect_113: effect(
    pop('wave', { size: px(1300), life: 1.2, color: '#F2D7FF' }),
    burst(SPARKS, { count: 60, reach: [px(120), px(620)], size: [px(22), px(64)], life: [0.9, 1.9] }),
    twinkle(SPARKS, { area: [SCREEN.width, SCREEN.height], size: [px(20), px(50)], rate: 40 }),
  ),
  effect_114: soft(36, ['goldSpark', 'roseSpark'], 3),
  effect_115: effect(...treasure(170, '#FFC93C')),
  effect_117: soft(90, ['goldSpark', 'goldStar'], 6),
  effect_118: effect(...party(300, 20), twinkle(SPARKS, { area: [px(480), px(560)], size: [px(18), px(42)], rate: 8 })),
  effect_125: effect(...cheer(56, ['goldSpark', 'coin'], '#FFC93C', 8)),
  effect_128: effect(
    pop('wave', { size: px(1200), life: 0.9, color: '#FF8FBF' }),
    burst(['goldStar', 'heart', 'violetSpark'], {
      count: 40,
      reach: [px(160), px(560)],
      size: [px(26), px(64)],
      life: [0.8, 1.5],
    }),
  ),
  effect_129: effect(
    pop('glow', { size: px(1100), life: 0.9, color: '#FFE6F3' }),
    burst(['heart', 'goldStar', 'roseSpark', 'blossom'], {
      count: 44,
      reach: [px(140), px(560)],
      size: [px(26), px(70)],
      life: [0.8, 1.5],
    }),
  ),
  effect_130: effect(
    stream('heart', {
      direction: [0, 1, 0],
      angle: 34,
      radius: px(60),
      rate: 22,
      speed: [px(260), px(480)],
      drag: 1.1,
      life: [0.8, 1.4],
      size: [px(28), px(64)],
      glow: 0,
      colorOverLife: fading('#ffffff', { down: 0.65 }),
    }),
  ),
  effect_131: effect(
    draw('ribbon', {
      seconds: 0.35,
      width: px(30),
      glow: 0.05,
      widthAlong: [
        [0, 1],
        [1, 0.1],
      ],
      colorAlong: [
        [0, '#FFF1A8', 0.9],
        [0.5, '#FF7FB4', 0.7],
        [1, '#A678FF', 0],
      ],
    }),
    emit(['goldSpark', 'roseSpark'], {
      loop: true,
      loose: true,
      rate: 34,
      shape: { kind: 'disc', radius: px(12), plane: 'picture' },
      speed: px(26),
      gravity: [0, -0.8, 0],
      life: [0.3, 0.65],
      size: [px(10), px(26)],
      glow: 0.05,
      sizeOverLife: [
        [0, 1],
        [1, 0],
      ],
    }),
  ),
  effect_230: effect(burst(SPARKS, { count: 4, reach: [px(22), px(52)], size: [px(14), px(28)], life: [0.35, 0.65] })),
  effect_231: effect(
    burst([...SPARKS, 'goldStar'], { count: 18, reach: [px(90), px(170)], size: [px(22), px(44)], life: [0.6, 1] }),
  ),
  effect_132: effect(...cheer(40, ['goldSpark'], '#FFC93C', 8)),
  effect_135: finger(),
  effect_139: effect(
    pop('ring', { size: px(320), life: 0.5, color: '#58B9F5', glow: 0.2 }),
    burst(['drop', 'drop', 'bubble'], {
      count: 22,
      reach: [px(90), px(240)],
      size: [px(16), px(36)],
      life: [0.6, 1],
      gravity: [0, -7, 0],
    }),
    burst(['goldStar', 'goldSpark'], { count: 10, reach: [px(80), px(190)], size: [px(26), px(50)] }),
  ),
  effect_140: effect(
    sunrays({ size: px(900), color: '#CFCBFF', alpha: 0.6 }),
    breath({ size: px(620), color: '#FFB3D6', alpha: 0.7 }),
    rim(SPARKS, { radius: px(200), size: [px(18), px(44)], rate: 14, life: [0.8, 1.4] }),
  ),
  effect_141: effect(
    pop('wave', { size: px(1200), life: 1.1, color: '#B58CFF' }),
    burst(['violetSpark', 'roseSpark', 'goldStar'], {
      count: 36,
      reach: [px(120), px(480)],
      size: [px(24), px(60)],
      life: [0.9, 1.7],
    }),
    twinkle(['violetSpark', 'skySpark'], { area: [SCREEN.width, px(800)], size: [px(12), px(30)], rate: 5 }),
  ),
  effect_142: effect(
    emit('ring', {
      loop: true,
      duration: 0.5,
      bursts: [[0, 1]],
      life: 1,
      size: px(128),
      glow: 0.1,
      colorOverLife: fading('#FFC93C', { up: 0.5, down: 0.5 }),
    }),
    rim('goldSpark', { radius: px(54), size: [px(12), px(24)], rate: 8 }),
  ),
  effect_144: effect(
    stream('bubble', {
      direction: [0, 1, 0],
      angle: 12,
      radius: px(210),
      rate: 5,
      speed: [px(60), px(120)],
      wander: [px(14), 0.5],
      life: [2, 3.4],
      size: [px(14), px(38)],
      colorOverLife: fading('#ffffff', { down: 0.8 }),
    }),
    twinkle(['skySpark', 'goldSpark'], { area: [px(460), px(420)], size: [px(12), px(28)], rate: 4 }),
  ),
  effect_145: effect(...cheer(52, ['goldSpark', 'heart'], '#FF8FBF', 7)),
  effect_146: effect(
    show('selection', {
      loop: true,
      duration: 0.8,
      bursts: [[0, 1]],
      life: 1.6,
      size: px(284),
      glow: 0.1,
      sizeOverLife: [
        [0, 0.98],
        [0.5, 1.03],
        [1, 0.98],
      ],
      colorOverLife: fading('#FFB92E', { up: 0.5, down: 0.5 }),
    }),
    ...[-1, 1].map((side) => ({
      ...twinkle(['goldSpark', 'roseSpark'], { area: [px(12), px(210)], size: [px(14), px(30)], rate: 5 }),
      at: [px(side * 74), 0, 0] as [number, number, number],
    })),
  ),
  effect_147: effect(
    breath({ size: px(380), color: '#BDEBFF', alpha: 0.8 }),
    stream('bubble', {
      direction: [0, 1, 0],
      angle: 30,
      radius: px(80),
      rate: 9,
      speed: [px(60), px(160)],
      life: [0.8, 1.5],
      size: [px(14), px(34)],
      loose: true,
      colorOverLife: fading(),
    }),
  ),
  effect_149: beckon(70, '#FF8FBF'),
  effect_150: orb('#f0405e'),
  effect_151: orb('#ff86bd'),
  effect_152: orb('#ff9a2e'),
  effect_153: orb('#3f9cf0'),
  effect_154: orb('#9a6cf0'),
  effect_155: beckon(70, '#FF7FB4'),
  effect_156: effect(
    draw('rainbow', {
      seconds: 0.4,
      width: px(26),
      glow: 0,
      widthAlong: [
        [0, 1],
        [1, 0.2],
      ],
      colorAlong: [
        [0, '#ffffff', 1],
        [1, '#ffffff', 0],
      ],
    }),
    emit(SPARKS, {
      loop: true,
      loose: true,
      rate: 30,
      shape: { kind: 'disc', radius: px(14), plane: 'picture' },
      speed: px(40),
      life: [0.35, 0.7],
      size: [px(14), px(34)],
      glow: 0.05,
      sizeOverLife: [
        [0, 1],
        [1, 0],
      ],
    }),
  ),
  effect_157: effect(
    emit(
      'beam',
      {
        loop: true,
        duration: 1,
        bursts: [[0, 1]],
        life: 2,
        size: px(330),
        stretch: 2.6,
        glow: 0.1,
        colorOverLife: fading('#E3A6FF', { up: 0.5, down: 0.5, alpha: 0.45 }),
      },
      { at: [0, px(300), 0] },
    ),
    stream(['violetSpark', 'roseSpark', 'goldSpark'], {
      direction: [0, 1, 0],
      angle: 6,
      radius: px(150),
      rate: 26,
      speed: [px(160), px(420)],
      life: [1, 1.8],
      size: [px(16), px(42)],
      colorOverLife: fading(),
    }),
  ),
  effect_159: effect(
    ...[-1, 0, 1].map((side) =>
      emit(
        'beam',
        {
          loop: true,
          duration: 1.4,
          delay: (side + 1) * 0.3,
          bursts: [[0, 1]],
          life: 2.8,
          size: px(260),
          stretch: 4,
          angle: side * 17,
          glow: 0.8,
          colorOverLife: fading(['#FF7FB4', '#FFD75A', '#BFA6FF'][side + 1], { up: 0.5, down: 0.5, alpha: 0.4 }),
        },
        { at: [px(side * 150), px(180), 0] },
      ),
    ),
    stream(['notes', 'note', 'plainStar'], {
      direction: [0, 1, 0],
      angle: 16,
      radius: px(230),
      rate: 5,
      speed: [px(80), px(160)],
      wander: [px(16), 0.5],
      life: [2, 3],
      size: [px(24), px(44)],
      glow: 0,
      colors: CONFETTI.slice(0, 5),
      colorOverLife: fading(),
    }),
  ),
  effect_160: effect(
    pop('glow', { size: px(2400), life: 0.9, color: '#ffffff', glow: 0 }),
    burst(SPARKS, { count: 40, reach: [px(160), px(560)], size: [px(26), px(70)], life: [0.7, 1.3] }),
  ),
  effect_172: effect(...cheer(150, ['heart', 'goldStar', 'roseSpark'], '#FF7FB4', 18)),
  effect_173: effect(
    breath({ size: px(300), color: '#FF9CC8', stretch: 0.6, alpha: 0.7 }),
    twinkle(['heart', 'roseSpark'], { area: [px(260), px(90)], size: [px(14), px(28)], rate: 6 }),
  ),
  effect_177: effect(...cheer(80, ['goldStar', 'goldSpark'], '#FFC93C', 10)),
  effect_185: effect(...cheer(64, ['blossom', 'petal', 'roseSpark'], '#FF86B5', 10)),
  effect_189: effect(
    ...cheer(140, ['goldStar', 'goldSpark', 'roseSpark', 'skySpark'], '#FFC93C', 16),
    burst('shard', {
      count: 10,
      reach: [px(80), px(170)],
      size: [px(20), px(40)],
      gravity: [0, -6, 0],
      colors: ['#FFF6E2', '#FFD3E2', '#D8E8FF'],
      glow: 0,
    }),
  ),
  effect_190: soft(70, ['goldStar', 'goldSpark', 'heart'], 7),
  effect_191: soft(60, ['violetSpark', 'skySpark'], 5),
  // Always in the air of the main screen: one draw call, few particles.
  effect_192: effect(
    emit(
      ['petal', 'petal', 'softSnow', 'blossom', 'roseSpark'],
      {
        loop: true,
        ahead: 12,
        rate: 1.7,
        shape: { kind: 'box', size: [SCREEN.width * 1.2, px(60), 0], direction: [0, -1, 0] },
        speed: [px(62), px(96)],
        wander: [px(30), 0.16],
        life: [11, 13],
        size: [px(14), px(28)],
        spin: [-40, 40],
        angle: [0, 360],
        glow: 0.1,
        colorOverLife: fading('#ffffff', { up: 0.05, down: 0.75, alpha: 0.9 }),
      },
      { at: [0, SCREEN.height / 2 + px(30), 0] },
    ),
  ),
  effect_193: beckon(74, '#FFFFFF'),
  effect_194: effect(
    ...cheer(240, ['goldStar', 'heart', 'gem', 'roseSpark'], '#FF8FBF', 24),
    ...party(340, 18),
    twinkle(SPARKS, { area: [px(420), px(480)], size: [px(20), px(46)], rate: 14 }),
  ),
  effect_195: effect(...cheer(70, ['goldSpark', 'roseSpark', 'goldStar'], '#FFC93C', 9)),
  effect_196: effect(...cheer(44, ['roseSpark', 'goldSpark'], '#FF8FBF', 7)),
  effect_197: effect(
    sunrays({ size: px(760), color: '#FFEDBE', alpha: 0.45 }),
    rim(['goldSpark', 'heart', 'roseSpark'], { radius: px(220), size: [px(18), px(40)], rate: 9, life: [0.8, 1.4] }),
  ),
  effect_198: effect(
    twinkle(['goldSpark', 'roseSpark', 'violetSpark'], { area: [px(200), px(230)], size: [px(16), px(36)], rate: 6 }),
    breath({ size: px(330), color: '#FFC4E2', alpha: 0.4 }),
  ),
  effect_199: soft(34, ['goldSpark'], 4),
  effect_201: effect(
    breath({ size: px(420), color: '#E2CBFF', alpha: 0.4 }),
    stream(['goldSpark', 'plainHeart', 'violetSpark'], {
      direction: [0, 1, 0],
      angle: 12,
      radius: px(120),
      rate: 5,
      speed: [px(40), px(100)],
      life: [1.6, 2.6],
      size: [px(14), px(30)],
      colorOverLife: fading(),
    }),
  ),

  bubble_lemon: bubble('#FFE45A'),
  bubble_green: bubble('#6FDF9A'),
  bubble_blue: bubble('#6FC0FF'),
  bubble_purple: bubble('#B58CFF'),
  bubble_orange: bubble('#FFA64D'),
}
