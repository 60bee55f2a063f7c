import { add3, both, cross3, curve, dot3, grid, join, map, mix, mixWeights, smooth, unit, weightsAt } from '../../doll'
import type { Cut, Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  above, alpha, angleOf, arched, aroundArm, aroundLeg, aroundTrunk, below, blend, charm, Cloth, coat, cuffLining, edges, fabric, hood,
  MOTIFS, onArm, onBody, pair, piping, rgb, rod, hoodedNeck, seam as sewn, shell, shift, shoe, SOFT_LIGHT, SOLID, SPIKES, spot, strip, tail, toe, toWrist, trousers,
  under, underCoatSleeve, within,
} from '../kit'
import type { Brush, Garment, Spot, Wrap } from '../kit'

export const theme: Theme = {
  id: 'vmr_ip010',
  name: 'Little Dragon',
  chinese: '小火龙',
  mood: 'tiny horns, warm scales, a spark when she laughs',
  parts: { number: 33, quality: 4, styles: ['lively', 'cool'] },
  palette: {
    main: '#ff6a3a',
    second: '#7a2f8f',
    accent: '#ffd24a',
    pale: '#fff0dc',
    deep: '#a02818',
    metal: '#ffc84a',
  },
  motif: 'flame',
  silhouette: 'jacket',
  length: 'short',
  hair: 'twins',
  hairColor: 'cherry',
  headwear: 'horns',
  pieces: ['toufa', 'toushi', 'ershi', 'jingshi', 'yifu', 'xiezi'],
}

