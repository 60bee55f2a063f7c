/*
 * Draws round vote and draw buttons, a mirror with a gown and a selection ring as SVG text; a
 * button is round because its corner radius is half its side, as 78 is of 156.
 */
import { emoticon } from '../contests/emoticon'
import type { ButtonKind } from '../draw/colors'
import { inFolder, type Picture } from '../draw/Picture'
import { GOLD, goldRim } from '../contests/theatre'
import { circle, ellipse, fade, place } from '../draw/svg'
import { icon } from '../icons'
import { tickBadge } from '../kit/marks'
import { candy } from '../kit/candy'

export const scale = 1.5

/**
 * The mood's type is taken from emoticon's own first parameter, so a mood that it does not accept
 * fails to compile. A new size means changing width, height and all three numbers of candy, with
 * 58 as half of 116.
 */
const vote = (mood: Parameters<typeof emoticon>[0], kind: ButtonKind): Picture => ({
  width: 116,
  height: 116,
  air: 12,
  body: candy(116, 116, 58, kind) + place(16, 11, emoticon(mood, 42)),
})

/** Pictures of the magic mirror and its wheel. */
export default inFolder('res/ui/pnl_ssz', {
  vote1: vote('unsure', 'secondary'),
  vote2: vote('pleased', 'lilac'),
  vote3: vote('inLove', 'primary'),
  draw: { width: 156, height: 156, air: 12, body: candy(156, 156, 78) },
  /** A gown in the mirror. */
  entered: {
    width: 190,
    height: 220,
    air: 2,
    body:
      ellipse(95, 110, 86, 108, GOLD, goldRim()) +
      ellipse(95, 110, 71, 93, fade('#A9DDFF', '#F0C2F5'), goldRim()) +
      icon('gown', 95, 112, 130) +
      place(134, 166, tickBadge(52)),
  },
  select: { width: 124, height: 124, air: 4, body: circle(62, 62, 58, 'none', 'stroke="#FFB52E" stroke-width="9"') },
})
