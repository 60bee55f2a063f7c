import { add3, both, cut, join, map, mix, smooth, unit } from '../../doll'
import type { Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  above, alpha, aroundLeg, ball, below, besideBraces, bib, blend, bow, button, Cloth, crewNeck, edges, fabric, lump, onBody, onToe,
  overShoulder, pair, pieceOf, piping, puffCuffs, ribbonOn, rod, roundToe, strip, shell, shift, shifted, shoe, SLEEVES, strapsOn, stripedBlouse, sleeveCords, sleeves, SOCK,
  socks, SOFT_SHADE, SOLID, spot, sunkOnCrest, tinted, trousers, under, BOW, tiedBelt,
} from '../kit'
import type { Garment } from '../kit'

export const theme: Theme = {
  id: 'zqk_028',
  name: 'Bunny Hop',
  chinese: '蹦蹦兔',
  mood: 'fluffy ears and a carrot in the pocket',
  parts: { number: 15, quality: 1, styles: ['lively', 'sweet'] },
  palette: {
    main: '#e9d4ff',
    second: '#ffffff',
    accent: '#ff9d4a',
    pale: '#fff8ff',
    deep: '#9a6fd0',
    metal: '#ffe0b0',
  },
  motif: 'bunny',
  silhouette: 'overall',
  length: 'short',
  hair: 'pixie',
  hairColor: 'peach',
  headwear: 'bunnyears',
  pieces: ['toufa', 'toushi', 'yifu', 'xiezi', 'wazi'],
}

const HEM = 0.745

