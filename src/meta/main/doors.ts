import type { PanelName } from '../../core/PanelName'
import { hasModule } from '../../core/requireModule'

/** Where each button of the main screen leads. A button whose panel is not a part of this game does not show. */
export const doors = {
  buttonShopLvup: 'PanelShopLvup',
  buttonDaily: 'PanelQuest',
  buttonChallenge: 'PanelChallengePreview',
  buttonCpTest: 'PanelCpTestPreview',
  buttonSetting: 'PanelSetting',
  buttonSign: 'PanelSign',
  buttonSuit: 'PanelSuit',
  buttonSwitchRole: 'PanelContract',
  buttonClassRoom: 'PanelClassRoom',
  buttonHotActive: 'PanelHotActivity',
  buttonDanceDraw: 'PanelDancePreview',
  buttonRoleTest: 'PanelRoleTest',
  buttonFree: 'PanelRoom',
  buttonBox: 'PanelMangHe',
  buttonDream: 'PanelDream',
  buttonEntrust: 'PanelPhone',
} satisfies Record<string, PanelName>
export type Door = keyof typeof doors

export const isOpen = (door: Door): boolean => hasModule(doors[door])
