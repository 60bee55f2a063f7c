import { castle, clouds, confetti, curtains, dusk, framed, glow, sunburst } from '../draw/scenery'
import { box, fade, group, heartPath, path, place } from '../draw/svg'
import type { Single, Singles } from './Single'

const whole = (...body: string[]): Single => ({
  width: 768,
  height: 1252,
  scale: 1.5,
  body: framed(768, 1252, ...body),
})
const sparks = ['#FFFFFF', '#FFE9A6', '#FFD0E2']

/** Backgrounds of whole screens, larger than any canvas. */
export default {
  'res/ui/bg/contract_bg.jpg': whole(
    box(0, 0, 768, 1252, 0, fade('#B79AF5', '#FFD3E4')),
    sunburst(384, 420, 900, 0.4),
    glow(384, 420, 480, '#FFF6E6', 0.7),
    group('opacity=".5"', place(384, 1010, castle('#C9A6EE', '#9F78DC'), 1.9)),
    clouds(768, 1020, '#F6DDF3', 4, 80),
    clouds(768, 1110, '#FFF3F8', 7, 90),
    curtains(768, 1252, '#B897F7', '#7E57D1'),
    confetti(768, 1000, 40, sparks),
  ),
  'res/ui/bg/over_bg.jpg': whole(
    // Deep enough for fair skin and white lace to stand out.
    box(0, 0, 768, 1252, 0, fade('#6F52D6', '#F79BCB')),
    sunburst(384, 600, 980, 0.22),
    glow(384, 600, 440, '#FFD9F0', 0.45),
    path(heartPath(384, 606, 236), fade('#FFA9CD', '#F0609F'), 'stroke="#fff" stroke-width="8"'),
    glow(384, 590, 190, '#FFE9F3', 0.6),
    path(
      heartPath(384, 608, 258),
      'none',
      'stroke="#FFF3C4" stroke-width="9" stroke-dasharray="0 22" stroke-linecap="round"',
    ),
    clouds(768, 1010, '#E9B5EE', 4, 78),
    clouds(768, 1110, '#FBD9F0', 7, 88),
    confetti(768, 1000, 60, sparks),
  ),
  'res/ui/bg/friends_bg.jpg': whole(
    box(0, 0, 768, 1252, 0, dusk),
    sunburst(384, 474, 980, 0.3),
    confetti(768, 1180, 46, sparks),
  ),
} satisfies Singles
