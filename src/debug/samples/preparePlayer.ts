import { FileRecord } from '../../core/FileRecord'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { cop } from '../../data/config/cop'
import { ItemId } from '../../data/ids/ItemId'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { mgrRole } from '../../data/role/mgrRole'
import { screens } from '../../data/screens'
import { autoOpen } from '../../meta/main/autoOpen'
import { MainDoll } from '../../meta/main/MainDoll'
import { type GuideId, GuideEvent } from '../../meta/guide/GuideEvent'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import { mgrAdv } from '../../sdk/mgrAdv'
import { Language, type LanguageCode } from '../../core/texts/Language'

/** What sets a prepared player apart from a new one who has just got her doll. */
export interface PlayerWishes {
  doll?: number
  level?: number
  /** Counts in the bag, by item id. */
  items?: Record<string, number>
  language?: LanguageCode
  /** Guides and idle hints that still come for her; she is past all others. */
  guides?: GuideId[]
  /** Values of the remote configuration, for this run. */
  cop?: Partial<typeof cop>
  /** The main screen greets her as it does every player, with offline income, the daily dialogs and the cat. */
  greeted?: boolean
}

const QUIET_KEY = 'quiet_main_screen'

/** Keeps offline income, daily dialogs and the cat's invitations from a prepared player who has not asked for them, also after a reload. */
export function keepMainScreenQuiet(): void {
  if (!FileRecord.getData(QUIET_KEY)) return
  MainDoll.offlineShowed = true
  autoOpen.openDailyDialog = () => {}
  cop.cat_ratios = []
}

/** Makes a player who is past her first minutes, when the managers have booted and before the first screen. */
export function preparePlayer(wishes: PlayerWishes): void {
  const { doll = 0, level = 1, items = {}, language } = wishes
  FileRecord.setData('bNewRecord', true)
  FileRecord.setData(QUIET_KEY, !wishes.greeted)
  keepMainScreenQuiet()
  if (mgrRole.contractIndex !== doll) mgrRole.contractIndex = doll
  if (language) mgrI18n.setLanguage(Language[language])
  passGuides(wishes.guides ?? [])
  riseTo(level)
  for (const [itemId, count] of Object.entries(items)) {
    const lack = count - DataManagerHub.mItem.getItemCount(itemId)
    if (lack > 0) DataManagerHub.mItem.addItem(itemId, lack)
    else DataManagerHub.mItem.setItem(itemId, count)
  }
  if (wishes.cop) {
    Object.assign(cop, wishes.cop)
    mgrAdv.hotfixCop()
  }
}

function passGuides(except: GuideId[]): void {
  for (const id of Object.values(GuideEvent)) {
    if (!except.includes(id)) for (const phase of [0, 1]) mgrGuide.saveGuideStep(id, phase)
  }
}

function riseTo(level: number): void {
  const { openLevelUpShow } = screens
  screens.openLevelUpShow = () => {}
  while (mgrRole.getRoleLevel() < level && DataManagerHub.mUp.lvupAttr(ItemId.ROLE_LEVEL, undefined, true));
  screens.openLevelUpShow = openLevelUpShow
}
