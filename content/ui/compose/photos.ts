import type { SceneNode } from '../../../src/engine/2d/sceneFormat'
import { group, image, type Spec } from './nodes'

/** The doll's photo on its paper, "cc_photoSprite" in "cc_photoNode"; `foot` is written below the picture. */
export function photoPrint(size: 'small' | 'large', spec: Spec, foot: SceneNode[] = []): SceneNode {
  const [width, border, below, skin] = size === 'large' ? [392, 20, 84, 'print_large'] : [147, 12, 42, 'print']
  const height = (width * 480) / 490
  const y = (border - below) / 2
  const paper = { width: width + 2 * border - 2, height: height + border + below - 2 }
  return group({ name: 'cc_photoNode', ...paper, ...spec }, [
    // What shows while there is no photo.
    image('kit/well', { y, width: width + 8, height: height + 8 }),
    image('icons/camera', { y, width: 72, height: 72, alpha: 0.45 }),
    image('', { name: 'cc_photoSprite', y, width, height }),
    image(`pnl_photo/${skin}`, paper),
    group({ y: (paper.height - below) / 2 - 2 }, foot),
  ])
}

/** The sign of a style that a customer asks for. */
export const styleMedal = (name: string, size: number, spec: Spec = {}) =>
  image('pnl_photo/medal', { width: size, height: size, ...spec }, [
    image('', { name, width: size * 0.72, height: size * 0.72 }),
  ])
