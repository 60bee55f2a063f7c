import { add3, grid, join, map, melt, mix, smooth, toArm } from '../../doll'
import type { Cut, Field, Surface } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  KNEE_HIGH, above, alpha, aroundArm, aroundTrunk, bead, below, belt, blend, button, charm, Cloth, coat, cuffLining, dim, edges, evened, fabric, GLOVE, gloves,
  onBack, onBody, onLeg, pair, piping, rgb, rod, roundNeck, shell, shift, shoe, Skirt, SOCK, socks, SOFT_LIGHT, SOLID, star,
  strip, stripe, tinted, toWrist, trousers, under, within,
  underCoatSleeve,
} from '../kit'
import type { Color, Garment, Spot } from '../kit'

export const theme: Theme = {
  id: 'vmr_008',
  name: 'Galaxy Pilot',
  chinese: '银河领航员',
  mood: 'rings of planets and boots for the moon',
  parts: { number: 23, backNumber: 17, quality: 3, styles: ['cool', 'dreamy'] },
  palette: {
    main: '#f4f6ff',
    second: '#7a5cff',
    accent: '#ff6fae',
    pale: '#ffffff',
    deep: '#3a2f7e',
    metal: '#c8d4ff',
  },
  motif: 'planet',
  silhouette: 'bubble',
  length: 'short',
  hair: 'bob',
  hairColor: 'violet',
  headwear: 'planets',
  pieces: ['toufa', 'toushi', 'ershi', 'jingshi', 'yifu', 'xiezi', 'wazi', 'shoushi', 'beibu'],
}

/** Straight through the suit where it rises to her neck, so that it is round from all sides. */
const NECKLINE: Cut = ([, y, z]) => 1.3185 - 0.2 * z - y
/** A soft knitted collar that is sewn on there, and rolls in at its upper end. */
const COLLAR =
  '-.0066 -.004, -.0062 .0028, -.0038 .005, .002 .0058, .0082 .0052, .0118 .0034, .0132 .0002, .0122 -.0044, .0078 -.013, .0062 -.021'

