/*
 * Runs a care session on a doll's face as a queue of steps. `buildUi` loads the room, the doll
 * follows, and only when her models are there does `face` exist and a run can start. `nextStep`
 * takes a step from the queue, lets `face` make its object and `shelf` offer its products; touches
 * go to `curOpt` until the OPT_FINISH message scores the step and calls `nextStep` again. An
 * advert can replace the whole run with an instant result. `curOpt` and `curOptType` are set and
 * cleared together, and both are undefined between steps.
 */
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { stage } from '../../engine/2d/Stage'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrSound } from '../../core/mgrSound'
import type { ResLoader } from '../../core/loading/ResLoader'
import { ColorEggGroup, ColorEggId } from '../../data/activities/ColorEgg'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { db } from '../../data/config/db'
import { GameGoalAction } from '../../data/ids/GameGoalAction'
import { ItemDbFields } from '../../data/config/ItemDbFields'
import { mgrColorEgg } from '../../data/activities/mgrColorEgg'
import { ONE_TAP_ADVERT, ONE_TAP_SCORE } from '../../data/activities/PlayGame'
import { mgrPart } from '../../data/outfits/mgrPart'
import { RoomType } from '../../data/ids/RoomType'
import { SoundId } from '../../data/ids/SoundId'
import type { AdvUserData } from '../../sdk/AdvUserData'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { AnimName } from '../../avatar/models/AnimName'
import type { BaseOpt } from '../../avatar/models/BaseOpt'
import { CatmullRomCurve } from '../../avatar/rooms/CatmullRomCurve'
import { MainRoomScene } from '../../avatar/rooms/MainRoomScene'
import { RoleAvatar } from '../../avatar/doll/RoleAvatar'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { above } from '../above'
import { isGuidedRun } from './isGuidedRun'
import { CaredFace } from './CaredFace'
import { ColorEggButterfly } from './ColorEggButterfly'
import { BARE_HAND_SCORE, mgrSkincare, SKINCARE_STAGE } from './mgrSkincare'
import { ProductShelf } from './ProductShelf'
import { CARE_SOUNDS, CareEffect } from './senses'
import { type ProductChoice, SkincareItem } from './SkincareItem'
import { AFTERGLOW, SkincareControls } from './SkincareControls'
import { type FaceStep, FULL_RUN, GUIDED_RUN, SkincareStep, STEPS } from './SkincareStep'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { withScene } from '../../ui/views/withScene'

/** Pixels round the holder in which a touch is meant for it. */
const HOLDER_REACH = 100
/** Seconds until the guide is asked for a hint: the one of the step before has ended by then. */
const HINT_DELAY = 0.05
/** What a step's statistic tells. */
const Moment = { CHOSEN: 0, FINISHED: 1, LEFT: 2 } as const

