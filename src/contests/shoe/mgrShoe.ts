import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { ResLoader } from '../../core/loading/ResLoader'
import { MgrBase } from '../../core/MgrBase'
import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../../data/config/db'
import { mgrRole } from '../../data/role/mgrRole'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { drawOffers, SHOE_CONTRACT, type ShoeStep } from './shoeRules'

const RECORD_KEY = 'shoe_data'
/** Plus the number of pieces owned. */
const PIECE_EVENT = 2616

interface ShoeData {
  pieces: (boolean | null)[]
  /** A paid try fits, and its piece has not been given yet. */
  pieceOwed?: true
}

/** The four pieces of the princess's picture, which fitting shoes earn. */
export class mgrShoe extends MgrBase {
  static readonly totalPieceCount = 4
  private static data: ShoeData = { pieces: [] }

  static override onload(): void {
    this.data = { pieces: [], ...FileRecord.getData<ShoeData>(RECORD_KEY) }
  }

  static override start(): void {
    this.payOwedPiece()
  }

  static saveData(): void {
    FileRecord.setData(RECORD_KEY, this.data)
  }

  static randomShoeSuits(): Record<ShoeStep, string[]> {
    return drawOffers(Object.keys(db.get_shoe_suit_db_map() ?? {}))
  }

  /** Loads the views of shoe parts behind the spinner. */
  static openWaitRes(partIds: readonly string[], onLoaded: () => void): void {
    const files = new ResLoader('mgrShoe')
    for (const view of partIds.flatMap((id) => db.get_shoe_part_db(id)?.viewList ?? [])) {
      if (view.endsWith('.png')) files.addImage(view)
      else if (view) files.addBuffer(db.get_spine_db(view)?.skeletonData)
    }
    mgrAlert.openWait(files, onLoaded)
  }

  /** Without a number: whether all are owned. */
  static checkPieceUnlock(pieceIdx?: number): boolean {
    return pieceIdx === undefined ? this.ownedCount >= this.totalPieceCount : this.data.pieces[pieceIdx] === true
  }

  /** The number of the new piece; -1 when none is missing. */
  static randomAddPiece(): number {
    const { totalPieceCount: total } = this
    const start = MathUtil.random(total)
    const piece = Array.from({ length: total }, (_, i) => (i + start) % total).find((k) => !this.checkPieceUnlock(k))
    if (piece === undefined) return -1
    this.data.pieces[piece] = true
    delete this.data.pieceOwed
    this.saveData()
    mgrStatistics.statisCommonEvent(PIECE_EVENT + this.ownedCount)
    if (this.checkPieceUnlock() && !mgrRole.isContractUnlock(SHOE_CONTRACT)) mgrRole.contractUnlock(SHOE_CONTRACT)
    GameGlobal.sendMsg('UNLOCK_SHOE_PIECES')
    return piece
  }

  /** The show between payment and piece takes seconds; a player who leaves meanwhile still gets it. */
  static owePiece(): void {
    if (this.checkPieceUnlock()) return
    this.data.pieceOwed = true
    this.saveData()
  }

  static payOwedPiece(): void {
    if (this.data.pieceOwed) this.randomAddPiece()
  }

  private static get ownedCount(): number {
    return this.data.pieces.filter(Boolean).length
  }
}
