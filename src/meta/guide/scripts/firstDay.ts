import { mgrStatistics } from '../../../sdk/mgrStatistics'
import {
  callFunc,
  click,
  close,
  closeAndSave,
  hideAll,
  pointEvent,
  sendMsg,
  setBlockEnabled,
  setJumpEnable,
  waitAndClick,
  waitForMsg,
  waitNode,
  waitTime,
} from '../GuideStep'
import { passed, type Scripts } from './phrases'

const openBox = [waitNode('PanelContract.buttonBox'), setBlockEnabled(true), click('PanelContract.buttonBox')]
const wakeGem = [hideAll(), waitNode('PanelContract.buttonCircle'), waitTime(0.3), click('PanelContract.buttonCircle')]

/** The first doll, and the ways from the main screen to her care and to the first order. */
export const firstDay: Scripts = [
  [
    'START_GAME',
    [
      hideAll(),
      waitNode('PanelContract.buttonOk'),
      pointEvent(2001),
      callFunc(() => {
        mgrStatistics.statisOnStageStart(2038)
        mgrStatistics.statisOnStageStart(10001)
      }),
      passed(2002, 10001, 'choice_doll'),
      setBlockEnabled(false),
      sendMsg('GUIDE_SELECT_ROLE'),
      ...openBox,
      passed(2041, 10003, 'open_book'),
      ...wakeGem,
      passed(2008, 10004, 'click_gemstone'),
      closeAndSave(),
    ],
  ],
  ['START_CONTRACT', [hideAll(), ...openBox, ...wakeGem, close()]],
  ['START_CONTRACT2', [hideAll(), setBlockEnabled(false), waitForMsg('CLICK_CONTRACT_CIRCLE'), close()]],
  [
    'ENTER_MAIN',
    [
      setJumpEnable(true),
      hideAll(),
      setBlockEnabled(false),
      waitForMsg('START_MAIN'),
      setBlockEnabled(true),
      waitTime(1.3),
      waitAndClick('PanelMain.buttonPlay'),
      passed(2009, 10005, 'click_interact'),
      closeAndSave(),
    ],
    'ENTER_SKINCARE',
  ],
  [
    'ENTER_MAIN',
    [
      setBlockEnabled(true),
      waitTime(1.5),
      waitAndClick('PanelMain.buttonWeiTuo'),
      passed(2027, 10023, 'click_assist'),
      closeAndSave(),
    ],
    'ENTER_ROOM',
  ],
  [
    'GOTO_CAT_COIN',
    [
      setBlockEnabled(true),
      waitTime(0.5),
      waitAndClick('PanelMain.buttonCoin'),
      pointEvent(3001),
      hideAll(),
      waitTime(0.3),
      closeAndSave(),
    ],
  ],
  [
    'ENTER_PHONE',
    [setBlockEnabled(true), waitTime(0.5), waitAndClick('PanelPhone.buttonYes'), passed(2028, 10024), closeAndSave()],
    'ENTER_ROOM',
  ],
  ['ENTER_TALK', [waitTime(0.5), waitAndClick('PanelTalk.buttonStart'), closeAndSave()]],
]
