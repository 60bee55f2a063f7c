/*
 * Runs the fishing panel of one suit, joining the pond, the dressed doll, the net's controls and
 * the story buttons. The find button only checks the coins and takes the net out; touches on the
 * net are passed to the pond, which reports a catch to onCatch. There a black fish is paid for at
 * once, while a fish that brings a piece opens PanelFishGet and is paid for later, when the piece
 * is granted. Nearly every change ends in refresh, which derives the visible state from the suit
 * in context.
 */
import { DollStage } from '../../avatar/doll/DollStage'
import { AnimName } from '../../avatar/models/AnimName'
import { GameGlobal } from '../../core/GameGlobal'
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { Timer } from '../../core/Timer'
import { ColorEggGroup, ColorEggId } from '../../data/activities/ColorEgg'
import { mgrColorEgg } from '../../data/activities/mgrColorEgg'
import { db } from '../../data/config/db'
import { GameGoalAction } from '../../data/ids/GameGoalAction'
import { ItemId } from '../../data/ids/ItemId'
import { lotteryParts } from '../../data/outfits/lottery'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { setAngles } from '../../engine/3d/nodes'
import { ItemType } from '../../data/ids/ItemType'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import { UIDrag } from '../../script/extensions/component/UIDrag'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { FishGame } from './FishGame'
import { FishGameControls } from './FishGameControls'
import { FishPartItem } from './FishPartItem'
import type { FishSprite } from './FishSprite'
import { mgrDream } from './mgrDream'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { withScene } from '../../ui/views/withScene'

const STATISTIC = { find: 3023, firstMove: 3024, caught: 3025 }
const VIEW = { fov: 35, at: [0.22, 1.45, 3.2], turn: [-10, 0, 0] } as const
const BUBBLES = '144'

/**
 * An unknown suit gives an empty list, so the doll simply gets no parts.
 */
const outfit = (suitId: string) => db.get_suit_db(suitId)?.parts ?? []

