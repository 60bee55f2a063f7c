import { cut, both, join, lerp3, map, smooth } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  LIGHT, LINEN, above, below, belt, besideBraces, bib, blouse, button, Cloth, fabric, MOTIFS, onBody, onToe,
  overShoulder, pair, pieceOf, piping, puffCuffs, rgb, ribbonOn, roundCollar, roundNeck, shift, shoe, Skirt, SLEEVES, sleeves,
  SOCK, sockFrill, socks, SOLID, strap, strapsOn, under, underCollar, within,
} from '../kit'
import type { Brush, Garment, Spot } from '../kit'

export const theme: Theme = {
  id: 'zqk_024',
  name: 'Sunflower Picnic',
  chinese: '向日葵野餐',
  mood: 'a checked blanket in the tall yellow field',
  parts: { number: 13, quality: 1, styles: ['bright', 'lively'] },
  palette: {
    main: '#ffd84a',
    second: '#5aa0e8',
    accent: '#7cc25a',
    pale: '#fffbe0',
    deep: '#b8761c',
    metal: '#ffe08a',
  },
  motif: 'sunflower',
  silhouette: 'pinafore',
  length: 'knee',
  hair: 'pony',
  hairColor: 'honey',
  headwear: 'none',
  pieces: ['toufa', 'ershi', 'jingshi', 'yifu', 'xiezi', 'wazi'],
}

/** A checked pinafore over a white blouse, sunflowers along the hem, straps that cross on the back. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale, deep } = palette
  const top = blouse(roundNeck(), { collared: true })
  const linen = top.cloth().ground(LINEN).folds(4, main, 0.1)
  const puff = sleeves({ rows: SLEEVES.puff, gathers: 12, lines: 7, repeat: 3 })

  const dress = new Skirt({
    name: 'picnic',
    top: 1.0135,
    rows: '0 0 0, .2 .065 .08, .55 .135 .23, 1 .215 .43',
    rolled: 0.025,
    folds: 16,
    depth: 0.016,
    columns: 128,
    lines: 10,
    repeat: 4,
    jitter: 0.05,
    // Calmer at the hem, whose far side is seen below a lifted knee.
    taut: (_angle, share) => 0.5 * smooth(0.5, 1, share),
  })
  const sun = (g: Brush) => MOTIFS.sunflower(g, { ...palette, main: '#ffc21a' })
  const leaf = (g: Brush) => MOTIFS.leaf(g, { ...palette, main: accent })
  // White ones are shaded more than all beside them: in the folds they would be grey, with bright rims.
  const cream = '#fff8cb'
  const checks = dress.cloth(1000).ground(cream).gingham(main, 0.026, 0.75)
  checks.band(0.8, 1, second).line(0.8, 0.008, '#ffffff')
  // A sunflower on the crest of each fold: in a valley, half of it would be missing.
  for (const fold of [0, 1, 2, 3]) {
    const x = dress.crest(fold, 0.905)
    for (const side of [1, -1])
      checks.stamp(x + (side * 0.041) / dress.area.wide(0.905), 0.912, 0.0185, leaf, side * 1.25)
    checks.stamp(x, 0.905, 0.033, sun)
  }
  const front = bib({ top: 0.056, waist: 0.053, high: 1.168, low: 1.006 })
  const bibCloth = front.cloth().ground(cream).gingham(main, 0.022, 0.75)
  const straps = overShoulder(0.046, 1.155, 1.02, { cross: 0.09, lean: 0.01, straight: true })
  const linens = [top.surface, front.surface]
  // They end under the belt's upper half: further down, their corners would come through it.
  const braces = map(
    cut(
      strapsOn(straps, linens, (on) => ribbonOn(on, 0.0115, { color: main })),
      within(above(1.0175), underCollar),
    ),
    // Both sides lie in the shade, or one would be a flat stripe wherever light falls on it.
    ({ uv, color }) => ({ color: lerp3(color!, rgb(deep), 0.35 * Math.abs(2 * uv![1] - 1) ** 2) }),
  )
  const sewnSun = (at: Spot, size = 1) => [
    ...[36, 0].map((turn, i) =>
      button(shift(at, [0, 0, i * 0.0015 * size], turn), {
        shape: 'flower',
        size: (i ? 0.0159 : 0.0185) * size,
        color: i ? '#ffc21a' : '#f5a512',
        dome: i ? 0.2 : 0.06,
      }),
    ),
    button(shift(at, [0, 0, 0.004 * size]), { size: 0.0085 * size, color: '#8a5326', dome: 0.3 }),
  ]

  const shoes = shoe({
    top: 'slipper',
    color: '#c98a52',
    sole: '#f0d9a8',
    // Of the hem's blue: pale straw would be grey in its own shade.
    tread: second,
    heel: 'flat',
    thick: 0.012,
    grow: 0.0085,
    gap: 0.0064,
    edgeGap: 0.0044,
    rimSize: 0.0028,
    rim: '#e8b878',
  })
  const ankle = new Cloth(SOCK(0.15).area).ground('#ffffff').ribs(0, '#ffffff')
  const sock = socks({ top: 0.15, gap: 0.0031 })
  return {
    yifu: {
      parts: [
        [join(top.surface, puff.surface), fabric(linen, LINEN, { shadowColor: [0.9, 0.91, 1], shadowIntensity: 0.62 })],
        [dress.surface, fabric(checks, main, { shadowColor: [0.98, 0.88, 0.68] })],
        [front.surface, fabric(bibCloth, main)],
        [
          join(
            roundCollar({ color: '#ffffff', edge: second, wide: 0.026, gap: 0.013, over: [top.surface, puff.surface] }),
            braces,
          ),
          LIGHT,
        ],
        [
          join(
            puffCuffs(SLEEVES.puff, second),
            cut(piping(pieceOf(front.rim, above(1.02)), 0.002, second), besideBraces(0.0402, 1.1345)),
            belt(1.011, [top.surface, dress.surface, front.surface, braces], {
              color: second,
              edge: '#ffffff',
              thick: 0.0026,
            }),
            ...sewnSun(onBody(1.09, 0, 0.0165), 1.3),
            both(button(onBody(1.152, 0.62, 0.0128), { size: 0.0075, color: deep, corners: 16 })),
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
            strap(0.008, '#c98a52', { width: 0.006, gap: 0.0037, thick: 0.012 }),
            ...sewnSun(onToe(0.0058, 0.067), 0.68),
          ),
          SOLID,
        ],
      ],
    },
    wazi: {
      parts: [
        [sock, fabric(ankle, pale)],
        [sockFrill(sock), SOLID],
      ],
      covers: [below(0.15)],
    },
  }
}
