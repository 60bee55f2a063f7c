import type { SceneNode } from '../../../src/engine/2d/sceneFormat'
import { image, languageImage, type Spec } from './nodes'
import { backdrop, mask } from './surfaces'

/** A backdrop in the place of the dark mask: it fades in over the screen below and keeps touches from it. */
export function scenery(skin: string): SceneNode {
  const { name: _, props, ...picture } = backdrop(skin)
  return { ...mask(), children: [{ ...picture, props: { ...props, centerX: 0, centerY: 0 } }] }
}

/** A ribbon whose words are a picture of each language. */
export const letteredRibbon = (name: string, picture: string, spec: Spec) =>
  image('kit/ribbon-400', { width: 400, height: 70, ...spec }, [
    languageImage(`${picture}.png`, { name, y: -2, width: 290, height: 65 }),
  ])

/** Lets a node go to these values and back, for ever. */
export const swaying = (seconds: number, values: Record<string, number>) => ({
  type: 'script/extensions/tweener/UITweener.ts',
  style: 'PingPong',
  method: 'EaseInOut',
  duration: seconds,
  ...Object.fromEntries(
    Object.entries(values).flatMap(([name, value], i) => [
      [`propName${i + 1}`, name],
      [`propValue${i + 1}`, value],
    ]),
  ),
})
