/*
 * Opens the three fishing panels on one suit, whose id is their context. The player's items and
 * the emptied parts are set up before the panel opens.
 */
import type { Samples } from './Sample'
import { db } from '../../data/config/db'
import { DataManagerHub } from '../../data/progress/DataManagerHub'

const SUIT = '5'
const forest = {
  player: { items: { '1001': 5000 } },
  // There must be something left to catch.
  prepare: () => db.get_suit_db(SUIT)!.parts.forEach((id) => DataManagerHub.mItem.setItem(id, 0)),
  context: () => SUIT,
}

export default {
  PanelDream: {},
  PanelFishGame: forest,
  PanelFishGet: { ...forest, over: 'PanelFishGame' },
  PanelFishShow: { ...forest, bestAfter: 1.5 },
} satisfies Samples
