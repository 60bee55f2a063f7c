import type { SceneNode } from '../../../../src/engine/2d/sceneFormat'
import { button, circling, image, words } from '../../compose'

/** What was won before its light, with its diamonds below. */
export const wonDiamonds = (y: number, picture: SceneNode[]) => [
  circling({ y }, [image('kit/halo', { width: 310, height: 310 })], 24),
  ...picture,
  words('head', { name: 'cc_awardCount', y: y + 134, width: 360, fontSize: 38 }),
]

/** One of the two shows. */
export const claimButtons = (y: number) => [
  button({ name: 'cc_buttonGet', kind: 'gold', key: 'panelOffline.1', width: 260, y }),
  button({ name: 'cc_buttonAdvGet', kind: 'advert', key: 'panelOffline.2', width: 300, y }),
]

/** A big diamond between two small ones. */
export const diamonds = (y: number, size = 128) =>
  [-1, 1, 0].map((side) => {
    const width = side ? size * 0.62 : size
    return image('icons/diamond', {
      x: side * size * 0.72,
      y: y + Math.abs(side) * 26,
      width,
      height: width,
      rotation: side * 20,
    })
  })
