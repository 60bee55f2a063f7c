import { grid, join, lerp3, mix, smooth } from '../../doll'
import type { Surface } from '../../doll'
import { Path2D } from '../../model'
import type { Palette, Theme } from '../../themes'
// prettier-ignore
import {
  alpha, ball, belt, bent, blend, bodice, bow, button, charm, Cloth, dim, evened, fabric, LIGHT, lining, MOTIFS, NECKS, onBack, onBody, onSkirt,
  onToe, pair, paler, petals, rgb, shift, shifted, shoe, Skirt, sleeves, SOLID, star, strip, sunkOnCrest, tucked, under, WAIST,
} from '../kit'
import type { Brush, Garment, Spot } from '../kit'

export const theme: Theme = {
  id: 'vmr_ip013',
  name: 'Peacock Dance',
  chinese: '孔雀舞',
  mood: 'emerald eyes open in a fan of feathers',
  parts: { number: 36, backNumber: 21, quality: 5, styles: ['elegant', 'lively'] },
  palette: {
    main: '#1fa58c',
    second: '#2a5fc0',
    accent: '#ffc23c',
    pale: '#d8fff0',
    deep: '#0c5a5c',
    metal: '#ffcf5a',
  },
  motif: 'peacock',
  silhouette: 'mermaid',
  length: 'long',
  hair: 'topbun',
  hairColor: 'ink',
  headwear: 'plume',
  pieces: ['toufa', 'toushi', 'ershi', 'jingshi', 'yifu', 'xiezi', 'beibu'],
}

/** Half the width of a feather, and how much of its end its picture shows in true proportion. */
const [HALF, END] = [0.042, 0.15]
const COLUMN = 2.2 * HALF

/** Two feathers side by side, a blue and a green one, their ends above. */
function plumage({ main, second, accent, deep, pale }: Palette): Cloth {
  const cloth = new Cloth({ wide: () => 2 * COLUMN, long: END + 0.05 }, { px: 2300 })
  const { g } = cloth
  const { width, height } = cloth.canvas
  const scale = height / (END + 0.05)
  for (const [i, [tip, root]] of [
    [blend(deep, second, 0.62), deep],
    [main, blend(deep, main, 0.3)],
  ].entries()) {
    g.save()
    g.beginPath()
    g.rect((i * width) / 2, 0, width / 2, height)
    g.clip()
    g.translate(((i + 0.5) * width) / 2, 0)
    g.scale(scale, scale)
    const fade = g.createLinearGradient(0, 0, 0, END + 0.05)
    fade.addColorStop(0, tip!)
    fade.addColorStop(1, root!)
    g.fillStyle = fade
    g.fillRect(-HALF * 1.2, 0, HALF * 2.4, 1)
    // Its barbs rise from the shaft to both sides, every second one catches the light.
    // They fade where the picture begins to be drawn out.
    for (let k = 0; k < 34; k++) {
      g.strokeStyle = alpha(k % 2 ? deep : paler(tip!, 0.5), 0.32 * Math.min(1, (34 - k) / 14))
      g.lineWidth = 0.0013
      g.beginPath()
      for (const side of [-1, 1]) {
        g.moveTo(0, k * 0.0055)
        g.quadraticCurveTo(side * HALF * 0.6, k * 0.0055 - 0.012, side * HALF * 1.1, k * 0.0055 - 0.042)
      }
      g.stroke()
    }
    g.strokeStyle = alpha(pale, 0.5)
    g.lineWidth = 0.0016
    g.beginPath()
    g.moveTo(0, 0.1)
    g.lineTo(0, 1)
    g.stroke()
    for (const [size, y, color] of [
      [0.044, 0.07, accent],
      [0.036, 0.074, blend(accent, deep, 0.55)],
      [0.032, 0.075, paler(main, 0.25)],
    ] as const) {
      g.save()
      g.translate(0, y)
      g.scale(size / 10, size / 10)
      g.fillStyle = color
      g.fill(new Path2D('M0 -10C3 -4.6 7 -0.6 7 3.6C7 7.4 4 10 0 10C-4 10 -7 7.4 -7 3.6C-7 -0.6 -3 -4.6 0 -10Z'))
      g.restore()
    }
    g.fillStyle = second
    g.beginPath()
    g.ellipse(0, 0.085, 0.0175, 0.0165, 0, 0, 7)
    g.fill()
    g.translate(0, 0.0865)
    g.scale(0.00105, 0.00105)
    g.fillStyle = deep
    g.fill(new Path2D('M0 9C-13 0 -10.5 -9 -5 -9C-2 -9 0 -7 0 -5C0 -7 2 -9 5 -9C10.5 -9 13 0 0 9Z'))
    g.restore()
  }
  return cloth
}