/** Short overalls with a bunny on the bib and a carrot in the pocket, a striped shirt, a pompom tail. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, accent, pale, deep } = palette
  const shirt = stripedBlouse(crewNeck(), 0.005)
  const stripes = shirt.cloth().ground('#ffffff')
  for (let i = 0; i < 9; i++) stripes.line(0.08 + i * 0.11, 0.012, '#ffc2dc')
  const short = sleeves({ rows: SLEEVES.puff, gathers: 10, lines: 11, repeat: 1, slanted: true })
  const striped = short.cloth().ground('#ffffff')
  for (const y of [0.14, 0.33, 0.52, 0.71, 0.9]) striped.line(y, 0.013, '#ffc2dc')

  const wrap = aroundLeg(0.7, 1.02, 0.42)
  // Close at her hips, a little wider at each hem; less between her legs, where both sides would run into each other.
  const easy = ([x, y]: Vec3) => 0.002 + 0.007 * smooth(0.88, 0.75, y) * smooth(0.03, 0.1, Math.abs(x))
  const relaxed = trousers('relaxed', 0)
  const shorts = shell({ loose: relaxed, keep: [below(1.015), above(HEM)], gap: easy, wrap })
  // Half of it ends where its seam is sewn: only in front, for behind it would glint like a thread that her tail hangs on.
  const [half] = edges(cut(shorts, ([x]) => x))
  const middle = map(
    piping(
      shifted(
        pieceOf(half!, ([x, y, z]) => Math.min(0.004 - Math.abs(x), y - 0.787, 1.014 - y, z - 0.01)),
        0,
        0.0009,
      ),
      0.0016,
      // Fainter it would be a loose thread.
      blend(main, deep, 0.75),
    ),
    // As much with one leg as with the other, or it would waver.
    ({ at: [, y, z] }) => ({ weights: relaxed.weigh!([0, y, z]) }),
  )
  const cotton = new Cloth(wrap.area, { px: 1100 }).ground(main, main, blend(main, deep, 0.15)).folds(3, main, 0.14)
  // Soft folds below the waist.
  for (const x of [0.22, 0.34, 0.47, 0.6, 0.72])
    for (const wide of [0.01, 0.015, 0.02, 0.025, 0.03])
      cotton.shape(
        `${x - wide} -.05, ${x + wide} -.05, ${x + wide * 0.5} ${0.3 - 6 * wide}, ${x} ${0.46 - 7 * wide}, ${x - wide * 0.5} ${0.3 - 6 * wide}`,
        alpha(deep, 0.045),
        { soft: true },
      )
  cotton.stitches('.5 0, .5 1', '#ffffff')
  // On the thigh: further up it would be crushed whenever she lifts a leg.
  cotton.stamp(0.33, 0.62, 0.028, (g) => {
    for (const [color, x, y, wide, high, turn] of [
      ['#6cc06a', -2.6, -18, 1.3, 4, -0.5],
      ['#6cc06a', 2.6, -18, 1.3, 4, 0.5],
      ['#6cc06a', 0, -19, 1.4, 4.4, 0],
      [accent, 0, -10, 4.6, 6.4, 0],
    ] as const) {
      g.fillStyle = color
      g.beginPath()
      g.ellipse(x, y, wide, high, turn, 0, 7)
      g.fill()
    }
    g.fillStyle = blend(main, deep, 0.16)
    g.strokeStyle = '#ffffff'
    g.lineWidth = 1.2
    g.beginPath()
    g.roundRect(-9, -9, 18, 18, [1, 1, 6, 6])
    g.fill()
    g.stroke()
  })
  const front = bib({ top: 0.046, waist: 0.054, high: 1.165, low: 1.013, gap: 0.0125 })
  const bibCloth = front.cloth().ground(main).stitches('0 .07, .2 .07', '#ffffff')
  const back = shell({
    keep: [
      ([x, y, z]) => (z < 0 ? Math.min(0.062 - Math.abs(x) * mix(1, 2.2, (y - 1) / 0.1), 1.085 - y, y - 1.013) : -1),
    ],
    gap: 0.0125,
  })
  const cuffs = edges(shorts).filter(({ knots }) => knots[0]!.at[1] < 0.8)
  const straps = overShoulder(0.04, 1.166, 1.043, { cross: 0.02, over: 0.063 })
  // Deeper than the overalls: in full light as pale as those, they would be lost on the white shirt.
  const braces = strapsOn(straps, [shirt.surface, short.surface, front.surface, back], (on) =>
    ribbonOn(on, 0.0105, { color: blend(main, deep, 0.3) }),
  )

  // The bib is a bunny's face; its ears run up the straps.
  const face = onBody(1.08, 0, 0.014)
  const bunny = [
    lump(face, { size: [0.046, 0.038, 0.01], color: '#ffffff', sides: 18 }),
    ...[1, -1].flatMap((side) => [
      lump(shift(face, [side * 0.022, 0.05, -0.001], side * -9), { size: [0.012, 0.031, 0.0065], color: '#ffffff' }),
      lump(shift(face, [side * 0.022, 0.05, 0.004], side * -9), { size: [0.0062, 0.022, 0.0035], color: '#ffb3cf' }),
      lump(shift(face, [side * 0.017, 0.004, 0.0085]), { size: [0.0042, 0.0058, 0.002], color: '#4a3048', sides: 10 }),
      ball(face.put([side * 0.0158, 0.0065, 0.0105]), 0.0012, face.weights, '#ffffff'),
      lump(shift(face, [side * 0.029, -0.009, 0.006]), { size: [0.0075, 0.0048, 0.002], color: '#ffb3cf', sides: 10 }),
    ]),
    lump(shift(face, [0, -0.006, 0.0095]), { size: [0.0034, 0.0026, 0.002], color: '#ff7fa8', sides: 8 }),
    rod(face, '0 -.009 .01, 0 -.013 .0098, -.005 -.0165 .009', 0.0009, '#4a3048', 4),
    rod(face, '0 -.013 .0098, .005 -.0165 .009', 0.0009, '#4a3048', 4),
  ]

  const boots = shoe({
    top: 'ankle',
    gap: 0.0095,
    edgeGap: 0.0065,
    heel: 'flat',
    thick: 0.012,
    grow: 0.011,
    color: '#f6edfc',
    sole: main,
    rim: '#ffd0e2',
    rimSize: 0.005,
  })
  // The toe is a bunny's face, in front of where the boot creases on tiptoe.
  const snout = onToe(0.0108, 0.078)
  // Its ears lie on the instep: straight ones stood off it to who looks from beside her.
  const ear = (side: number) =>
    roundToe(
      lump(shift(spot([0.051, 0, 0.0135], [0, 1, 0], {}, [0, 0, -1]), [side * 0.008, 0, 0], side * -7), {
        size: [0.0047, 0.0165, 0.0038],
        color: '#ffb3cf',
      }),
      0.0098,
      1,
    )
  const fluffy = new Cloth(SOCK(0.34).area).ground('#ffffff', pale)
  for (let i = 0; i < 4; i++) fluffy.line(0.08 + i * 0.1, 0.014, i % 2 ? '#ffc2dc' : main)
  // Tufts all over a ball, one turned on from the other.
  const behind = spot([0, 0.91, -0.096], [0, 0, -1], { Bip001_Pelvis: 1 })
  const pompom = Array.from({ length: 22 }, (_, i) => {
    const [out, angle] = [1 - (i + 0.5) / 14, i * 2.4]
    const across = Math.sqrt(1 - out * out)
    const size = 0.0175 + 0.0025 * Math.sin(i * 4)
    const tuft = lump(shift(behind, [Math.sin(angle) * across * 0.021, Math.cos(angle) * across * 0.021, out * 0.02]), {
      size: [size, size, size],
      sides: 12,
    })
    // Half in the light of the whole ball: each in its own, they would be hard pebbles.
    return map(tuft, ({ at, normal }) => ({ normal: unit(add3(normal, unit(add3(at, behind.put([0, 0, 0]), -1)))) }))
  })
  const sash = tiedBelt(1.0205, [shirt.surface, shorts, front.surface, back], {
    color: main,
    edge: '#ffffff',
    back: (at) => bow(at, { size: 0.075, color: '#ffc2dc', tails: 0 }),
  })
  return {
    yifu: {
      parts: [
        [shirt.surface, fabric(stripes, '#ffd9e8', SOFT_SHADE)],
        [short.surface, fabric(striped, '#ffd9e8')],
        [shorts, fabric(cotton, main)],
        [front.surface, fabric(bibCloth, main)],
        [
          join(
            tinted(back, main),
            braces,
            puffCuffs(SLEEVES.puff, main),
            sleeveCords(short.surface, '#ff93b3'),
            // Eased less, or her skin shows below it at the throat.
            piping(sunkOnCrest(edges(shirt.surface, 0.0085, 1)[0]!, 0.0009), 0.0026, '#ff8fbd'),
            both(button(onBody(1.15, 0.59, 0.017), { size: 0.009, color: accent })),
            cut(piping(pieceOf(front.rim, above(1.031)), 0.0022, '#ffffff'), besideBraces(0.0385, 1.1425)),
            middle,
            // Close to the cloth, or its upper edge would stand off as a corner beside her thigh.
            ...cuffs.map((rim) =>
              strip(rim, '-.003 .0017, .0103 .0025, .0205 .003', { color: '#ffffff', wave: 0.003, count: 75 }),
            ),
            ...bunny,
            sash.band,
            ...pompom,
          ),
          SOLID,
        ],
        [sash.bow, BOW],
      ],
      covers: [shirt.cover, under.skirt(1.01, HEM)],
    },
    xiezi: {
      parts: [
        [
          pair(
            boots.surface,
            ear(1),
            ear(-1),
            ...[1, -1].map((side) =>
              // So far apart that each is an eye from beside her, too: close together, both were a speck there.
              lump(onToe(0.0102, 0.073, side * 0.0098), {
                size: [0.0037, 0.005, 0.0018],
                color: '#4a3048',
                sides: 8,
              }),
            ),
            lump(snout, { size: [0.004, 0.003, 0.0022], color: '#ff7fa8', sides: 8 }),
          ),
          SOLID,
        ],
      ],
      covers: [below(0.09)],
    },
    wazi: { parts: [[socks({ top: 0.34, gap: 0.0025, sag: 0.002 }), fabric(fluffy, pale)]], covers: [below(0.34)] },
  }
}
