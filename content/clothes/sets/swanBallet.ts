import { join, smooth } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  alpha, bangle, beads, below, belt, blend, bodice, bow, charm, Cloth, fabric, featherWings, heartNeck, LIGHT,
  onBack, onBody, pair, rgb, roundShaft, shift, shoe, Skirt, snug, SOCK, socks, SOLID, ties, under, within,
  pearls,
} from '../kit'
import type { Brush, Garment } from '../kit'

export const theme: Theme = {
  id: 'zqk_018',
  name: 'Swan Ballet',
  chinese: '天鹅芭蕾',
  mood: 'white feathers on tiptoe',
  parts: { number: 8, backNumber: 8, quality: 4, styles: ['elegant', 'dreamy'] },
  palette: {
    main: '#ffffff',
    second: '#e3ecff',
    accent: '#b9c8f5',
    pale: '#ffffff',
    deep: '#8c9cd0',
    metal: '#e6ecff',
  },
  motif: 'feather',
  silhouette: 'tutu',
  length: 'short',
  hair: 'topbun',
  hairColor: 'snow',
  headwear: 'none',
  pieces: ['toufa', 'ershi', 'jingshi', 'yifu', 'xiezi', 'wazi', 'shoushi', 'beibu'],
}

/** Round her calf where the ribbons of her shoes are tied: outside and in front, a bow is seen from there and from beside her. */
const KNOT = 0.8

/** A tutu of six clouds, a bodice of feathers, satin ribbons up to the knee, wings of a swan. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { second, accent, pale, deep } = palette
  const top = bodice(heartNeck(1.195, 0.02, 1.18), { gap: snug })
  const plume = (g: Brush) => {
    const fade = g.createLinearGradient(0, -10, 0, 10)
    fade.addColorStop(0.3, blend(second, '#ffffff', 0.35))
    fade.addColorStop(1, '#ffffff')
    g.fillStyle = fade
    g.strokeStyle = alpha(accent, 0.45)
    g.lineWidth = 0.7
    g.beginPath()
    g.moveTo(-8, -12)
    g.bezierCurveTo(-9, 2, -5, 8, 0, 10)
    g.bezierCurveTo(5, 8, 9, 2, 8, -12)
    g.fill()
    g.stroke()
    g.beginPath()
    g.moveTo(0, 7)
    g.lineTo(0, -4)
    g.stroke()
  }
  const satin = top.cloth().ground('#ffffff', pale, second).folds(2, accent, 0.14)
  // Down that lies like tiles, each row over the one below it.
  for (let row = 12; row >= 0; row--)
    for (let i = 0; i <= 9; i++) satin.stamp((i + (row % 2) / 2) / 9, 0.05 + row * 0.085, 0.0165, plume)
  satin.glitter(60)

  const cloud = {
    top: 1.01,
    folds: 20,
    depth: 0.0095,
    columns: 100,
    repeat: 10,
    jitter: 0.15,
    squash: 1,
    from: 0.1,
    // Calmer at the hems: where they turn round her side, deep folds would hang there as flaps.
    taut: (_angle: number, share: number) => 0.55 * smooth(0.4, 1, share),
    shade: 0.75,
  }
  const base = new Skirt({
    ...cloud,
    name: 'swan',
    rows: '0 0 0, .1 .05 .012, .3 .118 .06, .62 .185 .15, 1 .228 .272',
    lines: 8,
  })
  const layers = [
    new Skirt({
      ...cloud,
      on: base,
      gap: 0.011,
      rows: '0 .001 0, .08 .051 .012, .32 .12 .06, .75 .19 .15, 1 .214 .2',
    }),
    new Skirt({ ...cloud, on: base, gap: 0.018, rows: '0 .002 0, .1 .052 .012, .45 .122 .06, 1 .184 .128' }),
  ]
  // White hems lie on the blue of the next layer. Plain ones: scalloped as well as folded, they look torn from beside her.
  const tulle = base.cloth().ground(accent, blend(accent, '#ffffff', 0.3), '#ffffff')

  const slipper = shoe({
    top: 'slipper',
    heel: 'none',
    thick: 0.001,
    grow: 0,
    color: '#ffb3c8',
    sole: '#f0a4ba',
    rim: '#ffffff',
  })
  const stockings = socks({ top: 0.9, gap: 0.0013, share: 0.27 })
  const ribbons = ties(0.3, '#ff9dba', { turns: 1.75, aside: KNOT / 6.2832, on: stockings })
  // Above her thighs they are as blue as the tutu: when she bends her knees, one sees what is below it.
  const shorts = blend(accent, deep, 0.3)
  const tights = new Cloth(SOCK(0.9).area, { px: 500 }).ground('#ffe0e9', '#ffe9ef').band(0, 0.12, shorts)
  const heart = '#f9a9c4'
  const wings = featherWings('swan', {
    // Clear of the tutu.
    root: [0.014, 1.195, -0.048],
    size: 0.95,
    pinned: heart,
    color: (row, v) => rgb(blend(row === 2 ? second : '#ffffff', row ? accent : '#ffffff', (1 - v) * 0.35)),
  })
  return {
    yifu: {
      parts: [
        [top.surface, fabric(satin, second)],
        [join(base.surface, ...layers.map((one) => one.surface)), fabric(tulle, '#ffffff', { shadowIntensity: 0.45 })],
        [
          join(
            belt(1.012, [top.surface, base.surface, ...layers.map((one) => one.surface)], {
              snug: true,
              color: '#f9bfd0',
              edge: '#ffffff',
              wide: 0.0085,
            }),
            beads(top.rim, 0.0027, 0.0092, '#ffffff'),
            bow(onBody(1.183, 0, 0.008), { size: 0.026, color: '#f9aec6', tails: 1 }),
          ),
          SOLID,
        ],
      ],
      covers: [top.cover, under.skirt(1.012, 0.83)],
      chains: base.chains,
    },
    xiezi: {
      shown: (_x, y) => y < 0.1,
      parts: [
        [
          pair(
            slipper.surface,
            ...ribbons,
            roundShaft(stockings, 0.3, KNOT, (on) =>
              bow(shift(on, [0, 0, 0.003]), { size: 0.025, color: '#ffabc6', tails: 1.5 }),
            ),
          ),
          SOLID,
        ],
      ],
    },
    wazi: {
      parts: [[stockings, fabric(tights, '#ffc9d8')]],
      covers: [within(below(0.89), (at) => 0.2 - Math.abs(at[0]))],
    },
    shoushi: {
      parts: [[pair(pearls(bangle(0.36, 0.003), 0.0072, ['#ffffff'])), SOLID]],
    },
    beibu: {
      parts: [
        [wings.surface, LIGHT],
        [wings.knot, LIGHT.clone()],
        [charm(onBack(1.185, 0.091), 'heart', { ...palette, accent: heart }, 2.3), LIGHT.clone()],
      ],
      chains: wings.chains,
    },
  }
}
