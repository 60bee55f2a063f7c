/*
 * Joins the shared panel logic to the game's stage: buttons of one size, texts that do not shrink,
 * picture edges in pixels, tips that fade in their second step, and reference rectangles that wait
 * for the screen.
 */
import { EngineSurface } from './EngineSurface'
import { MCPanel } from './MCPanel'

/** The debug UI on the game's own stage. */
export class MCPanelEngine extends MCPanel {
  constructor() {
    super(new EngineSurface(), {
      labelColor: '#ffffff',
      shadow: '#00000080',
      sizedButtons: false,
      shrinks: false,
      input: {},
      prompt: { title: { x: 25, y: 20, width: 410 }, content: { text: '正文', middle: 145 }, edges: [40, 28] },
      picker: { title: { text: '标题', y: 6, fontSize: 36 }, listTop: 50 },
      tip: {
        margin: 10,
        steps: [
          { by: 100, seconds: 1 },
          { by: 50, seconds: 0.5, fade: true },
        ],
      },
      rect: { fontSize: 30, waits: true },
    })
  }
}
