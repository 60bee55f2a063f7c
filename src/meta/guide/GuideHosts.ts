import type { Node, Point } from '../../engine/2d/Node'
import type { RoomHosts } from '../../room/above'

/** What guides ask of the screens that they lead through. All points are points of the stage. */
export interface GuideHosts extends RoomHosts {
  fish: {
    /** Where the finger takes the net. */
    touchPoint(): Point
    centerPoint(): Point
    firstFish(): Node | undefined
  }
  blindBoxShelf: { firstBox(): Point }
  blindBoxOpening: { point(index: number): Point }
  outside: { startButterflies(): void }
  danceBoard: { center(): Point; okButton(): Point }
  studentStage: {
    /** Where the piece in turn lies, or will come to lie. */
    piece(): Point
    /** Where it belongs. */
    center(): Point
  }
  teacherScore: {
    /** The finger slides from 83 px to 183 px right of this point. */
    center(): Point
  }
}
