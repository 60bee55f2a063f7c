import { EngineSurface } from './EngineSurface'
import { MCPanel } from './MCPanel'

/** The debug UI on the game's own stage. */
export class MCPanelEngine extends MCPanel {
  constructor() {
    super(new EngineSurface(), {
      labelColor: '#ffffff',
      sizedButtons: false,
      prompt: { contentText: '正文', titleY: 20, contentY: 145 },
      tip: [
        { by: 100, seconds: 1 },
        { by: 50, seconds: 0.5, fade: true },
      ],
      rectFontSize: 30,
    })
  }
}
