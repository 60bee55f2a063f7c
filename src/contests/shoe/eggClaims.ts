import { Tools } from '../../core/util/Tools'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { ColorEggId } from '../../data/activities/ColorEgg'
import { mgrColorEgg } from '../../data/activities/mgrColorEgg'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrStatistics } from '../../sdk/mgrStatistics'

/** How a shoe egg's reward is taken, on the wall and in its dialog. */

export const EGG_ADVERT = 'get_shoe_color_egg'
const FIRST_EGG_EVENT = 2606
export const EggEvent = { GO: 0, BY_VIDEO: 1, AFTER_WAITING: 2 } as const

export function countEgg(questId: string, event: (typeof EggEvent)[keyof typeof EggEvent]): void {
  mgrStatistics.statisCommonEvent(FIRST_EGG_EVENT + Number(questId) - Number(ColorEggId.HUAI_BIAO), event)
}

export function watchEggVideo(params?: string): void {
  mgrAdv.statisVideoClick(EGG_ADVERT)
  mgrAdv.dispatchAdv(EGG_ADVERT, params, true)
}

export function claimEgg(questId: string, byVideo: boolean): void {
  countEgg(questId, byVideo ? EggEvent.BY_VIDEO : EggEvent.AFTER_WAITING)
  mgrColorEgg.commit(questId, byVideo)
}

export const waitingWords = (seconds: number, key: string): string =>
  Tools.formatSimpleTime(seconds) + mgrI18n.getText(key)
