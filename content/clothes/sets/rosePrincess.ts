import { both, join, map, mix, smooth } from '../../doll'
import type { Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  above, alpha, armhole, aroundTrunk, backBow, below, belt, blend, bow, button, Cloth, edges, fabric, flower,
  GLOVE, GLOVE_WHITE, gloves, heartNeck, lump, onArm, onBack, onBody, onToe, pair, piping, rose, satin, shell, shift, shoe,
  Skirt, sleeve, sleeveArea, SLEEVES, snug, SOCK, socks, softEdge, SOLID, under, WAIST, puffCuffs,
  puffTops,
} from '../kit'
import type { Brush, Garment, SleeveOptions } from '../kit'

export const theme: Theme = {
  id: 'zqk_008',
  name: 'Rose Princess',
  chinese: '玫瑰公主',
  mood: 'the dream gown of a garden full of roses',
  parts: { number: 1, backNumber: 1, quality: 5, styles: ['elegant', 'sweet'] },
  palette: {
    main: '#ff8fb8',
    second: '#ffe3ee',
    accent: '#d8325f',
    pale: '#fff7fa',
    deep: '#a8376a',
    metal: '#ffd98a',
  },
  motif: 'rose',
  silhouette: 'ballgown',
  length: 'long',
  hair: 'waves',
  hairColor: 'honey',
  headwear: 'tiara',
  pieces: ['toufa', 'toushi', 'ershi', 'jingshi', 'yifu', 'xiezi', 'wazi', 'shoushi', 'beibu'],
}

/** From the lowest place of one of eight swags, 0, to its ends, 1. */
const swag = (angle: number) => {
  const place = (angle / Math.PI) * 4
  return Math.abs(2 * (place - Math.floor(place)) - 1)
}

/** Metres by which eight round swags rise from their lowest places to the bows between them. */
const raised = (angle: number, share: number) =>
  0.115 * share ** 2 * mix(Math.abs(Math.cos(angle * 4)), swag(angle), smooth(0.55, 0.95, share)) ** 2

/** What is raised lies on the narrower part of the gown: as wide as the hem, its bows would hang in the air beside it. */
const closer = ([x, y, z]: Vec3, share: number): Vec3 => {
  const part = 1 - (0.24 * raised(Math.atan2(x, z), share)) / Math.hypot(x, z)
  return [x * part, y, z * part]
}

