/*
 * Draws three numbered stands from one function, and the ring, plates, bubble and pinch sign
 * straight in the record, all as SVG text.
 */
import { GOLD, goldRim } from '../contests/theatre'
import { honey, ink, lilac, rose, sky } from '../draw/colors'
import { letters } from '../draw/letters'
import { inFolder, type Picture } from '../draw/Picture'
import { box, circle, fade, path } from '../draw/svg'

export const scale = 1.5

/** How far a stand reaches down behind the tabs. */
export const FOOT = 24

/**
 * The height given leaves out the foot: stand(1, 140, honey) is a picture 140 + 24 = 164 high. The
 * lower box starts at 8 and is shortened by 8, so that it ends at the picture's edge. The palette
 * must reach index 5, which colours the outline.
 */
function stand(place: number, height: number, hue: readonly string[]): Picture {
  // Hides the module's rim of the same name, so a stand is outlined in its own palette and not in
  // ink.
  const rim = `stroke="${hue[5]}" stroke-width="3.5"`
  // The number is set halfway between the cap's lower edge at 38 and the given height, at (140 +
  // 38) / 2 = 89 for the first stand, so a change of FOOT does not move it.
  return {
    width: 172,
    height: height + FOOT,
    air: 3,
    body:
      box(6, 8, 160, height + FOOT - 8, 10, fade(hue[2]!, hue[3]!), rim) +
      box(0, 0, 172, 38, 12, fade('#FFFFFF', hue[1]!), rim) +
      letters(String(place), 36, (height + 38) / 2, { size: 46, outline: hue[5], outlineWidth: 8 }),
  }
}

/**
 * Shared by the chat bubble and the pinch sign.
 */
const rim = `stroke="${ink}" stroke-width="3" stroke-linejoin="round" stroke-linecap="round"`

/** Pictures of the rankings and of the champion's screen. */
export default inFolder('res/ui/pnl_rank', {
  stand1: stand(1, 140, honey),
  stand2: stand(2, 112, sky),
  stand3: stand(3, 96, rose),
  ring: { width: 112, height: 112, air: 3, body: circle(56, 56, 56, GOLD, goldRim()) },
  text_item_bg: {
    width: 96,
    height: 42,
    grid: [0, 32, 0, 32],
    body: box(1, 1, 94, 40, 20, sky[0], `stroke="${sky[2]}" stroke-width="2"`),
  },
  bullet_chat: {
    width: 80,
    height: 40,
    grid: [0, 26, 0, 26],
    body: box(1, 1, 78, 38, 19, lilac[5], `stroke="${honey[2]}" stroke-width="2"`),
  },
  chat: {
    width: 64,
    height: 64,
    body:
      path(
        'M20 8H44Q58 8 58 22V32Q58 46 44 46H30L16 57L18 46Q6 44 6 32V22Q6 8 20 8Z',
        fade('#C6EEFF', '#56B5F3'),
        rim,
      ) + [20, 32, 44].map((x) => circle(x, 27, 4, '#FFFFFF')).join(''),
  },
  /** Two fingers spread. */
  pinch: {
    width: 64,
    height: 64,
    air: 2,
    body: path('M4 60V40L10 46L22 34L30 42L18 54L24 60ZM60 4V24L54 18L42 30L34 22L46 10L40 4Z', '#FFFFFF', rim),
  },
})
