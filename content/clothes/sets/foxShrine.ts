import { add3, grid, join, smooth, unit } from '../../doll'
import type { Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  shadedSeam, LINEN, innerSleeves, LIGHT, ball, below, belt, blend, bow, button, Cloth, dim, fabric, KIMONO, kimonoTop, MOTIFS, onSkirt, pair, piping, plate, rgb, rod, seam,
  shift, shoe, Skirt, SLEEVES, SOLID, strapOver, trailingSleeves, under, } from '../kit'
import type { Brush, Garment, Spot } from '../kit'

export const theme: Theme = {
  id: 'vmr_ip007',
  name: 'Fox Shrine',
  chinese: '狐狸神社',
  mood: 'red gates, white sleeves, a clever smile',
  parts: { number: 30, quality: 3, styles: ['cool', 'elegant'] },
  palette: {
    main: '#fffaf4',
    second: '#e2432e',
    accent: '#ffb54a',
    pale: '#ffffff',
    deep: '#8c1f1a',
    metal: '#ffcf6a',
  },
  motif: 'fox',
  silhouette: 'kimono',
  length: 'long',
  hair: 'straight',
  hairColor: 'copper',
  headwear: 'foxears',
  pieces: ['toufa', 'toushi', 'jingshi', 'yifu', 'xiezi'],
}

