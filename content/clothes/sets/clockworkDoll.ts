import { join, smooth, tidy, trunk } from '../../doll'
import type { Cut, Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  above, alpha, bangle, beads, below, bent, blend, blouse, bodice, bow, button, charm, Cloth, evened, fabric, GLOVE, gloves, heartNeck,
  lump, NECKS, onArm, onBody, onLeg, onSkirt, pair, piping, rod, seam, shift, shifted, shoe, Skirt, SLEEVES,
  sleeves, SOFT_SHADE, SOLID, stripe, toe, under, puffCuffs, ringOver, sunkOnCrest,
} from '../kit'
import type { Garment } from '../kit'

export const theme: Theme = {
  id: 'vmr_ip009',
  name: 'Clockwork Doll',
  chinese: '发条人偶',
  mood: 'brass cogs tick under brown lace',
  parts: { number: 32, quality: 3, styles: ['elegant', 'sweet'] },
  palette: {
    main: '#a8744a',
    second: '#f6e2c0',
    accent: '#3f9c9a',
    pale: '#fff6e4',
    deep: '#5a3824',
    metal: '#e0a850',
  },
  motif: 'gear',
  silhouette: 'princess',
  length: 'knee',
  hair: 'pigtails',
  hairColor: 'chestnut',
  headwear: 'tophat',
  pieces: ['toufa', 'toushi', 'ershi', 'jingshi', 'yifu', 'xiezi', 'shoushi'],
}

