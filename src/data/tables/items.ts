/** A currency, a part, a pack or an upgradable thing: everything that the bag can hold. */
export interface ItemRow {
  /** Equal to the row's key. */
  id: string
  /** 1 a counted good such as a currency, 2 a part, 3 a pack that unpacks into other items, 4 upgradable. */
  type: number
  /** Of a part: 0 skincare product, 1 outfit part, 2 shoe part. Of an upgradable item: 0 `attr_up_db`, 1 `role_up_db`. */
  subType?: number
  /** Of an outfit part: its part type. Of a skincare product: the step that it belongs to. */
  gid?: number
  /** 1 to 5 stars. */
  quality?: number
  /** Sort key; of a skincare product also how it is obtained: 0 coins, 1 diamonds, 2 rewarded video. */
  order?: number
  icon: string
  /** Shown as it stands. */
  name: string
  /** Text key of the name. */
  tlite?: string
  /** Count in a new save; above 0 it also opens an upgradable item's level track. */
  initCount?: number
  /** At most one is kept, the surplus is sold. */
  autoSell?: boolean
  /** What is paid for a sold unit, and how much. */
  sellItemId?: string
  sellPrice?: number
  /** Switch that every gain activates. */
  switch?: string
  /** Of a pack: the drop that it opens through. */
  wrapId?: string
  /** Of an upgradable item: its level track. */
  baseUp?: string
  /** Models and textures shown when worn. */
  viewList?: string[]
  /** Brush of a skincare product or a painted part. */
  p1?: string
  /** Of a skincare product: its score. Of an outfit part: its first tag, counted from 1, 0 none. */
  num0?: number
  /** Of a skincare product: its price. Of an outfit part: its second tag. */
  num1?: number
  /** Price in the promotion-order game. */
  num2?: number
  /** Tag weights, entry n - 1 for tag n. */
  it?: number[]
  /** Share of the left and the right half that must be painted; 0 right: not completed half by half. */
  checkLeft?: number
  checkRight?: number
}

export interface DropItem {
  id: string
  /** Out of 10000: a chance, or of a type 2 drop the weight. */
  rate: number
  min: number
  max: number
}

/** A reward that is rolled. */
export interface DropRow {
  /** 1 each entry is rolled alone, 2 one entry by weight, 3 entries one after the other. */
  type: number
  items: DropItem[]
  /** Of type 3, after its last entry: 0 ends, 1 starts again, 2 repeats the last entry. */
  loop?: number
  /** The drop gives something only while this switch is open. */
  switchId?: string
}

/** Something that opens by time, after a cool-down or through a goal. */
export interface SwitchRow {
  /** 0 time cycle, 1 cool-down, 2 opened by a goal. */
  type: number
  /** Uses per window; negative: no limit. */
  count: number
  /** Of type 0: "HH:MM" or "HH:MM:YYYY:MM:DD". Of type 2: the goal. */
  params?: string
  /** Hours that the window stays open; 0: no end. */
  duration: number
  /** Of type 0: hours between the starts of two windows. Of type 1: seconds of the cool-down. */
  delta: number
}

/** A count of something that the player does. Each goal belongs to one quest, switch or level track only. */
export interface GoalRow {
  actionId: string
  /** What the action must be done with; empty: anything. */
  targetId?: string
  value: number
  /** "min": done from the value on; "max": done up to the value. */
  type: 'min' | 'max'
  tlite?: string
}

export interface QuestRow {
  id: string
  /** 0 main, 1 2 4 anew each day, 3 10 accepted at the start, 6 repeats, 8 daily quest, 11 colour egg. */
  type: number
  gid?: number
  order: number
  goals: string[]
  switchId?: string
  dropId?: string
  statistics?: number
  /** Points for the goals that count finished quests. */
  completion?: number
  name?: string
  /** For developers; holds the first goal's value as a number. */
  desc?: string
  /** Title, or of a colour egg the text table that holds its clues. */
  tlite?: string
  /** Description with one "%s" for the goal's value. */
  tlite1?: string
  icon?: string
  /** Tutorial that the quest starts, "QUEST_GOTO_IN" for one. */
  guideId?: string
  /** Screen that the quest leads to; 0 none. */
  jump?: number
}

