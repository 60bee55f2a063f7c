/*
 * Turns a table of airs into particle effects and into the icons that stand for them. An entry
 * gives shapes, a way of moving and a light; `flight` makes the moving particles from it, and
 * `airEffect` adds either a turning floor circle or a soft glow. `AIR_EFFECTS` is built once on
 * loading and keyed by effect name, while `airIcon` goes back to the table through the last three
 * characters of such a name. So names and table keys have to stay in step.
 */
import type { EffectFile, EffectNode } from '../../src/engine/3d/files/effectFormat'
import { group, place, radial, sticker, svgDocument } from '../ui/draw/svg'
import { effect, emit, show } from './build'
import { breath, fading } from './families'
import { SHAPES } from './shapes'
import type { Shape } from './shapes'

/**
 * The magic air round a doll, worn like a piece of clothing: what flies there, how, and the light that it brings. It
 * hangs at her hips, 0.92 above the floor.
 */
interface Air {
  shapes: Shape[]
  /**
   * Picks the branch in `flight`; the icon takes no notice of it.
   */
  way: 'fall' | 'rise' | 'orbit' | 'flutter'
  /** White shapes take one of these. */
  tints?: string[]
  /**
   * Colours the floor circle if there is one, otherwise the glow, and in both cases the centre of
   * the icon's disc.
   */
  light: string
  /** A circle of signs on the floor. */
  circle?: boolean
}

const PASTEL = ['#FF8FBF', '#FFC93C', '#6FC8FF', '#B58CFF']

/**
 * Keys need exactly three characters, since `airIcon` cuts that many off the end of the name; the
 * numbers may have gaps.
 */
const AIRS: Record<string, Air> = {
  '001': { shapes: ['petal'], way: 'fall', light: '#FFC4DA' },
  '002': { shapes: ['heart', 'plainHeart'], tints: ['#FFFFFF', '#FF9CC8'], way: 'rise', light: '#FF9CC8' },
  '003': { shapes: ['goldStar', 'goldSpark'], way: 'orbit', light: '#FFE08A' },
  '004': { shapes: ['butterfly'], tints: ['#FF8FBF', '#B58CFF', '#6FC8FF'], way: 'flutter', light: '#D9C2FF' },
  '005': { shapes: ['snow', 'softSnow'], tints: ['#FFFFFF', '#6FC8FF'], way: 'fall', light: '#CFEBFF' },
  '006': { shapes: ['bubble'], way: 'rise', light: '#BFE6FF' },
  '007': { shapes: ['notes', 'note'], tints: PASTEL, way: 'rise', light: '#FFD9EC' },
  '008': { shapes: ['goldSpark'], way: 'rise', light: '#FFD75A' },
  '009': { shapes: ['violetSpark'], way: 'orbit', light: '#B58CFF', circle: true },
  '010': { shapes: ['leaf', 'daisy'], way: 'fall', light: '#BDF0B4' },
  '011': { shapes: ['plainStar'], tints: PASTEL, way: 'orbit', light: '#FFD3E6' },
  '012': { shapes: ['feather'], tints: ['#FFFFFF', '#C9A8FF'], way: 'fall', light: '#F3E6FF' },
  '013': { shapes: ['dot'], tints: ['#FFF27A', '#C9F77A'], way: 'flutter', light: '#E9F79A' },
  '014': { shapes: ['blossom', 'petal'], way: 'orbit', light: '#FFC4DA' },
  '015': { shapes: ['skySpark', 'drop'], way: 'orbit', light: '#8FCBFF' },
  '016': { shapes: ['crown', 'goldSpark'], way: 'rise', light: '#FFE08A' },
  '017': { shapes: ['gem', 'skySpark'], way: 'orbit', light: '#BFE6FF' },
  '018': { shapes: ['bow', 'roseSpark'], way: 'orbit', light: '#FFC4DA' },
  '019': { shapes: ['roseSpark', 'petal'], way: 'rise', light: '#FF9CC8', circle: true },
  '020': { shapes: ['daisy', 'goldSpark'], way: 'orbit', light: '#FFF3C4' },
  '021': { shapes: ['shard'], tints: ['#BFF3FF', '#D9C2FF', '#FFFFFF'], way: 'orbit', light: '#D9E6FF' },
  '037': { shapes: ['butterfly'], tints: ['#FFC93C', '#FF8FBF'], way: 'flutter', light: '#FFE08A', circle: true },
  '041': { shapes: ['heart', 'goldStar', 'blossom'], way: 'orbit', light: '#FFC4DA', circle: true },
}

/** Wings that open and close some times during a life. */
const FLAPPING: Shape[] = Array.from({ length: 26 }, (_, i) => (i % 2 ? 'butterflyHalf' : 'butterfly'))