/** Corset with brass buckles, a skirt hitched up at her left, a row of cogs that seem to turn. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, deep, metal } = palette
  const neck = NECKS.square(1.225, 0.05, 1.262)
  const shirt = blouse(neck, { gap: 0.0042 })
  // Her skin goes on below its corners behind: past a lifted arm one looks in there, and saw the sky.
  const hidden: Cut = (at) => Math.min(shirt.cover(at), neck(at) - 0.032 * smooth(0, -0.02, at[2]))
  // White, with a cool shade: between sleeve and corset, cream would look like bare skin.
  // Tucked finely: above the corset it would be a white sheet.
  const linen = shirt
    .cloth()
    .ground('#ffffff')
    .stripes(15, alpha('#b5a4de', 0.3), 0.16)
    .stripes(15, alpha('#9c88d0', 0.5), 0.05)
    // Where the sleeves begin, a line would run in steps.
    .plainArmpits('#ffffff', 0.3, 0.16, 0.4)
  const heart = heartNeck(1.168, 0.02, 1.15)
  // From her sides backwards it lies close to the blouse and rises little: standing off, it would have two corners there.
  const behind = ([, , z]: Vec3) => smooth(0.058, 0.004, z)
  const corset = bodice((at) => heart(at) - 0.017 * behind(at) * smooth(0.005, 0.076, Math.abs(at[0])), {
    gap: (at) => 0.0092 - 0.0034 * behind(at) * smooth(1.09, 1.14, at[1]),
    low: 1.004,
    point: 0.035,
  })
  // Nobody sees it under the corset.
  const { points, triangles } = shirt.surface
  const seen = tidy({ points, triangles: triangles.filter((corners) => corners.some((i) => points[i]!.at[1] > 1.12)) })
  const leather = corset
    .cloth()
    .ground(main, blend(main, deep, 0.5))
    .folds(2, main, 0.12)
  for (const x of [0.22, 0.45, 0.68, 0.9])
    leather
      .stitches(`${x} 0, ${x - 0.03} .5, ${x - 0.01} 1`, metal, 0.0024)
      .shape(`${x + 0.02} 0, ${x + 0.026} 0, ${x - 0.004} 1, ${x - 0.01} 1`, alpha(deep, 0.6))
  leather.shape('0 -.1, .07 -.1, .05 1.1, 0 1.1', deep)
  leather.lacedBehind(0.37, 0.83, 4, deep, blend(accent, '#ffffff', 0.25), metal)
  const puff = sleeves({ rows: SLEEVES.bigPuff, gathers: 14, columns: 56, lines: 8, repeat: 7, slanted: true })
  // Shaded between its gathers: in full light, a lifted sleeve behind her neck was a flat white disk.
  const gathered = puff.cloth(1500).ground('#ffffff')
  for (const valley of [0, 0.5, 1])
    for (const wide of [0.24, 0.19, 0.14, 0.09, 0.05])
      for (const [end, to] of [
        [-0.02, 0.3 + wide],
        [1.02, 0.7 - wide],
      ] as const)
        gathered.shape(`${valley - wide} ${end}, ${valley} ${to}, ${valley + wide} ${end}`, alpha('#a08fd0', 0.13))
  // Towards the seam they fade: on a lifted arm they would break off there in a zigzag.
  gathered.ground('#ffffff', ...Array.from({ length: 4 }, () => alpha('#ffffff', 0)))

  const low = new Skirt({
    name: 'clock',
    top: 1.005,
    rows: '0 0 0, .2 .06 .09, 1 .2 .44',
    folds: 18,
    depth: 0.014,
    columns: 108,
    lines: 9,
    repeat: 9,
  })
  const lace = low
    .cloth()
    .ground(second, second)
    .lace(0.82, second, 3, blend(second, main, 0.45))
    .folds(2, main, 0.2)
  /** The angle at which it is gathered up: further in front, a lifted thigh would crumple it. */
  const hitched = 0.85
  const over = new Skirt({
    on: low,
    top: 1.007,
    rows: '0 .001 0, .2 .07 .08, .6 .135 .22, 1 .2 .4',
    gap: 0.012,
    folds: 18,
    depth: 0.016,
    columns: 126,
    lines: 11,
    repeat: 3,
    // Smooth along the border, or her outline would have a notch at each of its golden lines, and where it slants, or
    // pleats would break these into steps.
    taut: (angle, share) =>
      Math.max(smooth(0.5, 0.85, share), smooth(0.25, 0.5, share) * smooth(-0.15, 0.45, Math.cos(angle - hitched))),
    // Shorter there, and not drawn up: it would stand off below like a shelf. It rises gently, or her lifted thigh would
    // lay its hem over itself.
    round: (angle) => 1 - 0.36 * Math.exp(5 * (Math.cos(angle - hitched) - 1)),
  })
  const striped = over
    .cloth(1000)
    .ground(main, blend(main, deep, 0.35))
    .stripes(9, alpha(deep, 0.55), 0.4)
    .stripes(9, alpha(metal, 0.8), 0.03, 0.43)
  // No print on it: where the skirt is hitched up, that would be drawn out.
  striped.band(0.87, 1, deep).line(0.87, 0.005, metal).line(0.97, 0.005, metal)
  const hitch = onSkirt(over.at(hitched, 0.97, 0.005), 0.5)
  const buckle = (y: number) => {
    const flat = onBody(y, 0, 0.0102, trunk, -0.1)
    // Bent round her: flat, it would stand off the corset.
    const at = bent(flat, 5)
    return join(
      button(at, { shape: 'square', size: 0.0105, color: metal, core: deep, dome: 0.25 }),
      ...[1, -1].map((side) =>
        lump(shift(at, [side * 0.0175, 0, -0.0004]), {
          size: [0.011, 0.0042, 0.002],
          color: '#7a4a2c',
          edge: 0.5,
          sides: 8,
          rows: 3,
        }),
      ),
    )
  }
  // It leans as far as the cloth does there: more upright, both would float beside her.
  const clock = onSkirt(over.at(-0.62, 0.2, 0.0035), 0.55)
  const clockChain = beads(
    seam(
      [0, 0.03, 0.06, 0.09, 0.12, 0.175].map((down) => {
        const { at, weights } = over.at(-0.62, down)
        return { at, normal: [at[0], 0.8 * Math.hypot(at[0], at[2]), at[2]], weights }
      }),
      0.006,
      { closed: false },
    ),
    0.003,
    0.0075,
    metal,
  )

  const boots = shoe({
    top: 'boot',
    high: 0.23,
    gap: 0.0055,
    edgeGap: 0.0032,
    color: main,
    panels: [
      [above(0.2), accent],
      [stripe(0.1, 0.118), accent],
      [toe(0.052), deep],
    ],
    sole: deep,
    rim: metal,
    rimSize: 0.003,
  })
  const glove = gloves(0.3, { hands: false })
  const brown = new Cloth(GLOVE(0.3).area, { round: false })
    .ground(main, deep)
    .stitches('0 .1, 1 .1', metal, 0.002)
    .stitches('0 .53, 1 .53', metal, 0.002)
  return {
    yifu: {
      parts: [
        [seen, fabric(linen, '#ffffff', SOFT_SHADE)],
        [puff.surface, fabric(gathered, '#ffffff', SOFT_SHADE)],
        [corset.surface, fabric(leather, main)],
        [low.surface, fabric(lace, second)],
        // In its usual shade the dark border would turn red.
        [over.surface, fabric(striped, main, { shadowColor: [0.8, 0.76, 0.74] })],
        [
          join(
            puffCuffs(SLEEVES.bigPuff, main),
            piping(sunkOnCrest(shifted(evened(shirt.rim), -0.0005, 0.0012), 0.0028), 0.0026, metal),
            piping(corset.rim, 0.0026, metal),
            ...[1.14, 1.105, 1.07, 1.035].map(buckle),
            charm(hitch, 'gear', { ...palette, deep: accent }, 1.6),
            clockChain,
            piping(ringOver(1.008, [corset.surface, over.surface]), 0.0034, metal),
            button(clock, { size: 0.02, color: metal, core: '#fffaf0', dome: 0.2 }),
            // Sunk in its face: seen from the edge, they would float before the rim.
            rod(shift(clock, [0, 0, 0.0038]), '0 0 0, 0 .0105 -.0004', 0.0012, deep, 4),
            rod(shift(clock, [0, 0, 0.0038]), '0 0 0, .007 -.003 0', 0.0012, deep, 4),
            bow(onBody(1.212, 0, 0.012), { size: 0.032, color: accent, tails: 0.7 }),
            charm(onBody(1.212, 0, 0.022), 'gear', { ...palette, deep: accent }, 0.7),
          ),
          SOLID,
        ],
      ],
      covers: [hidden, under.skirt(1.005, 0.68)],
      chains: low.chains,
    },
    xiezi: {
      parts: [
        [
          pair(
            boots.surface,
            ...[0.14, 0.165, 0.185].map((y) => button(onLeg(y, 0.9, 0.0065), { size: 0.0048, color: metal })),
            charm(onLeg(0.109, 0, 0.0085), 'gear', { ...palette, deep: accent }, 0.85),
          ),
          SOLID,
        ],
      ],
      covers: [below(0.22)],
    },
    shoushi: {
      parts: [
        [glove.surface, fabric(brown, main)],
        [
          join(
            ...glove.edges.map((rim) => piping(rim, 0.003, second)),
            pair(
              // Below a long sleeve only their ends are seen.
              piping(bangle(0.3975, 0.0032), 0.0034, metal),
              charm(onArm(0.345, 0, 0.003), 'gear', { ...palette, deep: accent }, 1.1),
            ),
          ),
          SOLID,
        ],
      ],
      covers: [glove.cover],
    },
  }
}