/** A hidden quest; it is found in `quest_db` too, as type 11. */
export interface ColorEggRow extends QuestRow {
  /** Percent chance that a clue shows at its place. */
  colorEggRate: number
  /** Seconds to take the reward after the last clue. */
  colorEggGetTime: number
  /** Pictures of the three clues, below "res/texture/color_eggs/". */
  colorEggImage: string[]
}

/** The rise from one level of a track to the next. */
export interface LevelUpRow {
  reqId1?: string
  reqCnt1?: number
  reqId2?: string
  reqCnt2?: number
  /** Goal needed before the rise. */
  goalId?: string
  /** After this level the next rise comes by itself. */
  autoUp?: boolean
  /** Target of the goal actions LEVEL_UP_KEY and LEVEL_UP_KEY_MAX. */
  commitKey?: string
  dropId?: string
  statistics?: number
}

/** Levels of items; the columns after the common ones belong to the lucky cat. */
export interface AttrUpRow extends LevelUpRow {
  coinPerMin?: number
  catCoinMax?: number
  /** Doll level that the rise needs. */
  roleLvLimit?: number
}

/** Levels of the doll. */
export interface RoleUpRow extends LevelUpRow {
  /** Count to which the daily plays are filled. */
  playMax: number
  /** Full mood. */
  xinQingMax: number
  /** Mood gained by a perfect skincare visit. */
  xinQingAddition: number
  /** Reward of reaching the level. */
  itemId?: string
  itemCount?: number
  /** Coins a second while the player is away. */
  offlineProfit: number
  /** Price of a skincare product at this level, by its item id. */
  [productId: `${number}`]: number
}

/** An item that refills by itself. */
export interface AutoIncreaseRow {
  /** Seconds of a period, and units gained in it. */
  increaseDelta: number
  increaseCount: number
  /** The cap is the count of this item; empty: no cap. */
  maxCheckItemId?: string
}

export interface PayRow {
  /** Shop page: 1 currencies, 2 rare parts, 3 cat shop. */
  gid: number
  order: number
  icon: string
  /** The good is offered while this switch is open. */
  switchId?: string
  /** Product code of a real-money good. */
  payCode?: string
  /** "1003" real money, "1004" a rewarded video, else an item. */
  costItemId: string
  costCount: number
  /** Price that is tried first. */
  firstCostItemId?: string
  firstCostCount?: number
  getItemId?: string
  getCount?: number
  statistics?: number
}

/** Item id and count. */
export type ItemCount = [itemId: string, count: number]

export interface SignRow {
  /** The day's five rewards: signing in, and four that wait for a while. */
  items: ItemCount[]
}

/** A place in the game that may show an advert. */
export interface AdvRow {
  advName: string
  advType: 'video' | 'interstitial' | 'banner' | 'embedded' | 'url'
  advId: string
  /** Name in the statistics; empty: not counted there. */
  tag?: string
  /** List of the remote configuration with the show ratio, and the place in it. */
  copKey?: string
  copIndex?: number
  /** Percent used without a list entry; 0 closes the place. */
  defaultRate: number
  copCdKey?: string
  copCdIndex?: number
  copCountKey?: string
  copCountIndex?: number
  desc?: string
  /** The game's sound is silent meanwhile. */
  pauseSound?: boolean
}

/** A feature switch inside a list of the remote configuration. */
export interface SubCopRow {
  copKey: string
  idx: number
}

export interface FollowRewardRow {
  id: string
  count: number
  icon: string
}

export interface HotActivityRow {
  /** Picture of the button on the main screen. */
  main_icon: string
  texturUrl: string
  texturUrl2?: string
  /** Keys of the name and the line that are written over the banner. */
  tlite?: string
  tlite1?: string
  statisticsId: number
  statisticsId2?: number
  /** Screen that the banner leads to. */
  jumpId: number
  jumpId2?: number
  jumpContext?: unknown
  jumpContext2?: unknown
  /** Question to the role manager that decides on the second set. */
  v2Func?: string
}

export interface GameCfgRow {
  value: string | number
}
