import { join, map, ringLegs, roundOff, smooth, toArm } from '../../doll'
import type { Cut, Field, Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  above, alpha, aroundArm, aroundLeg, aroundTrunk, below, button, charm, Cloth, coat, dim, drawnIn, edges, fabric, flatInMiddle, fleece,
  onBody,  onToe, pair, roundNeck, shell, shifted, shoe, SOFT_LIGHT, SOLID, star, strip, trousers, under, within,
  underCoatSleeve, wrapped,
} from '../kit'
import type { Garment } from '../kit'
import type { Crease } from '../kit/creases'

export const theme: Theme = {
  id: 'vmr_099',
  name: 'Sleepy Sheep',
  chinese: '瞌睡小羊',
  mood: 'counting sheep in woolly pyjamas',
  parts: { number: 40, quality: 4, styles: ['sweet', 'dreamy'] },
  palette: {
    main: '#cfe6ff',
    second: '#fffaf0',
    accent: '#ffc96a',
    pale: '#ffffff',
    deep: '#7d9fce',
    metal: '#ffe6b0',
  },
  motif: 'sheep',
  silhouette: 'pyjamas',
  length: 'long',
  hair: 'tousled',
  hairColor: 'snow',
  headwear: 'sleepmask',
  pieces: ['toushi', 'yifu', 'xiezi'],
}

/** Of the jacket. */
const HEM = 0.825

