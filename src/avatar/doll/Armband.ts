import { GameGlobal } from '../../core/GameGlobal'
import { above } from '../above'
import { CartoonModel } from '../models/CartoonModel'

const SOCKET = 'Guadian_zuobi1'

/** The armband that tells of her role in the class room: a wide one over a sleeve, a narrow one on the bare arm. */
export class Armband {
  private sleeved: CartoonModel | undefined
  private bare: CartoonModel | undefined

  show(body: CartoonModel): void {
    const { bYouXiu, yxModelId, wxModelId } = above.classRoom.getXiuBiaoModelData()
    if (bYouXiu && yxModelId) this.sleeved ??= hang(yxModelId, body)
    else if (!bYouXiu && wxModelId) this.bare ??= hang(wxModelId, body)
    if (this.sleeved) this.sleeved.enable = !!bYouXiu
    if (this.bare) this.bare.enable = !bYouXiu
  }

  hide(): void {
    this.sleeved?.hide()
    this.bare?.hide()
  }

  giveBack(): void {
    for (const model of [this.sleeved, this.bare]) if (model) GameGlobal.poolManager.put(model)
    this.sleeved = this.bare = undefined
  }
}

function hang(modelId: string, body: CartoonModel): CartoonModel | undefined {
  const model = GameGlobal.poolManager.get(CartoonModel, modelId)
  if (!model) return undefined
  body.addToChild(SOCKET, model)
  model.initPart()
  return model
}
