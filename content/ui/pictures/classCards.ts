import { DOLLS } from '../../dolls'
import { asStudent } from '../../figures/asStudent'
import type { Character } from '../../figures/Character'
import { INK, dot, fade, glowSpot, piece, put, stroke } from '../../figures/drawing/pen'
import { slab } from '../../figures/school/furniture'
import { PAIRS, matchingCard } from '../../figures/school/roll'
import { still } from '../../figures/student'
import { SKINS } from '../../head/skin'
import { icon } from '../icons'
import { spark } from '../kit/marks'
import type { Single, Singles } from './Single'

const WIDTH = 120
const HEIGHT = 148

/** All cards of a kind have one ground: only what is worn or held tells which belong together. */
const card = (top: string, bottom: string, picture: string): Single => ({
  width: WIDTH,
  height: HEIGHT,
  scale: 1.55,
  quality: 68,
  body: piece(slab(2, 2, WIDTH - 4, HEIGHT - 4, 20), fade(top, bottom), put(WIDTH / 2, HEIGHT / 2, picture), {
    w: 3.4,
    ink: '#6C4AAE',
  }),
})

const GROWN_UPS: Pick<Character, 'hair' | 'glasses' | 'freckles'>[] = [
  { hair: { color: '#6E4640', fringe: 'swept', back: 'bob', lock: 34 }, glasses: '#D2447E' },
  { hair: { color: '#DF9548', fringe: 'curled', back: 'fluffy', lock: 30 }, freckles: true },
  { hair: { color: '#A8694A', fringe: 'parted', back: 'up', lock: 30 } },
]
const TONES = Object.values(SKINS)

/** Another face and other hair, in the doll's own hat and dress. */
const masterOf = (doll: Character, i: number): Character => ({
  ...GROWN_UPS[i % GROWN_UPS.length]!,
  skin: TONES[(i + 2) % TONES.length]!.base,
  eyes: '#8A5A3E',
  hat: doll.hat,
  wear: doll.wear,
})

/** From below her hand into the sign. */
const WAND = 'M-3 41L28 -5'
const fist = (skin: string) => dot(3, 32, 4.6, INK) + dot(3, 32, 3.2, skin)

/** The cards of the matching lesson. */
export default Object.fromEntries(
  PAIRS.flatMap(([contract, sign], i) => {
    const doll = asStudent(DOLLS[contract]!)
    // Beside the wand there is no room for a tail.
    const holder = { ...doll, tail: false }
    const stand = dot(0, 61, 36, '#F9669D', 1, 8) + dot(0, 59, 33, '#FFFFFF', 1, 6)
    const shine = glowSpot(30, -12, 40, 40, '#FFFFFF', 1)
    const wand = stroke(WAND, INK, 6) + stroke(WAND, '#FFD75A', 3) + icon(sign, 32, -13, 46) + fist(doll.skin)
    const magic =
      glowSpot(0, 0, 62, 62, '#FFFFFF', 0.95) +
      icon(sign, 0, 0, 84) +
      spark(-38, -52, 1, '#FFE38A') +
      spark(38, 52, 1.2)
    return [
      [matchingCard('doll', i), card('#FFF1F6', '#FFD6E6', stand + put(0, 60, still(doll), 0, 0.36))],
      [matchingCard('master', i), card('#FFFDF0', '#FFEFB8', put(0, 102, still(masterOf(doll, i)), 0, -0.47, 0.47))],
      [matchingCard('magic', i), card('#B897F7', '#7E57D1', magic)],
      [matchingCard('holder', i), card('#EFFAFF', '#C3E6FF', shine + put(-13, 78, still(holder), 0, 0.42) + wand)],
    ]
  }),
) satisfies Singles
