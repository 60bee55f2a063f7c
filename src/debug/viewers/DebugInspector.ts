/*
 * Lets a developer step through the node tree from the stage. Each step goes through `inspect`,
 * which remembers the node, writes its measures, lists its children and draws a green frame around
 * it. Tapping a child goes down, the ".." button goes up.
 */
import { GameGlobal } from '../../core/GameGlobal'
import type { Node } from '../../engine/2d/Node'
import { stage } from '../../engine/2d/Stage'
import { DebugBase } from '../kit/DebugBase'
import { DebugUI } from '../kit/DebugUI'
import type { TextList } from '../kit/TextList'

const nameOf = (node: Node) => `${node.name || node.constructor.name} (${node.numChildren})`

/** Walks the 2D tree, and frames the node that it has come to. */
export class DebugInspector extends DebugBase {
  override resourceName = 'DebugInspector'
  nodes!: TextList<Node>
  private readonly info = DebugUI.create_label(100, 10, 460)
  private current: Node = stage

  override buildUi(): void {
    const x = GameGlobal.canvasWidth - 250
    const isMarked = (node: Node) => node.visible
    const onTap = (node: Node) => this.inspect(node)
    this.nodes = this.addList({ x, y: 160, width: 240, height: 500, text: nameOf, isMarked, onTap })
    // The stage has no parent, so going up from there stays there.
    this.addButtons(x, 100, { '..': () => this.inspect(this.current.parent ?? stage) })
    this.add(this.info)
    this.inspect(stage)
  }

  private inspect(node: Node): void {
    // The list shows nodes as they were when it was filled, and one of them may have been
    // destroyed since.
    if (node.destroyed) return this.inspect(stage)
    this.current = node
    const { x, y, width, height, alpha } = node
    this.info.text = `${nameOf(node)}\n${Math.round(x)}, ${Math.round(y)}   ${Math.round(width)} x ${Math.round(height)}   alpha ${alpha}`
    // A copy, so that later changes to the tree don't alter the list's array.
    this.nodes.show([...node.children])
    const from = node.localToGlobal({ x: 0, y: 0 })
    const to = node.localToGlobal({ x: width, y: height })
    // Five points, the first one repeated, to close the rectangle.
    const outline = [from.x, from.y, to.x, from.y, to.x, to.y, from.x, to.y, from.x, from.y]
    this.touchNode.graphics.clear().drawLines(outline, '#00ff00', 3)
  }
}
