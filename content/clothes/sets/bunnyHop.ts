import { both, join, mix } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  above, aroundLeg, below, belt, bib, blend, blouse, button, charm, Cloth, edges, fabric, lump, onBody, onToe,
  overShoulder, pair, piping, ribbonOn, rod, roundNeck, shell, shift, shoe, SLEEVES, sleeves, SOCK, socks, SOLID,
  spot, strip, tinted, trousers, under,
} from '../kit'
import type { Garment, Spot } from '../kit'

/** Short overalls with a bunny on the bib and a carrot in the pocket, a striped shirt, a pompom tail. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, accent, pale, deep } = palette
  const shirt = blouse(roundNeck(0.037), { gap: 0.005 })
  const stripes = shirt.cloth().ground('#ffffff')
  for (let i = 0; i < 9; i++) stripes.line(0.06 + i * 0.11, 0.012, '#ffc2dc')
  const short = sleeves({ rows: SLEEVES.puff, gathers: 10, lines: 8, repeat: 1 })
  const striped = short.cloth().ground('#ffffff')
  for (let i = 0; i < 5; i++) striped.line(0.12 + i * 0.2, 0.013, '#ffc2dc')

  const wrap = aroundLeg(0.7, 1.02)
  const shorts = shell({ loose: trousers('wide', 0), keep: [below(1.015), above(0.735)], wrap })
  const cotton = new Cloth(wrap.area, { px: 1100 })
    .ground(main, main, blend(main, deep, 0.15))
    .weave('#ffffff', 0.005, 0.2)
    .folds(3, main, 0.14)
  cotton.stitches('.5 0, .5 1', '#ffffff').stitches('0 .06, 1 .06', '#ffffff')
  const front = bib({ top: 0.046, waist: 0.054, high: 1.165, gap: 0.0125 })
  const bibCloth = front.cloth().ground(main).weave('#ffffff', 0.005, 0.2).stitches('0 .07, .2 .07', '#ffffff')
  const back = shell({
    keep: [([x, y, z]) => (z < 0 ? Math.min(0.062 - Math.abs(x) * mix(1, 2.2, (y - 1) / 0.1), 1.085 - y, y - 1) : -1)],
    gap: 0.0125,
  })
  const cuffs = edges(shorts).filter(({ knots }) => knots[0]!.at[1] < 0.8)
  const straps = overShoulder(0.04, 1.16, 1.07, { gap: 0.0075, cross: 0.02 })
  const carrot = shift(onSkirtLess(0.62), [0, 0.03, 0.004], -14)

  const boots = shoe({
    top: 'ankle',
    gap: 0.0095,
    heel: 'flat',
    thick: 0.012,
    grow: 0.011,
    color: '#ffffff',
    sole: main,
    rim: '#ffd0e2',
    rimSize: 0.005,
  })
  const ear = (side: number) =>
    lump(shift(onToe(0.012, 0.045), [side * 0.011, 0.022, 0], side * -12), {
      size: [0.0065, 0.02, 0.0045],
      color: '#ffffff',
    })
  const fluffy = new Cloth(SOCK(0.34).area).ground('#ffffff', pale)
  for (let i = 0; i < 4; i++) fluffy.line(0.08 + i * 0.1, 0.014, i % 2 ? '#ffc2dc' : main)
  return {
    yifu: {
      parts: [
        [shirt.surface, fabric(stripes, '#ffd9e8')],
        [short.surface, fabric(striped, '#ffd9e8')],
        [shorts, fabric(cotton, main)],
        [front.surface, fabric(bibCloth, main)],
        [
          join(
            tinted(back, main),
            both(ribbonOn(straps, 0.0095, { color: main })),
            both(button(onBody(1.15, 0.5, 0.017), { size: 0.009, color: accent })),
            ...cuffs.map((rim) => strip(rim, '.004 -.001, .005 .004, -.018 .0055, -.019 .001', { color: '#ffffff' })),
            piping(front.rim, 0.0022, '#ffffff'),
            charm(onBody(1.1, 0, 0.0145), 'bunny', { ...palette, second: '#ffffff' }, 2.6),
            belt(1.012, { color: main, gap: 0.0105, edge: '#ffffff' }),
            button(shift(onSkirtLess(0.62), [0, 0, 0]), { shape: 'square', size: 0.027, color: pale, dome: 0.08 }),
            rod(carrot, '0 -.02 0, 0 .008 .002, 0 .016 0', [0.003, 0.0095, 0.003], accent, 8),
            ...[-24, 0, 24].map((turn) =>
              rod(
                shift(carrot, [0, 0.014, 0], turn),
                '0 0 0, 0 .014 0, 0 .022 0',
                [0.003, 0.004, 0.0008],
                '#6cc06a',
                5,
              ),
            ),
            lump(spot([0, 0.925, -0.105], [0, 0, -1], { Bip001_Pelvis: 1 }), {
              size: [0.036, 0.034, 0.03],
              color: '#ffffff',
            }),
          ),
          SOLID,
        ],
      ],
      covers: [shirt.cover, under.skirt(1.01, 0.745)],
    },
    xiezi: {
      parts: [
        [
          pair(
            boots.surface,
            ear(1),
            ear(-1),
            charm(onToe(0.01, 0.068), 'bunny', { ...palette, second: '#ffffff' }, 0.8),
          ),
          SOLID,
        ],
      ],
      covers: [below(0.09)],
    },
    wazi: { parts: [[socks({ top: 0.34, gap: 0.0025, sag: 0.002 }), fabric(fluffy, pale)]], covers: [below(0.34)] },
  }
}

/** On the front of the thigh, where a pocket sits. */
function onSkirtLess(angle: number): Spot {
  const at = onBody(0.9, angle, 0.012)
  return { ...at, weights: { Bip001_Pelvis: 0.5, Bip001_L_Thigh: 0.5 } }
}