/** A puffy space suit, a skirt on which planets go round, moon boots, and a rocket pack that never runs out. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale, deep, metal } = palette
  // Deeper wrinkles would jag the line where a bent forearm meets the upper arm.
  const cut = coat({ wide: -0.002, arms: 0.002, wrinkles: 0.3 })
  const hole: Cut = (at) => cut.hole(...at)
  const tuck = underCoatSleeve(hole)
  const wrap = aroundTrunk(0.97, 1.31, 0.58)
  // It rises softly to a round ring, which stands close round her neck. Towards her shoulders it is wider, or a dent lay between them.
  const field: Field = (x, y, z) =>
    melt(cut.field(x, y, z), Math.hypot(x * mix(1, 0.65, smooth(1.32, 1.265, y)), z + 0.0115) - 0.0395, 0.025)
  const whole = shell({
    loose: { ...cut, name: 'space suit', field },
    keep: [NECKLINE, above(0.98), tuck.keep],
    gap: tuck.gap,
    wrap,
  })
  // Beside her neck it dips under the collar, whose edge its creases would fray.
  const dip: Cut = (at) => 0.004 * smooth(0.02, 0.008, NECKLINE(at)) * smooth(0.035, 0.004, Math.abs(at[2]))
  const suit = map(whole, ({ at, normal }) => ({ at: add3(at, normal, -dip(at)) }))
  // Pure white is burnt out wherever light falls on it.
  const cool = blend(main, metal, 0.4)
  const white = new Cloth(wrap.area, { round: false, px: 1300 }).ground(cool, cool)
  // Its pieces are sewn together: all white, it had no form.
  const inset = { edge: blend(second, main, 0.45), thick: 0.0022 }
  white
    // It ends round below her armpits: in them, a lifted arm would draw it out into a torn point.
    .shape(
      '.375 1.2, .37 .85, .372 .64, .395 .52, .45 .455, .55 .455, .605 .52, .628 .64, .63 .85, .625 1.2',
      alpha(second, 0.14),
      {
        ...inset,
        soft: true,
      },
    )
    .shape('-.6 .3, .12 .3, .24 .3, .24 .56, .24 .82, .12 .82, -.6 .82', pale, {
      edge: second,
      thick: 0.005,
      soft: true,
    })
    .line(0.94, 0.01, second)
    .line(0.9, 0.004, accent)
  white.stitches('.5 .58, .5 1', second).stamp(1, 0.45, 0.055, (g) => {
    // Mirrored at the middle of her back, an aslant ring would be a moustache.
    g.fillStyle = accent
    g.beginPath()
    g.ellipse(0, 0, 6.6, 5.2, 0, 0, 7)
    g.fill()
    g.scale(1, 0.3)
    g.strokeStyle = second
    g.lineWidth = 2
    g.beginPath()
    g.arc(0, 0, 10, -0.6, 3.74)
    g.stroke()
  })
  const armWrap = aroundArm(-0.04, 0.4, 0.24)
  const arms = shell({ loose: cut, keep: [(at) => -hole(at), toWrist], wrap: armWrap })
  const sleeve = new Cloth(armWrap.area, { round: false })
    .ground(cool)
    .line(0.28, 0.02, second)
    .line(0.32, 0.005, accent)
    .ribs(0.9, second)

  const skirt = new Skirt({
    name: 'galaxy',
    top: 1.0,
    squash: 0.95,
    folds: 12,
    depth: 0.006,
    columns: 96,
    lines: 15,
    repeat: 3,
    jitter: 0,
    gap: 0.012,
    rows: '0 .004 0, .12 .04 .025, .35 .085 .085, .7 .125 .185, .92 .145 .257, 1 .145 .281',
  })
  const puffs = skirt
    .cloth(900)
    .ground(main, main, blend(second, '#ffffff', 0.45), second, second)
    .pattern((g) => star(g, '#ffffff', 4, 0.3), { rows: 2, from: 0.5, to: 0.62, size: 0.009, gap: 0.07 })
    .print('planet', { ...palette, metal: '#ffffff' }, { rows: 1, from: 0.79, to: 0.79, size: 0.021, gap: 0.1 })
    .line(0.93, 0.004, accent)
    .line(0.98, 0.014, '#ffffff')
  const shorts = shell({ loose: trousers('slim', 0), keep: [below(0.98), above(0.768)] })
  const panel = onBody(1.12, 0, 0.002, cut.field)

  const moon = shoe({
    top: 'boot',
    high: 0.24,
    gap: 0.007,
    edgeGap: 0.004,
    heel: 'flat',
    thick: 0.018,
    grow: 0.0105,
    color: main,
    panels: [
      [above(0.2), second],
      [stripe(0.11, 0.135), second],
      [below(0.045), accent],
    ],
    sole: deep,
    // As dark as its side, the sole of a lifted foot would be one block with it.
    tread: second,
    rim: metal,
    rimSize: 0.005,
  })
  const tights = new Cloth(SOCK().area, { px: 700 })
    .ground(second, deep)
    .glitter(220, { even: true })
    .line(0.02, 0.016, accent)
  const glove = gloves(0.3, { gap: 0.0018 })
  // Softer than her skirt's violet, which has no light and shade: her hands would be two blots on any pale dress.
  const lilac = blend(blend(second, accent, 0.15), '#ffffff', 0.43)
  const dusk = new Cloth(GLOVE(0.3).area, { round: false })
    .ground(lilac)
    .pattern((g) => star(g, '#ffffff', 5, 0.45), { rows: 2, from: 0.2, to: 0.6, size: 0.007, gap: 0.04 })
  // Darker between the fingers: all of one colour, a closed hand was a lump.
  const fingered = map(glove.surface, ({ at, normal }) => ({
    color: dim([1, 1, 1], 2.2 * normal[2] ** 2 * smooth(0.42, 0.46, toArm(at)[1])),
  }))
  const round = evened(edges(whole, 0.0032, 5)[0]!, 12)
  // Ribbed like her cuffs: smooth, it would be a swimming ring.
  const collar = map(strip(round, COLLAR), ({ uv }) => ({
    color: dim(rgb(second), Math.round(uv![0] * (round.knots.length - 1)) % 2 ? 1.2 : 0),
  }))
  // Flat where it lies on her, its nose leaning on her back: from the side it flew behind her.
  const flat = onBack(1.155, 0.094, { Bip001_Spine1: 1 }, -0.08)
  const rocket: Spot = { ...flat, put: ([x, y, z]) => flat.put([x, y, z < 0 ? 0.5 * z : z]) }
  const hull = blend(second, '#ffffff', 0.2)
  const gold = '#ffd45a'
  return {
    yifu: {
      parts: [
        [suit, fabric(white, pale, SOFT_LIGHT)],
        [arms, fabric(sleeve, pale, SOFT_LIGHT)],
        [skirt.surface, fabric(puffs, second)],
        [
          join(
            // As the skirt from within: darker, their hems would be scraps beside her thighs.
            tinted(shorts, second),
            collar,
            cuffLining(arms, second),
            button(shift(panel, [0, 0.012, 0.002]), {
              shape: 'square',
              size: 0.03,
              color: second,
              dome: 0.12,
              corners: 36,
            }),
            ...[accent, '#7fe8ff', '#ffe27a'].map((color, i) =>
              bead(shift(panel, [-0.016 + i * 0.016, 0.001, 0.0045]), 0.0058, color),
            ),
            charm(shift(panel, [0, 0.024, 0.007]), 'planet', palette, 0.95),
            belt(1.008, [suit, skirt.surface], {
              snug: true,
              color: deep,
              edge: metal,
              wide: 0.01,
              front: (at) => button(shift(at, [0, 0, -0.005]), { size: 0.016, color: metal, core: accent, dome: 0.3 }),
            }),
          ),
          SOLID,
        ],
      ],
      covers: [
        within(roundNeck(0.042), above(0.99), (at) => 0.2 - Math.abs(at[0])),
        under.sleeve(0.385),
        under.skirt(0.98, 0.79),
      ],
      chains: skirt.chains,
    },
    xiezi: {
      parts: [
        [pair(moon.surface, button(onLeg(0.165, 0, 0.0085), { shape: 'star', size: 0.017, color: accent })), SOLID],
      ],
      covers: [below(0.23)],
    },
    // Not far into her boots, whose shafts bend with her ankles.
    wazi: { parts: [[socks({ low: 0.215 }), fabric(tights, second)]], covers: [below(KNEE_HIGH)] },
    shoushi: {
      parts: [
        [fingered, fabric(dusk, second)],
        [join(...glove.edges.map((rim) => piping(rim, 0.005, metal))), SOLID],
      ],
      covers: [glove.cover],
    },
    beibu: {
      parts: [
        [
          join(
            // One toy rocket of many colours: two pale ones side by side looked like something else.
            rod(rocket, '0 -.1 0, 0 -.06 0, 0 0 0, 0 .05 0, 0 .085 0', [0.036, 0.05, 0.056, 0.05, 0.0385], hull, 20),
            rod(rocket, '0 .078 0, 0 .085 0, 0 .092 0', [0.04, 0.0425, 0.0365], '#ffffff', 20),
            rod(rocket, '0 .088 0, 0 .115 0, 0 .138 0, 0 .143 0', [0.0365, 0.025, 0.008, 0.001], gold, 20),
            rod(rocket, '0 -.092 0, 0 -.1 0, 0 -.112 0', [0.038, 0.04, 0.032], '#ffffff', 20),
            rod(rocket, '0 -.105 0, 0 -.13 0, 0 -.175 0', [0.025, 0.022, 0.001], '#ff9a3c', 12),
            ...[-64, 0, 64].map((way) => fin(rocket, way, accent)),
            button(shift(rocket, [0, 0.012, 0.052]), { size: 0.031, color: '#ffffff', core: '#7fe8ff', dome: 0.35 }),
          ),
          SOLID,
        ],
      ],
    },
  }
}

/** A rocket's fin, swept down and round at its end; `way` goes round the rocket in degrees. */
function fin(on: Spot, way: number, color: Color): Surface {
  const [sin, cos] = [Math.sin((way * Math.PI) / 180), Math.cos((way * Math.PI) / 180)]
  const tint = rgb(color)
  return grid(
    12,
    8,
    (u, v) => {
      const along = Math.sin((v * Math.PI) / 2)
      const [out, end] = [0.03 + 0.074 * along, Math.sqrt(1 - along ** 4)]
      const y = -0.045 - 0.07 * along ** 1.5 + 0.048 * end * Math.cos(u * 2 * Math.PI)
      const thick = 0.006 * (0.3 + 0.7 * end) * Math.sin(u * 2 * Math.PI)
      return { at: on.put([sin * out + cos * thick, y, cos * out - sin * thick]), weights: on.weights, color: tint }
    },
    { round: true },
  )
}
