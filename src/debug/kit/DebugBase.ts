import { GameGlobal } from '../../core/GameGlobal'
import { GameConst } from '../../data/config/GameConst'
import { Image } from '../../engine/2d/Image'
import { Node } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { TextInput } from '../../engine/2d/TextInput'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { combinedCode } from '../keyCodes'
import { DebugUI } from './DebugUI'
import type { PlainButton } from './PlainButton'
import { TextList, type TextListOptions } from './TextList'

export type Actions = Record<string, () => void>

/** The place among a panel's children at which a 3D scene stands before the backdrop and behind the controls. */
export const SCENE_INDEX = 1

/** A developers' panel: built in code over the dimmed canvas, in whose coordinates all of it stands. */
export abstract class DebugBase extends Panel3D {
  override panelLayer: PanelLayer = PanelLayer.FUNCTION
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override bResetRootNode = false
  protected closeSize = 80
  /** Takes all touches that no control does. */
  protected readonly touchNode = new Node()
  /** By their words. */
  readonly buttons: Record<string, PlainButton> = {}
  private readonly lists: Pick<TextList<unknown>, 'clear'>[] = []

  override create(callback?: (ok: boolean) => void): void {
    callback?.(true)
    const { canvasWidth, canvasHeight } = GameGlobal
    const root = new Node().size(canvasWidth, canvasHeight)
    root.addChild(new Image()).size(canvasWidth, canvasHeight).skin = GameConst.img_alpha_mask
    root.addChild(this.touchNode).size(canvasWidth, canvasHeight).mouseEnabled = true
    this.buttons.X = root.addChild(DebugUI.create_btn('X', this, this.close, this.closeSize, this.closeSize))
    this.buttons.X.pos(10, 10)
    this.createFromNode(root)
  }

  protected add<Child extends Node>(child: Child): Child {
    return this.node.addChild(child)
  }

  /** A row of buttons. */
  protected addButtons(x: number, y: number, actions: Actions, width = 100, height = 50): void {
    for (const [index, [label, action]] of Object.entries(actions).entries()) {
      const button = DebugUI.create_btn(label, this, action, width, height)
      this.buttons[label] = this.add(button).pos(x + index * (width + 5), y)
    }
  }

  protected addList<Entry = string>(options: TextListOptions<Entry>): TextList<Entry> {
    const list = new TextList(options)
    this.lists.push(list)
    this.add(list.node)
    return list
  }

  /** A field at the upper right that tells of each letter typed into it. */
  protected addFilter(onInput: (text: string) => void): TextInput {
    const input = this.add(DebugUI.create_input('', GameGlobal.canvasWidth - 190, 10, 180))
    return input.on(NodeEvent.INPUT, this, () => onInput(input.text))
  }

  /** By combined code. The browser does not get these keys, but a field that is being typed into does. */
  protected listenToKeys(keys: Record<number, () => void>): void {
    this.registerMsg({
      SYS_KEY_DOWN: (event) => {
        const action = keys[combinedCode(event)]
        if (!action || TextInput.focused) return
        event.preventDefault?.()
        action()
      },
    })
  }

  override dispose(): void {
    for (const list of this.lists) list.clear()
    super.dispose()
  }
}
