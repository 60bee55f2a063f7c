import { add3, join, length3, lerp3, tidy } from '../../doll'
import type { Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  alpha, below, blend, bodice, bow, charm, Cloth, drops, fabric, GLOVE, gloves, lump, NECKS, onBack, onBody, onSeam,
  pair, pearls, random, seam, sewnOn, sheer, shifted, shoe, Skirt, SLEEVES, sleeves, LIGHT, SOLID, stripe, under, wings, puffCuffs, wingRoot, shadowOf,
} from '../kit'
import type { Brush, Garment, Seam } from '../kit'

export const theme: Theme = {
  id: 'vmr_ip002',
  name: 'Honey Bee',
  chinese: '蜜糖蜂',
  mood: 'stripes, honey drops and busy little wings',
  parts: { number: 25, backNumber: 18, quality: 2, styles: ['lively', 'bright'] },
  palette: {
    main: '#ffc52e',
    second: '#3f2d2a',
    accent: '#ff8a3c',
    pale: '#fff6d0',
    deep: '#8a5210',
    metal: '#ffd45a',
  },
  motif: 'bee',
  silhouette: 'bubble',
  length: 'short',
  hair: 'buns',
  hairColor: 'honey',
  headwear: 'antennae',
  pieces: ['toufa', 'toushi', 'ershi', 'jingshi', 'yifu', 'xiezi', 'shoushi', 'beibu'],
}

