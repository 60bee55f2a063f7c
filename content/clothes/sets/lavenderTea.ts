import { join, map, mix, smooth } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  above, alpha, bangle, below, belowBand, belt, blend, blouse, bow, button, Cloth, fabric, GLOVE, GLOVE_WHITE, gloves, heelCap, lump, MOTIFS, neckBand,
  onBody, onLeg, onSkirt, pair, piping, roundNeck, satin, shift, shoe, Skirt, sleeves, SOFT_LIGHT, SOLID, toe, under, within,
} from '../kit'
import type { Garment } from '../kit'

export const theme: Theme = {
  id: 'vmr_006',
  name: 'Lavender Tea',
  chinese: '薰衣草茶会',
  mood: 'a purple field, a warm cup, an old fashioned bow',
  parts: { number: 22, quality: 3, styles: ['dreamy', 'sweet'] },
  palette: {
    main: '#b79cec',
    second: '#f1e8ff',
    accent: '#7fae7a',
    pale: '#fbf8ff',
    deep: '#6a4fb0',
    metal: '#e8cf9a',
  },
  motif: 'lavender',
  silhouette: 'princess',
  length: 'knee',
  hair: 'lowtwins',
  hairColor: 'lilac',
  headwear: 'strawhat',
  pieces: ['toufa', 'toushi', 'ershi', 'jingshi', 'yifu', 'xiezi', 'shoushi'],
}

/** Where the drape is tied up in front: right over a swinging bone, or the bows would be squeezed. */
const CORNER = Math.PI / 4

