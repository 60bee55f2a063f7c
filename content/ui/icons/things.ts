/*
 * Builds the markup of the icons for currencies, places, activities and devices, on the pen's 64
 * by 64 grid. The icon function merges these entries with the other sets, so a name used here must
 * not occur in a set that is spread later, or that one would win. Three habits recur: parts that
 * sit behind are drawn first so that their ends are hidden, thin bars are stroked in ink and again
 * in a narrower colour, and an outline is repeated where unlined shapes have covered its inner
 * half.
 */
import { fade, heartPath, starPath } from '../draw/svg'
import { letters } from '../draw/letters'
import {
  rose,
  deepRose,
  lilac,
  honey,
  sky,
  cream,
  plum,
  skin,
  ink,
  bare,
  outlined,
  tilted,
  shine,
  line,
  path,
  circle,
  ellipse,
  box,
} from './pen'

/** Eight teeth with round tips. */
const gear = `M${Array.from({ length: 8 }, (_, tooth) => {
  const at = (turn: number, radius: number) => {
    const angle = ((tooth * 45 - 90 + turn) * Math.PI) / 180
    return `${(32 + radius * Math.cos(angle)).toFixed(1)} ${(32 + radius * Math.sin(angle)).toFixed(1)}`
  }
  return `${at(-15, 20)}L${at(-9, 27)}Q${at(0, 28.5)} ${at(9, 27)}L${at(15, 20)}`
}).join('L')}Z`

