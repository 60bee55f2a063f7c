import { grid, join, map, mix, smooth } from '../../doll'
import type { Surface, Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  anklet, bangle, belt, bent, blend, bow, button, charm, fabric, halterTop, halterTrim, intoSleeve, LIGHT, lump, neckBand, onArm, onBack,
  onBody, onToe, pair, piping, rgb, rod, scaled, shift, shoe, Skirt, SOLID, star, trailingSleeves,
  under,
} from '../kit'
import type { Garment, Spot } from '../kit'

export const theme: Theme = {
  id: 'zqk_010',
  name: 'Moon Priestess',
  chinese: '月之祭司',
  mood: 'still night, silver light on deep blue silk',
  parts: { number: 3, backNumber: 3, quality: 4, styles: ['dreamy', 'elegant'] },
  palette: {
    main: '#4a4a9e',
    second: '#8f8fe0',
    accent: '#ffe9a0',
    pale: '#e6e6ff',
    deep: '#26265e',
    metal: '#dfe6ff',
  },
  motif: 'moon',
  silhouette: 'gown',
  length: 'long',
  hair: 'straight',
  hairColor: 'silver',
  headwear: 'crescent',
  pieces: ['toufa', 'toushi', 'ershi', 'jingshi', 'yifu', 'xiezi', 'shoushi', 'beibu'],
}

/** Its outer radius, and the circle that bites it, in shares of that. */
const MOON = { size: 0.12, bite: 0.9, aside: 0.32 }
/** Half the breadth of its horns, in the same shares, and the share of its length that rounds them. */
const HORN = { half: 0.036, long: 0.012 }

/** A crescent that opens to her right, domed in front and behind. */
function crescent(on: Spot, light: string, dark: string): Surface {
  const { size, bite, aside } = MOON
  const horn = Math.acos((bite ** 2 - 1 - aside ** 2) / (2 * aside))
  const [bright, deep] = [rgb(light), rgb(dark)]
  return grid(
    16,
    44,
    (u, v) => {
      // Its horns are round: pointed, they would be needles from beside her.
      const along = (1 - Math.cos(v * Math.PI)) / 2
      const end = Math.sqrt(1 - Math.max(0, 1 - Math.min(along, 1 - along) / HORN.long) ** 2)
      const angle = mix(-horn, horn, along)
      const inner = Math.sqrt(bite ** 2 - (aside * Math.sin(angle)) ** 2) - aside * Math.cos(angle)
      const half = Math.max(HORN.half, (1 - inner) / 2)
      const round = u * Math.PI * 2
      const r = (1 - half + end * half * Math.cos(round)) * size
      return {
        at: on.put([
          -Math.cos(angle) * r,
          Math.sin(angle) * r,
          end * Math.min(half, 0.02 + half * 0.4) * size * Math.sin(round),
        ]),
        weights: on.weights,
        color: bright.map((x, i) => mix(x, deep[i]!, 0.5 + 0.5 * Math.cos(round))) as Vec3,
      }
    },
    { round: true },
  )
}

