import type { Point } from '../../engine/2d/Node'
import { ResType } from '../../engine/loader/ResType'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrSound } from '../../core/mgrSound'
import { Timer } from '../../core/Timer'
import { db } from '../../data/config/db'
import { ItemDbFields } from '../../data/config/ItemDbFields'
import { ownFace } from '../../data/role/ownFace'
import type { ItemRow } from '../../data/tables/items'
import { SoundId } from '../../data/ids/SoundId'
import { BaseOpt } from '../../avatar/models/BaseOpt'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { above } from '../above'

const LEFT = 1
const RIGHT = 2
const BOTH = LEFT + RIGHT
/** Seconds between two looks at what has been painted. */
const CHECK_DELAY = 0.1
const PRAISE = '104'
/** What tells that the brush is at the right place: new colour is heard and sparkles. */
const STROKE = { sound: SoundId.STROKE, soundEvery: 0.24, dust: '230' }

/** Where the praise sparkles, from the middle of the screen, by part type. */
const PRAISE_PLACES: Record<number, { left?: Point; right?: Point; finish?: Point }> = {
  0: { left: { x: -90, y: -160 }, right: { x: 90, y: -160 } },
  1: { left: { x: -90, y: -60 }, right: { x: 90, y: -60 } },
  2: { left: { x: -90, y: -60 }, right: { x: 90, y: -60 } },
  4: { left: { x: -50, y: 0 }, right: { x: 50, y: 0 } },
  5: { finish: { x: 0, y: 80 } },
}

/** Lets the player paint makeup onto the doll's face; she wears it when enough of both halves is covered. */
export class PaintPartOpt extends BaseOpt {
  partDb: ItemRow | undefined
  /** Halves that are done: 1 the left, 2 the right. */
  checkState = 0
  private _checkTime = 0
  private covered = 0

  /** Without a part the painting ends, and what was begun is no longer shown. */
  setPaintPart(partId?: string | null): void {
    const mask = BaseOpt.renderMask
    if (!partId) {
      this.partDb = undefined
      this.setBrush(null)
      return
    }
    this.isFinish = false
    mask?.clear()
    const row = (this.partDb = db.get_item_db(partId))
    this.checkState = this.covered = 0
    if (!row) return
    this.setBrush(ItemDbFields.getBrushId(row))
    const worn = this.avatar?.getPartByType(row.gid!)?.views[0]
    const model = worn?.depModel ?? worn?.model
    const path = db.get_model_db(ownFace.viewsOf(row.id, this.avatar?.contract)[0] ?? '')?.resPath
    if (!model || !path) return
    mgrAlert.openResWait(path, ResType.TEXTURE2D, (texture) => {
      if (!texture || this.destroyed || this.partDb !== row) return
      mask?.setPaintMaterail(model, worn?.viewDb?.matIndex ?? 0, path)
    })
  }

  /** The half that is to be painted next, as the player sees it. */
  get nextHalf(): 'left' | 'right' {
    return this.checkState === LEFT ? 'right' : 'left'
  }

  /** To be called when the room's camera has moved. */
  syncCamera(): void {
    BaseOpt.renderMask?.syncCamera()
  }

  protected override onTouchDown(): void {
    if (!this.partDb) this.isTouched = false
  }

  protected override onTouchMove(): void {
    const { partDb } = this
    if (!partDb || Timer.time < this._checkTime) return
    this._checkTime = Timer.time + CHECK_DELAY
    // Until the new picture is there, the mask still tells of the last part.
    const mask = BaseOpt.renderMask
    if (!mask?.maskRtx) return
    this.answerStroke(mask.fillPercent)
    const { checkLeft = 0, checkRight = 0 } = partDb
    const state = mask.checkPercent(checkLeft, checkRight)
    if (state === this.checkState) return
    const before = this.checkState
    this.checkState = state
    const praise = PRAISE_PLACES[partDb.gid!] ?? {}
    if (state === BOTH) {
      this.praise(before === LEFT ? praise.right : before === RIGHT ? praise.left : undefined)
      this.praise(praise.finish)
      this.finish()
      above.guide.sendMsgKey('PAINT_FINISH_A')
      return
    }
    if (checkRight) {
      mask.fillMask(state === LEFT)
      mgrSound.playSound(SoundId.JOINED)
      this.praise(state === LEFT ? praise.left : praise.right)
    }
    if (state === LEFT) above.guide.sendMsgKey('PAINT_FINISH_L')
  }

  private answerStroke(covered: number): void {
    const before = this.covered
    this.covered = covered
    if (covered <= before) return
    mgrSound.playSoundIfTimeout(STROKE.sound, 'brush', STROKE.soundEvery)
    mgrAlert.playParticleEffect(STROKE.dust, BaseOpt.anchorPos, 0.2, 0.5)
  }

  protected override onFinish(): void {
    const partId = this.partDb?.id
    this.partDb = undefined
    GameGlobal.sendMsg('PAINT_FINISH', partId)
  }

  private praise(place: Point | undefined): void {
    if (!place) return
    const point = { x: GameGlobal.canvasWidth / 2 + place.x, y: GameGlobal.canvasHeight / 2 + place.y }
    mgrAlert.playParticleEffect(PRAISE, point, 1, 0.5)
  }
}