/** High collar, sleeves full at the shoulder, drapes gathered into a bustle: a Sunday of long ago. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, pale, deep, metal } = palette
  const collar = { y: 1.305, sink: 0.016 }
  const belowCollar = belowBand(collar)
  const neck = within(roundNeck(0.0335), (at) => belowCollar(at) + 0.005)
  // It ends flat under the collar, or its corners would come through.
  const top = blouse(neck, {
    gap: (at) => mix(0.0012, 0.0045, smooth(0, 0.034, belowCollar(at))),
    share: 0.52,
    flat: 0.045,
  })
  // Plain above her waist: stripes were smeared over her shoulders.
  const silk = top.cloth().ground(main, main).folds(2, main, 0.12)
  silk.shape('0 -.1, .092 -.1, .068 1.1, 0 1.1', pale, { edge: deep, thick: 0.002 })
  const mutton = sleeves({
    rows: '-.034 .003 0, -.03 .015 0, -.018 .031 0, .012 .0375 .0005, .03 .043 .0016, .055 .0485 .0019, .082 .0513 .0016, .11 .048 .0016, .132 .0385 .0009, .15 .0285 0, .172 .0275 0, .3 .0215 0, .372 .017 0',
    gathers: 12,
    columns: 48,
    lines: 33,
    repeat: 3,
  })
  const sleeve = mutton
    .cloth()
    .ground(main, main, blend(main, deep, 0.12), main)
    .sheen('#ffffff', 0.42, 0.3, 0.16)
    // Paler than the puff: before that her bent forearm would be one lump with it.
    .band(0.5, 1, blend(main, pale, 0.62))
    // A ribbon gathers the puff: run into the narrow part in one colour, it would be a swollen arm.
    .band(0.452, 0.508, deep)
    .band(0.46, 0.5, pale)
    // A cuff of the same ribbon: run into a glove, it would have no end.
    .band(0.942, 1, deep)
    .band(0.95, 0.99, pale)

  const low = new Skirt({
    name: 'tea',
    top: 1.01,
    rows: '0 0 0, .2 .07 .09, .55 .13 .25, 1 .19 .46',
    rolled: 0.025,
    folds: 18,
    // Shallow, or each fold would hide half of the flower on the next one.
    depth: 0.008,
    jitter: 0.1,
    columns: 126,
    lines: 11,
    repeat: 9,
  })
  const field = low.cloth(1000).ground(pale, second, second).folds(2, main, 0.16)
  // One on the crest of each fold: in a valley, or closer together, they would cover one another.
  field
    .stamp(0.25, 0.785, 0.044, (g) => MOTIFS.lavender(g, palette))
    .stamp(0.75, 0.805, 0.037, (g) => MOTIFS.lavender(g, palette))
  field.band(0.93, 1, main).line(0.93, 0.005, deep).line(0.985, 0.014, '#ffffff')
  const polonaise = new Skirt({
    on: low,
    top: 1.012,
    rows: '0 .002 0, .25 .08 .085, .65 .13 .185, 1 .158 .285',
    gap: 0.011,
    folds: 18,
    depth: 0.011,
    jitter: 0.1,
    columns: 126,
    repeat: 4,
    // Drawn up between the bows, and as close there as elsewhere.
    round: (angle) => 1 - 0.13 * smooth(0.6, 1, Math.cos(angle)),
    // A fold would come through the bows on its corners, and stand off beside her as a point.
    taut: (angle, share) =>
      Math.max(
        smooth(0.6, 0.34, Math.hypot(Math.min(angle, 2 * Math.PI - angle) - CORNER, share - 0.9)),
        0.5 * smooth(0.6, 0.9, Math.abs(Math.sin(angle))) * smooth(0.3, 0.8, share),
      ),
  })
  // Each of its places goes with the cloth below it, which would come through a stiff one.
  const tied = [CORNER, 2 * Math.PI - CORNER].map((angle) => {
    const corner = polonaise.at(angle, 0.9, 0.004)
    const on = onSkirt(corner)
    // They hang before the hem, and flat tails would be threads there to who looks from beside them.
    const tails = [1, -1].map((side) =>
      lump(shift(on, [side * 0.0085, -0.021, -0.001], side * 20), {
        size: [0.0062, 0.019, 0.0034],
        color: deep,
        edge: 0.7,
        sides: 10,
      }),
    )
    return map(join(...tails, bow(on, { size: 0.032, color: deep, tails: 0 })), ({ at: [x, y, z] }) => ({
      weights: polonaise.at(Math.atan2(x, z), 0.9 + (corner.at[1] - y) / 0.285).weights,
    }))
  })
  const puffed = satin(polonaise.area, main)
    .stripes(4, alpha('#ffffff', 0.3), 0.2)
    .sheen('#ffffff', 0.5, 0.25)
    .line(0.96, 0.01, '#ffffff')

  const glove = gloves(0.332)
  const net = new Cloth(GLOVE(0.332).area, { round: false }).ground(GLOVE_WHITE)
  const boots = shoe({
    top: 'boot',
    high: 0.17,
    gap: 0.005,
    edgeGap: 0.003,
    color: main,
    panels: [
      [above(0.15), deep],
      [[heelCap(-0.018), below(0.078)], deep],
      [toe(0.05), deep],
    ],
    sole: '#4a3a6a',
    rim: '#ffffff',
    rimSize: 0.0026,
  })
  // In a deep shade her shoulders would have dark dents where she lays an arm back.
  const soft = { ...SOFT_LIGHT, shadowIntensity: 0.5 }
  return {
    yifu: {
      parts: [
        [top.surface, fabric(silk, main, soft)],
        [mutton.surface, fabric(sleeve, main, soft)],
        [low.surface, fabric(field, main)],
        [polonaise.surface, fabric(puffed, main)],
        [
          join(
            neckBand({ color: '#ffffff', ...collar, wide: 0.0135, gap: 0.007, rim: 0.006, closed: true }),
            ...[1.22, 1.19, 1.16, 1.13, 1.1, 1.07, 1.04].map((y) =>
              button(onBody(y, 0, 0.0055), { size: 0.0045, color: deep }),
            ),
            belt(1.012, [top.surface, low.surface, polonaise.surface], {
              snug: true,
              color: deep,
              edge: metal,
              wide: 0.0085,
            }),
            ...tied,
          ),
          SOLID,
        ],
      ],
      covers: [top.cover, under.sleeve(0.365), under.skirt(1.01, 0.66)],
      chains: low.chains,
    },
    xiezi: {
      parts: [
        [
          pair(
            boots.surface,
            ...[0.06, 0.085, 0.11, 0.135].map((y) => button(onLeg(y, 1.1, 0.006), { size: 0.0038, color: metal })),
          ),
          SOLID,
        ],
      ],
      covers: [below(0.16)],
    },
    shoushi: {
      parts: [
        [glove.surface, fabric(net, pale)],
        [
          join(
            pair(piping(bangle(0.388, 0.003), 0.0034, main)),
            ...glove.edges.map((rim) => piping(rim, 0.0026, main)),
          ),
          SOLID,
        ],
      ],
      covers: [glove.cover],
    },
  }
}
