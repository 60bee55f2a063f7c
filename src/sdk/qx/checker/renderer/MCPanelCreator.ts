import { QXTimer } from '../../tools/QXTimer'
import type { DebugNode, DebugSurface } from './DebugSurface'
import { MCPanel, RETRY } from './MCPanel'
import type { SceneNode } from './SceneNode'

/** What a second engine offers besides. Its `viewSize` is that of the whole frame, its labels can shrink to fit. */
export interface SceneSurface extends DebugSurface {
  box(...args: Parameters<DebugSurface['box']>): SceneNode
  picture(...args: Parameters<DebugSurface['picture']>): SceneNode
  /** Makes a node the content of an elastic, vertical scroll view. */
  scrollElastically(node: DebugNode): void
  /** Tells when a change of the scene takes the node away; `destroy` does not count. */
  onSweptAway(node: DebugNode, handler: () => void): void
}

/** The debug UI in the scene tree of a second engine that hosts the SDK; whoever brings that engine adapts its tree. */
export class MCPanelCreator extends MCPanel<SceneSurface> {
  constructor(surface: SceneSurface) {
    super(surface, {
      labelColor: '#ffffff',
      shadow: '#0000007f',
      sizedButtons: true,
      shrinks: true,
      input: { maxLength: 1024, placeholder: '<<输入框>>' },
      prompt: {
        title: { x: 5, y: 25, width: 450, height: 40 },
        content: { text: '内容', middle: 155, height: 160 },
        edges: [1 / 3, 1 / 3],
      },
      picker: { title: { text: '', y: 5, height: 40, fontSize: 40, align: 'center' }, listTop: 45 },
      tip: { margin: 0, steps: [{ by: 50, seconds: 1.5 }] },
      rect: { fontSize: 18, waits: false },
    })
  }

  protected override makeScrollable(container: DebugNode): void {
    this.surface.scrollElastically(container)
  }

  protected override keep(node: DebugNode, drawAgain: () => void): void {
    this.surface.onSweptAway(node, () => QXTimer.callLater(RETRY, drawAgain))
  }

  /** The canvas, grown to the shape of the frame. */
  protected override screenSize(): { width: number; height: number } {
    const { width, height } = this.surface
    const frame = this.surface.viewSize()
    const ratio = frame.width / frame.height
    return ratio < width / height
      ? { width, height: Math.floor(width / ratio) }
      : { width: Math.floor(height * ratio), height }
  }
}
