import type { Node, Point } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrSound } from '../../core/mgrSound'
import type { PanelName } from '../../core/PanelName'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import { findUi, isSeen, type Target } from './findUi'
import type { GuideId } from './GuideEvent'
import { GuideMaskStyle } from './GuideMask'
import type { GuideTarget } from './GuideTarget'
import { mgrGuide } from './mgrGuide'
import type { PanelGuide, Step } from './PanelGuide'
import type { ProgressKey } from './ProgressKey'

/** The words in which guides are written. Each makes a step; a step that waits holds the script. */

/** Seconds. */
const SIGHT_PATIENCE = 10
const NODE_PATIENCE = 100_000
const KEY_PATIENCE = 1_000_000

/** Returning true keeps the tap from the target. */
type OnClick = (overlay: PanelGuide) => boolean | void

// ---- markers and jumps

const markers = new Map<string, Step>()

/** A step that does nothing, and to which a script can jump. */
export function TAG(name: string): Step {
  if (!markers.has(name)) markers.set(name, () => {})
  return markers.get(name)!
}
export const TAG_1 = TAG('1')
export const TAG_END = TAG('END')

export const gotoTag =
  (marker: Step): Step =>
  (overlay) =>
    overlay.runner.gotoTag(marker)
export const stop = (): Step => (overlay) => overlay.runner.stop()
export const callFunc =
  (run?: Step): Step =>
  (overlay) =>
    run?.(overlay)

// ---- taps

/** A guide whose target is missing cannot go on. */
function withNode(overlay: PanelGuide, target: Target, use: (node: Node) => void): void {
  const node = findUi(target)
  if (node) use(node)
  else overlay.forceClose()
}

function withPoint(overlay: PanelGuide, target: Target | Point, use: (point: Point) => void): void {
  if (typeof target !== 'string') use(target)
  else withNode(overlay, target, (node) => use(node.localToGlobal({ x: node.pivotX, y: node.pivotY })))
}

/** Makes a node behave as if it had been tapped. A toggle switches only for the argument "dummy". */
export function forwardClick(node: Node, argument?: 'dummy'): void {
  node.event(NodeEvent.CLICK)
  if (!node.destroyed) node.event('uibutton_click', argument)
}

/** Dims all but the target, points at it, and waits for the tap. A button that is on its way is waited for. */
export const click =
  (target: Target, offset?: Point, width?: number, height?: number, onClick?: OnClick): Step =>
  (overlay) =>
    withNode(overlay, target, (node) => {
      const pointAtIt = () => {
        overlay.setMaskVisible(true)
        overlay.setMaskStyle(GuideMaskStyle.All)
        overlay.moveTo(node, offset, width, height)
        overlay.showFingerClickAnim()
        overlay.runner.waitForClick(() => onClick?.(overlay) || forwardClick(node, 'dummy'))
      }
      if (isSeen(node)) pointAtIt()
      else {
        const find = () => (isSeen(node) ? pointAtIt() : overlay.forceClose())
        overlay.runner.waitForSight(() => isSeen(node), SIGHT_PATIENCE, find)
      }
    })

/** Waits for the tap with mask and finger as they are. */
export const clickOnly =
  (target: Target, width?: number, height?: number, offset?: Point): Step =>
  (overlay) =>
    withNode(overlay, target, (node) => {
      overlay.moveTo(node, offset, width, height)
      overlay.runner.waitForClick(() => forwardClick(node))
    })

export const waitAndClick = (target: GuideTarget, offset?: Point, width?: number, height?: number, onClick?: OnClick) =>
  waitNode(target, click(target, offset, width, height, onClick))

// ---- waits

export const waitNode =
  (target: GuideTarget, then?: Step): Step =>
  (overlay) => {
    if (mgrGuide.getRegisterNode(target)) then?.(overlay)
    else overlay.runner.waitForMsg(target, NODE_PATIENCE, undefined, then)
  }

export const waitPanel =
  (panel?: PanelName): Step =>
  (overlay) =>
    overlay.runner.waitForSight(() => !panel || mgrPanel.findViewByName(panel) !== undefined, Infinity)

