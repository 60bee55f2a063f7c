import type { SceneNode } from '../../../../src/engine/2d/sceneFormat'
import { button, circling, group, image, languageImage, words, type Spec } from '../../compose'
import type { IconName } from '../../icons'

export interface Offer {
  /** In res/ui/pnl_gift. */
  treasure: string
  /** The node and the lettered picture of the heading. */
  heading: [name: string, picture: string]
  /** The label that code fills with the amount, and the sign before it. */
  count: [name: string, sign: IconName]
  button: SceneNode
}

/** A treasure with its heading, amount and button to the right of it; `size` is 1 on a card in a dialog. */
export const offer = ({ treasure, heading, count, button: action }: Offer, size = 1): SceneNode[] => [
  circling({ x: -124 * size }, [image('kit/halo', { width: 170 * size, height: 170 * size })], 24),
  image(`pnl_gift/${treasure}`, { x: -124 * size, y: -4, width: 150 * size, height: 142 * size }),
  languageImage(heading[1], { name: heading[0], x: 76 * size, y: -58 * size, width: 240, height: 48 }),
  image(`icons/${count[1]}`, { x: 76 * size - 62, y: -14 * size, width: 42, height: 42 }),
  words('head', { name: count[0], x: 76 * size + 26, y: -14 * size, width: 130, fontSize: 34 }),
  group({ x: 76 * size, y: 42 * size }, [action]),
]

/** An offer in a frame of its own. */
export const framedOffer = (spec: Spec, what: Offer, more: SceneNode[] = []) =>
  image('kit/frame', { width: 540, height: 290, mouseEnabled: true, ...spec }, [...offer(what, 1.15), ...more])

export const freeButton = (key: string) =>
  button({
    name: 'cc_buttonFree',
    kind: 'advert',
    key,
    width: 250,
    labelName: 'cc_textButtonFreeText',
    iconName: 'cc_spriteButtonFreeAdFlag',
  })

export const freeMark = (name: string) =>
  languageImage('pnl_gift_05.png', { name, x: -200, y: -126, width: 128, height: 48, rotation: -12 })

export const priceButton = button({
  name: 'cc_buttonSuper',
  kind: 'lilac',
  icon: 'diamond',
  labelName: 'cc_superPrice',
  width: 200,
})