/** White sleeves laced with red, pleated wide trousers like the shrine's gate, a fox mask at her hip. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { second, accent, pale, deep } = palette
  const { bodice: top, inner, collar, neck } = kimonoTop(palette, { low: 1.16, band: second, rim: accent })
  // Pleated so deeply that trousers look like a skirt.
  const hakama = new Skirt({
    name: 'fox',
    follow: 0.85,
    top: 1.045,
    gap: 0.0075,
    rows: '0 0 0, .05 .018 .04, .12 .038 .1, .18 .056 .155, .26 .073 .24, .42 .097 .4, 1 .17 .99',
    folds: 12,
    fluted: true,
    depth: 0.013,
    wavy: 0.0075,
    shade: 0.55,
    columns: 120,
    lines: 18,
    repeat: 6,
    jitter: 0,
    from: 0.02,
    squash: 0.8,
  })
  const red = hakama
    .cloth(800)
    .ground(second, second, blend(second, deep, 0.45))
    .folds(2, deep, 0.36)
    .dyed(second)
    .line(0.965, 0.007, accent)
    .line(0.835, 0.004, accent)
  // One in the middle of every pleat.
  for (const x of [0.27, 0.77]) red.stamp(x, 0.9, 0.026, (g) => MOTIFS.fox(g, { ...palette, second: accent }))

  const wide = trailingSleeves('fox', 0.085, {
    rows: SLEEVES.kimono,
    gathers: 1,
    columns: 40,
    lines: 17,
    repeat: 1,
  })
  // Softer still than `SOFT_SHADE`.
  const soft = { shadowIntensity: 0.4 }
  const flame = (g: Brush) => MOTIFS.flame(g, { ...palette, main: second })
  const linen = wide.cloth(1100).ground(LINEN, LINEN, pale).line(0.94, 0.012, second).line(0.975, 0.004, accent)
  // None towards her: a bent elbow would cut it off there, and from its edge it would be a stain.
  for (const [x, y] of [[0, 0.74], [0.17, 0.86], [0.81, 0.84]] as const) linen.stamp(x, y, 0.022, flame) // prettier-ignore
  const hip = shift(onSkirt(hakama.taut.at(0.42, 0.12, 0.008)), [0, 0, 0], -12)
  // Its markings lie on its curve: flat ones would hover before it from beside her.
  const face: Spot = {
    ...hip,
    put: ([x, y, z]) => hip.put([x, y, z + 0.014 * Math.sqrt(Math.max(0, 1 - (x / 0.036) ** 2 - (y / 0.038) ** 2))]),
  }
  /** Round to who looks at it, without a back. */
  const egg = (z: number, y: number, [a, b, c]: Vec3, color: string, corners: number, rows: number) => {
    const [on, middle] = [shift(hip, [0, y, z]), hip.put([0, 0, 0])]
    return grid(
      corners,
      rows,
      (u, v) => {
        const [around, down] = [-u * 2 * Math.PI, v * 1.8]
        const [x, y, z] = [Math.sin(around) * Math.sin(down), Math.cos(around) * Math.sin(down), Math.cos(down)]
        return {
          at: on.put([x * a, y * b, z * c]),
          normal: unit(add3(hip.put([x / a, y / b, z / c]), middle, -1)),
          weights: hip.weights,
          color: dim(rgb(color), 0.4 * smooth(0, 1, -y)),
        }
      },
      { round: true },
    )
  }
  const tall: Spot = { ...hip, put: ([x, y, z]) => hip.put([x, y * 1.054, z]) }
  const mask = join(
    egg(0, 0, [0.036, 0.038, 0.014], '#ffffff', 24, 5),
    // Its back is red: all white, it would be a pillow before her hip to who stands beside her.
    plate(tall, '.035 .0015, .0375 -.003, .034 -.0085, .023 -.0125, 0 -.015', second, 24),
    ...[1, -1].flatMap((side) => [
      rod(
        hip,
        `${side * 0.014} .002 0, ${side * 0.024} .022 .001, ${side * 0.032} .045 0, ${side * 0.036} .06 0`,
        [0.006, 0.012, 0.009, 0.0008],
        '#ffffff',
        6,
      ),
      rod(
        hip,
        `${side * 0.022} .02 .002, ${side * 0.026} .029 .0075, ${side * 0.032} .046 .0045`,
        [0.001, 0.0056, 0.001],
        second,
        6,
      ),
      rod(
        face,
        `${side * 0.009} .002 -.0002, ${side * 0.017} .006 -.0014, ${side * 0.025} .013 .0001`,
        [0.001, 0.0026, 0.0006],
        deep,
        5,
      ),
      button(shift(face, [side * 0.02, -0.012, 0.0002]), { shape: 'drop', size: 0.008, color: second, dome: 0.08 }),
    ]),
    egg(0.0095, -0.018, [0.013, 0.009, 0.007], '#ffffff', 16, 4),
    egg(0.0146, -0.0145, [0.0048, 0.0034, 0.0026], deep, 12, 2),
    button(shift(face, [0, 0.02, 0.0002]), { shape: 'drop', size: 0.008, color: accent, dome: 0.08 }),
  )
  // The cord by which it hangs: from under her belt it goes with the cloth on which it lies.
  const eye = hip.put([0, 0.034, 0.002])
  const straight = Math.atan2(eye[0], eye[2] - 0.002)
  const cord = seam(
    [
      ...[0.002, 0.02, 0.04].map((down) => hakama.taut.at(straight, down, 0.003)),
      { at: eye, weights: hip.weights },
    ].map((place) => ({ ...place, normal: [Math.sin(straight), 0, Math.cos(straight)] as Vec3 })),
    0.01,
    { closed: false },
  )
  const geta = shoe({
    top: 'ankle',
    color: '#ffffff',
    heel: 'flat',
    thick: 0.016,
    grow: 0.005,
    sole: '#7a4a30',
    // Without one, the shin of a lifted leg would be a stump on the white sock.
    rim: second,
    rimSize: 0.0026,
  })
  return {
    yifu: {
      parts: [
        [
          shadedSeam(top, true),
          fabric(
            new Cloth(KIMONO.area, { round: false }).ground(LINEN, LINEN, pale).folds(3, accent, 0.08),
            pale,
            soft,
          ),
        ],
        [hakama.surface, fabric(red, second)],
        [shadedSeam(wide.surface, true), fabric(linen, pale, soft)],
        [join(innerSleeves('#ffffff', second, '#cfbfe0'), wide.lining('#cfbfe0')), LIGHT],
        [
          join(
            inner,
            collar,
            mask,
            piping(cord, 0.0024, accent),
            belt(1.042, [top, hakama.surface], {
              snug: true,
              color: second,
              edge: accent,
              wide: 0.0135,
              front: (at) =>
                join(
                  bow(at, { size: 0.05, color: second, tails: 0, fat: 0.7 }),
                  ball(at.put([0, 0, 0.014]), 0.0085, at.weights, accent, 12),
                ),
            }),
          ),
          SOLID,
        ],
      ],
      covers: [under.blouse(neck, 0.985), under.skirt(1.04, 0.12), under.sleeve(0.1)],
      chains: [...hakama.chains, ...wide.chains],
    },
    xiezi: {
      parts: [
        [
          pair(
            geta.surface,
            strapOver(geta.surface, 0.022, second, { lean: 0, thick: 0.016 }),
            strapOver(geta.surface, 0.038, second, { lean: 0, thick: 0.016 }),
          ),
          SOLID,
        ],
      ],
      covers: [below(0.09)],
    },
  }
}
