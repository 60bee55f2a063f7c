import {
  cut,
  add3,
  body,
  both,
  clamp,
  join,
  length3,
  lerp3,
  map,
  mix,
  mixWeights,
  smooth,
  tidy,
  toArm,
  unit,
  weightsAt,
} from '../../doll'
import type { Point, Surface, Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  above, alpha, bangle, below, belt, blend, blouse, bodice, button, Cloth, deeper, edges, fabric, laces, lump,
  MOTIFS, NECKS, onBody, onLeg, onSkirt, pair, pieceOf, piping, puffCuffs, reachOut, rod, roundCollar, roundNeck, seam, sewnOn,
  shift, shoe, Skirt, SLEEVES, sleeves, SOLID, spot, strip, swingingCape, under, jabot,
} from '../kit'
import type { Brush, Garment } from '../kit'

export const theme: Theme = {
  id: 'vmr_ip001',
  name: 'Library Scholar',
  chinese: '图书馆学者',
  mood: 'an inkwell, a cloak and a thousand stories',
  parts: { number: 24, quality: 4, styles: ['elegant', 'cool'] },
  palette: {
    main: '#4a6b52',
    second: '#e9d9b8',
    accent: '#b0503a',
    pale: '#faf4e4',
    deep: '#28402f',
    metal: '#d8b060',
  },
  motif: 'book',
  silhouette: 'cape',
  length: 'knee',
  hair: 'braid',
  hairColor: 'cocoa',
  headwear: 'graduate',
  pieces: ['toufa', 'toushi', 'ershi', 'jingshi', 'yifu', 'xiezi', 'shoushi'],
}

