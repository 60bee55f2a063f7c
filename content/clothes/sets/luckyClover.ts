import { cut, join, smooth, trunk } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  KNEE_HIGH, LIGHT, LINEN, alpha, below, blouse, bodice, bow, charm, Cloth, fabric, NECKS, onBody, onToe, pair, pieceOf, piping,
  puffCuffs, roundCollar, roundNeck, shoe, Skirt, sleeves, SLEEVES, SOCK, socks, SOLID, strap, under, underCollar, within,
} from '../kit'
import type { Garment } from '../kit'

export const theme: Theme = {
  id: 'zqk_026',
  name: 'Lucky Clover',
  chinese: '幸运草',
  mood: 'plaid and a pocket full of luck',
  parts: { number: 14, quality: 1, styles: ['bright', 'elegant'] },
  palette: {
    main: '#3fa860',
    second: '#f7e6b8',
    accent: '#d9603c',
    pale: '#f4ffe9',
    deep: '#1f6038',
    metal: '#f0c860',
  },
  motif: 'clover',
  silhouette: 'school',
  length: 'short',
  hair: 'pigtails',
  hairColor: 'copper',
  headwear: 'beret',
  pieces: ['toufa', 'toushi', 'yifu', 'xiezi', 'wazi'],
}

/** Knitted vest over a white shirt, a ribbon, a plaid skirt, and luck on every sock. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale, deep, metal } = palette
  const shirt = blouse(roundNeck(), { gap: 0.0045 })
  const linen = shirt.cloth().ground(LINEN, LINEN)
  const long = sleeves({ rows: SLEEVES.bishop, gathers: 8, columns: 36, lines: 20, repeat: 2 })
  const vest = bodice(NECKS.vee(1.17, 0.05), {
    low: 0.99,
    high: 1.29,
    inset: 0.024,
    gap: ([x, y]) =>
      0.0095 +
      0.0065 * smooth(1.04, 0.99, y) -
      0.0012 * smooth(1.2, 1.25, y) +
      // Beside her arms the shirt would glint through.
      0.002 * smooth(0.045, 0.062, Math.abs(x)) * smooth(1.12, 1.16, y) * smooth(1.25, 1.21, y),
  })
  const wool = vest.cloth().ground(second, second)
  for (let i = 0; i < 5; i++)
    wool.shape(
      `${i * 0.25 - 0.125} .5, ${i * 0.25} ${i === 2 ? 0.28 : 0.2}, ${i * 0.25 + 0.125} .5, ${i * 0.25} .8`,
      i % 2 ? alpha(main, 0.9) : alpha(accent, 0.85),
    )
  // They end where they cross above the diamonds: further up they would be smeared over her shoulders.
  for (let i = -1; i < 5; i++)
    wool
      .stitches(`${i * 0.25 + 0.125} .2, ${i * 0.25 + 0.5} 1.1`, deep, 0.0022)
      .stitches(`${i * 0.25} 1.1, ${i * 0.25 + 0.375} .2`, deep, 0.0022)
  wool.band(0, 0.035, second).ribs(0.9, main).line(0.93, 0.005, second)

  const skirt = new Skirt({
    name: 'clover',
    follow: 0.85,
    top: 1.005,
    rows: '0 0 0, .25 .054 .07, .55 .092 .16, 1 .13 .3',
    gap: 0.007,
    folds: 18,
    pleat: 0.86,
    woven: true,
    columns: 144,
    lines: 7,
    repeat: 6,
    jitter: 0,
    from: 0,
  })
  const plaid = skirt.cloth(1200).ground(main).plaid(deep, second, accent, 0.052)
  const cable = new Cloth(SOCK().area)
    .ground(main, deep)
    .ribs(0, main)
    .line(0.05, 0.014, second)
    .line(0.05, 0.005, accent)
  cable.print(
    'clover',
    { ...palette, main: second, deep: second },
    { rows: 4, from: 0.2, to: 0.6, size: 0.013, gap: 0.07 },
  )
  const loafers = shoe({ top: 'loafer', color: '#7a4630', sole: '#4a2a20', rim: '#9a6040', gap: 0.0055, grow: 0.004 })
  return {
    yifu: {
      parts: [
        [join(shirt.surface, long.surface), fabric(linen, pale)],
        [cut(vest.surface, underCollar), fabric(wool, second)],
        [skirt.surface, fabric(plaid, main)],
        [
          roundCollar({
            color: '#ffffff',
            edge: main,
            wide: 0.037,
            gap: 0.0122,
            over: [shirt.surface, long.surface],
          }),
          LIGHT,
        ],
        [
          join(
            puffCuffs(SLEEVES.bishop, main, 0.015),
            // Below the collar it would come through.
            piping(
              pieceOf(
                vest.rim,
                within(below(1.256), (at) => at[2]),
              ),
              0.003,
              main,
            ),
            bow(onBody(1.235, 0, 0.0145, trunk, 0.5), { size: 0.029, color: accent, tails: 1.5 }),
            charm(onBody(1.125, 0.42, 0.017), 'clover', { ...palette, main: metal, deep: metal }, 1.7),
          ),
          SOLID,
        ],
      ],
      covers: [shirt.cover, under.sleeve(0.33), under.skirt(1.005, 0.78)],
      chains: skirt.chains,
    },
    xiezi: {
      parts: [
        [
          pair(
            loafers.surface,
            strap(0.04, '#5e3424', { width: 0.007, gap: 0.0065, lean: -0.3, over: 0.0065 }),
            charm(onToe(0.009, 0.045), 'clover', palette, 0.85),
          ),
          SOLID,
        ],
      ],
    },
    wazi: { parts: [[socks({ gap: 0.0022 }), fabric(cable, main)]], covers: [below(KNEE_HIGH)] },
  }
}
