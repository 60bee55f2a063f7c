/*
 * Lets the player put a photo together from three pieces, dragged one after another. slideToStart
 * brings the piece in turn to its waiting place, onDown and onMove carry it, and a timer counts
 * while it is held; at 40 ticks `stick` fixes the piece wherever it lies and moves `index` on, or
 * hands in the three positions after the last. `isSliding` keeps the finger from moving a piece
 * that a tween is moving. The move and release listeners sit on the stage, so dispose has to take
 * them off.
 */
import type { ResLoader } from '../../../core/loading/ResLoader'
import { mgrSound } from '../../../core/mgrSound'
import { Timer } from '../../../core/Timer'
import { MathUtil } from '../../../core/util/MathUtil'
import { db } from '../../../data/config/db'
import type { Image } from '../../../engine/2d/Image'
import type { Point } from '../../../engine/2d/Node'
import { NodeEvent } from '../../../engine/2d/NodeEvent'
import { stage } from '../../../engine/2d/Stage'
import type { TouchEvent } from '../../../engine/2d/TouchEvent'
import { SoundId } from '../../../data/ids/SoundId'
import { mgrGuide } from '../../../meta/guide/mgrGuide'
import { InstOrBanner } from '../../../sdk/InstOrBanner'
import { mgrStatistics } from '../../../sdk/mgrStatistics'
import { mgrAlert } from '../../../ui/alerts/mgrAlert'
import { TweenUtil } from '../../../ui/toolkit/TweenUtil'
import { UIView } from '../../../ui/views/UIView'
import { withScene } from '../../../ui/views/withScene'
import { endGuides } from '../school'
import { piecesOf, placesOf, type Place } from './homework'
import { showPhoto } from './showPhoto'
import { LESSON_NODES, StudentLesson } from './StudentLesson'

/** Where a new piece waits, and how far off the screen it comes from. */
const START = { x: 125, y: 125 }
const AWAY = 650
/** A piece sticks after so many ticks under the finger. */
const TICK = 0.1
/**
 * Forty ticks at an interval of 0.1 make 4 in the timer's unit of time.
 */
const TICKS = 40
/** Pieces are as large as the frame; so far below its middle are doll, wig and headwear. */
const MIDDLES = [60, -70, -130]
/** The ring floats above the finger. */
const RING_ABOVE = 130
const SPARKS = '177'

