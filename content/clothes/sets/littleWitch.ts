import { both, join, lerp3, map, offset, smooth, toArm } from '../../doll'
import type { Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  ball, bangle, KNEE_HIGH, below, belt, blend, bodice, bow, button, charm, Cloth, deeper, edges, evened, fabric, GLOVE, gloves, lump,
  MOTIFS, NECKS, onBack, onBody, onToe, pair, piping, rgb, ribbonOn, rod, roundShaft, shaftBelt, shift, shifted, shoe, Skirt,
  sleeve, sleeves, SOCK, socks, SOLID, spot, star, sunkOnCrest, toe, under, innerSleeves, LIGHT,
} from '../kit'
import type { Garment, Spot } from '../kit'

export const theme: Theme = {
  id: 'zqk_016',
  name: 'Little Witch',
  chinese: '小魔女',
  mood: 'pumpkin lights and a friendly spell',
  parts: { number: 7, backNumber: 7, quality: 3, styles: ['dreamy', 'lively'] },
  palette: {
    main: '#5b3a8f',
    second: '#ff9a3c',
    accent: '#9be35a',
    pale: '#e9d8ff',
    deep: '#2d1b52',
    metal: '#ffb84a',
  },
  motif: 'pumpkin',
  silhouette: 'tiers',
  length: 'short',
  hair: 'curls',
  hairColor: 'violet',
  headwear: 'witchhat',
  pieces: ['toufa', 'toushi', 'ershi', 'yifu', 'xiezi', 'wazi', 'shoushi', 'beibu'],
}

