import { add3, join, lerp3, map, smooth, unit } from '../../doll'
import type { Vec3 } from '../../doll'
import { toon } from '../../model'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  alpha, belt, blend, bodice, bow, charm, evened, fabric, featherWings, LIGHT, LINEN, lump, NECKS, onBack, onBody, onLeg, onSkirt, pair,
  lining, piping, random, rgb, ribbonOn, sewnOn, shadedSeam, sheer, shift, shifted, shoe, Skirt, sleeves, SOFT_SHADE, SOLID, sunkOnCrest, ties, under, wound,
} from '../kit'
import type { Garment, Knot, Seam, Spot } from '../kit'

export const theme: Theme = {
  id: 'vmr_004',
  name: 'Little Angel',
  chinese: '小天使',
  mood: 'cloud soft, feather light, a ring of gold',
  parts: { number: 20, backNumber: 15, quality: 4, styles: ['elegant', 'bright'] },
  palette: {
    main: '#ffffff',
    second: '#ffe9b8',
    accent: '#9fd6ff',
    pale: '#fffdf4',
    deep: '#c9a860',
    metal: '#ffdf7e',
  },
  motif: 'cloud',
  silhouette: 'gown',
  length: 'long',
  hair: 'curls',
  hairColor: 'lemon',
  headwear: 'halo',
  pieces: ['toufa', 'toushi', 'ershi', 'yifu', 'xiezi', 'beibu'],
}

