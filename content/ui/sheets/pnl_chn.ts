import { inFolder, type Picture, type Pictures } from '../draw/Picture'
import { box, circle, clip, fade, group, line, path, place } from '../draw/svg'
import { icon, type IconName } from '../icons'
import { spark } from '../kit/marks'

/** Pictures for what the platform around the game brings along: other games, and the way back to this one. */

/** Few hosts show them. */
export const scale = 1.2

const games: [IconName, string, string][] = [
  ['dress', '#FFC4DC', '#F4558F'],
  ['cat', '#FFEFA6', '#FF9F2E'],
  ['crown', '#E0CEFF', '#9168E6'],
  ['moon', '#BFD9FF', '#3D5FC4'],
  ['ball', '#A6F7DE', '#25BE99'],
  ['polish', '#FFD3EC', '#D748B0'],
  ['gift', '#FFF1B8', '#EE6F5B'],
  ['shoes', '#CFF3FF', '#3FA3E0'],
  ['star', '#D9CCFF', '#5B4BD0'],
  ['heart', '#FFE3EC', '#FF6B8B'],
]

/** A game's icon, as a soft square or as a round badge. */
function gameIcon([name, light, deep]: (typeof games)[number], isRound: boolean): Picture {
  const radius = isRound ? 74 : 36
  // Under the white rim, or a thread of colour would run round it.
  const shape = box(2, 2, 144, 144, radius - 2, '#000')
  const hill = path('M0 116Q40 88 78 108T148 98V148H0Z', '#fff', 'opacity=".28"')
  const sky = box(0, 0, 148, 148, 0, fade(light, deep)) + hill + spark(30, 32, 1.1) + spark(122, 46, 0.8)
  return {
    width: 148,
    height: 148,
    body:
      group(`clip-path="${clip(shape)}"`, sky) +
      icon(name, 74, 72, 104) +
      box(2, 2, 144, 144, radius - 2, 'none', 'stroke="#fff" stroke-width="4"'),
  }
}

/** A phone that shows a host app; a finger points at where the game is found again. */
function phone(hue: [string, string], screen: string, finger: [number, number]): Picture {
  const shell =
    box(60, 6, 280, 504, 40, '#5B3499') +
    box(66, 12, 268, 492, 34, '#fff') +
    box(76, 22, 248, 472, 26, fade('#FBF5FF', '#F1E4FC')) +
    box(76, 22, 248, 54, 26, fade(...hue)) +
    box(76, 50, 248, 26, 0, hue[1])
  const hand =
    circle(0, 0, 24, '#F9669D', 'opacity=".25"') +
    circle(0, 0, 14, '#F9669D', 'opacity=".45"') +
    path(
      'M-4 2Q-6 -8 2 -8Q8 -8 9 0L12 20L30 25Q38 28 36 38L32 58H4L-12 36Q-16 28 -9 27Q-4 27 1 32Z',
      fade('#FFF3EA', '#FFD9C4'),
      'stroke="#8A1A54" stroke-width="4" stroke-linejoin="round"',
    )
  return { width: 400, height: 516, body: shell + screen + place(...finger, hand, 1.2) }
}

const row = (y: number, width = 150) =>
  box(94, y, 212, 62, 16, '#fff', 'stroke="#DCC6F6" stroke-width="2.5"') +
  circle(124, y + 31, 18, '#E6DAFF') +
  line(`M154 ${y + 24}h${width - 20}M154 ${y + 40}h${width - 60}`, '#CDB6FF', 7, 'stroke-linecap="round"')
/** The place of this game's own picture, by its middle. */
const tile = (x: number, y: number) => box(x - 37, y - 37, 74, 74, 20, '#fff', 'stroke="#F9669D" stroke-width="4"')

const ways: Pictures = {
  /** Pulled down from the top: the games played last. */
  weixin: phone(
    ['#9BF5DA', '#1DB892'],
    box(76, 200, 248, 200, 0, '#EDE2FB') + [120, 200, 280].map((x) => tile(x, 312)).join('') + row(98) + row(420),
    [200, 180],
  ),
  baidu: phone(['#BFD9FF', '#4A7BE0'], row(98) + row(174) + row(250) + row(326) + row(402), [280, 130]),
  toutiao: phone(['#FFC3B8', '#EE5B5B'], row(98) + tile(134, 292) + tile(266, 292) + row(360) + row(424), [266, 312]),
  douyin: phone(['#D9CCFF', '#5B4BD0'], row(98) + row(174) + tile(200, 354) + row(420), [206, 372]),
}

const icons = (isRound: boolean) =>
  Object.fromEntries(games.map((game, index) => [`${index + 1}`, gameIcon(game, isRound)]))

export default {
  ...inFolder('res/ui/pnl_chn', ways),
  'res/ui/pnl_chn/more_game_banner_bg.png': {
    width: 96,
    height: 96,
    grid: [40, 30, 40, 30],
    body: box(0, 0, 96, 96, 26, '#6C4AAE') + box(3, 3, 90, 90, 23, fade('#FFFFFF', '#E6DAFF')),
  },
  ...inFolder('res/ui/pnl_chn/games1', icons(false)),
  ...inFolder('res/ui/pnl_chn/games2', icons(true)),
  /** The plain look of the developers' prompts. */
  ...inFolder('res/_qxsdk_ui', {
    bg_01: {
      width: 96,
      height: 96,
      grid: [40, 40, 40, 40],
      body: box(0, 0, 96, 96, 22, '#8D7E93') + box(3, 3, 90, 90, 19, '#FAF7FB'),
    },
    btn_01: {
      width: 64,
      height: 56,
      grid: [27, 28, 27, 28],
      body: box(0, 0, 64, 56, 27, fade('#6FA8E8', '#3B78C4')),
    },
  }),
} satisfies Pictures
