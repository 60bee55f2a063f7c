/*
 * Hangs a pooled model on the body for each row of the manicure table and lays the pictures of a
 * design on them. Painting again reuses the models that already hang, and giving them back empties
 * the map, so that the next painting fetches models afresh.
 */
import type { Texture } from 'three'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrRes } from '../../core/loading/mgrRes'
import { db } from '../../data/config/db'
import { CartoonModel } from '../models/CartoonModel'

/** A finished nail-art design: pictures by the model of the nail. */
interface Design {
  modelMaps?: Record<string, string>
}

/** The nails that the player has designed, on her ten fingers. */
export class Fingernails {
  /** By row of `manicure_model_db`. */
  private models = new Map<string, CartoonModel>()

  paint(body: CartoonModel, design: Design): void {
    for (const [id, { modelId }] of Object.entries(db.get_manicure_model_db_map() ?? {})) {
      const model = this.models.get(id) ?? this.hang(id, modelId, body)
      const path = design.modelMaps?.[modelId]
      if (model && path) model.callIfLoaded(() => this.setPicture(id, model, path))
    }
  }

  private hang(id: string, modelId: string, body: CartoonModel): CartoonModel | undefined {
    const model = GameGlobal.poolManager.get(CartoonModel, modelId)
    // Nothing is remembered for a nail that the pool cannot supply, so the next painting asks for
    // it again.
    if (!model) return undefined
    body.addToChild(db.get_model_db(modelId)?.attachNode ?? '', model)
    model.initPart()
    this.models.set(id, model)
    return model
  }

  private setPicture(id: string, model: CartoonModel, path: string): void {
    mgrRes.loadTexture2D<Texture>(path, (texture) => {
      const material = model.sharedMaterial
      // The picture may come after the nails were given back, when the model may already serve
      // someone else. Only a model still held under its row is painted.
      if (texture && material && this.models.get(id) === model) material.albedoTexture = texture
    })
  }

  giveBack(): void {
    for (const model of this.models.values()) GameGlobal.poolManager.put(model)
    this.models.clear()
  }
}
