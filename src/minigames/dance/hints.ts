import { mgrRole } from '../../data/role/mgrRole'
import type { AdvUserData } from '../../sdk/AdvUserData'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import type { PanelBase } from '../../ui/panels/PanelBase'

export const HINT_ADVERT = 'dance_answer'
const TO_BALL_EVENT = 2102

/** Where a dance is drawn is told for one that was drawn before, or for a film. */
export const isHintOpen = (danceId: string): boolean =>
  mgrRole.checkDanceIsTested(danceId) || mgrRole.getRecordAdDanceAnswer(danceId)

export function goToBall(onOpened?: () => void): void {
  mgrStatistics.statisCommonEvent(TO_BALL_EVENT)
  mgrAlert.openPanelLoading('PanelDanceDraw', undefined, (ok) => ok && onOpened?.())
}

/** `from` closes when the player goes on to the ball. */
export function showHint(danceAnimId: string, from: PanelBase): void {
  mgrAlert.openPanelLoading('PanelDanceAnswer', { danceAnimId, fOnJump: () => goToBall(() => from.close(true)) })
}

export function buyHint(danceAnimId: string): void {
  mgrAdv.statisVideoClick(HINT_ADVERT)
  mgrAdv.dispatchAdv(HINT_ADVERT, { danceAnimId }, true)
}

/** Keeps and shows the hint that a film has paid for; false for any other film. */
export function takeHint({ advName, params }: AdvUserData, from: PanelBase): boolean {
  const danceId = advName === HINT_ADVERT && (params as { danceAnimId?: string } | undefined)?.danceAnimId
  if (!danceId) return false
  mgrRole.addRecordAdDanceAnswer(danceId)
  showHint(danceId, from)
  return true
}