/** The play area in which the player washes and cares for her doll's face, step by step, to cheer her up. */
export class PanelSkincare extends withScene(Panel3D, 'res/ui/PanelSkincare.json', {
  cc_topNode: 'Sprite',
  cc_topLeftNode: 'Sprite',
  cc_buttonClose: 'UIButton',
  cc_levelNode: 'Sprite',
  cc_barLevel: 'UIBarMask',
  cc_labelLevel: 'Label',
  cc_buttonFree: 'UIButton',
  cc_bottomNode: 'Sprite',
  cc_skincareBottomNode: 'Sprite',
  cc_trayNode: 'Sprite',
  cc_skincareLayout: 'UIHVLayout',
  cc_bottomLeftNode: 'Sprite',
  cc_buttonStartSkincare: 'UIButton',
  cc_optItemNode: 'Sprite',
  cc_itemIcon: 'Image',
  cc_lockNode: 'Sprite',
  cc_buttonEmpty1: 'UIButton',
  cc_buttonEmpty2: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  readonly controls = new SkincareControls(this)
  room = new MainRoomScene()
  avatar: RoleAvatar | undefined
  face: CaredFace | undefined
  shelf: ProductShelf | undefined
  butterfly: ColorEggButterfly | undefined
  curOpt: BaseOpt | undefined
  curOptType: FaceStep | undefined
  /** A visit holds one run. */
  bFinishSkincare = false
  /**
   * Undefined until a run begins, then the steps still to come. Even an empty array counts as
   * begun, which is what keeps `startRun` from starting again.
   */
  private _optSequence: SkincareStep[] | undefined
  /**
   * Set when the holder is pressed, handed to the step in `onTouchDown`, and cleared on every
   * release.
   */
  private _bHold = false
  protected override adverts = new InstOrBanner('enter_enter_play')

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D('res/prefab/SkincareItem.json')
    loader.addModel(this.room.resourceName)
    // With a full mood only the parts she wears are loaded, and the files and sounds of the care
    // steps are left out.
    if (mgrSkincare.isXinQingFull) {
      mgrPart.addPartResList(mgrPart.partsWear, loader, true)
      return
    }
    CaredFace.addFiles(loader)
    mgrSound.fetch(CARE_SOUNDS)
    for (const id of Object.values(CareEffect)) loader.addModel(db.get_effect_db(id)?.res)
  }

  override regGuide(): void {
    above.guide.registerGuideNode('PanelSkincare.brush', this.itemIcon, true)
    above.guide.registerGuideNode('PanelSkincare.buttonClose', this.buttonClose.owner, true)
  }

  // ---- building

  override buildUi(): void {
    // These are functions and not values because the shelf is made further down, after the guide
    // has been asked. Those that read `shelf!` must not be called before that.
    above.guide.setHost('skincare', this, {
      getBrushPos: () => this.shelf!.restingPlace,
      fingerFor: (tip) => this.shelf!.fingerFor(tip),
      getCarried: () => this.shelf!.carried,
      lockTouch: (lock) => this.lockNode.setVisible(lock),
      lockTouch1: (lock) => this.buttonEmpty1.owner.setVisible(lock),
    })
    this.lockNode.visible = above.guide.dispatchGuide('ENTER_SKINCARE')
    this.controls.buildControls()
    this.shelf = new ProductShelf(this)
    this.room.load(() => this.onSceneReady())
    this.optItemNode.on(NodeEvent.MOUSE_DOWN, this, () => (this._bHold = true))
    this.resNode!.on(NodeEvent.MOUSE_DOWN, this, this.onTouchDown)
    // On the stage, so that a stroke goes on over whatever lies in its way.
    const { watch } = stage.pointer
    watch.on(NodeEvent.MOUSE_MOVE, this, () => this.curOpt?.touchMove())
    watch.on(NodeEvent.MOUSE_UP, this, this.onTouchUp)
    watch.on(NodeEvent.MOUSE_OUT, this, this.onTouchUp)
    this.registerMsg({
      OPT_FINISH: () => this.onStepFinished(),
      UI_SELECT_OPT_ITEM: (choice: ProductChoice) => this.onProductChosen(choice),
      ADV_SHOW_SUC: (advert: AdvUserData) => this.onAdvert(advert),
    })
  }

  private onSceneReady(): void {
    const { room } = this
    // As the first child the scene lies beneath the controls.
    this.resNode!.addChildAt(room.scene!, 0)
    room.changeToSkincare()
    // Without need of care there is no `face`, and `startRun` then does nothing. A guided run gets
    // one whatever her mood is.
    const needsCare = isGuidedRun() || !mgrSkincare.isXinQingFull
    const avatar = (this.avatar = new RoleAvatar(needsCare ? CaredFace.outfit : mgrPart.partsWear))
    room.root!.add(avatar)
    avatar.playAnimation(AnimName.HUFU_IDLE)
    if (!needsCare) return
    const prepare = () => {
      this.face = new CaredFace(avatar, room.scene!, room.camera!)
      // Not before a tap on it would begin the run.
      above.guide.registerGuideNode('PanelSkincare.buttonPlay', this.buttonStartSkincare.owner, true)
    }
    // `CaredFace` looks up models and face nodes of the doll at once, so it has to wait for them
    // if they are still loading.
    if (avatar.isInit) prepare()
    else avatar.once(NodeEvent.LOADED, this, prepare)
  }

  // ---- the run

  on_click_buttonStartSkincare(): void {
    // A guided run skips the statistic, the check for a finished visit and `checkPlayable`.
    if (isGuidedRun()) {
      this.startRun()
      return
    }
    mgrStatistics.statisCommonEvent(2206)
    if (this.bFinishSkincare) mgrAlert.alertDialog(mgrI18n.getText('panelSkincare.3'))
    else mgrSkincare.checkPlayable(() => this.startRun())
  }

  private startRun(): void {
    // The queue is filled before the controls change over, so a second tap during that time ends
    // here.
    if (!this.face || this._optSequence) return
    // A copy, because `nextStep` takes steps out with `shift`, which would otherwise use up the
    // shared list for the next visit.
    this._optSequence = [...(isGuidedRun() ? GUIDED_RUN : FULL_RUN)]
    SkincareItem.advCount = 0
    mgrSkincare.startSkincare()
    this.controls.enterPlayMode(() => {
      if (!isGuidedRun()) this.tryButterfly()
      this.nextStep()
    })
  }

  private nextStep(): void {
    // If an advert has emptied the queue while the controls were still changing over, `shift`
    // gives undefined and the late call ends here.
    const step = this._optSequence?.shift()
    if (step === undefined) return
    // SUCCESS is the end mark of the queue, not a step on the face: no object is made for it.
    if (step === SkincareStep.SUCCESS) {
      this.endRun()
      return
    }
    this.curOptType = step
    this.curOpt = this.face!.begin(step, this.itemIcon)
    this.shelf!.offer(step)
    // A step done with the bare hand gets its hint now; one that needs a product gets it in
    // `onProductChosen`.
    if (!this.shelf!.bNeedItem) this.scheduleOnce(HINT_DELAY, this.offerHint)
  }

  private offerHint(): void {
    if (this.curOptType !== undefined) above.guide.dispatchGuide(STEPS[this.curOptType].gesture)
  }

  private onProductChosen(choice: ProductChoice): void {
    const { itemDb, optType } = choice
    // Drops a choice meant for another step and a second tap on the product already in hand.
    // Changing to a different product within a step is allowed and is reported again.
    if (optType !== this.curOptType || itemDb.id === this.shelf!.curSelectItemId) return
    this.curOpt!.setBrush(ItemDbFields.getBrushId(itemDb))
    this.shelf!.choose(choice)
    this.report(Moment.CHOSEN)
    this.scheduleOnce(HINT_DELAY, this.offerHint)
  }

  private onStepFinished(): void {
    // A finish message that comes when no step is under way is ignored, so nothing is scored
    // twice.
    if (!this.curOpt) return
    // Read before `leaveStep` empties the shelf; `report` also has to come before it, since it
    // needs `curOptType`.
    const product = this.shelf!.curSelectItemId
    if (product) mgrSkincare.finishOpt(product)
    else mgrSkincare.skincareScore += BARE_HAND_SCORE
    this.report(Moment.FINISHED)
    const middle = { x: GameGlobal.canvasWidth / 2, y: GameGlobal.canvasHeight / 2 }
    this.controls.scoreBar?.setValue(mgrSkincare.skincareScore, 0, middle)
    this.leaveStep()
    this.nextStep()
    above.guide.sendMsgKey('OPT_FINISH')
  }

  /**
   * The stroke is ended while `curOpt` is still set, or the step would never get its `touchUp`.
   * The step's object is not disposed here: it stays in `face.opts`, where later steps may read
   * it.
   */
  private leaveStep(): void {
    this.unschedule(this.offerHint)
    this.shelf!.empty()
    this.onTouchUp()
    this.curOpt = this.curOptType = undefined
  }

  private endRun(): void {
    this.bFinishSkincare = true
    above.guide.sendMsgKey('OPT_FINISH')
    this.controls.enterIdleMode()
    mgrSound.playTalk(SoundId.CARED)
    // The mood is hers at once: she may leave before it is shown.
    const gain = mgrSkincare.finishSkincare(false)
    // `gain` is fixed now, while the score is read when the delay is over. Leaving by either
    // button cancels this call, but not the gain.
    this.scheduleOnce(AFTERGLOW, () => showResult(mgrSkincare.skincareScore, gain))
  }

  /**
   * The advert is counted before its `gameName` is compared, so one that ends after the run was
   * finished still counts. The event carries the number of the new advert: with a count of 0 it is
   * `skin_care_ad1`.
   */
  private onAdvert({ advName, params }: AdvUserData): void {
    if (advName !== ONE_TAP_ADVERT) return
    mgrSdk.miniGameTrackEvent(`skin_care_ad${mgrSkincare.endAdSkincareCount + 1}`)
    mgrSkincare.addendAdSkincareCount()
    const gameName = (params as { gameName?: string } | null)?.gameName
    if (gameName !== mgrI18n.getText('panelSkincare.1') || this.bFinishSkincare) return
    // A slow advert may end when she has begun by hand.
    if (this._optSequence) {
      this.leaveStep()
      above.guide.sendMsgKey('OPT_FINISH')
      this.controls.enterIdleMode()
    }
    // Empty rather than undefined, so that the run counts as begun and `startRun` refuses another.
    this._optSequence = []
    for (const id of CaredFace.PARTS) mgrSkincare.finishOptAll(id)
    // The face clears itself off the doll before she gets her own parts back. Setting it to
    // undefined keeps `dispose` from doing this a second time.
    this.face?.dispose()
    this.face = undefined
    this.avatar?.setParts(mgrPart.partsWear, false, null, true)
    mgrStatistics.statisCommonEvent(2213)
    this.bFinishSkincare = true
    showResult(ONE_TAP_SCORE, mgrSkincare.finishSkincare(true))
  }

  /**
   * Between steps there is no type to report, so leaving then sends nothing; guided runs are left
   * out altogether.
   */
  private report(moment: number): void {
    if (this.curOptType === undefined || isGuidedRun()) return
    mgrStatistics.statisCommonEvent(STEPS[this.curOptType].statistic, moment)
  }

  // ---- touches

  private onTouchDown(): void {
    // Comes before the check for a step, so the butterfly can be caught between steps too. The
    // same touch then still goes on to the step.
    this.tryCatchButterfly()
    const { curOpt, shelf } = this
    if (!curOpt || !shelf) return
    // A press near the holder without a chosen product brings up a message and starts no stroke.
    // With a product in hand it tells the guide that the brush was taken up.
    if (shelf.bNeedItem && UIHelper.isTouched(this.itemIcon, HOLDER_REACH)) {
      if (!shelf.curSelectItemId) {
        mgrAlert.alertDialog(mgrI18n.getText('panelSkincare.2'))
        return
      }
      above.guide.sendMsgKey('TOUCH_DOWN_BRUSH')
    }
    curOpt.setHoldState(this._bHold)
    // The icon is passed only when the shelf has a `brushDb`; otherwise the step gets that empty
    // value instead.
    curOpt.refreshBrushOffset(shelf.brushDb && this.itemIcon)
    curOpt.touchDown()
  }

  /**
   * Also called when the pointer leaves the stage and when a step ends, so a step can get
   * `touchUp` without a `touchDown` before it.
   */
  private onTouchUp(): void {
    this._bHold = false
    this.curOpt?.touchUp()
  }

  // ---- the hidden butterfly

  private tryButterfly(): void {
    if (!mgrColorEgg.isEnable(ColorEggId.CLICK_BUTTERFLY)) return
    this.butterfly = new ColorEggButterfly(new CatmullRomCurve(this.room.butteryCurve.children))
    this.butterfly.setParent(this.room.scene!)
  }

  private tryCatchButterfly(): void {
    const { butterfly, room } = this
    // Without a butterfly the optional call skips its arguments too, so no ray is made and the
    // camera is not needed.
    if (!butterfly?.isHit(UIHelper.screenToRay(stage.mousePoint, room.camera!))) return
    butterfly.kill(() => mgrAlert.alertColorEggTip(ColorEggGroup.CLASS))
    // The goal is committed at once, while the tip waits for the dissolve. `isHit` is false after
    // `kill`, so one butterfly counts once.
    DataManagerHub.mGoal.commit(GameGoalAction.EGG_CLICK_BUTTERFLY)
  }

  // ---- leaving

  on_click_buttonClose(): void {
    if (this.curOpt) mgrStatistics.statisOnStageEnd(SKINCARE_STAGE)
    this.report(Moment.LEFT)
    // A hint that still ran would keep the main screen from its own guide.
    above.guide.sendMsgKey('OPT_FINISH')
    // This also cancels a result that is still waiting for its delay, which would otherwise open
    // over the main screen.
    this.unscheduleAllCallbacks()
    // Not before the main screen is there, or the screen would be empty meanwhile.
    mgrAlert.openPanelLoading('PanelMain', undefined, (ok) => ok && this.close())
  }

  on_click_buttonFree(): void {
    this.unscheduleAllCallbacks()
    mgrPart.openPanelRoom(RoomType.NORMAL, undefined, () => this.close())
  }

  /** They only keep touches from what lies below. */
  on_click_buttonEmpty1(): void {}
  on_click_buttonEmpty2(): void {}

  /**
   * Messages and stage listeners go first, since the stage outlives the panel and would call into
   * what is taken down here. The face has to go before the doll it cleans, and the doll before the
   * room she stands in.
   */
  override dispose(): void {
    this.stopProcMsg()
    stage.pointer.watch.offAllCaller(this)
    this.shelf?.dispose()
    this.face?.dispose()
    this.face = undefined
    this.butterfly?.dispose()
    this.avatar?.destroy()
    this.room.dispose()
    mgrSdk.resetRecordState()
    for (const name of ['buttonPlay', 'brush', 'buttonClose']) above.guide.unregisterGuideNode(`PanelSkincare.${name}`)
    above.guide.sendMsgKey('OPT_FINISH')
    this.controls.dispose()
    super.dispose()
  }
}

/**
 * The result panel opens only for a gain above 0. With no gain, or if the panel fails to open, the
 * guide is told right away that the session is over, so it does not wait for a panel that never
 * comes.
 */
function showResult(score: number, xinQing: number): void {
  const goOn = () => above.guide.sendMsgKey('SKINCARE_OVER')
  if (xinQing > 0) mgrAlert.openPanelLoading('PanelOverCommon', { score, xinQing }, (ok) => ok || goOn())
  else goOn()
}
