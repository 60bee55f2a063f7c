import type { Node, Point } from '../engine/2d/Node'
import type { PartsMap } from '../data/outfits/partScore'
import type { PvpRow } from '../data/tables/contests'

/** What the tutorial asks of the rooms that it leads through. All points are points of the stage. */
export interface RoomHosts {
  skincare: Brushing & {
    /** Locks the product, too. */
    lockTouch1(lock: boolean): void
  }
  room: Brushing & {
    /** -1 is the brow on the left of the screen. */
    getBrowPos(side: -1 | 1): Point
    /** No paint right of the screen's middle. */
    lockRight(lock: boolean): void
    /** The tutorial has ended: the tabs show other parts now. */
    resetMenu(): void
  }
}

/** What the finger carries, and where its upper left corner lies as seen from the fingertip. */
export interface Carried extends Point {
  skin: string
  size: number
}

interface Brushing {
  /** The brush or product that is in use now. */
  getCarried(): Carried | undefined
  /** Where the finger takes the resting brush. */
  getBrushPos(): Point
  /** Where the finger belongs for the brush to work at that point. */
  fingerFor(tip: Point): Point
  /** Locks all but the brush. */
  lockTouch(lock: boolean): void
}

/** The tutorial, as far as the rooms deal with it. */
export interface Guide {
  /** Starts what is due at this event; true when something started. */
  dispatchGuide(event: string): boolean
  /** Whether the steps of this event are being taken right now. */
  isRunning(event: string): boolean
  /** Makes a node known to the tutorial, which points at it. */
  registerGuideNode(key: string, node: Node, onlyWhileGuiding?: boolean): void
  unregisterGuideNode(key: string): void
  /** A room answers the tutorial's questions for as long as it is open. */
  setHost<Name extends keyof RoomHosts>(name: Name, owner: { destroyed: boolean }, host: RoomHosts[Name]): void
  /** Tells a running tutorial that the player has done something. */
  sendMsgKey(key: string): void
}

export interface Pvp {
  curLevelDb: PvpRow | undefined
  duanwei: number
  curLevelIdx: number
  myParts: PartsMap | undefined
  /** A ticket has been taken for a game that is not yet decided. */
  readonly isPaidFor: boolean
  startPvp(): void
  /** Photographs both outfits and shows who has won. */
  openResult(onFinish: () => void): void
}

export interface FashionShow {
  setMyParts(parts: PartsMap): void
}

const nothing = (): void => {}

/** What the rooms ask of the floors above them. The start-up connects tutorial and contests. */
export const above: { guide: Guide; pvp: Pvp; fashionShow: FashionShow } = {
  guide: {
    dispatchGuide: () => false,
    isRunning: () => false,
    registerGuideNode: nothing,
    unregisterGuideNode: nothing,
    setHost: nothing,
    sendMsgKey: nothing,
  },
  pvp: {
    curLevelDb: undefined,
    duanwei: 0,
    curLevelIdx: 0,
    myParts: undefined,
    isPaidFor: false,
    startPvp: nothing,
    openResult: nothing,
  },
  fashionShow: { setMyParts: nothing },
}