/** Ragged tiers in violet and pumpkin, starry buttons, striped socks, pointed boots and a broom. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale, deep, metal } = palette
  const top = bodice(NECKS.square(1.2, 0.046), { high: 1.29, gap: 0.0045, sleeved: true, low: 1.011 })
  const cloth = top.cloth().ground(main, main, deep).folds(3, main, 0.14)
  cloth.shape('-.1 0, .14 0, .1 1.1, -.1 1.1', second, { edge: deep, thick: 0.004 })
  // It ends behind her belt, below which an orange splinter would look out.
  cloth.band(0.95, 1, deep)
  cloth.lacedBehind(0.34, 0.89, 5, deep, accent, second)
  for (const y of [0.48, 0.62, 0.76]) cloth.stamp(0, y, 0.009, (g) => star(g, pale, 5, 0.45))

  /** Sixteen round flaps, like the edge of a bat's wing. */
  const flaps = (high: number) => (angle: number, share: number) =>
    -high * smooth(0, 0.85, share) * Math.abs(Math.sin(angle * 8)) ** 0.6
  // Evenly: each flap is the crest of a fold, and what is printed there keeps its shape.
  const shared = {
    top: 1.01,
    folds: 16,
    depth: 0.0085,
    columns: 128,
    repeat: 8,
    jitter: 0,
    // Calmer towards the hem: at her sides deep folds would make claws of the flaps.
    taut: (_angle: number, share: number) => 0.95 * smooth(0.4, 0.9, share),
  }
  const low = new Skirt({
    ...shared,
    name: 'witch',
    rows: '0 0 0, .25 .06 .08, 1 .2 .335',
    lines: 9,
    hem: flaps(0.013),
  })
  const middle = new Skirt({
    ...shared,
    on: low,
    gap: 0.0125,
    rows: '0 .001 0, .3 .07 .07, 1 .175 .225',
    hem: flaps(0.013),
  })
  const high = new Skirt({
    ...shared,
    on: low,
    gap: 0.0195,
    // Up over the edges of those below it.
    top: 1.015,
    // Steeper than they are, and with shallow flaps: beside her, one sees the edge of the next flap as a thorn.
    rows: '0 .002 0, .35 .066 .06, 1 .122 .133',
    hem: flaps(0.011),
  })
  /** Their tips hang a little closer to her: beside her one saw the edge of the next flap as a thorn. */
  const bent = (skirt: Skirt) =>
    map(skirt.surface, ({ at: [x, y, z], uv }) => {
      const angle = Math.atan2(x, z)
      const part = 1 - 0.024 * smooth(0.12, 0, uv![1]) * Math.abs(Math.sin(angle * 8)) ** 0.6
      return { at: [x * part, y, z * part] }
    })
  const tier = (skirt: Skirt, color: string, edge: string) =>
    skirt
      .cloth(1700)
      .ground(blend(color, deep, 0.35), color)
      .folds(2, color, 0.2)
      .line(0.98, 0.0105, edge)
  // One on each flap.
  // Under the orange tier it is orange too: a lifted knee presses them together.
  const purple = tier(low, main, second).band(0, 0.6, second)
  const orange = tier(middle, second, deep)
  for (const x of [0.25, 0.75]) {
    purple.stamp(x, 0.83, 0.011, (g) => star(g, accent, 5, 0.5))
    orange.stamp(x, 0.74, 0.0165, (g) => MOTIFS.pumpkin(g, { ...palette, second: '#ffe08a', accent: deep }))
  }
  const black = tier(high, deep, accent)

  const bell = sleeves({
    rows: '-.034 .003 0, -.03 .015 0, -.016 .0285 0, .012 .0338 .0004, .05 .0345 .0006, .12 .0315 .0002, .2 .0305 .0002, .255 .0272 .0002, .275 .0262 .0006, .305 .038 .004, .35 .057 .006',
    gathers: 10,
    columns: 50,
    lines: 20,
    repeat: 3,
  })
  const spell = bell.cloth().ground(main).band(0.8, 1, second).line(0.97, 0.01, accent)
  // One looks into her wide cuffs: as bright there as outside, they would lie behind her arm. Up to their green border, with
  // the same folds.
  const cuff = sleeve({
    rows: '.277 .0192 0, .282 .0265 .0007, .291 .0302 .0019, .305 .0358 .0038, .32 .0427 .0048, .336 .0505 .0056, .342 .053 .0058',
    gathers: 10,
    columns: 50,
    lines: 6,
  })
  const [light, dark] = [rgb(deeper(second, 0.3)), rgb(deeper(second, 0.95))]
  const within = both(
    map(offset(cuff, -0.0016), ({ at, color }) => {
      const depth = lerp3(light, dark, smooth(0.342, 0.305, toArm(at)[1]))
      return { color: depth.map((x, i) => x * color![i]!) as Vec3 }
    }),
  )
  const striped = new Cloth(SOCK().area).ground(deep)
  for (let i = 0; i < 9; i++) striped.line(0.08 + i * 0.105, 0.034, i % 3 ? second : accent)
  const boots = shoe({
    top: 'boot',
    high: 0.19,
    gap: 0.0055,
    // Its rim lies on her stocking, and dark up to there, one tells it from the stripes.
    edgeGap: 0.0032,
    color: deep,
    panels: [[toe(0.052), main]],
    sole: second,
    rim: accent,
    rimSize: 0.003,
  })
  const lace = gloves(0.262, { hands: false })
  const net = new Cloth(GLOVE(0.262).area, { round: false })
    .ground(deep)
    .weave(main, 0.008, 0.5)
    // All beside her hand: a line where it comes out of the cuff would look like its end.
    .line(0.63, 0.003, accent)

  // It lies so low that its handle ends below her hair, and so steep that one knows it from beside her.
  const knot = shift(onBack(1.155, 0.074), [0, 0, 0], -55)
  const straight = shift(knot, [0, -0.07, 0])
  // Its lower end leans away from her, and only the straw bends, over wide skirts.
  const stick: Spot = {
    ...straight,
    put: ([x, y, z]) => straight.put([x, y, z - 0.08 * y + 1.6 * Math.max(0, -0.2 - y) ** 2]),
  }
  const straw = Array.from({ length: 16 }, (_, i) => {
    const angle = (i / 16) * Math.PI * 2
    const [x, z] = [Math.cos(angle), Math.sin(angle)]
    return rod(
      stick,
      `${x * 0.008} -.2 ${z * 0.008}, ${x * 0.034} -.27 ${z * 0.024}, ${x * 0.05} -.41 ${z * 0.034}`,
      [0.008, 0.011, 0.002],
      i % 2 ? '#e8a850' : '#c98a3a',
      5,
    )
  })
  const strapped = shaftBelt(boots.surface, 0.14, 0.006, second)
  return {
    yifu: {
      parts: [
        [top.surface, fabric(cloth, main)],
        [bent(low), fabric(purple, main)],
        [bent(middle), fabric(orange, second)],
        [bent(high), fabric(black, deep)],
        [bell.surface, fabric(spell, main)],
        [join(innerSleeves(main, accent, deeper(second, 0.5)), within), LIGHT],
        [
          join(
            // High enough that no cloth comes through it over her shoulders.
            // Eased less, or skin shows beside it in the corners of her back.
            piping(
              sunkOnCrest(shifted(evened(edges(top.surface, 0.0085, 1)[0]!), 0.0006, 0.0007), 0.0008),
              0.0034,
              accent,
            ),
            belt(1.0145, [top.surface, high.surface], {
              color: accent,
              edge: deeper(accent, 0.35),
              wide: 0.0085,
              front: (at) => charm(shift(at, [0, 0, 0.009]), 'pumpkin', palette, 1.7),
            }),
            bow(onBody(1.19, 0, 0.011), { size: 0.036, color: accent, tails: 0.7 }),
          ),
          SOLID,
        ],
      ],
      covers: [top.cover, under.sleeve(0.1), under.skirt(1.01, 0.77)],
      chains: low.chains,
    },
    xiezi: {
      parts: [
        [
          pair(
            boots.surface,
            rod(
              spot([0.0535, 0.019, 0.092], [0, 0, 1], onToe().weights),
              // A wide bow: a tight one would run into itself, and be a crumpled knob from the front.
              '0 -.001 -.012, 0 .002 .004, 0 .01 .016, 0 .022 .02, 0 .032 .015',
              [0.0175, 0.0142, 0.0098, 0.006, 0.0035],
              main,
              10,
            ),
            ball([0.0535, 0.054, 0.105], 0.0062, onToe().weights, second, 10),
            strapped,
            roundShaft(join(boots.surface, strapped), 0.14, 0, (on) =>
              button(on, { shape: 'square', size: 0.009, color: metal, dome: 0.3 }),
            ),
          ),
          SOLID,
        ],
      ],
      covers: [below(0.14)],
    },
    wazi: { parts: [[socks({ low: 0.165, gap: 0.0024 }), fabric(striped, main)]], covers: [below(KNEE_HIGH)] },
    shoushi: {
      parts: [
        [lace.surface, fabric(net, deep)],
        // Over lace sleeves they stand off: without soft rims they would be cardboard tubes.
        [
          join(
            ...lace.edges.map((rim) => ribbonOn(rim, 0.0045, { color: main, high: 0.003 })),
            pair(ribbonOn(bangle(0.374, 0.0015), 0.0045, { color: main, high: 0.003 })),
          ),
          SOLID,
        ],
      ],
      covers: [lace.cover],
    },
    beibu: {
      parts: [
        [
          join(
            // Slim, and no deeper than her dress: it would push the broom away from her.
            lump(shift(knot, [0, 0, -0.005]), { size: [0.0125, 0.007, 0.017], edge: 0.6, color: second }),
            bow(shift(onBack(1.155, 0.074), [0, 0, 0.011], 6), { size: 0.052, color: second, tails: 1.1 }),
            rod(
              stick,
              '0 .333 0, 0 .328 0, 0 .2 0, 0 0 0, 0 -.22 0',
              [0.002, 0.0085, 0.009, 0.009, 0.009],
              '#8a5a34',
              8,
            ),
            ...straw,
            // Wider than the straw under it, which would come through.
            rod(stick, '0 -.181 0, 0 -.185 0, 0 -.2 0, 0 -.217 0', [0.0085, 0.0185, 0.0225, 0.0245], main, 14),
            // Upright like the other one: along the straw, one would look through its loops from beside her.
            bow(shift(stick, [0, -0.2, 0.023], 55), { size: 0.045, color: second, tails: 1.2 }),
          ),
          SOLID,
        ],
      ],
    },
  }
}
