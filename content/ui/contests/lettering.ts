import { image, languageImage, type Spec } from '../compose'
import type { SceneNode } from '../../../src/engine/2d/sceneFormat'
import type { IconName } from '../icons'

/** Pieces of the kit under a lettered picture, so that each language brings only its words. */

export const door = (icon: IconName, words: string, spec: Spec, children: SceneNode[] = []) =>
  image('kit/plate', { width: 86, height: 86, ...spec }, [
    image(`icons/${icon}`, { y: -6, width: 66, height: 66 }),
    languageImage(words, { y: 45 }),
    ...children,
  ])

export const banner = (words: string, spec: Spec, hue: '' | 'gold-' = 'gold-') =>
  image(`kit/ribbon-${hue}400`, { width: 400, height: 70, ...spec }, [languageImage(words, { y: -1 })])
