import type { SceneNode } from '../../../src/engine/2d/sceneFormat'
import { component, group, image, type Spec } from './nodes'
import { buttonWords, words } from './words'

/** Says that what stands here is an advert. */
export const advertTag = (spec: Spec = {}) =>
  image('kit/pill', { width: 104, height: 34, ...spec }, [
    words('note', { key: 'platform.1', y: -1, width: 92, height: 28, fontSize: 20 }),
  ])

/** The wide card of an advert inside another screen; the game fills it when the advert comes. */
export const advertCard = (name: string, spec: Spec = {}): SceneNode =>
  image('kit/card', { name, width: 420, height: 104, mouseEnabled: true, ...spec }, [
    group({ x: -156, y: -3, width: 80, height: 80 }, [image('kit/well', { width: 84, height: 84 })]),
    image('', { name: 'icon', x: -156, y: -3, width: 76, height: 76 }),
    words('head', { name: 'title', x: -8, y: -22, width: 190, height: 32, fontSize: 21 }),
    words('note', { name: 'desc', x: -8, y: 14, width: 190, height: 42, fontSize: 16, wordWrap: true }),
    image('kit/btn-advert-56', { name: 'btnClick', x: 148, y: 10, width: 110, height: 50 }, [
      buttonWords('advert', 18, { name: 'btnText', y: -2, width: 84, height: 34 }),
    ]),
    advertTag({ x: 150, y: -36, scaleX: 0.8, scaleY: 0.8 }),
  ])

/** Touches reach an area without a picture. */
export const touchArea = (name: string, spec: Spec) =>
  group({ name, mouseEnabled: true, scripts: [component('UIButton', { transition: 'NONE' })], ...spec })
