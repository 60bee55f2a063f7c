/*
 * Takes three items through the same round: checkNext shows a row, the subclass answers
 * onItemShown by calling mark sooner or later, and mark schedules checkNext again. The length of
 * points is the only cursor of this round, so each row shown needs exactly one call of mark. When
 * no row is left, finish averages nothing itself but takes the score from scoreOf, and rate turns
 * it into a rating, words and a move of the student. The sure button then hands that rating to
 * endLesson.
 */
import { mgrSound } from '../../../core/mgrSound'
import { mgrI18n } from '../../../core/texts/mgrI18n'
import type { ClassRoomRoleRow } from '../../../data/tables/classRoom'
import type { Node } from '../../../engine/2d/Node'
import { SoundId } from '../../../data/ids/SoundId'
import { mgrAlert } from '../../../ui/alerts/mgrAlert'
import { PanelBase } from '../../../ui/panels/PanelBase'
import { PanelStyle } from '../../../ui/panels/PanelStyle'
import { TweenUtil } from '../../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../../ui/toolkit/UIHelper'
import { withScene } from '../../../ui/views/withScene'
import { scoreOf } from '../lessons/homework'
import { mgrClassRoom } from '../mgrClassRoom'
import { homeworkTitle, popIn, studentIn, THREE } from '../school'
import { StudentFigure, type Move } from '../students/StudentFigure'
import { MarkRow } from './MarkRow'
import { endLesson, Rating, type Ending } from './outcome'

/**
 * The nodes wanted from the scene, by kind. The sheet reads them without the prefix: cc_labelTitle
 * is this.labelTitle.
 */
export const SHEET_NODES = {
  cc_labelTitle: 'Label',
  cc_nodeSpine: 'Sprite',
  cc_nodeTalk: 'Sprite',
  cc_labelTalk: 'Label',
  cc_nodeSelected: 'Image',
  cc_nodeCheck1: 'Sprite',
  cc_nodeCheck2: 'Sprite',
  cc_nodeCheck3: 'Sprite',
  cc_nodeResult1: 'Sprite',
  cc_nodeResult2: 'Sprite',
  cc_nodeResult3: 'Sprite',
  cc_buttonOk1: 'UIButton',
  cc_buttonOk2: 'UIButton',
  cc_buttonOk3: 'UIButton',
  cc_buttonNo1: 'UIButton',
  cc_buttonNo2: 'UIButton',
  cc_buttonNo3: 'UIButton',
  cc_spriteScore: 'Image',
  cc_labelScore: 'Label',
  cc_spriteGou: 'Image',
  cc_spriteFlower: 'Image',
  cc_buttonSure: 'UIButton',
  cc_labelSure: 'Label',
} as const

const { tween, PROP } = TweenUtil
/**
 * A rating without an entry here falls back in rate to plainButton and the idle move, with no
 * words, sound or picture.
 */
const VERDICTS: Record<number, { button: string; move: Move; says: string; sound: string }> = {
  [Rating.SENT_OUT]: {
    button: 'panelClassStudenMatchingStageResult.2',
    move: 'cry',
    says: 'classTalk.5',
    sound: SoundId.LEVEL_LOST,
  },
  [Rating.PASSED]: {
    button: 'panelClassStudenMatchingStageResult.3',
    move: 'idle',
    says: 'classTalk.6',
    sound: SoundId.CARED,
  },
  [Rating.PRAISED]: {
    button: 'panelClassStudenMatchingStageResult.4',
    move: 'happy',
    says: 'classTalk.7',
    sound: SoundId.APPLAUSE,
  },
}
/** All six scenes have the sheet's nodes; each panel names its own. */
const ANY_SHEET = 'res/ui/PanelClassStudenMathStageResult.json'
const SPARKS = '132'
/** Seconds from a mark to the next item. */
const PAUSE = 0.5

