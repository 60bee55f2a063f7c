import { alongArm, cut, join, map, mix, mixWeights, smooth } from '../../doll'
import type { Point } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  above, alpha, beads, below, belt, blend, bodice, charm, Cloth, fabric, frill, GLOVE, gloves, heartNeck, legWeights, onBack, onBody,
  onToe, pair, puffTops, rooted, sheer, shoe, shift, Skirt, sleeves, SOCK, socks, SOLID, toe, under, wingRoot, wings,
} from '../kit'
import type { Brush, Garment } from '../kit'

export const theme: Theme = {
  id: 'zqk_022',
  name: 'Mermaid Song',
  chinese: '人鱼之歌',
  mood: 'pearls, corals and a scale tail that shimmers',
  parts: { number: 11, backNumber: 11, quality: 5, styles: ['dreamy', 'bright'] },
  palette: {
    main: '#37c6c0',
    second: '#8f7df0',
    accent: '#ff9a8a',
    pale: '#e0fff8',
    deep: '#14777f',
    metal: '#ffe6c8',
  },
  motif: 'shell',
  silhouette: 'mermaid',
  length: 'long',
  hair: 'waves',
  hairColor: 'sea',
  headwear: 'shellcrown',
  pieces: ['toufa', 'toushi', 'ershi', 'yifu', 'xiezi', 'wazi', 'shoushi', 'beibu'],
}

/**
 * A tail is one: led by each leg on its own side, its scales would be torn in the middle whenever she takes a step. It is
 * slimmer than her legs, which it hides, and slimmest where its fin begins.
 */
const asOne = ({ at: [x, y, z], weights }: Point): Partial<Point> => {
  const slim = 1 - 0.33 * smooth(0.92, 0.42, y) * smooth(0.17, 0.42, y)
  // Its fin is deep and goes with each foot on its own side, or one that she lifts behind her would come out of it.
  const low = smooth(0.42, 0.1, y)
  const deep = 1 + 0.25 * low
  return {
    at: [x * slim, y, z * slim * deep],
    weights: mixWeights(
      weights,
      legWeights(Math.atan2(x, z), y, 1.5, false, true),
      smooth(0.93, 0.75, y) * (1 - 0.43 * low),
    ),
  }
}

/** Folds of a sleeve. */
const RAYS = 9

