import type { SceneNode } from '../../../../src/engine/2d/sceneFormat'
import { button, circling, image, words } from '../../compose'

/** What was won before its light, with its diamonds below. */
export const wonDiamonds = (y: number, picture: SceneNode[]) => [
  circling({ y }, [image('kit/halo', { width: 310, height: 310 })], 24),
  ...picture,
  words('head', { name: 'cc_awardCount', y: y + 134, width: 360, fontSize: 38 }),
]

const CLAIM = { kind: 'gold', key: 'panelOffline.1', width: 220 } as const
/** From the plain claim down to the film. */
const STEP = 88

/** Where there is a film, the plain claim stands above it, in the place of a plain "OK"; else it stands alone. */
export const claimButtons = (y: number) => [
  button({ name: 'cc_buttonClose', ...CLAIM, y }),
  button({ name: 'cc_buttonAdvGet', kind: 'advert', key: 'panelOffline.2', width: 220, y: y + STEP }),
  button({ name: 'cc_buttonGet', ...CLAIM, y: y + STEP / 2 }),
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
