import { DollStage } from '../../avatar/doll/DollStage'
import { mgrPvp } from '../../contests/pvp/mgrPvp'
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrRank } from '../../data/activities/mgrRank'
import { ownFace } from '../../data/role/ownFace'
import type { Node } from '../../engine/2d/Node'
import { stage } from '../../engine/2d/Stage'
import { mgrGift } from '../../minigames/egg/mgrGift'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { HuDongPartItem } from '../../ui/widgets/HuDongPartItem'
import { BulletChatMaker, cheers } from './BulletChatMaker'
import { BulletChatOptionItem } from './BulletChatOptionItem'
import { PinchZoom } from './PinchZoom'

/** Which of the two lists is open. */
const Open = { NONE: 0, PHRASES: 1, PARTS: 2 } as const
type Open = (typeof Open)[keyof typeof Open]
/** The doll whose skin she has. */
const CHAMPION = 7
const FOLDED = { scaleY: 0.3, y: 40 }

const { tween, PROP, OPTION } = TweenUtil

/** The reigning champion: her doll to look at closely, the parts that she wears, cheers, and her gift egg. */
export class PanelRankHuDong extends withScene(Panel3D, 'res/ui/PanelRankHuDong.json', {
  cc_topNode: 'Sprite',
  cc_scoreLabel: 'Label',
  cc_inputOption: 'Sprite',
  cc_reuseScrollInput: 'ReuseScrollList',
  cc_partList: 'Sprite',
  cc_reuseScrollParts: 'ReuseScrollList',
  cc_giftTip: 'Sprite',
  cc_giftTip2: 'Sprite',
  cc_awardTip: 'Sprite',
  cc_buttonChat: 'UIButton',
  cc_buttonSee: 'UIButton',
  cc_buttonGift: 'UIButton',
  cc_btnClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  /** The board from which she came. */
  declare context: number
  state: Open = Open.NONE
  /** The same at every visit, yet never the player's own doll. */
  private face = ownFace.contract === CHAMPION ? CHAMPION - 1 : CHAMPION
  private stage: DollStage | undefined
  private zoom: PinchZoom | undefined
  private maker = new BulletChatMaker(1000)
  private offersGift = false

  override addPreloadRes(loader: ResLoader): void {
    DollStage.addPreloadRes(loader, mgrPvp.rankParts, [], this.face)
    loader.add('res/prefab/HuDongPartItem.json')
  }

  override buildUi(): void {
    this.fillLists()
    Object.assign(this.inputOption, FOLDED, { visible: false })
    this.reuseScrollInput.owner.alpha = 0
    for (const node of [this.partList, this.giftTip, this.giftTip2])
      Object.assign(node, PROP.SCALE_ALPHA0, { visible: false })
    for (const sign of [this.giftTip, this.giftTip2])
      UIHelper.addClickEvent(sign, () => {
        if (!this.zoom!.isPinched) this.on_click_buttonGift()
      })
    this.awardTip.visible = false
    this.scoreLabel.text = String(mgrRank._getMaxScore(this.context))
    const view = { fov: 60, at: [0.02, 1.38, 1.05], turn: [-8, 0, 0] } as const
    this.stage = new DollStage(this, { ...view, parts: mgrPvp.rankParts, contract: this.face })
    this.stage.doll.playIdle()
    this.zoom = new PinchZoom(this.stage.doll)
    this.registerMsg({ UI_CLICK_BULLET_CHAT: (phrase) => this.cheer(phrase) })
    this.topNode.addChild(this.maker.root)
    this.maker.start()
  }

  private fillLists(): void {
    const { reuseScrollInput: phrases, reuseScrollParts: parts } = this
    const texts = cheers()
    phrases.onItemCreate = () => new BulletChatOptionItem()
    phrases.onItemChange = (row: BulletChatOptionItem, index) => row.setPhrase(texts[index]!)
    phrases.updateList(texts.length)
    parts.onItemCreate = () => new HuDongPartItem()
    parts.onItemChange = (cell: HuDongPartItem, index) => cell.setHuDongPart(mgrPvp.rankParts[index]!)
    parts.updateList(mgrPvp.rankParts.length)
  }

  /** The stage hears a second finger only for this screen, not for what lies over it. */
  override onFocus(focused: boolean): void {
    super.onFocus(focused)
    stage.pointer.multiTouch = focused
  }

  override update(): void {
    if (!this.zoom) return
    if (this.isFocus) this.zoom.update()
    // Neither under the egg nor across an open list.
    this.offerGift(mgrGift.isDue && this.isFocus && this.state === Open.NONE)
    this.awardTip.visible = mgrGift.isDue
  }

  private offerGift(on: boolean): void {
    if (on === this.offersGift) return
    this.offersGift = on
    pop(this.giftTip, on)
    pop(this.giftTip2, on)
    const button = this.buttonGift.owner
    UIHelper.removeBreathe(button)
    button.rotation = 0
    if (on) UIHelper.playRotCycle(button)
  }

  private open(state: Open): void {
    if (this.state === Open.PARTS || state === Open.PARTS) pop(this.partList, state === Open.PARTS)
    const [frame, list] = [this.inputOption, this.reuseScrollInput.owner]
    if (state === Open.PHRASES) {
      tween(frame, true).show().to(0.3, { scaleY: 1, y: -184 }, OPTION.SINE_IN).start()
      tween(list, true).delay(0.1).to(0.2, PROP.ALPHA1).start()
    } else if (this.state === Open.PHRASES) {
      tween(list, true).to(0.2, PROP.ALPHA0).start()
      tween(frame, true).delay(0.1).to(0.3, FOLDED, OPTION.SINE_OUT).hide().start()
    }
    this.state = state
  }

  private cheer(phrase: string): void {
    this.open(Open.NONE)
    this.maker.setNext(phrase)
    this.maker.spawn()
  }

  on_click_buttonChat(): void {
    this.open(this.state === Open.PHRASES ? Open.NONE : Open.PHRASES)
  }
  on_click_buttonSee(): void {
    this.open(this.state === Open.PARTS ? Open.NONE : Open.PARTS)
  }

  on_click_buttonGift(): void {
    this.open(Open.NONE)
    if (mgrGift.isDue) mgrAlert.openPanelLoading('PanelEgg')
    else mgrAlert.alertText(mgrI18n.getText('panelRankHuDong.6'))
  }

  on_click_btnClose(): void {
    this.close()
  }

  override dispose(): void {
    this.reuseScrollInput?.clearAllItems()
    this.reuseScrollParts?.clearAllItems()
    this.maker.dispose()
    this.stage?.dispose()
    super.dispose()
  }
}

function pop(node: Node, shown: boolean): void {
  // What is going takes no tap from what lies under it.
  node.mouseEnabled = shown
  if (shown) tween(node, true).show().to(0.3, PROP.SCALE_ALPHA1, OPTION.BACK_OUT).start()
  else tween(node, true).to(0.3, PROP.SCALE_ALPHA0, OPTION.BACK_IN).hide().start()
}
