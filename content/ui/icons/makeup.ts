/*
 * Builds the SVG markup of the make-up icons on the pen's 64 by 64 grid. Each entry is a function
 * without arguments that the icon function looks up by name and calls, then tints, thins and
 * places the result. Within an entry the order of the shapes matters, since later ones are painted
 * over earlier ones. A tint swaps the named hues of the pen, while colours written out here, such
 * as '#fff', keep their value.
 */
import { fade, heartPath } from '../draw/svg'
import {
  rose,
  deepRose,
  lilac,
  honey,
  mint,
  sky,
  cream,
  plum,
  ink,
  bare,
  outlined,
  tilted,
  shine,
  line,
  path,
  circle,
  box,
} from './pen'

/** What the player paints with, and where. */
export const makeup = {
  // The upright brush is turned by 38 degrees. Its darker tip has no outline and hides the inner
  // half of the one below, so the bristle path is stroked once more on top of both.
  brush: () =>
    tilted(
      38,
      path('M32 3C23 11 20 20 24 29H40C44 20 41 11 32 3Z', rose),
      path('M32 3C27.5 7.5 25.5 11 24.8 15C29 17.5 35 17.5 39.2 15C38.5 11 36.5 7.5 32 3Z', deepRose, bare),
      line('M32 3C23 11 20 20 24 29H40C44 20 41 11 32 3Z'),
      box(23, 28, 18, 9, 2.5, honey),
      path('M25 37H39L35.5 59Q32 63 28.5 59Z', lilac),
      shine('M28.5 42L30 55', 2.5),
      shine('M27 31V34', 2.5),
    ),
  lipstick: () =>
    outlined(
      path('M23 32V17Q23 13 27 11L38 5.5Q41 4.5 41 8V32Z', deepRose),
      shine('M28 16V27'),
      box(20, 29, 24, 10, 2.5, honey),
      shine('M24.5 32.5V35.5', 2.5),
      box(16, 38, 32, 21, 5, lilac),
      shine('M21.5 44V53'),
    ),
  eyeshadow: () =>
    outlined(
      box(6, 12, 52, 42, 9, lilac),
      box(12, 18, 18, 13, 4, rose, 'stroke-width="2"'),
      box(34, 18, 18, 13, 4, honey, 'stroke-width="2"'),
      box(12, 35, 18, 13, 4, mint, 'stroke-width="2"'),
      box(34, 35, 18, 13, 4, sky, 'stroke-width="2"'),
      shine('M16 23L20 21M38 23L42 21M16 40L20 38M38 40L42 38', 2.2),
    ),
  blush: () =>
    outlined(
      circle(32, 33, 26, honey),
      circle(32, 33, 19, rose, 'stroke-width="2"'),
      path(heartPath(32, 33, 10), '#FFD3E2', bare),
      shine('M13 25Q16 17 23 13', 3),
    ),
  // The lashes come first so that the eye covers their roots. The upper lid, stroked at 5, comes
  // last and thickens the top half of the eye's own outline.
  eyelash: () =>
    outlined(
      line('M12 26L5 18M20 19L15 9M32 16V5M44 19L49 9M52 26L59 18', ink, 4),
      path('M6 34Q18 17 32 17T58 34Q46 52 32 52T6 34Z', cream),
      circle(32, 34, 13.5, lilac),
      circle(32, 35, 6.5, plum, bare),
      circle(37, 29, 3.6, '#fff', bare),
      circle(27.5, 39, 2, '#fff', bare),
      line('M6 34Q18 17 32 17T58 34', ink, 5),
    ),
  // The neck spans y 28 to 35: it overlaps the cap's end at 30 by 2 and is itself covered by the
  // bottle from 34 on, so no gap shows.
  polish: () =>
    outlined(
      box(24, 4, 16, 26, 5, plum),
      shine('M29 9V21', 2.6),
      box(26, 28, 12, 7, 0, honey, 'stroke-width="2.4"'),
      path('M22 34H42Q53 38 53 48Q53 59 43 59H21Q11 59 11 48Q11 38 22 34Z', rose),
      shine('M17.5 50Q17 43 22 40.5'),
    ),
  lips: () =>
    outlined(
      path('M4 31Q15 15 25 16Q30 16.5 32 20Q34 16.5 39 16Q49 15 60 31Q49 52 32 52T4 31Z', rose),
      path('M4 31Q18 26 26 29Q32 32 38 29Q46 26 60 31Q46 39 32 38T4 31Z', '#8E1C52', 'stroke-width="2"'),
      shine('M22 45Q32 48 40 45', 3),
    ),
  pupil: () =>
    outlined(
      circle(32, 32, 26, cream),
      circle(32, 32, 19.5, fade('#7B4FCB', '#C9A8FF')),
      circle(32, 33, 9, plum, bare),
      circle(39, 24, 5.2, '#fff', bare),
      circle(25, 41, 2.8, '#fff', bare),
    ),
  brow: () =>
    outlined(
      path('M6 40Q14 17 38 18Q52 19 59 33Q46 26 36 27Q20 28 12 45Q7 46 6 40Z', fade('#B0764E', '#7E4A38')),
      shine('M15 33Q23 24 36 22.5', 2.4, 0.6),
    ),
}
