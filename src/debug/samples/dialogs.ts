/*
 * Feeds the common dialogs with texts, an item and callbacks that do nothing.
 */
import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../../data/config/db'
import { ItemId } from '../../data/ids/ItemId'
import { owed } from '../../data/progress/owed'
import type { Samples } from './Sample'

const coins = { itemId: ItemId.COIN, count: 1200 }
/**
 * As a function it reads the text at opening, not when the module loads.
 */
const question = () => ({ desc: mgrI18n.getText('panelItemGet.7'), cancel() {}, close() {} })
const offer = () => {
  const completeAll = mgrI18n.getText('mgrOutside.2')
  // The spread comes first, so that this desc replaces the one from question.
  return { ...question(), desc: mgrI18n.getText('mgrOutside.3'), costText: completeAll, advText: completeAll }
}

export default {
  PanelDialog: { context: question },
  PanelAdvDialog: { context: question },
  PanelAdvCostDialog: { context: offer },
  PanelReconnectDialog: {},
  PanelWaitTime: { context: () => 60 },
  PanelItemGet: { context: () => ({ item: coins, bAdv: true }) },
  PanelOverCommon: { context: () => ({ score: 120, items: owed.note(coins) }) },
  PanelPartInfo: { context: () => ({ partId: db.get_suit_db('5')!.parts[1]! }) },
} satisfies Samples
