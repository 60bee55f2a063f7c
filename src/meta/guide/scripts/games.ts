import {
  callFunc,
  click,
  closeAndSave,
  hideAll,
  hideMoveFinger,
  moveMaskTo,
  pointEvent,
  sendMsg,
  setBlockEnabled,
  setMaskVisible,
  showMaskExceptCenter,
  showMaskNone,
  TAG_END,
  waitAndClick,
  waitForMsg,
  waitNode,
  waitPanel,
  waitTime,
} from '../GuideStep'
import { mgrGuide } from '../mgrGuide'
import { drag, NOWHERE, path, type Scripts, shift } from './phrases'

/** Seconds in which she catches a fish once she has the net. */
const TIME_TO_CATCH = 6

const fish = () => mgrGuide.getHost('fish')
/** The hand holds the net in the water until a fish comes by. */
const scoop = path(() => [fish()?.touchPoint() ?? NOWHERE, fish()?.centerPoint() ?? NOWHERE], 300, 1, 4)
const magicPoint = (index: number) => mgrGuide.getHost('blindBoxOpening')?.point(index) ?? NOWHERE

const sortOnePiece = [waitForMsg('LAJI_CREATE'), waitTime(0.5), waitAndClick('PanelOutside.lajiTong'), hideAll()]
const fadeAndSave = (seconds = 0.3) => [hideAll(), waitTime(seconds), closeAndSave()]

/** First visits of the play areas and their games. */
export const games: Scripts = [
  ['ENTER_DREAM', [pointEvent(3021), waitAndClick('PanelDream.suitItem0'), closeAndSave()], 'ENTER_FISH'],
  [
    'ENTER_FISH',
    [
      waitTime(0.5),
      waitAndClick('PanelFishGame.buttonFind'),
      hideAll(),
      waitNode('PanelFishGame.touchNode'),
      moveMaskTo('PanelFishGame.touchNode'),
      callFunc((overlay) => fish() && overlay.moveTo(fish()!.touchPoint())),
      setBlockEnabled(false),
      setMaskVisible(true),
      showMaskExceptCenter(),
      drag(() => [fish()?.touchPoint() ?? NOWHERE, fish()?.centerPoint() ?? NOWHERE]),
      waitForMsg('TOUCH_DOWN_FISH'),
      hideAll(),
      callFunc((overlay) => {
        const first = fish()?.firstFish()
        if (first) overlay.followSprite(first)
        else overlay.closeGuide(true)
      }),
      waitForMsg('CATCH_FISH', TIME_TO_CATCH, TAG_END),
      // Who has let go of the net would tap the fish, and nothing else can be touched.
      scoop,
      waitForMsg('CATCH_FISH'),
      TAG_END,
      closeAndSave(),
    ],
  ],
  [
    'ENTER_SZZ',
    [
      pointEvent(3011),
      waitAndClick('PanelSzz.buttonYes'),
      hideAll(),
      setBlockEnabled(true),
      waitTime(3.5),
      click('PanelSzz.buttonAward'),
      ...fadeAndSave(),
    ],
  ],
  [
    'ENTER_MANGHE',
    [
      pointEvent(3071),
      setMaskVisible(true),
      showMaskNone(),
      setBlockEnabled(false),
      callFunc((overlay) => {
        overlay.moveTo(shift(mgrGuide.getHost('blindBoxShelf')?.firstBox() ?? NOWHERE, 0, -50))
        overlay.showFingerClickAnim()
      }),
      waitForMsg('CLICK_MANG_HE'),
      pointEvent(3072),
      closeAndSave(),
    ],
  ],
  [
    'ENTER_MANGHE_OPEN',
    [
      waitNode('PanelMangHeOpen.buttonOpenBox'),
      waitTime(0.2),
      click('PanelMangHeOpen.buttonOpenBox'),
      pointEvent(3073),
      hideAll(),
      waitForMsg('SHOW_FAZHEN'),
      setBlockEnabled(false),
      drag(() => [magicPoint(0), magicPoint(3)], true),
      waitForMsg('LINE_SUC'),
      pointEvent(3075),
      hideMoveFinger(),
      ...fadeAndSave(),
    ],
  ],
  ['ENTER_PLAY', [waitTime(0.1), sendMsg('SHOW_YINDAO_EFFECT'), ...fadeAndSave(0.2)]],
  ['ENTER_LAJI', [...sortOnePiece, ...sortOnePiece, ...fadeAndSave(0.2)]],
  // That it starts at all makes the first game free.
  ['ENTER_PAISHOU', [closeAndSave()]],
  [
    'ENTER_HUDIE',
    [
      waitAndClick('PanelOutside.dialog'),
      hideAll(),
      waitForMsg('START_BUTTERFLY'),
      callFunc(() => mgrGuide.getHost('outside')?.startButterflies()),
      ...fadeAndSave(),
    ],
  ],
  ['ENTER_LINGGAN', fadeAndSave()],
  [
    'ENTER_CZTG',
    [
      // The list comes over the guide, and its cross would be quicker than the finger.
      waitPanel('PanelOrderList'),
      callFunc((overlay) => overlay.setTop()),
      waitAndClick('PanelOutside.orderItem'),
      hideAll(),
      closeAndSave(),
    ],
  ],
  [
    'ENTER_ORDER',
    [
      waitAndClick('PanelOrder.orderItem'),
      hideAll(),
      waitTime(0.3),
      waitAndClick('PanelOrder.buttonOk'),
      ...fadeAndSave(),
    ],
  ],
]
