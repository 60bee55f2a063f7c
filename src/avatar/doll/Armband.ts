import { GameGlobal } from '../../core/GameGlobal'
import { above } from '../above'
import { CartoonModel } from '../models/CartoonModel'

const SOCKET = 'Guadian_zuobi1'

/** The armband that tells of her role in the class room: one kind for excellent pupils, one for all others. */
export class Armband {
  private excellent: CartoonModel | undefined
  private plain: CartoonModel | undefined

  show(body: CartoonModel): void {
    const { bYouXiu, yxModelId, wxModelId } = above.classRoom?.getXiuBiaoModelData() ?? {}
    if (bYouXiu && yxModelId) this.excellent ??= hang(yxModelId, body)
    else if (!bYouXiu && wxModelId) this.plain ??= hang(wxModelId, body)
    if (this.excellent) this.excellent.enable = !!bYouXiu
    if (this.plain) this.plain.enable = !bYouXiu
  }

  hide(): void {
    this.excellent?.hide()
    this.plain?.hide()
  }

  giveBack(): void {
    for (const model of [this.excellent, this.plain]) if (model) GameGlobal.poolManager.put(model)
    this.excellent = this.plain = undefined
  }
}

function hang(modelId: string, body: CartoonModel): CartoonModel | undefined {
  const model = GameGlobal.poolManager.get(CartoonModel, modelId)
  if (!model) return undefined
  body.addToChild(SOCKET, model)
  model.initPart()
  return model
}