/** A feather that stands up from its spot; its round end has more lines of points than all the rest. */
function feather(at: Spot, long: number, column: number): Surface {
  const lines = [
    0,
    0.25,
    0.5,
    0.7,
    ...Array.from({ length: 9 }, (_, k) => 0.8 + 0.2 * Math.sin((k / 8) * (Math.PI / 2))),
  ]
  return grid(4, lines.length - 1, (u, k) => {
    const v = lines[Math.round(k * (lines.length - 1))]!
    const x = (u - 0.5) * 2 * HALF * mix(0.25, 1, smooth(0, 0.6, v)) * Math.sqrt(1 - (Math.max(0, v - 0.8) / 0.2) ** 2)
    const y = long * v
    const below = long - y
    const down = below < END ? below : END + (0.049 * (below - END)) / (long - END)
    return {
      at: at.put([x, y, 0.05 * v * v - 0.15 * Math.abs(x)]),
      weights: WAIST,
      uv: [(column + 0.5 + x / COLUMN) / 2, 1 - down / (END + 0.05)],
      color: dim([1, 1, 1], 1.6 * smooth(0.75, 0, v) + 0.9 * Math.abs(u - 0.5)),
    }
  })
}

/** A dancer's narrow skirt that opens into a fan of feathers; bangles, gold, and eyes everywhere. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale, deep, metal } = palette
  const eye = (g: Brush) => MOTIFS.peacock(g, palette)
  const top = bodice(NECKS.vee(1.18, 0.05), { low: 1.005, high: 1.29, gap: 0.004, sleeved: true })
  const silk = top
    .cloth()
    .ground(main, second)
    .folds(2, main, 0.14)
    .pattern((g) => star(g, accent, 4, 0.5), { rows: 5, from: 0.265, to: 0.85, size: 0.005, gap: 0.035 })
    // A lifted arm would draw a star there out into a flash.
    .plainArmpits(blend(main, second, 0.265), 0.265, 0.19, 0.08)
    .border(0.94, 0.022, deep, metal)

  const skirt = new Skirt({
    name: 'peacock',
    follow: 1,
    top: 1.01,
    gap: 0.0055,
    rows: '0 0 0, .2 .03 .16, .48 .026 .44, .66 .045 .63, 1 .2 .975',
    folds: 14,
    fluted: true,
    depth: 0.025,
    jitter: 0.1,
    columns: 112,
    lines: 17,
    repeat: 2,
    from: 0.55,
    squash: 0.85,
    // It dips when she bends her knees, most in front, and the floor would hide its golden hem.
    hem: (angle, share) => share ** 4 * mix(0.028, 0.037, smooth(-0.7, 0.5, Math.cos(angle))),
  })
  const emerald = skirt
    .cloth(900)
    .ground(main, main, second, blend(second, deep, 0.4))
    .glitter(200, { colors: ['#ffffff', accent] })
  // On the crests of the folds: in the valleys they would be cut in half. None where it is narrow, for between her legs
  // the cloth closes over them.
  for (let row = 0; row < 3; row++)
    for (let crest = 0; crest < 7; crest++)
      emerald.stamp((crest + 0.5) / 7, 0.675 + row * 0.115, 0.035 + row * 0.009, eye)
  emerald.line(0.985, 0.014, metal)
  const hip = new Skirt({
    on: skirt,
    // It begins under the belt, as wide as her waist.
    top: 1.0155,
    rows: '0 0 0, .2 .002 .033, .5 .0145 .081, 1 .03 .1635',
    gap: 0.0065,
    folds: 0,
    columns: 16,
    lines: 2,
  })
  // Through clear greens: half way from teal to gold lies a muddy olive.
  const tint = (_: number, v: number) =>
    lerp3(
      lerp3(rgb(deep), rgb(main), smooth(0, 0.55, v)),
      lerp3(rgb('#8fdc6a'), rgb(accent), smooth(0.66, 0.86, v)),
      smooth(0.45, 0.74, v),
    )
  // So close that the outermost ones do not stand off her hips with a slit.
  const plumes = petals(
    hip,
    14,
    { to: 0.95, width: 0.052, waist: 0.8, lift: 0.003, over: 0.002, curl: -0.001, color: tint },
    0.5,
  )
  const drops = Array.from({ length: 14 }, (_, i) => {
    // At the very tips of the feathers.
    const place = hip.at(
      ((i + 0.5) / 14) * Math.PI * 2,
      0.95 * (1 + 0.05 * Math.sin(i * 2.4)),
      0.0042 + (i % 2) * 0.002,
    )
    return [
      ball(place.at, 0.005, place.weights, metal),
      button(shift(onSkirt(place, 0.2), [0, -0.014, 0]), {
        shape: 'drop',
        size: 0.01,
        color: second,
        core: pale,
        dome: 0.5,
      }),
    ]
  }).flat()
  const short = '-.034 .003 0, -.03 .015 0, -.016 .0285 0, .012 .0345 0, .05 .034 0, .075 .036 .001'
  const cap = sleeves({
    rows: short,
    gathers: 8,
    columns: 44,
    lines: 7,
    repeat: 2,
  })

  const slippers = shoe({
    top: 'slipper',
    heel: 'flat',
    thick: 0.003,
    edgeGap: 0.0024,
    color: second,
    sole: metal,
    rim: metal,
  })
  const flat = onBack(1.042, 0.069, WAIST, 0.6)
  // Its sides come forward, or it would be a bundle of lines from the side.
  const root = bent(flat, 0.5)
  const plume = plumage(palette)
  const fan = Array.from({ length: 15 }, (_, i) => {
    const at = shift(root, [0, 0, 0.0085 * (i % 2) - 0.005], (i - 7) * 9.8)
    const long = 0.62 - 0.0016 * (i - 7) ** 2 - (i % 2) * 0.07
    return feather(at, long, i % 2)
  })
  // A flat flower of gold: an oval with a drop in it was a reptile's eye from aslant, and a thick one a ball beside her waist.
  const clasp = onBack(1.03, 0.0745, WAIST, 0.3)
  // A satin bow lies round her waist under it: from beside her, fan and flower would hang in the air.
  const satin = onBack(1.028, 0.056, WAIST)
  const round = bent(satin, 2.2)
  const jewel = join(
    bow(round, { size: 0.058, folded: true, color: main, tails: 0, tilt: 0 }),
    button(clasp, { shape: 'flower', size: 0.031, color: metal, dome: 0.2, corners: 40 }),
    button(shift(clasp, [0, 0, 0.0045]), { size: 0.0135, color: second, dome: 0.4 }),
  )
  return {
    yifu: {
      parts: [
        [join(top.surface), fabric(silk, main)],
        [skirt.surface, fabric(emerald, main)],
        [
          cap.surface,
          fabric(
            cap
              .cloth()
              .ground(blend(main, second, 0.16), blend(main, second, 0.16), second)
              .border(0.9, 0.016, deep, metal),
            main,
          ),
        ],
        [join(...plumes), LIGHT],
        [
          join(
            ...drops,
            lining(short, deep),
            // Down to her skin: from near, one would look in between it and her shoulder, or under it from outside.
            strip(
              sunkOnCrest(tucked(evened(shifted(top.rim, 0.0002, 0.0026))), 0.001),
              '-.0032 -.003, -.0028 -.0008, 0 .0028, .0028 -.0008, .002 -.006',
              { color: metal, crossing: 0.4 },
            ),
            belt(1.0225, [top.surface], {
              snug: true,
              color: metal,
              edge: accent,
              wide: 0.0075,
              front: (at) => charm(shift(at, [0, 0, -0.002]), 'peacock', palette, 1.6),
            }),
            charm(onBody(1.1925, 0, 0.0045), 'peacock', palette, 1.3),
          ),
          SOLID,
        ],
      ],
      covers: [top.cover, under.skirt(1.01, 0.16)],
      chains: skirt.chains,
    },
    xiezi: { parts: [[pair(slippers.surface, charm(onToe(0.004, 0.055), 'peacock', palette, 0.95)), SOLID]] },
    beibu: {
      parts: [
        [join(...fan), fabric(plume, main, { shadowIntensity: 0.5, specularIntensity: 0.05 })],
        [jewel, SOLID],
      ],
    },
  }
}
