import { ink, lilacRim } from '../draw/colors'
import { inFolder, type Picture } from '../draw/Picture'
import { blur, box, circle, fade, group, path, place } from '../draw/svg'
import { icon } from '../icons'
import { spark } from '../kit/marks'

/** A rounded box as a piece of a path. */
const outline = (x: number, y: number, width: number, height: number, r: number) => {
  const turn = (dx: number, dy: number) => `a${r} ${r} 0 0 1 ${dx * r} ${dy * r}`
  const [across, down] = [width - 2 * r, height - 2 * r]
  return `M${x + r} ${y}h${across}${turn(1, 1)}v${down}${turn(-1, 1)}h${-across}${turn(-1, -1)}v${-down}${turn(1, -1)}Z`
}

/** The paper round a photo, with room for words at its foot; the photo lies below it and shows through. */
function print(border: number, foot: number, rim: string, paper = '#FFF1F8'): Picture {
  const edge = border + 14
  const [width, height] = [2 * edge + 8, edge + foot + 22]
  const window = outline(border, border, width - 2 * border, height - border - foot, border / 2 + 2)
  const ring = outline(2, 2, width - 4, height - 4, border + 2) + window
  const shadow = outline(2, 7, width - 4, height - 4, border + 2) + outline(6, 10, width - 12, height - 20, border)
  return {
    width,
    height,
    air: 12,
    grid: [edge, edge, foot + 14, edge],
    body:
      path(shadow, ink, `fill-rule="evenodd" opacity=".4" filter="${blur(2.5)}"`) +
      path(ring, fade('#FFFFFF', paper), 'fill-rule="evenodd"') +
      path(outline(2, 2, width - 4, height - 4, border + 2), 'none', `stroke="${rim}" stroke-width="4"`) +
      path(window, 'none', 'stroke="#D5B8F0" stroke-width="2.5"'),
  }
}

/** A little photo as a sign, round 0, 0. */
const snap = (sign: string, top: string, bottom: string) =>
  box(-39, -44, 78, 92, 10, '#FFFFFF', `stroke="${lilacRim}" stroke-width="3.4"`) +
  box(-31, -36, 62, 62, 6, fade(top, bottom)) +
  sign

const dress = icon('dress', 0, -5, 54)

/** Pictures of orders and photos. */
export default inFolder('res/ui/pnl_photo', {
  print: print(12, 42, lilacRim),
  print_on: print(12, 42, '#E04683', '#FFC9DE'),
  print_large: print(20, 84, lilacRim),
  one_photo: {
    width: 180,
    height: 140,
    body:
      place(84, 62, snap(dress, '#E6DAFF', '#FFD6E6'), 1.1, -7) +
      icon('camera', 128, 104, 66) +
      spark(26, 30, 1.1, '#CDB6FF'),
  },
  three_photos: {
    width: 180,
    height: 140,
    body:
      place(46, 78, snap(icon('heart', -6, -5, 40), '#D0F0FF', '#E6DAFF'), 0.88, -18) +
      place(134, 78, snap(icon('star', 6, -5, 42), '#C3F8E6', '#FFF9E0'), 0.88, 18) +
      place(90, 66, snap(dress, '#FFEFA6', '#FFC3DA'), 1.08) +
      spark(24, 18, 1.3, '#FFC83A') +
      spark(160, 16, 1, '#FFC83A') +
      spark(90, 130, 0.8, '#FF9BC0'),
  },
  /** Behind the sign of a style. */
  medal: {
    width: 64,
    height: 64,
    air: 1,
    body: circle(32, 32, 32, lilacRim) + circle(32, 32, 29, fade('#FFFFFF', '#F3EAFF')),
  },
  phone: {
    width: 220,
    height: 200,
    air: 20,
    grid: [76, 66, 80, 66],
    body:
      group(`opacity=".38" filter="${blur(7)}"`, box(6, 12, 208, 192, 52, '#2E0F3A')) +
      box(0, 0, 220, 200, 54, '#8A1A54') +
      box(4, 4, 212, 192, 50, '#DB3B7C') +
      box(4, 4, 212, 185, 50, fade('#FFC3DA', '#FB7FAC')) +
      box(8, 8, 204, 177, 46, 'none', 'stroke="#fff" stroke-width="2.5" opacity=".6"') +
      box(17, 17, 186, 159, 38, '#9C1D5B') +
      box(20, 20, 180, 153, 35, fade('#EFE3FF', '#FFEFF5')),
  },
  earpiece: {
    width: 132,
    height: 28,
    body: box(0, -20, 132, 48, 18, '#9C1D5B') + box(30, 8, 52, 8, 4, '#FFA3C6') + circle(98, 12, 5, '#96DAFF'),
  },
})
