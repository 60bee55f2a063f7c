import type { Outfit } from '../../data/outfits/partScore'
import type { RoomType } from '../../data/ids/RoomType'

/** What the dress-up room is opened for, and with which outfit. */
export interface RoomContext {
  type: RoomType
  parts: Outfit
  data?: unknown
}