function flight({ shapes, way, tints }: Air): EffectNode {
  // Without tints no `colors` key is set at all, so the emitter asks for no tinting.
  const common = { loop: true, ahead: 3, glow: 0, ...(tints && { colors: tints }) }
  // Opacity climbs during the first 15 % of a life and sinks from 75 % on: a petal living 3 s is
  // full from 0.45 s to 2.25 s, so none pops in or out.
  const gently = fading('#ffffff', { up: 0.15, down: 0.75 })
  // There is no default: a new way needs its own case here, or `flight` would return nothing.
  switch (way) {
    case 'fall':
      return emit(
        shapes,
        {
          ...common,
          rate: 12,
          shape: { kind: 'box', size: [1.25, 0.1, 0.9], direction: [0, -1, 0] },
          speed: [0.3, 0.5],
          wander: [0.07, 0.35],
          life: [3, 3.8],
          size: [0.09, 0.14],
          angle: [0, 360],
          spin: [-90, 90],
          colorOverLife: gently,
        },
        { at: [0, 0.85, 0] },
      )
    // Starts 0.17 above the floor (0.92 - 0.75). No speed is set, so the upward gravity has to do
    // the lifting.
    case 'rise':
      return emit(
        shapes,
        {
          ...common,
          rate: 12,
          shape: { kind: 'disc', radius: 0.58 },
          gravity: [0, 0.16, 0],
          wander: [0.04, 0.4],
          life: [2.6, 3.4],
          size: [0.06, 0.13],
          angle: [-15, 15],
          colorOverLife: gently,
        },
        { at: [0, -0.75, 0] },
      )
    case 'flutter':
      // Butterflies swap their shape for the 26 alternating frames, which `animate` plays as wing
      // beats. The first shape decides, so `butterfly` has to lead its list.
      return emit(shapes[0] === 'butterfly' ? FLAPPING : shapes, {
        ...common,
        animate: shapes[0] === 'butterfly',
        rate: 4,
        shape: { kind: 'sphere', radius: 0.62 },
        orbit: [14, 30],
        wander: [0.1, 0.3],
        life: [3.6, 5],
        size: [0.11, 0.18],
        angle: [-25, 25],
        colorOverLife: gently,
      })
    case 'orbit':
      return emit(
        shapes,
        {
          ...common,
          rate: 10,
          shape: { kind: 'disc', radius: 0.56, edge: true },
          orbit: [46, 70],
          gravity: [0, 0.16, 0],
          life: [3.2, 4.4],
          size: [0.07, 0.13],
          angle: [-20, 20],
          spin: [-30, 30],
          colorOverLife: gently,
        },
        { at: [0, -0.5, 0] },
      )
  }
}

/**
 * A circle lives 4 s and a new one comes every 2 s, so one fades in while the one before fades
 * out; with straight fades their alphas add up to 0.9, for example 0.45 + 0.45 a second after a
 * start. It lies 0.04 above the floor (0.92 - 0.88).
 */
const airEffect = (air: Air): EffectFile =>
  effect(
    flight(air),
    ...(air.circle
      ? [
          // Stays on the floor however her hips move.
          show(
            'innerCircle',
            {
              loop: true,
              duration: 2,
              bursts: [[0, 1]],
              life: 4,
              size: 1.25,
              spin: 16,
              loose: true,
              facing: 'ground',
              glow: 0.3,
              colorOverLife: fading(air.light, { up: 0.5, down: 0.5, alpha: 0.9 }),
            },
            { at: [0, -0.88, 0] },
          ),
        ]
      : [breath({ size: 1.9, color: air.light, alpha: 0.22, glow: 1, seconds: 3 })]),
  )

export const AIR_EFFECTS = Object.fromEntries(
  Object.entries(AIRS).map(([number, air]) => [`e_vmr_fenwei${number}`, airEffect(air)]),
)

/** What flies there, in a ring of light: the pictures by which the player chooses. */
export function airIcon(id: string, size: number): string {
  // An id whose last three characters are not in the table throws here, as there is nothing to
  // take apart.
  const { shapes, tints = ['#FFFFFF'], light } = AIRS[id.slice(-3)]
  const spots: [x: number, y: number, scale: number, turn: number][] = [
    [0, 4, 0.92, -8],
    [-52, -34, 0.5, -24],
    [50, -42, 0.58, 18],
    [48, 42, 0.46, 10],
    [-46, 46, 0.54, -14],
  ]
  const things = spots.map(([x, y, scale, turn], i) => {
    const [shape, tint] = [shapes[i % shapes.length], tints[i % tints.length]]
    // The quote in the pattern limits the swap to colours written as `#fff`; a longer `#ffffff`
    // stays. Airs without tints put white in place of white.
    const drawing = shape === 'dot' ? `<circle r="30" fill="${tint}"/>` : SHAPES[shape].replaceAll('#fff"', `${tint}"`)
    return place(x, y, drawing, scale, turn)
  })
  // Pale things shine only before something dark.
  const halo = radial([
    [0, light, 1],
    [0.7, '#8A63DA', 1],
    [1, '#5B38A6', 1],
  ])
  const body = `<circle r="86" fill="${halo}" stroke="#53318F" stroke-width="5"/>${group(`filter="${sticker(1.5, 3, 0.4)}" transform="scale(0.9)"`, ...things)}`
  return svgDocument(size, size, group(`transform="scale(${size / 192})"`, body), size / 2, size / 2)
}
