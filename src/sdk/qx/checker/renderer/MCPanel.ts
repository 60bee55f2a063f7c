/*
 * Runs the debug UI without knowing the engine: it turns entries into items with nodes, lays them
 * out in rows and opens dialogs, tips and reference rectangles. Nodes come from the surface, while
 * sizes, colours and wording that differ come from the taste. show fills the panel's node,
 * container and items, and close empties them again, so item calls on a closed panel find nothing.
 * Reference rectangles are kept apart by name and outlast the panel. Subclasses may replace how
 * the container scrolls, how large the screen is and what happens to nodes the engine takes away.
 */
import { QXTimer } from '../../tools/QXTimer'
import type { CheckerItem, Choice } from '../CheckerItem'
import type { CheckerPanel, Corner } from '../CheckerPanel'
import type { DebugNode, DebugSurface, InputSpec, LabelSpec, Place } from './DebugSurface'
import { layOutItems, lineBreak } from './layOutItems'
import { MCPanelItem } from './MCPanelItem'
import { openPicker } from './openPicker'
import { openPrompt } from './openPrompt'
import { scrollByDrag } from './scrollByDrag'

const BUTTON = { width: 150, height: 40 }
const FONT_SIZE = 20
const MARGIN = 10
const NO_SCREEN = 'MCPanel: no screen to draw on yet'
/** Seconds until a drawing is tried again that found no screen. */
export const RETRY = 0.1

/** Where engines differ in taste rather than in kind. */
export interface PanelTaste {
  labelColor: string
  /** Behind dialogs, and of reference rectangles. */
  shadow: string
  /** A button takes the size of its description. */
  sizedButtons: boolean
  /** Words on buttons and in dialogs shrink to fit. */
  shrinks: boolean
  input: Pick<InputSpec, 'maxLength' | 'placeholder'>
  /** The texts stand where none are given. */
  prompt: {
    title: Place
    /**
     * `middle` is the vertical middle of the message in the dialog. Without a height the label's
     * own height is used to centre it.
     */
    content: { text: string; middle: number; height?: number }
    edges: [dialog: number, button: number]
  }
  picker: { title: Omit<LabelSpec, 'color'>; listTop: number }
  tip: { margin: number; steps: { by: number; seconds: number; fade?: boolean }[] }
  /** One that waits is drawn when the screen comes. */
  rect: { fontSize: number; waits: boolean }
}

/** Draws the debug tool's panel, dialogs, tips and reference rectangles on a surface. */
export abstract class MCPanel<Surface extends DebugSurface = DebugSurface> implements CheckerPanel {
  protected readonly surface: Surface
  private readonly taste: PanelTaste
  /**
   * Parent of everything the panel draws; close destroys just this node and counts on its children
   * going with it.
   */
  private panelNode: DebugNode | undefined
  private container: DebugNode | undefined
  private items: MCPanelItem[] = []
  private rects = new Map<string, DebugNode>()

  constructor(surface: Surface, taste: PanelTaste) {
    this.surface = surface
    this.taste = taste
  }

  watchTaps(onTap: (corner: Corner) => void, onTouchEnd: () => void): void {
    this.surface.watchTaps(onTap, onTouchEnd)
  }

  showDebugInfo(text: string): void {
    this.surface.showDebugInfo(text)
  }

  // ---- the panel

  show(entries: CheckerItem[]): void {
    const { surface } = this
    if (!surface.isReady) return
    const whole = { width: surface.width, height: surface.height }
    this.panelNode = surface.box(null, whole)
    // The empty handler is there to keep touches on the panel's background from the game below.
    surface.box(this.panelNode, whole, '#000000BF').onTouch(() => {})
    this.container = surface.box(this.panelNode, whole)
    this.makeScrollable(this.container)
    // Needs the container, since each item is drawn into it at once. Places follow in doLayout,
    // when all sizes are known.
    this.items = entries.map((entry) => this.createItem(entry))
    this.doLayout()
  }

  close(): void {
    this.panelNode?.destroy()
    this.panelNode = undefined
    this.container = undefined
    this.items = []
  }

