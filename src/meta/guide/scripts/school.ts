import {
  click,
  closeAndSave,
  hideAll,
  hideMoveFinger,
  pointEvent,
  setBlockEnabled,
  TAG_1,
  TAG_END,
  waitAndClick,
  waitForMsg,
} from '../GuideStep'
import { mgrGuide } from '../mgrGuide'
import type { Step } from '../PanelGuide'
import { idleHint, NOWHERE, path, type Scripts, shift } from './phrases'

const PATIENCE = 3

/** The hand stays on the photo as long as the child has to hold it there. */
const dragPhoto = path(
  () => {
    const stage = mgrGuide.getHost('studentStage')
    return stage ? [stage.piece(), stage.center()] : [NOWHERE]
  },
  400,
  1,
  4,
)

const slideScore = path(
  () => [83, 183].map((dx) => shift(mgrGuide.getHost('teacherScore')?.center() ?? NOWHERE, dx, 0)),
  400,
  2,
)

/** The events are sent when she takes the photo, and when the next one comes. Who lets go too early is shown again. */
const fitOnePhoto = (taken: number, next: number, done: Step) => [
  dragPhoto,
  waitForMsg('PANEL_STUDENT_STAGE_START'),
  hideMoveFinger(),
  pointEvent(taken),
  waitForMsg('STUDENT_STAGE_NEXT', 6, done),
  dragPhoto,
  waitForMsg('STUDENT_STAGE_NEXT'),
  done,
  hideMoveFinger(),
  pointEvent(next),
]

/** The partner test and the class room. */
export const school: Scripts = [
  ['ENTER_CP_TEST', [setBlockEnabled(false), waitAndClick('PanelCpTest.buttonGuide'), hideAll(), closeAndSave()]],
  [
    'ENTER_CLASS_ROOM',
    [setBlockEnabled(false), click('PanelClassRoom.buttonStudent'), hideAll(), pointEvent(2516), closeAndSave()],
  ],
  [
    'ENTER_STUDENT_STAGE',
    [setBlockEnabled(false), ...fitOnePhoto(2517, 2518, TAG_1), ...fitOnePhoto(2519, 2520, TAG_END), closeAndSave()],
  ],
  [
    'PANEL_STUDENT_STAGE_ENTER_IDLE',
    idleHint({ key: 'PANEL_STUDENT_STAGE_START', patience: PATIENCE, show: dragPhoto, event: 2521 }),
  ],
  [
    'PANEL_STUDENT_STAGE_MOVE_IDLE',
    idleHint({ key: 'PANEL_STUDENT_STAGE_START', patience: PATIENCE, show: dragPhoto, event: 2522 }),
  ],
  [
    'PANEL_TEACHER_CHANGE_SCORE_IDLE',
    idleHint({ key: 'PANEL_TEACHER_SCORE_CHANGE', patience: PATIENCE, show: slideScore, event: 2523 }),
  ],
  ['PANEL_TEACHER_STAGE_IDLE', idleHint({ key: 'PANEL_TEACHER_STAGE_CLICK', patience: PATIENCE, event: 2524 })],
]
