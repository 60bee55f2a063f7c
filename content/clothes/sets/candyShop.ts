import { cut, grid, join, map, smooth } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  bangle, bead, below, belt, blend, bodice, bow, charm, Cloth, dim, fabric, frill, heartNeck, onBack, onBody, onSkirt, onToe, pair,
  pearls, plate, puffCuffs, puffTops, random, rgb, rod, shift, shoe, Skirt, SLEEVES, sleeves, snug, SOCK, socks, softEdge, SOLID, strap, under, WAIST, waistBow,
} from '../kit'
import type { Garment } from '../kit'

export const theme: Theme = {
  id: 'zqk_011',
  name: 'Candy Shop',
  chinese: '糖果屋',
  mood: 'sprinkles, lollipops and a giggle',
  parts: { number: 4, backNumber: 4, quality: 3, styles: ['sweet', 'lively'] },
  palette: {
    main: '#7fe3d0',
    second: '#ffb3d9',
    accent: '#ff5fa0',
    pale: '#fff4c9',
    deep: '#2f9c94',
    metal: '#ffc84a',
  },
  motif: 'candy',
  silhouette: 'bubble',
  length: 'short',
  hair: 'twins',
  hairColor: 'rose',
  headwear: 'candybow',
  pieces: ['toufa', 'toushi', 'ershi', 'jingshi', 'yifu', 'xiezi', 'wazi', 'shoushi', 'beibu'],
}

