import type { Node } from '../../../engine/2d/Node'
import { isWaiting, mgrClassRoom, SEATS } from '../mgrClassRoom'
import { StudentItem } from '../students/StudentItem'

/** The one seat that is reached from the right. */
const FROM_RIGHT = 1

/** The figures in the class room's seats: they walk in when their student has arrived, and out when she is done. */
export class Seats {
  readonly students: (StudentItem | undefined)[] = []
  private readonly places: readonly Node[]
  /** By seat: what follows when the figure is out. */
  private readonly leaving = new Map<number, () => void>()

  constructor(places: readonly Node[]) {
    this.places = places
    mgrClassRoom.seeOff()
  }

  get isAnybodyLeaving(): boolean {
    return this.leaving.size > 0
  }

  refresh(): void {
    for (const seatIdx of SEATS) {
      if (this.leaving.has(seatIdx)) continue
      const seat = mgrClassRoom.getSeatDatas()[seatIdx]
      const roleId = isWaiting(seat) ? undefined : seat?.roleId
      if (this.students[seatIdx]?.roleId === roleId) continue
      this.clear(seatIdx)
      if (roleId === undefined) continue
      const student = (this.students[seatIdx] = StudentItem.at(this.places[seatIdx]!, { roleId }))
      student.setFlip(seatIdx === FROM_RIGHT ? -1 : 1)
      student.moveToSeat()
    }
  }

  /** Her seat is free when she is out, unless somebody was summoned into it meanwhile. */
  leaveHappy(seatIdx: number): void {
    const seat = mgrClassRoom.getSeatDatas()[seatIdx]
    this.walkOut(seatIdx, 'happy', () => {
      if (mgrClassRoom.getSeatDatas()[seatIdx] === seat) mgrClassRoom.setStudentLeave(seatIdx)
    })
  }

  leaveAndReplace(seatIdx: number): void {
    this.walkOut(seatIdx, 'walk', () => {})
  }

  private walkOut(seatIdx: number, move: 'happy' | 'walk', then: () => void): void {
    if (this.leaving.has(seatIdx)) return
    const student = this.students[seatIdx]
    if (!student) return then()
    this.leaving.set(seatIdx, then)
    student.leaveSeat(move, () => this.clear(seatIdx))
  }

  private clear(seatIdx: number): void {
    this.leaving.get(seatIdx)?.()
    this.leaving.delete(seatIdx)
    this.students[seatIdx]?.dispose()
    this.students[seatIdx] = undefined
  }

  /** Who was on her way out has left. */
  dispose(): void {
    for (const seatIdx of SEATS) this.clear(seatIdx)
  }
}