/** A photo is put together from three pieces; each sticks when it has been held long enough. */
export class PanelClassStudentStage extends withScene(StudentLesson, 'res/ui/PanelClassStudentStage.json', {
  ...LESSON_NODES,
  cc_nodePhotos: 'Sprite',
  cc_spritePhoto0: 'Image',
  cc_spritePhoto1: 'Image',
  cc_spritePhoto2: 'Image',
  cc_spritePhoto3: 'Image',
  cc_sprite1: 'Image',
  cc_sprite2: 'Image',
  cc_sprite3: 'Image',
  cc_spriteTimePa: 'Image',
  cc_barMaskTime: 'UIBarMask',
}) {
  /** Of the piece in turn. */
  index = 0
  isSliding = true
  /**
   * Drawn once at construction, as preloading and setHomework must mean the same photo. It is
   * undefined when the table is empty, and then both do nothing.
   */
  private readonly photo = MathUtil.randomFromArray(Object.values(db.get_student_stage_db_map() ?? {}))
  protected override adverts = new InstOrBanner('enter_student_stage', 'banner_student_stage')
  private readonly hold = new Timer(TICK, -1, () => this.tick(), this)
  private ticks = 0
  /** Where the finger is while it is down, and from there to the piece's middle. */
  private finger: Point | undefined
  private grip: Point = { x: 0, y: 0 }

  private get pieces(): Image[] {
    return [this.spritePhoto1, this.spritePhoto2, this.spritePhoto3]
  }
  private get piece(): Image | undefined {
    return this.pieces[this.index]
  }

  override addPreloadRes(loader: ResLoader): void {
    if (this.photo) loader.addImage(piecesOf(this.photo))
  }

  protected override setHomework(): void {
    const { photo } = this
    if (!photo) return
    showPhoto([this.sprite1, this.sprite2, this.sprite3], piecesOf(photo), placesOf(photo))
    showPhoto([this.spritePhoto0], piecesOf(photo))
    showPhoto(
      this.pieces,
      piecesOf(photo),
      this.pieces.map(() => [AWAY * MathUtil.randomPlusOrMinus(), -AWAY]),
    )
    // Each piece stays hidden until slideToStart shows it, so those to come cannot be picked up
    // early.
    for (const piece of this.pieces) piece.on(NodeEvent.MOUSE_DOWN, this, this.onDown).visible = false
    stage.on(NodeEvent.MOUSE_MOVE, this, this.onMove)
    stage.on(NodeEvent.MOUSE_UP, this, this.release)
    stage.on(NodeEvent.MOUSE_OUT, this, this.onOut)
    this.slideToStart(0.5)
    mgrGuide.setHost('studentStage', this, {
      // While a piece slides, the guide gets the place it is heading for instead of a moving
      // point. `isSliding` is also true after the last piece, when `piece` is undefined.
      piece: () => this.middleAt(this.isSliding ? START : this.piece!),
      center: () => this.middleAt({ x: 0, y: 0 }),
    })
    this.resNode!.frameOnce(1, this, () => {
      if (!mgrGuide.dispatchGuide('ENTER_STUDENT_STAGE')) mgrGuide.dispatchGuide('PANEL_STUDENT_STAGE_ENTER_IDLE')
    })
  }

  private get middle(): number {
    return MIDDLES[this.index] ?? 0
  }
  /** On the stage, the middle of the piece in turn when it lies there. */
  private middleAt({ x, y }: Point): Point {
    // For the second piece lying at (10, 20) the point is (10, -50) before the conversion, as its
    // middle is at -70.
    return this.nodePhotos.localToGlobal({ x, y: y + this.middle })
  }

  private slideToStart(seconds: number): void {
    this.isSliding = true
    TweenUtil.tween(this.piece!, true)
      .show()
      .to(seconds, START, TweenUtil.OPTION.SINE_OUT)
      .call(() => {
        this.isSliding = false
        // A finger that stayed down while the previous piece stuck takes hold of the new one here,
        // so the next move carries it on without a jump.
        this.takeHold()
      })
      .start()
  }

  private takeHold(): void {
    const { finger, piece } = this
    // With the piece at x 125 and the finger at 100 the grip is 25; a finger that moves to 140
    // then puts the piece at 165.
    if (finger && piece) this.grip = { x: piece.x - finger.x, y: piece.y - finger.y }
  }

  // ---- the finger

  private onDown({ stageX: x, stageY: y }: TouchEvent): void {
    if (this.isSliding) return
    UIView.playButtonClickSound()
    this.finger = this.nodePhotos.globalToLocal({ x, y })
    this.takeHold()
    // Each press starts the count anew; moving the piece does not.
    this.setTicks(0)
    this.keepHolding(this.finger)
    mgrGuide.sendMsgKey('PANEL_STUDENT_STAGE_START')
  }

  private onMove({ stageX: x, stageY: y }: TouchEvent): void {
    if (!this.finger) return
    // Updated even during a slide, so that takeHold finds the latest position when the slide ends.
    const finger = (this.finger = this.nodePhotos.globalToLocal({ x, y }))
    if (this.isSliding) return
    this.piece!.pos(finger.x + this.grip.x, finger.y + this.grip.y)
    this.keepHolding(finger)
  }

  private keepHolding({ x, y }: Point): void {
    this.spriteTimePa.pos(x, y - RING_ABOVE).visible = true
    if (!this.hold.isRunning()) this.hold.start()
  }

  private stopHolding(): void {
    this.hold.stop()
    this.spriteTimePa.visible = false
  }

  private release(): void {
    if (!this.finger) return
    this.finger = undefined
    this.stopHolding()
    if (!this.isSliding) mgrGuide.dispatchGuide('PANEL_STUDENT_STAGE_MOVE_IDLE')
  }

  private onOut(): void {
    if (!this.finger) return
    this.release()
    // The release has cleared the finger, so the piece is not gripped when it arrives back at its
    // waiting place.
    if (!this.isSliding) this.slideToStart(0.3)
  }

  // ---- the glue

  private setTicks(ticks: number): void {
    this.ticks = ticks
    this.barMaskTime.progress = ticks / TICKS
  }

  private tick(): void {
    this.setTicks(this.ticks + 1)
    if (this.ticks >= TICKS) this.stick(this.piece!)
  }

  private stick(piece: Image): void {
    // The statistics and the sparks both depend on `index`, the sparks through `middle`, so they
    // come before it is raised.
    mgrStatistics.statisCommonEvent(2548 + this.index)
    mgrSound.playSound(SoundId.WORN)
    mgrAlert.playParticleEffect(SPARKS, this.middleAt(piece), 1, 0.5)
    piece.mouseEnabled = false
    this.stopHolding()
    this.setTicks(0)
    this.spritePhoto0.alpha = 0
    this.labelTip.visible = false
    this.index++
    // After the last piece no slide follows, so the flag stays set and makes onDown and onMove
    // return before they reach for a piece that does not exist.
    this.isSliding = true
    mgrGuide.sendMsgKey('STUDENT_STAGE_NEXT')
    if (this.piece) {
      this.slideToStart(0.5)
      mgrGuide.dispatchGuide('PANEL_STUDENT_STAGE_ENTER_IDLE')
    } else {
      const photoPos = this.pieces.map(({ x, y }): Place => [x, y])
      this.handIn('PanelClassStudenStageResult', { stageId: this.photo!.id, photoPos })
    }
  }

  override dispose(): void {
    this.hold.stop()
    stage.offAllCaller(this)
    endGuides('ENTER_STUDENT_STAGE', 'PANEL_STUDENT_STAGE_ENTER_IDLE', 'PANEL_STUDENT_STAGE_MOVE_IDLE')
    super.dispose()
  }
}
