import { clamp, join, map, mix, smooth } from '../../doll'
import type { Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  apronFrill, bangle, BOW, blend, bodice, bow, bowTails, button, Cloth, fabric, frill, heelCap, laces, LIGHT, lining, lump,
  MOTIFS, NECKS, onBack, onBody, pair, piping, rod, roundCollar, shift, shoe, Skirt, sleeves, SOLID, spot, tiedBelt, tinted,
  toe, under,
} from '../kit'
import type { Garment } from '../kit'

export const theme: Theme = {
  id: 'vmr_005',
  name: 'Cherry Pop',
  chinese: '樱桃波普',
  mood: 'dots, gum bubbles and a shiny diner counter',
  parts: { number: 21, backNumber: 16, quality: 4, styles: ['lively', 'sweet'] },
  palette: {
    main: '#e82f4a',
    second: '#ffffff',
    accent: '#3fb8a8',
    pale: '#fff0f0',
    deep: '#8e1028',
    metal: '#e8ecf4',
  },
  motif: 'cherry',
  silhouette: 'pinafore',
  length: 'short',
  hair: 'pony',
  hairColor: 'ink',
  headwear: 'bow',
  pieces: ['toufa', 'toushi', 'jingshi', 'yifu', 'xiezi', 'shoushi', 'beibu'],
}

