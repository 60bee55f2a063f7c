import { Vector3 } from 'three'
import type { Object3D } from 'three'
import { worldPosition } from '../../../engine/3d/nodes'
import { GameGlobal } from '../../../core/GameGlobal'
import { CartoonModel } from '../../../avatar/models/CartoonModel'

const place = new Vector3()

/** A small model out of the pool that sits on a node of her face until it is cleared away. */
export abstract class FaceProp {
  isClear = false
  protected model: CartoonModel | undefined
  private parent: Object3D

  constructor(modelId: string, parent: Object3D) {
    this.parent = parent
    this.model = GameGlobal.poolManager.get(CartoonModel, modelId)
    this.model?.setParent(parent)
  }

  /** Where it is in the room, until the next prop is asked. A model whose file is missing counts at its node. */
  get position(): Vector3 {
    return worldPosition(this.spot ?? this.parent, place)
  }
  protected get spot(): Object3D | undefined {
    return this.model?.transform
  }

  abstract clear(): void

  dispose(): void {
    if (this.model) GameGlobal.poolManager.put(this.model)
    this.model = undefined
  }
}
