/*
 * Lets the player choose a doll by toggles and goes on to the main screen. Checking a toggle only
 * changes selectIndex; OK writes it to mgrRole, while the close button leaves mgrRole as it was.
 * Both ways meet in enterMain(), which closes this panel once PanelMain is open.
 */
import type { Node } from '../engine/2d/Node'
import { ResLoader } from '../core/ResLoader'
import { mgrRole } from '../data/mgrRole'
import type { UIButton } from '../script/extensions/component/UIButton'
import type { UIToggle } from '../script/extensions/component/UIToggle'
import { mgrPanel } from '../ui/mgrPanel'
import { PanelBase } from '../ui/PanelBase'
import { PanelStyle } from '../ui/PanelStyle'

/** Dolls that a new player can choose from, and all there are. */
const FIRST_DOLLS = 7
const DOLLS = 12

interface ContractContext {
  /** The player has a doll already and looks for another. */
  bSwitch?: boolean
}

/** Here the player bonds with a doll. */
export class PanelContract extends PanelBase {
  override resourceName = 'res/ui/PanelContract.json'
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  protected override _exportNodeInfo = {
    cc_bg: 'Image',
    cc_buttonOk: 'UIButton',
    cc_buttonBox: 'UIButton',
    cc_buttonCircle: 'UIButton',
    cc_buttonClose: 'UIButton',
    cc_contractNode: 'UIToggleGroup',
    ...Object.fromEntries(Array.from({ length: DOLLS }, (_, index) => [`cc_toggleContract${index}`, 'UIToggle'])),
  }
  declare context: ContractContext | undefined
  declare buttonOk: UIButton
  declare buttonBox: UIButton
  declare buttonCircle: UIButton
  declare buttonClose: UIButton
  selectIndex = 0

  static getResLoader(_context?: ContractContext): ResLoader {
    const loader = new ResLoader()
    loader.addPrefab2D('res/ui/PanelContract.json')
    return loader
  }

  private toggle(index: number): UIToggle {
    return (this as unknown as Record<string, UIToggle>)[`toggleContract${index}`]!
  }

  override buildUi(): void {
    const isSwitch = this.context?.bSwitch === true
    this.buttonBox.owner.visible = this.buttonCircle.owner.visible = false
    this.buttonClose.owner.visible = isSwitch
    for (let index = 0; index < DOLLS; index++) {
      const toggle = this.toggle(index)
      const node: Node = toggle.owner
      // Dolls 0 to 6 are offered to everybody. Dolls 7 to 11 appear only in a switch and only if
      // unlocked, so a new player does not see index 8 even when it is unlocked.
      node.visible = index < FIRST_DOLLS || (isSwitch && mgrRole.isContractUnlock(index))
      // The event also carries an unchecked state, which must not overwrite the index of the doll
      // just chosen.
      node.on('ui_toggle', this, (checked: boolean) => checked && (this.selectIndex = index))
    }
    // A player without a doll starts with index 0 checked, so OK has a valid choice from the
    // beginning.
    this.selectIndex = mgrRole.contractIndex ?? 0
    this.toggle(this.selectIndex).check()
  }

  on_click_buttonOk(): void {
    // Locked against a second tap while the main screen opens; enterMain() unlocks it if that
    // fails.
    this.buttonOk.interactable = false
    mgrRole.contractIndex = this.selectIndex
    this.enterMain()
  }

  on_click_buttonClose(): void {
    this.enterMain()
  }

  /** The old screen stays until the next one is there. */
  private enterMain(): void {
    mgrPanel.openPanel('PanelMain', undefined, false, (ok) => {
      if (ok) this.close()
      else this.buttonOk.interactable = true
    })
  }
}
