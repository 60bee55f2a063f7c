import { CartoonModel } from '../../avatar/CartoonModel'
import { Model } from '../../avatar/Model'
import { CountLabel } from '../../ui/CountLabel'
import { Effect3D } from '../../ui/Effect3D'
import { EffectSprite } from '../../ui/EffectSprite'
import { FlyItem } from '../../ui/FlyItem'
import { Spine } from '../../ui/Spine'
import { SpriteSheetAnim } from '../../ui/SpriteSheetAnim'
import { GameGlobal } from '../GameGlobal'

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
