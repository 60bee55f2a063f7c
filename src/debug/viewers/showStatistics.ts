/*
 * Adds a label on the top layer with frame rate, draw calls, triangles and node count. The counter
 * closes its sums in the draw stage of every frame, while the label reads the last finished ones
 * on a slower timer.
 */
import { GameGlobal } from '../../core/GameGlobal'
import { graphics } from '../../engine/2d/graphics'
import type { Node } from '../../engine/2d/Node'
import { stage } from '../../engine/2d/Stage'
import { frame } from '../../engine/frame'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { DrawCounter } from '../drawCounter'
import { DebugUI } from '../kit/DebugUI'

/**
 * Never set back, so a second call adds neither another counter nor another label.
 */
let shown = false

/**
 * Counts the node itself as 1 and then its descendants: a node with two childless children gives
 * 3. Hidden nodes count too.
 */
const countNodes = (node: Node): number => node.children.reduce((sum, child) => sum + countNodes(child), 1)

/** Puts what a frame costs over all screens, for the rest of the run. */
export function showStatistics(): void {
  if (shown) return
  shown = true
  const counter = new DrawCounter(graphics.three.getContext() as WebGL2RenderingContext)
  frame.add('draw', () => counter.endFrame())
  const label = DebugUI.create_label(10, 130, undefined, 20, '#ffff00')
  label.stroke = 4
  mgrPanel.getLayerNode(PanelLayer.TOP).addChild(label)
  label.timerLoop(500, label, () => {
    const { drawCalls, triangles } = counter.last
    label.text = `FPS ${GameGlobal.FPS}\nDraw calls ${drawCalls}\nTriangles ${triangles}\nNodes ${countNodes(stage)}`
  })
}
