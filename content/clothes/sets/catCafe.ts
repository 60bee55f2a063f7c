import { add3, clamp, cross3, curve, cut, grid, join, mix, mixWeights, smooth, unit } from '../../doll'
import type { Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  above, alpha, apronFrill, backBow, belt, bib, blend, blouse, bow, charm, Cloth, fabric, flower, LIGHT, lump, MOTIFS, onBody,
  onToe, overShoulder, pair, pieceOf, piping, puffCuffs, rgb, roundCollar, roundNeck, shift, shoe,
  Skirt, SLEEVES, sleeves, SOLID, spot, strap, strapsOn, strip, tail, tinted, under, underCollar, WAIST, within,
} from '../kit'
import type { Brush, Garment, Seam } from '../kit'

export const theme: Theme = {
  id: 'zqk_023',
  name: 'Cat Café',
  chinese: '猫咪咖啡',
  mood: 'cocoa, cream and a purr under the table',
  parts: { number: 12, backNumber: 12, quality: 2, styles: ['sweet', 'lively'] },
  palette: {
    main: '#8a5a44',
    second: '#fff1dc',
    accent: '#ff8fa0',
    pale: '#fff9f0',
    deep: '#4f2f28',
    metal: '#ffcf80',
  },
  motif: 'cat',
  silhouette: 'maid',
  length: 'knee',
  hair: 'bob',
  hairColor: 'cocoa',
  headwear: 'catears',
  pieces: ['toufa', 'toushi', 'ershi', 'yifu', 'xiezi', 'beibu'],
}

