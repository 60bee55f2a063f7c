import type { ResLoader } from '../../core/loading/ResLoader'
import { db } from '../../data/config/db'
import type { ManicureStageRow } from '../../data/tables/manicure'
import { Image } from '../../engine/2d/Image'
import type { Node } from '../../engine/2d/Node'
import { FINGERS, ManicurePartType } from './ManicurePartType'
import { mgrManicure } from './mgrManicure'
import { sAvatar } from './sAvatar'
import { vAvatar } from './vAvatar'

/** The hand of a stage's customer, as it comes and as it is wished for. */
export const bareHand = (stage: ManicureStageRow | undefined): number[] => (stage ? [stage.handId] : [])
export const wishedHand = (stage: ManicureStageRow | undefined): number[] =>
  stage ? [stage.handId, ...stage.partIds] : []

/** Draws a hand with these parts under a node. */
export function showHand(parent: Node, partIds: readonly number[] = []): vAvatar {
  const view = new vAvatar({ structAvatar: new sAvatar().fillByDesign(partIds) })
  view.create()
  view.setParent(parent)
  view.refreshAll()
  return view
}

/** Cuts what a picture holds to the picture's own outline. */
export function maskByOwnImage(frame: Image): void {
  const outline = new Image().size(frame.width, frame.height)
  frame.addChild(outline).visible = false
  outline.loadImage(frame.skin, (texture) => {
    outline.visible = true
    if (texture) frame.mask = outline
  })
}

/** All that a hand with the stage's design needs, so that nothing of it comes late. */
export function addHandRes(loader: ResLoader, stage: ManicureStageRow | undefined): void {
  loader.addPrefab2D(vAvatar.PREFAB)
  const bareNail = db.get_manicure_part_type_db(ManicurePartType.SHAPE)?.defaultId
  for (const partId of [bareNail, ...wishedHand(stage)]) {
    const part = partId ? db.get_manicure_part_db(partId) : undefined
    if (!part) continue
    const nails =
      part.type === ManicurePartType.SHAPE ? FINGERS.map((f) => db.get_manicure_shape_db(part.id, f - 1)) : []
    for (const row of [part, ...nails]) loader.addImage(row?.resources.map(([, path]) => path))
    loader.addImage([part.icon, part.brushIcon ?? ''])
  }
  // The start does not wait for the layout files, and one of them may have failed then.
  loader.addCall((next) => mgrManicure.loadManicureLayout(next))
}
