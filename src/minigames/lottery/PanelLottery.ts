import { GameGlobal } from '../../core/GameGlobal'
import { mgrSound } from '../../core/mgrSound'
import { format } from '../../core/texts/format'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { MathUtil } from '../../core/util/MathUtil'
import { mgrSzz } from '../../contests/mirror/mgrSzz'
import { db } from '../../data/config/db'
import { game_cnf } from '../../data/config/game_cnf'
import type { ItemCount } from '../../data/progress/ItemManager'
import { owed, type Debt } from '../../data/progress/owed'
import type { Image } from '../../engine/2d/Image'
import type { Label } from '../../engine/2d/Label'
import { SoundId } from '../../data/ids/SoundId'
import { ItemType } from '../../data/ids/ItemType'
import { UIHVLayout } from '../../script/extensions/component/UIHVLayout'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import type { Effect3D } from '../../ui/effects/Effect3D'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { InstOrBanner } from '../../sdk/InstOrBanner'

const SLOTS = mgrSzz.lottery_each_count
const LIGHT = '142'
const REASON = 41
const Sound = { DRAW: SoundId.WAND, STEP: SoundId.CLICK, STOP: SoundId.JOINED } as const
/** Seconds from the tap to the prize; the frame that runs round the wheel stands still for the last of them. */
const DRAWING = 2
const RUNNING = 1.5
const ROUNDS = 2

/** The wheel of the magic mirror. Its prizes come in a fixed order, wherever they stand on it. */
export class PanelLottery extends withScene(Panel3D, 'res/ui/PanelLottery.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_roleISprite: 'Image',
  cc_itemNode: 'Sprite',
  cc_tipLabel: 'Label',
  cc_buttonLottery: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  protected override adverts = new InstOrBanner('enter_lottery', 'banner_lottery')
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override openAndCloseAnimEnabled = true
  /** By slot; `index` is a prize's turn in its group. */
  private prizes: (ItemCount & { index: number })[] = []
  private lights: Effect3D[] = []
  private debt: Debt | undefined

  override buildUi(): void {
    this.dealPrizes()
    this.fill()
    this.buttonLottery.gray = !mgrSzz.canLottery()
    if (mgrSzz.canLottery()) UIHelper.playBreathe(this.buttonLottery.owner)
  }

  private slot(place: number): Image {
    return this.itemNode.getChildByName(`icon${place}`) as Image
  }

  private dealPrizes(): void {
    this.prizes = MathUtil.shuffle(mgrSzz.getAwardItems().map((prize, index) => ({ ...prize, index })))
  }

  private fill(): void {
    const { like_lottery_count: needed, szz_lottery_image: hostesses } = game_cnf
    const lacking = format(mgrI18n.getText('panelLottery.2'), needed - mgrSzz.likeCount)!
    this.tipLabel.text = mgrSzz.canLottery() ? '' : lacking
    this.roleISprite.skin = hostesses[Math.min(Math.floor(mgrSzz.awardIndex / SLOTS), hostesses.length - 1)]
    this.frame()
    for (const [place, { itemId, count, index }] of this.prizes.entries()) {
      const slot = this.slot(place)
      const item = db.get_item_db(itemId)
      const stars = slot.getChildByName('stars')!
      const label = slot.getChildByName('count') as Label
      slot.skin = item?.icon
      slot.gray = index < mgrSzz.awardIndex % SLOTS
      stars.visible = item?.type === ItemType.PART
      label.text = stars.visible ? '' : `+${count}`
      if (stars.visible) UIHelper.setStars(stars.getComponent(UIHVLayout)!, item?.quality ?? 1, 5)
      UIHelper.playScaleOnce(slot, 0.4 + 0.1 * ((place + SLOTS / 2) % SLOTS), 0.3)
    }
  }

  on_click_buttonLottery(): void {
    if (!mgrSzz.canLottery()) {
      mgrAlert.alertText(mgrI18n.getText('panelLottery.3'))
      return
    }
    mgrStatistics.statisCommonEvent(3014)
    if (mgrSzz.awardIndex === 1) mgrStatistics.statisCommonEvent(7024)
    const turn = mgrSzz.awardIndex % SLOTS
    const prize = mgrSzz.makeLottery()
    if (!prize) return
    this.debt = owed.note(prize, REASON)
    UIHelper.removeBreathe(this.buttonLottery.owner)
    this.buttonLottery.gray = true
    this.buttonLottery.interactable = this.buttonClose.interactable = false
    mgrSound.playSound(Sound.DRAW)
    for (let place = 0; place < SLOTS; place++) {
      const light = (this.lights[place] ??= this.addEffect(LIGHT))
      this.scheduleOnce(0.1 * place, () => light.play(this.node2Camera(this.slot(place))))
    }
    this.runTo(this.prizes.findIndex(({ index }) => index === turn))
    this.scheduleOnce(DRAWING, () => this.present(prize))
  }

  /** From slot to slot, slower and slower. */
  private runTo(goal: number): void {
    const way = ROUNDS * SLOTS + goal
    let passed = -1
    const onUpdate = (_: unknown, share: number) => {
      const step = Math.round(share * way)
      if (step === passed) return
      passed = step
      this.frame(step % SLOTS)
      mgrSound.playSound(step === way ? Sound.STOP : Sound.STEP)
      UIHelper.playBigSmallOnce(this.slot(step % SLOTS), 1, step === way ? 1.4 : 1.15)
      if (step === way) for (const [place, light] of this.lights.entries()) if (place !== goal) light.stop()
    }
    TweenUtil.tween(this.itemNode)
      .to(RUNNING, {}, { ...TweenUtil.OPTION.SINE_OUT, onUpdate })
      .start()
  }

  /** Without a place, none is framed. */
  private frame(framed?: number): void {
    for (const place of this.prizes.keys()) this.slot(place).getChildByName('focus')!.visible = place === framed
  }

  private present(prize: ItemCount): void {
    if (mgrSzz.awardIndex % SLOTS === 0) this.dealPrizes()
    this.buttonLottery.interactable = this.buttonClose.interactable = true
    this.handOver()
    mgrAlert.alertSingleItem(prize)
    this.fill()
    for (const light of this.lights) light.stop()
  }

  private handOver(): void {
    if (this.debt?.pay()) GameGlobal.sendMsg('LOTTERY_SUC')
  }

  on_click_buttonClose(): void {
    this.close()
  }

  override dispose(): void {
    this.handOver()
    super.dispose()
  }
}
