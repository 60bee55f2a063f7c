import { mgrStatistics } from '../../../sdk/mgrStatistics'
import { callFunc, click, closeAndSave, hideAll, setBlockEnabled, waitForMsg } from '../GuideStep'
import { mgrGuide } from '../mgrGuide'
import { idleHint, NOWHERE, path, type Scripts, shift } from './phrases'

const RADIUS = 100

const board = () => mgrGuide.getHost('danceBoard')
const start = (stage: number) => callFunc(() => mgrStatistics.statisOnStageStart(stage, 0))
const end = (stage: number) => callFunc(() => mgrStatistics.statisOnStageEnd(stage, 1, 0))

/** A circle on the board, moved so far to the right and down. */
const circle = (offset: number) =>
  path(
    () =>
      Array.from({ length: 36 }, (_, index) => {
        const angle = (index * Math.PI) / 18
        return shift(board()?.center() ?? NOWHERE, offset + RADIUS * Math.cos(angle), offset + RADIUS * Math.sin(angle))
      }),
    400,
    2,
  )

const pointAtOk = callFunc((overlay) => {
  overlay.moveTo(board()?.okButton() ?? NOWHERE)
  overlay.showFingerClickAnim()
})

export const dance: Scripts = [
  [
    'PANEL_DANCE_PREVIEW',
    [
      setBlockEnabled(false),
      start(2041),
      click('PanelDancePreview.buttonToDanceDraw'),
      hideAll(),
      end(2041),
      start(2042),
      closeAndSave(),
    ],
  ],
  [
    'PANEL_DANCE_DRAW',
    [
      setBlockEnabled(false),
      click('PanelDanceDraw.buttonColor0'),
      hideAll(),
      end(2042),
      start(2043),
      circle(-65),
      waitForMsg('OPT_FINISH'),
      hideAll(),
      end(2043),
      start(2044),
      click('PanelDanceDraw.buttonOk'),
      hideAll(),
      end(2044),
      closeAndSave(),
    ],
  ],
  ['PANEL_DANCE_DRAW_IDLE_DRAW', idleHint({ key: 'PANEL_DANCE_ANY_OPT', patience: 2, show: circle(0) })],
  ['PANEL_DANCE_DRAW_IDLE_OK', idleHint({ key: 'PANEL_DANCE_ANY_OPT', patience: 2, show: pointAtOk })],
]
