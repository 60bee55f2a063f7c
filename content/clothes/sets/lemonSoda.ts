import { both, cut, grid, join } from '../../doll'
import type { Surface, Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  above, bangle, below, belt, bib, blend, button, charm, Cloth, endingUnder, fabric, lining, lump, MOTIFS, onBack,
  onPrint, onToe, overShoulder, pair, pieceOf, piping, plate, rgb, ribbonOn, rod, roundNeck, scaled, shift, shoe, Skirt,
  sleeveCords, sleeves, SLEEVES, SOCK, sockFrill, socks, SOLID, strap, strapsOn, stripedBlouse, under, pearls, waistBow,
} from '../kit'
import type { Brush, Garment, Seam } from '../kit'

export const theme: Theme = {
  id: 'zqk_020',
  name: 'Lemon Soda',
  chinese: '柠檬汽水',
  mood: 'ice cubes, straws and a beach at noon',
  parts: { number: 9, backNumber: 9, quality: 5, styles: ['bright', 'lively'] },
  palette: {
    main: '#fff06a',
    second: '#5fd8e8',
    accent: '#ff9f4a',
    pale: '#fffde0',
    deep: '#c0a010',
    metal: '#fff0b0',
  },
  motif: 'lemon',
  silhouette: 'overall',
  length: 'short',
  hair: 'sidepony',
  hairColor: 'lemon',
  headwear: 'band',
  pieces: ['toufa', 'toushi', 'jingshi', 'yifu', 'xiezi', 'wazi', 'shoushi', 'beibu'],
}

