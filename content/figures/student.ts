/*
 * Turns the description of a character into a jointed figure, or into one flat picture. `student`
 * first sets up the bones, then adds the layers from back to front, and `still` joins them in that
 * same order, so moving a call changes what covers what. Limbs, tails and loose hair are soft
 * layers that bend along a chain of bones, while the others hang on a single bone. Layers marked
 * hidden wait for an animation and are left out of the flat picture.
 */
import type { Character } from './Character'
import { eyes, head, mouths, stream, tear } from './drawing/face'
import { backHair, bun, farLock, fringe, sideLock, tail } from './drawing/hair'
import { catTail, glasses, hats, tie, wing } from './drawing/hats'
import { arm, leg } from './drawing/limbs'
import { dot, dots, put } from './drawing/pen'
import { skirt } from './drawing/skirts'
import { collar, torso } from './drawing/torso'
import { FigureDrawing, at } from './FigureDrawing'
import type { Place, Weigh } from './Layer'

/**
 * A standing student, turned three quarters to the right: feet at 0, 0, about 305 high. N is the limb near the viewer
 * (left on the screen), F the far one.
 */

/** A child's head is large. The chin lies at -184. */
const HEAD_SIZE = 1.08
/**
 * The chin is 51 below the origin of the head drawing, so the origin lies at -184 - 55.08 =
 * -239.08. Another HEAD_SIZE thus leaves the chin where it is.
 */
const HEAD = at(0, -184 - 51 * HEAD_SIZE, 0, HEAD_SIZE)

export const JOINT = {
  armN: at(-16, -164, 24),
  armF: at(17, -164, -22, -1),
  legN: at(-10, -95, 3, 1, 0.9),
  legF: at(10, -95, -3, 1, 0.9),
}
/** Torso and skirt are drawn for longer legs. */
const LOWER = at(0, 10)
/** Distance of the armband from the shoulder. */
const BAND = 21

/** The lower a point of the skirt, the less it follows the hips; its two halves swing apart. */
const skirtWeigh: Weigh = (x, y, top, height) => {
  // 0 at the waist (-132) and above, 1 at the lowest edge; halfway down it is about 0.47. The
  // inner `Math.max` is needed, because a negative number to the power of 1.1 is NaN.
  const loose = Math.max(0, (y + 132) / (top + height + 132)) ** 1.1
  // 0 from x = -45 leftwards, 0.5 in the middle, 1 from x = 45 on, so the halves blend without a
  // seam.
  const side = Math.max(0, Math.min(1, 0.5 + x / 90))
  // The three shares add up to 1 at every point.
  return [
    ['hips', 1 - loose],
    ['skirtN', loose * (1 - side)],
    ['skirtF', loose * side],
  ]
}

/**
 * The order is the depth: far arm, far leg, near leg, torso, skirt, near arm, and the collar over
 * all of them.
 */
function addBody(figure: FigureDrawing, f: Character): void {
  for (const side of ['F', 'N'] as const) {
    const far = side === 'F'
    if (far) addArm(figure, f, side)
    const bones: [string, number][] = [
      [`leg${side}1`, 0],
      [`leg${side}2`, 46],
      [`foot${side}`, 95],
    ]
    figure.soft(`leg${side}`, leg(f, far), JOINT[`leg${side}`], bones, { parent: 'hips' }, { core: 9 })
  }
  figure.layer('torso', 'chest', torso(f), LOWER)
  figure.layer('skirt', 'hips', skirt(f), LOWER, { weigh: skirtWeigh, cells: [6, 5] })
  addArm(figure, f, 'N')
  if (collar(f)) figure.layer('collar', 'chest', collar(f), LOWER)
  const turn = JOINT.armN[2]
  // Goes 21 down the slanting arm from the shoulder. With a turn of 24 degrees that is 8.5 to the
  // left and 19.2 down, so the band sits at about -24.5, -144.8.
  const angle = (turn * Math.PI) / 180
  // The game hangs the armband of a student's level here.
  figure.bone('xiubiao', 'armN1', JOINT.armN[0] - Math.sin(angle) * BAND, JOINT.armN[1] + Math.cos(angle) * BAND, turn)
}

