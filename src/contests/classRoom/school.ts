import { GameGlobal } from '../../core/GameGlobal'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../../data/config/db'
import type { ClassRoomRoleRow } from '../../data/tables/classRoom'
import type { Node } from '../../engine/2d/Node'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import { mgrAdv } from '../../sdk/mgrAdv'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { mgrClassRoom } from './mgrClassRoom'

/** The student who can become the player's doll; her contract has the same number. */
export const TOMBERIL = 10
export const THREE = [1, 2, 3] as const

export const ADVERT = {
  hurry: 'class_role_enter',
  summon: 'class_role_summon',
  sendHome: 'class_role_leave',
  rate: 'class_appraise',
  egg: 'open_class_egg',
} as const

export function watch(advName: (typeof ADVERT)[keyof typeof ADVERT], params: unknown = {}): void {
  mgrAdv.statisVideoClick(advName)
  mgrAdv.dispatchAdv(advName, params, true)
}
/** The student whom a film was watched for. */
export const roleOf = (params: unknown): number => (params as { roleId?: number } | undefined)?.roleId ?? 0

export function studentIn(seatIdx: number): ClassRoomRoleRow | undefined {
  const seat = mgrClassRoom.getSeatDatas()[seatIdx]
  return seat ? db.get_class_room_role_db(seat.roleId) : undefined
}

export function homeworkTitle({ tlite2 }: ClassRoomRoleRow): string {
  const ending = mgrI18n.getText('panelClassStudenMatchingStageResult.1')
  // The English ending comes without its apostrophe.
  return mgrI18n.getText(tlite2) + (ending.startsWith('s ') ? '’' : '') + ending
}

export const levelTitle = (level: number): string => mgrI18n.getText(db.get_class_room_level_db(level)?.tlite ?? '')

/** A screen's guides end with it. */
export function endGuides(...ids: Parameters<typeof mgrGuide.isRunning>[0][]): void {
  if (ids.some((id) => mgrGuide.isRunning(id))) GameGlobal.sendMsg('GUIDE_FORCE_CLOSE')
}

/** Shows a node by letting it grow. */
export function popIn(node: Node, delay = 0, done?: () => void): void {
  node.scale(0).visible = true
  TweenUtil.tween(node, true).delay(delay).to(0.3, TweenUtil.PROP.SCALE1, TweenUtil.OPTION.BACK_OUT).call(done).start()
}
