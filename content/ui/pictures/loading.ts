import { cast } from '../../figures/cast'
import type { Character } from '../../figures/Character'
import { still } from '../../figures/student'
import { castle, clouds, confetti, curtains, dusk, framed, glow, morning, sunburst } from '../draw/scenery'
import { box, group, place, sticker } from '../draw/svg'
import type { Single, Singles } from './Single'

/** Larger than the widest and the tallest canvas, since screens cut away what they do not show. */
const WHOLE = { width: 768, height: 1252, scale: 1.5 }
const candy = ['#FFFFFF', '#FFE9A6', '#FFD0E2', '#E3D4FF']

const startScreen: Single = {
  ...WHOLE,
  body: framed(
    768,
    1252,
    box(0, 0, 768, 1252, 0, dusk),
    sunburst(384, 506, 900, 0.34),
    glow(384, 506, 460, '#FFF3E0', 0.75),
    group(
      'opacity=".55"',
      place(150, 872, castle('#C9A6EE', '#9F78DC'), 1.1),
      place(650, 884, castle('#D9B0EA', '#B184DC'), 0.82),
    ),
    clouds(768, 900, '#F9D3EA', 3, 74),
    clouds(768, 972, '#FFE3F0', 8, 82),
    clouds(768, 1060, '#FFF4F4', 5, 92),
    curtains(768, 1252, '#F9669D', '#C22A69'),
    confetti(768, 860, 44, candy),
  ),
}

/** Behind the cut from one screen to the next. */
const betweenScreens: Single = {
  ...WHOLE,
  body: framed(
    768,
    1252,
    box(0, 0, 768, 1252, 0, morning),
    sunburst(384, 566, 860, 0.55),
    glow(384, 566, 420),
    clouds(768, 980, '#E6DAFF', 4, 78),
    clouds(768, 1060, '#F6ECFF', 9, 86),
    clouds(768, 1150, '#FFFFFF', 2, 90),
    confetti(768, 1000, 40, ['#FFFFFF', '#FFD75A', '#FF9BC0', '#B897F7']),
  ),
}

const fairy = (character: Character): Single => ({
  width: 420,
  height: 560,
  scale: 1.5,
  body: group(`filter="${sticker(5, 5, 0.3)}"`, place(206, 544, still(character), 1.62)),
})

export default {
  'res/ui/pnl_loading/loading_bg2.jpg': startScreen,
  'res/ui/pnl_loading/loading_bg.jpg': betweenScreens,
  'res/ui/pnl_loading/role0.png': fairy(cast.rosa),
  'res/ui/pnl_loading/role1.png': fairy(cast.princess),
  'res/ui/pnl_loading/role2.png': fairy(cast.luna),
} satisfies Singles
