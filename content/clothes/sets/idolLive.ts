import { cut, join, map, smooth, toArm } from '../../doll'
import type { Cut } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  KNEE_HIGH, above, aroundArm, aroundTrunk, below, belt, blend, bodice, bow, charm, Cloth, coat, deeper, edges, fabric, MOTIFS, NECKS,
  onBody, onLeg, pair, piping, shell, shoe, Skirt, snug, SOCK, socks, SOLID, star, strip, tinted, trousers, under,
  underCoatSleeve,
} from '../kit'
import type { Garment } from '../kit'

export const theme: Theme = {
  id: 'zqk_030',
  name: 'Idol Live',
  chinese: '偶像舞台',
  mood: 'spotlights, glitter, the crowd sings along',
  parts: { number: 16, quality: 3, styles: ['cool', 'lively'] },
  palette: {
    main: '#ff3f8e',
    second: '#2b2140',
    accent: '#46e0e8',
    pale: '#ffe0f0',
    deep: '#7a1450',
    metal: '#e8ecff',
  },
  motif: 'note',
  silhouette: 'jacket',
  length: 'short',
  hair: 'sidepony',
  hairColor: 'cherry',
  headwear: 'none',
  pieces: ['toufa', 'ershi', 'jingshi', 'yifu', 'xiezi', 'wazi'],
}

