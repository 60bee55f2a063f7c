import { add3, clamp, grid, join, length3, lerp3, map, mix, mixWeights, smooth } from '../../doll'
import type { Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  puffCuffs, puffTops, beads, below, belt, blend, bodice, bowEnd, charm, Cloth, fabric, GLOVE, gloves, heartNeck, onBack, onBody,
  onToe, pair, piping, random, rgb, shoe, Skirt, sleeves, snug, SOCK, socks, SOLID, spot, star, under,
} from '../kit'
import type { Brush, Garment, Spot } from '../kit'

export const theme: Theme = {
  id: 'vmr_001',
  name: 'Starry Night',
  chinese: '星夜',
  mood: 'a night sky to wear, with a star at her waist',
  parts: { number: 17, backNumber: 13, quality: 5, styles: ['dreamy', 'cool'] },
  palette: {
    main: '#28356f',
    second: '#6f7cf0',
    accent: '#ffe27a',
    pale: '#dfe4ff',
    deep: '#141b45',
    metal: '#ffe27a',
  },
  motif: 'star',
  silhouette: 'ballgown',
  length: 'long',
  hair: 'loose',
  hairColor: 'ink',
  headwear: 'starpins',
  pieces: ['toufa', 'toushi', 'jingshi', 'yifu', 'xiezi', 'wazi', 'shoushi', 'beibu'],
}

/** Along the hem of the outer skirt. */
const COLUMNS = 140