/** Currencies, places, activities and devices. */
export const things = {
  // The lid covers y 18 to 30 and the box starts at 28, so the overlap of 2 hides the box's upper
  // edge. The ribbon is drawn in two pieces, one on the box and one on the lid, because the lid
  // would cover a single one.
  gift: () =>
    outlined(
      box(9, 28, 46, 30, 5, rose),
      box(26.5, 28, 11, 30, 0, honey, 'stroke-width="2.5"'),
      box(5, 18, 54, 12, 4, fade('#FFC0D8', '#F96FA0')),
      box(25.5, 18, 13, 12, 0, honey, 'stroke-width="2.5"'),
      path('M32 18C20 19 13 14 17 8.5S30 9 32 18ZM32 18C44 19 51 14 47 8.5S34 9 32 18Z', honey),
      shine('M14 35V50'),
      shine('M10.5 23H18', 2.5),
    ),
  box: () =>
    outlined(
      path('M8 26H56L53 55Q52.5 59 48 59H16Q11.5 59 11 55Z', lilac),
      box(5, 16, 54, 13, 5, fade('#EBDFFF', '#B493F5')),
      letters('?', 32, 44, { size: 29, outline: ink, outlineWidth: 3 }),
      path('M32 16L21 6.5V17ZM32 16L43 6.5V17Z', rose, 'stroke-width="2.5"'),
      shine('M10.5 21.5H17', 2.6),
    ),
  // The red header repeats the sheet's upper corners, from x 7 to 57 with a rounding of 8, and
  // must follow if the sheet changes. The coloured core of the rings is one unit shorter at both
  // ends than the ink below it, which keeps a rim round the tips.
  calendar: () =>
    outlined(
      box(7, 11, 50, 47, 8, cream),
      path('M7 26V19Q7 11 15 11H49Q57 11 57 19V26Z', rose),
      line('M20 6V16M44 6V16', ink, 5.5),
      line('M20 7V15M44 7V15', '#FFE98A', 2),
      path(heartPath(32, 41, 11.5), rose, 'stroke-width="2.5"'),
      shine('M12 18Q12.5 16 15 15.5', 2.5),
    ),
  quest: () =>
    outlined(
      box(10, 9, 44, 50, 7, lilac),
      box(16, 15, 32, 38, 3, cream, 'stroke-width="2.3"'),
      box(22, 4, 20, 12, 5, honey),
      line('M21 26L24 29L29 23M21 40L24 43L29 37', '#22B48F', 3.6),
      line('M34 27H42M34 41H42', '#C8A6C6', 3.4),
    ),
  // The handles come before the cup, which hides their inner ends. The stem runs from y 36 to 49,
  // tucked under the cup's foot at 39 and under the base that starts at 48.
  ranking: () =>
    outlined(
      line('M17 14H8Q7 28 20 30M47 14H56Q57 28 44 30', ink, 7.5),
      line('M17 14H8Q7 28 20 30M47 14H56Q57 28 44 30', '#FFBE3C', 2.6),
      box(28, 36, 8, 13, 0, honey),
      path('M15 7H49Q50 38 32 39T15 7Z', honey),
      path(starPath(32, 21, 9, 0.5), '#fff', 'stroke-width="2.2"'),
      box(18, 48, 28, 11, 4, plum),
      shine('M20 13Q20.5 22 23 27'),
    ),
  // The white stripes have no outline and run over the edge of the awning, so the awning's path is
  // stroked again as the last step. Both copies of that path must stay equal.
  shop: () =>
    outlined(
      box(11, 28, 42, 30, 4, cream),
      box(17, 37, 13, 21, 3, lilac, 'stroke-width="2.5"'),
      box(35, 37, 13, 11, 2.5, sky, 'stroke-width="2.5"'),
      path('M11 8H53L59 25Q59 33 52 33T45.2 27Q44 33 38.6 33T32 27Q31 33 25.4 33T18.8 27Q18 33 12 33T5 25Z', rose),
      path(
        'M20.5 8H29L27 27Q25.5 33 18.8 27ZM37 8H45L45.2 27Q42 33 38.6 31Q36 30 34.8 27Z',
        '#fff',
        `${bare} opacity=".92"`,
      ),
      line('M11 8H53L59 25Q59 33 52 33T45.2 27Q44 33 38.6 33T32 27Q31 33 25.4 33T18.8 27Q18 33 12 33T5 25Z'),
    ),
  // The tail comes first and disappears behind the head. The collar is drawn after the face to
  // cover the chin, and the bell after the collar to hang in front of it.
  cat: () =>
    outlined(
      path('M46 34Q58 33 58 20Q58 13 52.5 13T46 19Z', cream),
      path(
        'M13 26L9 8Q9 5 12 6.5L23 13Q32 10 41 13L52 6.5Q55 5 55 8L51 26Q56 34 52 42Q46 53 32 53T12 42Q8 34 13 26Z',
        cream,
      ),
      path('M14 12L15.5 20L20.5 15ZM50 12L48.5 20L43.5 15Z', rose, bare),
      line('M20 31Q23.5 26.5 27 31M37 31Q40.5 26.5 44 31', ink, 3.4),
      path('M30 35H34L32 37.5Z', deepRose, 'stroke-width="1.6"'),
      line('M32 38Q29 42 26.5 39M32 38Q35 42 37.5 39', ink, 2.4),
      ellipse(18.5, 37, 3.6, 2.3, '#FF9DBB', bare),
      ellipse(45.5, 37, 3.6, 2.3, '#FF9DBB', bare),
      path('M15 46Q32 55 49 46L50.5 51Q32 62 13.5 51Z', deepRose),
      circle(32, 54.5, 5.8, honey, 'stroke-width="2.5"'),
      line('M32 55V58', ink, 2),
    ),
  phone: () =>
    outlined(
      box(13, 5, 34, 54, 8, lilac),
      box(18, 12, 24, 36, 3, cream, 'stroke-width="2.4"'),
      circle(30, 53.5, 2, '#fff', bare),
      path('M31 17H51Q58 17 58 24V29Q58 36 51 36H44L37 42V36H31Q25 36 25 29V24Q25 17 31 17Z', rose),
      path(heartPath(41.5, 26.5, 7), '#fff', bare),
    ),
  // The pale band is unlined and spans x 6.5 to 57.5. The body reaches from 5 to 59 and its
  // outline takes 1.5 inwards, so the band ends exactly where the ink begins.
  camera: () =>
    outlined(
      path('M20 17L24 10H40L44 17H52Q59 17 59 24V47Q59 54 52 54H12Q5 54 5 47V24Q5 17 12 17Z', lilac),
      box(6.5, 27, 51, 15, 0, '#fff', `${bare} opacity=".5"`),
      circle(32, 35, 14.5, cream),
      circle(32, 35, 9, sky, 'stroke-width="2.5"'),
      circle(28.5, 31.5, 2.8, '#fff', bare),
      circle(50.5, 23.5, 2.6, honey, 'stroke-width="2"'),
      shine('M11 25Q11 23 13.5 22.5', 2.6),
    ),
  // A tooth of the gear covers 30 of its 45 degrees, from -15 to 15, and the straight joins
  // between teeth span the other 15. The first tooth points up, with its curve pulled towards (32,
  // 3.5). The hub is a pale disc on top, not a hole, so the background does not show through.
  settings: () => outlined(path(gear, lilac), circle(32, 32, 9.5, cream), shine('M17 24Q20 18 26 15.5')),
  sound: () =>
    outlined(
      path('M7 25Q7 22 10 22H19L32 11Q35 9 35 13V51Q35 55 32 53L19 42H10Q7 42 7 39Z', rose),
      line('M43 23Q49 32 43 41M50 15Q61 32 50 49', ink, 7.5),
      line('M43 23Q49 32 43 41M50 15Q61 32 50 49', '#FFC93C', 2.8),
      shine('M13 27.5V33'),
    ),
  // The note heads are drawn over the feet of the stems. Either head turns about its own centre,
  // so the numbers in rotate must be changed along with the ellipse's position.
  music: () =>
    outlined(
      path('M23 13L53 6V43H47V19L29 23V50H23Z', lilac),
      ellipse(19.5, 49.5, 10, 8, rose, 'transform="rotate(-15 19.5 49.5)"'),
      ellipse(43.5, 43.5, 10, 8, rose, 'transform="rotate(-15 43.5 43.5)"'),
      shine('M27 15.5L48 10.5', 2.4),
      shine('M13.5 48Q15 45 18 44.5M37.5 42Q39 39 42 38.5', 2.4),
    ),
  // Stroke widths of 10 and 4 leave a rim of 3 on the shackle, equal to the pen's outline. Its
  // ends at y 31 lie behind the body, which starts at 27. The keyhole is a disc and a wedge in
  // unlined ink that merge into one shape.
  lock: () =>
    outlined(
      line('M20 31V20Q20 8 32 8T44 20V31', ink, 10),
      line('M20 31V20Q20 8 32 8T44 20V31', '#D9CBF2', 4),
      box(11, 27, 42, 31, 8, honey),
      circle(32, 40, 4.6, ink, bare),
      path('M30 41H34L35.5 50H28.5Z', ink, bare),
      shine('M17 34V47'),
    ),
  // The sides are drawn in to x 11 and 53 for the notches. The dashes are 1 long with 6 between
  // them, and the pen's round caps turn them into a row of dots.
  ticket: () =>
    tilted(
      -10,
      path(
        'M5 20Q5 15 10 15H54Q59 15 59 20V26Q53 27 53 32.5T59 39V45Q59 50 54 50H10Q5 50 5 45V39Q11 38 11 32.5T5 26Z',
        rose,
      ),
      line('M41 19V46', '#fff', 2.6, 'stroke-dasharray="1 6"'),
      path(starPath(26, 32.5, 10.5, 0.5), honey, 'stroke-width="2.4"'),
      shine('M10 20H18', 2.4),
    ),
  film: () =>
    outlined(
      box(5, 12, 54, 40, 8, cream),
      box(10, 17.5, 5, 5, 1.5, ink, bare),
      box(10, 29.5, 5, 5, 1.5, ink, bare),
      box(10, 41.5, 5, 5, 1.5, ink, bare),
      box(49, 17.5, 5, 5, 1.5, ink, bare),
      box(49, 29.5, 5, 5, 1.5, ink, bare),
      box(49, 41.5, 5, 5, 1.5, ink, bare),
      path(
        'M26 22.5Q26 19 29 20.5L42 29.5Q45 32 42 34.5L29 43.5Q26 45 26 41.5Z',
        fade('#FF8FB8', '#EE4A88'),
        'stroke-width="2.5"',
      ),
    ),
  // The face is centred 2 higher than the rim and is smaller, so the rim shows 6 at the bottom and
  // 2 at the top, which gives the coin its thickness. A stroke width of 0 removes the face's
  // outline and stays 0 when the icon is thinned.
  coin: () =>
    outlined(
      circle(32, 33, 27, fade('#FFC23D', '#E8860F')),
      circle(32, 31, 23, honey, 'stroke-width="0"'),
      `<circle cx="32" cy="31" r="18" fill="${fade('#FFC640', '#FFDF7C')}" stroke="#E18B14" stroke-width="2.2"/>` +
        path(
          'M32 17.5Q35 27.5 45.5 31Q35 34.5 32 44.5Q29 34.5 18.5 31Q29 27.5 32 17.5Z',
          '#FFF7D2',
          'stroke="#D97F10" stroke-width="1.8"',
        ),
      shine('M12.5 24Q16 14.5 25 11.5', 3.4),
    ),
  // The facets are unlined patches over the blue stone. Their thin blue edges come next, and the
  // outer outline is stroked last because both of these run over it.
  diamond: () =>
    outlined(
      path('M18 9H46L59 25L34 56Q32 58 30 56L5 25Z', sky),
      path('M18 9L22 25H5ZM46 9L42 25H59Z', '#DDF6FF', bare),
      path('M22 25H42L32 57Z', '#8AD4FF', bare),
      path('M18 9H46L42 25H22Z', '#B9E9FF', bare),
      path('M42 25H59L32 57Z', '#3C9DE8', bare),
      line('M5 25H59M18 9L22 25L32 56L42 25L46 9', '#2C7FCB', 1.8),
      line('M18 9H46L59 25L34 56Q32 58 30 56L5 25Z'),
      shine('M13 20L19 13.5', 3.2),
    ),
  // The heart has the same numbers as the heart sign but is a separate copy, so a change to one
  // does not reach the other.
  mood: () =>
    outlined(
      path(heartPath(32, 33, 26.5), rose),
      line('M21.5 28Q24.5 23.5 27.5 28M36.5 28Q39.5 23.5 42.5 28', ink, 3.3),
      path('M25 34H39Q38 43.5 32 43.5T25 34Z', '#fff', 'stroke-width="2.6"'),
      ellipse(18, 34, 3.4, 2.2, '#FFD0DF', bare),
      ellipse(46, 34, 3.4, 2.2, '#FFD0DF', bare),
      shine('M14 27.5Q14.5 22.5 19 21', 3),
    ),
  cap: () =>
    outlined(
      path('M16 31V45Q32 57 48 45V31Z', plum),
      path('M32 9L61 25L32 41L3 25Z', lilac),
      line('M32 25L54 30V45', '#FFC93C', 3),
      circle(54, 48, 4, honey, 'stroke-width="2.3"'),
      shine('M13 25L29 16', 2.6),
    ),
  flame: () =>
    outlined(
      path(
        'M34 4C38 15 54 21 54 39Q54 60 32 60T10 39C10 29 17 25 18 17Q24 21 25 27Q34 19 34 4Z',
        fade('#FFB347', '#F5476B'),
      ),
      path('M33 28C36 35 43 37 43 46Q43 57 32 57T21 46Q21 40 26 37Q28 40 29 41Q33 36 33 28Z', honey, bare),
      shine('M16 40Q16 33 20 29', 2.8),
    ),
  // The stand is drawn before the ball, which overlaps it from y 46 down to 51.5 and so appears to
  // rest in it.
  ball: () =>
    outlined(
      path('M14 52Q14 46 20 46H44Q50 46 50 52L53 59H11Z', honey),
      circle(32, 28, 23.5, fade('#E3D3FF', '#9A6FEA')),
      path(starPath(33, 29, 11, 0.42), '#FFF3B8', 'stroke-width="0"'),
      circle(21, 35, 2, '#fff', bare),
      circle(44, 18.5, 2, '#fff', bare),
      shine('M14 24Q17 13 27 10', 3.6),
    ),
  moon: () =>
    outlined(
      path('M41 6Q19 10 19 32T44 57Q30 64 17 54Q3 41 8 25T41 6Z', honey),
      path(starPath(44, 26, 13, 0.5), fade('#FFC3DA', '#F4649A'), 'stroke-width="2.6"'),
      path(starPath(34, 47, 6.5, 0.45), '#fff', 'stroke-width="2"'),
      shine('M12 34Q12 24 19 17', 2.8),
    ),
  letter: () =>
    outlined(
      box(5, 15, 54, 39, 7, cream),
      path('M7 19Q9 15 14 15H50Q55 15 57 19L36 37Q32 40 28 37Z', '#FFDCE8'),
      path(heartPath(32, 36, 10), rose, 'stroke-width="2.6"'),
    ),
  // The second heart is larger and overlaps the first, and the shine lies on this front one.
  couple: () =>
    outlined(path(heartPath(23, 27, 17), lilac), path(heartPath(39, 37, 19.5), rose), shine('M26 31Q27 26 32 25')),
  // The figure is built from the limbs outwards: bodice and skirt hide the joints at shoulders and
  // hips, so they must follow the limbs. The pink shoes retrace the last stretch of both legs at
  // the same width of 3, and need moving whenever the feet do. The face is laid over the hair,
  // leaving the hair visible round it.
  dance: () => {
    // Stroked twice, at 7.4 in ink and at 3 in the skin colour, which leaves a rim of 2.2. Sharing
    // one path keeps the two in line.
    const limbs = 'M28 44L24 57M36 44Q39 52 50 52M27 28Q15 26 11 13M37 28Q49 26 53 13'
    return outlined(
      line(limbs, ink, 7.4),
      line(limbs, '#FFD9C8', 3),
      line('M25 54L24 57M46 52.4L50 52', '#F0528E', 3),
      path('M26 25Q32 28 38 25L37 37H27Z', deepRose),
      path(
        'M27 35Q32 37 37 35Q53 38 57 46Q50 51 44.5 46.5Q38 52 32 47.5Q26 52 19.5 46.5Q14 51 7 46Q11 38 27 35Z',
        rose,
      ),
      circle(32, 6, 4.6, '#9A5A3E'),
      circle(32, 16, 8.6, '#9A5A3E'),
      path('M25.2 17Q32 17 34 11.5Q35 16 38.8 17Q38.5 23.5 32 23.5T25.2 17Z', skin, bare),
      circle(29.4, 18.4, 0.95, ink, bare),
      circle(35, 18.4, 0.95, ink, bare),
      line('M30.8 20.6Q32.2 21.9 33.6 20.6', '#C8325F', 0.9),
    )
  },
}