/** Scales that shimmer down to the knees, then a tail fin of layered gauze; shells and pearls. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, pale, metal } = palette
  const heart = heartNeck(1.196, 0.024, 1.194)
  const top = bodice(heart, {
    high: 1.24,
    // Close on her back at its edge, too: its far half stood off her there, and its pearls were a row in the air.
    gap: (at) => 0.0035 - 0.0023 * smooth(0.02, 0.002, heart(at)) * smooth(0, -0.03, at[2]),
  })
  const scale = (color: string, edge: string) => (g: Brush) => {
    g.fillStyle = color
    g.beginPath()
    g.arc(0, 0, 10, 0, Math.PI)
    g.lineTo(-10, -14)
    g.lineTo(10, -14)
    g.fill()
    g.strokeStyle = edge
    g.lineWidth = 1.6
    g.beginPath()
    g.arc(0, 0, 9.4, 0, Math.PI)
    g.stroke()
  }
  const scales = (cloth: Cloth, rows: number, size: number, from: string, to: string, end = 1) => {
    // As many in every row, or they would not lie in each other's gaps.
    const across = Math.max(1, Math.round(cloth.area.wide(0.4) / (size * 2)))
    for (let row = rows; row >= 0; row--) {
      const y = row / rows
      const color = blend(from, to, Math.min(1, y / end))
      for (let i = 0; i <= across; i++)
        cloth.stamp(
          (i + (row % 2) / 2) / across,
          y,
          (cloth.area.wide(y) / across) * 0.5,
          scale(((i % across) * 5 + row * 3) % 7 ? color : blend(color, pale, 0.13), alpha('#ffffff', 0.75)),
        )
    }
    return cloth
  }
  // No scales at the belt, which would leave scraps of them.
  const sea = scales(top.cloth().ground(main), 10, 0.014, second, main).glitter(50, { even: true }).band(0.882, 1, main)

  const tail = new Skirt({
    name: 'siren',
    follow: 1,
    top: 1.01,
    gap: 0.0055,
    // Its fins hang down steeply in the end: spread to their hem, they would have pointed corners.
    rows: '0 0 0, .2 .026 .16, .5 .022 .44, .66 .02 .6, .8 .085 .755, .91 .14 .87, 1 .152 .965',
    folds: 10,
    depth: 0.012,
    columns: 100,
    lines: 33,
    repeat: 3,
    from: 0.6,
    squash: 0.85,
  })
  const skin = scales(tail.cloth(800).ground(main, second), 30, 0.018, main, second, 0.6)
    .glitter(160)
    .band(0, 0.0215, main)
  const fin = (from: number, long: number, lift: number, sway: number, rows: number) =>
    frill(tail, {
      from,
      long,
      lift,
      out: 0.075,
      flow: 1.3,
      wave: 0.0105,
      count: 14,
      fine: 8,
      rows,
      repeat: 5,
      sway: (angle, down) => down * sway * Math.sin(angle * 5),
    })
  // Not sheer: a sleeve's far wall would show in squares before its near one.
  const gauze = new Cloth({ wide: (share) => mix(0.093, 0.39, share), long: 0.36 }, { px: 900 })
  // Violet as far down as her sleeves begin, which match the bodice.
  gauze.ground(second, blend(second, main, 0.12), main, pale)
  const { g, canvas } = gauze
  const ray = g.createLinearGradient(0, 0, 0, canvas.height)
  ray.addColorStop(0.13, alpha('#ffffff', 0))
  ray.addColorStop(0.35, alpha('#ffffff', 0.5))
  g.fillStyle = ray
  for (let i = 0; i < 10; i++) g.fillRect((i * canvas.width) / 10, 0, 0.018 * canvas.width, canvas.height)
  // The tail's scales run on over its seam, and fade where its rays begin.
  for (const [row, strength] of [0.85, 0.5].entries())
    for (let i = 0; i < 3; i++) {
      const y = (0.004 + row * 0.0332) / 0.36
      gauze.stamp((i + (row % 2) / 2) / 3, y, gauze.area.wide(y) / 6, scale('transparent', alpha('#ffffff', strength)))
    }
  gauze.glitter(130).line(0.98, 0.0105, '#ffffff')

  const shells = [-0.9, -0.45, 0, 0.45, 0.9].map((angle) =>
    charm(onBody(1.194 - 0.004 * Math.cos(angle * 7), angle, 0.009), 'shell', { ...palette, metal: pale }, 1.25),
  )
  const fan = '.03 .027 0, .05 .035 .003, .1 .044 .007, .15 .055 .0105'
  const veil = sleeves({
    rows: fan,
    gathers: RAYS,
    columns: 54,
    lines: 5,
    repeat: 2,
  })
  // Its folds run out like a fin's rays: cut off straight, it would be a paper cone round a lifted arm.
  const fins = map(veil.surface, ({ at: [x, y, z], uv: [round, up] = [0, 0] }) => {
    const ray = Math.abs(Math.sin((round * Math.PI * RAYS) / 2))
    const [from, to] = [alongArm(0), alongArm((0.015 * ray - 0.008) * smooth(0.6, 0, up))]
    // Flatter in front: of a full hem, scraps would come out of her forearm when her hands are at her cheeks.
    const flat = 0.4 * (1 - up) * Math.max(0, z - from[2])
    return {
      at: [x + Math.sign(x) * (to[0] - from[0]), y + to[1] - from[1], z - flat],
      // Without the scales of the upper edge of the tail's fin.
      uv: [round, up * 0.75],
    }
  })

  const slippers = shoe({
    top: 'slipper',
    heel: 'flat',
    thick: 0.002,
    color: main,
    panels: [[toe(0.03), second]],
    // As the fin above them: a pale one would gleam below it whenever she lifts a foot.
    sole: second,
    rim: metal,
  })
  const stocking = scales(new Cloth(SOCK(0.36).area, { px: 800 }).ground(main), 24, 0.015, second, main).line(
    0.015,
    0.01,
    metal,
  )
  const cuff = gloves(0.3, { hands: false })
  const wing = wings('siren', {
    reach: [40, 36, 24],
    edge: '#ffffff',
    lobes: [
      // Like fins, their edges run in bays from ray to ray.
      'M0 0C10 8 18 16 29 23Q29.5 18 34.5 17Q30.5 13 34.5 10.5Q30 8 31 4.5C24 3 12 1 0 0Z',
      'M0 0C6 -14 18 -28 37 -35Q34.5 -29 39.5 -26Q35 -21 39.5 -17Q35 -12.5 38 -8.5Q33.5 -4.5 35 0C25 2.5 12 2.5 0 0Z',
    ],
    paint(g, lobe) {
      const fade = g.createLinearGradient(0, 0, 40, 0)
      // Solid: the room and her hair, dimly seen through them, would be stains.
      fade.addColorStop(0, second)
      fade.addColorStop(0.6, main)
      fade.addColorStop(1, blend(main, pale, 0.9))
      g.fillStyle = fade
      g.fillRect(0, -40, 50, 80)
      g.strokeStyle = rooted(g, '#ffffff')
      g.lineWidth = 0.8
      for (const [x, y] of lobe
        ? [
            [37, -35],
            [39.5, -26],
            [39.5, -17],
            [38, -8.5],
            [35, 0],
          ]
        : [
            [31, 4.5],
            [34.5, 10.5],
            [34.5, 17],
            [29, 23],
          ]) {
        g.beginPath()
        g.moveTo(0, 0)
        g.quadraticCurveTo(x! * 0.5, y! * 0.3, x!, y!)
        g.stroke()
      }
    },
  })
  return {
    yifu: {
      parts: [
        [top.surface, fabric(sea, main)],
        // Below, its fins alone hang free: a hem of its own would look out from under them.
        [map(cut(tail.surface, above(0.33)), asOne), fabric(skin, main)],
        [
          join(map(join(fin(0.654, 0.306, 0.002, 0.02, 10), fin(0.8, 0.224, 0.003, -0.012, 6)), asOne), fins),
          // In the tail's own shade: in another one her fin would begin with a line.
          fabric(gauze, main),
        ],
        [
          join(
            ...shells,
            belt(1.008, [top.surface, tail.surface], {
              color: pale,
              wide: 0.004,
              thick: 0.0007,
              // Its pearl, which is round behind as well, sits in the belt: lying on it, it would hold the shell off her.
              front: (at) => charm(shift(at, [0, -0.006, -0.0095]), 'shell', { ...palette, metal: pale }, 1.5),
            }),
            beads(top.rim, 0.0028, 0.011, metal),
            puffTops(fan, pale, 0.0065),
          ),
          SOLID,
        ],
      ],
      covers: [top.cover, under.skirt(1.01, 0.11)],
      chains: tail.chains,
    },
    xiezi: { parts: [[pair(slippers.surface, charm(onToe(), 'shell', { ...palette, metal: pale }, 0.95)), SOLID]] },
    wazi: { parts: [[socks({ top: 0.36 }), fabric(stocking, main)]], covers: [below(0.36)] },
    shoushi: {
      parts: [
        [
          cuff.surface,
          fabric(scales(new Cloth(GLOVE(0.3).area, { round: false }).ground(main), 8, 0.01, main, second), main),
        ],
        [join(...cuff.edges.flatMap((rim) => beads(rim, 0.0032, 0.011, metal))), SOLID],
      ],
      covers: [cuff.cover],
    },
    beibu: {
      parts: [
        [wing.surface, sheer(wing.map, { transparent: false, alphaTest: 0.5 })],
        [wingRoot(second), SOLID.clone()],
        [charm(onBack(1.17, 0.065), 'shell', palette, 2.2), SOLID],
      ],
      chains: wing.chains,
    },
  }
}
