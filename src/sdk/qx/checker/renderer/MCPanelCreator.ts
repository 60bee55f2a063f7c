import type { DebugSurface } from './DebugSurface'
import { MCPanel } from './MCPanel'

/** The debug UI in the scene tree of a second engine that hosts the SDK; whoever brings that engine adapts its tree. */
export class MCPanelCreator extends MCPanel {
  constructor(surface: DebugSurface) {
    super(surface, {
      labelColor: '#ffffff',
      sizedButtons: true,
      prompt: { contentText: '内容', titleY: 25, contentY: 155 },
      tip: [{ by: 50, seconds: 1.5 }],
      rectFontSize: 18,
    })
  }
}
