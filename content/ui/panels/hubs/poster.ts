import { portrait } from '../../../tables/paths'
import { button, closeButton, group, image, mask, panel, ribbon, words } from '../../compose'
import type { IconName } from '../../icons'
import { portraitScale, type PlaceName } from '../../news/places'

/** From a poster's middle to the white of its frame. */
const FRAME = 243

/** A poster of an activity: two dolls before its scenery, and its name and line by their number in the table `news`. */
export function poster(place: PlaceName, entry: number, [left, right]: [number, number], sign: IconName) {
  const doll = (role: number, side: -1 | 1) => {
    const size = 350 * portraitScale(role)
    // Hair that is cut by her portrait's edge is cut by the poster's frame.
    const x = side * Math.max(88, FRAME - size / 2)
    return image(portrait(role), { x, y: 142 - size / 2, width: size, height: size })
  }
  return panel([
    mask(),
    group({ name: 'cc_bg', y: -10, width: 500, height: 680 }, [
      image(`res/texture/news/poster_${place}.webp`, { name: 'cc_spriteBg', width: 500, height: 680 }, [
        doll(left, -1),
        doll(right, 1),
        // It reaches the frame: the scenery ends behind it.
        image('kit/card', { y: 232, width: 488, height: 192 }),
        image('kit/plate', { y: 130, width: 92, height: 92 }, [
          image(`icons/${sign}`, { y: -5, width: 72, height: 72 }),
        ]),
        words('head', { key: `news.${entry + 10}`, y: 204, width: 430, height: 50, fontSize: 27 }),
        ribbon({ key: `news.${entry}` }, { y: -270 }, 400, 'gold-'),
      ]),
      button({ name: 'cc_buttonToGo', key: 'panelActiveClass.1', y: 272, width: 280 }),
      closeButton({ x: 238, y: -338 }),
    ]),
  ])
}
