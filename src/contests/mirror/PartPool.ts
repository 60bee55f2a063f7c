import { ResLoader } from '../../core/loading/ResLoader'
import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../../data/config/db'
import { mgrPart } from '../../data/outfits/mgrPart'
import type { Outfit } from '../../data/outfits/partScore'
import { isOutfitPart } from '../../data/ids/ItemType'

const HAIR = 8
const DRESS = 12
/** How often a part of each type is the next to be loaded. */
const WEIGHTS = [1, 1, 1, 1, 1, 2, 3, 3, 5, 2, 1, 1, 20, 0, 0]
const TYPE_DRAWS = 11
const REDRAWS = 15

/** The type of a part that a contestant may wear. */
function typeOf(partId: string): number | undefined {
  const item = db.get_item_db(partId)
  return isOutfitPart(item) && item!.gid !== undefined && item!.gid < WEIGHTS.length ? item!.gid : undefined
}

/** What the mirror's contestants are dressed from: the parts that have been loaded in this run, by type. */
export class PartPool {
  private weights = [...WEIGHTS]
  private loaded = WEIGHTS.map((): string[] => [])
  private unloaded = WEIGHTS.map((): string[] => [])

  constructor() {
    for (const id of Object.keys(db.get_item_db_map() ?? {})) this.unloaded[typeOf(id) ?? -1]?.push(id)
  }

  add(parts: Readonly<Outfit>): void {
    for (const id of Object.values(parts)) {
      const type = typeOf(id)
      if (type === undefined || this.loaded[type]!.includes(id)) continue
      this.loaded[type]!.push(id)
      this.unloaded[type] = this.unloaded[type]!.filter((other) => other !== id)
    }
  }

  /** Always with a dress, and if possible another outfit than the one before. */
  drawOutfit(previous?: readonly string[]): string[] {
    const draw = () => {
      const parts = this.loaded.flatMap(
        (ids, type) => ids[MathUtil.random(ids.length + (type === DRESS ? 0 : 1)) - 1] ?? [],
      )
      return mgrPart.checkDefaultParts(parts)
    }
    let outfit = draw()
    for (let again = 0; again < REDRAWS && outfit.join() === previous?.join(); again++) outfit = draw()
    return outfit
  }

  drawUnloaded(): string | undefined {
    for (let draw = 0; draw < TYPE_DRAWS; draw++) {
      const type = MathUtil.arrCircleRandom(this.weights)
      const parts = this.unloaded[type]
      if (!parts) return undefined
      if (parts.length) return MathUtil.randomFromArray(parts)!
      this.weights[type] = 0
    }
    return undefined
  }

  /** Enough for a crowd in which nobody looks like the player: dresses and hair above all. */
  drawFirstParts(): string[] {
    const ofType = (type: number, count: number) => MathUtil.shuffle([...this.unloaded[type]!]).slice(0, count)
    const others = Array.from({ length: 8 }, () => this.drawUnloaded() ?? [])
    return [...new Set([...ofType(DRESS, 6), ...ofType(HAIR, 8), ...others.flat()])]
  }

  /** Parts that cannot be had stay out. */
  load(parts: readonly string[], done?: () => void): void {
    let waiting = parts.length
    if (!waiting) done?.()
    for (const part of parts) {
      const files = new ResLoader('PartPool')
      mgrPart.addPartResList([part], files)
      files.setLoadingCallback((ok) => {
        if (ok) this.add([part])
        if (--waiting === 0) done?.()
      })
      files.loadAll()
    }
  }
}
