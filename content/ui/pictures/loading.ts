import { cast } from '../../figures/cast'
import type { Character } from '../../figures/Character'
import { still } from '../../figures/student'
import { castle, clouds, confetti, curtains, dusk, glow } from '../draw/scenery'
import { box, circle, fade, group, heartPath, path, place, sticker } from '../draw/svg'
import type { Single, Singles } from './Single'

/** Larger than the widest and the tallest canvas, since screens cut away what they do not show. */
const WHOLE = { width: 768, height: 1252, scale: 1.5 }
const candy = ['#FFFFFF', '#FFE9A6', '#FFD0E2', '#E3D4FF']

const many = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('')

/** The dressing table, in its lace cloth, and the palace behind it. */
const startScreen: Single = {
  ...WHOLE,
  body: [
    box(0, 0, 768, 1252, 0, dusk),
    glow(384, 506, 480, '#FFF3E0', 0.8),
    group(
      'opacity=".6"',
      place(140, 900, castle('#D3B4F2', '#A17BDD'), 1.15),
      place(650, 900, castle('#DDB8EC', '#B184DC'), 0.95),
    ),
    clouds(768, 880, '#F9D3EA', 3, 66),
    curtains(768, 1252, '#F9669D', '#C22A69'),
    confetti(768, 820, 38, candy),
    box(0, 986, 768, 80, 0, fade('#FFFFFF', '#F3E4FC')),
    box(0, 1062, 768, 200, 0, fade('#B897F7', '#7E57D1')),
    many(9, (i) => path(heartPath(i * 96, 1196, 15), '#FFFFFF', 'opacity=".28"')),
    many(17, (i) => circle(i * 48, 1066, 25, '#8A63D8', 'opacity=".45"') + circle(i * 48, 1060, 25, '#FFFFFF')),
    many(17, (i) => circle(i * 48, 1066, 6, '#CDB6FF')),
  ].join(''),
}

const petals = (count: number, reach: number, width: number, color: string, opacity: number) =>
  many(count, (i) =>
    place(
      384,
      566,
      path(`M0 0C${-width} ${-reach * 0.5} ${-width} ${-reach} 0 ${-reach}S${width} ${-reach * 0.5} 0 0Z`, color),
      1,
      (i * 360) / count,
    ),
  ).replaceAll('<path', `<path opacity="${opacity}"`)

/** Behind the cut from one screen to the next: a blossom that fills it. */
const betweenScreens: Single = {
  ...WHOLE,
  body: [
    box(0, 0, 768, 1252, 0, fade('#C3A6F7', '#FFB9D4')),
    petals(12, 820, 250, '#FFFFFF', 0.13),
    petals(12, 560, 190, '#FFE3F0', 0.3),
    petals(12, 400, 130, '#FFFFFF', 0.34),
    glow(384, 566, 330, '#FFFBEF'),
    confetti(768, 1252, 36, ['#FFFFFF', '#FFE38A', '#FFFFFF', '#FFF1F6']),
  ].join(''),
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