/** Red with white dots, a collar like whipped cream, checkered tiles along the hem and two cherries to carry. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, deep } = palette
  const dots = (cloth: Cloth, size = 0.0085) =>
    cloth.dots(second, { size, gap: 0.046, rows: Math.round(cloth.area.long / 0.034) })
  const top = bodice(NECKS.vee(1.232, 0.039), { high: 1.29, sleeved: true, collared: true, downArms: 0.046 })
  // The shoulders would stretch a dot into a white scrap.
  const red = top
    .cloth()
    .ground(main, main)
    .dots(second, { size: 0.0065, gap: 0.046, rows: 6, from: 0.26, to: 0.82 })
    // Below the buttons there are none: they would look out beside them.
    .shape('0 -.1, .048 -.1, .048 1.1, 0 1.1', main)
    .shape('0 -.1, .012 -.1, .012 1.1, 0 1.1', deep)
  const skirt = new Skirt({
    name: 'cherry',
    top: 1.01,
    rows: '0 0 0, .15 .065 .05, .5 .155 .17, 1 .255 .32',
    folds: 14,
    depth: 0.02,
    columns: 126,
    lines: 10,
    repeat: 4,
    // Shallow under the apron, which would stand off over deep folds.
    taut: (angle) => 0.42 * smooth(0.9, 0.62, Math.min(angle, Math.PI * 2 - angle)),
  })
  // In the red's own shade white tiles and dots would turn pink.
  const shade: { shadowColor: Vec3 } = { shadowColor: [0.9, 0.76, 0.86] }
  const circle = dots(
    skirt
      .cloth(1100)
      .ground(main, main, blend(main, deep, 0.3))
      .folds(4, main, 0.18),
  )
  circle.band(0.84, 1, '#ffffff')
  for (const [row, y] of [0.85, 0.9, 0.95].entries())
    for (let i = 0; i < 10; i++)
      if ((i + row) % 2)
        circle.shape(
          `${i / 10} ${y}, ${(i + 1) / 10} ${y}, ${(i + 1) / 10} ${y + 0.05}, ${i / 10} ${y + 0.05}`,
          '#2a2030',
        )
  circle.line(0.838, 0.008, accent)
  const petti = frill(skirt, {
    from: 0.95,
    long: 0.15,
    lift: -0.012,
    // Within the skirt's outline, beside which it would stick out in points.
    out: 0.002,
    wave: 0.003,
    count: 34,
    fine: 6,
    color: accent,
  })
  const short = sleeves({
    rows: '-.034 .003 0, -.03 .015 0, -.016 .0285 0, .012 .0345 .0006, .04 .0345 .001, .062 .0296 .0004',
    gathers: 10,
    columns: 44,
    lines: 7,
    repeat: 2,
  })
  const band = '.057 .0324 0, .064 .0326 0, .08 .0306 0, .082 .0288 0'
  const cuff = sleeves({
    rows: band,
    gathers: 1,
    columns: 30,
    lines: 3,
    repeat: 1,
  })
  const round = roundCollar({
    color: '#ffffff',
    edge: accent,
    wide: 0.046,
    gap: 0.0073,
    split: 0.012,
    hanging: true,
    over: [top.surface, short.surface],
  })
  // Its tips lie on her chest: from beside her one sees how far they stand off when she lifts her arms.
  const collar = map(round, ({ at: [x, y, z] }) => ({ at: [x, y, z - 0.003 * smooth(1.258, 1.238, y) * +(z > 0)] }))
  const apron = new Skirt({
    on: skirt,
    top: 1.012,
    // Close to the skirt all the way down: from beside her one sees how far it stands off.
    rows: '0 .002 0, .25 .065 .05, .54 .12 .118, 1 .2005 .2365',
    gap: 0.0068,
    folds: 14,
    depth: 0.02,
    // A shorter cloth would wander off the folds below it.
    jitter: 0.22,
    // Folds would crush what is printed on it; without any beside that, it was a board.
    taut: (angle, share) => mix(0.5, 1, smooth(0.5, 0.26, Math.hypot(angle, 1.2 * (share - 0.5)))),
    columns: 48,
    repeat: 1,
    between: [-0.56, 0.56],
    // Its corners are round: from beside her, pointed ones stood off as those of a board.
    round: (angle) => 1 - 0.32 * (1 - Math.sqrt(1 - clamp((Math.abs(angle) - 0.2) / 0.363) ** 2)),
  })
  const half = apron
    .cloth(1200)
    .ground('#ffffff')
    .folds(3, '#c9b0ee', 0.14)
    .stamp(0.5, 0.5, 0.036, (g) => MOTIFS.cherry(g, palette))
    // Between the skirt's white dots its sides would be ragged.
    .stripes(1, accent, 0.027)
    .stripes(1, accent, 0.027, 0.973)
    .line(0.984, 0.007, accent)

  const shoes = shoe({
    color: '#ffffff',
    panels: [
      [toe(0.045), main],
      [heelCap(-0.025), main],
    ],
    sole: '#2a2030',
    rim: main,
    gap: 0.0052,
    top: 'ankle',
    high: 0.078,
    grow: 0.004,
  })
  const bag = onBack(1.12, 0.083)
  const cherry = (x: number, y: number, size: number) => {
    const at = shift(bag, [x, y, 0])
    return join(
      lump(at, { size: [size, size * 0.96, size * 0.72], color: main, sides: 26 }),
      button(spot(at.put([-size * 0.42, size * 0.4, size * 0.59]), [0.42, 0.44, -1.12], at.weights), {
        size: size * 0.17,
        color: '#ffffff',
        dome: 0.05,
        corners: 14,
      }),
      // Their stems lean on her back. Thin and no higher than the bow they end: else, on long hair, they would be pegs beside it.
      rod(
        bag,
        `${x} ${y + size * 0.9} 0, ${x * 0.5 + 0.005} ${y * 0.4 + 0.06} -.011, .015 .082 -.027`,
        [0.0055, 0.0055, 0.003],
        '#5a9a4a',
        6,
      ),
    )
  }
  const sash = tiedBelt(1.013, [top.surface, skirt.surface, apron.surface], {
    snug: true,
    edge: accent,
    back: (at) => bow(shift(at, [0, 0.004, 0.012]), { size: 0.085, color: '#ffffff', tails: 0 }),
  })
  return {
    yifu: {
      parts: [
        [top.surface, fabric(red, main, shade)],
        [join(skirt.surface), fabric(circle, main, shade)],
        // No dots: a lifted arm would draw them out.
        [short.surface, fabric(short.cloth().ground(main), main, shade)],
        [apron.surface, fabric(half, '#ffffff')],
        [collar, LIGHT],
        [
          join(
            petti,
            // Without it, the apron was a board to who looks from beside her.
            // It lies on the crests of the skirt's folds: fallen into them, its corners would be crumpled.
            apronFrill(apron, skirt.taut.surface, { wave: 0.0015 }),
            tinted(cuff.surface, '#ffffff'),
            lining(band, '#efe2ea'),
            sash.band,
            ...[1.21, 1.175, 1.14, 1.105, 1.07].map((y) =>
              button(onBody(y, 0, 0.005), { size: 0.0062, color: '#ffffff' }),
            ),
          ),
          SOLID,
        ],
        // The ribbon ends between two rows of dots: white on white, its end would look torn.
        [join(sash.bow, ...bowTails(skirt, { color: '#ffffff', width: 0.034, long: 0.537 })), BOW],
      ],
      covers: [top.cover, under.skirt(1.01, 0.77)],
      chains: skirt.chains,
    },
    xiezi: {
      parts: [[pair(shoes.surface, ...laces(main, shoes.surface)), SOLID]],
    },
    shoushi: {
      parts: [[pair(piping(bangle(0.374), 0.005, main), piping(bangle(0.3615), 0.0042, accent)), SOLID]],
    },
    beibu: {
      parts: [
        [
          join(
            cherry(-0.034, 0.008, 0.039),
            cherry(0.035, -0.026, 0.039),
            // On the edge of low-backed dresses: higher up, all would hang on her bare skin.
            lump(shift(bag, [0.05, 0.075, -0.018], -104), { size: [0.017, 0.036, 0.008], color: '#6fb85a' }),
            bow(shift(bag, [0.012, 0.067, -0.012]), { size: 0.056, color: '#ffffff', tails: 1 }),
          ),
          SOLID,
        ],
      ],
    },
  }
}
