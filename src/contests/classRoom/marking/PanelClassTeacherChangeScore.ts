/*
 * Lets a score from 0 to 100 be dragged along a bar and reports it when the sure button is
 * clicked. A press on the knob stores the grip, moves then slide the knob and rewrite the label,
 * and a release clears the grip. The label's text is the only place where the chosen score is
 * kept.
 */
import { MathUtil } from '../../../core/util/MathUtil'
import type { Point } from '../../../engine/2d/Node'
import { NodeEvent } from '../../../engine/2d/NodeEvent'
import { stage } from '../../../engine/2d/Stage'
import type { TouchEvent } from '../../../engine/2d/TouchEvent'
import { mgrGuide } from '../../../meta/guide/mgrGuide'
import { PanelBase } from '../../../ui/panels/PanelBase'
import { PanelStyle } from '../../../ui/panels/PanelStyle'
import { UIView } from '../../../ui/views/UIView'
import { withScene } from '../../../ui/views/withScene'
import { endGuides, popIn } from '../school'

/** The guide's finger slides between these distances from the point that it is given. */
const HINT = { from: 83, to: 183 }

/** A slider with which the teacher sets the score as she pleases. */
export class PanelClassTeacherChangeScore extends withScene(PanelBase, 'res/ui/PanelClassTeacherChangeScore.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_labelScore: 'Label',
  cc_barScore: 'UIBarMask',
  cc_nodeScore: 'Sprite',
  cc_nodeSlidingBlock: 'Sprite',
  cc_buttonSure: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  declare context: { score?: number; fOnChange?(score: number): void } | undefined
  /** From the finger to the knob, while it is held. */
  private grip: number | undefined

  override buildUi(): void {
    const score = this.context?.score ?? 0
    this.labelScore.text = String(score)
    // On a bar 500 wide, a score of 40 puts the knob at 200 and the progress at 0.4.
    this.slideTo((score / 100) * this.nodeScore.width)
    this.nodeSlidingBlock.on(NodeEvent.MOUSE_DOWN, this, this.onDown)
    // Heard on the stage and not on the knob, so the drag goes on when the finger slips off it.
    stage.on(NodeEvent.MOUSE_MOVE, this, this.onMove)
    for (const end of [NodeEvent.MOUSE_UP, NodeEvent.MOUSE_OUT]) stage.on(end, this, () => (this.grip = undefined))
    mgrGuide.setHost('teacherScore', this, { center: () => this.hintOrigin() })
    popIn(this.bg, 0, () => mgrGuide.dispatchGuide('PANEL_TEACHER_CHANGE_SCORE_IDLE'))
  }

  /** The finger starts on the knob, as far as the bar leaves room. */
  private hintOrigin(): Point {
    const { x, y } = this.nodeSlidingBlock
    // On a bar 400 wide with the knob at 100, the origin is 17 and the finger starts at 100. With
    // the knob at 350 the origin stops at 217, so the finger ends at 400, the end of the bar.
    return this.nodeScore.localToGlobal({ x: Math.min(x - HINT.from, this.nodeScore.width - HINT.to), y })
  }

  private alongBar({ stageX: x, stageY: y }: TouchEvent): number {
    return this.nodeScore.globalToLocal({ x, y }).x
  }

  private slideTo(x: number): void {
    this.nodeSlidingBlock.x = x
    this.barScore.progress = x / this.nodeScore.width
  }

  private onDown(event: TouchEvent): void {
    UIView.playButtonClickSound()
    // Keeps the knob from jumping to the finger: pressed at 190 with the knob at 200, the grip is
    // 10, and a finger at 250 later puts the knob at 260.
    this.grip = this.nodeSlidingBlock.x - this.alongBar(event)
    mgrGuide.sendMsgKey('PANEL_TEACHER_SCORE_CHANGE')
  }

  private onMove(event: TouchEvent): void {
    if (this.grip === undefined) return
    const { width } = this.nodeScore
    this.slideTo(MathUtil.clamp(this.alongBar(event) + this.grip, 0, width))
    // Rounded up, so only the very left end gives 0: at 201 of 500 the share is 40.2 and the score
    // 41.
    this.labelScore.text = String(Math.ceil((this.nodeSlidingBlock.x / width) * 100))
  }

  on_click_buttonSure(): void {
    this.context?.fOnChange?.(Number(this.labelScore.text))
    this.close()
  }

  override dispose(): void {
    // The stage outlives this panel, so its listeners have to be taken off here.
    stage.offAllCaller(this)
    endGuides('PANEL_TEACHER_CHANGE_SCORE_IDLE')
    super.dispose()
  }
}
