import { both, cut, join, smooth } from '../../doll'
import type { Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  KNEE_HIGH, LIGHT, LINEN, backBow, below, belt, blend, blouse, bodice, button, Cloth, fabric, frill, heartNeck, MOTIFS, onBack,
  onBody, onToe, overFolds, overShoulder, pair, piping, puffCuffs, ribbonOn, roundCollar, roundNeck, ruffle, seam, shadedSeam,
  shifted, shoe, Skirt, SLEEVES, sleeves, SOCK, socks, SOLID, strap, strapsOn, strip, under, underCollar, WAIST,
} from '../kit'
import type { Brush, Garment } from '../kit'

export const theme: Theme = {
  id: 'vmr_ip014',
  name: 'Sweetheart Maid',
  chinese: '甜心女仆',
  mood: 'a striped awning, a slice of cake, one red heart',
  parts: { number: 37, backNumber: 22, quality: 4, styles: ['cool', 'sweet'] },
  palette: {
    main: '#7f9df2',
    second: '#ffffff',
    accent: '#ff4f7a',
    pale: '#f1f5ff',
    deep: '#4459b0',
    metal: '#ffd98a',
  },
  motif: 'heart',
  silhouette: 'maid',
  length: 'short',
  hair: 'twins',
  hairColor: 'silver',
  headwear: 'maidcap',
  pieces: ['toufa', 'toushi', 'ershi', 'jingshi', 'yifu', 'xiezi', 'beibu'],
}

