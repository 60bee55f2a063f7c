import { add3, dot3, join, map, mix, smooth, unit } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  alpha, anklet, belt, blend, bodice, charm, Cloth, fabric, heartNeck, onBody, onLeg, onToe, outermost, pair, petals,
  petalShape, piping, shift, shoe, Skirt, snug, SOLID, spot, star, under,
} from '../kit'
import type { Garment } from '../kit'

export const theme: Theme = {
  id: 'vmr_ip008',
  name: 'Butterfly Garden',
  chinese: '蝶舞花园',
  mood: 'blue wings rest on a skirt of petals',
  parts: { number: 31, quality: 2, styles: ['dreamy', 'bright'] },
  palette: {
    main: '#5fa8ff',
    second: '#c8b0ff',
    accent: '#ffd75a',
    pale: '#eef4ff',
    deep: '#2f5fb8',
    metal: '#ffe29a',
  },
  motif: 'butterfly',
  silhouette: 'petals',
  length: 'knee',
  hair: 'flicks',
  hairColor: 'sky',
  headwear: 'butterfly',
  pieces: ['toufa', 'toushi', 'ershi', 'jingshi', 'yifu', 'xiezi'],
}

/** Five great wings make her skirt, with veins and eyes as on real ones; small butterflies rest on her. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale, deep, metal } = palette
  const top = bodice(heartNeck(1.194, 0.024, 1.192), { gap: snug, low: 1.008 })
  const silk = top.cloth().ground(pale, main, deep).glitter(70, { even: true })
  silk
    .shape('.04 1.1, .1 .5, .34 .08, .42 .3, .3 .75', alpha(second, 0.85), {
      edge: '#ffffff',
      thick: 0.003,
      soft: true,
    })
    .shape('.5 1.1, .56 .5, .8 .1, .9 .35, .72 .8', alpha(second, 0.7), { edge: '#ffffff', thick: 0.003, soft: true })
  for (const [x, y] of [
    [0.33, 0.2],
    [0.36, 0.36],
    [0.8, 0.26],
  ])
    silk.stamp(x!, y!, 0.0055, (g) => star(g, '#ffffff', 12, 0.9))

  const on = new Skirt({
    name: 'garden',
    top: 1.005,
    gap: 0.009,
    rows: '0 0 0, .2 .055 .09, .55 .14 .24, 1 .235 .45',
    // Their tips hang down: seen edge-on, spread ones would be horns beside her.
    rolled: 0.12,
    folds: 0,
    columns: 12,
    lines: 2,
  })
  const tulle = new Skirt({
    on,
    // Up under the belt.
    top: 1.0105,
    rows: '0 0 0, .25 .045 .09, 1 .171 .368',
    folds: 22,
    // It ends where two petals part. When she moves, one sees a little of it there: nearly smooth and evenly lit, it is no scrap.
    depth: 0.005,
    shade: 0.2,
    columns: 110,
    lines: 8,
    repeat: 8,
  })
  const air = tulle.cloth().ground(deep, main).glitter(90)
  const panel = { waist: 0.3, tip: 0.72, hollow: 0.012, over: 0.006 }
  const wingsAround = [
    ...petals(on, 6, { ...panel, lines: 26, to: 1.06, width: 0.29, lift: 0.002, curl: 0.008 }),
    // High enough for the raised middles of those below, which would come through their edges.
    ...petals(
      on,
      6,
      { ...panel, to: 0.74, width: 0.2, lift: 0.0155, curl: -0.008, hollow: -0.004, over: 0.005 },
      0.5,
    ).map((upper) =>
      // Their tips lie on those below: standing off, they were dark spikes at both sides of her.
      map(upper, ({ at: [x, y, z], uv }) => {
        const part = 1 - (0.0075 * smooth(0.25, 0, uv![1])) / Math.hypot(x, z)
        return { at: [x * part, y, z * part] }
      }),
    ),
  ]
  const [broad, long] = [0.28, 0.46]
  const wing = new Cloth({ wide: () => broad, long }, { px: 1000, round: false }).ground(deep, main, main, second)
  const outline = (y: number) => [broad * (0.5 - petalShape(y, panel.waist, panel.tip) / 2), long * y] as const
  /** A place so many metres within its left edge: the rim goes on round its tip. */
  const within = (y: number, metres: number) => {
    const [[x, down], [x1, y1], [x2, y2]] = [outline(y), outline(y - 0.005), outline(y + 0.005)]
    const far = metres / Math.hypot(x2 - x1, y2 - y1)
    return [Math.min(0.5, (x + far * (y2 - y1)) / broad), (down - far * (x2 - x1)) / long] as const
  }
  // Only where a wing ends freely: above, the rims of neighbours would lie on one another as a kinked dark line.
  // Broadest at the tip, where the cloth is bent and its very edge is not seen.
  const rim = Array.from({ length: 51 }, (_, i) => 1 - (1 - i / 50) ** 1.5).map((y) =>
    within(
      y,
      // Above, not even its very edge is dark: a thin jagged line would go on where one wing lies on the next.
      0.0115 * smooth(0.655, 0.78, y) + 0.008 * smooth(0.82, 0.95, y) - 0.0005 - 0.004 * smooth(0.7, 0.64, y),
    ),
  )
  const side = (mirrored: boolean) =>
    [[-0.1, 0], ...rim, [0.5, 1.1], [-0.1, 1.1]].map(([x, y]) => `${mirrored ? 1 - x! : x} ${y}`).join(', ')
  wing.shape(side(false), deep).shape(side(true), deep)
  // From a point to a point, and not too many: side by side they were a dark wedge that split into a comb. Two end in the eyes.
  for (const [x, y] of [
    [0.1, 0.86],
    [0.35, 0.66],
    [0.5, 0.86],
    [0.65, 0.66],
    [0.9, 0.86],
  ])
    wing.shape(
      `.5 0, ${mix(0.5, x!, 0.86) + 0.013 * y!} ${y! * 0.86}, ${x} ${y}, ${mix(0.5, x!, 0.86) - 0.013 * y!} ${y! * 0.86}`,
      deep,
    )
  // Above, all is plain: squeezed together at her waist, dark rims and veins looked like stains.
  wing.yoke(blend(deep, main, 0.55), 0.14, 0.44)
  for (const place of [0.715, 0.77, 0.825, 0.875, 0.915, 0.955]) {
    const [x, y] = within(place, 0.0084 + 0.005 * smooth(0.82, 0.95, place))
    for (const across of [x, 1 - x]) wing.stamp(across, y, 0.0026, (g) => star(g, '#ffffff', 14, 1))
  }
  wing
    .stamp(0.35, 0.66, 0.026, (g) => star(g, accent, 20, 1))
    .stamp(0.65, 0.66, 0.026, (g) => star(g, accent, 20, 1))
    .stamp(0.35, 0.66, 0.014, (g) => star(g, deep, 20, 1))
    .stamp(0.65, 0.66, 0.014, (g) => star(g, deep, 20, 1))
  wing.glitter(130, { even: true })

  // On both points of her neckline: a band round her arm would be a loose hoop whenever she points it at the player.
  const settled = [0.62, -0.62].map((angle) =>
    charm(shift(onBody(1.203, angle, 0.005), [0, 0, 0], angle * 30), 'butterfly', palette, 1.7),
  )
  // Pressed to the cloth and leaning with it: seen from its edge, one that stands off would be a splinter in the air.
  const hit = outermost(wingsAround, 0.04)
  const perched = [
    [0.5, 0.3, 1.9, 20],
    [-0.9, 0.34, 2.3, -24],
    [2.4, 0.3, 2, 12],
  ].map(([angle, share, size, turn]) => {
    const { at } = on.at(angle!, share!)
    const out = unit([Math.sin(angle!), 0.57, Math.cos(angle!)])
    const { far, weights } = hit(at, out)!
    const root = add3(at, out, far)
    const butterfly = charm(
      shift(spot(add3(root, out, 0.0004 * size!), out, weights), [0, 0, 0], turn!),
      'butterfly',
      { ...palette, main: accent, second: pale },
      size,
    )
    // Its wings lie on the round skirt: straight and raised, they stood off beside her as scraps.
    return map(butterfly, ({ at: place }) => {
      const high = dot3(add3(place, root, -1), out)
      const cloth = hit(add3(place, out, -high), out)
      return cloth ? { at: add3(place, out, cloth.far - 0.65 * high), weights: cloth.weights } : {}
    })
  })
  const heels = shoe({ color: main, sole: deep, rim: deep, edgeGap: 0.002 })
  return {
    yifu: {
      parts: [
        [top.surface, fabric(silk, main)],
        [tulle.surface, fabric(air, second)],
        [join(...wingsAround), fabric(wing, main, { shadowIntensity: 0.55 })],
        [
          join(
            ...perched,
            ...settled,
            piping(top.rim, 0.0026, deep),
            belt(1.0138, [top.surface, tulle.surface, ...wingsAround], {
              snug: true,
              color: deep,
              edge: metal,
              wide: 0.007,
              front: (at) =>
                charm(shift(at, [0, 0, -0.002]), 'butterfly', { ...palette, main: accent, second: pale }, 2.2),
            }),
          ),
          SOLID,
        ],
      ],
      covers: [top.cover, under.skirt(1.005, 0.72)],
      chains: on.chains,
    },
    xiezi: {
      parts: [
        [
          pair(
            heels.surface,
            charm(onToe(0.005, 0.055), 'butterfly', { ...palette, main: accent, second: pale }, 1.2),
            anklet(deep),
            charm(onLeg(0.1, 0.5, 0.004), 'butterfly', { ...palette, main: accent, second: pale }, 1.1),
          ),
          SOLID,
        ],
      ],
    },
  }
}
