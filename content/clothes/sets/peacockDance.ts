import { grid, join, mix, smooth } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  ball, belt, blend, bodice, button, charm, dim, fabric, LIGHT, lump, MOTIFS, NECKS, onBack, onBody, onSkirt,
  onToe, pair, petals, piping, rgb, shift, shoe, Skirt, sleeves, SOLID, star, under, WAIST,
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

/** A dancer's narrow skirt that opens into a fan of feathers; bangles, gold, and eyes everywhere. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale, deep, metal } = palette
  const eye = (g: Brush) => MOTIFS.peacock(g, palette)
  const top = bodice(NECKS.vee(1.18, 0.05), { low: 1.005, high: 1.29, gap: 0.004, sleeved: true })
  const silk = top
    .cloth()
    .ground(main, second)
    .folds(2, main, 0.14)
    .pattern((g) => star(g, accent, 4, 0.5), { rows: 5, from: 0.3, to: 0.85, size: 0.005, gap: 0.035 })
  silk.border(0.94, 0.022, deep, metal).stamp(1, 0.45, 0.04, eye)

  const skirt = new Skirt({
    name: 'peacock',
    follow: 1,
    top: 1.01,
    gap: 0.0055,
    rows: '0 0 0, .2 .03 .16, .48 .026 .44, .66 .045 .63, 1 .2 .975',
    folds: 14,
    depth: 0.016,
    columns: 112,
    lines: 17,
    repeat: 2,
    from: 0.55,
    squash: 0.85,
  })
  const emerald = skirt
    .cloth(900)
    .ground(main, main, second, blend(second, deep, 0.4))
    .glitter(200, { colors: ['#ffffff', accent] })
  for (let row = 0; row < 4; row++)
    emerald.pattern(eye, {
      rows: 1,
      from: 0.56 + row * 0.115,
      to: 0.56 + row * 0.115,
      size: 0.03 + row * 0.008,
      gap: 0.085 + row * 0.02,
    })
  emerald.line(0.985, 0.014, metal)
  const hip = new Skirt({
    on: skirt,
    top: 1.012,
    rows: '0 .002 0, 1 .05 .16',
    gap: 0.012,
    folds: 0,
    columns: 16,
    lines: 2,
  })
  const tint = (_: number, v: number) => rgb(blend(deep, accent, v ** 1.6))
  const plumes = petals(hip, 14, { to: 0.95, width: 0.052, waist: 0.8, lift: 0.004, curl: 0.012, color: tint }, 0.5)
  const drops = Array.from({ length: 14 }, (_, i) => {
    // At the very tips of the feathers.
    const place = hip.at(((i + 0.5) / 14) * Math.PI * 2, 0.95 * (1 + 0.05 * Math.sin(i * 2.4)), 0.016 + (i % 2) * 0.003)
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
  const cap = sleeves({
    rows: '-.034 .003 0, -.03 .015 0, -.016 .0285 0, .012 .0345 0, .05 .034 0, .075 .036 .001',
    gathers: 8,
    columns: 44,
    lines: 7,
    repeat: 2,
  })

  const slippers = shoe({ top: 'slipper', heel: 'flat', thick: 0.003, color: second, sole: metal, rim: metal })
  const flat = onBack(1.01, 0.062, WAIST, 0.6)
  // Its sides come forward, or it would be a bundle of lines from the side.
  const root: Spot = { ...flat, put: ([x, y, z]) => flat.put([x, y, z - 0.28 * x * x]) }
  const tall = Array.from({ length: 15 }, (_, i) => {
    const turn = (i - 7) * 9.8
    const long = 0.62 - 0.0016 * (i - 7) ** 2 - (i % 2) * 0.07
    const at = shift(root, [0, 0, 0.0035 * (i % 2)], turn)
    /** On the feather's bent face. */
    const onVane = (x: number, y: number, over = 0) =>
      at.put([x, y, 0.05 * (y / long) ** 2 - 0.06 * Math.abs(x) + over])
    const vane = grid(4, 11, (u, k) => {
      const v = 1 - (1 - k) ** 2
      const wide = 0.042 * mix(0.25, 1, smooth(0, 0.8, v)) * Math.sqrt(1 - (Math.max(0, v - 0.75) / 0.25) ** 2)
      return {
        at: onVane((u - 0.5) * 2 * wide, long * v),
        weights: WAIST,
        color: dim(rgb(blend(deep, i % 2 ? main : second, v * (i % 2 ? 1 : 0.45))), 1.1 * Math.abs(u - 0.5)),
      }
    })
    const eyeOn = (side: number) =>
      [
        ['drop', 0, 0.048, accent],
        ['drop', -0.006, 0.034, main],
        ['round', -0.012, 0.017, second],
        ['heart', -0.014, 0.0095, deep],
      ].map(([shape, y, size, color], k) =>
        button(
          { ...at, put: ([a, b]) => onVane(a * side, long * 0.84 + b + Number(y), 0.0014 * (k + 1) * side) },
          { shape: shape as 'drop', size: Number(size), color: String(color), dome: 0.05, corners: 14 },
        ),
      )
    return join(vane, ...eyeOn(1), ...eyeOn(-1))
  })
  const knot = lump(shift(flat, [0, 0.006, -0.012]), { size: [0.036, 0.026, 0.03], color: deep, sides: 12 })
  return {
    yifu: {
      parts: [
        [join(top.surface), fabric(silk, main)],
        [skirt.surface, fabric(emerald, main)],
        [cap.surface, fabric(cap.cloth().ground(main, main, second).border(0.9, 0.016, deep, metal), main)],
        [join(...plumes), LIGHT],
        [
          join(
            ...drops,
            piping(top.rim, 0.0026, metal),
            belt(1.0225, [top.surface, skirt.surface, ...plumes], {
              color: metal,
              edge: accent,
              wide: 0.0075,
              front: (at) => charm(at, 'peacock', palette, 1.6),
            }),
            ...[1.17, 1.15].map((y, i) =>
              button(onBody(y, 0, 0.007), { shape: 'drop', size: 0.01 - i * 0.003, color: accent, dome: 0.5 }),
            ),
          ),
          SOLID,
        ],
      ],
      covers: [top.cover, under.skirt(1.01, 0.16)],
      chains: skirt.chains,
    },
    xiezi: { parts: [[pair(slippers.surface, charm(onToe(0.004, 0.055), 'peacock', palette, 0.95)), SOLID]] },
    beibu: { parts: [[join(...tall, knot), LIGHT]] },
  }
}
