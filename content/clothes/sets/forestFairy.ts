import { girth, join, lerp3, map, mix, smooth } from '../../doll'
import type { Surface, Vec3 } from '../../doll'
import { Path2D } from '../../model'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  above, alpha, armhole, aroundTrunk, beads, below, belt, bent, blend, bow, button, charm, Cloth, edges, fabric, heartNeck, MOTIFS,
  onBody, onLeg, onToe, pair, paler, petals, rgb, sheer, shell, shift, shoe, Skirt, snug, SOCK, socks, SOLID, ties, under,
  rooted, wings, wingRoot, onBack,
} from '../kit'
import type { Brush, Color, Garment, Spot } from '../kit'

export const theme: Theme = {
  id: 'zqk_013',
  name: 'Forest Fairy',
  chinese: '森林仙子',
  mood: 'leaves, dew and dragonfly wings',
  parts: { number: 5, backNumber: 5, quality: 3, styles: ['bright', 'dreamy'] },
  palette: {
    main: '#7cc96a',
    second: '#d6f2a0',
    accent: '#ff9ec4',
    pale: '#f4ffe0',
    deep: '#3d7d45',
    metal: '#e8cf6a',
  },
  motif: 'leaf',
  silhouette: 'petals',
  length: 'short',
  hair: 'braid',
  hairColor: 'copper',
  headwear: 'wreath',
  pieces: ['toufa', 'toushi', 'ershi', 'jingshi', 'yifu', 'xiezi', 'wazi', 'beibu'],
}

/** Where her ribbons are tied, between the front and the outside of her leg: seen from both, it is a bow. */
const KNOT = 0.85

