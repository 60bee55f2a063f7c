import { GameGlobal } from '../../core/GameGlobal'
import { JumpTarget } from '../../data/ids/JumpTarget'
import { RoomType } from '../../data/ids/RoomType'
import { mgrPart } from '../../data/outfits/mgrPart'
import { PanelContract } from '../../room/contract/PanelContract'
import { mgrSkincare } from '../../room/skincare/mgrSkincare'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { mgrJumpPanel } from '../../ui/panels/mgrJumpPanel'
import { enterContest } from '../hubs/challenges'
import { MainScene } from './MainScene'

/** Play areas that a main quest may ask for. */
const PLAY_AREAS: Record<string, 'PanelOutside' | 'PanelInside' | 'PanelSkincare'> = {
  QUEST_GOTO_OUT: 'PanelOutside',
  QUEST_GOTO_IN: 'PanelInside',
  QUEST_GOTO_SKINCARE: 'PanelSkincare',
}

/** Where the buttons of the main screen lead. */
export abstract class MainDoors extends MainScene {
  on_click_buttonShopLvup(): void {
    mgrAlert.openPanelLoading('PanelShopLvup')
  }
  on_click_buttonDaily(): void {
    mgrAlert.openPanelLoading('PanelQuest')
  }
  on_click_buttonChallenge(): void {
    mgrAlert.openPanelLoading('PanelChallengePreview')
  }
  on_click_buttonRank(): void {
    mgrAlert.openPanelLoading('PanelRank')
  }
  on_click_buttonCpTest(): void {
    mgrStatistics.statisCommonEvent(2301)
    mgrAlert.openPanelLoading('PanelCpTestPreview')
  }
  on_click_buttonSign(): void {
    mgrAlert.openPanelLoading('PanelSign')
  }
  on_click_buttonSetting(): void {
    mgrAlert.openPanelLoading('PanelSetting')
  }
  on_click_buttonRoleTest(): void {
    mgrAlert.openPanelLoading('PanelRoleTest', undefined, (ok) => ok && this.close())
  }
  on_click_buttonSuit(): void {
    mgrAlert.openPanelLoading('PanelSuit')
  }
  on_click_buttonHotActive(): void {
    mgrAlert.openPanelLoading('PanelHotActivity')
  }
  on_click_buttonSwitchRole(): void {
    PanelContract.openPanel(() => this.close(), { bSwitch: true })
  }
  on_click_buttonDanceDraw(): void {
    mgrJumpPanel.jumpTo(JumpTarget.DANCE_DRAW)
    mgrStatistics.statisCommonEvent(2101)
  }
  on_click_buttonClassRoom(): void {
    mgrAlert.openPanelLoading('PanelClassRoom')
  }
  on_click_buttonBox(): void {
    mgrJumpPanel.jumpTo(JumpTarget.MANG_HE)
  }
  on_click_buttonFree(): void {
    mgrPart.openPanelRoom(RoomType.NORMAL, undefined, () => this.close())
  }
  on_click_buttonDream(): void {
    mgrAlert.openPanelLoading('PanelDream')
  }
  on_click_buttonEntrust(): void {
    mgrAlert.openPanelLoading('PanelPhone')
  }

  // ---- the channel's

  on_click_buttonMoreGame(): void {
    mgrAlert.openPanelLoading('PanelMoreGame')
  }
  on_click_buttonQxMoreGame(): void {
    mgrSdk.openQxMoreGame()
  }
  on_click_buttonMoreGameBox(): void {
    mgrSdk.opentChannelMoreGameBox()
  }
  on_click_buttonInstall(): void {
    mgrAlert.tryOpenInstall()
  }
  on_click_buttonVideoRank(): void {
    mgrStatistics.statisCommonEvent(9304)
    mgrAlert.openPanelLoading('PanelRankVideo')
  }
  on_click_buttonSubscribe(): void {
    mgrStatistics.statisCommonEvent(2505, 0)
    mgrSdk.addSubscribe([1])
  }

  /** Where the main quest has pointed; else indoors when she is in a good mood, and to skincare when she is not. */
  protected enterPlayArea(gotoGuideId = ''): void {
    const usual = mgrSkincare.isXinQingFull ? 'PanelInside' : 'PanelSkincare'
    const area = GameGlobal.isGuiding ? 'PanelSkincare' : (PLAY_AREAS[gotoGuideId] ?? usual)
    mgrAlert.openGameLoading(area, undefined, () => this.close())
  }

  /** Leads on where a quest points to, whether its button shows or not. */
  protected onMsgJumpPanel(target: JumpTarget): void {
    const jump = () => mgrJumpPanel.jumpTo(target)
    const ways: Partial<Record<JumpTarget, () => void>> = {
      [JumpTarget.SKINCARE]: jump,
      [JumpTarget.MANG_HE]: jump,
      [JumpTarget.INSIDE]: jump,
      [JumpTarget.OUTSIDE]: jump,
      [JumpTarget.SZZ]: jump,
      [JumpTarget.PVP]: () => enterContest(),
      [JumpTarget.DREAM]: () => this.on_click_buttonDream(),
      [JumpTarget.ENTRUST]: () => this.on_click_buttonEntrust(),
      [JumpTarget.SWITCH_ROLE]: () => this.on_click_buttonSwitchRole(),
      [JumpTarget.ROLE_TEST]: () => this.on_click_buttonRoleTest(),
      [JumpTarget.DANCE_DRAW]: () => this.on_click_buttonDanceDraw(),
      [JumpTarget.CP_TEST]: () => this.on_click_buttonCpTest(),
      [JumpTarget.CLASS_ROOM]: () => this.on_click_buttonClassRoom(),
    }
    ways[target]?.()
  }
}