  getItemText(name: string): string {
    // Typed text is found here too, because an input field writes each change into its item. With
    // a name used twice the first item counts.
    return this.items.find((item) => item.name === name)?.text ?? ''
  }

  setItemText(name: string, text: string): void {
    const item = this.items.find((candidate) => candidate.name === name)
    if (!item) return
    item.setText(text)
    item.node?.setText(text)
    // Only labels change their size with their text; buttons and input boxes keep theirs.
    if (item.type === 'label' || item.type === 'labelArea') this.takeSize(item)
    this.doLayout()
  }

  protected makeScrollable(container: DebugNode): void {
    scrollByDrag(container)
  }

  private createItem(entry: CheckerItem): MCPanelItem {
    const item = new MCPanelItem(entry)
    const { text } = item
    const words = { text, fontSize: FONT_SIZE, color: this.taste.labelColor }
    const { surface, container } = this
    const width = surface.width - 2 * MARGIN
    // Has no node but still takes room in the layout. On a surface 750 wide it is 730 x 20, too
    // wide to share a row with anything.
    if (item.type === 'newLine') Object.assign(item, lineBreak(surface.width))
    if (item.type === 'label') item.node = surface.label(container!, words)
    if (item.type === 'labelArea') item.node = surface.label(container!, { ...words, width, wrap: true })
    if (item.type === 'button') item.node = this.createButton(item)
    if (item.type === 'inputBox') {
      // Missing sizes arrive as 0 from MCPanelItem, so `||` replaces them with 150 x 40.
      const size = { width: item.width || BUTTON.width, height: item.height || BUTTON.height }
      item.node = surface.box(container!, size, '#c8c8c8ff')
      const field = {
        ...words,
        ...this.taste.input,
        x: 2,
        width: size.width - 4,
        height: size.height,
        color: '#000000',
      }
      const input = surface.input(item.node, field, (typed) => item.setText(typed))
      // The item's node is the grey box, which shows no text itself, so new text is passed on to
      // the field inside. createButton does the same for its label.
      item.node.setText = (changed) => input.setText(changed)
    }
    // The layout reads the item's size, so it must be the one really drawn, not the one in the
    // entry.
    if (item.node) this.takeSize(item)
    return item
  }

  private createButton(item: MCPanelItem): DebugNode {
    const { sizedButtons, shrinks } = this.taste
    const width = (sizedButtons && item.width) || BUTTON.width
    const height = (sizedButtons && item.height) || BUTTON.height
    const node = this.surface.box(this.container!, { width, height }, '#c8c8c8ff')
    // Counts a line of text as 1.3 times its font size: 20 gives 26, which leaves 7 above it in a
    // button 40 high.
    const y = (height - FONT_SIZE * 1.3) / 2
    const words = { text: item.text, fontSize: FONT_SIZE, color: '#000000', align: 'center' as const }
    const face = this.surface.label(node, { ...words, y, width, shrink: shrinks })
    node.onTouch((touch) => {
      // The text is green while the finger is down. A move leaves the colour alone; an end, a
      // cancel or a click turns it black again.
      if (touch === 'began') face.setColor('#00ff00')
      else if (touch !== 'moved') face.setColor('#000000')
      if (touch === 'click') item.triggerOnClick()
    })
    node.setText = (text) => face.setText(text)
    return node
  }

  private takeSize(item: MCPanelItem): void {
    item.width = item.node!.width
    item.height = item.node!.height
  }

  private doLayout(): void {
    const { places, height } = layOutItems(this.items, this.surface.width)
    // places has one entry for each item, in the same order, line breaks included. Assigning runs
    // the node's own x and y setters.
    for (const [index, { node }] of this.items.entries()) if (node) Object.assign(node, places[index])
    // At least as high as the surface, so that a drag can begin below the last row as well.
    this.container?.setSize(this.surface.width, Math.max(this.surface.height, height))
  }

  // ---- dialogs and tips

