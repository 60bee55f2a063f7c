import { mgrSound } from '../../core/mgrSound'
import { format } from '../../core/texts/format'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../../data/config/db'
import { game_cnf } from '../../data/config/game_cnf'
import { owed, type Debt } from '../../data/progress/owed'
import { Image } from '../../engine/2d/Image'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { timer } from '../../engine/frame'
import { SoundId } from '../../data/ids/SoundId'
import { UIButton } from '../../script/extensions/component/UIButton'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelBase } from '../../ui/panels/PanelBase'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { EggDialog } from './EggDialog'
import { mgrEgg } from './mgrEgg'
import { mgrGift } from './mgrGift'

const REASON = 38
const SHARDS = 12
/** Seconds in which the shell flies apart. */
const BURST = 0.6

const { tween, PROP, OPTION } = TweenUtil

/** The champion's gift: an egg that quick taps fill with colour until it bursts. */
export class PanelEgg extends withScene(PanelBase, 'res/ui/PanelEgg.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_timeLabel: 'Label',
  cc_timeBar: 'UIBarMask',
  cc_eggNode: 'Sprite',
  cc_shards: 'Sprite',
  cc_buttonEgg: 'UIButton',
  cc_buttonGet: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  protected override openAndCloseAnimEnabled = true
  private taps = 0
  private secondsLeft = game_cnf.egg_click_time
  private counting = false
  private built = false
  private debt: Debt | undefined

  override buildUi(): void {
    this.built = true
    mgrStatistics.statisCommonEvent(7313)
    this.timeBar.progress = 0
    for (const button of [this.buttonGet, this.buttonEgg]) {
      button.clickDelta = 0
      // Two thumbs are quicker than one.
      button.owner.on(NodeEvent.FURTHER_DOWN, this, () => {
        if (button.interactable) button.owner.event('uibutton_click', button)
      })
    }
    this.buttonEgg.transition = UIButton.TRANSITION_NONE
    this.takesTaps = false
    this.update()
    this.scheduleOnce(0.3, () => {
      const desc = format(mgrI18n.getText('panelEgg.7'), this.secondsLeft)!
      mgrAlert.openPanelLoading(EggDialog, { desc })
      this.takesTaps = true
    })
  }

  private set takesTaps(on: boolean) {
    this.buttonGet.interactable = this.buttonEgg.interactable = on
  }

  override update(): void {
    if (this.counting) this.secondsLeft -= timer.delta / 1000
    this.timeLabel.text = String(Math.max(0, Math.ceil(this.secondsLeft)))
    if (this.counting && this.secondsLeft < 0) this.giveUp()
  }

  private giveUp(): void {
    this.counting = this.takesTaps = false
    this.close()
  }

  on_click_buttonGet(): void {
    const needed = game_cnf.egg_click_count
    const full = ++this.taps >= needed
    this.counting = this.takesTaps = !full
    if (full) {
      this.buttonClose.interactable = false
      // Together, so that a reload finds the gift used and its prize owed.
      this.debt = owed.note(mgrEgg.openEgg(), REASON)
      mgrGift.giftFinish()
    }
    tween(this.eggNode, true)
      .to(0.06, { scaleX: 1.14, scaleY: 0.86, rotation: this.taps % 2 ? 4 : -4 })
      .to(0.2, { ...PROP.SCALE1, rotation: 0 }, OPTION.BACK_OUT)
      .start()
    this.timeBar.progressTo(this.taps / needed, full ? () => this.burst() : undefined, 0.1)
  }
  on_click_buttonEgg(): void {
    this.on_click_buttonGet()
  }

  private burst(): void {
    const prize = this.debt!.items[0]!
    mgrSound.playSound(SoundId.FLOWERS)
    tween(this.eggNode, true)
      .to(0.12, { ...PROP.SCALE1_2, alpha: 0 })
      .hide()
      .start()
    const inside = this.addPiece(db.get_item_db(prize.itemId)?.icon).size(150, 150)
    UIHelper.playScaleOnce(inside, 0, 0.3)
    for (let piece = 0; piece < SHARDS; piece++) {
      const angle = (piece * 2 * Math.PI) / SHARDS
      const [x, y] = [Math.cos(angle), Math.sin(angle)]
      const shard = this.addPiece('res/ui/pnl_rank/shard.png')
        .pos(100 * x, 130 * y)
        .scale(1 + (piece % 3) / 3)
      tween(shard)
        .to(BURST, { x: 320 * x, y: 360 * y, rotation: 70 * piece, alpha: 0 }, OPTION.SINE_OUT)
        .start()
    }
    this.scheduleOnce(BURST, () => {
      this.debt!.pay()
      this.buttonClose.interactable = true
      mgrAlert.alertSingleItem(prize, true, () => this.close())
    })
  }

  private addPiece(skin: string | undefined): Image {
    return Object.assign(this.shards.addChild(new Image()).anchor(0.5), { skin })
  }

  on_click_buttonClose(): void {
    this.giveUp()
  }

  override dispose(): void {
    this.debt?.pay()
    if (this.debt) mgrGift.restartWait()
    else if (this.built) mgrGift.giftFinish()
    super.dispose()
  }
}
