import type { Node, Point } from '../engine/2d/Node'
import type { PartsMap } from '../data/outfits/partScore'
import type { PvpRow } from '../data/tables/contests'

/** What the tutorial asks of the rooms that it leads through. All points are points of the stage. */
export interface RoomHosts {
  skincare: {
    getBrushPos(): Point
  }
  room: {
    getBrushPos(): Point
  }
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
  /** Tells a running tutorial that the player has done something. */
  sendMsgKey(key: string): void
}

export interface Pvp {
  curLevelDb: PvpRow | undefined
  duanwei: number
  curLevelIdx: number
  myParts: PartsMap | undefined
  startPvp(): void
  /** Photographs both outfits and shows who has won. */
  openResult(onFinish: () => void): void
}

export interface FashionShow {
  setMyParts(parts: PartsMap): void
}

const nothing = (): void => {}

/** What the rooms ask of the floors above them. Tutorial and contests put themselves in when they load. */
export const above: { guide: Guide; pvp?: Pvp; fashionShow?: FashionShow } = {
  guide: {
    dispatchGuide: () => false,
    isRunning: () => false,
    registerGuideNode: nothing,
    unregisterGuideNode: nothing,
    sendMsgKey: nothing,
  },
}
