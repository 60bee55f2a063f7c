/*
 * Holds samples for shops, quests, role tests, suits and video ranks. The suit panels work on the
 * first suit, which completeSuit fills up beforehand; the helpers are functions, so the tables are
 * read at opening and not while the module loads.
 */
import { db } from '../../data/config/db'
import { cop } from '../../data/config/cop'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { mgrSuit } from '../../data/outfits/mgrSuit'
import type { Samples } from './Sample'

const firstSuit = () => mgrSuit.getAllSuits(0)[0]!
/**
 * Parts that are owned already are skipped, so opening several suit panels does not raise their
 * counts.
 */
function completeSuit(): void {
  for (const part of db.get_suit_db(firstSuit())!.parts)
    if (!DataManagerHub.mItem.isOwned(part)) DataManagerHub.mItem.addItem(part, 1)
}
/**
 * Entry 2 of role_level; both panels that use it also ask for a player of level 2.
 */
const levelReward = () => ({ itemId: db.get_role_up_db_map()!.role_level![2]!.itemId!, count: 1 })
/**
 * Takes the first row with contractIdx 7, and the assertion needs one to exist.
 */
const dreamer = () => Object.values(db.get_role_test_map()!).find((row) => row.contractIdx === 7)!

export default {
  PanelCat: {},
  PanelCatLvup: { over: 'PanelShopLvup' },
  PanelQuest: {},
  PanelQuestGift: { over: 'PanelQuest' },
  PanelShop: {},
  PanelShopLvup: {},
  PanelSign: {},

  PanelRoleLvupShow: { player: { level: 2 }, context: levelReward },
  PanelRoleLvup: { player: { level: 2 }, context: levelReward },

  PanelRoleTest: { alone: true },
  PanelRoleTestOver: { alone: true, context: () => ({ roleTestData: dreamer() }) },
  PanelRolePreDestination: { over: 'PanelRoleTest' },

  PanelSuit: { prepare: completeSuit },
  PanelSuitDetail: { prepare: completeSuit, context: () => ({ suitIdOrParts: firstSuit() }) },
  PanelSuitAward: { prepare: completeSuit, context: firstSuit },
  PanelSuitList: { prepare: completeSuit, context: () => 0 },

  PanelRankVideo: {},
  PanelVideoRankShare: {},
  PanelVideoRankTips: {},
  PanelVideoRankTipsRemote: { prepare: () => void (cop.get_rank_tip_url = 'res/ui/bg/over_bg.jpg') },
  PanelVideoShareReward: {},
} satisfies Samples
