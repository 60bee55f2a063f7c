import { inFolder, type Picture } from '../draw/Picture'
import { circle, ellipse, fade, group, line, path, place, sticker } from '../draw/svg'
import { icon, type IconName } from '../icons'
import { blossom, spark } from '../kit/marks'

/** A new player waits for these pictures: fewer steps of alpha than usual are still none that she sees. */
export const alphaQuality = 72

/** A vanity mirror with lamps and a bow; the fairy stands before it. */
function mirror(): Picture {
  const lamps = Array.from({ length: 14 }, (_, i) => {
    const angle = ((i + 0.5) / 14) * 2 * Math.PI
    const x = 230 + 205 * Math.cos(angle)
    const y = 270 + 226 * Math.sin(angle)
    return circle(x, y, 14, '#8A1A54') + circle(x, y, 10.5, fade('#FFFFFF', '#FFE38A'))
  })
  const bow =
    path(
      'M0 0Q-34 -40 -76 -30Q-88 4 -70 32Q-34 36 0 0Q34 -40 76 -30Q88 4 70 32Q34 36 0 0Z',
      fade('#FFB3D1', '#EC4584'),
    ) + circle(0, 0, 19, fade('#FFD0E2', '#F9669D'))
  const body =
    ellipse(230, 270, 225, 246, '#8A1A54') +
    ellipse(230, 268, 218, 239, fade('#FFD0E2', '#F0548F')) +
    ellipse(230, 270, 184, 206, '#8A1A54') +
    ellipse(230, 270, 179, 201, fade('#FFFFFF', '#D9C8FF')) +
    line('M90 300Q92 180 176 118M112 340Q106 300 110 276', '#fff', 14, 'stroke-linecap="round" opacity=".8"') +
    lamps.join('') +
    group('stroke="#8A1A54" stroke-width="5" stroke-linejoin="round"', place(230, 34, bow))
  return { width: 460, height: 520, air: 4, body }
}

/** What lies on the table before the mirror. */
function table(): Picture {
  const things: [IconName, number, number, number, number][] = [
    ['eyeshadow', 64, 84, 92, -8],
    ['polish', 146, 74, 84, 4],
    ['blush', 226, 92, 84, -4],
    ['brush', 300, 72, 96, 10],
    ['lipstick', 366, 76, 84, -6],
    ['bag', 432, 80, 88, 6],
  ]
  const laid = things.map(([name, x, y, size, turn]) => place(x, y, icon(name, 0, 0, size), 1, turn))
  const flowers = [20, 108, 190, 262, 334, 400, 462].map((x, i) => {
    return blossom(x, 132 + (i % 2) * 6, 1.5 + (i % 3) * 0.3, ['#FF9BC0', '#FFFFFF', '#CDB6FF'][i % 3]!)
  })
  return { width: 480, height: 172, air: 8, body: group(`filter="${sticker(3.5, 3)}"`, ...laid, ...flowers) }
}

/** The lipstick that draws a line of light. */
const lipstick: Picture = {
  width: 64,
  height: 84,
  air: 10,
  body:
    group(`filter="${sticker(3, 3)}"`, place(32, 42, icon('lipstick', 0, 0, 76), 1, 18)) + spark(8, 14, 1.3, '#FFE38A'),
}

export default inFolder('res/ui/pnl_loading', {
  img: mirror(),
  img2: table(),
  lipstick,
})
