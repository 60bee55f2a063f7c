/*
 * Shows and edits properties of a live object while keeping its record in step. `PropEditorGroup`
 * builds an editor for each row and hands all of them the same pair of objects through
 * `setObject`. A control's change goes through `write`, which sets the live value, then the stored
 * one, and then calls `onRefresh` to show the result. The subclasses differ in their control and
 * in the form in which they store a value.
 */
import { Vector4 } from 'three'
import { MathUtil } from '../../core/util/MathUtil'
import { Tools } from '../../core/util/Tools'
import { Label } from '../../engine/2d/Label'
import { Node } from '../../engine/2d/Node'
import { UIHVLayout } from '../../script/extensions/component/UIHVLayout'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { DebugUI } from '../kit/DebugUI'
import type { Slider } from '../kit/Slider'
import type { TabBar } from '../kit/TabBar'
import { DebugColorSelector } from './DebugColorSelector'

const WIDTH = 160
const ROW = 20

type Values = Record<string, any>

/** Edits one property of a live object, and the field of that name in the record that it was made from. */
export abstract class PropEditorBase extends Label {
  readonly propName: string
  object: Values = {}
  objectData: Values = {}

  constructor(text: string, propName: string) {
    super()
    this.propName = propName
    Object.assign(this, { text, fontSize: 20, stroke: 4 }).size(WIDTH, ROW)
    // `onClick` is looked up at the tap, so an editor that does not define it ignores the tap.
    UIHelper.addScrollViewClick(this, () => this.onClick?.())
  }

  setObject(object: object, objectData: object): void {
    this.object = object
    this.objectData = objectData
    this.onRefresh(this.object[this.propName])
  }

  protected onClick?(): void
  protected abstract onRefresh(live: any): void

  /**
   * The refresh must come after both writes: a live object such as `DynamicBoneProxy` reads its
   * value from the record, and would otherwise show the old one. `stored` is given only where the
   * record needs another form than the live object.
   */
  protected write(live: unknown, stored = live): void {
    this.object[this.propName] = live
    this.objectData[this.propName] = stored
    this.onRefresh(this.object[this.propName])
  }
}

export class ColorEditor extends PropEditorBase {
  private readonly swatch = this.addChild(new Node().pos(150, 0).size(ROW, ROW))

  constructor(name: string, propName: string) {
    super(name, propName)
    this.swatch.mouseEnabled = true
  }

  protected override onClick(): void {
    mgrPanel.openPanelWithFadeIn(DebugColorSelector, {
      colorChange: ({ r, g, b }) => {
        // The picker is a panel of its own and can still be open when this editor is gone.
        if (this.destroyed) return
        const color = new Vector4(r / 255, g / 255, b / 255, 1)
        // The live object gets a `Vector4` at full precision, the record a plain array with two
        // decimals: a red of 128 is about 0.50196 live and 0.5 stored. Alpha is 1 in both.
        const stored = color.toArray().map((channel) => MathUtil.round(channel, 2))
        this.write(color, stored)
      },
    })
  }

  protected override onRefresh({ x, y, z }: Vector4): void {
    // Channels outside 0 to 1 are clamped for the swatch only, so 1.2 shows as 255 and the live
    // value stays. Alpha is not shown.
    const [r, g, b] = [x, y, z].map((channel) => MathUtil.clamp01(channel) * 255) as [number, number, number]
    this.swatch.graphics.clear().drawRect(0, 0, ROW, ROW, Tools.toHexColor({ r, g, b }))
  }
}

export class SliderEditor extends PropEditorBase {
  readonly slider: Slider
  private readonly title: string
  private readonly digits: number

  /**
   * `digits` sets both the step and the decimals in the title: 2 gives steps of 0.01.
   */
  constructor(name: string, propName: string, [min, max, digits] = [0, 1, 2]) {
    super(name, propName)
    this.title = name
    this.digits = digits
    this.height = 45
    // Drops the noise of binary fractions, so that 0.30000000000000004 is written as 0.3. Two
    // decimals are kept whatever `digits` says.
    const onChange = (value: number) => this.write(MathUtil.round(value, 2))
    this.slider = this.addChild(DebugUI.create_slider(true, min, max, 0.1 ** digits, WIDTH, onChange, ROW)).pos(0, 25)
  }

  protected override onRefresh(live: number): void {
    this.text = `${this.title}[${MathUtil.round(live, this.digits)}]`
    this.slider.value = live
  }
}

export class TabEditor extends PropEditorBase {
  readonly tab: TabBar

  /**
   * Takes a name that it does not show, so that the group can construct each kind with the same
   * arguments.
   */
  constructor(_name: string, propName: string, labels: readonly string[]) {
    super('', propName)
    // The property holds the index of the tab, from 0, not its label.
    this.tab = this.addChild(DebugUI.create_tab(80, this, (index) => this.write(index), labels))
  }

  protected override onRefresh(live: number): void {
    this.tab.selectedIndex = live
  }
}

export type EditorRow<Prop extends string = string> =
  | [kind: typeof ColorEditor, name: string, propName: Prop]
  | [kind: typeof SliderEditor, name: string, propName: Prop, range?: [min: number, max: number, digits: number]]
  | [kind: typeof TabEditor, name: string, propName: Prop, labels: readonly string[]]

/** Editors below each other, all of one object. */
export class PropEditorGroup extends Node {
  /** By property. */
  readonly editors: Record<string, PropEditorBase> = {}

  constructor(rows: readonly EditorRow[]) {
    super()
    for (const [kind, name, propName, extra] of rows) {
      // The cast is needed because the type of `extra` is no longer tied to `kind` once the row is
      // taken apart. A missing range arrives as undefined, which brings in the slider's default.
      this.editors[propName] = this.addChild(new kind(name, propName, extra as never))
    }
    this.attach(Object.assign(new UIHVLayout(), { align: 'head', horizon: false, space: 5 } as const))
  }

  setObject(object: object, objectData: object): void {
    for (const editor of Object.values(this.editors)) editor.setObject(object, objectData)
  }
}
