import { FileRecord } from '../../../src/core/FileRecord'
import { GameGlobal } from '../../../src/core/GameGlobal'
import { Language } from '../../../src/core/texts/Language'
import { mgrI18n } from '../../../src/core/texts/mgrI18n'
import { mgrDailyQuest } from '../../../src/data/activities/mgrDailyQuest'
import { mgrSign } from '../../../src/data/activities/mgrSign'
import { db } from '../../../src/data/config/db'
import { ItemId } from '../../../src/data/ids/ItemId'
import { DataManagerHub } from '../../../src/data/progress/DataManagerHub'
import { MoreGameBanner } from '../../../src/meta/platform/MoreGameBanner'
import { mgrSdk } from '../../../src/sdk/mgrSdk'
import { SDKBridge } from '../../../src/sdk/SDKBridge'
import { mgrAlert } from '../../../src/ui/alerts/mgrAlert'
import { mgrPanel } from '../../../src/ui/panels/mgrPanel'
import { PanelLayer } from '../../../src/ui/panels/PanelLayer'
import { findDoll, until } from '../kit/stepping'

/** Runs in the page, for the journeys of the main screen and its dialogs. */

export const count = (itemId: string): number => DataManagerHub.mItem.getItemCount(itemId)

/** A remote configuration arrives. */
export const configure = (values: Record<string, unknown>): void => mgrSdk.hotfixCop_V6(JSON.stringify(values))

/** Only the last one is left, which takes a film. */
export const takeFreePresents = (): void => void (mgrSign.signData.index = 4)

/** From the next start on, the lucky cat has as many coins as she can hold. */
export const fillPurse = (): void => FileRecord.setData('KEY_CAT_COIN_TIME', 0)

/** Lets time pass until she plays this clip. */
export const untilShePlays = (clip: string): Promise<boolean> =>
  until(`Her clip ${clip}`, () => findDoll()?.curBodyAnim.startsWith(clip))

export const cheerUp = (): void => DataManagerHub.mItem.addItem(ItemId.MOOD, 1000)

/** A new main screen is built, as after any activity. */
export function comeHome(): void {
  GameGlobal.sendMsg('JUMP_PANEL_BEFORE')
  mgrPanel.closeLayer(PanelLayer.UI)
  mgrPanel.openPanel('PanelMain')
}

export const reachDailyGoal = (): void => DataManagerHub.mQuest.finishQuest(mgrDailyQuest.getCurQuests()[0]!)
export const reachMainGoal = (): void => DataManagerHub.mQuest.finishQuest(DataManagerHub.mQuest.getHeadMainQuest()!)

/** The story has gone on until it asks for a game outside. */
export function askForGame(): void {
  const { mQuest } = DataManagerHub
  const next = () => mQuest.getHeadMainQuest()!
  for (let id = next(); db.get_quest_db(id)!.guideId !== 'QUEST_GOTO_OUT'; id = next()) {
    mQuest.finishQuest(id)
    mQuest.commit(id)
  }
}

export const speak = (language: Language): void => mgrI18n.setLanguage(language)

export const open = (panel: string, context?: unknown): void =>
  mgrAlert.openPanelLoading(panel as 'Temp', context as never)
export const partOfSuit = (suitId: string): string => db.get_suit_db(suitId)!.lotteryParts![0]!

/** What the game has asked of the platform since the first call. */
let commands: string[] | undefined
export function asked(): string[] {
  if (commands) return commands
  const { sendToSdk } = SDKBridge
  SDKBridge.sendToSdk = (command, data) => {
    commands!.push(command)
    sendToSdk(command, data)
  }
  return (commands = [])
}

/** The strip of other games: who holds it, and its upper edge as a share of the screen's height while it shows. */
export function strip(): { holders: number; top?: number } {
  const layer = mgrPanel.getLayerNode(PanelLayer.DIALOG)
  const node = layer.children.find((child) => 'skin' in child && String(child.skin).includes('more_game_banner'))
  return { holders: MoreGameBanner.openCount, ...(node?.visible && { top: (node.y - node.height) / layer.height }) }
}