/** The goldfish pond of a suit: each scoop costs coins and brings a piece of it; the whole suit brings a memory. */
export class PanelFishGame extends withScene(Panel3D, 'res/ui/PanelFishGame.json', {
  cc_topNode: 'Sprite',
  cc_topLeftNode: 'Sprite',
  cc_buttonClose: 'UIButton',
  cc_listNode: 'Sprite',
  cc_scrollView: 'ReuseScrollList',
  cc_labelOwner: 'Label',
  cc_buttonPre: 'UIButton',
  cc_buttonNext: 'UIButton',
  cc_centerNode: 'Sprite',
  cc_gameCenter: 'Sprite',
  cc_touchNode: 'Sprite',
  cc_circleUpNode: 'Image',
  cc_circleDownNode: 'Image',
  cc_labelHint: 'Label',
  cc_buttonFind: 'UIButton',
  cc_priceLabel: 'Label',
  cc_finishNode: 'Sprite',
  cc_buttonStory: 'UIButton',
  cc_buttonStoryAdv: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  /**
   * Made before the scene's nodes exist, which works because the constructor only stores the
   * panel.
   */
  readonly controls = new FishGameControls(this)
  /** The suit's id. */
  declare context: string
  /**
   * Undefined until buildUi, hence the optional calls in update and dispose.
   */
  pond: FishGame | undefined
  protected override adverts = new InstOrBanner('enter_fish_game')
  private stage: DollStage | undefined
  /**
   * Limits the first-move statistic to one per scoop; the find button resets it.
   */
  private hasMoved = false

  override addPreloadRes(loader: ResLoader): void {
    // The same parts and the two animations that buildUi and the net's touch handler use.
    DollStage.addPreloadRes(loader, outfit(this.context), [AnimName.LAOYU_IDLE, AnimName.LAOYU_LOOK])
    loader.addPrefab2D(FishPartItem.FILE)
  }

  override buildUi(): void {
    const pond = (this.pond = new FishGame(this, mgrColorEgg.isEnable(ColorEggId.GET_FISH), (fish) =>
      this.onCatch(fish),
    ))
    this.stage = new DollStage(this, { ...VIEW, parts: outfit(this.context) })
    setAngles(this.stage.doll, 0, 15, 0)
    this.stage.doll.playAnimation(AnimName.LAOYU_IDLE, true)
    this.addEffect(BUBBLES).play(this.node2Camera(this.centerNode))
    this.scrollView.onItemCreate = () => new FishPartItem()
    this.scrollView.onItemChange = (item: FishPartItem, index) => item.setData(lotteryParts(this.context)[index]!)
    this.countSuit()
    // Needs the pond, which it asks for black fish, so it must follow its creation.
    this.refresh()
    this.controls.slideIn(() => {
      mgrGuide.registerGuideNode('PanelFishGame.buttonFind', this.buttonFind.owner, true)
      mgrGuide.registerGuideNode('PanelFishGame.touchNode', this.circleUpNode, true)
    })
    // Needs the stage as well, since it listens to the doll.
    this.listenToNet(pond)
    this.guide(pond)
    this.registerMsg({
      // Coins change with every scoop but only items of type PART cause a refresh here.
      ITEM_CHANGE: ({ itemId }) => db.get_item_db(itemId)?.type === ItemType.PART && this.refresh(),
      ADV_SHOW_SUC: ({ advName, params }) => advName === mgrDream.STORY_ADVERT && this.onStoryFilm(params as string),
    })
  }

  /** The tutorial pays for what the first scoop lacks; it waits for a suit in which there is something to catch. */
  private guide(pond: FishGame): void {
    // Measured once, before the player can drag the net away, so the guide keeps pointing to where
    // it lay.
    const netAtRest = UIHelper.getSelfGlobalPos(this.circleUpNode)
    mgrGuide.setHost('fish', this, {
      touchPoint: () => netAtRest,
      centerPoint: () => UIHelper.getSelfGlobalPos(this.gameCenter),
      firstFish: () => pond.fishs[0],
    })
    // With a price of 300 and 120 coins the lack is 180; with 500 coins it is -200, and no help is
    // needed.
    const lack = Math.ceil(this.price - DataManagerHub.mItem.getItemCount(ItemId.COIN))
    if (mgrDream.hasSuit(this.context) || (lack > 0 && !mgrDream.canHelp(this.context))) return
    // The coins are given only if the guide really started.
    if (mgrGuide.dispatchGuide('ENTER_FISH') && lack > 0) mgrDream.help(lack)
  }

  // ---- the suit

  private get price(): number {
    return mgrDream.getNextPrice(this.context)
  }
  private get talkId(): string | undefined {
    return db.get_suit_db(this.context)?.talkId
  }

  private countSuit(): void {
    const event = db.get_suit_db(this.context)?.fromDreamStatistics
    if (event) mgrStatistics.statisCommonEvent(event)
  }

  private refresh(): void {
    const { context: suitId, talkId } = this
    const isWhole = mgrDream.hasSuit(suitId)
    const owner = mgrDream.getAllRole().find((roleId) => mgrDream.suitsOf(roleId).includes(suitId))
    this.labelOwner.text = owner ? mgrI18n.getText(db.get_role_db(owner)!.tlite) : ''
    this.scrollView.updateList(lotteryParts(suitId).length, 0)
    // A complete suit still has a price as long as a black fish swims in the pond.
    this.controls.showPrice(!isWhole || this.pond!.hasBlackFish() ? this.price : undefined)
    const hasStory = isWhole && !!talkId && !this.controls.isNetOut
    const needsFilm = hasStory && mgrDream.needsFilm(talkId)
    // Counted when the button changes from hidden to shown, so further refreshes with it on screen
    // add nothing.
    if (needsFilm && !this.buttonStoryAdv.owner.visible) mgrAdv.statisVideoShow(mgrDream.STORY_ADVERT)
    this.buttonStoryAdv.owner.visible = needsFilm
    this.buttonStory.owner.visible = hasStory && !needsFilm
  }

  /** The net was taken out at the price of one suit, and catches for no other. */
  private turnTo(step: 1 | -1): void {
    // A catch belongs to the suit it was made for, and the guide to the one it began with, so
    // neither allows turning.
    if (this.pond!.hasCatch || GameGlobal.isGuiding) return
    const suitIds = mgrDream.getAllRole().flatMap((roleId) => mgrDream.suitsOf(roleId))
    // Wraps round at both ends. With 4 suits, index 3 and step 1 give 4 % 4 = 0; index 0 and step
    // -1 give -1, which at() reads as the last.
    this.context = suitIds.at((suitIds.indexOf(this.context) + step) % suitIds.length)!
    this.pond!.onTouchEnd()
    this.controls.putNetAway()
    this.countSuit()
    this.refresh()
    this.stage!.dress(outfit(this.context))
  }
  on_click_buttonPre(): void {
    this.turnTo(-1)
  }
  on_click_buttonNext(): void {
    this.turnTo(1)
  }

  // ---- a scoop

  on_click_buttonFind(): void {
    if (this.controls.isNetOut) return
    mgrStatistics.statisCommonEvent(STATISTIC.find)
    this.hasMoved = false
    // Only a check. The coins are taken after the catch, so putting the net away by turning to
    // another suit costs nothing.
    if (!DataManagerHub.mItem.enoughItem(ItemId.COIN, this.price)) {
      mgrAlert.alertNotEnough(ItemId.COIN)
      return
    }
    this.controls.takeNetOut()
    // No refresh happens here, so the story buttons are hidden by hand; the refresh after the
    // catch brings back the right one.
    this.buttonStory.owner.visible = this.buttonStoryAdv.owner.visible = false
    mgrSdk.tryStartRecord()
  }

  private listenToNet(pond: FishGame): void {
    const drag = this.touchNode.getComponent(UIDrag)!
    drag.onTouchStartCallback = () => {
      // The net can still be touched while it fades out, and must not reach the pond then.
      if (!this.controls.isNetOut) return
      this.controls.holdNet()
      pond.onTouchStart()
      this.stage!.doll.playAnimation(AnimName.LAOYU_LOOK, false)
      PanelFishGame.playButtonClickSound()
      mgrGuide.sendMsgKey('TOUCH_DOWN_FISH')
    }
    drag.onTouchEndCallback = () => {
      pond.onTouchEnd()
      // Letting go without a catch starts the wait for the finger again; once the net is put away
      // this does nothing.
      this.controls.awaitTouch()
    }
    this.touchNode.on(NodeEvent.MOUSE_MOVE, this, () => {
      if (!pond.bTouched || this.hasMoved) return
      this.hasMoved = true
      mgrStatistics.statisCommonEvent(STATISTIC.firstMove)
    })
    const { doll } = this.stage!
    // The look plays once, and its end returns the doll to the idle loop. The end of other clips
    // is ignored.
    doll.on(
      'Exit',
      this,
      (clip: string) => clip === AnimName.LAOYU_LOOK && doll.playAnimation(AnimName.LAOYU_IDLE, true),
    )
  }

  override update(): void {
    this.pond?.update(Timer.deltaTime)
  }

  private onCatch({ isBlack }: FishSprite): void {
    // Kept in a variable, so that the payment and the refund below use one and the same price.
    const { price } = this
    const pay = () => DataManagerHub.mItem.subItem(ItemId.COIN, price, mgrDream.REASON)
    this.controls.putNetAway()
    if (isBlack) {
      DataManagerHub.mGoal.commit(GameGoalAction.EGG_GET_FISH, 1)
      mgrAlert.alertColorEggTip(ColorEggGroup.CLASS)
      pay()
    } else if (mgrDream.canGetPart(this.context)) {
      mgrAlert.openPanelLoading('PanelFishGet', this.context)
    } else if (this.pond!.hasBlackFish() && pay()) {
      mgrAlert.addAndAlert({ itemId: ItemId.COIN, count: Math.floor(price / 2) }, mgrDream.REASON)
    }
    this.refresh()
    // Who has caught one by herself needs no guide.
    mgrGuide.saveGuideStep('ENTER_FISH', 0)
    mgrGuide.sendMsgKey('CATCH_FISH')
    mgrStatistics.statisCommonEvent(STATISTIC.caught)
  }

  // ---- the memory

  on_click_buttonStory(): void {
    // refresh shows this button only for a suit with a talkId, so there is one here.
    mgrAlert.openGameLoading('PanelStory', this.talkId!)
  }
  on_click_buttonStoryAdv(): void {
    mgrAdv.statisVideoClick(mgrDream.STORY_ADVERT)
    mgrAdv.dispatchAdv(mgrDream.STORY_ADVERT, this.talkId, true)
  }
  /**
   * Takes the id from the advert's message instead of the current suit, and unlocks the story
   * before refresh asks again whether a film is needed.
   */
  private onStoryFilm(talkId: string): void {
    mgrDream.unlockStoryByAdv(talkId)
    this.refresh()
    mgrAlert.openGameLoading('PanelStory', talkId)
  }

  // ---- end

  on_click_buttonClose(): void {
    if (!GameGlobal.isGuiding) this.close()
  }

  override dispose(): void {
    this.stopProcMsg()
    // A touch that ends during the clean-up then sets no new timer for the finger.
    this.controls.isNetOut = false
    this.pond?.dispose()
    this.stage?.dispose()
    mgrSdk.resetRecordState()
    mgrGuide.unregisterGuideNode('PanelFishGame.buttonFind')
    mgrGuide.unregisterGuideNode('PanelFishGame.touchNode')
    // The guide points at nodes of this panel, so it cannot go on without it.
    if (mgrGuide.isRunning('ENTER_FISH')) GameGlobal.sendMsg('GUIDE_FORCE_CLOSE')
    this.controls.dispose()
    super.dispose()
  }
}
