import { emoticon } from '../contests/emoticon'
import type { ButtonKind } from '../draw/colors'
import { inFolder, type Picture } from '../draw/Picture'
import { circle, place } from '../draw/svg'
import { candy } from '../kit/candy'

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
  select: { width: 124, height: 124, air: 4, body: circle(62, 62, 58, 'none', 'stroke="#FFB52E" stroke-width="9"') },
})
