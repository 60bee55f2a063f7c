import { both, cut, join } from '../../doll'
import type { Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  KNEE_HIGH, LINEN, above, alpha, aroundTrunk, below, belt, blousy, bow, button, charm, Cloth, fabric, GLOVE, GLOVE_WHITE, gloves, onArm,
  onBack, onBody, onToe, pair, piping, roundNeck, sailorCollar, seam, sewnTo, shell, shift, shoe, Skirt, sleeve,
  SLEEVES, SOCK, socks, SOLID, strap, strip, under, underSailorCollar, underSleeve, waistBow,
} from '../kit'
import type { Garment } from '../kit'

export const theme: Theme = {
  id: 'zqk_009',
  name: 'Sailor Cadet',
  chinese: '水手学员',
  mood: 'fresh wind, first day on the school ship',
  parts: { number: 2, backNumber: 2, quality: 2, styles: ['bright', 'cool'] },
  palette: {
    main: '#3d63c9',
    second: '#ffffff',
    accent: '#f0405a',
    pale: '#e8f2ff',
    deep: '#233a86',
    metal: '#ffd060',
  },
  motif: 'anchor',
  silhouette: 'sailor',
  length: 'short',
  hair: 'lowtwins',
  hairColor: 'chestnut',
  headwear: 'sailorhat',
  pieces: ['toufa', 'toushi', 'ershi', 'jingshi', 'yifu', 'xiezi', 'wazi', 'shoushi', 'beibu'],
}

/** White blouse, a collar with stripes along its edge, pleats with two white lines, a lifebuoy on the back. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale, deep, metal } = palette
  const neck = roundNeck()
  const wrap = aroundTrunk(1, 1.29)
  const blouse = cut(shell({ keep: [neck, above(1.009), underSleeve], gap: sewnTo(blousy()), wrap }), underSailorCollar)
  const linen = new Cloth(wrap.area, { round: false, px: 1500 }).ground(LINEN, LINEN, pale).folds(4, main, 0.1, 0.4)
  const puff = sleeve({ rows: SLEEVES.puff, gathers: 12, lines: 7, repeat: 1 })
  const cuff = sleeve({
    rows: '.0865 .0262 0, .0875 .0312 0, .111 .0286 0',
    gathers: 1,
    columns: 24,
    lines: 2,
    repeat: 3,
  })
  const navy = new Cloth({ wide: () => 0.1, long: 0.045 }, { px: 2600 }).ground(main)
  navy.line(0.74, 0.0034, second).line(0.56, 0.0034, second)

  const skirt = new Skirt({
    name: 'sailor',
    top: 1.012,
    rows: '0 0 0, .25 .045 .065, .55 .085 .155, 1 .136 .29',
    rolled: 0.025,
    gap: 0.007,
    folds: 20,
    pleat: 0.86,
    // Flatter than most: seen along it, two white lines would break up into squares.
    depth: 0.007,
    columns: 140,
    lines: 7,
    repeat: 5,
    jitter: 0,
    from: 0,
  })
  // Light falls on its hem as on cloth without folds: their shades would lie as stains on the white lines.
  const smooth = skirt.taut.surface.points
  const pleated = {
    ...skirt.surface,
    points: skirt.surface.points.map((point, i) =>
      point.uv![1] < 0.1 ? { ...point, normal: smooth[i]!.normal, color: smooth[i]!.color } : point,
    ),
  }
  const pleats = skirt
    .cloth(1300)
    .ground(main, main, deep)
    .pleats(4, deep)
    .band(0.955, 1, deep)
    .line(0.955, 0.011, second)
    .line(0.885, 0.0045, second)
  const stripes = new Cloth(SOCK().area)
    .ground('#ffffff')
    .stripes(18, alpha(pale, 0.9))
    .line(0.06, 0.008, main)
    .line(0.1, 0.008, main)
  const shoes = shoe({
    top: 'maryJane',
    color: deep,
    sole: '#2a2440',
    rim: main,
    rimSize: 0.0028,
    gap: 0.0072,
    edgeGap: 0.0042,
    grow: 0.006,
  })
  const glove = gloves(0.33)
  const gloveCloth = new Cloth(GLOVE(0.33).area, { round: false }).ground(GLOVE_WHITE)

  const buoy = onBack(1.13, 0.083, undefined, 0.04)
  const circle = Array.from({ length: 30 }, (_, i) => {
    const angle = (-i / 30) * Math.PI * 2
    return {
      at: buoy.put([Math.sin(angle) * 0.105, Math.cos(angle) * 0.105, 0]),
      normal: [0, 0, -1] as Vec3,
      weights: buoy.weights,
    }
  })
  const tube = strip(
    seam(circle, 0.02),
    '0 -.025, .017 -.022, .029 -.013, .034 0, .029 .013, .017 .022, 0 .025, -.017 .022, -.029 .013, -.034 0, -.029 -.013, -.017 -.022, 0 -.025',
    { repeat: 4 },
  )
  const tape = new Cloth({ wide: () => 0.16, long: 0.02 }, { px: 1600 }).ground('#ffffff').stripes(1, accent, 0.5, 0.25)
  return {
    yifu: {
      parts: [
        [join(blouse, both(puff)), fabric(linen, pale)],
        [join(sailorCollar(), both(cuff)), fabric(navy, main)],
        // In deeper shade its folds would break up the white lines.
        [pleated, fabric(pleats, main, { shadowIntensity: 0.5 })],
        [
          join(
            belt(1.011, [blouse, skirt.surface], { color: second, edge: metal }),
            bow(onBody(1.17, 0, 0.0205), { size: 0.045, tails: 1.3, color: accent, spread: 0.34 }),
            charm(onBody(1.17, 0, 0.0295), 'anchor', palette, 0.85),
          ),
          SOLID,
        ],
      ],
      // Under the collar she is bare: from the side one looks in there, and would see through her.
      covers: [(at) => Math.min(under.blouse(neck)(at), underSailorCollar(at) - 0.014), under.skirt(1.012, 0.79)],
      chains: skirt.chains,
    },
    xiezi: {
      parts: [
        [
          pair(
            shoes.surface,
            strap(0.012, deep, { gap: 0.0026 }),
            button(onToe(0.0078, 0.072), { size: 0.005, color: metal }),
          ),
          SOLID,
        ],
      ],
    },
    wazi: { parts: [[socks({ gap: 0.0022 }), fabric(stripes, pale)]], covers: [below(KNEE_HIGH)] },
    shoushi: {
      parts: [
        [glove.surface, fabric(gloveCloth, pale)],
        [
          join(
            ...glove.edges.map((rim) => piping(rim, 0.0026, main)),
            pair(button(onArm(0.35), { size: 0.005, color: metal })),
          ),
          SOLID,
        ],
      ],
      covers: [glove.cover],
    },
    beibu: {
      parts: [
        [tube, fabric(tape)],
        [
          join(
            charm(shift(buoy, [0, 0, 0.002]), 'anchor', palette, 6.6),
            // Tied to the ring: hung on her waist, it would sink into that whenever she leans.
            waistBow(1.026, 0.106, { size: 0.07, color: main, tails: 1 }, buoy.weights),
          ),
          SOLID,
        ],
      ],
    },
  }
}
