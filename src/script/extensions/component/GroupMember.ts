import { Component } from '../../../engine/2d/Component'

/** What a toggle group needs of its toggles. */
export abstract class GroupMember extends Component {
  abstract readonly isChecked: boolean
  abstract check(silent?: boolean): void
  /** Unchecks without asking the group; the toggle tells of it unless it is silent. */
  abstract uncheckByGroup(silent: boolean): void
}
