import { timer } from '../../engine/frame'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../../data/config/db'
import type { ItemRow } from '../../data/tables/items'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import { above } from '../above'
import type { PartNode } from './PartMenus'
import { TRY_ADVERT } from './TrialParts'
import { withScene } from '../../ui/views/withScene'

const State = { WORN: 0, PAINTING: 1, UNUSED: 2 } as const
const STARS = 5
const GUIDE_PARTS = new Set(['18024', '19011', '23003'])

/** A part in the dress-up room's list. It tells the room by messages when it is put on, painted or taken off. */
export class RoomPartItem extends withScene(UIView, 'res/prefab/RoomPartItem.json', {
  cc_cell: 'Image',
  cc_rim: 'Image',
  cc_icon: 'Image',
  cc_used: 'Image',
  cc_lock: 'Image',
  cc_tag1: 'Image',
  cc_tag2: 'Image',
  cc_stars: 'UIHVLayout',
  cc_adv: 'Sprite',
  cc_tuijian: 'Image',
}) {
  menu: PartNode | undefined
  state: (typeof State)[keyof typeof State] = State.UNUSED

  constructor() {
    super()
    this.create()
  }

  get partId(): string {
    return this.menu?.data.partId ?? ''
  }
  private get partDb(): ItemRow | undefined {
    return db.get_item_db(this.partId)
  }
  private get isDefault(): boolean {
    return this.menu?.data.defaultParts[this.partDb?.gid ?? -1] === this.partId
  }
  private get isWorn(): boolean {
    return this.menu?.data.parts[this.partDb?.gid ?? -1] === this.partId
  }

  override onCreateComplete(): void {
    UIHelper.addScrollViewClick(this.resNode!, () => this.click())
    this.registerMsg({
      // A cell beyond the list's end may still hold a part that another one shows now.
      UI_SELECT_PART: (partId: string) => this.enable && this.updateState(partId),
      PAINT_FINISH: (partId) => this.enable && partId === this.partId && this.onPainted(),
      UPDATE_UNUSED: () => this.state === State.UNUSED && this.isWorn && this.setState(State.WORN),
    })
  }

  setData(node: PartNode): void {
    if (!this.callable) {
      this.safeCall('setData', node)
      return
    }
    this.menu = node
    const { partDb } = this
    const quality = partDb?.quality ?? 1
    this.cell.skin = `res/ui/kit/cell-${quality}.png`
    this.icon.skin = partDb?.icon
    this.tuijian.visible = node.data.bTuiJian
    this.resetState()
    UIHelper.loadTagIconWithPart(this.partId, this.tag1, this.tag2)
    for (const tag of [this.tag1, this.tag2]) tag.parent!.visible = !!tag.skin
    UIHelper.setStars(this.stars, quality, STARS)
    if (GUIDE_PARTS.has(this.partId)) {
      above.guide.registerGuideNode(`PanelRoom.part${this.partId}`, this.resNode!, true)
    }
  }

  /** Shows what the outfit says. */
  resetState(): void {
    const { menu } = this
    if (!menu) return
    if (this.state === State.PAINTING) GameGlobal.sendMsg('REMOVE_BRUSH')
    const { owned, bAdv } = menu.data
    this.lock.visible = !owned
    this.adv.visible = !owned && bAdv
    this.setState(this.isWorn ? State.WORN : State.UNUSED)
  }

  private setState(state: this['state']): void {
    this.state = state
    this.used.visible = this.rim.visible = state !== State.UNUSED
  }

  updateState(selectedPartId: string): void {
    if (selectedPartId !== this.partId) {
      if (this.state !== State.UNUSED) this.setState(State.UNUSED)
      return
    }
    // The tutorial paints its parts also on a face that has them already.
    if (this.state === State.UNUSED || GameGlobal.isGuiding) this.choose()
    else if (!this.isDefault) this.drop()
  }

  private choose(): void {
    this.adv.visible = this.lock.visible = false
    UIHelper.playBigSmallOnce(this.icon, 1, 1.14)
    const paintable = db.get_part_type_db(this.partDb!.gid!)?.paintable
    this.setState(paintable ? State.PAINTING : State.WORN)
    GameGlobal.sendMsg(paintable ? 'SET_BRUSH' : 'SET_PART', this)
  }

  private drop(): void {
    const wasWorn = this.state === State.WORN
    this.setState(State.UNUSED)
    GameGlobal.sendMsg(wasWorn ? 'REMOVE_PART' : 'REMOVE_BRUSH', this)
    // What she wears instead may stand in a cell that still has to hear of this choice.
    timer.callLater(RoomPartItem, tellUnused)
  }

  private onPainted(): void {
    const wasPainting = this.state === State.PAINTING
    this.setState(State.WORN)
    GameGlobal.sendMsg('PLAY_ZANTONG_ANIM')
    if (wasPainting) GameGlobal.sendMsg('REMOVE_BRUSH')
    GameGlobal.sendMsg('SET_PART', this)
  }

  private click(): void {
    if (!this.menu) return
    const { owned, bAdv } = this.menu.data
    if (owned) {
      GameGlobal.sendMsg('UI_SELECT_PART', this.partId)
    } else if (bAdv) {
      mgrAdv.statisVideoClick(TRY_ADVERT)
      if (mgrAdv.checkActive(TRY_ADVERT)) mgrAdv.dispatchAdv(TRY_ADVERT, this.partId, true)
      else mgrAlert.alertText(mgrI18n.getText('roomPartItem.1'))
    } else {
      mgrAlert.alertText(mgrI18n.getText('roomPartItem.2'))
    }
  }
}

function tellUnused(): void {
  GameGlobal.sendMsg('UPDATE_UNUSED')
}
