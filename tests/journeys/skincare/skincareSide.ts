import { Mesh } from 'three'
import type { PaintMaterial } from '../../../src/avatar/materials/PaintMaterial'
import { DataManagerHub } from '../../../src/data/progress/DataManagerHub'
import { db } from '../../../src/data/config/db'
import { mgrColorEgg } from '../../../src/data/activities/mgrColorEgg'

import { findDoll } from '../kit/stepping'
import { ONE_TAP_ADVERT } from '../../../src/data/activities/PlayGame'

/** What the skincare journeys look at and arrange inside the served game. */

export const counts = (...ids: string[]): number[] => ids.map((id) => DataManagerHub.mItem.getItemCount(id))

/** Opens the hidden quest of the butterfly. */
export const hideButterfly = (): void => mgrColorEgg.accept('6000')
export const isButterflyFound = (): boolean => mgrColorEgg.isAward('6000')

/** All that hangs on the face of the doll on the screen, and the state of each layer of paint. */
export function lookAtFace(): string[] | undefined {
  const face = findDoll()?.baseFace?.node
  const seen: string[] = []
  face?.traverse((node) => {
    if (!(node instanceof Mesh)) return
    for (const { state, transition, visible } of [node.material].flat() as PaintMaterial[]) {
      seen.push(`${node.name} ${state} ${transition} ${visible}`)
    }
  })
  return face && seen
}

/** The offer to do it all by a film comes by chance. */
export function alwaysOfferFilm(): void {
  Object.assign(db.get_adv_db(ONE_TAP_ADVERT)!, { copKey: undefined, defaultRate: 100 })
}