/** A café's awning to wear: striped skirt, white blouse, an apron cut like a heart, white socks up to the knee. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, accent, pale, deep, metal } = palette
  const top = blouse(roundNeck(), { gap: 0.0045, collared: true })
  const linen = top.cloth().ground(LINEN, LINEN, pale).folds(4, main, 0.08)
  const puff = sleeves({ rows: SLEEVES.bigPuff, gathers: 13, columns: 56, lines: 12, repeat: 3, shaded: true })
  // Folds in the blouse's own shade: those of white satin would be grey beside it.
  const cloud = puff.cloth().ground(LINEN).folds(4, '#d9cff0', 0.16)

  const skirt = new Skirt({
    name: 'heart',
    top: 1.01,
    rows: '0 0 0, .15 .065 .05, .5 .14 .18, 1 .215 .35',
    folds: 18,
    depth: 0.015,
    jitter: 0.1,
    columns: 126,
    lines: 10,
    repeat: 6,
  })
  // The hem leans out so far that a heart of the usual height looks flat.
  const tall = (g: Brush) => {
    g.scale(1, 1.4)
    MOTIFS.heart(g, { ...palette, accent: '#ffffff' })
  }
  const awning = skirt
    .cloth()
    .ground(main)
    .stripes(3, '#ffffff', 0.5, 0.25)
    .folds(3, main, 0.14)
    .band(0.8, 1, main)
    .line(0.8, 0.006, accent)
  // Stripes and hearts lie on the crests of the folds: in the valleys they would be cut in half.
  for (const crest of [1, 3, 5]) awning.stamp(crest / 6, 0.885, 0.0165, tall)
  const lace = new Cloth({ wide: () => 0.09, long: 0.05 }, { px: 2600 })
    .ground('#ffffff')
    .lace(0.25, '#ffffff', 3, pale)

  // Round up to the waist: corners would stand off the skirt.
  const apron = new Skirt({
    on: skirt,
    top: 1.012,
    rows: '0 .001 0, .05 .011 .012, .15 .05 .045, .5 .1255 .165, 1 .183 .27',
    gap: 0.0172,
    folds: 18,
    depth: 0.003,
    columns: 36,
    repeat: 1,
    between: [-0.86, 0.86],
    taut: (angle, share) => smooth(0.55, 0.3, Math.hypot(angle, 1.5 * (share - 0.42))),
    round: (angle) => 0.93 * Math.max(0, 1 - (Math.abs(angle) / 0.86) ** 2.2) ** 0.6,
  })
  const white = apron
    .cloth(1200)
    .ground('#ffffff')
    .stamp(0.5, 0.46, 0.032, (g) => MOTIFS.heart(g, palette))
  const rim = seam(
    Array.from({ length: 73 }, (_, i) => {
      const place = apron.at(0.86 * Math.cos((i / 72) * Math.PI), 1, 0.001)
      return { at: place.at, normal: [place.at[0], 0.02, place.at[2]] as Vec3, weights: place.weights }
    }),
    // Closer, or the red line on it would run in straight pieces when she dances.
    0.0105,
    { closed: false },
  )
  const front = bodice(heartNeck(1.142, 0.016, 1.13), { gap: 0.0085, low: 1.008 })
  const blue = front
    .cloth()
    .ground(main, main, blend(main, deep, 0.15))
    .folds(3, main, 0.12)
  const straps = overShoulder(0.05, 1.138, 1.112, { cross: 0.01, over: 0.046, lean: 0.01 })
  const braces = cut(
    strapsOn(straps, [top.surface, puff.surface], (on) => ribbonOn(on, 0.011, { color: main })),
    underCollar,
  )

  const shoes = shoe({
    color: accent,
    sole: '#ffffff',
    tread: blend(accent, '#ffffff', 0.45),
    rim: accent,
    heel: 'flat',
    thick: 0.012,
    grow: 0.0085,
    gap: 0.0066,
  })
  const cotton = new Cloth(SOCK().area)
    .ground('#ffffff')
    .ribs(0, '#ffffff')
    .line(0.1, 0.006, accent)
    .line(0.14, 0.006, main)
  // Its knot has the colour of the loops' shaded folds, between which a white one would be a hole.
  const knot = backBow('maidbow', {
    size: 0.125,
    color: '#ffffff',
    knot: '#ecd3e2',
    long: 0.15,
    gap: 0.081,
    away: 0.11,
  })
  return {
    yifu: {
      parts: [
        [shadedSeam(top.surface), fabric(linen, pale, { shadowIntensity: 0.45 })],
        [puff.surface, fabric(cloud, pale, { shadowIntensity: 0.2 })],
        [skirt.surface, fabric(awning, main)],
        [front.surface, fabric(blue, main)],
        [apron.surface, fabric(white, '#ffffff')],
        [
          join(
            frill(skirt, { from: 0.95, long: 0.3, lift: -0.006, out: 0.006, wave: 0.004, count: 54, repeat: 15 }),
            overFolds(
              cut(
                ruffle(shifted(rim, -0.001, -0.0018), -0.024, { repeat: 8, wave: 0.004, taper: true }),
                below(1.0075),
              ),
              skirt.surface,
            ),
          ),
          fabric(lace, '#ffffff'),
        ],
        [
          roundCollar({ color: '#ffffff', edge: accent, wide: 0.026, gap: 0.013, over: [top.surface, puff.surface] }),
          LIGHT,
        ],
        [
          join(
            braces,
            piping(front.rim, 0.002, accent),
            // Sewn on: painted, it would break where her steps fold the hem.
            // It goes round the edge and into the cloth: from beside and behind her one would look in below it. It ends under the belt.
            cut(strip(rim, '-.0012 -.0006, -.0015 .0028, .0048 .0006, .0052 -.0008', { color: accent }), below(1.0085)),
            belt(1.0205, [top.surface, front.surface], { snug: true, edge: accent, wide: 0.011 }),
            ...[1.115, 1.085, 1.055].map((y) => button(onBody(y, 0, 0.0095), { size: 0.0062, color: '#ffffff' })),
            puffCuffs(SLEEVES.bigPuff, accent, 0.006),
            puffCuffs('.1135 .0258 0', main),
            both(button(onBody(1.143, 0.62, 0.0095), { size: 0.0065, color: metal })),
          ),
          SOLID,
        ],
      ],
      covers: [top.cover, under.skirt(1.01, 0.74)],
      chains: skirt.chains,
    },
    xiezi: {
      parts: [
        [socks(), fabric(cotton, pale)],
        [
          pair(
            shoes.surface,
            strap(0.01, accent, { gap: 0.0078, thick: 0.012 }),
            button(onToe(0.0072, 0.073), { shape: 'heart', size: 0.0105, color: '#ffffff' }),
          ),
          SOLID,
        ],
      ],
      covers: [below(KNEE_HIGH)],
    },
    beibu: {
      parts: [
        [
          join(
            knot.surface,
            // Above the ribbons, which stand off below the knot and would cut off its point.
            button(onBack(1.031, 0.104, WAIST, -0.35), { shape: 'heart', size: 0.021, color: accent, dome: 0.5 }),
          ),
          SOLID,
        ],
      ],
      chains: knot.chains,
    },
  }
}
