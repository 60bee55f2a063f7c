import { click, closeAndSave, hideAll, hideMoveFinger, pointEvent, setBlockEnabled, waitForMsg } from '../GuideStep'
import { mgrGuide } from '../mgrGuide'
import { idleHint, NOWHERE, path, type Scripts, shift } from './phrases'

const PATIENCE = 3

const dragPhoto = path(
  () => {
    const center = mgrGuide.getHost('studentStage')?.center() ?? NOWHERE
    return [shift(center, 150, 150), center]
  },
  400,
  2,
)

const slideScore = path(
  () => [83, 183].map((dx) => shift(mgrGuide.getHost('teacherScore')?.center() ?? NOWHERE, dx, 0)),
  400,
  2,
)

/** The events are sent when she takes the photo, and when the next one comes. */
const fitOnePhoto = (taken: number, next: number) => [
  dragPhoto,
  waitForMsg('PANEL_STUDENT_STAGE_START'),
  hideMoveFinger(),
  pointEvent(taken),
  waitForMsg('STUDENT_STAGE_NEXT'),
  pointEvent(next),
]

/** The partner test and the class room. */
export const school: Scripts = [
  [
    'ENTER_CP_TEST',
    [setBlockEnabled(false), click('PanelCpTest.buttonGuide'), hideAll(), waitForMsg('CP_CLICK_ITEM'), closeAndSave()],
  ],
  [
    'ENTER_CLASS_ROOM',
    [setBlockEnabled(false), click('PanelClassRoom.buttonStudent'), hideAll(), pointEvent(2516), closeAndSave()],
  ],
  [
    'ENTER_STUDENT_STAGE',
    [setBlockEnabled(false), ...fitOnePhoto(2517, 2518), ...fitOnePhoto(2519, 2520), closeAndSave()],
  ],
  [
    'PANEL_STUDENT_STAGE_ENTER_IDLE',
    idleHint({ key: 'PANEL_STUDENT_STAGE_START', patience: PATIENCE, show: dragPhoto, event: 2521 }),
  ],
  [
    'PANEL_STUDENT_STAGE_MOVE_IDLE',
    idleHint({ key: 'PANEL_STUDENT_STAGE_START', patience: PATIENCE, until: 'STUDENT_STAGE_NEXT', event: 2522 }),
  ],
  [
    'PANEL_TEACHER_CHANGE_SCORE_IDLE',
    idleHint({ key: 'PANEL_TEACHER_SCORE_CHANGE', patience: PATIENCE, show: slideScore, event: 2523 }),
  ],
  ['PANEL_TEACHER_STAGE_IDLE', idleHint({ key: 'PANEL_TEACHER_STAGE_CLICK', patience: PATIENCE, event: 2524 })],
]
