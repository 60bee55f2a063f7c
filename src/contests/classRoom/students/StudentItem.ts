import { db } from '../../../data/config/db'
import type { Node } from '../../../engine/2d/Node'
import { mgrAdv } from '../../../sdk/mgrAdv'
import { TweenUtil } from '../../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../../ui/toolkit/UIHelper'
import { UIView } from '../../../ui/views/UIView'
import { withScene } from '../../../ui/views/withScene'
import { ADVERT, watch } from '../school'
import { StudentFigure, type Facing, type Move } from './StudentFigure'

const { tween, PROP } = TweenUtil
const SIZE = 0.8
/** From a seat to beyond the edge of the room, and the seconds that it takes. */
const WAY = 300
const WALK = 2
const FADE = 0.25
/** In the corridor she passes so far in front of the others. */
const LANE = 80

export const STUDENT_PREFAB = 'res/prefab/StudentItem.json'

/** A student in the class room or the corridor; her place is the origin of her parent. */
export class StudentItem extends withScene(UIView, 'res/prefab/StudentItem.json', {
  cc_bg: 'UIButton',
  cc_nodeSpine: 'Sprite',
  cc_nodeAdv: 'Sprite',
  cc_buttonAdv: 'UIButton',
}) {
  declare context: { roleId: number; bOutSide?: boolean }
  private figure: StudentFigure | undefined
  private facing: Facing = 1

  static at(parent: Node, context: StudentItem['context']): StudentItem {
    const student = new StudentItem(context)
    student.create()
    student.setParent(parent)
    return student
  }

  get roleId(): number {
    return this.context.roleId
  }

  override onCreateComplete(): void {
    const row = db.get_class_room_role_db(this.roleId)
    if (row) this.figure = new StudentFigure(row, this.nodeSpine, 1, SIZE)
    const offersFilm = !!this.context.bOutSide && mgrAdv.checkActive(ADVERT.sendHome)
    this.buttonAdv.owner.visible = offersFilm
    if (offersFilm) mgrAdv.statisVideoShow(ADVERT.sendHome)
  }

  playAnim(move: Move, loop = true): void {
    this.callIfLoaded(() => this.figure?.play(move, loop))
  }

  setFlip(facing: Facing): void {
    this.facing = facing
    this.callIfLoaded(() => this.figure?.turn(facing))
  }

  setBottomButtonVisible(visible: boolean): void {
    this.callIfLoaded(() => (this.nodeAdv.visible = visible))
  }

  // ---- in the class room

  /** From the side that she has behind her. */
  moveToSeat(): void {
    this.playAnim('walk')
    this.callIfLoaded(() => {
      this.node.pos(-WAY * this.facing, 0).alpha = 0
      tween(this.node, true)
        .parallel(tween().to(WALK, { x: 0 }), tween().to(FADE, PROP.ALPHA1))
        .call(() => this.playAnim('idle'))
        .start()
    })
  }

  /** By the side that she came from. */
  leaveSeat(move: 'happy' | 'walk', done: () => void): void {
    this.setFlip(-this.facing as Facing)
    this.playAnim(move)
    this.callIfLoaded(() => {
      tween(this.node, true)
        .parallel(
          tween().to(WALK, { x: WAY * this.facing }),
          tween()
            .delay(WALK - FADE)
            .to(FADE, PROP.ALPHA0),
        )
        .call(done)
        .start()
    })
  }

  // ---- in the corridor

  /** Out of the door, which lies so far left of and behind her place. */
  cryToStandPos(dx: number, dy: number): void {
    this.setBottomButtonVisible(false)
    this.playAnim('move')
    this.callIfLoaded(() => {
      tween(this.nodeSpine.scale(1.2)).to(1, PROP.SCALE1).start()
      tween(this.node.pos(-dx, -dy), true)
        .to(1, { y: LANE })
        .to(WALK, { x: 0 })
        .to(0.3, { y: 0 })
        .call(() => this.stand())
        .start()
    })
  }

  stand(): void {
    this.setFlip(-1)
    this.playAnim('cry')
    this.setBottomButtonVisible(true)
  }

  leaveStandPos(dx: number, dy: number): void {
    this.setBottomButtonVisible(false)
    this.playAnim('walk')
    this.setFlip(-1)
    this.callIfLoaded(() => {
      tween(this.node, true)
        .to(0.3, { y: LANE })
        .to(WALK, { x: -dx })
        .call(() => this.setFlip(1))
        .to(1, { y: -dy })
        .to(FADE, PROP.ALPHA0)
        .call(() => this.dispose())
        .start()
    })
  }

  on_click_bg(): void {
    UIHelper.playBigSmallOnce(this.nodeSpine, 1, 1.06)
  }

  on_click_buttonAdv(): void {
    watch(ADVERT.sendHome, { roleId: this.roleId })
  }

  override dispose(): void {
    if (this.isDisposed) return
    this.figure?.dispose()
    super.dispose()
  }
}
