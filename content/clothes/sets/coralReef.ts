import { add3, join } from '../../doll'
import type { Surface } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  anklet, ball, bangle, belt, blend, button, charm, fabric, halterTop, halterTrim, neckBand, onArm, onBody, onToe,
  pair, piping, shoe, Skirt, SOLID, star, under,
} from '../kit'
import type { Brush, Garment } from '../kit'

export const theme: Theme = {
  id: 'vmr_ip005',
  name: 'Coral Reef',
  chinese: '珊瑚礁',
  mood: 'warm shallow water, striped fish all around',
  parts: { number: 28, quality: 3, styles: ['lively', 'sweet'] },
  palette: {
    main: '#ff7f66',
    second: '#42c8e0',
    accent: '#ffe08a',
    pale: '#fff0ea',
    deep: '#c03f3a',
    metal: '#ffe2b0',
  },
  motif: 'drop',
  silhouette: 'tiers',
  length: 'knee',
  hair: 'sidepony',
  hairColor: 'sea',
  headwear: 'corals',
  pieces: ['toufa', 'toushi', 'jingshi', 'yifu', 'xiezi', 'shoushi'],
}

/** Flounces that climb round her like a wave, from coral to turquoise, with small fish between them. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale, metal } = palette
  const top = halterTop()
  const fish = (scales: string, fin: string) => (g: Brush) => {
    g.fillStyle = fin
    g.beginPath()
    g.moveTo(4, 0)
    g.lineTo(10, -6)
    g.lineTo(10, 6)
    g.fill()
    g.fillStyle = scales
    g.beginPath()
    // Nearly round: cloth that rises with her knees presses it flatter.
    g.ellipse(-1, 0, 7.8, 6.2, 0, 0, 7)
    g.fill()
    g.fillStyle = '#ffffff'
    g.fillRect(-2, -5.8, 2.2, 11.6)
    g.beginPath()
    g.arc(-5.4, -1, 1.3, 0, 7)
    g.fill()
  }
  /** Three bubbles that rise. */
  const bubbles = (g: Brush) => {
    for (const [x, y, r] of [
      [-2.5, 4, 4.6],
      [4.5, -2, 3],
      [0, -7.5, 2],
    ] as const) {
      g.fillStyle = 'rgba(255, 255, 255, 0.45)'
      g.strokeStyle = '#ffffff'
      g.lineWidth = 1.1
      g.beginPath()
      g.arc(x, y, r, 0, 7)
      g.fill()
      g.stroke()
    }
  }
  const shallow = top
    .cloth()
    .ground(main, main, blend(main, accent, 0.4))
    .folds(2, main, 0.12)
    // Starfish like the one at her neck.
    .pattern((g) => star(g, accent, 5, 0.5), { size: 0.0075, rows: 7, from: 0.132, to: 0.9, gap: 0.043, turn: 0.3 })

  const slant = (high: number) => (angle: number, share: number) =>
    high * share * Math.sin(angle + 0.6) + 0.0035 * share ** 4 * Math.cos(angle * 7)
  const shared = { top: 1.01, folds: 14, columns: 98, repeat: 7, jitter: 0.1, shade: 0.45 }
  const floor = new Skirt({
    ...shared,
    name: 'reef',
    rows: '0 0 0, .2 .05 .07, .42 .095 .175, .72 .163 .31, .87 .189 .37, 1 .203 .44',
    depth: 0.014,
    // Close enough that the short upper tier, which bends at the same lines, is round beside her.
    lines: 15,
    hem: slant(0.04),
  })
  const layers = [
    ['.25 .055 .07, .5 .1 .155, .75 .153 .24, .88 .172 .285, 1 .182 .33', 0.032],
    ['.3 .055 .055, .65 .112 .135, .85 .137 .18, 1 .146 .22', 0.022],
    ['.35 .055 .035, .75 .102 .08, 1 .116 .115', 0.012],
  ].map(
    ([rows, high], i) =>
      new Skirt({
        ...shared,
        on: floor,
        rows: `0 .00${i + 1} 0, ${rows}`,
        gap: 0.008 + i * 0.004,
        depth: 0.012,
        hem: slant(Number(high)),
      }),
  )
  const shades = [second, blend(second, pale, 0.5), '#ffe680', main]
  const water = (skirt: Skirt, i: number) => {
    const cloth = skirt
      .cloth()
      .ground(blend(shades[i]!, [shades[1]!, second, main, main][i]!, [0.35, 0.25, 0.1, 0][i]!), shades[i]!)
      .folds(2, shades[i]!, 0.1)
    // Under the belt the upper one's colour: a sliver of it shows when she sways.
    if (i < 3) cloth.band(0, 0.12, main)
    // One on the crest of each fold: a valley would squeeze it into a scrap.
    if (i % 2 === 0)
      for (const x of [0.25, 0.75])
        cloth.stamp(x, i ? 0.74 : 0.86, 0.0155, fish(i ? second : main, i ? main : accent), x < 0.5 ? 0.2 : -0.2)
    if (i === 1) for (const x of [0.25, 0.75]) cloth.stamp(x, 0.8, 0.0165, bubbles)
    return cloth.line(0.965, 0.012, '#ffffff')
  }
  const sandals = shoe({
    top: 'slipper',
    heel: 'flat',
    thick: 0.012,
    grow: 0.006,
    gap: 0.0062,
    edgeGap: 0.003,
    color: main,
    sole: metal,
    rim: accent,
    rimSize: 0.0026,
  })
  const wrist = bangle(0.366, 0.003)
  return {
    yifu: {
      parts: [
        [top.surface, fabric(shallow, main)],
        [floor.surface, fabric(water(floor, 0), second)],
        ...layers.map((skirt, i): [Surface, ReturnType<typeof fabric>] => [
          skirt.surface,
          // A deep shade on the palest one would be a grey stain over her thighs.
          fabric(water(skirt, i + 1), shades[i + 1]!, i ? {} : { shadowIntensity: 0.4 }),
        ]),
        [
          join(
            halterTrim(top, 0.0085, 0.0024, accent),
            belt(1.0165, [top.surface], {
              snug: true,
              color: accent,
              edge: '#ffffff',
              wide: 0.006,
              front: (at) => charm(at, 'shell', { ...palette, accent: second, metal: pale }, 1.2),
            }),
            neckBand({ color: main, wide: 0.0085, gap: 0.0028, behind: 0.4 }),
            button(onBody(1.277, 0, 0.007), { shape: 'star', size: 0.014, color: accent }),
          ),
          SOLID,
        ],
      ],
      covers: [top.cover, under.skirt(1.01, 0.74)],
      chains: floor.chains,
    },
    xiezi: {
      parts: [
        [
          pair(
            sandals.surface,
            anklet(second),
            button(onToe(0.0055, 0.067), { shape: 'star', size: 0.0125, color: accent }),
          ),
          SOLID,
        ],
      ],
    },
    shoushi: {
      parts: [
        [
          pair(
            piping(wrist, 0.004, main),
            button(onArm(0.366, 0, 0.0045), { shape: 'star', size: 0.01, color: accent }),
            ...wrist.knots
              .filter((_, i) => i % 4 === 1)
              .map((knot) => ball(add3(knot.at, knot.normal, 0.003), 0.0042, knot.weights, '#ffffff', 7)),
          ),
          SOLID,
        ],
      ],
    },
  }
}
