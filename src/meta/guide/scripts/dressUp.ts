import { GameGlobal } from '../../../core/GameGlobal'
import { mgrStatistics } from '../../../sdk/mgrStatistics'
import {
  callFunc,
  click,
  closeAndSave,
  hideAll,
  hideMoveFinger,
  moveMaskTo,
  setBlockEnabled,
  setMaskVisible,
  showMaskExceptCenter,
  waitAndClick,
  waitForMsg,
  waitNode,
  waitTime,
} from '../GuideStep'
import { mgrGuide } from '../mgrGuide'
import { drag, NOWHERE, passed, path, type Scripts, shift } from './phrases'

/** Pixels from the middle of the screen to the end of a stroke. */
const STROKE = 200
/** Seconds in which she enjoys her new brows before the screen is dimmed again. */
const DELIGHT = 1

const host = () => mgrGuide.getHost('room')
const brush = () => host()?.getBrushPos() ?? NOWHERE
const brow = (side: -1 | 1) => host()?.getBrowPos(side) ?? NOWHERE
const lockRight = (lock: boolean) => callFunc(() => host()?.lockRight(lock))

const carryBrush = callFunc((overlay) => overlay.carry(host()?.getCarried()))

/** The ways are those of the brush's tip, so many pixels below the brow; the hand shows where the finger belongs. */
const takeBrush = (below: number) => [
  hideAll(),
  setBlockEnabled(true),
  waitNode('PanelRoom.brush'),
  waitTime(0.4),
  moveMaskTo('PanelRoom.brush'),
  setBlockEnabled(false),
  setMaskVisible(true),
  showMaskExceptCenter(),
  drag(() => [brush(), host()?.fingerFor(shift(brow(-1), 0, below)) ?? NOWHERE]),
  carryBrush,
  waitForMsg('TOUCH_DOWN_BRUSH'),
  hideAll(),
]

const paint = (side: -1 | 1, below: number) => [
  path(() => {
    const inner = host()?.fingerFor({ x: GameGlobal.centerX, y: brow(side).y + below }) ?? NOWHERE
    const outer = shift(inner, side * STROKE, 0)
    return [brush(), inner, outer, inner, outer, inner, outer]
  }, 600),
  carryBrush,
]

function setFree(): void {
  host()?.lockRight(false)
  host()?.lockTouch(false)
  host()?.resetMenu()
}

/** The first makeup: brows and eye shadow, the left half first. */
export const dressUp: Scripts = [
  [
    'ENTER_ROOM',
    [
      callFunc((overlay) => (overlay.onForceClose = setFree)),
      passed(2029, 10025),
      hideAll(),
      waitTime(3),
      waitAndClick('PanelRoom.part18024'),
      passed(2030, 10026),
      ...takeBrush(0),
      passed(2031, 10027),
      lockRight(true),
      ...paint(-1, 10),
      waitForMsg('PAINT_FINISH_L'),
      lockRight(false),
      ...paint(1, 0),
      waitForMsg('PAINT_FINISH_A'),
      passed(2032, 10028),
      hideMoveFinger(),
      waitTime(DELIGHT),

      click('PanelRoom.menuYanYing'),
      passed(2033, 10029),
      waitAndClick('PanelRoom.part19011'),
      passed(2034, 10030),
      ...takeBrush(30),
      passed(2035, 10031),
      lockRight(true),
      ...paint(-1, 60),
      waitForMsg('PAINT_FINISH_L'),
      waitTime(0.3),
      lockRight(false),
      ...paint(1, 60),
      waitForMsg('PAINT_FINISH_A'),
      passed(2036, 10032),
      hideMoveFinger(),
      waitTime(0.3),
      passed(2037, 10033),
      closeAndSave(),
      callFunc(() => {
        setFree()
        mgrStatistics.statisOnStageEnd(2038)
        mgrStatistics.statisOnStageEnd(10034)
      }),
    ],
  ],
]