/** A jacket of warm scales with a striped belly, spikes down the back and a tail that burns at its tip. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale, deep } = palette
  const cut = coat({ wide: 0.002, arms: 0.004, wrinkles: 0.8 })
  const hole: Cut = (at) => cut.hole(...at)
  const wrap = aroundTrunk(0.93, 1.31, 0.6)
  // Measured from the neck outwards: on her flat shoulders scales would be drawn out.
  const draped: Wrap = {
    ...wrap,
    uv: (point) => {
      const [x, y, z] = point.at
      const away = Math.max(0, Math.hypot(x, z + 0.012) - 0.045)
      return [
        Math.abs(angleOf(point.at)) / Math.PI,
        Math.max(0.002, 1 - (away ** 1.3 + Math.max(0, 1.31 - y) ** 1.3) ** (1 / 1.3) / 0.4),
      ]
    },
  }
  const tuck = underCoatSleeve(hole)
  // Its waistband gathers it, most in front: over her flat belly it would stand off like a tin.
  const gathered = (at: Vec3, [, , ahead]: Vec3) =>
    tuck.gap(at) - 0.011 * Math.max(0, ahead) * smooth(1.03, 0.95, at[1])
  const body = shell({ loose: cut, keep: [hoodedNeck(0.043), above(0.94), tuck.keep], gap: gathered, wrap: draped })
  // Towards the sleeves and her armpits they end, each one whole: cut off there, they would be stubs of lines, and smeared.
  const seam = body.points.filter(({ at }) => at[1] > 1.24 && hole(at) < 0.006).map(({ uv }) => uv!)
  const scaled = (cloth: Cloth, size: number) => {
    const rows = Math.round(cloth.area.long / (size * 1.1))
    for (let row = rows; row >= 0; row--) {
      const count = Math.max(1, Math.round(cloth.area.wide(0.5) / (size * 2)))
      for (let i = 0; i <= count; i++) {
        const [x, y] = [(i + (row % 2) / 2) / count, row / rows]
        const away = Math.min(
          Math.hypot((x - 0.5) / 0.15, (y - 0.3) / 0.17),
          ...seam.map(([u, v]) => Math.hypot((u - x) * cloth.area.wide(0.5), (1 - v - y) * cloth.area.long) / size),
        )
        // Nor does one look out from under the hood on top of her shoulders.
        if (away < 2 || (y < 0.12 && Math.abs(x - 0.5) < 0.25)) continue
        cloth.stamp(x, y, (cloth.area.wide(0.5) / count) * 0.54, (g) => {
          g.fillStyle = (i + row) % 3 ? main : blend(main, accent, 0.3)
          g.strokeStyle = deep
          g.lineWidth = 1.3
          g.beginPath()
          g.moveTo(-9, -6)
          g.quadraticCurveTo(-9, 5, 0, 9)
          g.quadraticCurveTo(9, 5, 9, -6)
          g.bezierCurveTo(9, -17, -9, -17, -9, -6)
          g.fill()
          g.stroke()
        })
      }
    }
    return cloth
  }
  const hide = scaled(new Cloth(wrap.area, { round: false, px: 1200 }).ground(main), 0.019)
  hide.shape('0 -.1, .16 -.1, .2 .5, .16 1.1, 0 1.1', accent, { edge: deep, thick: 0.004 })
  for (let i = 0; i < 8; i++)
    hide.shape(
      `0 ${0.08 + i * 0.125}, .17 ${0.05 + i * 0.125}, .17 ${0.066 + i * 0.125}, 0 ${0.1 + i * 0.125}`,
      alpha(deep, 0.4),
    )
  const armWrap = aroundArm(-0.04, 0.4, 0.24)
  const arms = shell({ loose: cut, keep: [(at) => -hole(at), toWrist], wrap: armWrap })
  // Plain: scales would be crushed at her elbow whenever she bends an arm.
  // Glowing towards her hands: all of one colour, a bent forearm would melt into the arm behind it.
  const glow = blend(main, accent, 0.42)
  const sleeve = new Cloth(armWrap.area, { round: false, px: 900 }).ground(main, main, glow).ribs(0.9, second)

  // In a deep shade her bent forearm would look cut off from the arm behind it, and the sleeves from the jacket.
  const soft = { shadowIntensity: 0.55, shadowRange: 0.2, ...SOFT_LIGHT }

  const shortWrap = aroundLeg(0.65, 1)
  // Behind and outside they hang down from her seat: drawn in below it, they would be a wedge from beside her.
  const hanging = ([x, y]: Vec3, [out, , ahead]: Vec3) =>
    0.0125 * smooth(0.88, 0.7, y) * smooth(0, 0.8, Math.max(0, out * Math.sign(x)) * 0.6 - ahead)
  const shorts = shell({
    loose: arched(trousers('wide', 0)),
    keep: [below(0.99), above(0.66)],
    gap: hanging,
    wrap: shortWrap,
  })
  const flame = (g: Brush) => MOTIFS.flame(g, palette)
  const cloth = new Cloth(shortWrap.area).ground(second, second).folds(5, second, 0.17, 0.5)
  // Gathered below the waistband: plain, they would be cut out of paper. Not where the legs meet, which draws folds awry.
  for (const [i, x] of [0.215, 0.3, 0.39, 0.5, 0.6, 0.69, 0.77].entries())
    for (const wide of [0.008, 0.013, 0.018, 0.023]) {
      const long = 0.5 + 0.12 * Math.sin(i * 2.4)
      for (const [at, tint] of [
        [x, alpha(blend(second, '#1a0638', 0.6), 0.13)],
        [x + 0.034, alpha('#ffffff', 0.032)],
      ] as const)
        cloth.shape(
          `${at - wide} -.05, ${at + wide} -.05, ${at + wide * 0.5} ${long - 8 * wide}, ${at} ${long + 0.14 - 9 * wide}, ${at - wide * 0.5} ${long - 8 * wide}`,
          tint,
          { soft: true },
        )
    }
  cloth
    .stitches('0 .925, 1 .925', accent, 0.0024)
    .stamp(0.5, 0.42, 0.016, flame)
    .stamp(0.38, 0.74, 0.016, flame)
    .stamp(0.57, 0.74, 0.016, flame)
    .line(0.975, 0.012, accent)
  const spike = (at: Spot, size: number) =>
    rod(
      at,
      `0 0 -.008, 0 0 .001, 0 ${size * 0.1} ${size * 0.5}, 0 ${size * 0.35} ${size}`,
      // Broad at its root, from which it grows out of the cloth.
      [size * 0.5, size * 0.42, size * 0.24, 0.0006],
      accent,
      10,
    )
  /** A plump one, glowing at its root: all yellow, those of a row would run into one patch when they stand in line. */
  const stud = (at: Spot) => {
    const [foot, long] = [at.put([0, 0, 0]), 0.0178]
    const out = add3(at.put([0, 0, 1]), foot, -1)
    const places = `0 0 -.012, 0 0 0, 0 .0008 .0088, 0 .0018 .0153, 0 .0023 ${long}`
    return map(rod(at, places, [0.0076, 0.0076, 0.0056, 0.0024, 0.0003], accent, 10), (point) => ({
      color: rgb(blend(blend(main, deep, 0.4), accent, smooth(0.05, 0.5, dot3(add3(point.at, foot, -1), out) / long))),
    }))
  }
  // They begin below the hood and where wings grow, and go on along her tail.
  // Bent upwards: seen from behind, straight ones would be dull round blobs.
  const spine = [1.137, 1.085, 1.033].map((y, i) => {
    const size = 0.034 + 0.005 * Math.sin(i)
    return rod(
      onBody(y, Math.PI, -0.002, cut.field),
      `0 ${-size * 0.4} -.008, 0 ${-size * 0.3} .002, 0 ${size * 0.2} ${size * 0.36}, 0 ${size * 0.85} ${size * 0.6}`,
      [size * 0.42, size * 0.4, size * 0.25, 0.0006],
      accent,
      10,
    )
  })

  // Never lower than her hips: it would show between her legs. Straight back, nobody behind her would know a tail; farther
  // aside it would go through wings.
  const path: Vec3[] = [
    [0, 0.97, -0.04],
    [0.045, 0.925, -0.15],
    [0.13, 0.905, -0.235],
    [0.215, 0.94, -0.3],
    [0.26, 1.03, -0.33],
  ]
  const { chain, weigh } = tail('weiba_dragon', 'Bip001_Hips', path)
  const line = curve(path.map((p, i) => [i, ...p]))
  const place = (v: number) => line(v * 4).slice(1) as Vec3
  // It grows out of her back, as still as that: its end would come out whenever it swings.
  const grown = (v: number) => smooth(0.22, 0.06, v)
  const thick = (v: number) => mix(0.042, 0.009, v ** 0.8)
  const hold = (v: number) => mixWeights(weigh(v), { Bip001_Pelvis: 1 }, grown(v))
  const round = (u: number, v: number) => {
    const r = thick(v)
    const angle = u * Math.PI * 2
    const along = add3(place(Math.min(1, v + 0.02)), place(Math.max(0, v - 0.02)), -1)
    const side = unit(cross3([0, 1, 0], along))
    return add3(add3(place(v), side, Math.cos(angle) * r), unit(cross3(along, side)), Math.sin(angle) * r)
  }
  // A seam runs round its root, as it would be stuck on without; purple above the waistband, that was a loose hoop.
  const root = Array.from({ length: 32 }, (_, i) => {
    const inside = (v: number) => {
      const [x, y, z] = round(i / 32, v)
      const [a, , b] = onBody(y, Math.atan2(x, z), 0, cut.field).put([0, 0, 0])
      // The shorts lie closer than the jacket.
      return Math.hypot(x, z) < Math.hypot(a, b) - 0.012 * smooth(0.955, 0.92, y)
    }
    let v = 0
    while (inside(v)) v += 0.002
    return { at: round(i / 32, v), normal: [0, 0, -1] as Vec3, weights: hold(v) }
  })
  const bent = grid(
    14,
    22,
    (u, v) => ({
      at: round(u, v),
      weights: hold(v),
      // Of one colour all round: from behind one looks at its underside.
      color: rgb(v < 0.1 || Math.floor(v * 22) % 3 ? main : blend(main, deep, 0.4)),
    }),
    { round: true },
  )
  const fins = [0.14, 0.28, 0.44, 0.6, 0.76].map((v) => {
    const [x, y, z] = place(v)
    return spike(spot([x, y + thick(v) - 0.002, z], [0, 1, -0.2], hold(v), [0, 0, -1]), 0.026 - v * 0.008)
  })
  const tip = spot(path[4]!, [0, 0, -1], weigh(1))
  const boots = shoe({
    top: 'ankle',
    gap: 0.0085,
    heel: 'flat',
    thick: 0.014,
    grow: 0.01,
    color: main,
    panels: [
      [above(0.078), second],
      [toe(0.06), accent],
    ],
    sole: second,
    rim: accent,
    rimSize: 0.0031,
  })
  // They grow out of the tip of her shoe and bend down to the sole.
  const tipToe: Vec3 = [0.053, 0.03, 0.09]
  const claws = [-1, 0, 1].map((side) =>
    rod(
      shift(spot(tipToe, [0.25 * side, 0, 1], weightsAt(tipToe)), [0.014 * side, 0, side ? -0.003 : 0]),
      '0 .002 -.006, 0 .001 .008, 0 -.011 .0175',
      [0.0075, 0.0062, 0.001],
      '#ffffff',
      8,
    ),
  )
  return {
    yifu: {
      parts: [
        [body, fabric(hide, main, soft)],
        [arms, fabric(sleeve, main, soft)],
        // Softly shaded, or a hard crease shows between her legs.
        [shorts, fabric(cloth, second, { shadowIntensity: 0.35 })],
        [
          join(
            hood({ color: main, lining: accent, size: 1.05 }),
            cuffLining(arms, second),
            // A ribbed waistband like the cuffs; cut off bare, the scales had no end.
            ...edges(body, 0.012, 1)
              .filter(({ knots }) => knots.every(({ at }) => at[1] < 1))
              .map((hem) =>
                strip(hem, '-.0165 .0004, -.014 .0021, -.007 .0032, .0005 .0021, .0045 .0002, .005 -.01', {
                  color: second,
                }),
              ),
            bent,
            map(piping(sewn(root), 0.0085, second, 0.003), ({ at: [, y] }) => ({
              color: rgb(y > 0.96 ? main : second),
            })),
            ...fins,
            // Yellow: as orange as her sleeves, it would melt into her elbow.
            charm(shift(tip, [0, 0.035, 0]), 'flame', { ...palette, main: accent, accent: pale }, 4.4),
            // Only above her elbows: when she bends them, others would stand against these. And far apart: when she lifts
            // an arm towards the onlooker, they would stand in each other.
            both(join(...[0.054, 0.096, 0.138].map((down) => stud(onArm(down, 0, 0.0158))))),
          ),
          SOLID,
        ],
        [join(...spine), SPIKES],
      ],
      covers: [
        within(hoodedNeck(0.046), above(0.95), (at) => 0.2 - Math.abs(at[0])),
        under.sleeve(0.38),
        under.skirt(0.99, 0.67),
      ],
      chains: [chain],
    },
    xiezi: { parts: [[pair(boots.surface, ...claws), SOLID]], covers: [below(0.09)] },
  }
}