/** A short cloak with a golden edge over blouse and waistcoat; bookmarks and ink on her fingers. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale, deep, metal } = palette
  const shirt = blouse(roundNeck(0.034), { gap: 0.0045, collared: true })
  const linen = shirt.cloth().ground(pale, pale)
  const bishop = sleeves({ rows: SLEEVES.bishop, gathers: 10, columns: 40, lines: 20, repeat: 2 })
  const vest = bodice(NECKS.vee(1.15, 0.05), {
    low: 1,
    high: 1.29,
    // Close below her arms, where its edge would stand out in a corner.
    gap: ([x, y]) => mix(0.0095, 0.0064, smooth(0.055, 0.08, Math.abs(x)) * smooth(1.06, 1.15, y)),
    inset: 0.016,
  })
  // It ends under the mantle, which it would lift from her shoulders. Lower beside her arms: a lifted one would draw out a
  // corner there.
  const waistcoat = cut(vest.surface, ([x, y]) => 1.255 - 0.08 * smooth(0.055, 0.095, Math.abs(x)) - y)
  // Nobody sees it under the waistcoat, out of which it would come in white specks.
  const { points, triangles } = shirt.surface
  const seen = tidy({ points, triangles: triangles.filter((corners) => corners.some((i) => points[i]!.at[1] > 1.11)) })
  /** White all over, a lifted arm would have a flat bag under it. */
  const shaded = map(join(seen, bishop.surface), ({ at, normal, color = [1, 1, 1] }) => {
    const [x, y, z] = at
    const near = smooth(0.062, 0.012, length3([Math.abs(x) - 0.088, y - 1.195, z + 0.012]))
    // In the crook of a bent elbow both halves are as light, or a hard line would run across the sleeve.
    const [, down, forward] = toArm(at)
    const crook = 0.45 * smooth(-0.01, 0.025, forward) * smooth(0.2, 0.225, down) * smooth(0.33, 0.24, down)
    const lean = Math.abs(x) > 0.15 ? crook : 0
    return {
      color: lerp3(color, [0.76, 0.72, 0.86], near),
      normal: unit(lerp3(normal, [0.64 * Math.sign(x), -0.77, 0], lean)),
    }
  })
  // Round her armholes too, up to the mantle.
  const armholes = pieceOf(edges(waistcoat)[0]!, ([x, y]) => Math.min(x - 0.055, 1.245 - y))
  const tweed = vest.cloth().ground(accent, deeper(accent, 0.2)).stripes(7, alpha(second, 0.2), 0.06)

  const skirt = new Skirt({
    name: 'scholar',
    top: 1.01,
    rows: '0 0 0, .2 .05 .09, 1 .168 .47',
    folds: 18,
    pleat: 0.8,
    woven: true,
    depth: 0.009,
    columns: 126,
    lines: 12,
    repeat: 6,
    jitter: 0,
    from: 0,
  })
  const check = skirt
    .cloth(1100)
    .ground(second, blend(second, accent, 0.25))
    .plaid(accent, main, metal, 0.07)
    .border(0.93, 0.03, main, metal)

  // The cloak hangs from the shoulders and stays open in front.
  const cloak = swingingCape('scholar', {
    long: 0.72,
    wide: 0.3,
    away: 0.3,
    close: 1.7,
    folds: 5,
    repeat: 1,
    columns: 56,
  })
  // Close to her shoulders, where it comes out from under the mantle.
  const cloth = map(cloak.surface, ({ at: [wide, high, z], uv, weights }) => {
    // Round corners: a pointed one would come out below the skirt on her far side like a bent stick.
    const corner = clamp(1 - Math.min(uv![0], 1 - uv![0]) / 0.16)
    const y = high - 0.03 + 0.075 * (1 - Math.sqrt(1 - corner ** 2)) * (1 - uv![1]) ** 3
    // No wider than her back up there: beside a lifted arm its edge would jut out.
    const x = wide * mix(1, 0.58, smooth(0.72, 1.23, y))
    const hidden = smooth(1.0, 1.19, y)
    const back = reachOut(body, [x * 0.9, y, -0.005], [0, 0, -1])
    const close = add3(back.at, back.normal, mix(0.0148, 0.0105, smooth(1.23, 1.248, y)))
    const [side, up, behind] = lerp3([x, y, Math.min(z, close[2])], close, hidden)
    // Straight down at its edges: round her waist they would come forward in a corner.
    // Further behind her at both sides, or the hem of her skirt comes through it when she sways.
    const clear = 0.045 * smooth(0.85, 0.55, up) * smooth(0.08, 0.2, Math.abs(side))
    const at: Vec3 = [side, up, Math.min(behind, -0.052) - clear]
    return { at, weights: mixWeights(weights, weightsAt(at, { armless: true }), hidden) }
  })
  const wool = new Cloth({ wide: () => 0.56, long: 0.72 }, { px: 640 })
    .ground(main, main, deep)
    .folds(8, main, 0.18)
    .line(0.975, 0.02, metal)
    .line(0.935, 0.005, metal)
    .stripes(1, metal, 0.02)
    .stripes(1, metal, 0.02, 0.98)
  // Embroidered in gold alone: white pages looked like patches from within.
  const golden = { ...palette, accent: metal, pale: main }
  const book = (g: Brush) => MOTIFS.book(g, golden)
  for (let i = 0; i < 5; i++) wool.stamp((i + 0.5) / 5, 0.86, 0.022, book)
  // Below the ends of long hair, which would leave a golden rag of it.
  wool.stamp(0.5, 0.6, 0.031, book)
  const mantle = roundCollar({
    color: main,
    edge: metal,
    wide: 0.05,
    gap: 0.0156,
    split: 0.01,
    hanging: true,
    over: [shirt.surface, bishop.surface, waistcoat],
  })
  // Turned as the mantle hangs there, which her body is not: half of it would sink in.
  const place = onBody(1.262, 0.62, 0.0218).put([0, 0, 0])
  const apart = ({ at }: Point) => length3(add3(at, place, -1))
  const lapel = mantle.points.reduce((best, point) => (apart(point) < apart(best) ? point : best))
  const clasp = shift(spot(lapel.at, lapel.normal, lapel.weights), [0, 0, 0.0004])

  const boots = shoe({
    top: 'boot',
    high: 0.21,
    gap: 0.005,
    // Wider, their cuffs would stand round her legs like buckets.
    edgeGap: 0.0035,
    color: '#6a4230',
    panels: [[above(0.185), second]],
    sole: '#3a261e',
    rim: metal,
    rimSize: 0.002,
  })
  return {
    yifu: {
      parts: [
        // Hardly shaded: her elbow would be a smudge on a lifted arm.
        [shaded, fabric(linen, pale, { shadowIntensity: 0.4 })],
        [waistcoat, fabric(tweed, accent)],
        [skirt.surface, fabric(check, second)],
        [cloth, fabric(wool, main)],
        [
          join(
            mantle,
            puffCuffs(SLEEVES.bishop, main, 0.015),
            // Only where it is seen: on her shoulders it would come through the mantle.
            piping(
              pieceOf(vest.rim, ([, y, z]) => Math.min(1.25 - y, z)),
              0.002,
              metal,
            ),
            both(piping(armholes, 0.002, metal)),
            ...[1.177, 1.155, 1.132, 1.11, 1.085, 1.06, 1.035].map((y) =>
              button(onBody(y, 0, 0.0115), { size: 0.0052, color: metal }),
            ),
            ...[0, 1].map((i) =>
              jabot(1.229 + i * 0.017, 0.0195 - i * 0.002, 0.0006 + i * 0.0008, metal, [
                shirt.surface,
                waistcoat,
                mantle,
              ]),
            ),
            button(onBody(1.252, 0, 0.0195), { size: 0.011, color: metal, core: accent, dome: 0.3 }),
            both(button(clasp, { size: 0.0085, color: metal })),
            belt(1.008, [shirt.surface, waistcoat, skirt.surface], {
              snug: true,
              color: '#6a4230',
              edge: metal,
              wide: 0.008,
            }),
            girdleBook(skirt.taut, { main, pale, metal }),
          ),
          SOLID,
        ],
      ],
      covers: [shirt.cover, under.sleeve(0.335), under.skirt(1.01, 0.65)],
      chains: [...skirt.chains, ...cloak.chains],
    },
    xiezi: {
      parts: [
        [
          pair(
            boots.surface,
            ...laces(second, boots.surface),
            button(onLeg(0.2, 0, 0.0056), { size: 0.006, color: metal }),
          ),
          SOLID,
        ],
      ],
      covers: [below(0.2)],
    },
    shoushi: {
      parts: [
        [
          pair(
            // Below the cuff of her blouse, slim enough for any other one.
            piping(bangle(0.387, 0.0022), 0.0036, accent),
            piping(bangle(0.38, 0.0022), 0.0022, metal),
          ),
          SOLID,
        ],
      ],
    },
  }
}

