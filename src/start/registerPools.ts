import { CartoonModel } from '../avatar/models/CartoonModel'
import { Model } from '../avatar/models/Model'
import { CountLabel } from '../ui/widgets/CountLabel'
import { Effect3D } from '../ui/effects/Effect3D'
import { EffectSprite } from '../ui/effects/EffectSprite'
import { FlyItem } from '../ui/effects/FlyItem'
import { Spine } from '../ui/effects/Spine'
import { SpriteSheetAnim } from '../ui/effects/SpriteSheetAnim'
import { GameGlobal } from '../core/GameGlobal'

/** What is costly to build is used again; the number is how many free ones of a kind are kept. */
export function registerPools(): void {
  const { poolManager } = GameGlobal
  poolManager.register(Model, 30)
  poolManager.register(Spine, 50)
  poolManager.register(Effect3D, 100)
  poolManager.register(SpriteSheetAnim, 10)
  poolManager.register(CartoonModel, 30)
  poolManager.register(FlyItem, 20)
  poolManager.register(CountLabel, 20)
  poolManager.register(EffectSprite, 20)
}
