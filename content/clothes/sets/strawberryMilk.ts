import { join, map, smooth } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  belt, bodice, bow, bowTails, charm, Cloth, fabric, heartNeck, MOTIFS, onBody, onToe, pair, puffCuffs, puffTops, shift,
  shoe, Skirt, SLEEVES, sleeves, snug, SOLID, strap, strip, trimOn, under,
} from '../kit'
import type { Brush, Garment } from '../kit'

export const theme: Theme = {
  id: 'vmr_ip003',
  name: 'Strawberry Milk',
  chinese: '草莓牛奶',
  mood: 'the sweet first dress: soft pink, ribbons, berries',
  parts: { number: 26, quality: 2, styles: ['sweet', 'bright'] },
  palette: {
    main: '#ffb0c8',
    second: '#ffffff',
    accent: '#f0486a',
    pale: '#fff4f6',
    deep: '#c2456c',
    metal: '#ffd98a',
  },
  motif: 'strawberry',
  silhouette: 'princess',
  length: 'short',
  hair: 'halfup',
  hairColor: 'honey',
  headwear: 'berry',
  pieces: ['toufa', 'toushi', 'ershi', 'yifu', 'xiezi'],
}

/** The sweetest first dress: soft pink over three rows of lace, berries on white, a bow as wide as her waist. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale } = palette
  const berry = (g: Brush) => MOTIFS.strawberry(g, palette)
  const top = bodice(heartNeck(1.2, 0.018, 1.2), { gap: snug, flat: 0.045, share: 0.39 })
  // Pink up to the top, or the white lace would not be seen on it.
  const milk = top.cloth().ground(main, main).folds(2, main, 0.1)
  milk.shape('-.1 -.1, .116 -.1, .08 1.1, -.1 1.1', second, { edge: accent, thick: 0.0022 })
  for (let i = 0; i < 3; i++) milk.stamp(0, 0.3 + i * 0.2, 0.0115, berry)
  milk.dots(second, { size: 0.0032, gap: 0.03, rows: 3, from: 0.215, to: 0.605 })

  const lower = new Skirt({
    name: 'berry',
    top: 1.01,
    rows: '0 0 0, .2 .06 .07, 1 .2 .34',
    folds: 18,
    jitter: 0.06,
    depth: 0.014,
    columns: 108,
    lines: 6,
    repeat: 9,
  })
  const lace = lower.cloth(1150).ground(second, second).lace(0.82, second, 4, main).folds(2, main, 0.16)
  // Broad below: there the folds push its points together, and a plain wave would have corners.
  const scallops = (angle: number, share: number) =>
    0.0125 * share ** 3 * (Math.cos(angle * 9) + 0.16 * Math.cos(angle * 18))
  const dress = new Skirt({
    on: lower,
    top: 1.012,
    rows: '0 .001 0, .2 .066 .065, 1 .188 .27',
    gap: 0.018,
    folds: 18,
    // Nearly even, or its folds would lie beside the berries and cut them.
    jitter: 0.06,
    depth: 0.015,
    columns: 126,
    lines: 9,
    repeat: 6,
    hem: scallops,
    // Calmer along its border, which deep folds would hide in part beside her.
    taut: (_angle, share) => 0.3 * smooth(0.7, 1, share),
  })
  /** Its hem sways as flared cloth does: out where it is higher. Straight scallops stood out beside her as claws. */
  const hung = map(dress.surface, ({ at: [x, y, z], uv }) => {
    const part = 1 + (0.6 * scallops(Math.atan2(x, z), 1 - uv![1])) / Math.hypot(x, z)
    return { at: [x * part, y, z * part] }
  })
  const pink = dress
    .cloth(1200)
    .ground(pale, main, main)
    .folds(3, main, 0.16)
    .dots(second, { size: 0.0036, gap: 0.034 })
  // The lower ones lie on the crests of the folds, and no upper one looks out beside the ribbons of her bow.
  ;[1 / 6, 1 / 2, 5 / 6].forEach((x, i) => pink.stamp(x, 0.74, 0.0165, berry, i % 2 ? -0.25 : 0.25))
  ;[1 / 4, 3 / 4].forEach((x, i) => pink.stamp(x, 0.46, 0.0165, berry, i % 2 ? 0.25 : -0.25))
  pink.line(0.93, 0.007, second).line(0.97, 0.006, accent)
  const puff = sleeves({ rows: SLEEVES.bigBallon, gathers: 12, columns: 48, lines: 8, repeat: 3 })
  const dotted = puff.cloth().ground(main).dots(second, { size: 0.0036, gap: 0.034 }).sheen()
  const trim = new Cloth({ wide: () => 0.032, long: 0.015 }, { px: 2200 })
    .ground(second)
    .scallops(2, 0.0065, accent, second)
  // It lies flat on the bodice, with which it goes: standing up, it would be a ragged fringe to who looks from afar.
  const frill = trimOn(strip(top.rim, '.0012 .0002, 0 .002, -.007 .002, -.014 .002', { repeat: 13 }), [top.surface])
  const shoes = shoe({ top: 'maryJane', color: accent, sole: second, lining: accent, gap: 0.0048, edgeGap: 0.0037 })
  return {
    yifu: {
      parts: [
        [top.surface, fabric(milk, main)],
        [lower.surface, fabric(lace, main)],
        [hung, fabric(pink, main)],
        [puff.surface, fabric(dotted, main)],
        [frill, fabric(trim, pale)],
        [
          join(
            puffCuffs(SLEEVES.bigBallon, accent),
            puffTops(SLEEVES.bigBallon, accent),
            ...bowTails(dress, { color: accent, width: 0.032, long: 0.5 }),
            belt(1.012, [top.surface, lower.surface, dress.surface], {
              snug: true,
              color: accent,
              edge: second,
              wide: 0.011,
              front: (at) => charm(at, 'strawberry', palette, 1.7),
              back: (at) => bow(shift(at, [0, 0.005, 0.018]), { size: 0.056, color: accent, tails: 0 }),
            }),
            bow(onBody(1.2, 0, 0.0145), { size: 0.05, color: accent, tails: 0 }),
          ),
          SOLID,
        ],
      ],
      covers: [top.cover, under.skirt(1.01, 0.76)],
      chains: lower.chains,
    },
    xiezi: {
      parts: [
        [
          pair(
            shoes.surface,
            strap(0.01, accent, { gap: 0.006 }),
            bow(onToe(0.0065, 0.072), { size: 0.014, color: second, tails: 0 }),
            charm(shift(onToe(0.0065, 0.072), [0, 0, 0.006]), 'strawberry', palette, 0.5),
          ),
          SOLID,
        ],
      ],
    },
  }
}
