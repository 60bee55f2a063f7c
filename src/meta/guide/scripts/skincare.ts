import { type GuideId, NEXT_PRODUCT } from '../GuideEvent'
import {
  callFunc,
  close,
  closeAndSave,
  forwardClick,
  hideAll,
  hideMoveFinger,
  moveMaskTo,
  saveGuide,
  setBlockEnabled,
  setMaskVisible,
  showMaskExceptCenter,
  showMaskNone,
  TAG,
  waitAndClick,
  waitForMsg,
  waitTime,
} from '../GuideStep'
import { mgrGuide } from '../mgrGuide'
import type { Step } from '../PanelGuide'
import { center, drag, idleHint, NOWHERE, passed, path, type Scripts } from './phrases'

/** The products after the soap: where the main guide goes on after each, and its first event and stage. */
const PRODUCTS = {
  shui_xi: { marker: TAG('sx_finish'), event: 2014, stage: 10010 },
  ca_gan: { marker: TAG('cg_finish'), event: 2017, stage: 10013 },
  mianmo: { marker: TAG('mm_finish'), event: 2020, stage: 10016 },
}
type Product = keyof typeof PRODUCTS

/** Ways of the product, from the middle of the screen. */
type Way = readonly (readonly [x: number, y: number])[]
// prettier-ignore
const WAYS = {
  face: [[-130, -200], [130, -200], [-150, -100], [150, -100], [-150, 0], [150, 0], [-110, 90], [110, 90]],
  nose: [[-50, 0], [50, 0], [-50, 0], [50, 0]],
  brows: [[-145, -120], [-5, -120], [-145, -120], [145, -120], [5, -120], [145, -120]],
} satisfies Record<string, Way>
/** Seconds in which she enjoys a step before the screen is dimmed for the next. */
const DELIGHT = 1

const host = () => mgrGuide.getHost('skincare')
const holder = () => host()?.getBrushPos() ?? NOWHERE
const fingerFor = (x: number, y: number) => host()?.fingerFor(center(x, y)) ?? NOWHERE

const withProduct =
  (show: Step): Step =>
  (overlay) => {
    show(overlay)
    overlay.carry(host()?.getCarried())
  }
const rub = (way: Way, speed: number) =>
  withProduct(path(() => [holder(), ...way.map(([x, y]) => fingerFor(x, y))], speed))
const takeProduct = withProduct(drag(() => [holder(), fingerFor(0, 0)]))
const peel = drag(() => [center(200, -200), center(-200, 200)])

function unlock(): void {
  host()?.lockTouch(false)
  host()?.lockTouch1(false)
}
const unlockIfBrokenOff = callFunc((overlay) => (overlay.onForceClose = unlock))

/** Ends this overlay, unsaved, and hands over to the guide of the next product. */
const goOnWith = (product: Product) =>
  callFunc((overlay) => {
    overlay.runner.stop()
    overlay.closeGuide(false)
    host()?.lockTouch1(false)
    mgrGuide.dispatchGuide(NEXT_PRODUCT, product)
  })

const passedWithProduct =
  (nth: number): Step =>
  (overlay) => {
    const known = PRODUCTS[overlay.params as Product]
    if (known) passed(known.event + nth, known.stage + nth)(overlay)
  }

/** It is shown all through a step, so it must not be in the way of one who knows. */
const hint = (id: GuideId, show: Step): Scripts[number] => [
  id,
  [callFunc((overlay) => overlay.makeWay()), ...idleHint({ key: 'OPT_FINISH', patience: 2, show })],
]

export const skincare: Scripts = [
  [
    'ENTER_SKINCARE',
    [
      unlockIfBrokenOff,
      hideAll(),
      callFunc(({ params, runner }) => params && runner.gotoTag(PRODUCTS[params as Product].marker)),
      waitTime(2),
      waitAndClick('PanelSkincare.buttonPlay'),
      passed(2010, 10006),
      hideAll(),
      waitTime(1),
      waitAndClick('PanelSkincare.item0'),
      passed(2011, 10007),
      moveMaskTo('PanelSkincare.brush'),
      setBlockEnabled(false),
      setMaskVisible(false),
      takeProduct,
      waitForMsg('TOUCH_DOWN_BRUSH'),
      passed(2012, 10008),
      hideAll(),
      rub(WAYS.face, 450),
      waitForMsg('OPT_FINISH'),
      passed(2013, 10009),
      goOnWith('shui_xi'),

      PRODUCTS.shui_xi.marker,
      passed(2016, 10012),
      goOnWith('ca_gan'),

      PRODUCTS.ca_gan.marker,
      passed(2019, 10015),
      goOnWith('mianmo'),

      PRODUCTS.mianmo.marker,
      passed(2022, 10018),
      setBlockEnabled(false),
      showMaskNone(),
      peel,
      passed(2023, 10019),
      waitForMsg('OPT_FINISH'),
      passed(2024, 10020),
      // What is left is the way home.
      callFunc(() => saveGuide('ENTER_SKINCARE', 0)),
      setBlockEnabled(true),
      callFunc(() => host()?.lockTouch1(true)),
      hideMoveFinger(),
      hideAll(),
      waitForMsg('SKINCARE_OVER'),
      passed(2025, 10021),
      // The tap is handed on behind the end: the main screen has a guide of its own to start.
      waitAndClick('PanelSkincare.buttonClose', undefined, undefined, undefined, () => true),
      passed(2026, 10022),
      callFunc(unlock),
      closeAndSave(),
      callFunc(() => forwardClick(mgrGuide.getRegisterNode('PanelSkincare.buttonClose')!)),
    ],
  ],
  [
    NEXT_PRODUCT,
    [
      unlockIfBrokenOff,
      hideAll(),
      setBlockEnabled(true),
      waitTime(DELIGHT),
      setBlockEnabled(false),
      waitAndClick('PanelSkincare.item0'),
      moveMaskTo('PanelSkincare.brush'),
      showMaskExceptCenter(),
      passedWithProduct(0),
      takeProduct,
      waitForMsg('TOUCH_DOWN_BRUSH'),
      hideAll(),
      rub(WAYS.face, 450),
      passedWithProduct(1),
      waitForMsg('OPT_FINISH'),
      close(),
      callFunc(({ params }) => params && mgrGuide.dispatchGuide('ENTER_SKINCARE', params)),
    ],
  ],
  hint('OPT_IDLE_SI_MIAN_MO', peel),
  hint('OPT_IDLE_TU_LIAN', rub(WAYS.face, 600)),
  hint('OPT_IDLE_TU_BI_ZI', rub(WAYS.nose, 600)),
  hint('OPT_IDLE_XIU_MEI_MAO', rub(WAYS.brows, 600)),
]