/** A flower turned upside down: three rings of petals, a ribbon round the waist, wings of a dragonfly. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale, deep, metal } = palette
  const top = heartNeck(1.19, 0.022, 1.178)
  const wrap = aroundTrunk(0.985, 1.22)
  const bodice = shell({ keep: [top, above(0.985), (at) => armhole(at) - 0.002], gap: snug, wrap })
  const leafy = new Cloth(wrap.area, { round: false, px: 1600 }).ground(second, main, blend(main, deep, 0.35))
  const foliage = (color: string) => (g: Brush) => {
    g.fillStyle = color
    g.strokeStyle = alpha(pale, 0.6)
    g.lineWidth = 0.26
    g.beginPath()
    g.moveTo(0, 11)
    g.bezierCurveTo(-6.4, 5, -5.4, -5, 0, -11)
    g.bezierCurveTo(5.4, -5, 6.4, 5, 0, 11)
    g.fill()
    g.stroke()
    g.beginPath()
    g.moveTo(0, 10)
    g.lineTo(0, -9)
    for (const y of [7, 4, 1, -2, -5])
      for (const side of [-1, 1]) {
        const wide = 3.4 * Math.sqrt(1 - (y / 10.5) ** 2)
        g.moveTo(0, y)
        g.quadraticCurveTo(side * wide * 0.6, y - 0.6, side * wide, y - 2.6)
      }
    g.stroke()
  }
  for (const [row, y] of [0.78, 0.46].entries())
    for (let i = 0; i <= 4; i++)
      leafy.stamp((i + (row ? 0.5 : 0)) / 4, y, 0.075, foliage(row ? blend(main, pale, 0.3) : blend(main, deep, 0.2)))
  // Below the ribbon it is as dark as the petals, whose upper edge is uneven.
  leafy.glitter(90, { even: true }).band(0.883, 1, blend(deep, '#000000', 0.12))

  const on = new Skirt({
    name: 'forest',
    // Petals lie over one another, and must move alike or they would cut through each other.
    top: 1.005,
    gap: 0.006,
    rows: '0 0 0, .25 .052 .07, 1 .165 .34',
    folds: 0,
    columns: 12,
    lines: 2,
  })
  const lower = new Skirt({
    on,
    // Below the petals' upper edge, over which it would look out.
    top: 0.99,
    // Short and evenly lit: beside a lifted thigh it would look out from under the petals as a dark scrap.
    rows: '0 0 0, .3 .03 .06, 1 .09 .215',
    shade: 0.2,
    folds: 20,
    depth: 0.01,
    columns: 100,
    lines: 6,
    repeat: 8,
  })
  const tint = (a: Color, b: Color) => (_: number, down: number) =>
    rgb(a).map((x, i) => mix(x, rgb(b)[i]!, down ** 0.7)) as Vec3
  /** As far down as others cover it, a petal has their colour: a lifted knee presses them together. */
  const covered = (to: number, over: Color, own: ReturnType<typeof tint>) => (across: number, down: number) =>
    lerp3(rgb(over), own(across, down), smooth(to - 0.08, to, down))
  /** Its upper edge drawn in to her waist: standing off, it let one look in beside the ribbon. */
  const gathered = (one: Surface) =>
    map(one, ({ at: [x, y, z], uv }) => {
      if (uv![1] < 1) return {}
      const closer = (girth(y, Math.atan2(x, z)) + 0.002) / Math.hypot(x, z)
      return { at: [x * closer, y, z * closer] }
    })
  const skirt = join(
    ...petals(
      on,
      8,
      {
        from: 0.05,
        to: 1.1,
        width: 0.2,
        lift: 0,
        curl: 0,
        tip: 0.62,
        color: covered(0.42, second, tint(pale, accent)),
      },
      0.5,
    ),
    ...petals(
      on,
      8,
      {
        from: 0.04,
        to: 0.84,
        width: 0.166,
        lift: 0.0145,
        over: 0.0065,
        curl: -0.013,
        // Round where it is widest: a lifted thigh draws it askew, and it would have a square corner there.
        tip: 0.4,
        color: covered(0.32, main, tint(main, second)),
      },
      // Those over her thighs lie below their neighbours, which hold their edges when she lifts a knee.
      1,
    ),
    ...petals(
      on,
      8,
      {
        to: 0.48,
        width: 0.125,
        waist: 0.62,
        lift: 0.034,
        over: 0.005,
        // In to the petals below: standing off them, its tips would be thorns beside her.
        curl: -0.014,
        hollow: 0.002,
        tip: 0.6,
        color: tint(deep, main),
      },
      0.5,
    ).map(gathered),
  )
  const veins = new Cloth({ wide: () => 0.16, long: 0.3 }).ground('#ffffff')
  for (const x of [-0.3, -0.15, 0, 0.15, 0.3]) {
    veins.shape(`${0.5 + x * 0.2} .06, ${0.5 + x} .6, ${0.5 + x * 1.1} .92, ${0.51 + x} .6`, alpha('#ffffff', 0.9), {
      edge: alpha(deep, x ? 0.06 : 0.13),
    })
  }
  const tulle = new Cloth(lower.area).ground(accent, blend(accent, pale, 0.3)).folds(3, accent, 0.2)

  const bloom = (at: Spot, size: number, color: Color = accent): Surface[] => [
    button(at, { shape: 'flower', size, color, dome: 0.35 }),
    button(shift(at, [0, 0, size * 0.3]), { size: size * 0.28, color: metal, dome: 0.8 }),
  ]
  const leaf = (at: Spot, x: number, y: number, turn: number, size: number) =>
    button(shift(at, [x, y, 0], turn), { shape: 'leaf', size, color: blend(main, deep, 0.4), dome: 0.2, corners: 10 })
  const chest = onBody(1.186, 0, 0.0045)

  const sprig = (at: Spot, size: number, color?: Color) => [
    ...bloom(at, size, color),
    leaf(at, size, -size * 0.5, 80, size),
    leaf(at, -size, size * 0.4, -80, size),
  ]
  const stockings = socks({ top: 0.58 })
  const ribbons = ties(0.325, deep, { turns: 1.75, aside: KNOT / 6.2832, half: 0.004, on: stockings })
  const slipper = shoe({
    top: 'slipper',
    heel: 'flat',
    thick: 0.001,
    grow: 0.0012,
    // Deeper than her leaves: it lies in full light when she lifts a foot.
    color: blend(main, deep, 0.45),
    sole: deep,
    rim: second,
  })
  const stocking = new Cloth(SOCK(0.58).area)
    .ground(paler(second, 0.55), paler(second, 0.7))
    .pattern((g) => MOTIFS.leaf(g, { ...palette, main: second, pale: main }), {
      size: 0.011,
      rows: 9,
      gap: 0.05,
      turn: 0.6,
    })
  stocking.line(0.02, 0.012, main)

  // Near her it hardly dims: her hair and skin behind yellow-green glass would be flat and stained.
  const glass = [alpha('#c6f7dd', 0.08), alpha('#b4f5cf', 0.17), alpha('#9aeee0', 0.4)]
  const lobes = [
    'M0 2C14 -2 36 4 52 16C56 20 52 25 46 24C28 22 10 12 0 2Z',
    'M0 0C12 -14 32 -30 50 -32C57 -32 57 -24 52 -20C38 -9 14 2 0 2Z',
  ]
  const wing = wings('forest', {
    reach: [56, 34, 26],
    edge: '#ffffff',
    lobes,
    paint(g, lobe) {
      const fade = g.createLinearGradient(0, 0, 54, 0)
      glass.forEach((color, i) => fade.addColorStop(i / 2, color))
      g.fillStyle = fade
      g.fillRect(0, -40, 60, 80)
      // Glass is deepest towards its edge.
      g.strokeStyle = rooted(g, '#8be3a4')
      g.globalAlpha = 0.13
      for (const wide of [7.5, 5.5, 3.5]) {
        g.lineWidth = wide
        g.stroke(new Path2D(lobes[lobe]))
      }
      // A slim edge leads on to her back: from beside her, the wings would begin in mid-air.
      g.globalAlpha = 0.7
      g.strokeStyle = '#ffffff'
      g.lineWidth = 0.8
      g.stroke(new Path2D(lobes[lobe]))
      g.globalAlpha = 1
      // Veins as in a leaf: a slim one in the middle, and finer ones that leave it in curves.
      g.strokeStyle = rooted(g, '#74cc90')
      const [x, y] = lobe ? [50, -27] : [49, 19.5]
      const bend = lobe ? -2.5 : -1
      const at = (t: number) => [x * t, y * t + 4 * bend * t * (1 - t)] as const
      for (let i = 0; i < 9; i++) {
        for (const side of [-1, 1]) {
          const t = 0.2 + 0.085 * (i + 0.25 * side)
          const [fromX, fromY] = at(t)
          g.lineWidth = 0.34 - 0.015 * i
          g.beginPath()
          g.moveTo(fromX, fromY)
          g.quadraticCurveTo(fromX + 6, fromY + (6 * y) / x + 2 * side, fromX + 11, fromY + (9 * y) / x + 12 * side)
          g.stroke()
        }
      }
      // Slimmer towards its tip.
      for (let end = 0.5; end < 1.01; end += 0.25) {
        g.lineWidth = 0.95 - 0.6 * end
        g.beginPath()
        for (let i = 0; i <= 12; i++) g.lineTo(...at((end * i) / 12))
        g.stroke()
      }
    },
  })
  return {
    yifu: {
      parts: [
        [bodice, fabric(leafy, main)],
        [lower.surface, fabric(tulle, second)],
        [skirt, fabric(veins)],
        [
          join(
            belt(1.006, [bodice, lower.surface, skirt], {
              color: accent,
              edge: pale,
              wide: 0.008,
              // Bent round her as the belt is: from behind, a straight leaf's tip stood off it in the air.
              front: (at) => join(...sprig(bent(shift(at, [0, 0.003, 0]), 5), 0.011, '#ffffff')),
            }),
            ...sprig(chest, 0.014),
            beads(edges(bodice)[0]!, 0.0024, 0.0095, pale),
          ),
          SOLID,
        ],
      ],
      covers: [under.bodice(top, 0.99), under.skirt(1.005, 0.8)],
      chains: on.chains,
    },
    xiezi: {
      shown: (_x, y) => y < 0.1,
      parts: [
        [
          pair(
            slipper.surface,
            ...ribbons,
            ...sprig(onToe(0.004, 0.05), 0.009),
            bow(onLeg(0.325, KNOT, 0.005), { size: 0.027, color: deep, tails: 0.8 }),
            ...bloom(onLeg(0.325, KNOT, 0.011), 0.009),
          ),
          SOLID,
        ],
      ],
    },
    wazi: { parts: [[stockings, fabric(stocking, second)]], covers: [below(0.58)] },
    beibu: {
      parts: [
        [wing.surface, sheer(wing.map), 5],
        [wingRoot(main), SOLID.clone()],
        [charm(onBack(1.17, 0.065), 'leaf', palette, 2.5), SOLID],
      ],
      chains: wing.chains,
      icon: { yaw: 8, pitch: 0 },
    },
  }
}
