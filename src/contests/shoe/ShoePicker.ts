/*
 * Leads the player through four picks and dresses the shoe with what she chooses. Each accepted
 * tap stores the suit id, lowers the board and starts a flight: the head for the princess, a part
 * for the other steps. Both paths meet in goOn, which moves to the next step, refills the same
 * cells and raises the board, or calls onComplete after the decoration. The busy flag covers the
 * time from the tap to goOn.
 */
import { GameGlobal } from '../../core/GameGlobal'
import { mgrSound } from '../../core/mgrSound'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../../data/config/db'
import type { ShoeSuitRow } from '../../data/tables/dressUp'
import { SoundId } from '../../data/ids/SoundId'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { Effect3D } from '../../ui/effects/Effect3D'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { mgrShoe } from './mgrShoe'
import { ShoeAvatar, type ShoeLayer } from './ShoeAvatar'
import { ShoePartItem } from './ShoePartItem'
import { ShoeStep, type ShoePicks } from './shoeRules'
import type { PanelShoeSelect } from './PanelShoeSelect'

/** By step: what is asked, and the statistics event that tells whether she picked or left. */
const STEPS = [
  { prompt: 'panelShoeSelect.10', event: 2612 },
  { prompt: 'panelShoeSelect.7', event: 2609 },
  { prompt: 'panelShoeSelect.8', event: 2610 },
  { prompt: 'panelShoeSelect.9', event: 2611 },
] as const
const PICKED = 0
const LEFT = 1
const BOARD_SINKS = 200
const PRINCESS_PAUSE = 0.8
const EFFECT = { trail: '131', arrival: '195' }

/** The four picks of a search: a princess, then a sole, a vamp and a decoration, which fly to the shoe. */
export class ShoePicker {
  readonly datas = mgrShoe.randomShoeSuits()
  readonly selectResult: ShoePicks = {}
  readonly shoePartItems: ShoePartItem[]
  curShoePartType: ShoeStep = ShoeStep.PRINCESS
  /** A pick is on its way; the cells still show the step that it belongs to. */
  busy = false
  private view: PanelShoeSelect
  private shoe: ShoeAvatar
  private onComplete: () => void
  private boardY: number
  private trail: Effect3D | undefined

  constructor(view: PanelShoeSelect, shoe: ShoeAvatar, onComplete: () => void) {
    this.view = view
    this.shoe = shoe
    this.onComplete = onComplete
    // Kept as the board's raised place, from which moveBoard measures, so repeated moves do not
    // add up.
    this.boardY = view.nodeLayout.y
    view.templetePartItem.y = 0
    // The princess list sets the number of cells, so the lists of the later steps need at least as
    // many suits.
    this.shoePartItems = this.datas[ShoeStep.PRINCESS].map(() => {
      const cell = new ShoePartItem(view.templetePartItem, (tapped) => this.pick(tapped))
      view.layoutShoe.addChild(cell.node)
      return cell
    })
    this.updateList()
  }

  private updateList(): void {
    const step = this.curShoePartType
    this.shoePartItems.forEach((cell, index) => cell.setData(step, this.datas[step][index]!))
    this.view.labelInfo.text = mgrI18n.getText(STEPS[step].prompt)
  }

  private pick(cell: ShoePartItem): void {
    const step = this.curShoePartType
    const suit = db.get_shoe_suit_db(cell.suitId)
    // A second tap during a flight would overwrite the pick and advance the steps twice, so it is
    // dropped; an unknown suit changes nothing.
    if (this.busy || !suit) return
    this.busy = true
    this.selectResult[step] = cell.suitId
    mgrStatistics.statisCommonEvent(STEPS[step].event, PICKED)
    this.moveBoard(BOARD_SINKS, 0.1)
    if (step === ShoeStep.PRINCESS) this.invite(suit, cell)
    else this.fetchPart(step, [suit.soleParts, suit.vampParts, suit.decorationParts][step - 1]!, cell)
  }

  /** Her head hops from its cell to her place beside the shoe. */
  private invite(suit: ShoeSuitRow, cell: ShoePartItem): void {
    const { view } = this
    const { roleHead } = view
    // Her place is read before the head is moved to the cell, as the jump has to end there.
    const place = { x: roleHead.x, y: roleHead.y }
    const from = roleHead.parent!.globalToLocal(UIHelper.getSelfGlobalPos(cell.node))
    roleHead.skin = suit.head
    roleHead.pos(from.x, from.y).scale(cell.icon.width / roleHead.width).visible = true
    const trail = (this.trail = GameGlobal.poolManager.get(Effect3D, EFFECT.trail)!)
    trail.setScale(1.5, 1.5, 1.5)
    trail.play(null, 0, 0, GameGlobal.effectScene)
    trail.followTarget(roleHead, GameGlobal.effectCamera)
    UIHelper.playScaleAndJump(roleHead, place, 1, 1, 1, () => this.endTrail())
    mgrShoe.openWaitRes([...suit.nailParts, ...suit.skirtParts], () => {
      if (view.callable) view.scheduleOnce(PRINCESS_PAUSE, () => this.goOn())
    })
  }

  private fetchPart(layer: ShoeLayer, parts: string[], cell: ShoePartItem): void {
    const { view, shoe } = this
    const from = UIHelper.getSelfGlobalPos(cell.node)
    mgrShoe.openWaitRes(parts, () => {
      if (!view.callable) return
      const to = shoe.localToGlobal({ ...ShoeAvatar.MIDDLE })
      UIHelper.playImageScaleAndJump(cell.icon.skin, from, to, undefined, () => {
        // Asked again after the flight, since the panel can close during the load or during the
        // flight.
        if (!view.callable) return
        shoe.setParts(layer, parts)
        mgrSound.playSound(SoundId.WORN)
        mgrAlert.playParticleEffect(EFFECT.arrival, to, 2, 0, 1.4)
        this.goOn()
      })
    })
  }

  private goOn(): void {
    const { view } = this
    // Judged by the step just finished: the outline stays after the princess and the sole, and
    // goes with the vamp.
    view.spriteOutline.visible = this.curShoePartType < ShoeStep.VAMP
    // After the last pick busy stays set, so no further tap is accepted.
    if (this.curShoePartType === ShoeStep.DECORATION) {
      view.nodeLayout.visible = false
      this.onComplete()
      return
    }
    this.curShoePartType++
    this.busy = false
    this.updateList()
    this.moveBoard(0, 0.3)
  }

  private moveBoard(down: number, delay: number): void {
    TweenUtil.tween(this.view.nodeLayout, true)
      .delay(delay)
      .to(0.3, { y: this.boardY + down }, TweenUtil.OPTION.SINE_OUT)
      .start()
  }

  countLeaving(): void {
    mgrStatistics.statisCommonEvent(STEPS[this.curShoePartType].event, LEFT)
  }

  /**
   * Called at the end of the jump and again on dispose; whichever comes second finds no trail and
   * does nothing.
   */
  private endTrail(): void {
    this.trail?.putBack()
    this.trail = undefined
  }

  dispose(): void {
    this.endTrail()
    for (const cell of this.shoePartItems) cell.dispose()
  }
}
