import { GameGlobal } from '../../core/GameGlobal'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { db } from '../../data/config/db'
import { ItemId } from '../../data/ids/ItemId'
import { mgrLevel } from '../../data/activities/mgrLevel'
import { mgrPart } from '../../data/outfits/mgrPart'
import { Msg } from '../../data/ids/Msg'
import { RoomType } from '../../data/ids/RoomType'
import type { LevelRow } from '../../data/tables/contests'
import type { Node } from '../../engine/2d/Node'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import type { AdvUserData } from '../../sdk/AdvUserData'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'

const ADVERT = 'weituo'

const tickets = () => DataManagerHub.mItem.getItemCount(ItemId.ENTRUST_TICKET)

/** The phone on which the next customer calls with her wish. The room takes the ticket when the order is done. */
export class PanelPhone extends withScene(PanelBase, 'res/ui/PanelPhone.json', {
  cc_topLeftNode: 'Sprite',
  cc_weiTuoCount: 'Label',
  cc_imageLevelBg: 'Image',
  cc_head: 'Image',
  cc_roleName: 'Label',
  cc_title: 'Label',
  cc_tag1: 'Image',
  cc_tag2: 'Image',
  cc_itemIcon: 'Image',
  cc_photoSprite: 'Image',
  cc_buttonClose: 'UIButton',
  cc_buttonNo: 'UIButton',
  cc_buttonYes: 'UIButton',
  cc_costNode: 'Sprite',
  cc_advNode: 'Sprite',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN

  private isAccepted = false

  private get level(): LevelRow {
    return db.get_level_db_arr()![mgrLevel.getLastLevel()]!
  }

  override buildUi(): void {
    mgrGuide.dispatchGuide('ENTER_PHONE')
    mgrGuide.registerGuideNode('PanelPhone.buttonYes', this.buttonYes.owner, true)
    mgrStatistics.statisOnStageStart(7507)
    this.showWish()
    this.showTickets()
    void this.showPhoto()
    dropIn(this.topLeftNode, 150, 0.3)
    dropIn(this.imageLevelBg, 900, 0.4)
    this.registerMsg({ [Msg.ADV_SHOW_SUC]: ({ advName }: AdvUserData) => advName === ADVERT && this.onFilmSeen() })
    this.startProcMsg()
  }

  private showWish(): void {
    const { level } = this
    const customer = db.get_role_db(level.roleId)
    this.head.skin = customer?.head
    this.roleName.text = mgrI18n.getText(customer?.tlite ?? '')
    this.title.text = mgrI18n.getText(level.title)
    this.itemIcon.skin = db.get_item_db(level.itemId)?.icon
    UIHelper.loadTagIconWithData(level, this.tag1, this.tag2)
    this.tag2.parent!.visible = level.tag2 > 0
  }

  private showTickets(): void {
    const byFilm = tickets() <= 0 && mgrAdv.getActive(ADVERT)
    this.weiTuoCount.text = String(tickets())
    this.advNode.visible = byFilm
    this.costNode.visible = !byFilm
    if (byFilm) mgrAdv.statisVideoShow(ADVERT)
  }

  private async showPhoto(): Promise<void> {
    await mgrPart.loadRolePhoto()
    if (!this.isDisposed) this.photoSprite.texture = mgrPart.roleTexture ?? null
  }

  private onFilmSeen(): void {
    DataManagerHub.mItem.addItem(ItemId.ENTRUST_TICKET, 1)
    this.on_click_buttonYes()
  }

  on_click_buttonYes(): void {
    if (this.isAccepted) return
    if (tickets() > 0) this.accept()
    else if (mgrAdv.getActive(ADVERT)) {
      mgrAdv.statisVideoClick(ADVERT)
      mgrAdv.dispatchAdv(ADVERT, null, true)
    } else mgrAlert.alertNotEnough(ItemId.ENTRUST_TICKET)
  }

  private accept(): void {
    this.isAccepted = true
    const { parts } = this.level
    mgrPart.openPanelRoom(RoomType.LEVEL, parts?.length ? mgrPart.checkDefaultParts(parts) : undefined, () => {
      GameGlobal.sendMsg('JOIN_LEVEL')
      this.close()
    })
  }

  on_click_buttonNo(): void {
    this.on_click_buttonClose()
  }
  on_click_buttonClose(): void {
    if (this.isAccepted) return
    mgrStatistics.statisOnStageEnd(7507)
    this.close()
  }

  override dispose(): void {
    this.stopProcMsg()
    super.dispose()
  }
}

function dropIn(node: Node, height: number, seconds: number): void {
  const { y } = node
  node.y -= height
  TweenUtil.tween(node).to(seconds, { y }, TweenUtil.OPTION.BACK_OUT).start()
}