/** A cropped jacket full of sequins, a skirt short in front and long behind, neon edges, boots for jumping. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale, deep, metal } = palette
  const top = bodice(below(1.215), { gap: snug })
  // It ends under the jacket: in her armpits its dark cloth would come through.
  const besideJacket: Cut = ([x, y]) => Math.max(0.072 - Math.abs(x), 1.12 - y)
  const inner = top
    .cloth()
    .ground(second, second)
    .stripes(1, accent, 0.05)
    .glitter(160, { even: true, colors: [accent, '#ffffff', main] })

  const loose = coat({ wide: -0.008, arms: -0.005, wrinkles: 0.5, waist: 0.025 })
  const hole: Cut = (at) => loose.hole(...at)
  const tuck = underCoatSleeve(hole)
  const wrap = aroundTrunk(1.08, 1.31, 0.56)
  // It reaches its hem before her sides: there it would end in a stub to who looks from the front.
  const open: Cut = ([x, y, z]) => (z > 0 ? Math.abs(x) - 0.045 - 0.036 * smooth(1.16, 1.08, y) : 1)
  // Straight back from her shoulders: round her neck its trim stood up in corners.
  const neck = NECKS.square(1.09, 0.045, 1.262)
  // Its edge lies on her chest and shoulders: from beside her one looked in under the far one, where skin came through in jags.
  const turned: Cut = (at) =>
    -0.0075 *
    smooth(0.018, 0.001, Math.min(open(at), neck(at))) *
    smooth(1.13, 1.18, at[1]) *
    smooth(-0.045, -0.025, at[2])
  const jacket = shell({
    loose,
    keep: [neck, above(1.09), open, tuck.keep],
    gap: (at) => tuck.gap(at) + turned(at),
    wrap,
  })
  // Both are of one colour round the armholes, or their seam would be a hard edge.
  const sequins = new Cloth(wrap.area, { round: false })
    .ground(main, main, deep)
    // None in her armpits, where a lifted arm would crush them.
    .pattern((g) => star(g, '#ffd0ea', 4, 0.25), { rows: 3, from: 0.673, to: 0.9, size: 0.0065, gap: 0.04 })
    .line(0.97, 0.012, accent)
  sequins.stamp(1, 0.52, 0.06, (g) => star(g, '#ffffff', 5, 0.5)).stamp(1, 0.52, 0.045, (g) => star(g, accent, 5, 0.5))
  const armWrap = aroundArm(-0.04, 0.18, 0.2)
  // It ends above the elbow: a bent forearm would cut through its edge.
  const arms = shell({ loose, keep: [(at) => -hole(at), (at) => 0.165 - toArm(at)[1]], wrap: armWrap })
  const cuffs = edges(arms).filter(({ knots }) => toArm(knots[0]!.at)[1] > 0.15)
  const sleeve = new Cloth(armWrap.area, { round: false })
    .ground(main, main, deep)
    .pattern((g) => star(g, '#ffd0ea', 4, 0.25), { rows: 3, from: 0.5, to: 0.85, size: 0.0065, gap: 0.04 })
  // In a deep shade there was a stain in her armpit when she holds an arm forward.
  const soft = { shadowIntensity: 0.35 }

  const tailed = (angle: number, share: number) => -0.3 * share ** 1.4 * smooth(-0.1, -1, Math.cos(angle))
  /** Shallow folds at the hems: where they rise beside her, deep ones would break them into points, and steps at the tip. */
  const calm = (_angle: number, share: number) => 0.82 * smooth(0.4, 1, share)
  const skirt = new Skirt({
    name: 'idol',
    top: 1.01,
    rows: '0 0 0, .2 .065 .07, 1 .185 .31',
    folds: 18,
    depth: 0.011,
    columns: 126,
    lines: 10,
    repeat: 6,
    taut: calm,
    hem: tailed,
  })
  const over = new Skirt({
    on: skirt,
    top: 1.012,
    rows: '0 .001 0, .25 .07 .06, 1 .16 .2',
    gap: 0.011,
    folds: 18,
    depth: 0.01,
    columns: 126,
    lines: 7,
    repeat: 6,
    jitter: 0,
    taut: calm,
    hem: (angle, share) => 0.7 * tailed(angle, share),
  })
  /** Behind her the cloth is drawn out towards its hem: its picture is not, or the stripe would be thick and blurred there. */
  const even = map(skirt.surface, ({ at: [x, , z], uv }) => {
    const drawn = smooth(-0.5, -1, z / Math.hypot(x, z))
    return { uv: [uv![0], 1 - (1 - uv![1]) ** (1 + drawn)] }
  })
  // She dances with wide steps, and the skirt is short in front.
  const shorts = shell({ loose: trousers('slim', 0), keep: [below(0.93), above(0.735)] })
  const night = skirt
    .cloth()
    .ground(second, deep, main)
    .folds(3, main, 0.2)
    .glitter(120, { colors: ['#ffffff', accent] })
    // Glitter below the line would be crumbs on the hem.
    .band(0.965, 1, main)
    .line(0.965, 0.012, accent)
  const hot = over.cloth().ground(deep, main).folds(3, main, 0.2).line(0.965, 0.01, pale)
  // On the crest of every fold: between two, half a note would be hidden.
  for (const fold of [0.5, 1.5, 2.5])
    hot.stamp(fold / 3, 0.7, 0.014, (g) => MOTIFS.note(g, { ...palette, accent: '#ffffff' }))

  const girdle = belt(1.01, [top.surface, skirt.surface, over.surface], {
    color: metal,
    edge: accent,
    wide: 0.013,
    front: (at) => charm(at, 'star', { ...palette, metal: main }, 1.7),
  })
  const boots = shoe({
    top: 'boot',
    high: 0.3,
    gap: 0.0055,
    edgeGap: 0.0035,
    flare: 0.001,
    heel: 'block',
    thick: 0.012,
    grow: 0.005,
    color: main,
    panels: [[above(0.268), accent]],
    sole: second,
    rim: '#ffffff',
    rimSize: 0.0035,
  })
  const neon = new Cloth(SOCK().area, { px: 700 })
    .ground(second)
    .line(0.02, 0.014, accent)
    .line(0.06, 0.008, main)
    // One row: her boots would cut the next one in half.
    .print('note', { ...palette, accent: main }, { rows: 1, from: 0.14, to: 0.14, size: 0.014, gap: 0.07 })
  return {
    yifu: {
      parts: [
        [cut(top.surface, besideJacket), fabric(inner, second)],
        [jacket, fabric(sequins, main, soft)],
        [arms, fabric(sleeve, main, soft)],
        [even, fabric(night, main)],
        [over.surface, fabric(hot, main)],
        [
          join(
            girdle,
            tinted(shorts, blend(main, deep, 0.6)),
            ...edges(jacket)
              .filter(({ long }) => long > 0.5)
              .flatMap((rim) => [
                piping(rim, 0.0031, accent),
                // Down to her skin, in the shade: from beside her, a pink corner of the far side's lining stood there.
                strip(rim, '0 0, 0 -.0065', { color: deeper(accent, 0.45) }),
              ]),
            ...cuffs.map((rim) => piping(rim, 0.0031, accent)),
            bow(onBody(1.192, 0, 0.01), { size: 0.035, color: accent, tails: 0.9 }),
          ),
          SOLID,
        ],
      ],
      covers: [top.cover, under.sleeve(0.15), under.skirt(1.01, 0.82)],
      chains: skirt.chains,
    },
    xiezi: {
      parts: [
        [pair(boots.surface, charm(onLeg(0.25, 0, 0.009), 'star', { ...palette, metal: '#ffffff' }, 1.3)), SOLID],
      ],
      covers: [below(0.29)],
    },
    wazi: { parts: [[socks({ low: 0.27, gap: 0.0024 }), fabric(neon, second)]], covers: [below(KNEE_HIGH)] },
  }
}
