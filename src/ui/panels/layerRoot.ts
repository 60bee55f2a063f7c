import type { Node } from '../../engine/2d/Node'

/** The scene root that holds one node for each layer of panels; it makes itself known here when it wakes. */
export interface LayerRoot {
  readonly owner: Node
  createLayerNode(count: number): void
  getLayerNode(index: number): Node | undefined
}

export const layerRoot: { instance: LayerRoot | undefined } = { instance: undefined }
