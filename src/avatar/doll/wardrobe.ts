import { Mesh, Texture } from 'three'
import type { Object3D } from 'three'
import { GameGlobal } from '../../core/GameGlobal'
import { db } from '../../data/config/db'
import { timer } from '../../engine/frame'
import { loader } from '../../engine/loader/Loader'
import { CartoonModel } from '../models/CartoonModel'
import { KeptPicture } from '../../engine/loader/KeptPicture'

/**
 * Remembers which models and pictures of parts nobody wears any more. Many outfits tried on would fill a phone's memory,
 * so only the last worn ones stay loaded.
 */
class Wardrobe {
  /** About fifteen outfits. */
  limit = 100
  private wearers = new Map<string, number>()
  /** The longest unworn first. */
  private unworn = new Set<string>()

  wear(id: string): void {
    this.wearers.set(id, (this.wearers.get(id) ?? 0) + 1)
    this.unworn.delete(id)
  }

  takeOff(id: string): void {
    const left = (this.wearers.get(id) ?? 1) - 1
    if (left) {
      this.wearers.set(id, left)
      return
    }
    this.wearers.delete(id)
    this.unworn.add(id)
    // Later, since in the middle of a change the next parts are loaded but not worn yet.
    timer.frameOnce(1, this, this.tidy)
  }

  /** Somebody is about to wear these. */
  want(ids: readonly string[]): void {
    for (const id of ids) if (this.unworn.delete(id)) this.unworn.add(id)
  }

  private tidy(): void {
    for (const id of this.unworn) {
      if (this.unworn.size <= this.limit) return
      this.unworn.delete(id)
      const url = db.get_model_db(id)?.resPath
      if (!url) continue
      GameGlobal.poolManager.clear(CartoonModel, id)
      free(loader.getRes(url))
      loader.clearRes(url)
    }
  }
}

/** Gives the graphics card's memory back. Who still shows the file keeps it: it is then brought to the card again. */
function free(file: Texture | Object3D | undefined): void {
  for (const picture of KeptPicture.of(file)) picture.sleep()
  if (!(file instanceof Texture)) file?.traverse((node) => node instanceof Mesh && node.geometry.dispose())
}

export const wardrobe = new Wardrobe()