/** Folds as soft as a temple statue's, a hem that floats on clouds, gold only where the light falls. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { second, accent, pale, metal } = palette
  const top = bodice(NECKS.vee(1.203, 0.055), { high: 1.29, gap: 0.0045, sleeved: true, downArms: 0 })
  // Deeper in the middle of her breast and back: from beside her, the cord's bend there would be a thorn.
  const neckline = (rim: Seam): Seam => {
    const { knots, ...rest } = sunkOnCrest(shifted(evened(rim), -0.0008, -0.0002), 0.001)
    const sunk = ({ at, normal, side }: Knot): Vec3 => {
      const middle = smooth(0.02, 0.003, Math.abs(at[0])) * smooth(1.27, 1.25, at[1])
      // And further down, or a speck of her would show below its point.
      return add3(add3(at, normal, -0.0014 * middle), side, -0.0013 * middle)
    }
    return { ...rest, knots: knots.map((knot) => ({ ...knot, at: sunk(knot) })) }
  }
  const drape = top.cloth().ground('#ffffff', pale).folds(5, second, 0.2)
  // Drapes that cross before her chest: all white, it had no form.
  for (let i = 0; i < 3; i++)
    for (const wide of [0.018, 0.034, 0.05, 0.066]) {
      const y = 0.585 - i * 0.085
      // They fade out: all ending in one place, they would be smudges.
      const end = 0.22 + 2.7 * wide
      drape.shape(
        `0 ${y - wide}, .12 ${y - 0.08 - wide}, ${end} ${y - 0.007 - 0.607 * end}, .12 ${y - 0.08 + wide}, 0 ${y + wide}, -.12 ${y - 0.08}`,
        alpha('#b9a4e4', 0.09),
        { soft: true },
      )
    }
  // Her back hangs in soft folds from both shoulders, or it would be a blank.
  for (const y of [0.24, 0.4])
    for (const wide of [0.02, 0.04, 0.06])
      drape.shape(
        `1 ${y + wide}, .86 ${y - 0.04 + wide}, .66 ${y - 0.17}, .86 ${y - 0.04 - wide}, 1 ${y - wide}, 1.1 ${y}`,
        alpha('#b9a4e4', 0.065),
        { soft: true },
      )
  // Even all round her, clear of the belt, and below her arms: over the shoulders golden lines were smears.
  for (let i = 0; i < 3; i++) {
    const y = 0.475 + i * 0.034
    const steps = Array.from({ length: 19 }, (_, k) => [(k - 1) / 16, y + (k % 2 ? 0.009 : -0.009)] as const)
    const line = [...steps, ...steps.map(([x, low]) => [x, low + 0.01] as const).reverse()]
    drape.shape(line.map((place) => place.join(' ')).join(', '), alpha(metal, 0.85))
  }

  // High-waisted: the skirt begins below the bust.
  const gown = new Skirt({
    name: 'angel',
    follow: 0.85,
    top: 1.105,
    gap: 0.0055,
    rows: '0 0 0, .1 .022 .1, .35 .076 .38, .7 .143 .74, 1 .2 1.02',
    folds: 26,
    depth: 0.012,
    columns: 104,
    lines: 19,
    repeat: 5,
    from: 0,
    shade: 1.2,
  })
  // Only a breath of gold: its folds would look like stained cloth.
  const silk = gown
    .cloth(800)
    .ground('#f1ebfb', '#f4effb', pale, blend(second, '#ffffff', 0.82))
    .folds(5, '#e4d8f4', 0.16)
  silk.line(0.875, 0.005, metal).line(0.888, 0.0022, metal)
  // All round her and in the gown's own folds: free edges would stand off.
  const veil = new Skirt({
    on: gown,
    top: 1.106,
    rows: '0 .001 0, .2 .024 .1, .75 .077 .38, 1 .103 .5',
    gap: 0.0085,
    folds: 26,
    // Nearly smooth: beside her, each fold would be a dotted line in thin stuff.
    depth: 0.0015,
    columns: 104,
    repeat: 1,
    from: 0,
  })
  const gauze = veil
    .cloth(420)
    .ground(alpha('#ffffff', 0.75), alpha(pale, 0.5), alpha(blend(accent, '#ffffff', 0.55), 0.5))
    .line(0.985, 0.012, alpha(metal, 0.95))
  const r = random(7)
  // Large puffs on the floor and small ones between them. Shaded as one round border, they are a single cloud.
  const below = rgb(blend(blend(accent, second, 0.5), '#ffffff', 0.45))
  const clouds = Array.from({ length: 48 }, (_, i) => {
    const small = i % 2
    const size = (small ? 0.034 : 0.046) + r() * 0.018
    const place = gown.at((i / 48) * Math.PI * 2, small ? 0.918 + r() * 0.012 : 0.968, 0.004)
    const on = onSkirt(place, 0)
    const puff = sewnOn(on, lump(on, { size: [size, size * 0.84, size * 0.62], sides: small ? 16 : 20 }))
    // Each is white above and a breath of blue below, as the whole cloud is.
    const [x, , z] = unit([place.at[0], 0, place.at[2]])
    return map(puff, ({ at, normal }) => ({
      normal: unit(lerp3(normal, [x, 0.1, z], 0.38)),
      color: lerp3(below, rgb(LINEN), smooth(-0.9, 0.35, (at[1] - place.at[1]) / size)),
    }))
  })
  const flutter = sleeves({
    rows: '-.034 .003 0, -.03 .015 0, -.016 .0285 0, .012 .036 .002, .045 .0405 .0025, .073 .0435 .003',
    gathers: 8,
    wavy: true,
    columns: 64,
    lines: 7,
    repeat: 3,
  })

  const sandals = shoe({
    top: 'slipper',
    heel: 'flat',
    thick: 0.004,
    color: metal,
    sole: pale,
    rim: '#ffffff',
    lining: metal,
    edgeGap: 0.002,
  })
  const tied = 0.27
  // Flat, and bent round her calf: from beside her it would be a loose knob.
  const calf = onLeg(tied, Math.PI, 0.0028)
  const knot: Spot = { ...calf, put: ([x, y, z]) => calf.put([x, y, 0.5 * z - 13 * x * x]) }
  const ribbons = [
    ...ties(tied, metal, { half: 0.003, gap: 0.0012 }),
    // Round her calf as well, or from the front they would just end at its outline.
    ribbonOn(wound({ from: tied, to: tied, turns: 1, start: 0.5, gap: 0.0011 }), 0.003, { color: metal, high: 0.0016 }),
    bow(knot, { size: 0.024, color: metal, tails: 1.2 }),
  ]
  const wings = featherWings('angel', {
    size: 0.92,
    pinned: metal,
    color: (row, v) => rgb(row === 2 ? blend('#ffffff', metal, v ** 2 * 0.6) : blend('#ffffff', second, v * 0.3)),
  })
  // In a bluish shade gold would be beige.
  const plumage = toon({
    double: true,
    shadowColor: [1, 0.95, 0.88],
    shadowRange: 0.2,
    shadowBoundary: 0.3,
    shadowIntensity: 0.25,
    specularIntensity: 0.05,
  })
  return {
    yifu: {
      parts: [
        [shadedSeam(top.surface), fabric(drape, pale, SOFT_SHADE)],
        [join(gown.surface), fabric(silk, pale)],
        // Without its far side: that one's hem would be a hook beside the near one.
        [veil.surface, sheer(gauze.texture(), { double: false }), 3],
        [
          shadedSeam(flutter.surface),
          fabric(
            flutter
              .cloth()
              .ground('#ffffff', blend(accent, '#ffffff', 0.7))
              .glitter(40)
              .line(0.97, 0.008, metal),
            pale,
            SOFT_SHADE,
          ),
        ],
        [join(...clouds), LIGHT],
        [
          join(
            // From the side one looks up a lifted sleeve, at the edge of her skin.
            lining('.071 .0385 0', '#e9e4f6', 0.02),
            piping(neckline(top.rim), 0.0026, metal),
            belt(1.103, [top.surface, gown.surface, veil.surface], {
              snug: true,
              color: metal,
              edge: pale,
              wide: 0.008,
            }),
            charm(onBody(1.103, 0, 0.011), 'heart', { ...palette, accent }, 1.2),
          ),
          SOLID,
        ],
      ],
      covers: [top.cover, under.skirt(1.1, 0.14)],
      chains: gown.chains,
    },
    xiezi: {
      shown: (_x, y) => y < 0.1,
      parts: [
        [
          pair(
            sandals.surface,
            ...ribbons,
            // Small wings of three feathers each, spread backwards from the ribbon.
            ...[1, -1].flatMap((side) =>
              [0.0125, 0.0105, 0.008].map((long, i) =>
                lump(
                  shift(shift(onLeg(0.124, side * 1.4, 0.0045), [0, 0, 0], side * (62 - i * 27)), [side * long, 0, 0]),
                  { size: [long, 0.0042, 0.0026], color: '#ffffff', sides: 8 },
                ),
              ),
            ),
          ),
          SOLID,
        ],
      ],
    },
    beibu: {
      parts: [
        [wings.surface, plumage],
        [wings.knot, LIGHT.clone()],
        [charm(onBack(1.16, 0.09), 'star', palette, 2.9), LIGHT.clone()],
      ],
      chains: wings.chains,
    },
  }
}
