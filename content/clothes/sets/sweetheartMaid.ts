import { both, join, torso } from '../../doll'
import type { Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  backBow, belt, bodice, bow, button, Cloth, fabric, frill, heartNeck, hoop, MOTIFS, onArm, onBack, onBody, onLeg,
  onToe, pair, piping, rod, ruffle, seam, shift, shoe, Skirt, sleeves, SOLID, strap, strip, under, WAIST, wound,
} from '../kit'
import type { Garment } from '../kit'

export const theme: Theme = {
  id: 'vmr_ip014',
  name: 'Sweetheart Maid',
  chinese: '甜心女仆',
  mood: 'a silver tray, black satin, one red heart',
  parts: { number: 37, backNumber: 22, quality: 4, styles: ['cool', 'sweet'] },
  palette: {
    main: '#2f2a3e',
    second: '#ffffff',
    accent: '#ff4f7a',
    pale: '#fff4f8',
    deep: '#15121f',
    metal: '#ffd98a',
  },
  motif: 'heart',
  silhouette: 'maid',
  length: 'short',
  hair: 'twins',
  hairColor: 'silver',
  headwear: 'maidcap',
  pieces: ['toufa', 'toushi', 'ershi', 'jingshi', 'yifu', 'xiezi', 'beibu'],
}

/** Black satin and a white apron cut like a heart, loose sleeves with bows, a heart on the key to it all. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, accent, pale, deep, metal } = palette
  const top = bodice(heartNeck(1.19, 0.028, 1.185))
  const black = top.cloth().ground(main, deep).folds(2, main, 0.16).weave(pale, 0.006, 0.06)
  black.shape('0 0, .15 0, .1 1, 0 1', '#ffffff', { edge: accent, thick: 0.002 })
  for (let i = 0; i < 5; i++) black.stitches(`0 ${0.14 + i * 0.17}, .12 ${0.22 + i * 0.17}`, accent, 0.0032)
  const skirt = new Skirt({
    name: 'heart',
    follow: 0.85,
    top: 1.01,
    rows: '0 0 0, .15 .065 .045, .5 .135 .14, 1 .205 .275',
    folds: 18,
    depth: 0.016,
    columns: 126,
    lines: 9,
    repeat: 6,
  })
  const satinSkirt = skirt
    .cloth()
    .ground(main, deep)
    .folds(3, main, 0.2)
    .print('heart', palette, { rows: 1, from: 0.8, to: 0.8, size: 0.013, gap: 0.065 })
    .line(0.95, 0.008, accent)
  const lace = new Cloth({ wide: () => 0.09, long: 0.05 }).ground('#ffffff').lace(0.25, '#ffffff', 3, pale)
  const frills = [
    frill(skirt, { from: 0.94, long: 0.13, lift: -0.004, out: 0.01, count: 56, repeat: 15 }),
    frill(skirt, { from: 0.9, long: 0.27, lift: -0.014, out: 0.004, count: 50, repeat: 15 }),
  ]

  // The apron's hem is the outline of a heart.
  const apron = new Skirt({
    on: skirt,
    top: 1.012,
    rows: '0 .002 0, .15 .07 .04, .5 .142 .13, 1 .19 .215',
    gap: 0.013,
    folds: 18,
    depth: 0.007,
    columns: 48,
    lines: 7,
    repeat: 1,
    between: [-0.82, 0.82],
    hem: (angle, share) => 0.13 * share * (Math.abs(angle) / 0.82) ** 1.6 - 0.012 * share,
  })
  const white = apron
    .cloth(1200)
    .ground('#ffffff', '#ffffff')
    .stamp(0.5, 0.4, 0.03, (g) => MOTIFS.heart(g, palette))
    .line(0.94, 0.006, accent)
  const rim = seam(
    Array.from({ length: 33 }, (_, i) => {
      const place = apron.at(0.82 - (i / 32) * 1.64, 1, 0.001)
      return { at: place.at, normal: [place.at[0], 0.02, place.at[2]] as Vec3, weights: place.weights }
    }),
    0.006,
    { closed: false },
  )
  const loose = sleeves({
    rows: '.036 .0262 0, .045 .036 .0015, .08 .043 .003, .115 .037 .002, .125 .0255 0, .135 .031 .002, .15 .036 .004',
    gathers: 13,
    columns: 56,
    lines: 11,
    repeat: 3,
  })
  const sleeve = loose.cloth().ground('#ffffff').band(0, 0.74, main).line(0.74, 0.006, accent)

  const shoes = shoe({ color: deep, sole: deep, rim: accent, heel: 'flat', thick: 0.016, grow: 0.005, gap: 0.005 })
  const knot = backBow('maidbow', { size: 0.155, color: '#ffffff', long: 0.42, gap: 0.09, away: 0.2 })
  const heart = onBack(1.02, 0.135, WAIST)
  const garter = wound({ from: 0.6, to: 0.6001, turns: 1, gap: 0.003 })
  return {
    yifu: {
      parts: [
        [top.surface, fabric(black, main)],
        [skirt.surface, fabric(satinSkirt, main)],
        [loose.surface, fabric(sleeve, main)],
        [apron.surface, fabric(white, '#ffffff')],
        [
          join(
            ...frills,
            ruffle(rim, -0.024, { repeat: 8, wave: 0.004 }),
            ruffle(top.rim, 0.015, { repeat: 7, wave: 0.003 }),
          ),
          fabric(lace, '#ffffff'),
        ],
        [
          join(
            belt(1.013, { color: '#ffffff', edge: accent, gap: 0.0095, wide: 0.011 }),
            bow(onBody(1.2, 0, 0.01), { size: 0.042, color: accent, tails: 1.1 }),
            button(onBody(1.2, 0, 0.022), { shape: 'heart', size: 0.011, color: metal }),
            both(bow(onArm(0.122, 0, 0.006), { size: 0.02, color: accent, tails: 1.3 })),
            both(
              join(
                strip(garter, '-.006 0, 0 .002, .006 0', { color: '#ffffff' }),
                ruffle(garter, 0.01, { color: '#ffffff' }),
                bow(onLeg(0.6, 0.5, 0.006), { size: 0.02, color: accent, tails: 1.1 }),
              ),
            ),
            piping(
              hoop(1.318, 0.002, { field: torso, centre: -0.012, tilt: (angle) => -0.004 * Math.cos(angle) }),
              0.0028,
              main,
            ),
          ),
          SOLID,
        ],
      ],
      covers: [top.cover, under.skirt(1.01, 0.79)],
      chains: skirt.chains,
    },
    xiezi: {
      parts: [
        [
          pair(
            shoes.surface,
            strap(0.01, deep, { gap: 0.0062 }),
            strap(-0.012, deep, { gap: 0.0062 }),
            button(onToe(0.0055, 0.058), { shape: 'heart', size: 0.0115, color: accent }),
          ),
          SOLID,
        ],
      ],
    },
    beibu: {
      parts: [
        [
          join(
            knot.surface,
            button(heart, { shape: 'heart', size: 0.036, color: accent, dome: 0.5 }),
            button(shift(heart, [0, 0.002, 0.018]), { size: 0.007, color: deep, dome: 0.2 }),
            rod(heart, '0 0 .018, 0 -.014 .017', [0.003, 0.005], deep, 5),
          ),
          SOLID,
        ],
      ],
      chains: knot.chains,
    },
  }
}
