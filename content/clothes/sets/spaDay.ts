import { add3, join, lerp3, smooth, toArm, unit } from '../../doll'
import type { Cut } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  above, alpha, aroundArm, aroundTrunk, ball, below, belt, bow, Cloth, coat, edges, fabric, lump, onBody,
  onToe, pair, random, roundNeck, shell, shift, shoe, Skirt, SOLID, strip, tinted, under, within,
  underCoatSleeve,
} from '../kit'
import type { Garment, Seam } from '../kit'

export const theme: Theme = {
  id: 'hf',
  name: 'Spa Day',
  chinese: '护肤时光',
  mood: 'a soft robe, warm towels, time for her skin',
  palette: {
    main: '#ffd7e4',
    second: '#ffffff',
    accent: '#9fdccb',
    pale: '#fffafb',
    deep: '#d88aa6',
    metal: '#ffe6b0',
  },
  motif: 'drop',
  silhouette: 'robe',
  length: 'knee',
  hair: 'loose',
  hairColor: 'honey',
  headwear: 'towel',
  pieces: ['toushi', 'yifu', 'xiezi'],
}

/** Thick towel lies over her shoulders in one round bend, without a crease. */
function softly(rim: Seam): Seam {
  // Its last knot is its first again.
  let knots = rim.knots.slice(0, -1)
  for (let round = 0; round < 10; round++)
    knots = knots.map((knot, i) => {
      const [last, next] = [knots.at(i - 1)!, knots[(i + 1) % knots.length]!]
      const share = smooth(1.262, 1.28, knot.at[1])
      const soft = (on: 'normal' | 'side') => unit(lerp3(knot[on], lerp3(last[on], next[on], 0.5), share))
      return { ...knot, normal: soft('normal'), side: soft('side') }
    })
  return { ...rim, knots: [...knots, knots[0]!] }
}

/** A robe of thick towel, tied with a bow; slippers with a bath duck's smile. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent } = palette
  const cut = coat({ wide: -0.004, arms: 0.007, wrinkles: 0.3 })
  const hole: Cut = (at) => cut.hole(...at)
  const tuck = underCoatSleeve(hole)
  const wrap = aroundTrunk(0.99, 1.31, 0.56)
  const vee: Cut = ([x, y, z]) => (z > 0 ? Math.abs(x) - 0.058 * Math.max(0, (y - 1.242) / 0.056) ** 0.66 + 0.0005 : 1)
  const upper = shell({ loose: cut, keep: [roundNeck(0.046), vee, above(1), tuck.keep], gap: tuck.gap, wrap })
  const armWrap = aroundArm(-0.04, 0.33, 0.26)
  const arms = shell({ loose: cut, keep: [(at) => -hole(at), (at) => 0.3 - toArm(at)[1]], wrap: armWrap })
  const towel = (cloth: Cloth) => {
    const r = random(8)
    cloth.ground(main, main)
    for (let i = 0; i < 900; i++) {
      // Darker tufts would look like stains.
      const color = i % 2 ? alpha('#ffffff', 0.2) : alpha('#ffb8ce', 0.2)
      cloth.stamp(
        r(),
        r(),
        0.0042,
        (g) => {
          g.fillStyle = color
          g.fillRect(-3, -9, 6, 18)
        },
        r() * 6,
      )
    }
    return cloth
  }
  const robe = new Skirt({
    name: 'spa',
    follow: 0.85,
    top: 1.012,
    gap: 0.013,
    rows: '0 .012 0, .2 .035 .08, 1 .105 .42',
    folds: 9,
    depth: 0.009,
    columns: 90,
    lines: 12,
    repeat: 4,
    squash: 0.9,
  })
  const skirt = towel(robe.cloth(900))
    .print('drop', palette, { rows: 3, from: 0.3, to: 0.78, size: 0.017, gap: 0.11, turn: 0.2 })
    .band(0.93, 1, second)
    .line(0.93, 0.004, accent)
  const flap = new Skirt({
    on: robe,
    top: 1.013,
    gap: 0.019,
    rows: '0 .012 0, .2 .036 .08, 1 .108 .42',
    folds: 9,
    depth: 0.008,
    columns: 20,
    lines: 12,
    repeat: 1,
    between: [0.12, 0.3],
  })
  // Close together: the collar is wide, and would show corners where it turns round the tip of the neckline.
  const lapel = edges(upper, 0.0055, 4)
    .filter(({ knots }) => knots.some(({ at }) => at[1] > 1.26) && knots.every(({ at }) => Math.abs(at[0]) < 0.09))
    // Flat on her breast, where locks lie on it, and thicker on her shoulders, where the robe would come through.
    .map((rim) => ({
      ...rim,
      knots: rim.knots.map((knot) => ({
        ...knot,
        at: add3(knot.at, knot.normal, 0.0018 * smooth(1.272, 1.292, knot.at[1])),
      })),
    }))
    .map(softly)
  const cuffs = edges(arms).filter(({ knots }) => Math.abs(knots[0]!.at[0]) > 0.25)
  const tie = onBody(1.012, 0.12, 0.034)
  const slippers = shoe({
    top: 'slipper',
    gap: 0.0105,
    heel: 'flat',
    thick: 0.012,
    grow: 0.012,
    color: second,
    sole: main,
    rim: accent,
    rimSize: 0.005,
  })
  const duck = onToe(0.014, 0.05)
  return {
    yifu: {
      parts: [
        [upper, fabric(towel(new Cloth(wrap.area, { round: false })), main)],
        [
          arms,
          fabric(
            towel(new Cloth(armWrap.area, { round: false })).print('drop', palette, {
              rows: 2,
              from: 0.3,
              to: 0.7,
              size: 0.016,
              gap: 0.09,
            }),
            main,
          ),
        ],
        [robe.surface, fabric(skirt, main)],
        [
          join(
            tinted(flap.surface, second),
            ...lapel.map((rim) =>
              strip(rim, '-.024 -.001, -.023 .0035, -.004 .0045, .003 .003, .004 0', { color: second }),
            ),
            ...cuffs.map((rim) => strip(rim, '.003 -.001, .004 .006, -.026 .008, -.028 .001', { color: second })),
            belt(1.012, [upper, robe.surface, flap.surface], { color: second, edge: accent, wide: 0.013 }),
            bow(tie, { size: 0.05, color: second, tails: 3, spread: 0.22, fat: 0.75 }),
          ),
          SOLID,
        ],
      ],
      covers: [
        // From above one looks in under the wide collar.
        within(roundNeck(0.078), vee, above(1.0), (at) => 0.2 - Math.abs(at[0])),
        under.sleeve(0.28),
        under.skirt(1.012, 0.66),
      ],
      chains: robe.chains,
    },
    xiezi: {
      parts: [
        [
          pair(
            slippers.surface,
            lump(duck, { size: [0.015, 0.014, 0.012], color: '#ffe27a' }),
            lump(shift(duck, [0, -0.004, 0.012]), { size: [0.007, 0.0035, 0.005], color: '#ff9a4a', sides: 8 }),
            ...[1, -1].map((side) => ball(duck.put([side * 0.006, 0.004, 0.0105]), 0.0018, duck.weights, '#4a3040')),
          ),
          SOLID,
        ],
      ],
      covers: [below(0.02)],
    },
  }
}
