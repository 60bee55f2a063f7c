import { both, join, mix, smooth } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  bangle, beads, belt, blend, bodice, charm, Cloth, fabric, GLOVE, GLOVE_WHITE, gloves, lining, MOTIFS, NECKS, onArm, onBody, onSkirt,
  onToe, pair, pieceOf, piping, shoe, Skirt, sleeves, SOLID, strip, trimOn, under,
} from '../kit'
import type { Brush, Garment } from '../kit'

export const theme: Theme = {
  id: 'vmr_ip004',
  name: 'Ruby Queen',
  chinese: '红宝石女王',
  mood: 'a court in red velvet bows to her',
  parts: { number: 27, quality: 4, styles: ['elegant', 'cool'] },
  palette: {
    main: '#c81e3e',
    second: '#2d1526',
    accent: '#ffcf5a',
    pale: '#ffe0e0',
    deep: '#6e0a22',
    metal: '#ffcf5a',
  },
  motif: 'gem',
  silhouette: 'ballgown',
  length: 'long',
  hair: 'drills',
  hairColor: 'ink',
  headwear: 'crown',
  pieces: ['toufa', 'toushi', 'ershi', 'yifu', 'xiezi', 'shoushi'],
}

/** Red velvet wide at the hips, white fur with black tails, a velvet collar on her back. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, deep, metal } = palette
  const top = bodice(NECKS.square(1.226, 0.058, 1.262), {
    gap: 0.0045,
    low: 1.0125,
    point: 0.05,
    sleeved: true,
    flat: 0.052,
  })
  const velvet = top.cloth().ground(main, deep).folds(2, main, 0.18)
  velvet.shape('0 -.1, .142 -.1, .068 1.1, 0 1.1', second, { edge: metal, thick: 0.005 })
  // The first one lies below her brooch.
  for (let i = 1; i < 4; i++)
    velvet.stamp(0, 0.22 + i * 0.2, 0.014 - i * 0.0022, (g) => MOTIFS.gem(g, { ...palette, main: '#ff4668' }))
  // Whole, not drawn in lines: on so wide a skirt those would be blurred.
  const heart = (g: Brush) => MOTIFS.heart(g, { ...palette, accent: metal })

  // Broad at the sides, as court gowns were.
  const rows = '0 0 0, .05 .031 .022, .1 .06 .055, .2 .108 .15, .35 .15 .31, .7 .235 .66, 1 .3 .985'
  const base = { top: 1.01, squash: 0.5, folds: 20, jitter: 0.25 }
  const aside = (angle: number) => Math.min(angle, 2 * Math.PI - angle)
  const inner = new Skirt({
    ...base,
    name: 'ruby',
    follow: 0.8,
    rows,
    depth: 0.012,
    columns: 100,
    lines: 20,
    repeat: 5,
    // Smooth between the robe's edges: a valley would squeeze the hearts there and break the hem.
    taut: (angle) => smooth(0.72, 0.5, aside(angle)),
    // Under the robe it is shorter, or a black strip would hang out below the white fur.
    hem: (angle, share) => smooth(0.8, 1, share) * mix(0.006, 0.034, smooth(0.25, 1, aside(angle))),
  })
  const black = inner.cloth().ground(second, second).folds(3, second, 0.3).border(0.95, 0.03, main, metal)
  // By turns one and two, all within what the robe leaves open.
  for (let row = 0; row < 6; row++)
    for (const x of row % 2 ? [-0.1, 0.1] : [0]) black.stamp(x, 0.12 + row * 0.15, 0.0135, heart)
  const robe = new Skirt({
    ...base,
    on: inner,
    // Upright under the belt, which would leave a dark gap above a wide skirt.
    top: 1.022,
    rows: '0 .001 0, .015 .003 .009, .06 .036 .029, .11 .068 .059, .21 .122 .154, .355 .171 .309, .7 .265 .659, 1 .345 .984',
    gap: 0.013,
    // Shallow, or the hearts would be creased.
    depth: 0.011,
    columns: 110,
    repeat: 1,
    between: [0.36, 5.923],
  })
  const red = robe.cloth(430).ground(main, main, deep).folds(16, main, 0.28).dyed(main)
  for (let row = 0; row < 4; row++)
    for (let fold = 2 + (row % 2); fold < 18; fold += 2) {
      const y = 0.4 + row * 0.14
      red.stamp(robe.crest(fold, y), y, 0.019, heart)
    }
  // Ermine along the opening and the hem.
  red.band(0.935, 1, '#ffffff').stripes(1, '#ffffff', 0.022).stripes(1, '#ffffff', 0.022, 0.978)
  const spot = (g: Brush) => {
    g.fillStyle = second
    g.fillRect(-2.4, -8, 4.8, 15)
  }
  red.pattern(spot, { rows: 1, from: 0.968, to: 0.968, size: 0.011, gap: 0.05 })
  for (let i = 0; i < 17; i++)
    red.stamp(0.011, 0.05 + i * 0.053, 0.009, spot).stamp(0.989, 0.05 + i * 0.053, 0.009, spot)

  const long = sleeves({
    rows: '-.034 .003 0, -.03 .015 0, -.016 .0305 0, .012 .0435 .0003, .05 .0495 .003, .085 .0445 .0016, .106 .0318 0, .13 .0302 0, .26 .0252 0, .3 .0225 0, .324 .0176 0, .337 .0212 .0014, .348 .0238 .0024, .36 .0258 .0031',
    gathers: 10,
    columns: 50,
    lines: 24,
    repeat: 2,
  })
  const sleeve = long
    .cloth()
    .ground(main, main)
    .folds(2, main, 0.16)
    .band(0.3566, 0.4175, metal)
    // White from where it widens: one looks into it.
    .band(0.881, 1, '#ffffff')
    // Edged, or a bracelet of pearls would melt into the frill.
    .band(0.983, 1, metal)
  // It lies flat: hair of any kind hangs over it.
  const collar = trimOn(
    strip(
      pieceOf(top.rim, ([, , z]) => -0.02 - z),
      '.001 .0012, -.012 .0014, -.025 .0006',
      { repeat: 6, taper: true },
    ),
    [top.surface, long.surface],
    0.0026,
  )
  // White or dark, it would be a hole in her back to who sees it from beside her, between red sleeve and hair.
  const wine = blend(main, deep, 0.15)
  const plush = new Cloth({ wide: () => 0.037, long: 0.025 }, { px: 2200 }).ground(wine).line(0.93, 0.003, metal)

  const heels = shoe({ color: main, sole: metal, rim: metal, edgeGap: 0.002 })
  // White: a dark one would be a stick that comes out of her frills.
  // Their rims are as red as her sleeves, in which they end.
  // Up to where her sleeves are close, or one would look into their frills at its end.
  const glove = gloves(0.265)
  const satinGlove = new Cloth(GLOVE(0.265).area, { round: false }).ground(GLOVE_WHITE)
  return {
    yifu: {
      parts: [
        [top.surface, fabric(velvet, main)],
        [inner.surface, fabric(black, second)],
        [robe.surface, fabric(red, main)],
        [long.surface, fabric(sleeve, main)],
        [collar, fabric(plush, wine)],
        [
          join(
            // One looks into the frills at her wrists: as white as these, not as red as the sleeve above.
            lining('.331 .0186 0', '#ffffff', 0.006),
            beads(top.rim, 0.0034, 0.0115, metal),
            belt(1.0115, [top.surface, inner.surface, robe.surface], {
              snug: true,
              color: metal,
              edge: accent,
              wide: 0.0088,
              tilt: (angle) => -0.011 * Math.max(0, Math.cos(angle)) ** 3,
            }),
            // Where her chest is upright, or its lower edge would stand off.
            charm(onBody(1.18, 0, 0.0075), 'gem', { ...palette, main: '#ff3b60' }, 1.5),
            both(charm(onSkirt(robe.at(0.4, 0.05, 0.0045), 1.25), 'gem', { ...palette, main: '#ff3b60' }, 1.2)),
          ),
          SOLID,
        ],
      ],
      covers: [top.cover, under.sleeve(0.3), under.skirt(1.01, 0.14)],
      chains: inner.chains,
    },
    xiezi: { parts: [[pair(heels.surface, charm(onToe(), 'gem', { ...palette, main: '#ff3b60' }, 0.8)), SOLID]] },
    shoushi: {
      parts: [
        [glove.surface, fabric(satinGlove, GLOVE_WHITE)],
        [
          join(
            ...glove.edges.map((rim) => piping(rim, 0.0035, main)),
            // Above her wrist: where that bends, it would stand off. Clear of the gown's own cuffs, in whose golden edge it was lost.
            pair(piping(bangle(0.375, 0.0022), 0.0022, metal)),
            pair(charm(onArm(0.375, 0, 0.0026), 'gem', { ...palette, main: '#ff3b60' }, 0.8)),
          ),
          SOLID,
        ],
      ],
      covers: [glove.cover],
    },
  }
}
