/*
 * Lists the orders of all levels on a phone and lets the player accept the next one. Opening fills
 * the list, chooses between the ticket price and the film offer, and starts loading the photo. A
 * press on yes accepts when there is a ticket, else starts the film, else says that tickets are
 * lacking. A film that was seen adds a ticket and repeats the press, so both ways meet in the same
 * check and in accept.
 */
import { GameGlobal } from '../../core/GameGlobal'
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { cop } from '../../data/config/cop'
import { db } from '../../data/config/db'
import { ItemId } from '../../data/ids/ItemId'
import { mgrLevel } from '../../data/activities/mgrLevel'
import { mgrPart } from '../../data/outfits/mgrPart'
import { mgrRole } from '../../data/role/mgrRole'
import type { Node } from '../../engine/2d/Node'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { beginOrder, fitPhone, nextOrder, reportOrderBegun } from './phone'
import { PhoneItem } from './PhoneItem'

/**
 * The same name asks for the film, counts it and recognises its success message, so it must stay
 * one value.
 */
const ADVERT = 'weituo'
/** Pixels of the phone's height that are not the list's. */
const AROUND_LIST = 191
/** So much of the list lies behind the buttons; its last message can be scrolled up from there. */
const BEHIND_BUTTONS = 90

/**
 * Counted anew at each call, because a film can add a ticket while the panel is open.
 */
const tickets = () => DataManagerHub.mItem.getItemCount(ItemId.ENTRUST_TICKET)