/** A little book that hangs from her belt by two straps, which lie on the skirt all the way down. */
function girdleBook(skirt: Skirt, { main, pale, metal }: Record<'main' | 'pale' | 'metal', string>): Surface {
  const [angle, low] = [0.5, 0.158]
  // Over its folds the straps would sink in, in specks.
  const cloth = skirt.taut
  const on = onSkirt(cloth.at(angle, low, 0.004), 0.4)
  const strap = (side: number) => {
    const places = Array.from({ length: 7 }, (_, i) => {
      const place = cloth.at(angle + side * 0.068, (low * i) / 6, i ? 0.0032 : -0.006)
      return { ...place, normal: unit([place.at[0], 0.4 * Math.hypot(place.at[0], place.at[2]), place.at[2]]) }
    })
    return strip(seam(places, 0.007, { closed: false }), '-.0019 -.001, 0 .0016, .0019 -.001', { color: metal })
  }
  return join(
    strap(-1),
    strap(1),
    sewnOn(
      on,
      join(
        lump(shift(on, [0, 0, 0.0075]), { size: [0.019, 0.025, 0.0022], color: main, edge: 0.25, sides: 12 }),
        lump(shift(on, [0.001, 0, 0.002]), { size: [0.0172, 0.0228, 0.0062], color: pale, edge: 0.2, sides: 12 }),
        // Its back is as round at both ends as the cover: a bare rod would end in splinters.
        lump(shift(on, [-0.0172, 0, 0.0018]), { size: [0.0042, 0.0222, 0.0056], color: main, edge: 0.35, sides: 12 }),
        ...[-0.009, 0.009].map((x) => rod(on, `${x} .0255 .005, ${x} .022 .0102, ${x} -.024 .0105`, 0.0017, metal, 4)),
        button(shift(on, [0, 0, 0.0098]), { size: 0.0068, shape: 'heart', color: metal }),
      ),
    ),
  )
}
