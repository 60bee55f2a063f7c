import { join, lerp3, map } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  innerSleeves, LIGHT, bangle, belt, blend, bow, charm, Cloth, fabric, KIMONO, kimonoTop, MOTIFS, onArm, onBody, onToe,
  pair, piping, rgb, sash, shift, shoe, Skirt, SLEEVES, SOLID, trailingSleeves, under,
} from '../kit'
import type { Brush, Garment } from '../kit'

export const theme: Theme = {
  id: 'vmr_ip006',
  name: 'Lotus Maiden',
  chinese: '荷花仙',
  mood: 'ink painted lotus over a green pond',
  parts: { number: 29, quality: 3, styles: ['elegant', 'dreamy'] },
  palette: {
    main: '#9fe0c4',
    second: '#f7a8c6',
    accent: '#f0d070',
    pale: '#f6fffa',
    deep: '#3f8f78',
    metal: '#f0d88a',
  },
  motif: 'lotus',
  silhouette: 'robe',
  length: 'long',
  hair: 'loops',
  hairColor: 'ink',
  headwear: 'lotus',
  pieces: ['toufa', 'toushi', 'ershi', 'jingshi', 'yifu', 'xiezi', 'shoushi'],
}

/** A skirt tied above the chest, painted with a pond; sleeves like mist. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, pale, deep, metal } = palette
  const { bodice: top, inner, collar, neck } = kimonoTop(palette, { low: 1.165, band: second })
  const lotus = (g: Brush) => MOTIFS.lotus(g, palette)
  const leaf = (tone: string) => (g: Brush) => {
    g.fillStyle = tone
    g.beginPath()
    g.ellipse(0, 0, 10, 5, 0, 0.3, 6)
    g.lineTo(0, 0)
    g.fill()
  }
  // It hangs from above the chest.
  const skirt = new Skirt({
    name: 'lotus',
    follow: 0.85,
    top: 1.168,
    gap: 0.0085,
    rows: '0 0 0, .05 .007 .05, .15 .022 .17, .25 .04 .27, .55 .098 .61, 1 .2 1.125',
    folds: 24,
    depth: 0.0095,
    columns: 144,
    lines: 20,
    repeat: 3,
    from: 0,
    squash: 0.92,
    jitter: 0.5,
  })
  const pond = skirt
    .cloth(760)
    .ground(second, blend(second, pale, 0.5), pale, blend(main, pale, 0.3), main, deep)
    .folds(6, main, 0.12)
  for (let i = 0; i < 12; i++)
    pond.stamp(
      (i * 0.37) % 1,
      0.8 + (i % 4) * 0.045,
      0.05 - (i % 3) * 0.01,
      leaf(i % 2 ? deep : blend(main, deep, 0.5)),
    )
  for (const [fold, y, size] of [
    [0, 0.72, 0.055],
    [3, 0.79, 0.065],
    [5, 0.69, 0.048],
    [7, 0.84, 0.04],
    [2, 0.9, 0.036],
  ] as const) {
    // Their white petals lie on the crests of folds, a little beside each other in the three repeats: in a valley they would
    // be cut in half.
    const x = [0, 8, 16].reduce((sum, by, i) => sum + (skirt.crest(fold + by, y) - i) / 3, 0)
    pond.shape(`${x - 0.003} ${y}, ${x + 0.003} ${y}, ${x + 0.01} 1, ${x + 0.002} 1`, deep).stamp(x, y, size, lotus)
  }
  // High enough to be seen whole where the gown dips to the floor.
  pond.glitter(170, { colors: ['#ffffff', pale] }).line(0.962, 0.009, metal)

  const wide = trailingSleeves('lotus', 0.085, {
    rows: SLEEVES.kimono,
    gathers: 1,
    columns: 40,
    lines: 17,
    repeat: 1,
  })
  // Hardly shaded: in the bend of her elbows the inner side would show in splinters. The bodice alike, or one would see where
  // the sleeves begin.
  const soft = { shadowIntensity: 0.25, specularIntensity: 0 }
  const mist = wide
    .cloth(700)
    .ground('#ffffff', pale, blend(pale, main, 0.2), blend(pale, main, 0.75))
    .glitter(60, { colors: ['#ffffff'] })
    .line(0.94, 0.005, second)
    .line(0.985, 0.014, second)

  const band = new Cloth({ wide: () => 0.08, long: 0.028 }, { px: 1800 })
    .ground(deep)
    .line(0.1, 0.002, metal)
    .line(0.9, 0.002, metal)
    .stamp(0.5, 0.5, 0.011, lotus)
  const tie = onBody(1.163, 0, 0.02)
  // Deeper than the skirt, in whose pink they would be lost below the knot.
  const silk = blend(second, '#e0508c', 0.45)

  const shoes = shoe({ top: 'slipper', heel: 'flat', thick: 0.005, color: second, sole: pale, rim: metal, gap: 0.005 })
  return {
    yifu: {
      parts: [
        [top, fabric(new Cloth(KIMONO.area, { round: false }).ground('#ffffff', pale), pale, soft)],
        // Pink above and green below: in the shade of either, the other would turn grey.
        [skirt.surface, fabric(pond, main, { shadowColor: [0.94, 0.84, 0.95] })],
        [wide.surface, fabric(mist, pale, soft)],
        [belt(1.164, [top, skirt.surface], { wide: 0.013, thick: 0.002, repeat: 7 }), fabric(band, deep)],
        [
          join(
            innerSleeves('#ffffff', second, main),
            wide.lining(main),
            // Of silk that the light shines through, hardly darker at its sides: who looks from beside her would see a wire.
            ...[0.1, -0.13].map((angle, i) => {
              // Into every fold: over them, it would stand off.
              const ribbon = sash(skirt, {
                from: [angle * 0.3, 0.015],
                to: [angle * 1.6, 0.25 + i * 0.05],
                width: 0.016,
                color: silk,
                // One over the other, where they cross.
                lift: 0.0036 + i * 0.0012,
                rows: 18,
                // Pointed: from beside her, a straight end was a step in the skirt's outline.
                notch: -2.4,
              })
              return map(ribbon, ({ color }) => ({ color: lerp3(color!, rgb(silk), 0.5) }))
            }),
          ),
          LIGHT,
        ],
        [
          join(
            inner,
            collar,
            bow(tie, { size: 0.036, color: silk, tails: 0 }),
            charm(shift(tie, [0, 0, 0.0085]), 'lotus', palette, 0.9),
          ),
          SOLID,
        ],
      ],
      covers: [under.blouse(neck, 0.985), under.skirt(1.16, 0.12), under.sleeve(0.1)],
      chains: [...skirt.chains, ...wide.chains],
    },
    xiezi: { parts: [[pair(shoes.surface, charm(onToe(0.005, 0.06), 'lotus', palette, 0.95)), SOLID]] },
    shoushi: {
      parts: [
        [
          pair(
            piping(bangle(0.376, 0.0022), 0.0034, deep),
            piping(bangle(0.366, 0.0022), 0.0026, second),
            charm(onArm(0.366, 0, 0.005), 'lotus', palette, 0.7),
          ),
          SOLID,
        ],
      ],
    },
  }
}