/** The phone with all customers' wishes, on which the next one calls. The room takes the ticket when her order is done. */
export class PanelPhone extends withScene(PanelBase, 'res/ui/PanelPhone.json', {
  cc_bg: 'Image',
  cc_topLeftNode: 'Sprite',
  cc_weiTuoCount: 'Label',
  cc_imageLevelBg: 'Image',
  cc_head: 'Image',
  cc_roleName: 'Label',
  cc_photoNode: 'Sprite',
  cc_photoSprite: 'Image',
  cc_dialogScroll: 'ReuseScrollList',
  cc_buttonClose: 'UIButton',
  cc_buttonNo: 'UIButton',
  cc_buttonYes: 'UIButton',
  cc_costNode: 'Sprite',
  cc_advNode: 'Sprite',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN

  /**
   * Set by the first acceptance and not cleared again, so one opening of the panel accepts one
   * order at most.
   */
  private isAccepted = false
  protected override adverts = new InstOrBanner('enter_phone', 'banner_phone')

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D('res/prefab/PhoneItem.json')
  }

  override buildUi(): void {
    if (!mgrGuide.dispatchGuide('ENTER_PHONE')) mgrStatistics.statisCommonEvent(5027)
    mgrGuide.registerGuideNode('PanelPhone.buttonYes', this.buttonYes.owner, true)
    mgrRole.tryOpenPanelRankVideoTips()
    mgrStatistics.statisOnStageStart(7507)
    dropIn(this.topLeftNode, 150, 0.3)
    dropIn(this.imageLevelBg, 900, 0.4)
    this.showOrders()
    this.showTickets()
    // Not awaited: the panel opens without the photo, which is filled in when it has loaded.
    void this.showPhoto()
    // Must follow showTickets, which decides whether advNode is visible. With the switch on, a tap
    // on the background then counts as yes.
    if (cop.b_adv_full_screen && this.advNode.visible) UIHelper.addClickEvent(this.bg!, () => this.on_click_buttonYes())
    this.registerMsg({ ADV_SHOW_SUC: ({ advName }) => advName === ADVERT && this.onFilmSeen() })
  }

  private showOrders(): void {
    const { dialogScroll: list } = this
    const customer = db.get_role_db(nextOrder().roleId)
    this.head.skin = customer?.head
    this.roleName.text = mgrI18n.getText(customer?.tlite ?? '')
    list.height = fitPhone(this.imageLevelBg) - AROUND_LIST
    list.onItemCreate = () => new PhoneItem()
    list.onItemChange = (row: PhoneItem, index) => row.setData(index)
    list.updateList(db.get_level_db_arr()!.length, mgrLevel.getLastLevel())
    list.content.height += BEHIND_BUTTONS
    // The current row's offset as a share of the distance that can be scrolled. With row 10, rows
    // of 100, a content of 2090 and a list of 890 it is 1000 / 1200, about 0.83. The height added
    // above must already be in the content, or the share would be too large.
    list.scrollToPercentVertical((mgrLevel.getLastLevel() * list.itemHeight) / (list.content.height - list.height))
  }

  private showTickets(): void {
    // The film is offered only when no ticket is left and an advert is active. With neither, the
    // price stays visible and yes leads to the alert.
    const byFilm = tickets() <= 0 && mgrAdv.getActive(ADVERT)
    this.weiTuoCount.text = String(tickets())
    this.advNode.visible = byFilm
    this.costNode.visible = !byFilm
    if (byFilm) mgrAdv.statisVideoShow(ADVERT)
  }

  /** Of the last order. */
  private async showPhoto(): Promise<void> {
    await mgrPart.loadRolePhoto()
    // The panel may have been closed during the loading, and its picture must not be touched then.
    if (!this.isDisposed) this.photoSprite.texture = mgrPart.roleTexture ?? null
  }

  private onFilmSeen(): void {
    // The ticket has to be added before the repeated press: the count goes from 0 to 1, so the
    // press accepts instead of asking for another film.
    DataManagerHub.mItem.addItem(ItemId.ENTRUST_TICKET, 1)
    this.on_click_buttonYes()
  }

  on_click_buttonYes(): void {
    // The film's message comes here without a button, so disabling the buttons would not be enough
    // to stop a second acceptance.
    if (this.isAccepted) return
    if (tickets() > 0) this.accept()
    else if (mgrAdv.getActive(ADVERT)) {
      mgrStatistics.statisCommonEvent(5028, 1)
      mgrAdv.statisVideoClick(ADVERT)
      mgrAdv.dispatchAdv(ADVERT, null, true)
    } else mgrAlert.alertNotEnough(ItemId.ENTRUST_TICKET)
  }

  private accept(): void {
    this.isAccepted = true
    for (const button of [this.buttonYes, this.buttonNo, this.buttonClose]) button.interactable = false
    if (!GameGlobal.isGuiding) mgrStatistics.statisCommonEvent(5028, 0)
    const index = mgrLevel.getLastLevel()
    // The first level is not counted here; index 7 is sent as event 11007.
    if (index > 0) mgrStatistics.statisCommonEvent(11000 + index, 0)
    if (!nextOrder().talkId) {
      beginOrder()
      return
    }
    TweenUtil.tween(this.costNode)
      .by(0.5, { scaleX: 1.2, scaleY: 1.2, y: -30 })
      .to(0.1, TweenUtil.PROP.ALPHA0)
      .call(() => {
        reportOrderBegun()
        beginOrder()
      })
      .start()
  }

  on_click_buttonNo(): void {
    this.on_click_buttonClose()
  }
  on_click_buttonClose(): void {
    mgrStatistics.statisOnStageEnd(7507)
    this.close()
  }

  override dispose(): void {
    // The list may not exist yet if the panel is disposed of before its scene was built.
    this.dialogScroll?.clearAllItems()
    mgrGuide.unregisterGuideNode('PanelPhone.buttonYes')
    super.dispose()
  }
}

function dropIn(node: Node, height: number, seconds: number): void {
  // The final place is read before the node is lifted. With y 40 and a height of 150 the node
  // starts at -110 and drops back to 40.
  const { y } = node
  node.y -= height
  TweenUtil.tween(node).to(seconds, { y }, TweenUtil.OPTION.BACK_OUT).start()
}