/** Woolly collar and cuffs, trousers wide enough to dream in, sheep on the cloth and on the slippers. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, accent, pale, deep } = palette
  const loose = coat({ wide: 0.006, arms: 0.004, wrinkles: 1.3 })
  const hanging = (y: number) => y + 0.06 * smooth(0.94, HEM, y)
  const cut: typeof loose = {
    ...loose,
    name: `${loose.name} hanging`,
    // It hangs over the trousers: going with her legs as they do, its hem would be crooked at each step.
    weigh: ([x, y, z]) => loose.weigh!([x, Math.abs(x) < 0.17 ? hanging(y) : y, z]),
  }
  const hole: Cut = (at) => cut.hole(...at)
  const tuck = underCoatSleeve(hole)
  // Flat in the middle of her back, where the sheep would be narrow.
  const wrap = flatInMiddle(aroundTrunk(HEM - 0.008, 1.31, 0.58), 0.05)
  const flared = (at: Vec3) => tuck.gap(at) + 0.0155 * smooth(0.93, HEM, at[1])
  const shirt = shell({ loose: cut, keep: [roundNeck(0.046, 0.25), above(HEM), tuck.keep], gap: flared, wrap })
  const sheep = (cloth: Cloth, rows: number, gap: number, size: number, from = 0.1, to = 0.86) =>
    cloth
      .ground(main, main)
      .creased('#7f8fd6')
      .print('sheep', palette, { rows, from, to, size, gap, turn: 0.2 })
      .pattern((g) => star(g, accent, 5, 0.5), {
        rows: rows - 1,
        from: from + (to - from) / 2 / (rows - 1),
        to: to - (to - from) / 2 / (rows - 1),
        size: size * 0.45,
        gap,
      })
  // It hangs from her shoulders: its folds rise from the hem. Between the sheep, shorter ones would be smudges.
  const creases: Crease[] = [
    [0.13, 1.02, 0.165, 0.42, 0.05],
    [0.285, 1.02, 0.29, 0.55, 0.06],
    [0.43, 1.02, 0.4, 0.4, 0.06],
    [0.62, 1.02, 0.6, 0.45, 0.07],
    [0.83, 1.02, 0.8, 0.4, 0.06],
  ]
  const hangs = { ...wrap.area, creases }
  const cotton = sheep(new Cloth(hangs, { round: false, px: 1100 }), 4, 0.07, 0.018, 0.24, 0.72)
  // No halves of sheep look out beside the buttons.
  // Nor do any hide in her armpits, where a lifted arm would draw them out.
  cotton.shape('.43 0, .57 0, .57 .345, .43 .345', main).shape('0 0, .06 0, .06 1, 0 1', main).band(0.955, 1, '#ffffff')
  // Above the sheep her breast and back would be bare.
  for (const x of [0.16, 0.85, 1]) cotton.stamp(x, 0.155, 0.0081, (g) => star(g, accent, 5, 0.5))
  cotton.shape('0 0, .025 0, .025 1, 0 1', '#ffffff')
  const armWrap = aroundArm(-0.04, 0.4, 0.26)
  const arms = shell({ loose: cut, keep: [(at) => -hole(at), (at) => 0.368 - toArm(at)[1]], wrap: armWrap })
  // Stars alone: on her arms sheep would be drawn out to stains. None sits by her elbow, which smears or cuts them.
  const sleeve = new Cloth(armWrap.area, { round: false, px: 1100 })
    .ground(main)
    .pattern((g) => star(g, accent, 5, 0.5), { rows: 4, from: 0.2, to: 0.87, size: 0.0095, gap: 0.05 })
    // By her armpit a lifted arm would draw them out.
    .shape('.2 .14, 1.1 .14, 1.1 .26, .2 .26', main)
    // Folds of its own blue: deeper ones would be smudges on a lifted arm.
    .creased('#a3bbf5')
  const legWrap = aroundLeg(0.05, 1, 0.35)
  // Closer to her under the shirt, through which a lifted thigh would come, and gathered at the cuffs, which would run
  // through each other.
  // Towards where the legs part they close up: a slit as wide there as further down ended in a square.
  const tucked = ([x, y]: Vec3) =>
    0.0042 * smooth(0.7, 0.745, y) * smooth(0.775, 0.75, y) * smooth(0.03, 0.012, Math.abs(x)) -
    0.014 * smooth(0.735, 0.85, y) -
    0.022 * smooth(0.2, 0.095, y)
  const wide = trousers('wide', 0.45)
  // Below the jacket they bend under its hem, not above it: a lifted thigh would push it up. Their cuffs go with her calves:
  // with her feet they would tilt on tiptoe, and one would look in.
  const bent: typeof wide = {
    ...wide,
    name: `${wide.name} bent`,
    weigh: ([x, y, z]) => wide.weigh!([x, Math.max(0.102, y + 0.06 * smooth(0.72, HEM, y)), z]),
  }
  // Gathered into the cuffs: pleats that begin at unlike heights.
  const pleat = ([x, y, z]: Vec3) => {
    const angle = Math.atan2(z, Math.abs(x) - 0.06)
    const begin = 0.205 + 0.022 * Math.sin(angle * 3 + 1)
    return Math.sin(angle * 9 + 0.5 * Math.sin(angle * 2)) * smooth(begin, 0.125, y) * smooth(0.09, 0.104, y)
  }
  // A little fuller behind her knees: a slightly bent one had a nick there.
  const hollow = ([, y, z]: Vec3) => 0.0026 * Math.exp(-(((y - 0.461) / 0.014) ** 2)) * smooth(-0.015, -0.045, z)
  // Her ankles stand further in and back than the middles of such wide legs: beside these, boots came through the cuffs.
  const form: Field = (x, y, z) => {
    const low = smooth(0.2, 0.095, y)
    return (
      bent.field(Math.abs(x) + 0.01 * low, y, z + 0.008 * low) -
      tucked([x, y, z]) -
      0.0026 * pleat([x, y, z]) -
      hollow([x, y, z])
    )
  }
  const seat = shell({ loose: bent, keep: [below(0.88), above(0.69)], gap: tucked })
  // Where the legs part, it is an arch: of few triangles it would be a square notch.
  const arch = roundOff(seat, form, ([x, y]) => Math.abs(x) < 0.035 && y < 0.78, 2, 0.0003)
  const rings = [
    ...[0.63, 0.57, 0.54, 0.517, 0.5, 0.485, 0.47, 0.455, 0.44, 0.425, 0.41, 0.385, 0.335, 0.28].map((y) => ({
      y,
      columns: 22,
    })),
    ...[0.232, 0.205, 0.18, 0.157, 0.135, 0.115, 0.1, 0.088].map((y) => ({ y, columns: 36 })),
  ]
  const trousersShape = map(wrapped(ringLegs(arch, form, rings, bent.weigh), legWrap), ({ at, normal }) => ({
    weights: bent.weigh!(at),
    normal: at[1] < 0.689 ? wide.shade!(at, normal) : normal,
    color: dim([1, 1, 1], 0.35 * Math.max(0, -pleat(at))),
  }))
  // The print begins below the seat.
  const legs = sheep(new Cloth(legWrap.area, { px: 900 }), 9, 0.1, 0.02, 0.27)
  // Nor do sheep sit between her legs, where they would be drawn out.
  legs.shape('0 0, .2 0, .2 .318, 0 .318', main).shape('.8 0, 1 0, 1 .318, .8 .318', main)
  // One would be crushed in the hollow of her knee, and the stars below it.
  legs.shape('.6 .538, .74 .538, .74 .59, .6 .59', main).shape('.58 .59, .94 .59, .94 .613, .58 .613', main)
  // A bent knee would cut the star beside it in half.
  legs.shape('.79 .514, .88 .514, .88 .545, .79 .545', main)
  // The shirt's soft shadow: both are of one blue.
  for (const low of [0.2, 0.21, 0.22, 0.23])
    legs.shape(`-.1 -.1, 1.1 -.1, 1.1 ${low}, -.1 ${low}`, alpha(deep, 0.09), { soft: true })
  const wrists = edges(arms).filter(({ knots }) => knots[0]!.at[1] < 1.08 && Math.abs(knots[0]!.at[0]) > 0.28)
  // They lie deep in the cloth: standing off it, they would be hoops.
  const ends = edges(trousersShape).filter(({ knots }) => knots[0]!.at[1] < 0.2)
  const ankles = ends.map((rim) => shifted(rim, 0, -0.0055))
  // Drawn together round her ankles: one would look through them into empty legs when she points her toes.
  const drawn = ends.map((rim) => drawnIn(rim, '#e6f4ff', { out: 0.003, folds: 0.3 }))
  // Away from the shade of her chin, white wool would have no tufts.
  const wool = { color: '#dfd6ee', dents: 0.38 }
  // In a deep blue shade the sheep would lose their wool, and in a bright light a lifted arm's shoulder would be bleached.
  const soft = { shadowIntensity: 0.55, specularIntensity: 0.035, ...SOFT_LIGHT }
  const slippers = shoe({
    top: 'slipper',
    gap: 0.0085,
    heel: 'flat',
    thick: 0.012,
    grow: 0.007,
    color: '#ffffff',
    sole: deep,
    rim: pale,
    rimSize: 0.007,
  })
  return {
    yifu: {
      parts: [
        [shirt, fabric(cotton, main, soft)],
        [arms, fabric(sleeve, main, soft)],
        [trousersShape, fabric(legs, main, soft)],
        [
          join(
            fleece(edges(shirt)[0]!, 0.0125, { fine: true }),
            ...wrists.map((rim) => fleece(shifted(rim, 0, -0.0045), 0.0115, { ...wool, sides: 11 })),
            ...drawn,
            ...ankles.map((rim) => fleece(rim, 0.0135, { ...wool, sides: 9 })),
            // A rounded hem: cut off bare, it stands off her lifted thigh like paper.
            strip(edges(shirt, 0.012, 1).at(-1)!, '-.006 -.0004, -.0045 .0024, .0005 .0026, .0035 .0005, .0025 -.006', {
              color: '#ffffff',
            }),
            ...[1.17, 1.09, 1.01, 0.93].map((y) =>
              button(onBody(y, 0, 0.003, cut.field), { size: 0.0095, color: accent }),
            ),
          ),
          SOLID,
        ],
      ],
      covers: [
        within(roundNeck(0.046, 0.25), above(0.86), (at) => 0.2 - Math.abs(at[0])),
        under.sleeve(0.335),
        under.skirt(0.98, 0.102),
      ],
    },
    xiezi: {
      parts: [[pair(slippers.surface, charm(onToe(0.016, 0.052), 'sheep', palette, 2)), SOLID]],
      covers: [below(0.02)],
    },
  }
}
