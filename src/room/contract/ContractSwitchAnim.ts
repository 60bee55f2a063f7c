import { Node } from '../../engine/2d/Node'
import { ContractArrival } from './ContractArrival'
import { StageTaps } from './StageTaps'

interface SwitchContext {
  nextContract: number
  /** The main screen is there and takes the scene over: time to close the host. */
  finishCallback(): void
}

/** A doll's arrival as a plain node, which any panel can lay over itself. */
export class ContractSwitchAnim extends Node {
  private context: SwitchContext
  private arrival: ContractArrival | undefined

  constructor(context: SwitchContext) {
    super()
    this.context = context
  }

  startAnim(): void {
    if (this.arrival) return
    const { nextContract, finishCallback } = this.context
    this.arrival = new ContractArrival({
      contract: nextContract,
      parent: this,
      taps: new StageTaps(),
      resetsOutfit: true,
      onEnd: finishCallback,
    })
    this.arrival.start()
  }

  override destroy(): void {
    this.arrival?.dispose()
    super.destroy()
  }
}
