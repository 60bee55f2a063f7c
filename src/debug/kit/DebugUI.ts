/*
 * Builds ready-styled labels, inputs, buttons, tabs, sliders and checkboxes for panels that are
 * put together in code. The functions keep no state: each call makes a new widget and returns it
 * without a parent, so the caller has to add it to a panel. Where a `caller` is taken, the handler
 * runs with it as `this`, so methods can be passed unbound.
 */
import { Label } from '../../engine/2d/Label'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { TextInput } from '../../engine/2d/TextInput'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { Checkbox } from './Checkbox'
import { PlainButton } from './PlainButton'
import { Slider } from './Slider'
import { TabBar } from './TabBar'

/** The widgets of which the developers' panels are built in code. */
export const DebugUI = {
  create_btn(label: string, caller: unknown, handler: () => void, width = 100, height = 50): PlainButton {
    // The arrow function drops the event's arguments, so the handler is called with none.
    return new PlainButton(label, width, height).on(NodeEvent.CLICK, caller, () => handler.call(caller))
  },

  create_label(x = 0, y = 0, width?: number, fontSize = 20, color = '#ffffff'): Label {
    const label = Object.assign(new Label(), { fontSize, color }).pos(x, y)
    // Without a width, or with 0, the label stays unwrapped and keeps its own width.
    return width ? Object.assign(label, { width, wordWrap: true }) : label
  },

  create_click_label(
    text: string,
    x: number,
    y: number,
    caller: unknown,
    handler: () => void,
    width?: number,
    fontSize?: number,
  ): Label {
    const label = Object.assign(DebugUI.create_label(x, y, width, fontSize), { text })
    UIHelper.addScrollViewClick(label, () => handler.call(caller))
    return label
  },

  // The white ground is drawn at the same size as the field, because the text on it is black.
  create_input(text: string, x: number, y: number, width = 80): TextInput {
    const input = new TextInput().size(width, 50).pos(x, y)
    input.graphics.drawRect(0, 0, width, 50, '#ffffff')
    return Object.assign(input, { fontSize: 30, color: '#000000', minScale: 0.5, text })
  },

  // `itemWidth` has a default but stands before required arguments, so pass undefined to get 80.
  create_tab(itemWidth = 80, caller: unknown, handler: (index: number) => void, labels: readonly string[]): TabBar {
    return new TabBar(labels, itemWidth, (index) => handler.call(caller, index))
  },

  create_slider(
    horizontal: boolean,
    min: number,
    max: number,
    tick: number,
    length: number,
    onChange: (value: number) => void,
    thickness = 10,
  ): Slider {
    return new Slider({ horizontal, min, max, tick, length, onChange, thickness })
  },

  create_checkbox(onChange: (selected: boolean) => void, label = ''): Checkbox {
    return new Checkbox(label, onChange)
  },
}