/** A coat of night sky opens over a sunrise of tulle; a comet flies behind it. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, deep, metal } = palette
  const top = bodice(heartNeck(1.192, 0.024, 1.18), { gap: snug, low: 1.01, point: 0.03 })
  const sky = top
    .cloth()
    .ground(deep, main, second)
    .glitter(140, { even: true, colors: ['#ffffff', accent] })
  for (const [x, y] of [
    [0, 0.42],
    [0.26, 0.6],
    [0.5, 0.35],
    [0.75, 0.7],
  ])
    sky.stamp(x!, y!, 0.013, (g) => star(g, accent, 4, 0.22))

  // Just shorter than the night, whose hem is the only one beside and behind her.
  const rows = '0 0 0, .08 .045 .05, .2 .1 .16, .45 .18 .42, 1 .305 .965'
  const inner = new Skirt({
    name: 'star',
    // It stands off by itself: led by her thighs from the hips on, the golden edges of the night would have kinks there.
    follow: 0.78,
    top: 1.01,
    rows,
    folds: 24,
    depth: 0.01,
    columns: 120,
    lines: 19,
    repeat: 6,
  })
  const dawn = inner
    .cloth()
    .ground(second, '#c9a2f5', '#ffb7c9', '#ffe2a0', accent)
    .folds(4, second, 0.14)
    .glitter(300, { colors: ['#ffffff', '#fff6c8'] })
  const aside = (angle: number) => Math.min(angle, 2 * Math.PI - angle)
  const outer = new Skirt({
    on: inner,
    top: 1.013,
    rows: '0 .001 0, .08 .05 .05, .2 .112 .15, .45 .2 .41, 1 .329 .98',
    gap: 0.012,
    folds: 24,
    // Shallow: a star across a deep fold would lack a half.
    depth: 0.009,
    columns: COLUMNS,
    repeat: 1,
    between: [0.32, 5.96],
    // Smooth beside its opening, where folds would step in and out of the rising hem.
    taut: (angle) => smooth(1.3, 0.6, aside(angle)),
    // Its corners are round: pointed ones would stick out beside her.
    round: (angle) => 1 - 0.17 * (1 - Math.sqrt(1 - clamp((0.85 - aside(angle)) / 0.53) ** 2)),
    hem: (angle, share) => 0.36 * share ** 1.3 * smooth(0.1, 1, Math.cos(angle)),
  })
  const night = outer
    .cloth(500)
    .ground(deep, main, blend(main, second, 0.6))
    .folds(14, main, 0.16)
  /** Turns the brush so that a star looks on her as it shall: the cloth rises towards its opening, and would draw it askew. */
  const level = (g: Brush, x: number, y: number) => {
    const angle = mix(0.32, 5.96, x)
    const [here, beside] = [outer.at(angle, y).at, outer.at(angle + 0.05, y).at]
    const falls = (here[1] - beside[1]) / (0.05 * Math.hypot(here[0], here[2]))
    const drop = (angle: number) => length3(add3(outer.at(angle, y + 0.05).at, outer.at(angle, y).at, -1))
    // Behind her it hangs down evenly.
    const long = drop(angle) / drop(Math.PI)
    g.transform(1, -falls / long, 0, 1 / long, 0, 0)
  }
  night.glitter(1100, {
    colors: ['#ffffff', accent, '#cfd4ff'],
    size: 0.0017,
    // None at the raised hem, where the cloth is drawn together so much that it would smear them.
    level: (g, x, y) => (y > 0.72 && Math.abs(x - 0.5) > 0.33 ? g.scale(0, 0) : level(g, x, y)),
  })
  // Constellations.
  const r = random(4)
  const golden: [number, number][] = []
  for (let i = 0; i < 10; i++) {
    // By turns higher and lower: side by side, the last star of one would lie on the first of the next.
    const [x, y] = [mix(0.07, 0.93, i / 9), (i % 2 ? 0.57 : 0.37) + r() * 0.15]
    for (let k = -2; k <= 2; k++) {
      const [across, down] = [x + k * 0.02, y + (k % 2 ? 0.035 : -0.035) + r() * 0.03]
      golden.push([across, down])
      night.stamp(across, down, 0.018, (g) => {
        level(g, across, down)
        star(g, accent, 5, 0.48)
      })
    }
  }
  // Between them, evenly but not in rows, what is large enough to have a form has rays: as dots they were blots.
  for (let i = 1; i < 170; i++) {
    const [x, y] = [(i * 0.7549) % 1, mix(0.05, 0.95, (i * 0.5698) % 1)]
    const beside = Math.abs(x - 0.5) > (y > 0.72 ? 0.33 : 0.46)
    if (beside || golden.some(([across, down]) => Math.hypot(2 * (x - across), y - down) < 0.05)) continue
    night.stamp(x, y, 0.008 + 0.002 * (i % 4), (g) => {
      level(g, x, y)
      star(g, i % 3 ? '#ffffff' : accent, 4, 0.22)
    })
  }
  night.line(0.99, 0.022, metal).stripes(1, metal, 0.007).stripes(1, metal, 0.007, 0.993)
  // Its hem is bound with a ribbon inside and outside: in the night's own blue shade, painted gold is grey.
  const line = COLUMNS + 1
  // Outside it is taut. Inside it goes with the cloth from line to line, or it came out of that in teeth at the corners.
  const ribbon = [
    [0.0165, 0.0016],
    [-0.0006, 0.0016],
    [-0.0006, -0.0026],
    [0.0025, -0.0036],
    [0.011, -0.0036],
  ] as const
  const bound = grid(COLUMNS, ribbon.length - 1, (u, v) => {
    const column = Math.round(u * COLUMNS)
    const row = Math.round(v * (ribbon.length - 1))
    const isInside = row > 1
    const inLine = (last: number) => outer.surface.points.at(column - last * line)!
    const next = (last: number) => inLine(last + (isInside ? 1 : 2))
    const long = (last: number) => length3(add3(next(last).at, inLine(last).at, -1))
    let [up, out] = ribbon[row]!
    let last = 1
    for (; isInside && up > long(last); last++) up -= long(last)
    const [to, from, share] = [inLine(last), next(last), up / long(last)]
    return {
      at: add3(lerp3(to.at, from.at, share), to.normal, out),
      weights: mixWeights(to.weights, from.weights, clamp(share)),
      color: rgb(metal),
    }
  })

  // It ends well above her elbow: when she bends it, her upper arm would swallow it.
  const cut =
    '.0175 .0272 0, .023 .0335 .0004, .0335 .0412 .0009, .0475 .0455 .0015, .066 .0438 .0018, .083 .0338 .0012, .0905 .0264 0'
  const puff = sleeves({
    rows: cut,
    gathers: 11,
    columns: 55,
    lines: 13,
    repeat: 3,
  })
  const heels = shoe({ color: main, sole: accent, rim: accent, edgeGap: 0.0028 })
  // On so dark a blue other shadows would not be seen.
  const glove = gloves(0.18, { shadow: [0.5, 0.52, 0.68] })
  const starry = (cloth: Cloth, count: number, top = deep) =>
    cloth.ground(top, main, second).glitter(count, { even: true, colors: ['#ffffff', accent] })
  // The sky goes on over her hands: a bare pale hand was as if from another glove. No stars by her wrist,
  // where a cuff would cut them, and the glove look torn, and none by her elbow, which draws the cloth out.
  // Few and large: a crowd of specks was a smear on a forearm held forward.
  const dusk = new Cloth(GLOVE(0.18).area, { round: false, px: 2000 }).ground(deep, main, blend(main, second, 0.3))
  for (const [i, color] of ['#ffffff', accent].entries())
    dusk.pattern((g) => star(g, color, 4, 0.34), {
      rows: 3,
      from: 0.31 + i * 0.07,
      to: 0.59 + i * 0.07,
      size: 0.0062 - i * 0.0014,
      gap: 0.025,
      offset: !i,
    })
  dusk.glitter(6, { even: true, from: 0.28, to: 0.66, colors: ['#ffffff', accent] })
  // Its upper tip ends below half-long hair: between that and her neck it was a plank.
  const thick = onBack(1.19, 0.08)
  // Flat enough to lie on her back, round which its tips bend: straight, it was a slab behind her shoulders from the side.
  const flying = (high: number): Spot => ({
    ...thick,
    put: ([x, y, z]) => thick.put([x, y, high * z - 1.3 * (x * x + y * y)]),
  })
  // Its rim is dark: on golden hair, gold alone would be a lump.
  const wished = join(
    charm(flying(0.1), 'star', { ...palette, metal: main }, 7.9),
    charm(flying(0.28), 'star', { ...palette, metal: accent }, 6.6),
  )
  // They end at her waist, for longer ones would sink into wide skirts, and within it, or their corners would show beside
  // her. The middle one lies on the others.
  // Below the star they bend round her back: flat, they would be slivers to who looks from beside her.
  const round = (x: number, y: number) => 45 * (1.165 - y) * x ** 2
  const trails = [-1, 0, 1].map((side) => {
    // Paler than her own hair, on which they lie.
    const color = [accent, '#ffb7c9', blend(second, '#ffffff', 0.4)][side + 1]!
    const [turn, long] = [0.16 * side, side ? 0.105 : 0.115]
    const [across, along] = [Math.cos(turn), Math.sin(turn)]
    const at = (down: number, x: number, out: number): Vec3 => {
      const [aside, y] = [0.012 * side + along * long * down + across * x, 1.165 - across * long * down + along * x]
      return [aside, y, (side ? -0.07 : -0.077) - 0.6 * out + round(aside, y)]
    }
    const weigh = (down: number) => ({ Bip001_Spine1: 1 - 0.5 * down, Bip001_Spine: 0.5 * down })
    const cloth = bowEnd({
      color,
      width: (down) => mix(0.03, 0.044, down),
      place: at,
      weigh,
      uv: (u, v) => [u, v],
    })
    return join(
      // Their pale hems tell that they are ribbons, also where one sees only an end. The side to her has the colour of her own
      // hair's tips: between them a dark or a bright one would be a torn scrap.
      map(cloth, ({ at: [x, y, z], uv, color }) => {
        if (z - round(x, y) > (side ? -0.07 : -0.077) + 0.0005) return { color: rgb(blend(second, main, 0.3)) }
        return { color: Math.abs(uv![0] - 0.5) > 0.48 ? (color!.map((x) => mix(x, 1, 0.6)) as Vec3) : color! }
      }),
      charm(
        spot(at(0.8, 0, 0.0085), [0, 0, -1], weigh(0.8)),
        'star',
        { ...palette, metal: side ? '#ffffff' : accent },
        1.15,
      ),
    )
  })
  return {
    yifu: {
      parts: [
        [top.surface, fabric(sky, main)],
        [inner.surface, fabric(dawn, '#ffd9c0')],
        [outer.surface, fabric(night, main)],
        [puff.surface, fabric(starry(puff.cloth(), 60, main), main)],
        [
          join(
            bound,
            // As dark as all beside it: seen aslant, a golden one would break off at the neckline.
            puffTops(cut, accent, 0.0055),
            puffCuffs(cut, accent, 0.0075),
            beads(top.rim, 0.0028, 0.0105, accent),
            belt(1.012, [top.surface, inner.surface, outer.surface], {
              color: metal,
              edge: '#ffffff',
              wide: 0.007,
              front: (at) => charm(at, 'star', { ...palette, metal: accent }, 2.2),
            }),
            charm(onBody(1.186, 0, 0.008), 'star', { ...palette, metal: accent }, 1.1),
          ),
          SOLID,
        ],
      ],
      covers: [top.cover, under.skirt(1.01, 0.14)],
      chains: inner.chains,
    },
    xiezi: { parts: [[pair(heels.surface, charm(onToe(), 'star', { ...palette, metal: accent }, 0.9)), SOLID]] },
    wazi: {
      parts: [
        [socks({ top: 0.6 }), fabric(starry(new Cloth(SOCK(0.6).area, { px: 800 }), 260).band(0, 0.025, accent), main)],
      ],
      covers: [below(0.6)],
    },
    shoushi: {
      parts: [
        [glove.surface, fabric(dusk, main)],
        [join(...glove.edges.map((rim) => piping(rim, 0.003, accent))), SOLID],
      ],
      covers: [glove.cover],
    },
    beibu: { parts: [[join(wished, ...trails), SOLID]] },
  }
}
