import type { Theme } from '../../themes'
import { charm, onBack, random, rowsOf, sheer, SOLID, star, wingRoot, wings } from '../kit'
import type { Garment } from '../kit'

export const theme: Theme = {
  id: 'vmr_098',
  name: 'Rainbow Wings',
  chinese: '彩虹之翼',
  mood: 'wings in all colours after the rain',
  parts: { number: 39, backNumber: 23, quality: 5, styles: ['bright', 'dreamy'] },
  palette: {
    main: '#ff9ab8',
    second: '#ffe27a',
    accent: '#7ad8ff',
    pale: '#ffffff',
    deep: '#a070e0',
    metal: '#ffe9a0',
  },
  motif: 'rainbow',
  silhouette: 'petals',
  length: 'short',
  hair: 'loose',
  hairColor: 'peach',
  headwear: 'none',
  pieces: ['beibu'],
}

/** Wings in all colours, as tall as she is. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const colors = ['#ff8fb4', '#ffb27a', '#ffe680', '#9fe8a8', '#8fd4ff', '#c0a2ff']
  const tips = ['14 -36, 28 -46, 41 -49, 46 -38, 46 -26, 44 -14, 36 -3', '30 6, 36 14, 30 24, 24 34, 16 42']
  const wing = wings('rainbow', {
    reach: [52, 54, 48],
    lobes: [
      'M0 -2C8 2 26 4 34 8C42 14 37 20 33 22C34 30 26 32 24 38C20 46 10 44 8 36C5 24 0 8 0 -2Z',
      'M0 0C4 -17 20 -46 40 -51C50 -53 50 -41 47 -33C50 -26 46 -19 43 -13C42 -3 33 3 25 4C14 6 5 4 0 0Z',
    ],
    paint(g, lobe) {
      const fade = g.createRadialGradient(0, 0, 2, 0, 0, lobe ? 62 : 46)
      // Solid: a faint head behind them would look cut off.
      colors.forEach((color, i) => fade.addColorStop(i / 5, color))
      g.fillStyle = fade
      g.fillRect(-5, -60, 70, 130)
      g.strokeStyle = '#ffffff'
      for (const [x, y] of rowsOf(tips[lobe ? 0 : 1]!) as [number, number][]) {
        g.lineWidth = 0.55
        g.beginPath()
        g.moveTo(0, 0)
        g.quadraticCurveTo(x * 0.5, y * 0.5 - 3, x, y)
        g.stroke()
        for (const [k, size] of [
          [0.88, 1.7],
          [0.72, 1.1],
        ] as const) {
          g.fillStyle = k > 0.8 ? '#ffffff' : palette.metal
          g.beginPath()
          g.arc(x * k, y * k - 0.6, size, 0, 7)
          g.fill()
        }
      }
      const r = random(lobe + 3)
      for (let i = 0; i < 90; i++) {
        g.save()
        g.translate(r() * 50, (lobe ? -r() : r()) * 50)
        g.scale(0.05, 0.05)
        star(g, '#ffffff', 4, 0.25)
        g.restore()
      }
    },
  })
  return {
    beibu: {
      parts: [
        // Solid, so that thin sleeves before her don't show on them from behind.
        [wing.surface, sheer(wing.map, { transparent: false, alphaTest: 0.5 })],
        [wingRoot(palette.accent), SOLID.clone()],
        [charm(onBack(1.17, 0.065), 'heart', palette, 2.5), SOLID],
      ],
      chains: wing.chains,
      icon: { pitch: 0 },
    },
  }
}
