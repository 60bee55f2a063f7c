import { Component } from '../engine/2d/Component'
import { Node } from '../engine/2d/Node'
import { stage } from '../engine/2d/Stage'
import { layerRoot, type LayerRoot } from '../ui/panels/layerRoot'
import { canvasSize } from '../core/canvasSize'
import { Logger } from '../core/Logger'
import { DESIGN, RATES, fitCanvas } from './fitCanvas'

/** Fits the canvas to the screen, once, and holds the layers on which panels stand. First script of the start scene. */
export class UIRoot extends Component implements LayerRoot {
  static instance: UIRoot | undefined

  readonly standardShort = DESIGN.width
  readonly standardLong = DESIGN.height
  readonly uiMinRate = RATES.uiMin
  readonly maxRate = RATES.max
  readonly canvasMinRate = RATES.canvasMin
  readonly layerNode: Node[] = []

  static get canvasWidth(): number {
    return canvasSize.canvasWidth
  }
  static get canvasHeight(): number {
    return canvasSize.canvasHeight
  }
  static get canvasFitWidth(): number {
    return canvasSize.canvasFitWidth
  }
  static get canvasFitHeight(): number {
    return canvasSize.canvasFitHeight
  }
  static get fitTop(): number {
    return canvasSize.fitTop
  }
  static get fitLeft(): number {
    return canvasSize.fitLeft
  }

  override onAwake(): void {
    UIRoot.instance = this
    layerRoot.instance = this
    const screen = stage.screenSize()
    Logger.log('frame size:', screen.width, screen.height)
    Object.assign(canvasSize, fitCanvas(screen.width, screen.height))
    Logger.log('cur fit size:', canvasSize.canvasFitWidth, canvasSize.canvasFitHeight)
    Logger.log('cur full size:', canvasSize.canvasWidth, canvasSize.canvasHeight)
    stage.size(canvasSize.canvasWidth, canvasSize.canvasHeight)
    this.resizeLayerNode()
  }

  override onDestroy(): void {
    UIRoot.instance = undefined
    layerRoot.instance = undefined
  }

  createLayerNode(count: number): void {
    for (let index = this.layerNode.length; index < count; index++) {
      const layer = new Node()
      layer.name = `Layer${index}`
      layer.mouseThrough = true
      layer.size(canvasSize.canvasWidth, canvasSize.canvasHeight)
      this.layerNode.push(this.owner.addChild(layer))
    }
  }

  getLayerNode(index: number): Node | undefined {
    const layer = this.layerNode[index]
    if (!layer) Logger.error(`can not find layer node :${index}`)
    return layer
  }

  resizeLayerNode(): void {
    for (const node of [this.owner, ...this.layerNode]) node.size(canvasSize.canvasWidth, canvasSize.canvasHeight)
  }
}
