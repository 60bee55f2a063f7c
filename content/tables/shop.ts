import type { FollowRewardRow, ItemRow, PayRow, SwitchRow } from '../../src/data/tables/items'
import type { Keyed } from '../../src/data/tables/index'
import { CAT_GOODS } from './growth'
import { icon } from './paths'
import { partRow, REWARDS } from './rewards'
import { GARMENTS } from './suits'

/** A switch that can be used once in a life: its window never ends, so it is never filled up again. */
const ONCE: SwitchRow = { type: 0, count: 1, params: '00:00', duration: 0, delta: 24 }

export const switch_db: Keyed<SwitchRow> = {
  // A new day, and a new week from Monday on.
  '1': { type: 0, count: 1, params: '00:00', duration: 24, delta: 24 },
  '2': { type: 0, count: 1, params: '00:00:2026:01:05', duration: 168, delta: 168 },
}

/** What the goods below cost unless they are sold for money: the simulated month plays with these prices. */
export const EARNED_PRICES: Record<string, Pick<PayRow, 'costItemId' | 'costCount'>> = {}

/** What can be bought once; every good has a switch of its own. */
function single(id: number, gid: number, order: number, part: ItemRow, costItemId: string, cost: number): PayRow {
  switch_db[id] = ONCE
  EARNED_PRICES[id] = { costItemId, costCount: cost }
  return {
    gid,
    order,
    icon: part.icon,
    switchId: String(id),
    costItemId,
    costCount: cost,
    getItemId: part.id,
    getCount: 1,
  }
}

const heap = (name: string) => `res/ui/pnl_gift/${name}.png`

type Good = [part: ItemRow, costItemId: string, cost: number]
const forDiamonds = (part: ItemRow, place: number): Good => [part, '1000', 30 + 12 * place]

/**
 * The cat sells for coins, and has every rare part of the other shop for diamonds, spread evenly among them. The last
 * good on each of her shelves is a dress, hair or shoes.
 */
function catGoods(): Good[] {
  const spread = (parts: ItemRow[]) => parts.map((part, i) => ({ part, at: (i + 0.9) / parts.length }))
  const small = [...spread(REWARDS.catShop), ...spread(REWARDS.shop)]
    .sort((a, b) => a.at - b.at)
    .map(({ part }) => part)
  const parts = CAT_GOODS.flatMap((count, shelf) => [...small.splice(0, count - 1), partRow(GARMENTS.catShop[shelf]!)])
  const forCoins = parts.filter((part) => !REWARDS.shop.includes(part))
  return parts.map((part) =>
    forCoins.includes(part)
      ? [part, '1001', 300 + 200 * forCoins.indexOf(part)]
      : forDiamonds(part, REWARDS.shop.indexOf(part)),
  )
}

/**
 * The shops, and the gifts that are offered to who lacks coins or diamonds. Nothing costs money: what is not earned by
 * playing is given for a video.
 */
export const pay_db: Keyed<PayRow> = {
  // The gifts, in no shop: a good of the shops may come to cost money, and these stay as they are.
  '101': { gid: 0, order: 1, icon: '', costItemId: '1004', costCount: 1, getItemId: '1000', getCount: 10 },
  '102': { gid: 0, order: 2, icon: '', costItemId: '1000', costCount: 100, getItemId: '1001', getCount: 5400 },
  // The number of coins follows the player's income; what stands here is overwritten.
  '103': { gid: 1, order: 2, icon: heap('coins'), costItemId: '1004', costCount: 1, getItemId: '1001', getCount: 900 },
  '104': {
    gid: 1,
    order: 1,
    icon: heap('diamonds'),
    costItemId: '1004',
    costCount: 1,
    getItemId: '1000',
    getCount: 10,
  },
  '105': {
    gid: 1,
    order: 3,
    icon: heap('coin_chest'),
    costItemId: '1000',
    costCount: 100,
    getItemId: '1001',
    getCount: 5400,
  },
  ...Object.fromEntries(REWARDS.shop.map((part, i) => [200 + i, single(200 + i, 2, i, ...forDiamonds(part, i))])),
  ...Object.fromEntries(catGoods().map((good, i) => [300 + i, single(300 + i, 3, i, ...good)])),
}

export const follow_rewards_db: Keyed<FollowRewardRow> = {
  '1000': { id: '1000', count: 20, icon: icon('diamond') },
  '1001': { id: '1001', count: 2000, icon: icon('coin') },
  '1006': { id: '1006', count: 50, icon: 'res/icon/crystal.png' },
  '1010': { id: '1010', count: 2, icon: icon('ticket') },
  '1014': { id: '1014', count: 3, icon: icon('heart') },
}
