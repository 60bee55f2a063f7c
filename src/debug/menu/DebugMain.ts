/*
 * Builds a scrolling text window and a scrolling grid of buttons from three tables. Each table row
 * becomes a button whose action is wrapped so that the menu closes first, unless the row says
 * otherwise. The grid places a button by the number of children already there, so the order of the
 * groups is the order on screen.
 */
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { Node } from '../../engine/2d/Node'
import { UIScrollView } from '../../script/extensions/component/UIScrollView'
import { mgrSdk } from '../../sdk/mgrSdk'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { DebugBase } from '../kit/DebugBase'
import { DebugUI } from '../kit/DebugUI'
import { PlainButton } from '../kit/PlainButton'
import { GAME_BUTTONS } from './gameButtons'
import type { MenuButton } from './MenuButton'
import { reloadSettings } from './reloadSettings'
import { BASE_BUTTONS, MODULE_BUTTONS } from './toolButtons'

const COLUMNS = 5

/** The developers' menu: the remote configuration, the frame rate, and a button for each tool and screen. */
export class DebugMain extends DebugBase {
  static updateCfg = reloadSettings

  override resourceName = 'DebugMain'
  readonly textLabel = DebugUI.create_label(0, 50, 450)
  readonly fpsText = DebugUI.create_label(10, 100)
  readonly btnContent = new Node()

  override buildUi(): void {
    this.addWindow(this.textLabel, 450, 300).pos(100, 10)
    this.add(this.fpsText)
    this.addWindow(this.btnContent, 520, 680).pos(10, 330)
    this.showCopInfo()
    this.addGroup(BASE_BUTTONS, '#ff0000')
    this.addGroup(MODULE_BUTTONS, '#0000ff')
    this.addGroup(GAME_BUTTONS)
    // The lookup goes by label, so it needs the game group to be added already and the label to
    // stay the same in its table.
    this.buttons['关卡']!.width = 60
    // Twelve buttons make three rows: 45 * 3 - 5 = 130, as no gap follows the last row.
    this.btnContent.size(520, 45 * Math.ceil(this.btnContent.numChildren / COLUMNS) - 5)
  }

  override update(): void {
    this.fpsText.text = String(GameGlobal.FPS)
  }

  addButton(label: string, action: () => void, color?: string): PlainButton {
    // Counted before the new child is added: index 7 gives column 2 and row 1, at 210, 45.
    const index = this.btnContent.numChildren
    const button = this.btnContent.addChild(new PlainButton(label, 100, 40, color))
    button.pos(105 * (index % COLUMNS), 45 * Math.floor(index / COLUMNS))
    UIHelper.addScrollViewClick(button, action)
    return (this.buttons[label] = button)
  }

  showCopInfo(): void {
    try {
      const settings = Object.entries(JSON.parse(mgrSdk.COP_INFO))
      this.textLabel.text = settings.map(([name, value]) => `${name}:${String(value)}\n\n`).join('')
    } catch (error) {
      // Unreadable settings end up as text in the window and don't keep the menu from being built.
      this.textLabel.text = `COP解析错误:${Logger.getErrorStr(error)}`
    }
  }

  private addGroup(buttons: MenuButton[], color?: string): void {
    for (const [label, action, menu] of buttons) {
      const run = () => {
        // Closing comes before the action, so that the menu is dismissed before a new panel opens.
        if (menu !== 'stays') this.close()
        action()
      }
      this.addButton(label, run, color)
    }
  }

  private addWindow(content: Node, width: number, height: number): Node {
    const view = this.add(new Node().size(width, height))
    view.addChild(content)
    view.addComponent(UIScrollView)
    // Returns the window and not the content, so that the caller's `pos` moves the window.
    return view
  }
}