function addArm(figure: FigureDrawing, f: Character, side: 'N' | 'F'): void {
  const name = `arm${side}` as const
  // The elbow turns by half of what the arm bends, so that it stays round.
  const bones: [string, number][] = [
    [`${name}1`, 0],
    [`elbow${side}`, 22],
    [`${name}2`, 34],
  ]
  const chain = { parent: 'chest', blend: 11 }
  figure.soft(name, arm(f, side === 'F'), JOINT[name], bones, chain, { core: 8.2, cells: [2, 28] })
}

/**
 * In the coordinates of the head, as they are joined to its picture: three on the near cheek, two
 * on the far one.
 */
const FRECKLES = dots('-25,25 -19,27 -13,25 35,25 41,26')
  .map(([x, y]) => dot(x, y, 1.2, '#C96A4A', 0.7))
  .join('')

export function student(f: Character): FigureDrawing {
  const figure = new FigureDrawing()
  const { hair } = f
  // Takes a place in head coordinates to the figure, so that parts with bones of their own still
  // fit the layers at HEAD. For example -22, 22 becomes -23.76, -215.32. The height stays positive
  // when `scaleX` mirrors, or the part would stand upside down.
  const onHead = (x: number, y: number, turn = 0, scaleX = 1, scaleY = Math.abs(scaleX)) =>
    at(HEAD[0] + x * HEAD_SIZE, HEAD[1] + y * HEAD_SIZE, turn, scaleX * HEAD_SIZE, scaleY * HEAD_SIZE)
  const hat: { front: string; under?: string } = hats[f.hat](f)
  const three = (name: string): [string, number][] => [
    [`${name}1`, 0],
    [`${name}2`, 36],
    [`${name}3`, 72],
  ]
  const inHead = { parent: 'head' }

  figure
    .bone('root', undefined, 0, 0)
    .bone('hips', 'root', 0, -95)
    .bone('chest', 'hips', 0, -122)
    .bone('head', 'chest', 1, -182)
    .bone('face', 'head', 8, -236)
    .bone('fringe', 'head', 0, -250)
    .bone('skirtN', 'hips', -8, -126)
    .bone('skirtF', 'hips', 8, -126)
    .bone('tearN', 'head', ...first(onHead(-22, 22)))
    .bone('tearF', 'head', ...first(onHead(42, 22)))

  // Wings, cat tail and back hair are added before the body and so lie behind it.
  if (f.wings) {
    figure.bone('wingF', 'chest', 7, -152).layer('wingF', 'wingF', wing(f.wings), at(7, -152, 0, -0.86, 1))
    figure.bone('wingN', 'chest', -9, -152).layer('wingN', 'wingN', wing(f.wings), at(-9, -152, 0, 1.12))
  }
  if (f.tail) {
    const chain = { parent: 'hips', leftward: true, blend: 27 }
    figure.soft(
      'catTail',
      catTail(hair),
      at(-6, -98),
      [
        ['cat1', 0],
        ['cat2', 44],
        ['cat3', 84],
      ],
      chain,
      { cells: [22, 2] },
    )
  }
  if (hair.tails === 'twin') figure.soft('tailF', tail(hair, 'far'), onHead(47, -32, 0, 0.92), three('tailF'), inHead)
  // `tailN` serves the pony tail, the near twin tail and the braid. `hair.tails` holds one value,
  // so only one of them is ever added under that name.
  if (hair.tails === 'pony') figure.soft('tailN', tail(hair), onHead(-34, -52, 8, 1.22), three('tailN'), inHead)
  const isLong = hair.back === 'long' || hair.back === 'wavy'
  const back: [string, number][] = isLong
    ? [
        ['back1', 10],
        ['back2', 52],
        ['back3', 96],
      ]
    : [['back1', 16]]
  figure.soft(
    'hairBack',
    backHair(hair),
    HEAD,
    [['head', -60], ...back],
    { parent: 'chest', side: -4, blend: 24 },
    { cells: [2, 9] },
  )

  addBody(figure, f)

  // Added before the head, which covers the lower part; the front of the hat comes near the end,
  // over the fringe.
  if (hat.under) figure.bone('ears', 'head', 0, -275).layer('ears', 'ears', hat.under, HEAD)
  if (hair.tails === 'buns' || hair.tails === 'knot') {
    // The near bun is larger, 23 against 19, as the head is turned. A knot is a single one on the
    // crown.
    const pair = put(38, -58, bun(hair, 19)) + put(-40, -55, bun(hair, 23))
    const buns = hair.tails === 'knot' ? put(-6, -72, bun(hair, 22)) : pair
    figure.bone('buns', 'head', 0, -275).layer('buns', 'buns', buns, HEAD)
  }
  figure.layer('head', 'head', head(f.skin) + (f.freckles ? FRECKLES : ''), HEAD)
  figure.layer('mouth', 'face', mouths(f.smile), HEAD)
  figure.layer('eyes', 'face', eyes(f), HEAD)
  if (f.glasses) figure.layer('glasses', 'face', glasses(f.glasses), HEAD)
  figure.layer('streamN', 'face', { stream }, onHead(-10, 19), { hidden: true })
  figure.layer('streamF', 'face', { stream }, onHead(31, 19, 0, -0.85, 1), { hidden: true })
  // A length of 0 or none leaves out both locks. The far one gets 0.8 of the length, and the last
  // bone sits halfway down each: for 50 that is 20 on a far lock of 40, and 25 on the near one.
  if (hair.lock) {
    const lock = (side: 'N' | 'F', end: number): [string, number][] => [
      ['head', -50],
      [`lock${side}1`, -6],
      [`lock${side}2`, end],
    ]
    figure.soft('lockF', farLock(hair, hair.lock * 0.8), HEAD, lock('F', hair.lock * 0.4), {
      parent: 'chest',
      side: 48,
    })
    figure.soft('lockN', sideLock(hair, hair.lock), HEAD, lock('N', hair.lock * 0.5), { parent: 'chest', side: -48 })
  }
  figure.layer('fringe', 'fringe', fringe(hair), HEAD)
  // The far twin tail went in before the body; this one comes after the fringe and falls in front.
  if (hair.tails === 'twin') figure.soft('tailN', tail(hair), onHead(-47, -28), three('tailN'), inHead)
  if (hair.tails === 'braid') {
    const braid = tie(hair.tie ?? '#F9669D') + tail(hair, 'braid')
    figure.soft('tailN', braid, onHead(-42, 14, 4), three('tailN'), inHead)
  }
  figure.layer('hat', 'fringe', hat.front, HEAD)

  // The arms once more, for hands that are held before the face.
  figure.layer('armFTop', 'armF1', {}, JOINT.armF, { hidden: true, same: { armF: 'armF/armF' } })
  // Has no picture of its own but refers to that of `armN`. It must stay hidden, since `still`
  // takes the first picture of each layer it shows.
  figure.layer('armNTop', 'armN1', {}, JOINT.armN, { hidden: true, same: { armN: 'armN/armN' } })
  figure.layer('tearN', 'tearN', { tear }, onHead(-22, 22), { hidden: true })
  figure.layer('tearF', 'tearF', { tear }, onHead(42, 22), { hidden: true })
  return figure
}

/**
 * Keeps the position and drops turn and scale. As a `const` below `student` it is ready only once
 * the module has loaded, so `student` must not be called while loading.
 */
const first = ([x, y]: Place): [number, number] => [x, y]

/** The standing figure as one drawing, for pictures that do not move. */
export const still = (f: Character): string =>
  student(f)
    .layers.filter(({ hidden }) => !hidden)
    .map(({ place: [x, y, turn, scaleX, scaleY], pictures }) =>
      put(x, y, Object.values(pictures)[0]!, turn, scaleX, scaleY),
    )
    .join('')
