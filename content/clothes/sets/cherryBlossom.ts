import { add3, grid, join, map, smooth } from '../../doll'
import type { Point } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  alpha, bangle, below, belt, blend, charm, Cloth, dim, fabric, flower, KIMONO, kimonoTop, lump, MOTIFS,
  innerSleeves, LIGHT, onBack, pair, pearls, rgb, rod, shift, shoe, Skirt, sleeveSeam, SOLID, spot,
  strapOver, trailingSleeves, under, underStrap, WAIST, waistBow, button,
} from '../kit'
import type { Brush, Garment, Stamp } from '../kit'

export const theme: Theme = {
  id: 'zqk_021',
  name: 'Cherry Blossom',
  chinese: '樱花和风',
  mood: 'petals drift over a quiet temple path',
  parts: { number: 10, backNumber: 10, quality: 4, styles: ['elegant', 'bright'] },
  palette: {
    main: '#ffc2d6',
    second: '#b83a5e',
    accent: '#ffe08a',
    pale: '#fff6f8',
    deep: '#7a2444',
    metal: '#ffcf6a',
  },
  motif: 'blossom',
  silhouette: 'kimono',
  length: 'long',
  hair: 'halfup',
  hairColor: 'ink',
  headwear: 'kanzashi',
  pieces: ['toufa', 'toushi', 'jingshi', 'yifu', 'xiezi', 'shoushi', 'beibu'],
}

/** Rosier towards the armhole, as in a soft fold: as light as all beside it, a lifted arm would seem stuck on. */
const folded = ({ at, color = [1, 1, 1] }: Point): Partial<Point> => {
  const near = smooth(0.045, 0.005, Math.abs(sleeveSeam(at)))
  return { color: [color[0] * (1 - 0.02 * near), color[1] * (1 - 0.15 * near), color[2] * (1 - 0.09 * near)] }
}

