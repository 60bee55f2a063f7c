import { Component } from '../../../engine/2d/Component'
import { GroupMember } from './GroupMember'

/** Makes the toggles among its node's children radio buttons: one of them is on, or at most one. */
export class UIToggleGroup extends Component {
  /** All toggles may be off; the node raises "all_switch_off" when the last one goes off. */
  allowSwitchOff = false
  /** From the last child to the first. */
  private _toggles: GroupMember[] = []

  get isAllSwitchOff(): boolean {
    return this._toggles.every((toggle) => !toggle.isChecked)
  }

  override onAwake(): void {
    this.refreshToggles()
  }

  /** To be called when toggles have come or gone. */
  refreshToggles(): void {
    this._toggles = []
    for (const child of this.owner.children) {
      const toggle = child.getComponent(GroupMember)
      if (toggle) this._toggles.unshift(toggle)
    }
    const checked = this._toggles.filter((toggle) => toggle.isChecked)
    for (const toggle of checked.slice(1)) toggle.uncheckByGroup(true)
    if (!checked.length && !this.allowSwitchOff) this._toggles[0]?.check()
  }

  /** Called by a toggle whose state has changed. */
  updateToggles(toggle: GroupMember): void {
    if (!this.enabled) return
    if (toggle.isChecked) {
      for (const other of this._toggles) {
        if (other !== toggle && other.isChecked && other.enabled) other.uncheckByGroup(false)
      }
    } else if (this.isAllSwitchOff) this.owner.event('all_switch_off')
  }
}