  showMsgTip(text: string): void {
    const { surface } = this
    // A tip is dropped without a screen, whereas a prompt waits for one.
    if (!surface.isReady) return
    const place = { x: 0, y: surface.height / 4, width: surface.width - this.taste.tip.margin }
    const label = surface.label(null, {
      ...place,
      text,
      fontSize: FONT_SIZE,
      color: '#ffffff',
      align: 'center',
      wrap: true,
    })
    surface.rise(label, this.taste.tip.steps)
  }

  showPickerDialog(title: string, choices: Choice[], onChoose: (value: unknown) => void, keepOpen = false): void {
    if (this.surface.isReady) openPicker(this.surface, this.taste, title, choices, onChoose, keepOpen)
  }

  showPromptDialog(title: string, text: string, buttons: string[], callbacks: ((() => unknown) | undefined)[]): void {
    this.whenReady(() => {
      const prompt = openPrompt(this.surface, this.taste, title, text, buttons, callbacks)
      this.keep(prompt, () => this.showPromptDialog(title, text, buttons, callbacks))
    })
  }

  // ---- rectangles in place of what only a platform can draw

  showReferenceRect(
    name: string,
    x: number,
    y: number,
    width: number,
    height: number,
    anchorX = 0.5,
    anchorY = 0.5,
  ): void {
    if (!this.surface.isReady && !this.taste.rect.waits) return console.warn(NO_SCREEN)
    this.whenReady(() => {
      this.hideReferenceRect(name)
      const { surface } = this
      const screen = this.screenSize()
      // x and y are shares of the screen from its lower left corner, and the anchors are shares of
      // the rectangle from its upper left. On a screen and surface of 750 x 1334, a 200 x 100
      // rectangle at 0.5, 0.25 with middle anchors gets x = 375 - 100 = 275 and y = 667 + 333.5 -
      // 50 = 950.5.
      const place = {
        x: surface.width / 2 + (x - 0.5) * screen.width - width * anchorX,
        y: surface.height / 2 + (0.5 - y) * screen.height - height * anchorY,
      }
      const rect = surface.box(null, { ...place, width, height }, this.taste.shadow)
      const { fontSize } = this.taste.rect
      const middle = (height - fontSize * 1.3) / 2
      surface.label(rect, { y: middle, width, text: name, fontSize, color: '#ffffff', align: 'center' })
      this.rects.set(name, rect)
      this.keep(rect, () => {
        // Draws again only what is still current; a rectangle hidden or replaced in the meantime
        // must not come back.
        if (this.rects.get(name) === rect) this.showReferenceRect(name, x, y, width, height, anchorX, anchorY)
      })
    })
  }

  showReferenceRectFromViewPoint(
    name: string,
    x: number,
    y: number,
    width: number,
    height: number,
    anchorX?: number,
    anchorY?: number,
  ): void {
    const view = this.surface.viewSize()
    // Page pixels count y from the top, shares from the bottom, so y = 0 becomes 1. Width and
    // height are not converted, and anchors left out fall back to 0.5.
    this.showReferenceRect(name, x / view.width, 1 - y / view.height, width, height, anchorX, anchorY)
  }

  hideReferenceRect(name: string): void {
    this.rects.get(name)?.destroy()
    this.rects.delete(name)
  }

  hideAllReferenceRects(): void {
    // A Map allows entries to be deleted while its keys are being walked.
    for (const name of this.rects.keys()) this.hideReferenceRect(name)
  }

  /** The whole screen, around the surface's middle and in its units. */
  protected screenSize(): { width: number; height: number } {
    return this.surface
  }

  /** For engines that take nodes away by themselves. */
  protected keep(_node: DebugNode, _drawAgain: () => void): void {}

  /** A prompt must not get lost because the screen comes a moment later. */
  private whenReady(draw: () => void): void {
    // The sizes are read inside `draw`, so a late drawing uses those of the screen that has come.
    if (this.surface.isReady) return draw()
    console.warn(NO_SCREEN)
    QXTimer.callLater(RETRY, () => this.whenReady(draw))
  }
}