/** A dome of satin over tulle, swags held by bows, roses everywhere. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale, metal } = palette
  const top = heartNeck()
  const wrap = aroundTrunk(0.985, 1.22)
  const bodice = shell({
    keep: [top, above(1.006), (at) => armhole(at) - 0.002],
    gap: snug,
    wrap,
  })
  const silk = satin(wrap.area, blend(main, second, 0.25), { round: false, px: 1600 })
  silk.shape('0 0, .2 0, .15 .5, 0 1.02', pale, { edge: metal, thick: 0.004 })
  for (let i = 0; i < 5; i++)
    silk.stamp(0, 0.2 + i * 0.15, 0.011 - i * 0.001, (g) => flower(g, i % 2 ? accent : main, metal))
  for (const x of [0.38, 0.56, 0.74]) silk.stitches(`${x} 0, ${x - 0.04} .5, ${x - 0.02} 1`, '#ffffff', 0.002)

  const dome = { top: 1.01, folds: 24, columns: 144, repeat: 6, jitter: 0.25 }
  const rows = '0 0 0, .07 .05 .045, .18 .105 .15, .4 .18 .38, .7 .255 .68, 1 .325 .985'
  const gown = new Skirt({ ...dome, name: 'rose', follow: 0.8, rows, depth: 0.015, wavy: 0.009 })
  const white = (g: Brush) => flower(g, '#ffffff', metal)
  const tulle = gown
    .cloth()
    .ground('#ffffff', pale, second, blend(second, main, 0.55))
    .folds(4, main, 0.18)
  tulle.pattern(white, { rows: 4, from: 0.45, to: 0.74, size: 0.013, gap: 0.1 })
  tulle.pattern((g) => flower(g, main, metal), { rows: 3, from: 0.5, to: 0.7, size: 0.016, gap: 0.1 })
  tulle.border(0.86, 0.06, alpha(main, 0.55), metal, (g) => flower(g, '#ffffff', accent), 0.085).glitter(420)

  const over = new Skirt({
    ...dome,
    on: gown,
    // Up over the white edge below it.
    top: 1.015,
    rows: '0 .002 0, .12 .058 .045, .35 .119 .15, .7 .154 .295, 1 .184 .42',
    gap: 0.0102,
    from: 0.1,
    lines: 9,
    rolled: 0.024,
    hem: raised,
    // Deep folds would chop the swags at her sides.
    taut: (_angle, share) => 0.7 * smooth(0.4, 0.9, share),
  })
  const swags = map(over.surface, ({ at, uv }) => ({ at: closer(at, 1 - uv![1]) }))
  const rosy = satin(over.area, main, { px: 1500 }).pattern((g) => flower(g, second, metal), {
    rows: 3,
    from: 0.2,
    to: 0.54,
    size: 0.0135,
    gap: 0.1,
  })
  rosy.border(0.93, 0.022, pale, metal)
  const crests = over.taut
  const bows = Array.from({ length: 8 }, (_, i) => {
    const angle = (i / 8) * Math.PI * 2
    // Over the tip in which two swags meet: lower down, that stood above the knot as a white thorn.
    const tip = 0.874
    const { at, weights } = over.at(angle, tip)
    // Bent round the gown: straight, half a bow would hang in the air beside it.
    const put = ([aside, up, out]: Vec3): Vec3 => {
      const off = 0.6 * out - 0.22 * up - 0.24 * raised(angle, tip) - 0.002
      const [x, , z] = crests.at(angle + aside / 0.22, tip, off).at
      return [x, at[1] + up, z]
    }
    return [
      bow({ put, weights }, { size: 0.036, tails: 0, color: pale }),
      button(shift({ put, weights }, [0, 0, 0.0064]), { shape: 'flower', size: 0.0115, color: main, core: accent }),
    ]
  }).flat()

  const puff: SleeveOptions = { rows: SLEEVES.ballon, gathers: 16, lines: 7, repeat: 3 }
  const neckline = edges(bodice)[0]!
  const heels = shoe({ color: main, sole: metal, rim: metal, edgeGap: 0.0028 })
  const glove = gloves(0.24)
  const gloveCloth = new Cloth(GLOVE(0.24).area, { round: false }).ground(GLOVE_WHITE)
  const stocking = new Cloth(SOCK(0.4).area)
    .ground('#ffffff', pale)
    .stripes(16, alpha(second, 0.5))
    .border(0.05, 0.022, main, metal)
  const knot = backBow('rosebow', {
    size: 0.13,
    fat: 0.78,
    color: blend(main, pale, 0.68),
    long: 0.16,
    gap: 0.076,
    away: 0.07,
  })
  const flat = onBack(1.02, 0.101, WAIST)
  const pressed = { ...flat, put: ([x, y, z]: Vec3) => flat.put([x, y, 0.004 + 0.6 * z]) }
  return {
    yifu: {
      parts: [
        [bodice, fabric(silk, main)],
        [gown.surface, fabric(tulle, main)],
        [swags, fabric(rosy, main)],
        [both(sleeve(puff)), fabric(satin(sleeveArea(puff), blend(main, second, 0.4)).sheen(), main)],
        [
          join(
            ...bows,
            puffCuffs(SLEEVES.ballon, accent, 0.009),
            // Softer than the cuffs: from beside her it looks out between the gathers.
            puffTops(SLEEVES.ballon, blend(accent, main, 0.6)),
            softEdge(neckline),
            belt(1.013, [bodice, gown.surface, swags], {
              color: accent,
              edge: metal,
              front: (at) =>
                button(shift(at, [0, 0.002, 0]), {
                  shape: 'flower',
                  size: 0.014,
                  color: pale,
                  core: main,
                  corners: 40,
                }),
            }),
            // Two flat blossoms: from beside her, a rose's petals were a claw on her chest.
            button(onBody(1.178, 0, 0.0025), { shape: 'flower', size: 0.0165, color: main, corners: 40, dome: 0.35 }),
            button(shift(onBody(1.178, 0, 0.0075), [0, 0, 0], 36), {
              shape: 'flower',
              size: 0.0095,
              color: pale,
              core: accent,
              corners: 40,
              dome: 0.4,
            }),
          ),
          SOLID,
        ],
      ],
      covers: [under.bodice(top), under.skirt(1.012, 0.14)],
      chains: gown.chains,
    },
    xiezi: { parts: [[pair(heels.surface, rose(onToe(), 0.009, pale, main, 6)), SOLID]] },
    wazi: { parts: [[socks({ top: 0.4 }), fabric(stocking, second)]], covers: [below(0.4)] },
    shoushi: {
      parts: [
        [glove.surface, fabric(gloveCloth, second)],
        [
          join(
            ...glove.edges.map((rim) => piping(rim, 0.0032, main)),
            pair(button(onArm(0.252, 0, 0.0018), { shape: 'flower', size: 0.0105, color: main, core: accent })),
          ),
          SOLID,
        ],
      ],
      covers: [glove.cover],
    },
    beibu: {
      parts: [
        [
          join(
            knot.surface,
            rose(pressed, 0.026, pale, main),
            // Its petals sit in a cup: from beside her, their edges would be a white splinter.
            lump(flat, { size: [0.022, 0.022, 0.007], color: blend(main, pale, 0.5) }),
          ),
          SOLID,
        ],
      ],
      chains: knot.chains,
    },
  }
}