/** A column of midnight silk, sleeves of starlight, and a crescent as tall as her head behind the shoulders. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale, deep, metal } = palette
  const top = halterTop()
  const silk = top.cloth().ground(main, deep, main).folds(3, main, 0.12).glitter(70, { even: true })
  silk.shape('0 -.1, .13 -.1, .135 .1, .17 .28, .2 .45, .2 .6, .17 .78, .13 .9, .12 1.1, 0 1.1', second, {
    edge: metal,
    thick: 0.003,
  })
  for (const [i, y] of [0.42, 0.6, 0.78].entries()) silk.stamp(0, y, 0.01 - i * 0.002, (g) => star(g, accent, 4, 0.25))

  const gown = new Skirt({
    name: 'moon',
    follow: 0.85,
    top: 1.01,
    rows: '0 .002 0, .06 .022 .05, .12 .042 .1, .2 .061 .18, .3 .076 .275, .5 .096 .46, 1 .2 .985',
    folds: 18,
    fluted: true,
    depth: 0.013,
    columns: 126,
    lines: 19,
    repeat: 3,
    // Calmer along the hem: deep folds would cut its moons in half, and climb at her sides like stairs.
    taut: (_angle, share) => 0.5 * smooth(0.6, 0.95, share),
  })
  const night = gown
    .cloth(900)
    .ground(deep, main, second, blend(second, pale, 0.45))
    .folds(6, main, 0.16)
  night.glitter(420, { colors: ['#ffffff', accent, metal] })
  night.pattern((g) => star(g, accent, 4, 0.2), { rows: 5, from: 0.25, to: 0.78, size: 0.013, gap: 0.16 })
  const border = blend(deep, main, 0.25)
  night.tide(0.9, 0.004, 3, border, metal, 0.004)
  // The moon grows and wanes along the hem, on the crests of its folds, and a star stands between old and new.
  night.stamp(gown.crest(5, 0.95), 0.955, 0.011, (g) => star(g, accent, 5, 0.5))
  for (const [i, cover] of [-1.6, -0.9, 0, 0.9, 1.6].entries()) {
    night.stamp(gown.crest(i, 0.95), 0.955, 0.016, (g) => {
      g.fillStyle = accent
      g.beginPath()
      g.arc(0, 0, 9, 0, 7)
      g.fill()
      if (!cover) return
      g.fillStyle = border
      g.beginPath()
      g.arc(cover * 4.6, 0, 9, 0, 7)
      g.fill()
    })
  }
  const wide = trailingSleeves('moon', 0.085, {
    // Slim at her elbow: wide cloth would cross itself there when she bends it.
    rows: '.045 .0262 0, .057 .0292 .0002, .085 .0325 .001, .13 .0335 .001, .205 .0335 .0004, .26 .0385 .0012, .37 .052 .0015',
    gathers: 6,
    columns: 48,
    lines: 17,
    repeat: 1,
  })
  const within = blend(second, pale, 0.15)
  const lilac = blend(second, pale, 0.45)
  const starlight = wide
    .cloth(600)
    .ground(blend(second, pale, 0.3), lilac, blend(second, pale, 0.2))
    .folds(5, second, 0.2)
    .glitter(200, { colors: ['#ffffff', accent] })
    .line(0.985, 0.008, accent)
    .line(0.01, 0.006, metal)

  const sandal = shoe({ top: 'pump', color: metal, sole: second, rim: accent, edgeGap: 0.002 })
  // It lies on the middle of her back like a cradle, in which a star sleeps.
  // No wider than her back: beside her one would see scraps of it from the front.
  const flat = scaled(onBack(1.185, 0.072), 0.62)
  // It bends round her back like a comb: flat, its horns would stand off beside her.
  const back = bent(flat, 2.8)
  const moon = shift(back, [0, 0, 0], 90 - 16)
  const sky = 0.106
  const velvet = [
    map(lump(shift(back, [0, 0, -0.012]), { size: [sky, sky, 0.015], edge: 0.9, sides: 28, rows: 14 }), ({ at }) => ({
      color: rgb(blend(second, main, smooth(-0.04, 0.045, at[1] - 1.185))),
    })),
    ...[
      [-0.052, 0.034, 0.011],
      [0.05, 0.04, 0.014],
      [-0.008, 0.07, 0.012],
      [0.072, -0.008, 0.008],
      [-0.07, -0.012, 0.009],
    ].map(([x, y, size]) => {
      const high = 0.015 * Math.sqrt(1 - (x! ** 2 + y! ** 2) / sky ** 2) - 0.0105
      return button(shift(back, [x!, y!, high], 900 * x!), { shape: 'star', size, color: accent, dome: 0.2 })
    }),
  ]
  const hanging = [-0.034, 0, 0.034].map((x, i) => {
    const top = 0.006 - Math.sqrt(MOON.size ** 2 - x ** 2)
    const end = top - (i === 1 ? 0.04 : 0.026)
    return join(
      rod(back, `${x} ${top} 0, ${x} ${end} 0`, 0.0022, metal, 5),
      button(shift(back, [x, end - 0.01, 0.002]), { shape: 'star', size: 0.015, color: accent }),
    )
  })
  return {
    yifu: {
      parts: [
        [top.surface, fabric(silk, main)],
        [gown.surface, fabric(night, main)],
        // Hardly shaded: in the bend of her elbows the inner side would show in splinters.
        [wide.surface, fabric(starlight, second, { shadowIntensity: 0.25, specularIntensity: 0 })],
        // Warm: a bluish shade makes pale skin grey.
        intoSleeve(0.2, 0.325, '#522a6a', 0.72),
        [wide.lining(within, true), LIGHT],
        [
          join(
            halterTrim(top, 0.0075, 0.0022, metal),
            neckBand({ color: deep, behind: 0.4 }),
            belt(1.012, [top.surface, gown.surface], {
              color: deep,
              edge: metal,
              front: (at) => charm(at, 'moon', { ...palette, metal: accent }, 1.5),
            }),
            charm(onBody(1.245, 0, 0.006), 'star', { ...palette, metal: accent }, 0.8),
          ),
          SOLID,
        ],
      ],
      covers: [top.cover, under.skirt(1.012, 0.14)],
      chains: [...gown.chains, ...wide.chains],
    },
    xiezi: {
      parts: [
        [
          pair(sandal.surface, anklet(accent), charm(onToe(0.004, 0.055), 'moon', { ...palette, metal: accent }, 0.7)),
          SOLID,
        ],
      ],
    },
    shoushi: {
      parts: [
        [
          pair(
            piping(bangle(0.364), 0.0036, accent),
            piping(bangle(0.35), 0.0026, metal),
            charm(onArm(0.364, 0, 0.006), 'moon', { ...palette, metal: accent }, 0.7),
          ),
          SOLID,
        ],
      ],
    },
    beibu: {
      parts: [
        [
          join(
            crescent(moon, '#fff6cf', '#f2c65e'),
            // On a velvet night sky: by themselves, moon and stars would be loose bits in long hair.
            ...velvet,
            ...hanging,
            charm(shift(back, [0.006, -0.014, 0.007], -8), 'star', { ...palette, metal: pale }, 4.2),
            bow(shift(back, [-0.004, -0.094, 0.018]), { size: 0.038, color: second, tails: 0 }),
          ),
          SOLID,
        ],
      ],
    },
  }
}
