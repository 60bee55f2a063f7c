import { db } from '../../../src/data/config/db'
import { mgrDream } from '../../../src/minigames/dream/mgrDream'

/** Runs in the page: of all memories only that of this suit is new to her. */
export function knowAllMemoriesBut(suitId: string): void {
  for (const [id, { talkId }] of Object.entries(db.get_suit_db_map()!))
    if (talkId && id !== suitId) mgrDream.WatchStory(talkId)
}
