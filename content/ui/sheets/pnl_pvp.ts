/*
 * Draws the contest's pictures as SVG text, once, when the module loads. A body is a string of
 * shapes in which later ones cover earlier ones, so the order of the joins is the order of depth.
 * Pictures that come in two states share a small builder and thus a size. Numbers are laid out by
 * index: the board's nine bulbs along the top run from 45 to 45 + 8 * 50 = 445, which leaves 45
 * free at either end of 490. The burst behind VS has 24 corners, 15 degrees apart, at radius 64
 * and 48 in turn, which makes twelve points.
 */
import { GOLD, bulb, goldRim } from '../contests/theatre'
import { emoticon } from '../contests/emoticon'
import { letters } from '../draw/letters'
import { inFolder, type Picture } from '../draw/Picture'
import { box, circle, fade, line, path, starPath } from '../draw/svg'
import { icon } from '../icons'
import { candy } from '../kit/candy'
import { card } from '../kit/frames'
import { many } from '../nails/nail'

/**
 * An export of its own; the sizes and coordinates below are written without it.
 */
export const scale = 1.5

/**
 * One size and one air for both stage markers, so that one can take the other's place without a
 * shift. The bodies are drawn for just this box: their disc at x 53 is the middle of 106.
 */
const marker = (body: string): Picture => ({ width: 106, height: 138, air: 8, body })
/**
 * The card gets the same 80 by 64 as the picture, so the two pairs change together. The names
 * below don't tell the state: art_03 is the plain row, and text_bg_off is the picked one.
 */
const row = (picked: boolean): Picture => ({
  width: 80,
  height: 64,
  air: 6,
  grid: [0, 26, 0, 26],
  body: card(80, 64, picked),
})

/** A make-up mirror with bulbs all round, on which the series is pinned. */
const board =
  box(0, 0, 490, 516, 44, GOLD) +
  many(
    9,
    (i) => bulb(45 + i * 50, 14, 8) + bulb(45 + i * 50, 502, 8) + bulb(14, 58 + i * 50, 8) + bulb(476, 58 + i * 50, 8),
  ) +
  // Over the bulbs' light, which would break their lines.
  box(28, 28, 434, 460, 22, fade('#FFF6FB', '#E6DAFF'), goldRim()) +
  box(0, 0, 490, 516, 44, 'none', goldRim(4))

/** Lies over the edges of a photo. */
const photoFrame = (color: string, rim: string): Picture => ({
  width: 100,
  height: 100,
  air: 2,
  grid: [40, 40, 40, 40],
  body:
    box(8, 8, 84, 84, 20, 'none', `stroke="${rim}" stroke-width="18"`) +
    box(8, 8, 84, 84, 20, 'none', `stroke="${color}" stroke-width="12"`) +
    box(8, 8, 84, 84, 20, 'none', 'stroke="#FFFFFF" stroke-width="3"'),
})

/** Pictures of the makeup contest. */
export default inFolder('res/ui/pnl_pvp', {
  board: { width: 490, height: 516, air: 10, body: board },
  stage_on: marker(
    candy(106, 138, 24, 'primary', false) + circle(53, 52, 38, '#FFF1F6') + icon('lipstick', 53, 52, 56),
  ),
  stage_off: marker(
    candy(106, 138, 24, 'secondary') + circle(53, 52, 38, '#E6DAFF') + path(starPath(53, 53, 25), '#CDB6FF'),
  ),
  face_win: { width: 80, height: 80, air: 14, body: emoticon('happy', 40) + icon('crown', 62, 4, 36) },
  face_lose: { width: 80, height: 80, air: 2, body: emoticon('sad', 40) },
  /** Round the game that comes next; no wider than the gap to its neighbours. */
  shine: {
    width: 110,
    height: 142,
    air: 4,
    body: box(0, 0, 110, 142, 26, 'none', 'stroke="#FFB52E" stroke-width="6"'),
  },
  pointer: { width: 44, height: 40, air: 3, body: path('M12 0H32V16H44L22 40L0 16H12Z', GOLD, goldRim()) },
  versus: {
    width: 130,
    height: 130,
    air: 4,
    body:
      path(
        `M${many(24, (i) => `${65 + (i % 2 ? 48 : 64) * Math.sin((i * Math.PI) / 12)} ${65 + (i % 2 ? 48 : 64) * Math.cos((i * Math.PI) / 12)} `)}Z`,
        GOLD,
        goldRim(4),
      ) + letters('VS', 65, 65, { size: 58, outline: '#8A1A54', outlineWidth: 11, drop: 3 }),
  },
  frame_rival: photoFrame('#96DAFF', '#1A5596'),
  frame_own: photoFrame('#FFA3C6', '#8A1A54'),
  ring: { width: 140, height: 140, air: 3, body: circle(70, 70, 70, GOLD, goldRim()) },
  crown: { width: 130, height: 130, body: icon('crown', 65, 65, 130) },
  cup: { width: 150, height: 150, body: icon('ranking', 75, 75, 150) },
  arrow: {
    width: 30,
    height: 24,
    air: 2,
    body: line('M2 12H26M17 3L27 12L17 21', '#DB3B7C', 5, 'stroke-linecap="round" stroke-linejoin="round"'),
  },
  art_03: row(false),
  text_bg_off: row(true),
})
