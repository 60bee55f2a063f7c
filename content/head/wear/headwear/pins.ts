import { Matrix4 } from 'three'
import type { Headwear } from '../../../themes'
import { pairs, scatter, smooth, triples } from '../../vector'
import { glossy, shade } from '../Sculptor'
import type { Sculptor } from '../Sculptor'
import { bow, drawCharm, flower, pinCharm } from '../charms'
import { onBend, onComb } from '../veil'
import { HAIR, HAIR_BALL, SIDES, perch, pinned, strings } from './onHair'
import type { Maker } from './onHair'

/** Thick loops would look like a mushroom from the side. */
const SLIM = new Matrix4().makeScale(1, 1, 0.62)

/** A bow whose loops bend round her head; tails would stand off that like threads. */
const hairBow = (s: Sculptor, color: string, dark: string, dots: string) =>
  s.lying(() => s.on(SLIM, () => bow(s, color, dark, { dots, tails: false })), HAIR_BALL)

/** Flowers, bows and pins in the hair. */
export const PINS = {
  wreath(s, theme) {
    // None that the shade behind her would make brown.
    const colors = [theme.palette.accent, '#fff6fa', '#e2ccff', '#ffd4bc']
    const count = 22
    for (let i = 0; i < count; i++) {
      const azimuth = -180 + (i / count) * 360
      const elevation = 44 - 8 * Math.cos((azimuth * Math.PI) / 180) + (i % 2 ? 2 : -2)
      s.on(perch(azimuth, elevation, HAIR - 3), () => {
        for (const turn of [-70, 80])
          s.at(
            [0, 0, 2.5],
            () =>
              s.puff(pairs([0, 18, -4.6, 9, 0, 0, 4.6, 9]), 1.2, (u) => shade(theme.palette.main, u < 0.5 ? 1 : 0.86), {
                middle: [0, 9],
                back: false,
              }),
            { turn: turn + 12 * scatter(i) },
          )
        // Every other one lies on its neighbours.
        s.at(
          [0, 0, i % 2 ? 3 : 5.2],
          () => flower(s, colors[i % 4]!, '#ffd35c', { size: 10 + 4 * scatter(i, 2), cup: -0.05 }),
          {
            turn: 70 * scatter(i),
          },
        )
      })
    }
  },
  bow(s, { palette }) {
    // So far ahead that it is whole from the front: higher up it would seem to sink into her hair.
    s.on(perch(27, 42, HAIR - 1), () =>
      s.at([0, 0, 0], () => hairBow(s, palette.main, palette.deep, palette.pale), { turn: -16, size: 1.15 }),
    )
  },
  candybow(s, theme) {
    const { accent, pale } = theme.palette
    for (const side of SIDES) {
      s.on(perch(56 * side, 40, HAIR + 1), () => {
        s.at([0, 0, 0], () => hairBow(s, accent, '#c8306e', pale), { turn: -12 * side, size: 0.8, lean: 14 })
        s.at([0, 1, 10], () => drawCharm(s, 'candy', theme.palette), { size: 1.2, turn: 25 * side })
      })
    }
  },
  kanzashi(s, theme) {
    const { main, metal, accent, second } = theme.palette
    strings(s, [52, 32], pairs([-12, 56, 3, 74, 18, 54]), metal, (place) => {
      for (let i = 1; i <= 4; i++)
        s.on(place(i / 4), () => flower(s, i % 2 ? main : '#ffffff', accent, { size: 5.6, count: 4 }))
    })
    s.on(perch(52, 36, HAIR - 9), () => {
      for (const [x, y, size, color] of [
        [0, 0, 20, main],
        [27, 12, 14, '#ffffff'],
        [-23, 16, 13, '#ffffff'],
        [3, 29, 12, main],
      ] as const)
        // The large one lies on the others.
        s.at([x, y, size > 15 ? 7 : 3], () => flower(s, color, second, { size, fat: 0.6 }))
    })
  },
  starpins(s, theme) {
    // So far ahead that they are stars from the front, where one would see farther ones from their edge.
    pinned(s, theme, triples([28, 37, 2, 44, 28, 1.3, 13, 48, 1.3, 55, 40, 0.9, 30, 54, 0.9]))
    // Alone, it lies deeper.
    pinned(s, theme, [[-44, 36, 1.1]], HAIR - 3.5)
  },
  berry(s, theme) {
    const { main, second, deep } = theme.palette
    s.on(perch(36, 37, HAIR - 1), () => {
      s.at([0, 0, 0], () => hairBow(s, main, deep, second), { turn: -16, size: 1.15 })
      for (const [x, y, turn] of [
        [-7, 4, 14],
        [8, 1, -18],
      ] as const)
        s.at([x, y, 11.5], () => pinCharm(s, theme.motif, { ...theme.palette, deep }), { turn, size: 1.15 })
    })
    s.on(perch(-35, 45, HAIR - 5), () => {
      // The small one lies on the other's petals.
      for (const [x, y, z, size] of [
        [0, 0, 2.8, 12],
        [17, -7, 4, 8.6],
      ] as const)
        s.at([x, y, z], () => flower(s, '#ffffff', '#ffd35c', { size, cup: -0.05 }), { spin: 0.6 * x })
    })
  },
  butterfly(s, theme) {
    // Pale towards the tips of their wings, or a shaded one would look like a lock of her blue hair.
    const palette = { ...theme.palette, main: theme.palette.pale, pale: theme.palette.main }
    pinned(s, { ...theme, palette }, triples([40, 34, 2.6, 72, 24, 1.5, -3, 51, 1.4, -46, 36, 1.9]), HAIR - 1)
  },
  corals(s, theme) {
    const { main, accent } = theme.palette
    for (const side of SIDES) {
      // They bend round her head: straight ones would stand off it.
      const corals = () => {
        for (const [turn, tall] of [
          [-30, 40],
          [0, 54],
          [28, 38],
        ] as const)
          s.at(
            [0, 0, 0],
            () => {
              s.tube(
                [
                  [0, 0, 0],
                  [2, tall * 0.5, 3],
                  [0, tall, 6],
                ],
                [4, 3.4, 2.8],
                main,
                { steps: 6, tip: true },
              )
              for (const k of [1, -1])
                s.tube(
                  [
                    [0, tall * 0.5, 3],
                    [k * 9, tall * 0.74, 6],
                  ],
                  [2.8, 2.4],
                  main,
                  { steps: 2, tip: true },
                )
            },
            { turn: turn * side },
          )
        // It lies on the hair and on their feet. Pale, or it would look withered from behind.
        s.at([0, -9, 2], () => flower(s, '#ffffff', accent, { size: 12, cup: -0.05 }), { lean: 16 })
      }
      s.on(perch(56 * side, 42), () => s.lying(corals, 1.2 * HAIR_BALL))
    }
  },
  lotus(s, theme) {
    const { metal, second, main } = theme.palette
    strings(s, [46, 30], pairs([-10, 56, 7, 74, 22, 54]), metal, (place, i) =>
      s.on(place(1), () => s.ball([0, 0, 0], [3, 5, 3], glossy(i ? second : main, 0.5))),
    )
    for (const [azimuth, elevation, off, size, turn] of [
      [46, 36, HAIR - 4, 2.5, -14],
      [-42, 38, HAIR - 4, 1.7, 14],
    ] as const)
      s.on(perch(azimuth, elevation, off), () =>
        s.at(
          [0, 0, 4],
          () => {
            drawCharm(s, 'lotus', theme.palette)
            // Its golden heart, or on pale hair it would be a few loose petals.
            s.ball([0, -5.4, 1], [2, 1.8, 2], metal)
          },
          { size, turn },
        ),
      )
  },
  veil(s, theme) {
    // The lace itself is a mesh of its own, since one can see through it.
    const { second, metal } = theme.palette
    // Its comb is a row of small flowers, the largest in the middle. Their petals bend down to the hair.
    for (let i = -5; i <= 5; i++)
      s.on(perch(...onComb(i / 5), HAIR - 22 + 0.5 * Math.abs(i)), () =>
        s.at(
          [0, 0, i % 2 ? 2 : 3.4],
          () =>
            s.at(
              [0, 0, 0],
              () => flower(s, i % 2 ? second : '#ffffff', metal, { size: 9.5 - 0.5 * Math.abs(i), cup: -0.25 }),
              { turn: i * 20 },
            ),
          { lean: 15 - 3 * Math.abs(i) },
        ),
      )
    for (let i = -4; i <= 4; i++)
      // They follow her hair down from her forehead.
      s.on(perch(i * 12, 46 - Math.abs(i) * 1.6, HAIR - 11 - 11.5 * smooth(0, 4, Math.abs(i))), () =>
        s.at(
          [0, 0, i % 2 ? 2.6 : 5],
          () => {
            const size = 10 + 2 * scatter(i + 6) - 2 * smooth(2, 4, Math.abs(i))
            s.at([0, 0, 0], () => flower(s, i % 3 ? '#ffffff' : second, metal, { size, cup: -0.25 }), { turn: i * 20 })
          },
          // Over her forehead hair is flatter than her head, and towards both ends steeper: there they would stand off it.
          { spin: 2.5 * i, lean: 4.5 * Math.abs(i) - 18 },
        ),
      )
    // Over her ears they go on to the comb: alone, those over her forehead would seem to sink into her hair.
    const overEar = (side: number, i: number) =>
      i < 4 ? ([side * (48 + 11 * i), 39.5 + 0.4 * i] as const) : onBend(side, 0.18 * (i - 3))
    for (const side of SIDES)
      for (let i = 1; i <= 5; i++)
        s.on(perch(...overEar(side, i), HAIR - 18 - 5 * Math.sin((i * Math.PI) / 6)), () =>
          s.at(
            [0, 0, i % 2 ? 4.6 : 2.4],
            () => flower(s, i % 3 ? '#ffffff' : second, metal, { size: 8.6 + scatter(i, 4), cup: -0.25 }),
            { turn: i * 20 },
          ),
        )
  },
} satisfies Partial<Record<Headwear, Maker>>
