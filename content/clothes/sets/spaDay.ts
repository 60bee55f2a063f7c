import { add3, gradient, grid, join, lerp3, toArm, unit } from '../../doll'
import type { Cut, Surface, Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  above, alpha, aroundArm, aroundTrunk, ball, below, belt, bow, Cloth, coat, edges, fabric, lump, onBody,
  onToe, pair, random, reachOut, roundNeck, rowsOf, shell, shift, shoe, Skirt, SOLID, strip, tinted, under, within,
  underCoatSleeve,
} from '../kit'
import type { Garment, Loose, Seam } from '../kit'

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

/** Across her collar, from the neckline outwards: metres on the cloth, and above it. */
const COLLAR = rowsOf('-.0045 -.003, -.004 .003, .002 .006, .013 .0062, .022 .0056, .0258 .0036, .0268 -.001')

/** A collar that follows the robe's cloth outwards from its neckline: it lies on her shoulders whatever her arms do. */
function shawl(rim: Seam, { field, weigh }: Loose): Surface {
  const onto = (at: Vec3) => {
    const normal = gradient(field, at)
    return reachOut(field, add3(at, normal, -0.02), normal, 0.04)
  }
  // Its last knot is its first again.
  const knots = rim.knots.slice(0, -1)
  let ways = knots.map(({ side }): Vec3 => [-side[0], -side[1], -side[2]])
  for (let round = 0; round < 12; round++)
    ways = ways.map((way, i) => unit(add3(add3(way, ways.at(i - 1)!), ways[(i + 1) % ways.length]!)))
  let lines = knots.map(({ at }, i) => {
    let here = onto(at)
    let way = ways[i]!
    let gone = 0
    return COLLAR.map(([far, out]) => {
      while (far! > gone + 1e-6) {
        const step = Math.min(0.003, far! - gone)
        const next = onto(add3(here.at, way, step))
        way = unit(add3(next.at, here.at, -1))
        here = next
        gone += step
      }
      return { at: add3(add3(here.at, way, Math.min(0, far!)), here.normal, out!), weights: weigh!(here.at) }
    })
  })
  // Thick towel has neither creases nor corners.
  for (let round = 0; round < 4; round++)
    lines = lines.map((line, i) => {
      const [before, after] = [lines.at(i - 1)!, lines[(i + 1) % lines.length]!]
      return line.map((place, k) => ({ ...place, at: lerp3(place.at, lerp3(before[k]!.at, after[k]!.at, 0.5), 0.5) }))
    })
  const last = COLLAR.length - 1
  return grid(
    knots.length,
    last,
    (u, v) => lines[Math.round(u * knots.length) % knots.length]![Math.round(v * last)]!,
    {
      round: true,
    },
  )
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
    // Lilac folds would look like stains, too.
    return cloth.creased('#e17092')
  }
  const robe = new Skirt({
    name: 'spa',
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
  const neckline = edges(upper, 0.0085, 3).find(({ knots }) => knots.every(({ at }) => at[1] > 1.2))!
  const collar = shawl(neckline, cut)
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
          // From as near as her skin is cared for, drops on her sleeves would look like stains.
          fabric(towel(new Cloth(armWrap.area, { round: false })), main),
        ],
        [robe.surface, fabric(skirt, main)],
        [
          join(
            tinted(flap.surface, second),
            tinted(collar, second),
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
