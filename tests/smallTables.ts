import type { TableSet } from '../src/data/tables/index'

type Loose<Table> = { [name in keyof Table]?: unknown }

const currency = (id: string, initCount = 0, more: object = {}) => ({
  id,
  type: 1,
  icon: '',
  name: id,
  initCount,
  ...more,
})
const part = (id: string, gid: number, more: object = {}) => ({
  id,
  type: 2,
  subType: 1,
  gid,
  icon: '',
  name: id,
  ...more,
})
const quest = (id: string, type: number, goals: string[], more: object = {}) => ({
  id,
  type,
  order: Number(id),
  goals,
  ...more,
})
const level = (reqCnt1: number, more: object = {}) => ({
  reqId1: '1005',
  reqCnt1,
  playMax: 20,
  xinQingMax: 15,
  offlineProfit: 2,
  ...more,
})

/** A game in miniature: enough rows for the rules of the player's progress, few enough to know them all. */
export const smallTables = {
  item_db: Object.fromEntries(
    [
      currency('1000', 5),
      currency('1001', 100),
      currency('1005'),
      currency('1010'),
      currency('1014'),
      currency('1020'),
      currency('1022'),
      currency('1024'),
      currency('1025'),
      currency('cat_exp'),
      currency('like_max', 5),
      part('p0', 0, { initCount: 1 }),
      part('p1', 1, { autoSell: true, sellItemId: '1001', sellPrice: 50 }),
      part('p2', 2),
      { id: 'box', type: 3, icon: '', name: 'box', wrapId: 'box' },
      { id: 'box_of_boxes', type: 3, icon: '', name: 'boxes', wrapId: 'boxes' },
      { id: 'role_level', type: 4, subType: 1, icon: '', name: 'level', initCount: 1, baseUp: 'doll' },
      { id: 'cat', type: 4, subType: 0, icon: '', name: 'cat', initCount: 1, baseUp: 'cat' },
    ].map((row) => [row.id, row]),
  ),
  drop_db: {
    box: {
      type: 1,
      items: [
        { id: '1001', rate: 10000, min: 10, max: 10 },
        { id: '1000', rate: 0, min: 1, max: 1 },
      ],
    },
    boxes: { type: 1, items: [{ id: 'box', rate: 10000, min: 3, max: 3 }] },
    reward: { type: 1, items: [{ id: '1000', rate: 10000, min: 2, max: 2 }] },
    lottery: { type: 3, loop: 0, items: ['1001', '1000', 'p2'].map((id) => ({ id, rate: 0, min: 1, max: 1 })) },
  },
  switch_db: {
    1: { type: 0, count: 1, params: '05:00', duration: 24, delta: 24 },
    2: { type: 0, count: 1, params: '05:00:2024:01:01', duration: 168, delta: 168 },
    rest: { type: 1, count: 2, duration: 0, delta: 60 },
    apples: { type: 2, count: -1, params: 'g_open', duration: 0, delta: 0 },
  },
  goal_db: {
    g_coins: { actionId: 'ITEM_GET', targetId: '1001', value: 100, type: 'min' },
    g_spend: { actionId: 'ITEM_USE', targetId: '1001', value: 50, type: 'min' },
    g_daily: { actionId: 'ITEM_GET', targetId: '1000', value: 1, type: 'min' },
    g_open: { actionId: 'QUEST_FINISH_COUNT', targetId: '0', value: 1, type: 'min' },
    ...Object.fromEntries(
      [1, 2, 3, 4, 5, 6, 7].map((n) => [`g_d${n}`, { actionId: 'SKINCARE', targetId: '', value: n, type: 'min' }]),
    ),
  },
  quest_db: {
    10: quest('10', 0, ['g_coins', 'g_spend'], { dropId: 'reward' }),
    20: quest('20', 1, ['g_daily'], { dropId: 'reward' }),
    ...Object.fromEntries(
      [1, 2, 3, 4, 5, 6, 7].map((n) => [80 + n, quest(`${80 + n}`, 8, [`g_d${n}`], { gid: n < 5 ? 1 : 2 })]),
    ),
  },
  color_egg_db: {},
  shoe_part_db: {},
  role_up_db: {
    doll: [
      { playMax: 10, xinQingMax: 15, offlineProfit: 1 },
      level(10),
      level(20, { itemId: '1000', itemCount: 7, offlineProfit: 3 }),
      level(30, { itemId: '1000', itemCount: 9 }),
    ],
  },
  attr_up_db: {
    cat: [
      { coinPerMin: 0, catCoinMax: 0 },
      { reqId1: 'cat_exp', reqCnt1: 1, reqId2: '1001', reqCnt2: 100, coinPerMin: 30, catCoinMax: 600 },
      { reqId1: 'cat_exp', reqCnt1: 2, coinPerMin: 60, catCoinMax: 900 },
      {},
    ],
  },
  auto_increase_db: { 1014: { increaseDelta: 600, increaseCount: 1, maxCheckItemId: 'like_max' } },
  pay_db: {
    diamonds: {
      gid: 1,
      order: 2,
      icon: '',
      costItemId: '1003',
      costCount: 6,
      payCode: '7',
      getItemId: '1000',
      getCount: 60,
    },
    box: {
      gid: 1,
      order: 1,
      icon: '',
      switchId: 'rest',
      costItemId: '1001',
      costCount: 30,
      getItemId: 'box',
      getCount: 1,
    },
  },
  sign_db: Array.from({ length: 7 }, (_, day) => ({ items: [1, 2, 3, 4, 5].map((n) => ['1000', day * 10 + n]) })),
  part_type_db: {
    0: { name: '', icon: '', cameraIdx: 0, defaultPartId: 'p0' },
    1: { name: '', icon: '', cameraIdx: 0 },
  },
  suit_db: { 5: { id: '5', name: '', gid: 0, parts: ['p1', 'p2'], lotteryParts: [], prices: [], diamondCount: 20 } },
  manicure_stage_db: { 1: { id: '1' } },
  level_db: [0, 0, 1, 1, 1].map((gid) => ({ gid, switchId: '', score: 10 })),
} satisfies Loose<TableSet> as unknown as TableSet