/** A skirt like a wrapped sweet, icing round the neck, sprinkles wherever there is room. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale, metal } = palette
  const sweets = [accent, main, metal, '#b48cff', '#ffffff']
  const sprinkles = (cloth: Cloth, count: number) => {
    const r = random(count)
    for (let i = 0; i < count; i++) {
      const color = sweets[i % 5]!
      cloth.stamp(
        // None at the strip, whose edge would cut it. Evenly strewn: by chance they lay in heaps.
        0.16 + 0.78 * ((0.5 + i * 0.7549) % 1),
        (0.5 + i * 0.5698) % 1,
        0.0052,
        (g) => {
          g.strokeStyle = color
          g.lineWidth = 6
          g.beginPath()
          g.moveTo(-7, 0)
          g.lineTo(7, 0)
          g.stroke()
        },
        r() * 6,
      )
    }
    return cloth
  }
  const top = bodice(heartNeck(1.192, 0.018, 1.185), { gap: snug })
  const cream = sprinkles(top.cloth().ground(blend(second, '#ffffff', 0.35), second), 54)
    .stripes(1, main, 0.13)
    // Cool: cream or white would be her skin in the shade.
    .stripes(1, '#d4fff4', 0.09)

  const skirt = new Skirt({
    name: 'candy',
    top: 1.01,
    rows: '0 0 0, .065 .001 .016, .17 .06 .04, .36 .135 .092, .62 .158 .17, .84 .14 .243, 1 .1 .292',
    gap: 0.006,
    folds: 16,
    depth: 0.012,
    columns: 80,
    lines: 19,
    repeat: 8,
    jitter: 0,
    squash: 0.95,
    // Pink and mint are grey in deeper ones.
    shade: 0.45,
    // Nearly smooth at the hem, or its frill would be crushed there.
    taut: (_angle, share) => 0.75 * smooth(0.55, 0.92, share),
  })
  const wrapper = skirt
    .cloth()
    .ground(main)
    .stripes(2, second, 0.5)
    .stripes(2, '#ffffff', 0.08, 0.46)
    .stripes(2, '#ffffff', 0.08, 0.96)
    // The other half of the line that lies where the picture meets itself.
    .stripes(2, '#ffffff', 0.08, -0.04)
    .sheen('#ffffff', 0.4, 0.3)
  const puff = sleeves({ rows: SLEEVES.bigBallon, gathers: 10, columns: 45, lines: 7, repeat: 5 })
  const stripes = puff.cloth().ground(second).stripes(1, '#ffffff', 0.5).sheen()

  const icing = frill(skirt, {
    from: 0.92,
    long: 0.18,
    lift: 0.0045,
    out: 0.006,
    wave: 0.003,
    count: 44,
    fine: 3,
    // Its edge turns in softly: of two rows it was a square corner on her outline.
    rows: 5,
    thick: true,
  })
  // Whoever looks in below its hem sees a plain lining, not the stripes from behind.
  const inside = map(
    cut(skirt.surface, ([, y]) => 0.81 - y),
    ({ at: [x, y, z] }) => ({ at: [x * 0.965, y, z * 0.965], color: dim(rgb(second), 0.6) }),
  )
  const balls = Array.from({ length: 10 }, (_, i) => {
    const place = skirt.at((i / 10) * Math.PI * 2 + 0.26, 0.135, 0.0065)
    return bead(onSkirt(place, 0.6), 0.011, sweets[i % 4]!, 2.3)
  })

  const stocking = new Cloth(SOCK(0.6).area, { px: 900 }).ground('#ffffff')
  // A white one lies in the hollow of her knee, where a bent leg swallows half of it.
  for (let i = 0; i < 10; i++) stocking.line(0.098 + i * 0.09, 0.026, i % 2 ? second : main)
  stocking.line(0.012, 0.016, accent)
  const shoes = shoe({
    color: accent,
    sole: pale,
    tread: second,
    heel: 'flat',
    thick: 0.018,
    grow: 0.0085,
    gap: 0.006,
    rim: main,
  })
  // Both are stuck in a bow at her waist and spread like wings, up to her shoulders. They lean so far back that all hair
  // finds room before them: on it, the bow would hover behind her.
  const high = 0.315
  const stuck = onBack(1.05, 0.056, WAIST, 1.15)
  const lolly = (side: number) => {
    // Both sticks meet in its knot: farther in, their ends would look out of the inside of her hair.
    const at = shift(stuck, [0, 0, 0.002], side * 40)
    // Beside her neck one sees them from within, and only a part: broad stripes were a flat patch there.
    const swirl = Array.from({ length: 20 }, (_, i) =>
      grid(2, 14, (u, v) => {
        const [far, out] = [Math.sin((v * Math.PI) / 2), Math.cos((v * Math.PI) / 2)]
        // Turned as evenly as it goes out: its lines have no corners at the rim.
        const angle = (far / 5 - ((i % 10) + u) / 10) * Math.PI * 2
        const r = 0.088 * far
        return {
          at: at.put([
            Math.sin(angle) * r,
            high + Math.cos(angle) * r,
            // Its edge ends within the rim: beside that it would be teeth on it.
            i < 10 ? 0.0025 + 0.016 * out : -0.0085 - 0.006 * out,
          ]),
          weights: at.weights,
          color: dim(rgb(i % 2 ? '#ffffff' : side > 0 ? accent : main), 0.7 * v ** 3),
        }
      }),
    )
    return join(
      ...swirl,
      plate(shift(at, [0, high, 0]), '.0855 .0048, .099 -.003, .0855 -.0108', side > 0 ? accent : main, 36),
      // No thicker than the sweet's rim, into which it goes.
      rod(at, `0 .018 -.0035, 0 ${high - 0.088} -.0035`, 0.006, '#ffffff'),
      bow(shift(at, [0, high - 0.102, 0.008]), { size: 0.028, color: side > 0 ? main : second, tails: 0.8 }),
    )
  }
  return {
    yifu: {
      parts: [
        [top.surface, fabric(cream, second)],
        [skirt.surface, fabric(wrapper, blend(main, second, 0.7))],
        [puff.surface, fabric(stripes, second)],
        [
          join(
            icing,
            inside,
            softEdge(top.rim),
            ...balls,
            puffCuffs(SLEEVES.bigBallon, accent),
            puffTops(SLEEVES.bigBallon, accent),
            belt(1.0115, [top.surface, skirt.surface], {
              color: accent,
              edge: '#ffffff',
              wide: 0.009,
              front: (at) => charm(at, 'candy', palette, 1.7),
            }),
            ...[1.165, 1.13, 1.095, 1.06].map((y, i) => bead(onBody(y, 0, 0.005), 0.0075, sweets[i]!)),
            bow(onBody(1.192, 0, 0.014), { size: 0.032, color: accent, tails: 0 }),
          ),
          SOLID,
        ],
      ],
      covers: [top.cover, under.skirt(1.01, 0.8)],
      chains: skirt.chains,
    },
    xiezi: {
      parts: [
        [
          pair(
            shoes.surface,
            // On white socks a white one would be lost. It goes down inside the shoe, on which its ends would be ragged.
            strap(0.008, main, { gap: 0.0026, thick: 0.018 }),
            // A round sweet: the twisted ends of a wrapped one sank into the toe cap.
            bead(onToe(0.004, 0.067), 0.0078, '#ffffff'),
          ),
          SOLID,
        ],
      ],
    },
    wazi: { parts: [[socks({ top: 0.6, share: 0.7 }), fabric(stocking, second)]], covers: [below(0.6)] },
    shoushi: {
      parts: [[pair(pearls(bangle(0.35, 0.003), 0.0078, sweets.slice(0, 4))), SOLID]],
    },
    beibu: {
      parts: [[join(lolly(1), lolly(-1), waistBow(1.05, 0.061, { size: 0.085, color: accent, tails: 1.1 })), SOLID]],
    },
  }
}