/** A homework whose three items are marked one after another, while its student looks on. */
export abstract class MarkingSheet extends withScene(PanelBase, ANY_SHEET, SHEET_NODES) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  declare context: { seatIdx: number }
  /** Of the items that have their mark, each from 0 to 100. */
  readonly points: number[] = []
  score = 0
  rating = 0
  protected rows: MarkRow[] = []
  /** What shows the homework; it goes with the sheet. */
  protected work: { dispose(): void }[] = []
  /**
   * The part of an Ending that is fixed for a kind of sheet; the seat, student, rating and
   * closeSheet are added at the click on the sure button.
   */
  protected abstract readonly ending: Pick<Ending, 'counted' | 'offersShare'>
  /** The words on the button for a rating that has none. */
  protected abstract readonly plainButton: string
  private student: ClassRoomRoleRow | undefined
  /**
   * Stays undefined when buildUi stops early, which is why dispose asks with ?.
   */
  private figure: StudentFigure | undefined

  /** False when there is nothing to mark. */
  protected abstract showHomework(): boolean
  /** The stamps of the next item are there. */
  protected abstract onItemShown(row: MarkRow): void

  override buildUi(): void {
    this.nodeTalk.visible = false
    this.student = studentIn(this.context.seatIdx)
    // With an empty seat or nothing to mark the sheet stops here: no rows are made, onStart is not
    // called and no round begins.
    if (!this.student || !this.showHomework()) return
    this.labelTitle.text = homeworkTitle(this.student)
    this.figure = new StudentFigure(this.student, this.nodeSpine, -1)
    // The call is optional because a sheet that marks by itself has no onStamp.
    const onStamp = (isRight: boolean) => this.onStamp?.(isRight)
    this.rows = THREE.map(
      (t) =>
        new MarkRow(this[`nodeCheck${t}`], this[`nodeResult${t}`], this[`buttonOk${t}`], this[`buttonNo${t}`], onStamp),
    )
    // Comes before the first row, so the opening words are said before any item can be marked.
    this.onStart()
    this.checkNext()
  }

  protected abstract onStart(): void
  protected onStamp?(isRight: boolean): void

  private checkNext(): void {
    // After two marks the length is 2 and the third row comes up; after three, rows[3] is
    // undefined and the sheet finishes.
    const row = this.rows[this.points.length]
    if (!row) return this.finish()
    const light = this.nodeSelected
    const { y } = this[`nodeCheck${THREE[this.points.length]!}`].parent!
    const sparkle = () => mgrAlert.playParticleEffect(SPARKS, UIHelper.getSelfGlobalPos(light), 1, 0.5, 3.5)
    const pulse = tween().to(0.3, PROP.ALPHA1).to(0.3, { alpha: 0.45 })
    // The light fades out before it takes the new row's height, so it is not seen to jump. The
    // sparks follow the move because sparkle reads the light's position when it is called.
    tween(light, true).to(0.3, PROP.ALPHA0).set({ y }).call(sparkle).repeatForever(pulse).start()
    row.show(() => this.onItemShown(row))
  }

  protected mark(points: number): void {
    // An item is judged by the same score bands as the whole homework, so whether it is right
    // depends on the bands and not on full points.
    const isRight = mgrClassRoom.calcRating(points) > Rating.SENT_OUT
    this.rows[this.points.length]!.mark(isRight)
    // Only after the row has been looked up: the push moves the cursor, and one line earlier the
    // mark would land on the next row.
    this.points.push(points)
    mgrSound.playSound(isRight ? SoundId.STEP_DONE : SoundId.PLUCK)
    this.figure!.react(isRight ? 'happy' : 'cry')
    this.say(isRight ? 'classTalk.3' : 'classTalk.4')
    this.scheduleOnce(PAUSE, this.checkNext)
  }

  protected say(key: string): void {
    this.labelTalk.text = mgrI18n.getText(key)
    popIn(this.nodeTalk)
  }

  protected finish(): void {
    TweenUtil.clearTween(this.nodeSelected)
    this.nodeSelected.visible = false
    // Locked until popIn calls back, so a click during the growth does not end the lesson.
    this.buttonSure.interactable = false
    popIn(this.buttonSure.owner, 0, () => (this.buttonSure.interactable = true))
    popIn(this.spriteScore)
    // Must come before the label is written, since rate is what sets this.score.
    this.rate(scoreOf(this.points))
    this.labelScore.text = String(this.score)
    swell(this.labelScore.scale(0), 1.2).start()
  }

  /**
   * Also called by TeacherStage when the score is changed, so it must be able to replace an
   * earlier verdict.
   */
  protected rate(score: number): void {
    this.score = score
    this.rating = mgrClassRoom.calcRating(score)
    const verdict = VERDICTS[this.rating]
    this.labelSure.text = mgrI18n.getText(verdict?.button ?? this.plainButton)
    this.figure!.play(verdict?.move ?? 'idle')
    if (!verdict) return
    this.say(verdict.says)
    mgrSound.playSound(verdict.sound)
    // One of the two pictures shows at a time: the flower for rating 3, spriteGou for 1 and 2.
    this.spriteFlower.visible = this.rating === Rating.PRAISED
    this.spriteGou.visible = !this.spriteFlower.visible
  }

  on_click_buttonSure(): void {
    // endLesson may keep the sheet open while another panel loads; a second click in that time
    // would end the lesson twice.
    this.resNode!.mouseEnabled = false
    const { seatIdx } = this.context
    endLesson({
      ...this.ending,
      seatIdx,
      roleId: this.student!.id,
      rating: this.rating,
      closeSheet: () => this.close(),
    })
  }

  override dispose(): void {
    this.figure?.dispose()
    for (const part of this.work) part.dispose()
    super.dispose()
  }
}

/** How a score comes to stand. */
export const swell = (label: Node, size: number) =>
  tween(label).show().to(0.2, { scaleX: size, scaleY: size }).delay(0.2).to(0.2, PROP.SCALE1)
