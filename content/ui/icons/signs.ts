/*
 * Builds the markup of the action and state icons, with the same pen and the same kind of
 * argument-free functions as the other icon sets. Shapes are stacked from back to front, and
 * simple strokes get their outline by being drawn twice.
 */
import { heartPath, starPath } from '../draw/svg'
import { rose, honey, mint, cream, ink, outlined, shine, line, path, circle } from './pen'

/** Marks that stand for an action or a state. */
export const signs = {
  share: () =>
    outlined(
      path('M35 9Q35 5 38.5 7.5L58 25Q60 27 58 29L38.5 46.5Q35 49 35 45V37Q18 36 9 54Q6 56 6 51Q7 19 35 17Z', mint),
      shine('M39.5 14L49 22.5'),
      shine('M13 38Q18 26 30 23.5', 2.6),
    ),
  back: () =>
    outlined(
      path('M30 10Q34 6.5 34 12V21H51Q58 21 58 28V36Q58 43 51 43H34V52Q34 57.5 30 54L8 35Q5 32 8 29Z', cream),
      shine('M39 26.5H50', 2.6, 0),
    ),
  question: () =>
    outlined(
      path('M18 24Q18 7 33 7T48 22Q48 31 40 35Q37 37 37 42H27Q26 34 32 30Q37 27 37 22.5T32.5 17.5T28 24Z', cream),
      circle(32, 52, 6, cream),
    ),
  // The path is written by hand to carry a stroke width of 4 and still takes its ink from the
  // group. The attribute keeps the quoted form that the icon function searches for when it thins
  // outlines.
  star: () =>
    outlined(
      `<path d="${starPath(32, 34, 28, 0.56)}" fill="${honey}" stroke-width="4"/>` +
        shine('M22 29L27 27.5L29.5 21', 3.2),
    ),
  heart: () => outlined(path(heartPath(32, 33, 26.5), rose), shine('M15 30Q15 23 21.5 21.5', 3.8)),
  plus: () =>
    outlined(
      path(
        'M25 8Q25 6 28 6H36Q39 6 39 8V25H56Q58 25 58 28V36Q58 39 56 39H39V56Q39 58 36 58H28Q25 58 25 56V39H8Q6 39 6 36V28Q6 25 8 25H25Z',
        cream,
      ),
    ),
  // The white stroke of 10.5 over the ink stroke of 17 leaves a rim of 3.25 on either side, close
  // to the pen's 3.
  cross: () => outlined(line('M15 15L49 49M49 15L15 49', ink, 17), line('M15 15L49 49M49 15L15 49', '#fff', 10.5)),
  tick: () => outlined(line('M12 33L26 47L52 18', ink, 17), line('M12 33L26 47L52 18', '#fff', 10.5)),
  // The second arrow is the first turned by half a circle about the centre: (10, 27) becomes (54,
  // 37). Change both together.
  swap: () =>
    outlined(
      path('M10 27Q12 10 31 10Q40 10 46 15L51 10V28H33L39 22Q35 19 31 19Q21 19 19 27Z', mint),
      path('M54 37Q52 54 33 54Q24 54 18 49L13 54V36H31L25 42Q29 45 33 45Q43 45 45 37Z', rose),
    ),
  reset: () =>
    outlined(
      path(
        'M32 9Q54 10 55 32T32 55T10 37H19.5Q21 46 32 46T45.5 32T32 18.5Q26 18.5 22.5 22L28 28H9V9L15.5 15.200Q22 9 32 9Z',
        cream,
      ),
    ),
}
