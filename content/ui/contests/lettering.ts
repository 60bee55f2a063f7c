import { image, languageImage, type Spec } from '../compose'
import type { SceneNode } from '../../../src/engine/2d/sceneFormat'
import type { IconName } from '../icons'

/** A plate of the kit under a lettered picture, so that each language brings only its words. */
export const door = (icon: IconName, words: string, spec: Spec, children: SceneNode[] = []) =>
  image('kit/plate', { width: 86, height: 86, ...spec }, [
    image(`icons/${icon}`, { y: -6, width: 66, height: 66 }),
    languageImage(words, { y: 45 }),
    ...children,
  ])
