/*
 * Draws three plates, a soap bubble and a dish as SVG text, each built up from the back to the
 * highlights. The plates differ in button kind alone. The dish's pearls follow its curve by a
 * parabola: x 58 gives 61 - (24 / 18) squared, about 59.2, and x 36 about 54.5.
 */
import type { ButtonKind } from '../draw/colors'
import { inFolder, type Picture } from '../draw/Picture'
import { blur, circle, ellipse, fade, heartPath, line, path, radial } from '../draw/svg'
import { candy } from '../kit/candy'

const round = 'stroke-linecap="round"'
/**
 * Candy is drawn to the picture's own 132 by 42, so both pairs change together.
 */
const plate = (kind: ButtonKind): Picture => ({ width: 132, height: 42, air: 8, body: candy(132, 42, 19, kind, false) })

/**
 * The opacity climbs from 0.05 in the middle to 0.9 at the rim, so that what lies behind the
 * bubble stays visible through it.
 */
const film = radial([
  [0, '#FFFFFF', 0.05],
  [0.7, '#D0F0FF', 0.25],
  [0.88, '#FFB8E0', 0.55],
  [1, '#96DAFF', 0.9],
])

/** Pictures of skincare that are no part of the kit. */
export default inFolder('res/ui/pnl_skincare', {
  owned: plate('secondary'),
  price: plate('lilac'),
  advert: plate('advert'),
  /** A soap bubble. */
  eff_qipao_01: {
    width: 128,
    height: 128,
    air: 2,
    body:
      circle(64, 64, 62, film, 'stroke="#FFFFFF" stroke-width="3"') +
      line('M22 52Q28 28 50 20', '#FFFFFF', 9, round) +
      circle(64, 18, 4, '#FFFFFF') +
      line('M104 80Q98 98 82 105', '#FFF3B8', 5, round),
  },
  /** The chosen product waits on it. */
  dish: {
    width: 164,
    height: 76,
    air: 12,
    body:
      ellipse(82, 70, 62, 8, '#6B2357', `opacity=".3" filter="${blur(3.5)}"`) +
      path('M3 26Q12 72 82 72Q152 72 161 26Z', fade('#E6DAFF', '#A684F2'), 'stroke="#6C4AAE" stroke-width="3.5"') +
      ellipse(82, 26, 79, 23, '#FFFFFF', 'stroke="#6C4AAE" stroke-width="3.5"') +
      ellipse(82, 27, 66, 16, fade('#FFC3DC', '#FFF1F6')) +
      path(heartPath(82, 60, 8), '#FFFFFF') +
      [36, 58, 106, 128].map((x) => circle(x, 61 - ((x - 82) / 18) ** 2, 2.6, '#FFFFFF')).join(''),
  },
})
