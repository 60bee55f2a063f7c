import { PRINCESSES, SHOE_BOXES, SHOE_SCALE } from '../../tables/shoes'
import { ink } from '../draw/colors'
import { inFolder, type Picture, type Pictures } from '../draw/Picture'
import { blur, clip, fade, group, line, path, place } from '../draw/svg'
import { gems } from '../nails/jewels'

type Layer = keyof typeof SHOE_BOXES
const pen = `stroke="${ink}" stroke-width="4.4" stroke-linejoin="round" stroke-linecap="round"`

const drawn = (layer: Layer, ...shapes: string[]): Picture => {
  const [left, top, width, height] = SHOE_BOXES[layer]
  return {
    width: width * SHOE_SCALE,
    height: height * SHOE_SCALE,
    body: place(-left * SHOE_SCALE, -top * SHOE_SCALE, group(pen, ...shapes), SHOE_SCALE),
  }
}

const FOOT =
  'M52 -320V-106C48 -52 4 -22 -50 18C-80 36 -114 40 -126 52C-134 64 -122 72 -106 72C-60 76 -18 62 18 36C46 16 76 4 100 -4C120 -14 120 -44 114 -74C110 -100 110 -130 110 -320Z'
const skin = '#FFE0D0'
const leg = drawn(
  'leg',
  path(FOOT, skin),
  group(
    `stroke="none" clip-path="${clip(path(FOOT, '#000'))}"`,
    path('M84 -320H130V20H60Q98 -60 84 -320Z', '#F7A79C', `opacity=".5" filter="${blur(7)}"`),
    path('M-120 60Q-40 76 30 24L20 80H-130Z', '#F7A79C', `opacity=".5" filter="${blur(5)}"`),
  ),
  line('M-112 56Q-106 52 -108 46M-94 52Q-88 48 -90 42', '#E58F84', 3),
)

/** Four heels, from a low one to a wedge. */
const HEELS = [
  'M82 -6L118 -14Q112 40 108 82H92Q94 40 82 -6Z',
  'M92 -8L118 -14Q112 30 107 84H100Q102 30 92 -8Z',
  'M70 0L118 -14Q122 30 122 82H80Q84 36 70 0Z',
  'M-74 76Q40 50 118 -14Q122 40 116 84H-62Q-72 82 -74 76Z',
]
const SOLE =
  'M-128 54Q-142 60 -128 68Q-100 80 -60 78C-10 76 30 52 62 24Q90 2 118 -4L116 -16Q86 -14 56 10C24 38 -16 60 -60 62Q-100 64 -128 54Z'
/** Three uppers: a pump, one open at the toes, and one with a strap. */
const VAMPS = [
  'M-136 60C-136 40 -108 28 -78 22C-54 8 -34 12 -30 30C-20 46 18 30 44 8C62 -6 70 -30 90 -36C112 -40 124 -30 120 -8C108 4 84 12 56 32C8 66 -62 78 -112 72C-128 70 -136 68 -136 60Z',
  'M-96 70C-98 44 -84 26 -62 18C-42 10 -26 16 -22 32C-8 44 22 28 46 6C62 -8 70 -32 90 -38C114 -42 124 -30 120 -8C104 6 82 14 56 32C12 62 -44 76 -96 70Z',
  'M-136 60C-136 38 -100 26 -66 18C-36 10 -10 0 16 -16L30 -4C10 14 0 30 18 24C46 10 66 -16 84 -34C108 -44 124 -32 120 -8C106 4 84 12 56 32C8 66 -62 78 -112 72C-128 70 -136 68 -136 60Z',
]
const DECORATIONS = ['flower', 'star', 'crown', 'heart', 'butterfly', 'bow', 'ruby', 'pearl'] as const

const lighter = (color: string) => fade('#FFFFFF', color)

function shoe(princess: number): Pictures {
  const [, skirt, main, trim] = PRINCESSES[princess]!
  const vamp = VAMPS[princess % VAMPS.length]!
  const folds = Array.from({ length: 5 }, (_, i) => `M${-6 + 54 * i} -330Q${-8 + 58 * i} -250 ${-10 + 60 * i} -190`)
  const hem = Array.from({ length: 8 }, (_, i) => `Q${-72 + 44 * i} -166 ${-54 + 44 * i} -196`).join('')
  return {
    foot: drawn('foot', path('M48 -102Q80 -84 114 -102V-88Q80 -68 48 -88Z', trim)),
    skirt: drawn(
      'skirt',
      path(`M-98 -196${hem}L210 -334H-40Z`, skirt),
      line(folds.join(''), '#6A2070', 3, 'opacity=".25"'),
      line(`M-92 -208L250 -208`, trim, 9),
    ),
    sole: drawn('sole', path(HEELS[princess % HEELS.length]!, fade(main, trim)), path(SOLE, trim)),
    vamp: drawn(
      'vamp',
      path(vamp, lighter(main), 'fill-opacity=".93"'),
      group(
        `stroke="none" clip-path="${clip(path(vamp, '#000'))}"`,
        path('M-130 74Q-40 84 40 36L60 90H-130Z', '#6A2070', `opacity=".22" filter="${blur(4)}"`),
      ),
      line('M-112 48Q-98 36 -78 32M92 -26Q106 -28 108 -14', '#FFFFFF', 6, 'opacity=".9"'),
    ),
    decoration: drawn('decoration', place(-95, 29, group(`stroke-width="1.8"`, gems[DECORATIONS[princess]!]!), 2.6)),
  }
}

/** The crystal shoes of the ball: one leg for all, and foot, skirt, sole, upper and decoration of each princess. */
export default inFolder('res/texture/shoe', {
  foot: leg,
  ...Object.fromEntries(
    PRINCESSES.flatMap((_, i) =>
      Object.entries(shoe(i)).map(([layer, picture]): [string, Picture] => [`${layer}_${i + 1}`, picture]),
    ),
  ),
})
