import type { Node, Point } from '../../../engine/2d/Node'
import type { TouchEvent } from '../../../engine/2d/TouchEvent'
import { GroupMember } from './GroupMember'
import { isBeingScrolled } from './isBeingScrolled'
import { UIToggleGroup } from './UIToggleGroup'

/** A press that moves further than this, in pixels of the stage, does not toggle. */
const SLIP = 4
/** Argument of a click that the tutorial makes in the player's place. */
const SIMULATED = 'dummy'

/**
 * A check box that shows its child "on" or its child "off". It raises "ui_toggle" with the new state, and
 * "uibutton_click" when it goes on.
 */
export class UIToggle extends GroupMember {
  autoUpdateCheckMark = true
  private _isChecked = false
  private _spriteOn: Node | null | undefined
  private _spriteOff: Node | null | undefined
  private _pressed = false
  private _touchStart: Point = { x: 0, y: 0 }
  private _ignoreClickEvent = false
  private _group: UIToggleGroup | null | undefined

  get spriteOn(): Node | null {
    return (this._spriteOn ??= this.owner.getChildByName('on'))
  }
  set spriteOn(node: Node | null) {
    this._spriteOn = node
  }
  get spriteOff(): Node | null {
    return (this._spriteOff ??= this.owner.getChildByName('off'))
  }
  set spriteOff(node: Node | null) {
    this._spriteOff = node
  }

  private get group(): UIToggleGroup | null {
    return (this._group ??= this.owner.parent?.getComponent(UIToggleGroup) ?? null)
  }

  get isChecked(): boolean {
    return this._isChecked
  }
  set isChecked(checked: boolean) {
    if (checked === this._isChecked) return
    if (!this.owner) {
      // A scene file sets it before the component is on its node.
      this._isChecked = checked
      return
    }
    const group = this.group?.enabled ? this.group : null
    if (!checked && group && !group.allowSwitchOff) return
    this._isChecked = checked
    if (this.autoUpdateCheckMark) this.showMark()
    group?.updateToggles(this)
    if (this._ignoreClickEvent) return
    if (this._isChecked) this.owner.event('uibutton_click')
    this.owner.event('ui_toggle', this._isChecked)
  }

  /** Silent: this toggle raises no event. */
  check(silent = false): void {
    this.setState(true, silent)
  }
  uncheck(silent = false): void {
    this.setState(false, silent)
  }
  toggle(): void {
    this.isChecked = !this._isChecked
  }

  private setState(checked: boolean, silent: boolean): void {
    this._ignoreClickEvent = silent
    try {
      this.isChecked = checked
    } finally {
      this._ignoreClickEvent = false
    }
  }

  override uncheckByGroup(silent: boolean): void {
    this._isChecked = false
    this.showMark()
    if (!silent && !this._ignoreClickEvent) this.owner.event('ui_toggle', false)
  }

  /** No toggle of the group is on. */
  isAllSwitchOff(): boolean {
    return this.group?.isAllSwitchOff ?? false
  }

  private showMark(): void {
    if (this.spriteOn) this.spriteOn.visible = this._isChecked
    if (this.spriteOff) this.spriteOff.visible = !this._isChecked
  }

  override onAwake(): void {
    if (this.autoUpdateCheckMark) this.showMark()
    this.owner.on('uibutton_click', this, this.onSimulatedClick)
  }

  override onDestroy(): void {
    this.owner.off('uibutton_click', this, this.onSimulatedClick)
  }

  private onSimulatedClick(argument?: unknown): void {
    if (argument === SIMULATED) this.toggle()
  }

  override onMouseDown(event: TouchEvent): void {
    this._pressed = true
    this._touchStart.x = event.stageX
    this._touchStart.y = event.stageY
  }

  override onMouseMove(event: TouchEvent): void {
    const { x, y } = this._touchStart
    if ((event.stageX - x) ** 2 + (event.stageY - y) ** 2 > SLIP ** 2) this._pressed = false
  }

  override onMouseOut(): void {
    this._pressed = false
  }

  override onClick(event?: TouchEvent): void {
    event?.stopPropagation()
    const pressed = this._pressed && !isBeingScrolled(this.owner)
    this._pressed = false
    if (pressed) this.toggle()
  }
}