/** Cocoa dress with a cream apron whose bib has ears; a tail with a bell behind the apron's bow. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, deep, metal } = palette
  // Its neck stays below the collar, in which brown scraps would show.
  const neck = roundNeck(0.048, -0.2)
  const top = blouse((at) => Math.max(neck(at), at[2] < -0.02 ? 1.272 - at[1] : -1), { collared: true })
  const cocoa = top
    .cloth()
    .ground(main, blend(main, deep, 0.3))
    .folds(3, main, 0.16)
  for (const y of [0.42, 0.52, 0.62]) cocoa.stamp(0, y, 0.006, (g) => flower(g, second, accent))
  // Its gathers run into the cuff: seen from her hand, a smooth end would be a flat disk.
  const puff = sleeves({
    rows: '-.034 .003 0, -.03 .015 0, -.016 .0285 0, .01 .045 .0004, .045 .054 .0026, .085 .047 .0034, .099 .039 .003, .1045 .031 .0008, .108 .0275 0',
    gathers: 14,
    columns: 56,
    lines: 12,
    repeat: 7,
  })
  const gathered = puff
    .cloth(2200)
    .ground(main, main, blend(main, deep, 0.15))
    .sheen('#ffffff', 0.7, 0.1, 0.45)
  for (const valley of [0, 0.5, 1])
    for (const [wide, from] of [
      [0.2, 0.55],
      [0.13, 0.64],
      [0.07, 0.72],
    ] as const)
      gathered.shape(`${valley - wide} 1.02, ${valley} ${from}, ${valley + wide} 1.02`, alpha(deep, 0.2))

  const dress = new Skirt({
    name: 'cat',
    top: 1.01,
    rows: '0 0 0, .15 .06 .05, .5 .13 .2, 1 .2 .42',
    folds: 18,
    depth: 0.012,
    columns: 126,
    lines: 10,
    repeat: 6,
    jitter: 0.05,
    rolled: 0.025,
    // Calmer at the hem, whose far side is seen below a lifted knee: beside her, deep folds would break its
    // stripes into steps.
    taut: (_angle, share) => 0.82 * smooth(0.5, 1, share),
  })
  const paw = (color: string) => (g: Brush) => {
    g.fillStyle = color
    for (const [x, y, r] of [
      [0, 4, 5.4],
      [-7, -2, 2.6],
      [-2.6, -6.4, 2.8],
      [2.6, -6.4, 2.8],
      [7, -2, 2.6],
    ]) {
      g.beginPath()
      g.arc(x!, y!, r!, 0, 7)
      g.fill()
    }
  }
  const latte = dress
    .cloth()
    .ground(main, main, blend(main, deep, 0.25))
    .folds(3, main, 0.16)
  // On the crests of the folds: in a valley, half a paw would be missing.
  for (const fold of [0, 1, 2])
    for (const [row, high] of [0.54, 0.67, 0.8].entries()) {
      const y = high + [0, 0.045, 0.02][fold]!
      latte.stamp(dress.crest(fold, y), y, 0.0125, paw(blend(main, second, 0.35)), (fold + row) % 2 ? 0.3 : -0.3)
    }
  latte.line(0.93, 0.009, second).line(0.965, 0.004, accent)
  const apron = new Skirt({
    on: dress,
    top: 1.012,
    rows: '0 .001 0, .15 .061 .05, .5 .124 .18, 1 .168 .31',
    gap: 0.0125,
    folds: 18,
    depth: 0.008,
    jitter: 0.05,
    columns: 54,
    repeat: 1,
    between: [-0.95, 0.95],
    // Its corners are round: pointed ones would stick out beside her. Above them it bends where the skirt does, which would
    // come through its sides.
    round: (angle, down) => 1 - 0.4 * down * (1 - Math.sqrt(1 - clamp((Math.abs(angle) - 0.45) / 0.505) ** 2)),
    // Shallow folds beside the cat, too: seen from her side, deep ones would tear its scallops into steps. None at its
    // sides, whose corners would stick out as points.
    taut: (angle, share) =>
      mix(
        0.35,
        1,
        Math.max(
          smooth(0.62, 0.36, Math.hypot(angle, 1.5 * (share - 0.58))),
          0.7 * smooth(0.55, 0.75, Math.abs(angle)),
        ),
      ),
  })
  // Plain: beside her one sees the inner side of the apron, and there half a cat would be a stain.
  const lined = new Skirt({ ...apron.options, gap: 0.011, color: '#f6e4ea' })
  const cream = apron.cloth(1100).ground('#ffffff', second).folds(3, accent, 0.07).scallops(9, 0.018, accent, '#ffffff')
  // White at its sides, where the last scallops' line would come and go along the frill.
  cream.stripes(1, '#ffffff', 0.02).stripes(1, '#ffffff', 0.02, 0.98)
  cream
    .stamp(0.5, 0.62, 0.046, (g) => MOTIFS.cat(g, palette))
    .stamp(0.2, 0.72, 0.018, paw(accent), -0.3)
    .stamp(0.8, 0.72, 0.018, paw(accent), 0.3)
  const front = bib({ top: 0.05, waist: 0.05 })
  const white = new Cloth({ wide: () => 0.1, long: 0.05 })
    .ground('#ffffff')
    .line(0.17, 0.0024, accent)
    .line(0.83, 0.0024, accent)
  const tuckedIn = ({ knots, ...rest }: Seam): Seam => ({
    ...rest,
    knots: knots.map((knot) => ({
      ...knot,
      at: add3(knot.at, knot.normal, -0.0065 * smooth(1.056, 1.028, knot.at[1]) * smooth(0, 0.02, knot.at[2])),
    })),
  })
  const straps = overShoulder(0.05, 1.02, 1.02, { cross: 0.02, step: 0.0145, straight: true })
  // They end at the belt, which they would spread; in front they lie down towards it, or their ends would stand off.
  const bands = cut(
    strapsOn(
      straps,
      [top.surface, puff.surface, front.surface],
      (on) =>
        strip(tuckedIn(on), '-.0115 -.0045, -.0108 .0014, -.003 .0026, .005 .0026, .0128 .0014, .0135 -.0045', {
          repeat: 6,
          crossing: 0.97,
        }),
      { wide: 0.013 },
    ),
    within(above(1.032), underCollar),
  )

  const shoes = shoe({ color: deep, sole: main, rim: main, gap: 0.005, edgeGap: 0.0032 })
  const bowTie = backBow('catbow', { size: 0.09, color: '#ffffff', long: 0.13, gap: 0.066, away: 0.12 })
  // From under the bow's loop it leads aside, beside its ribbons, and curls up there: straight back, one would see it end on,
  // as a stump.
  const curl: Vec3[] = [
    [0.051, 0.983, -0.068],
    [0.086, 0.97, -0.108],
    [0.129, 0.98, -0.152],
    [0.172, 1.025, -0.195],
    [0.198, 1.09, -0.225],
    [0.202, 1.164, -0.24],
    [0.172, 1.228, -0.245],
  ]
  const { chain, weigh } = tail('beibu_cat', 'Bip001_Hips', curl)
  const last = curl.length - 1
  /** Each bone carries the middle of its part, and evenly gives way to the next: a swinging tail has no bumps at its joints. */
  const furred = (place: number) => {
    const from = Math.max(0, place - 0.5)
    return weigh(from / last)
  }
  // It begins within the loop, which hides its end from all sides, and leaves that below its edge: through its front, it would
  // seem stuck on. And it is led on past its tip, before which it would straighten.
  const path = curve([[-0.5, 0.031, 1.006, -0.06], ...[...curl, [0.105, 1.262, -0.248]].map((p, i) => [i, ...p])])
  const on = (place: number) => path(place).slice(1) as Vec3
  // Darker than any skin, or it would be a third arm. Striped only above its bend: seen end on, a stripe there looked like
  // the end of another tail. Where a colour ends there are two rings of points, which keep that edge sharp.
  const stripes = [0.55, 0.598, 0.75, 0.798, 0.872]
  const caramel = blend(main, metal, 0.55)
  const colorAt = (v: number) =>
    [deep, caramel, deep, caramel, deep, second][stripes.filter((edge) => edge < v).length]!
  /** Its colours end in tufts. */
  const tuft = (u: number, v: number) =>
    (Math.round(u * 14) % 2 ? 0.011 : -0.011) *
    Math.max(...stripes.map((edge) => smooth(0.04, 0.001, Math.abs(v - edge))))
  const rings = [
    // They lie closer towards the tip, or that would be a torn corner.
    ...Array.from({ length: 41 }, (_, i) => 1 - (1 - i / 40) ** 1.4),
    ...stripes.flatMap((edge) => [edge - 0.0005, edge + 0.0005]),
  ].sort((a, b) => a - b)
  const fur = grid(
    // Round also at its lower bend, which is seen end on from behind.
    14,
    rings.length - 1,
    (u, share) => {
      const ring = rings[Math.round(share * (rings.length - 1))]!
      const v = ring + tuft(u, ring)
      const place = v * last - 0.5 * smooth(0.15, 0, v)
      const at = on(place)
      const along = unit(add3(on(Math.min(last, place + 0.1)), on(place - 0.1), -1))
      const side = unit(cross3(along, [1, 0, 0]))
      // Its root is slim enough to stay under a ribbon.
      const r =
        mix(0.005, mix(0.016, 0.0195, smooth(0.7, 0.86, v)), smooth(0.01, 0.25, v)) *
        Math.min(1, Math.sqrt(Math.max(0, 1.001 - v)) * 2.6)
      const angle = u * Math.PI * 2
      return {
        at: add3(add3(at, side, Math.cos(angle) * r), cross3(along, side), Math.sin(angle) * r),
        weights: mixWeights(WAIST, furred(place), smooth(-0.2, 0.9, place)),
        color: rgb(colorAt(ring)),
      }
    },
    { round: true },
  )
  // A ribbon with a bell looks the same from all sides; a bow would be a lump from hers.
  const tied = spot(on(4.1), [0, -0.38, -1], furred(4.1))
  return {
    yifu: {
      parts: [
        [top.surface, fabric(cocoa, main)],
        [puff.surface, fabric(gathered, main)],
        [dress.surface, fabric(latte, main)],
        [join(apron.surface), fabric(cream, second)],
        [bands, fabric(white, second)],
        [roundCollar({ color: '#ffffff', edge: accent, gap: 0.0148, over: [top.surface, puff.surface] }), LIGHT],
        [
          join(
            lined.surface,
            // Without it, the apron was a board to who looks from beside her.
            apronFrill(apron, dress.surface, { width: 0.0175, out: 0.0155 }),
            puffCuffs(SLEEVES.bigPuff, '#ffffff'),
            tinted(front.surface, '#ffffff'),
            // Beside its upper edge it would come through the lace.
            cut(piping(pieceOf(front.rim, above(1.168)), 0.002, accent), ([x]) => 0.0458 - Math.abs(x)),
            belt(1.012, [top.surface, dress.surface, apron.surface, front.surface], { edge: accent }),
            bow(onBody(1.235, 0, 0.014), { size: 0.034, color: accent, tails: 1 }),
            lump(onBody(1.229, 0, 0.0185), { size: [0.0075, 0.0075, 0.0075], color: metal }),
            charm(onBody(1.105, 0, 0.014), 'cat', palette, 1.7),
          ),
          SOLID,
        ],
      ],
      covers: [top.cover, under.skirt(1.01, 0.68)],
      chains: dress.chains,
    },
    xiezi: {
      parts: [
        [
          pair(
            shoes.surface,
            strap(0.012, deep, { gap: 0.0014, over: 0.002 }),
            bow(onToe(0.0065, 0.062), { size: 0.015, color: accent, tails: 0 }),
          ),
          SOLID,
        ],
      ],
    },
    beibu: {
      parts: [
        [
          join(
            bowTie.surface,
            fur,
            lump(tied, { size: [0.0178, 0.0085, 0.0178], edge: 0.6, color: accent }),
            bow(shift(tied, [0, 0.004, 0.0155]), { size: 0.042, color: accent, tails: 0 }),
            lump(shift(tied, [0, -0.014, 0.0305]), { size: [0.0155, 0.0155, 0.0155], color: metal }),
          ),
          SOLID,
        ],
      ],
      chains: [...bowTie.chains, chain],
    },
  }
}
