import type { SceneNode } from '../../../../src/engine/2d/sceneFormat'
import { group, image } from '../../compose'

export const PHONE = { width: 500, height: 770 }

/** A place on the phone, so far below its upper edge: code makes it taller on tall screens. */
export const below = (pixels: number) => ({ y: pixels - PHONE.height / 2 })

/** In a holder, so that it can drop in. */
export const phone = (name: string, children: SceneNode[]) =>
  group({ top: 98, centerX: 0 }, [
    image('pnl_photo/phone', { name, ...PHONE, anchorY: 0, mouseEnabled: true }, [
      ...children,
      image('pnl_photo/earpiece', { ...below(33), width: 132, height: 28 }),
    ]),
  ])
