import type { Point } from '../../../engine/2d/Node'
import { mgrSdk } from '../../../sdk/mgrSdk'
import { mgrStatistics } from '../../../sdk/mgrStatistics'
import type { GuideId } from '../GuideEvent'
import { GuidePos } from '../GuidePos'
import { close, pointEvent, setBlockEnabled, TAG_END, waitForMsg } from '../GuideStep'
import type { Step } from '../PanelGuide'
import type { ProgressKey } from '../ProgressKey'

export type Scripts = [id: GuideId, steps: Step[], leadsTo?: GuideId][]

/** Where a finger goes when the screen that should tell is not open. */
export const NOWHERE: Point = { x: 0, y: 0 }

export const center = GuidePos.getPosByCenterOffset
export const shift = ({ x, y }: Point, dx: number, dy: number): Point => ({ x: x + dx, y: y + dy })

/** The first play is measured as a chain of stages: reports the event, ends this stage and starts the next. */
export const passed =
  (event: number, stage: number, track?: string): Step =>
  (overlay) => {
    pointEvent(event)(overlay)
    mgrStatistics.statisOnStageEnd(stage)
    mgrStatistics.statisOnStageStart(stage + 1)
    if (track) mgrSdk.miniGameTrackEvent(track)
  }

/** The hand goes from one point to another, again and again. Points are asked for when the step is taken. */
export const drag =
  (way: () => [from: Point, to: Point], pingPong = false): Step =>
  (overlay) =>
    overlay.showFingerMoveAnim(...way(), pingPong, 1.5)

export const path =
  (points: () => Point[], speed: number, endDelay = 0, hold = 0): Step =>
  (overlay) =>
    overlay.showFingerMovePathAnim(points(), speed, endDelay, hold)

interface IdleHint {
  key: ProgressKey
  /** Seconds for the player to act by herself. */
  patience: number
  show?: Step
  event?: number
}

/** Shows a gesture to a player who hesitates, until she acts. */
export const idleHint = ({ key, patience, show, event }: IdleHint): Step[] => [
  setBlockEnabled(false),
  waitForMsg(key, patience, TAG_END),
  ...(show ? [show] : []),
  waitForMsg(key),
  TAG_END,
  ...(event ? [pointEvent(event)] : []),
  close(),
]
