/*
 * Opens the inside and outside areas and the panels that belong to them, for a player with 100 of
 * ItemId.MOOD. The order panels stand over PanelInside and have orders started first.
 */
import { GameGlobal } from '../../core/GameGlobal'
import { mgrInside } from '../../data/activities/mgrInside'
import { mgrOutside } from '../../data/activities/mgrOutside'
import { ItemId } from '../../data/ids/ItemId'
import { SuitHand } from '../../minigames/inspiration/SuitHand'
import type { Samples } from './Sample'

const player = { items: { [ItemId.MOOD]: 100 } }
/**
 * Has to come before PanelOrder's context, which takes the last of curOrders and asserts that
 * there is one.
 */
const takeOrders = () => mgrInside.startCztg()

export default {
  PanelInside: { player, alone: true },
  PanelOrderList: {
    player,
    over: 'PanelInside',
    prepare: takeOrders,
    context: () => ({ x: GameGlobal.centerX, y: GameGlobal.centerY }),
  },
  PanelOrder: { player, over: 'PanelInside', prepare: takeOrders, context: () => mgrInside.curOrders.at(-1)! },
  PanelOutside: { player, alone: true },
  PanelLingGan: { player, prepare: () => mgrOutside.lingGan.start() },
  PanelSuitSelect: { player, context: () => ({ suits: new SuitHand(true).unusedSuits, replacedValue: 40 }) },
} satisfies Samples
