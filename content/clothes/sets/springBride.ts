import { both, join, map, smooth } from '../../doll'
import type { Vec3 } from '../../doll'
import { Path2D } from '../../model'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  alpha, bangle, belt, blend, bodice, button, Cloth, fabric, fading, flower, heartNeck, lump, MOTIFS,
  onToe, pair, piping, random, rod, rose, sheer, shift, shifted, shoe, Skirt, sleeves, snug, SOLID, spot, swingingCape,
  under,
} from '../kit'
import type { Area, Brush, Garment, PrintOptions, Spot } from '../kit'

export const theme: Theme = {
  id: 'vmr_ip012',
  name: 'Spring Bride',
  chinese: '春日新娘',
  mood: 'lace, tulips and bells on a bright morning',
  parts: { number: 35, backNumber: 20, quality: 5, styles: ['elegant', 'sweet'] },
  palette: {
    main: '#fffdfa',
    second: '#ffd6e2',
    accent: '#b6e0a0',
    pale: '#ffffff',
    deep: '#c8a0a8',
    metal: '#ffe6b0',
  },
  motif: 'tulip',
  silhouette: 'gown',
  length: 'long',
  hair: 'curls',
  hairColor: 'rose',
  headwear: 'veil',
  pieces: ['toufa', 'toushi', 'ershi', 'jingshi', 'yifu', 'xiezi', 'beibu'],
}