/** Round and striped like a bee, a collar of wool, honey running down from the waist. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale } = palette
  const top = bodice(NECKS.square(1.205, 0.05, 1.25), { high: 1.29, sleeved: true })
  const comb = (cloth: Cloth, size: number, line: string) => {
    const hexagon = (g: Brush) => {
      g.strokeStyle = line
      g.lineWidth = 1.7
      g.beginPath()
      for (let i = 0; i < 6; i++) g.lineTo(Math.sin((i * Math.PI) / 3) * 9, Math.cos((i * Math.PI) / 3) * 9)
      g.closePath()
      g.stroke()
    }
    return cloth.pattern(hexagon, {
      size,
      rows: Math.round(cloth.area.long / (size * 1.5)),
      from: 0.02,
      to: 0.98,
      gap: size * 1.74,
    })
  }
  const honey = comb(top.cloth().ground(main, accent), 0.014, alpha(pale, 0.75))
    .yoke(main, 0.08, 0.2)
    .plainArmpits(main, 0.17, 0.2, 0.2)
  const skirt = new Skirt({
    name: 'bee',
    top: 1.01,
    squash: 0.98,
    rows: '0 .000 .000, .116 .047 .010, .237 .089 .039, .367 .120 .082, .488 .135 .131, .571 .138 .165, .683 .131 .211, .792 .115 .252, .9 .1 .282, 1 .083 .302',
    gap: 0.006,
    folds: 0,
    columns: 48,
    lines: 16,
    repeat: 4,
  })
  const stripes = skirt.cloth(900).ground(main, blend(main, accent, 0.3))
  // Further apart below, where a lifted thigh draws them together.
  for (const [from, to] of [
    [0.37, 0.48],
    [0.58, 0.7],
    [0.835, 0.94],
  ] as const)
    stripes.band(from, to, second)
  // Painted: cloth of its own stood off the round skirt like petals.
  const honeyDrops = drops(4, 0.07, 0.235)
  const edge = Array.from({ length: 97 }, (_, i) => `${i / 96} ${0.195 + honeyDrops((i / 96) * 2 * Math.PI)}`)
  stripes.shape(`1.1 .195, 1.1 -.1, -.1 -.1, -.1 .195, ${edge.join(', ')}`, blend(accent, main, 0.3), {
    edge: blend(main, '#ffffff', 0.5),
    thick: 0.0035,
  })
  // They run down over the first stripe, each with its own light.
  for (let i = 0; i < 4; i++) {
    const x = (i + 0.25) / 4
    stripes.stamp(x - 0.045, 0.195 + 0.6 * honeyDrops(x * 2 * Math.PI), 0.011, (g) => {
      g.fillStyle = alpha('#ffffff', 0.6)
      g.beginPath()
      g.ellipse(0, 0, 2.6, 8, 0.12, 0, 7)
      g.fill()
    })
  }
  const puff = sleeves({
    rows: SLEEVES.bigPuff,
    gathers: 9,
    columns: 46,
    // Enough for an even edge of the stripe.
    lines: 14,
    repeat: 1,
  })
  const banded = puff.cloth().ground(main).band(0.55, 0.76, second)

  // Toned, or where light falls on it the wool would be white and flat.
  const wool = blend(pale, accent, 0.09)
  const fluff = (on: Seam, size: number, whole = false) => {
    const r = random(5)
    const last = on.knots.length - 1
    const count = Math.round(last / Math.max(1, Math.round((size * 1.1) / (on.long / on.knots.length))))
    // All equally far apart: from knot to knot the last one would be squeezed against the first.
    const places = Array.from({ length: count }, (_, i) => {
      const place = (i / count) * last
      const [knot, next] = [on.knots[Math.floor(place)]!, on.knots[Math.ceil(place)]!]
      return onSeam({ ...knot, at: add3(lerp3(knot.at, next.at, place % 1), knot.normal, size * 0.3) })
    })
    const middles = places.map((place) => place.put([0, 0, 0]))
    return places.map((place, i) => {
      const { points, triangles } = lump(place, {
        size: [size * (0.9 + r() * 0.3), size, size * 0.8],
        color: pale,
        sides: size < 0.014 ? 7 : size < 0.016 ? 8 : 12,
      })
      // What lies within the next lump is never seen.
      const hidden = points.map(({ at }) =>
        middles.some((middle, k) => k !== i && length3(add3(at, middle, -1)) < size * 0.76),
      )
      const ball = tidy({ points, triangles: triangles.filter((corners) => !corners.every((k) => hidden[k])) })
      return whole ? ball : sewnOn(place, ball)
    })
  }
  const boots = shoe({
    top: 'boot',
    high: 0.2,
    gap: 0.0045,
    color: second,
    panels: [
      // None over the instep: it faces the light, and looks different on each foot.
      [stripe(0.092, 0.118), main],
      [stripe(0.144, 0.17), main],
    ],
    sole: second,
    rim: null,
  })
  // The wool touches her leg: further out it would be a hoop, and one would look down into the boot.
  const onCalf = shifted(boots.edge, 0.001, -0.0045)
  // All as yellow as the dress, they would be rubber gloves.
  const honeyCream = blend(main, '#ffffff', 0.2)
  const glove = gloves(0.3, { shadow: shadowOf(honeyCream) })
  const bee = new Cloth(GLOVE(0.3).area, { round: false })
    .ground(honeyCream)
    .band(0.02, 0.16, second)
    // So near her hand that it is whole also below a long sleeve.
    .band(0.62, 0.76, second)
  const wing = wings('bee', {
    reach: [34, 34, 20],
    // Behind the pearls of her neckline.
    root: [0.006, 1.17, -0.064],
    lobes: [
      'M0 -1C10 -1 22 4 28 12C30 18 24 20 18 18C8 15 1 8 0 -1Z',
      'M0 0C4 -14 14 -30 26 -32C34 -32 34 -22 30 -14C24 -4 10 2 0 0Z',
    ],
    paint(g, lobe) {
      // Near her it is clear: behind yellow glass, a blue dress would be grey and her skin stained.
      const fade = g.createRadialGradient(0, 0, 4, 0, 0, 40)
      fade.addColorStop(0, alpha('#fff3c4', 0.1))
      fade.addColorStop(0.3, alpha('#fffae6', 0.2))
      fade.addColorStop(0.6, alpha('#f4fbff', 0.48))
      fade.addColorStop(1, alpha('#d8f2ff', 0.6))
      g.fillStyle = fade
      g.fillRect(0, -40, 50, 80)
      g.strokeStyle = alpha(accent, 0.8)
      g.lineWidth = 0.6
      for (const [x, y] of lobe
        ? [
            [20, -30],
            [28, -28],
            [31, -18],
            [24, -8],
          ]
        : [
            [26, 10],
            [22, 17],
            [14, 15],
          ]) {
        g.beginPath()
        g.moveTo(0, 0)
        g.quadraticCurveTo(x! * 0.6, y! * 0.3, x!, y!)
        g.stroke()
      }
    },
  })
  return {
    yifu: {
      parts: [
        [top.surface, fabric(honey, main)],
        [skirt.surface, fabric(stripes, main)],
        [puff.surface, fabric(banded, main)],
        [
          join(
            puffCuffs(SLEEVES.bigPuff, second),
            pearls(seam(top.rim.knots.slice(1), 0.0066, { ease: 0 }), 0.0074, [wool]),
            ...fluff(
              seam(
                Array.from({ length: 50 }, (_, i) => {
                  const place = skirt.at((-i / 50) * 6.2832, 0.99, 0.004)
                  return { at: place.at, normal: [place.at[0], 0, place.at[2]] as Vec3, weights: place.weights }
                }),
                0.01,
              ),
              0.0155,
              // When she leaps, one looks at the hem behind her from within.
              true,
            ),
            charm(onBody(1.017, 0, 0.006), 'bee', palette, 1.8),
            bow(onBody(1.17, 0, 0.0095), { size: 0.036, color: second, knot: accent, tails: 0.85 }),
          ),
          SOLID,
        ],
      ],
      covers: [top.cover, under.skirt(1.01, 0.78)],
      chains: skirt.chains,
    },
    xiezi: {
      parts: [[pair(boots.surface, ...fluff(onCalf, 0.0125)), SOLID]],
      covers: [below(0.19)],
    },
    shoushi: {
      parts: [
        [glove.surface, fabric(bee, accent)],
        [join(...glove.edges.flatMap((rim) => fluff(rim, 0.0085))), SOLID],
      ],
      covers: [glove.cover],
    },
    beibu: {
      parts: [
        [wing.surface, sheer(wing.map), 5],
        [wingRoot(main), LIGHT.clone()],
        [charm(onBack(1.17, 0.065), 'bee', palette, 1.9), LIGHT],
      ],
      chains: wing.chains,
    },
  }
}