/** A dungaree skirt full of lemon slices, a sailor-striped shirt, ice-cube beads and a lemon to carry. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent } = palette
  const shirt = stripedBlouse(roundNeck(0.052), 0.0045)
  const stripes = shirt.cloth().ground('#ffffff')
  // None runs through her armpits, or a lifted arm would draw it up into a spike.
  for (let i = 0; i < 10; i++) stripes.line(0.072 + i * 0.1, 0.01, second)
  const short = sleeves({ rows: SLEEVES.short, gathers: 6, lines: 8, repeat: 1, slanted: true })
  const striped = short.cloth(2000).ground('#ffffff')
  for (const y of [0.17, 0.41, 0.65, 0.89]) striped.line(y, 0.0145, second)

  const skirt = new Skirt({
    name: 'soda',
    top: 1.012,
    rows: '0 0 0, .28 .053 .082, 1 .123 .29',
    rolled: 0.025,
    gap: 0.008,
    folds: 9,
    depth: 0.008,
    columns: 99,
    lines: 9,
    repeat: 3,
    squash: 0.9,
  })
  const slice = (g: Brush) => MOTIFS.lemon(g, { ...palette, main: '#ffd21f', pale: '#fffbe0' })
  // In one stamp, or on a row of another width the leaves would lie between the slices.
  const withLeaf = (g: Brush) => {
    slice(g)
    g.translate(-1, 12.5)
    g.rotate(0.5)
    g.scale(0.42, 0.42)
    MOTIFS.leaf(g, { ...palette, main: '#8fd06a' })
  }
  const whole = (g: Brush) => {
    for (const [color, x, y, wide, high] of [
      ['#ffca1c', 0, 0, 6.6, 8.2],
      ['#ffca1c', 0, 7.8, 2.3, 2.4],
      ['#fffbe0', -2.6, -2.4, 1.3, 2.9],
    ] as const) {
      g.fillStyle = color
      g.beginPath()
      g.ellipse(x, y, wide, high, 0, 0, 7)
      g.fill()
    }
    g.translate(3, -9)
    g.rotate(1)
    g.scale(0.45, 0.45)
    MOTIFS.leaf(g, { ...palette, main: '#8fd06a' })
  }
  const lemon = skirt.cloth(1100).ground(main, blend(main, '#ffd21f', 0.35))
  lemon.pattern(withLeaf, { rows: 2, from: 0.23, to: 0.765, size: 0.027, gap: 0.085, turn: 0.5 })
  // Tall ones between them, where a lifted thigh presses the cloth together: that only makes them round.
  lemon.pattern(whole, { rows: 1, from: 0.49, to: 0.49, size: 0.027, gap: 0.085 })
  lemon.line(0.95, 0.012, '#ffffff').stitches('0 .91, 1 .91', accent, 0.0024)
  const front = bib({
    top: 0.056,
    waist: 0.054,
    high: 1.16,
    low: 1.016,
    gap: 0.0075,
  })
  const bibCloth = front
    .cloth()
    .ground(main)
    .stitches('0 .06, .25 .06', accent, 0.0024)
    .stamp(0, 0.42, 0.025, (g) => {
      g.scale(1.25, 1)
      slice(g)
    })
  const buttoned = onPrint(front.surface, [0.2, 0.862])
  const straps = overShoulder(0.0385, 1.152, 1.022, { cross: 0.09, over: 0.063, straight: true })
  // In front they are buttoned on the bib; behind they end at the belt, over which they would stand.
  const flat = (on: Seam) => ribbonOn(endingUnder(on), 0.0105, { color: main, high: 0.0014 })
  const braces = cut(
    strapsOn(straps, [shirt.surface, short.surface, front.surface], flat, { out: 0.0019 }),
    above(1.0305),
  )

  const sandals = shoe({
    top: 'slipper',
    heel: 'flat',
    thick: 0.022,
    open: 0.02,
    grow: 0.006,
    gap: 0.005,
    color: second,
    sole: '#f0dcae',
    // Pale yellow would be brown in its own shade.
    tread: second,
    rim: null,
  })
  const ankle = new Cloth(SOCK(0.17).area).ground('#ffffff').line(0.1, 0.01, main).line(0.22, 0.01, second)
  const sock = socks({ top: 0.17, gap: 0.0022 })
  // No wider than her back: beside her waist one would see scraps of it from the front.
  const slab = scaled(onBack(1.145, 0.067), 0.75)
  // A slice on both sides: when she turns, one sees its back.
  const behind = { ...slab, put: ([x, y, z]: Vec3) => slab.put([-x, y, 0.006 - z / 2]) }
  const [carried, inner] = [slab, behind].map((face) => {
    // Rings within its slices keep them under the heart when hair falls over the upper half.
    const rings = face === slab ? [0, 0.03, 0.06, 0.088, 0.088, 0.1, 0.1, 0.118] : [0, 0.088, 0.088, 0.1, 0.1, 0.118]
    return grid(
      42,
      rings.length - 1,
      (u, row) => {
        const i = Math.round(row * (rings.length - 1))
        const r = rings[i]!
        const fromRim = rings.length - i
        const part = Math.abs(((u * 7) % 1) - 0.5) > 0.44
        const slice = part ? '#fffbe0' : blend('#fffbe0', '#ffe27a', r / 0.088)
        return {
          // Full like a cushion: a flat one would vanish between the locks beside it.
          at: face.put([Math.sin(u * 6.2832) * r, Math.cos(u * 6.2832) * r, 0.044 - 0.7 * r ** 2]),
          weights: slab.weights,
          color: rgb(fromRim < 3 ? '#f9c93a' : fromRim < 5 ? '#fffbe0' : slice),
        }
      },
      { round: true },
    )
  }) as [Surface, Surface]
  return {
    yifu: {
      parts: [
        // White in the deep shade of blue cloth, it would look stained.
        [shirt.surface, fabric(stripes, '#eef8ff')],
        [short.surface, fabric(striped, '#eef8ff')],
        // In its own shade yellow cloth would look brown.
        [skirt.surface, fabric(lemon, main, { shadowColor: [0.99, 0.88, 0.66] })],
        [front.surface, fabric(bibCloth, main)],
        [
          join(
            braces,
            piping(shirt.rim, 0.0022, second),
            sleeveCords(short.surface, second),
            lining(SLEEVES.short, blend('#ffffff', second, 0.4)),
            both(
              join(
                button(shift(buttoned, [0, 0, 0.0038]), { size: 0.0085, color: accent, dome: 0.3 }),
                // Full below, or beside her it would float before the bib.
                lump(buttoned, { size: [0.0078, 0.0078, 0.0046], color: accent, sides: 8 }),
              ),
            ),
            piping(pieceOf(front.rim, above(1.026)), 0.0024, '#ffffff'),
            belt(1.014, [shirt.surface, skirt.surface, front.surface], { edge: accent, wide: 0.009 }),
          ),
          SOLID,
        ],
      ],
      covers: [shirt.cover, under.skirt(1.01, 0.8)],
      chains: skirt.chains,
    },
    xiezi: {
      parts: [
        [
          pair(
            sandals.surface,
            // A white band over the edge of its toe cap.
            strap(0.021, '#ffffff', { width: 0.0055, gap: 0.0062, over: 0.0062, thick: 0.022 }),
            charm(onToe(0.006, 0.069), 'lemon', { ...palette, main: '#ffd21f' }, 1),
          ),
          SOLID,
        ],
      ],
    },
    wazi: {
      parts: [
        [sock, fabric(ankle, '#eef8ff')],
        [sockFrill(sock), SOLID],
      ],
      covers: [below(0.17)],
    },
    shoushi: {
      parts: [[pair(pearls(bangle(0.36, 0.003), 0.0078, [second, '#ffffff', main])), SOLID]],
    },
    beibu: {
      parts: [
        [
          join(
            carried,
            inner,
            plate(slab, '.118 .0343, .125 .023, .127 .009, .124 -.003, .118 -.0112', '#f7bf1d', 42),
            rod(slab, '.03 .09 .012, .042 .13 .016, .05 .154 .018, .084 .164 .022', 0.0065, accent, 7),
            lump(shift(slab, [-0.048, 0.122, 0.012], 40), { size: [0.014, 0.034, 0.006], color: '#8fd06a', sides: 8 }),
            button(shift(slab, [0, -0.02, 0.0455]), { size: 0.019, shape: 'heart', color: accent, dome: 0.5 }),
            // Tied to the slice: hung on her waist, it would sink into that whenever she leans.
            waistBow(1.05, 0.09, { size: 0.07, color: accent, tails: 1 }, slab.weights),
          ),
          SOLID,
        ],
      ],
    },
  }
}
