import { GameGlobal } from '../../core/GameGlobal'
import type { PanelName } from '../../core/PanelName'
import { JumpTarget } from '../../data/ids/JumpTarget'
import { mgrPart } from '../../data/outfits/mgrPart'
import { RoomType } from '../../data/ids/RoomType'
import { mgrAlert } from '../alerts/mgrAlert'
import { mgrPanel } from './mgrPanel'
import { PanelLayer } from './PanelLayer'

/** Activities behind the transition screen. */
const BY_GAME_LOADING: Partial<Record<JumpTarget, PanelName>> = {
  [JumpTarget.SKINCARE]: 'PanelSkincare',
  [JumpTarget.DREAM]: 'PanelDream',
  [JumpTarget.PVP]: 'PanelPvp',
  [JumpTarget.MANG_HE]: 'PanelMangHe',
  [JumpTarget.INSIDE]: 'PanelInside',
  [JumpTarget.OUTSIDE]: 'PanelOutside',
  [JumpTarget.SZZ]: 'PanelSzz',
}
/** Activities behind the small spinner. */
const BY_PANEL_LOADING: Partial<Record<JumpTarget, PanelName>> = {
  [JumpTarget.ROLE_TEST]: 'PanelRoleTest',
  [JumpTarget.DANCE_DRAW]: 'PanelDancePreview',
  [JumpTarget.CP_TEST]: 'PanelCpTestPreview',
  [JumpTarget.CLASS_ROOM]: 'PanelClassRoom',
}

/** Leads the player from wherever she is to an activity, which takes the place of the present screens. */
export class mgrJumpPanel {
  static onload(): void {}

  /** `before` runs when the old screens have gone. */
  static jumpTo(target: JumpTarget, before?: () => void, _jumpContext?: unknown): void {
    const step = () => this._onOpenBefore(before)
    const behindGameLoading = BY_GAME_LOADING[target]
    const behindSpinner = BY_PANEL_LOADING[target]
    if (behindGameLoading) mgrAlert.openGameLoading(behindGameLoading, undefined, step)
    // A panel that cannot be loaded must not cost the player the screens that she has.
    else if (behindSpinner) mgrAlert.openPanelLoading(behindSpinner, undefined, (ok) => ok && step())
    else if (target === JumpTarget.ROOM) mgrPart.openPanelRoom(RoomType.NORMAL, undefined, step)
    else console.error('mgrJumpPanel.jumpTo 暂未实现跳转:', target)
  }

  /** Closes all screens, and none of them leads home. */
  static makeWay(): void {
    GameGlobal.sendMsg('JUMP_PANEL_BEFORE')
    mgrPanel.closeLayer(PanelLayer.UI)
  }

  private static _onOpenBefore(before?: () => void): void {
    this.makeWay()
    before?.()
  }
}
