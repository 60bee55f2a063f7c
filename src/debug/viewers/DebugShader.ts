/*
 * Puts three pooled models into one scene to look at their materials together. Each model is
 * recorded when it is taken, so that closing the panel gives all of them back.
 */
import { CartoonModel } from '../../avatar/models/CartoonModel'
import { GameGlobal } from '../../core/GameGlobal'
import { BenchPanel } from './BenchPanel'

/** Body, face and a dress, as the pool gives them. */
export class DebugShader extends BenchPanel {
  override resourceName = 'DebugShader'
  private readonly models: CartoonModel[] = []

  override buildUi(): void {
    this.createBench(0, 2.5)
    const body = this.take('body')
    body.setParent(this.scene3DBack!)
    body.addToChild('Guadian_toufa', this.take('face'))
    this.take('vmr_ip001_yifu').setParent(this.scene3DBack!)
  }

  private take(modelId: string): CartoonModel {
    // The newest goes to the front, so `dispose` returns them in reverse: dress, face, body. The
    // face thus goes back before the body it hangs on.
    this.models.unshift(GameGlobal.poolManager.get(CartoonModel, modelId)!)
    return this.models[0]!
  }

  override dispose(): void {
    for (const model of this.models) GameGlobal.poolManager.put(model)
    super.dispose()
  }
}