/** Jumps to the marker when the key comes in time; else goes on behind this step. */
export const waitForMsg =
  (key: ProgressKey, seconds = KEY_PATIENCE, marker?: Step): Step =>
  (overlay) =>
    overlay.runner.waitForMsg(key, seconds, marker)

export const waitTime =
  (seconds: number): Step =>
  (overlay) =>
    overlay.runner.wait(seconds)
export const setStateToWaitTalk = (): Step => (overlay) => overlay.runner.hold('wait_talk')

// ---- mask and fingers

export const moveMaskTo =
  (target: Target, offset?: Point): Step =>
  (overlay) =>
    withNode(overlay, target, (node) => overlay.moveTo(node, offset))

export const moveFingerTo = (target: Target | Point): Step =>
  typeof target === 'string' ? moveMaskTo(target) : (overlay) => overlay.moveTo(target)

export const moveFingerBetween =
  (a: Target | Point, b: Target | Point, pingPong?: boolean, seconds?: number): Step =>
  (overlay) =>
    withPoint(overlay, a, (from) =>
      withPoint(overlay, b, (to) => overlay.showFingerMoveAnim(from, to, pingPong, seconds)),
    )

export const hideMoveFinger = (): Step => (overlay) => overlay.hideMoveFinger()
export const setMaskVisible =
  (show: boolean): Step =>
  (overlay) =>
    overlay.setMaskVisible(show)
export const showMaskAll = (): Step => (overlay) => overlay.setMaskStyle(GuideMaskStyle.All)
export const showMaskExceptCenter = (): Step => (overlay) => overlay.setMaskStyle(GuideMaskStyle.ExceptCenter)
export const showMaskNone = (): Step => (overlay) => overlay.setMaskStyle(GuideMaskStyle.None)
export const setBlockEnabled =
  (on: boolean): Step =>
  (overlay) =>
    overlay.setBlockEnabled(on)
export const setJumpEnable =
  (on: boolean): Step =>
  (overlay) =>
    overlay.setJumpEnable(on)

/** The moving finger stays. */
export const hideAll = (): Step => (overlay) => {
  overlay.hideMsg()
  overlay.setMsgMaskVisible(false)
  overlay.setMaskVisible(false)
}

// ---- words; their place counts from a line near the lower edge

const wordsLine = () => GameGlobal.canvasFitHeight / 2 - 80

export const showMsg =
  (text: string, x = 0, y = 0, waitTap = false): Step =>
  (overlay) =>
    overlay.showMsg(text, x, wordsLine() + y, waitTap)

export const showClickMsg =
  (text: string, x = 0, y = 0, delay = 0): Step =>
  (overlay) => {
    overlay.setMsgMaskVisible(true)
    overlay.showClickMsg(text, x, wordsLine() + y, delay)
  }

export const setHead =
  (name: string, image: string | undefined, x: number, y: number): Step =>
  (overlay) =>
    overlay.setHead(name, image, x, y)
export const hideMsg = (): Step => (overlay) => overlay.hideMsg()
export const setMsgMaskVisible =
  (show: boolean, alpha?: number, seconds?: number): Step =>
  (overlay) =>
    overlay.setMsgMaskVisible(show, alpha, seconds)

// ---- the game

export const playTalk =
  (soundId: string): Step =>
  () =>
    mgrSound.playTalk(soundId)
export const playSound =
  (soundId: string): Step =>
  () =>
    mgrSound.playSound(soundId)
export const sendMsg =
  (name: 'GUIDE_SELECT_ROLE' | 'SHOW_YINDAO_EFFECT'): Step =>
  () =>
    GameGlobal.sendMsg(name)
export const pointEvent =
  (id: number, value = 0): Step =>
  () =>
    mgrStatistics.statisCommonEvent(id, value)

// ---- ends

export const close = (): Step => (overlay) => overlay.closeGuide(false)
export const closeAndSave = (): Step => (overlay) => overlay.closeGuide(true)

/** Acts at once; it is no step. */
export const saveGuide = (id: GuideId, phase: number): void => mgrGuide.saveGuideStep(id, phase)