/** Lace from the wrists to the train, tulips stitched along the hem, a veil of its own behind the waist. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { second, accent, pale, deep, metal } = palette
  const tulip = (g: Brush) => MOTIFS.tulip(g, { ...palette, second: blend(second, '#ff9fb8', 0.45) })
  const vine = (cloth: Cloth, color: string, size: number, options: PrintOptions) =>
    cloth.pattern((g) => flower(g, color, blend(color, '#ffffff', 0.7), 6, true), { size, ...options })
  const top = bodice(heartNeck(1.196, 0.02, 1.2), { gap: snug, point: 0.04 })
  const satinTop = vine(top.cloth().ground('#ffffff', pale), blend(second, '#ffffff', 0.12), 0.012, {
    rows: 6,
    from: 0.18,
    to: 0.96,
    gap: 0.036,
  }).glitter(60, { even: true })
  // Embroidered in rose round white: all white, its flowers would be blotches on fair skin.
  const thread = blend(second, '#f58fae', 0.55)
  const lace = (area: Area, px = 1300, round = false, from = 0.04) =>
    new Cloth(area, { px, round }).ground(alpha('#fdeaf5', 0.5), alpha('#fdeaf5', 0.45)).pattern(
      (g) => {
        flower(g, thread, thread, 6, true)
        g.scale(0.78, 0.78)
        flower(g, '#ffffff', thread, 6, true)
      },
      { size: 0.0135, rows: Math.round(area.long / 0.034), from, to: 0.96, gap: 0.042 },
    )
  // Her shoulders are bare: sheer cloth over them lay double in her armpits and looked torn.
  const tight = sleeves({
    // Two to four millimetres from her arm all the way: further off, sheer cloth is a pale second outline.
    rows: '.07 .0272 0, .1 .0253 0, .135 .0226 0, .17 .0209 0, .2 .0215 0, .26 .0213 0, .33 .018 0, .385 .0156 0, .4 .0156 0',
    sheer: true,
    gathers: 1,
    columns: 25,
    lines: 16,
    repeat: 1,
  })
  // Of the bodice's own satin, from the plain strip above its flowers: shaded otherwise, their ends would be little hooks.
  const cords = map(
    join(piping(shifted(top.rim, 0, -0.0004), 0.0021), both(piping(bangle(0.071, 0.0004), 0.0021))),
    () => ({ uv: [0.5, 0.99] }),
  )

  const train = (angle: number, share: number) => -0.012 * share * smooth(0, -1, Math.cos(angle))
  const gown = new Skirt({
    name: 'bride',
    follow: 0.8,
    top: 1.01,
    rows: '0 0 0, .1 .05 .07, .3 .1 .26, .65 .18 .62, 1 .29 .985',
    folds: 18,
    depth: 0.011,
    wavy: 0.0085,
    jitter: 0.15,
    columns: 126,
    lines: 19,
    repeat: 9,
    hem: train,
  })
  // All white, its front would be one glaring patch, in which flowers vanish.
  const white = gown.cloth(1000).ground('#faf1f6', '#f9f1f6', '#fdf8fb').folds(2, deep, 0.12)
  // All of it grows on the crests of the folds: in the valleys it would be cut in half.
  for (let row = 0; row < 6; row++)
    white.stamp(row % 2 ? 0.75 : 0.25, 0.12 + row * 0.1, 0.014 + row * 0.001, (g) =>
      flower(g, blend(second, '#ff8fae', 0.5), blend(second, '#ffffff', 0.8), 6, true),
    )
  white.stamp(0.25, 0.73, 0.03, tulip, 0.12)
  for (const [crest, turn] of [
    [0.25, -0.08],
    [0.75, 0.08],
  ] as const)
    white.stamp(crest, 0.84, 0.046, tulip, turn)
  white.line(0.925, 0.006, accent).band(0.96, 1, '#ffffff').glitter(70)
  const posy = (at: Spot) =>
    join(
      // Her waist curves away behind the roses: from the side one would see air there.
      lump(shift(at, [0, -0.003, -0.007]), { size: [0.028, 0.024, 0.006], color: accent }),
      ...[
        [0, 0, '#ffd9e2', 0.018],
        [0.022, 0.008, '#ffb0c4', 0.015],
        [-0.02, 0.01, '#ff9db5', 0.015],
        [0.006, -0.02, '#ffc4d2', 0.014],
        [-0.016, -0.014, '#ffa9be', 0.012],
      ].flatMap(([x, y, color, long]) => {
        const [size, tint] = [Number(long), String(color)]
        // Large ones lie over small ones, whose petals would come through them; low ones on the skirt, which would cut them off.
        const on = shift(at, [Number(x), Number(y), 0.55 * (size - 0.012) + 0.16 * Math.max(0, -y)])
        // Pressed flat, and each in a cup: from the side, the edges of tall petals would be thorns.
        const pressed: Spot = { ...on, put: ([a, b, c]) => on.put([a, b, c * 0.3]) }
        const cup = { size: [size, size, 0.46 * size] as Vec3, color: tint, sides: 10 }
        return [rose(pressed, size, tint, deep, 6), lump(shift(on, [0, 0, -0.27 * size]), cup)]
      }),
      ...[-70, 20, 110, 200].map((turn) =>
        button(shift(shift(at, [0, 0, 0], turn), [0, 0.03, -0.002]), {
          shape: 'leaf',
          size: 0.016,
          color: accent,
          dome: 0.15,
          corners: 10,
        }),
      ),
    )
  const heels = shoe({ color: '#ffffff', sole: metal, rim: metal, edgeGap: 0.002 })
  const cloak = swingingCape('bride', { long: 1.17, wide: 0.4, away: 0.44, close: 1.9, over: 0.2, folds: 7, repeat: 1 })
  // Its upper edge hangs a little from her shoulders, or what is sewn to it would peep over them.
  // Its sides fall in waves: dead straight ones would be the edges of a board.
  const hung = map(cloak.surface, ({ at: [x, y, z], uv: [u, v] = [0.5, 0.5] }) => {
    const wave = 0.02 * smooth(0.72, 1, Math.abs(2 * u - 1)) * smooth(0.9, 0.65, v) * Math.sin(v * 17 + 2 * u)
    return { at: [x + Math.sign(x) * wave, y - (0.008 + 2 * x * x) * smooth(1.13, 1.28, y), z + wave] }
  })
  const longVeil = new Cloth({ wide: () => 1.15, long: 1.17 }, { px: 560 }).ground(
    alpha('#fff1f6', 0.38),
    alpha('#fff1f6', 0.24),
    alpha('#fff3f8', 0.62),
  )
  longVeil.folds(7, '#f6c3d7', 0.26, 0.02)
  gathered(longVeil)
  // One row along its hem: higher up they would lie on the tulips of her gown.
  vine(longVeil, 'rgba(255,255,255,.96)', 0.022, { rows: 1, from: 0.95, to: 0.95, gap: 0.056 })
    .pattern(tulip, { rows: 1, from: 0.7, to: 0.7, size: 0.034, gap: 0.13 })
    .glitter(200)
    .line(0.985, 0.026, '#ffffff')
    .line(0.958, 0.006, '#f6b9d0')
  hemmed(longVeil)
  return {
    yifu: {
      parts: [
        [join(top.surface, cords), fabric(satinTop, pale)],
        [gown.surface, fabric(white, pale, { shadowIntensity: 0.6 })],
        [
          tight.surface,
          sheer(
            lace({ wide: () => 0.15, long: 0.33 }, 1100, true, 0.06)
              .line(0.99, 0.0066, '#ffffff')
              .texture(),
          ),
          2,
        ],
        [belt(1.0205, [top.surface], { snug: true, color: second, edge: metal, wide: 0.007, front: posy }), SOLID],
      ],
      covers: [top.cover, under.skirt(1.01, 0.14)],
      chains: gown.chains,
    },
    xiezi: { parts: [[pair(heels.surface, rose(onToe(), 0.0095, '#ffffff', second, 6)), SOLID]] },
    beibu: {
      parts: [
        [hung, sheer(fading(longVeil.texture())), 5],
        [
          join(
            // Round blossoms that sit close together on a satin roll: seen from their edge, roses would be thorns.
            rod(
              spot([0, 0, 0], [0, 0, 1], { Bip001_Spine1: 1 }),
              [-0.092, -0.05, 0, 0.05, 0.092].map((x) => [x, 1.282 - x * x * 4, -0.058 + x * x * 4]),
              [0.003, 0.009, 0.01, 0.009, 0.003],
              '#ffffff',
              8,
            ),
            // The roll ends under a blossom, too, or its end would be a chip on a bare back.
            ...[-0.07, -0.035, 0, 0.035, 0.07, -0.091, 0.091].map((x, i) =>
              button(spot([x, 1.284 - x * x * 4, -0.066 + x * x * 4], [x * 9, 0.3, -1], { Bip001_Spine1: 1 }), {
                shape: 'flower',
                size: i > 4 ? 0.012 : i % 2 ? 0.016 : 0.019,
                dome: 0.45,
                // The outer ones stand in full light beside her, where paler petals would be a white blot.
                color: i % 2 ? '#ffffff' : '#eda6bc',
                core: i % 2 ? '#f2a6be' : '#ffffff',
              }),
            ),
          ),
          SOLID,
        ],
      ],
      chains: cloak.chains,
    },
  }
}

/** Narrow folds in which sheer cloth lies double: without them, a veil would only bleach what is under it. */
function gathered({ g, canvas: { width, height } }: Cloth): void {
  const r = random(5)
  for (let i = 0; i < 17; i++) {
    const [x, half] = [((i + 0.3 + r() * 0.4) / 17) * width, (0.008 + r() * 0.012) * width]
    const across = g.createLinearGradient(x - half, 0, x + half, 0)
    const strength = 0.35 + r() * 0.25
    for (const [at, share] of [[0, 0], [0.3, 1], [0.45, 0.7], [1, 0]] as const) across.addColorStop(at, alpha('#ffffff', strength * share)) // prettier-ignore
    g.fillStyle = across
    g.fillRect(x - half, 0, 2 * half, height)
  }
}

/**
 * Its hem is round at its corners and runs a little up both sides, which end softly above it: a sharp edge would cut the skirt
 * under it, and kink with each fold of that.
 */
function hemmed(cloth: Cloth): void {
  const { g } = cloth
  const { width, height } = cloth.canvas
  const outline = new Path2D()
  outline.roundRect(0, -height, width, 2 * height, 0.09 * width)
  g.globalCompositeOperation = 'destination-in'
  g.fillStyle = '#000000'
  g.fill(outline)
  cloth.thinSides(0.09)
  g.globalCompositeOperation = 'source-over'
  g.save()
  g.clip(outline)
  const hem = g.createLinearGradient(0, 0, 0, height)
  for (const [at, strength] of [[0.6, 0], [0.8, 0.25], [0.9, 0.6], [0.96, 1]] as const) hem.addColorStop(at, alpha('#ffffff', strength)) // prettier-ignore
  g.strokeStyle = hem
  g.lineWidth = 0.042 * width
  g.stroke(outline)
  g.restore()
}
