import { candies } from '../draw/colors'
import { inFolder } from '../draw/Picture'
import { icon } from '../icons'
import { box, circle, cream, deepRose, lilac, mint, outlined, path, rose, shine, skin, sky } from '../icons/pen'
import { candy } from '../kit/candy'

/** The empty one, of a prize, has the rim of the full one. */
const rim = box(1.5, 1.5, 101, 101, 38.5, 'none', `stroke="${candies.gold.rim}" stroke-width="3"`)
const plate = (kind: 'secondary' | 'gold') => ({
  width: 104,
  height: 104,
  air: 12,
  body: candy(104, 104, 40, kind) + (kind === 'gold' ? '' : rim),
})

const sign = (...shapes: string[]) => ({ width: 64, height: 64, body: outlined(...shapes) })

const house = sign(
  box(12, 28, 40, 29, 3, cream),
  path('M5 31L32 7L59 31Z', deepRose),
  path('M18 57V44Q24.5 35 31 44V57Z', lilac),
  box(36, 38, 11, 11, 2, sky, 'stroke-width="2.5"'),
  shine('M20 24L30 15'),
)

const tree = sign(
  path('M28 40L26 58H38L36 40Z', skin),
  path('M18 44A11 11 0 0 1 13 24A13 13 0 0 1 24 11A12 12 0 0 1 43 13A12 12 0 0 1 52 25A11 11 0 0 1 46 44Z', mint),
  circle(22, 33, 4, rose, 'stroke-width="2"'),
  circle(36, 22, 4, rose, 'stroke-width="2"'),
  circle(43, 35, 4, rose, 'stroke-width="2"'),
  shine('M19 23Q21 17 27 16'),
)

/** The heart of the doll's mood before it fills. */
const moodless = { width: 64, height: 64, body: icon('mood', 32, 32, 64, { rose: 'cream' }) }

export default inFolder('res/ui/pnl_play', { empty: plate('secondary'), full: plate('gold'), house, tree, moodless })
