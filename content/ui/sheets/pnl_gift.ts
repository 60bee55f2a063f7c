import { honey, ink, lilac, rose, sky } from '../draw/colors'
import { inFolder, type Picture } from '../draw/Picture'
import { box, ellipse, fade, group, heartPath, line, path, place, sticker } from '../draw/svg'
import { icon, type IconName } from '../icons'
import { spark } from '../kit/marks'

export const scale = 1.25

const pen = `stroke="${ink}" stroke-width="3.5" stroke-linejoin="round" stroke-linecap="round"`

/** Rows of a sign piled up; the middle of the heap's foot lies at 0, 0. */
function heap(sign: IconName, rows: number[], size: number): string {
  const pieces = rows.map((count, row) =>
    Array.from({ length: count }, (_, i) => {
      const [x, y] = [(i - (count - 1) / 2) * size * 0.66, -size * (0.42 + row * 0.46) + (i % 2) * 3]
      return place(x, y, icon(sign, 0, 0, size), 1, ((i * 5 + row * 3) % 7) * 8 - 24)
    }).join(''),
  )
  return pieces.reverse().join('')
}

const treasure = (body: string): Picture => ({
  width: 180,
  height: 170,
  air: 8,
  body: group(`filter="${sticker(3)}"`, body) + spark(22, 44, 1.5, honey[2]) + spark(160, 26, 1.9, honey[2]),
})

const chest = (sign: IconName) =>
  path('M28 92L36 30Q90 6 144 30L152 92Z', fade(rose[4], rose[5]), pen) +
  place(90, 112, heap(sign, [4, 3, 2], 42)) +
  box(22, 96, 136, 64, 12, fade(rose[2], rose[4]), pen) +
  [38, 126].map((x) => box(x, 96, 16, 64, 2, fade(honey[1], honey[3]), pen)).join('') +
  box(16, 90, 148, 18, 8, fade(honey[1], honey[3]), pen) +
  path(heartPath(90, 126, 19), fade(honey[1], honey[3]), pen)

const purse =
  place(92, 84, heap('coin', [2, 1], 40)) +
  path('M58 80Q18 116 34 146Q42 160 92 160Q142 160 150 146Q166 116 126 80Z', fade(lilac[2], lilac[4]), pen) +
  box(52, 70, 80, 18, 9, fade(rose[2], rose[3]), pen) +
  line('M50 126Q52 110 64 100', '#FFFFFF', 6, 'stroke-linecap="round" opacity=".6"') +
  icon('coin', 92, 124, 46)

/** The moon has slept on a cloud, and coins have gathered in her lap. */
const moon: Picture = {
  width: 300,
  height: 190,
  air: 10,
  body:
    group(
      `filter="${sticker(3.5)}"`,
      path('M142 8A78 78 0 1 0 212 112A62 62 0 0 1 142 8Z', fade(honey[1], honey[3]), pen),
      place(190, 152, heap('coin', [4, 3, 2], 44)),
      line('M78 78Q88 90 100 80M92 112Q102 122 114 116', ink, 3.5, 'stroke-linecap="round"'),
      ellipse(80, 102, 10, 7, rose[2]),
      path(
        'M40 184Q8 184 12 160Q16 140 42 146Q52 122 84 138Q108 126 126 146Q152 132 176 148Q204 134 224 150Q246 132 264 150Q294 148 290 168Q288 184 262 184Z',
        fade('#FFFFFF', lilac[1]),
        pen,
      ),
    ) +
    spark(28, 60, 1.8, honey[2]) +
    spark(262, 56, 2.2, sky[2]) +
    spark(206, 22, 1.3, rose[2]),
}

/** Treasures on the offers of coins and diamonds. */
export default inFolder('res/ui/pnl_gift', {
  purse: treasure(purse),
  coins: treasure(place(90, 156, heap('coin', [4, 3, 2, 1], 52))),
  coin_chest: treasure(chest('coin')),
  diamonds: treasure(place(90, 156, heap('diamond', [3, 2, 1], 68))),
  diamond_chest: treasure(chest('diamond')),
  moon,
})
