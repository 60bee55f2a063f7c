/*
 * Applies the look in a skin's model row to a dressed doll: a picture through a part view, a
 * colour on her body, morph weights on her face and the component that fades her lids. Each change
 * to body or face leaves a step that takes it back, and clearing runs these before the view
 * returns to its pool. A change of skin clears the old look first.
 */
import { Vector4 } from 'three'
import { GameGlobal } from '../../core/GameGlobal'
import { db } from '../../data/config/db'
import { ownFace } from '../../data/role/ownFace'
import { addComponent } from '../../engine/3d/Component3D'
import { CartoonMaterial } from '../materials/CartoonMaterial'
import type { DressedDoll } from './DressedDoll'
import { FadingLids } from './FadingLids'
import { PartView } from './PartView'

/** What a doll keeps whatever she wears: the colour of her skin, and the shape of her eyes and mouth. */
export class OwnLook {
  private view: PartView | undefined
  /** Bodies and faces are used again by others, who must find them plain. */
  private undo: (() => void)[] = []

  show(doll: DressedDoll): void {
    const id = ownFace.skinView(doll.contract)
    if (id === this.view?.viewId) return
    this.clear()
    const look = id && db.get_model_db(id)?.look
    if (!id || !look) return
    this.view = GameGlobal.pool.get(PartView)
    this.view.create(0, id, doll)
    // Two hex digits for each channel, after the leading sign: #ff3300 gives 255, 51 and 0, so 1,
    // 0.2 and 0.
    const [red, green, blue] = [1, 3, 5].map((at) => parseInt(look.skin.slice(at, at + 2), 16) / 255)
    for (const material of doll.baseBody?.sharedMaterials ?? []) {
      if (material.name !== 'skin' || !(material instanceof CartoonMaterial)) continue
      const plain = material.albedoColor
      material.albedoColor = new Vector4(red, green, blue, 1)
      this.undo.unshift(() => (material.albedoColor = plain))
    }
    const face = doll.baseFace?.skinnedMeshSprite
    const { morphTargetDictionary: targets, morphTargetInfluences: weights } = face ?? {}
    for (const [name, weight = 0] of Object.entries(look.features)) {
      const target = targets?.[name]
      if (target === undefined || !weights) continue
      weights[target] = weight
      this.undo.unshift(() => (weights[target] = 0))
    }
    if (!face) return
    // Must come after the features are set, since the component remembers the lid weights that it
    // finds when it is made.
    const lids = addComponent(face, new FadingLids(face))
    this.undo.unshift(() => lids.destroy())
  }

  clear(): void {
    // Emptying the list while reading it makes a second clearing harmless. The steps were put in
    // front one by one, so the lid component goes first and the colours last.
    for (const undo of this.undo.splice(0)) undo()
    if (!this.view) return
    this.view.clear()
    GameGlobal.pool.put(this.view)
    this.view = undefined
  }
}
