/*
 * Builds the markup of the clothes and accessories on the pen's 64 by 64 grid, through functions
 * that the icon function calls by name. Garments are layered as they would be worn: cloth first,
 * then the belt or band that hides its seam, then bows and stones. Most shapes are symmetrical
 * about x = 32, so a point moved on one side usually needs its mirror, 64 - x, moved as well.
 */
import { heartPath } from '../draw/svg'
import { cream, rose, deepRose, honey, sky, ink, bare, outlined, shine, line, path, circle, box } from './pen'

/** What the doll wears. */
export const wardrobe = {
  // The pale left half is an unlined veil at 55 percent, so the dress and its tint still show
  // through. The two halves of the bow meet at (32, 26.5), the exact middle of the belt.
  dress: () =>
    outlined(
      path('M23 6L27 13Q32 17 37 13L41 6L45 10Q43 19 40 26L55 52Q44 60 32 60T9 52L24 26Q21 19 19 10Z', rose),
      path('M24 26L9 52Q20 60 32 60Q26 45 32 27Z', '#FFC3DA', `${bare} opacity=".55"`),
      line('M13 47Q22 53 32 53T51 47', '#fff', 3),
      box(22.5, 23.5, 19, 6, 3, honey, 'stroke-width="2.5"'),
      path('M32 26.5L26 22.5V30.5ZM32 26.5L38 22.5V30.5Z', deepRose, 'stroke-width="2"'),
    ),
  // The pearls are listed in mirrored pairs, such as 9 and 55, with the middle one last. The
  // pendant follows them so that it lies on top. The exclamation marks are for the type checker,
  // which sees plain number arrays instead of pairs.
  necklace: () =>
    outlined(
      ...[
        [9, 10],
        [55, 10],
        [11, 19],
        [53, 19],
        [16, 27],
        [48, 27],
        [23.5, 32.5],
        [40.5, 32.5],
        [32, 34.5],
      ].map(([x, y]) => circle(x!, y!, 4.8, cream, 'stroke-width="2.4"')),
      path('M32 59C17 50 19 38 26 38Q30 38 32 42Q34 38 38 38C45 38 47 50 32 59Z', deepRose),
      shine('M25.5 43Q24.5 46 27 49', 2.2),
    ),
  // The lower wings come first so that the upper ones overlap them. The four meet beside the
  // middle at y 35, where the round body covers the joint.
  wings: () =>
    outlined(
      path('M31 35C20 33 9 39 11 50C15 60 29 52 31 35ZM33 35C44 33 55 39 53 50C49 60 35 52 33 35Z', rose),
      path('M31 35C30 19 17 6 6 9C0 22 11 38 31 35ZM33 35C34 19 47 6 58 9C64 22 53 38 33 35Z', sky),
      shine('M12 15Q19 17 24 27M52 15Q45 17 40 27', 2.4),
      circle(32, 35, 4.5, honey, 'stroke-width="2.4"'),
    ),
  // Three tiers are stacked from the longest to the shortest, and all start at the same waist,
  // from (25, 22) to (39, 22). The bodice ends at y 23, and the belt from 20.5 to 26 hides the
  // seam, so it has to come after both.
  gown: () =>
    outlined(
      path(
        'M25 22H39C43 31 56 41 61 54Q57 60 51 56.500Q46 62 40 58Q36 62.5 32 59Q28 62.5 24 58Q18 62 13 56.500Q7 60 3 54C8 41 21 31 25 22Z',
        rose,
      ),
      path(
        'M25 22H39C42 29 47 35 52 41Q48 47 43.5 43Q40 48 36 44Q32 48.5 28 44Q24 48 20.5 43Q16 47 12 41C17 35 22 29 25 22Z',
        '#FFD3E3',
        'stroke-width="2.2"',
      ),
      path(
        'M25 22H39C41 26 43 29.5 45.5 32.500Q42 37 38.5 33.500Q35.5 37.5 32 34Q28.5 37.5 25.5 33.500Q22 37 18.5 32.500C21 29.5 23 26 25 22Z',
        rose,
        'stroke-width="2.2"',
      ),
      path('M22.5 7Q27 4 32 8.500Q37 4 41.5 7L39.5 23H24.500Z', deepRose),
      box(23, 20.5, 18, 5.5, 2.6, honey, 'stroke-width="2.3"'),
      circle(32, 23.3, 3.6, '#fff', 'stroke-width="2"'),
      circle(12, 41.5, 2.3, honey, 'stroke-width="1.7"'),
      circle(52, 41.5, 2.3, honey, 'stroke-width="1.7"'),
      shine('M28 9.500V16', 2.4),
      shine('M9 52Q13 45 17 48.5', 2.2, 0.6),
    ),
  top: () =>
    outlined(
      path('M22 8Q32 18 42 8L57 17L51 32L45 29V55Q32 60 19 55V29L13 32L7 17Z', rose),
      path('M22 8Q32 18 42 8L45 10Q32 25 19 10Z', '#fff', 'stroke-width="2.3"'),
      path(heartPath(32, 38, 9), '#fff', 'stroke-width="2.3"'),
      shine('M13 18L17 16', 2.6),
    ),
  // The folds are dark lines at 55 percent, which lets them darken the cloth's own colour. The
  // waistband from y 8 to 17 covers the skirt's upper edge at 12 and the shape's corners there.
  skirt: () =>
    outlined(
      path('M20 12H44L58 48Q52 57 45.5 51Q39 58 32 52Q25 58 18.5 51Q12 57 6 48Z', rose),
      line('M25 20L19 46M32 20V47M39 20L45 46', '#B8306B', 2.2, 'opacity=".55"'),
      box(18, 8, 28, 9, 3.5, honey),
      shine('M17 30L13 42', 2.6),
    ),
  shoes: () =>
    outlined(
      path(
        'M57 13C58 25 57 38 55 55H49L47.5 39C41 44 37 55 24 55.5H10C5 55 4.5 48.5 9 46.5C23 41 35 29 45 13Q51 8 57 13Z',
        rose,
      ),
      path('M45 13Q51 8 57 13Q54 19 47 20Q43 20 41.5 18Z', '#FFDCE8', 'stroke-width="2.5"'),
      shine('M12 50.5Q24 47 33 38'),
      path('M21 43L14 37.5V47.5ZM21 43L28 36.5V47Z', honey, 'stroke-width="2.5"'),
      circle(21, 42.5, 2.8, '#fff', 'stroke-width="2"'),
    ),
  // The bow's two triangles touch at (45, 12), and the knot is centred on that point to cover the
  // joint.
  hair: () =>
    outlined(
      path(
        'M32 6C14 6 8 19 9 33C9.5 43 7 49 4.5 53C12 59 20 56 22 50C19 41 20 31 25 25C35 27 42 24 45 19C48 28 46 41 42 50C44 56 52 59 59.5 53C57 49 54.5 43 55 33C56 19 50 6 32 6Z',
        honey,
      ),
      line('M14 47Q17 38 15 30M50 47Q47 38 49 30M25 25Q33 21 37 13', '#D9821B', 2.4),
      shine('M17 22Q20 14 28 12'),
      path('M45 12L35.5 6V18ZM45 12L54.5 6V18Z', rose, 'stroke-width="2.5"'),
      circle(45, 12, 3.2, deepRose, 'stroke-width="2.3"'),
    ),
  // The hook is drawn first so that the wooden bar hides its foot, and the garment then hangs over
  // the bar. Ink of 6.5 under colour of 2.4 leaves a rim of about 2.
  hanger: () =>
    outlined(
      line('M32 22V18Q39 17 38 11T28 9', ink, 6.5),
      line('M32 22V18Q39 17 38 11T28 9', '#FFC93C', 2.4),
      path('M32 20L57 38Q60 41 57 43H7Q4 41 7 38Z', honey),
      path('M15 38L23 34Q32 42 41 34L49 38L47 59H17Z', rose),
      path(heartPath(32, 49, 6), '#fff', bare),
    ),
  // The handle's ends at y 24 lie behind the bag, which begins at 21, so the handle must stay
  // first.
  bag: () =>
    outlined(
      line('M22 24V17Q22 7 32 7T42 17V24', ink, 7.5),
      line('M22 24V17Q22 7 32 7T42 17V24', '#FFC93C', 2.8),
      path('M10 21H54L58 53Q58 59 52 59H12Q6 59 6 53Z', rose),
      path(heartPath(32, 40, 10.5), '#fff', 'stroke-width="2.4"'),
      shine('M14 28L12.5 44'),
    ),
  crown: () =>
    outlined(
      path('M8 50L5 20Q5 16 9 19L20 30L30 10Q32 7 34 10L44 30L55 19Q59 16 59 20L56 50Q32 57 8 50Z', honey),
      circle(32, 40, 5, rose, 'stroke-width="2.3"'),
      circle(18, 41, 3, sky, 'stroke-width="2"'),
      circle(46, 41, 3, sky, 'stroke-width="2"'),
      shine('M13 30L14.5 41', 2.6),
    ),
}