/** Crossed collar, broad sash, wide sleeves; blossoms fall from shoulder to hem. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale, deep, metal } = palette
  const { bodice, inner, collar, neck } = kimonoTop(palette, { waist: 1.012 })
  const blossom = (g: Brush) => MOTIFS.blossom(g, { ...palette, main: '#ffffff' })
  const dark = (g: Brush) => MOTIFS.blossom(g, { ...palette, main: second, accent: main })

  const golden = (g: Brush) => flower(g, metal, pale)
  /** White blossoms and others by turns, none over another. */
  const scatter = (on: Cloth, from: number, to: number, rows: number, other: Stamp) => {
    for (let row = 0; row < rows; row++) {
      const y = from + ((to - from) * row) / (rows - 1)
      const count = 2 * Math.max(1, Math.round(on.area.wide(y) / 0.24))
      for (let i = 0; i < count; i++) {
        const white = (i + (row >> 1)) % 2
        on.stamp((i + (row % 2) / 2) / count, y, white ? 0.026 : 0.018, white ? blossom : other, i + row)
      }
    }
  }

  const skirt = new Skirt({
    name: 'sakura',
    follow: 1,
    top: 1.01,
    // Her shoes are seen below it: it would stand on the floor by itself.
    rows: '0 0 0, .2 .034 .16, .6 .046 .55, 1 .08 .905',
    gap: 0.007,
    folds: 7,
    depth: 0.012,
    columns: 84,
    lines: 16,
    repeat: 1,
    // On the slopes of its folds blossoms were drawn out into spikes.
    woven: true,
    from: 0.3,
    squash: 0.8,
    jitter: 1,
  })
  const cloth = skirt.cloth(900).ground(main, main, blend(main, pale, 0.4), pale)
  // Her knees draw the cloth out: none there, and the border below them is straight.
  cloth.band(0.71, 1, alpha(second, 0.85)).line(0.71, 0.006, metal)
  scatter(cloth, 0.1, 0.45, 4, dark)
  scatter(cloth, 0.78, 0.91, 3, golden)
  cloth.glitter(160)

  const wide = trailingSleeves('sakura', 0.085, {
    // Less wide at their ends than others: with a hand on her waist they would sink into her chest.
    rows: '-.034 .003 0, -.03 .015 0, -.016 .0285 0, .012 .0335 0, .1 .034 0, .2 .037 0, .3 .041 0, .37 .042 0',
    gathers: 1,
    columns: 40,
    lines: 17,
    repeat: 1,
  })
  const sleeves = wide.cloth(1000).ground(main, main, blend(main, pale, 0.3))
  // Only where they hang: her elbow draws them out, and her shoulder crushes them.
  // White: seen along the sleeve a dark one would be a slit in it. With a rosy edge, or in full light it would be a smudge.
  const edged = (g: Brush) => {
    const rosy = blend(main, second, 0.5)
    g.save()
    g.scale(1.2, 1.2)
    MOTIFS.blossom(g, { ...palette, main: rosy, accent: rosy, metal: rosy })
    g.restore()
    blossom(g)
  }
  for (const x of [0.125, 0.625]) sleeves.stamp(x, 0.82, 0.023, edged, 1)
  sleeves.band(0.93, 1, second).line(0.93, 0.006, metal)

  const sash = new Cloth({ wide: () => 0.076, long: 0.1 }, { px: 1800 })
    .ground(second, blend(second, deep), second)
    .line(0.06, 0.004, metal)
    .line(0.94, 0.004, metal)
  for (const [x, y] of [
    [0, 0.28],
    [0.5, 0.72],
  ] as const)
    sash.stamp(x, y, 0.0125, blossom).stamp(x + 0.5, y, 0.008, golden)
  const geta = shoe({
    top: 'ankle',
    color: '#ffffff',
    panels: [[underStrap(0.052, { width: 0.0036, lean: -0.3 }), accent]],
    heel: 'flat',
    thick: 0.02,
    grow: 0.006,
    sole: second,
    // Of the hem's own red, a lifted one would be a piece of her gown that is folded over.
    tread: '#ff9dbb',
    rim: main,
    rimSize: 0.0026,
  })

  // Open, it stands in the bow of her sash, far enough behind her for hair, and leaves her head in sight.
  const knot = onBack(1.045, 0.07, WAIST)
  const pole = spot(knot.put([0, 0, 0]), [0.28, 0.62, -0.73], WAIST)
  const rose = blend(main, second, 0.3)
  // Radius and colour of its rings, each edge twice to keep it sharp.
  const rings = [[0, rose], [0.05, rose], [0.05, main], [0.145, main], [0.145, pale], [0.175, pale], [0.175, second], [0.195, second]] as const // prettier-ignore
  const high = (r: number) => 0.34 + 0.07 * (1 - (r / 0.195) ** 1.7)
  const roof = grid(
    72,
    rings.length - 1,
    (u, row) => {
      const [r, color] = rings[Math.round(row * (rings.length - 1))]!
      const fold = Math.abs(Math.sin(u * 12 * Math.PI))
      // Between its ribs the cloth is drawn in.
      const wide = r * (1 - 0.085 * fold * smooth(0.14, 0.195, r))
      return {
        at: pole.put([Math.sin(u * 6.2832) * wide, Math.cos(u * 6.2832) * wide, high(r)]),
        weights: pole.weights,
        color: dim(rgb(color), (0.45 * (1 - fold) * r) / 0.195),
      }
    },
    { round: true },
  )
  // From the front one looks in below it: ribs and stays tell what it is. In gold they would be loose spikes before her
  // hair; beside her the cloth hides them. They are flat, or their edges would shine through it.
  const bar = (angle: number, line: readonly (readonly [r: number, high: number, half: number])[], keel = 0) =>
    grid(1 + keel, line.length - 1, (u, v) => {
      const [r, up, half] = line[Math.round(v * (line.length - 1))]!
      const [s, c, aside] = [Math.sin(angle), Math.cos(angle), (1 - 2 * u) * half]
      return {
        at: pole.put([s * r + c * aside, c * r - s * aside, up - keel * (half - Math.abs(aside))]),
        weights: WAIST,
        // On the border, as dark as its folds.
        color: dim(rgb(second), 0.45 * smooth(0.145, 0.186, r)),
      }
    })
  const rib = [0.012, 0.05, 0.145, 0.175, 0.188].map((r) => [r, high(r) - 0.003, r > 0.18 ? 0.001 : 0.0025] as const)
  const stay = [[0.006, 0.338, 0.0017], [0.09, high(0.09) - 0.006, 0.0017]] as const // prettier-ignore
  const ribs = Array.from({ length: 12 }, (_, i) => {
    const angle = (i / 12) * 6.2832
    return join(bar(angle, rib), bar(angle, stay, 1))
  })
  const blossoms = Array.from({ length: 6 }, (_, i) => {
    const angle = ((i + 0.5) / 6) * 6.2832
    // Halfway between two rings, where the cloth is flat; it is so thin that sunk rims would show from below.
    const at = pole.put([Math.sin(angle) * 0.0975, Math.cos(angle) * 0.0975, (high(0.05) + high(0.145)) / 2 + 0.0016])
    const out = add3(pole.put([Math.sin(angle) * 0.35, Math.cos(angle) * 0.35, 1]), pole.put([0, 0, 0]), -1)
    return button(spot(at, out, WAIST), { shape: 'flower', size: 0.021, color: pale, core: accent, dome: 0.15 })
  })
  const obi = belt(1.052, [bodice, skirt.surface], { wide: 0.05, thick: 0.0025, repeat: 6 })
  return {
    yifu: {
      parts: [
        [
          map(bodice, folded),
          fabric(new Cloth(KIMONO.area, { round: false }).ground(main, main, pale).folds(3, main, 0.1), main),
        ],
        [skirt.surface, fabric(cloth, main)],
        [map(wide.surface, folded), fabric(sleeves, main)],
        [obi, fabric(sash, second)],
        [join(innerSleeves(pale, second, blend(main, second, 0.2)), wide.lining(blend(main, second, 0.2))), LIGHT],
        [
          join(
            inner,
            collar,
            belt(1.055, [obi], {
              color: accent,
              wide: 0.005,
              front: (at) => charm(at, 'blossom', { ...palette, main: pale }, 1.3),
            }),
          ),
          SOLID,
        ],
      ],
      covers: [under.blouse(neck, 0.985), under.skirt(1.01, 0.2), under.sleeve(0.1)],
      chains: [...skirt.chains, ...wide.chains],
    },
    xiezi: {
      parts: [
        [
          pair(
            geta.surface,
            strapOver(geta.surface, 0.035, accent, { lean: 0, thick: 0.02 }),
            strapOver(geta.surface, 0.052, accent, { lean: -0.3, thick: 0.02 }),
          ),
          SOLID,
        ],
      ],
      covers: [below(0.09)],
    },
    shoushi: {
      parts: [[pair(pearls(bangle(0.37, 0.0015), 0.0062, [accent])), SOLID]],
    },
    beibu: {
      parts: [
        [
          join(
            roof,
            ...blossoms,
            ...ribs,
            rod(pole, '0 0 -.01, 0 0 .2, 0 0 .425', 0.0055, metal),
            lump(shift(pole, [0, 0, 0.334]), { size: [0.0105, 0.0105, 0.012], edge: 0.5, color: second, sides: 8 }),
            // It stands in a quiver that is tied into the bow.
            rod(pole, '0 0 -.005, 0 0 .05, 0 0 .1', [0.0105, 0.012, 0.0135], second, 10),
            // Closed round the stick: open, it would be an empty tube to who looks from above.
            rod(pole, '0 0 .092, 0 0 .101, 0 0 .104', [0.0155, 0.0155, 0.004], metal, 12),
            lump(shift(pole, [0, 0, 0.42]), { size: [0.011, 0.011, 0.014], color: metal, sides: 8 }),
            waistBow(1.045, 0.071, { size: 0.085, color: second, tails: 1 }),
          ),
          SOLID,
        ],
      ],
    },
  }
}
