import { GameGoalAction as Do } from '../../src/data/ids/GameGoalAction'
import { ItemId } from '../../src/data/ids/ItemId'
import type { PlayGame } from '../../src/data/activities/PlayGame'
import type { StyleTarget } from '../../src/data/tables/contests'
import { levelRewards } from '../../src/meta/level/levelRewards'
import { chance, pick } from './Child'
import type { Child } from './Child'
import type { Game } from './wakeGame'

/** Does with the managers what the activity's screens do, in the time that it takes; false when she cannot do it now. */
export type Pastime = (child: Child) => boolean

/** Seconds from the main screen and back, without films and reward dialogs. */
const TIME = { order: 100, contest: 80, skincare: 90, game: 45, promotion: 75, box: 20, vote: 8, lesson: 50, dance: 60 }
/** Share of her choices and taps that are the best ones. */
const SKILL = 0.8
const TRIAL_PARTS = 3
/** Who dresses as she likes changes five or six things, mostly in the first tabs. */
const changeOf = (type: number) => (type < 6 ? 0.6 : 0.25)
/** In so many tabs her doll wears the finest at home, and one that is dressed up with love. */
const [USUAL, DRESSED_UP] = [0.4, 2 / 3]
/** She looks no further than a tab's first parts: beside those for films there is room for two, at home for three. */
const [FIRST_PARTS, FINEST_PARTS] = [2, 3]
const [MATCH_TICKET, VOTES] = ['1011', '1014']

const times = <Result>(count: number, act: () => Result) => Array.from({ length: count }, act)

/** What she dresses for: only a customer comes in clothes of her own. */
type Wish = StyleTarget & { parts?: string[] }

/** The room's tabs: all their parts and those that she owns, with the best for the wish first. */
function openTabs({ db, mItem, mgrPart }: Game, wish: StyleTarget) {
  const worth = (id: string) => mgrPart.calcPartScore(id, wish)
  const parts = Object.values(db.get_item_db_map()!).filter(({ type, subType }) => type === 2 && subType === 1)
  return [...new Set(parts.map(({ gid }) => gid!))].map((type) => {
    const all = parts.flatMap(({ id, gid }) => (gid === type ? [id] : [])).sort((a, b) => worth(b) - worth(a))
    return { type, all, owned: all.filter((id) => mItem.isOwned(id)) }
  })
}
type Tabs = ReturnType<typeof openTabs>

/** What may end up in a tab, and how likely. */
type Choice = [part: string | undefined, chance: number]

const change = (before: Choice[], parts: string[], likely: number): Choice[] => [
  ...before.map(([part, chance]): Choice => [part, chance * (1 - likely)]),
  ...parts.map((part): Choice => [part, likely / parts.length]),
]

/** The outfits in which the room may open: her doll has put on some of her finest at home. */
function comeAsSheIs({ db, mgrPart }: Game, tabs: Tabs, { parts }: Wish, finery = USUAL): Choice[][] {
  if (parts) {
    const worn = mgrPart.checkDefaultParts(Object.fromEntries(parts.map((id) => [id, id])))
    return tabs.map(({ type }) => [[worn[type], 1]])
  }
  const row = (id: string) => db.get_item_db(id)!
  return tabs.map(({ type, owned }) => {
    const finest = [...owned].sort((a, b) => row(b).quality! - row(a).quality! || row(a).order! - row(b).order!)
    return change([[mgrPart.partsWear[type], 1]], finest.slice(0, FINEST_PARTS), finery)
  })
}

const dressAsSheLikes = (game: Game, tabs: Tabs, wish: Wish) =>
  comeAsSheIs(game, tabs, wish).map((before, i) => {
    const { type, owned } = tabs[i]!
    return change(before, owned.slice(0, FIRST_PARTS), changeOf(type))
  })

/** Parts may have fractions of a point. */
const tenths = (points: number) => Math.round(10 * points)

/** How many of a hundred outfits would do, counted over all that may come of the choices. */
function countWins({ mgrPart }: Game, tabs: Choice[][], wish: Wish): number {
  let shares = [100]
  for (const choices of tabs) {
    const next: number[] = []
    for (const [part, chance] of choices) {
      const more = part ? tenths(mgrPart.calcPartScore(part, wish)) : 0
      shares.forEach((share, sum) => (next[sum + more] = (next[sum + more] ?? 0) + share * chance))
    }
    shares = next
  }
  return shares.slice(tenths(wish.score)).reduce((wins, share) => wins + share, 0)
}

/** Percent of these wishes that she would meet: dressed as she likes, or unchanged with a doll who is dressed up. */
export function chanceOf(game: Game, wishes: Wish[], how: 'as she likes' | 'unchanged'): number {
  const wins = wishes.map((wish) => {
    const tabs = openTabs(game, wish)
    const outfit = how === 'unchanged' ? comeAsSheIs(game, tabs, wish, DRESSED_UP) : dressAsSheLikes(game, tabs, wish)
    return countWins(game, outfit, wish)
  })
  return Math.round(wins.reduce((sum, chance) => sum + chance, 0) / wishes.length)
}

function draw(choices: Choice[]): string | undefined {
  let dice = Math.random()
  return choices.find(([, chance]) => (dice -= chance) < 0)?.[0]
}

/** In each tab she takes the best that she owns, or the next best; while that falls short, films lend her parts. */
function dressWithCare(child: Child, all: Tabs, wish: StyleTarget): string[] {
  const { mgrPart } = child.game
  const worth = (id: string) => mgrPart.calcPartScore(id, wish)
  const tabs = all.map(({ all: [best], owned }) => ({ best: best!, worn: owned[chance(SKILL) ? 0 : 1]! }))
  const outfit = () => tabs.map(({ worn }) => worn)
  tabs.sort((a, b) => worth(b.best) - worth(b.worn) - (worth(a.best) - worth(a.worn)))
  for (const tab of tabs.slice(0, TRIAL_PARTS)) {
    if (!mgrPart.calcLevelScore(outfit(), wish).suc && child.watch('try_part')) tab.worn = tab.best
  }
  return outfit()
}

function dressFor(child: Child, wish: Wish): string[] {
  const tabs = openTabs(child.game, wish)
  if (child.dressesWithCare) return dressWithCare(child, tabs, wish)
  return dressAsSheLikes(child.game, tabs, wish).flatMap((choices) => draw(choices) ?? [])
}

export const helpCustomer: Pastime = (child) => {
  const { mItem, mgrLevel, mgrPart } = child.game
  if (mgrLevel.getLastLevelData()!.bPass || !mItem.subItem(ItemId.ENTRUST_TICKET, 1)) return false
  mgrLevel.startLevel(mgrLevel.getLastLevel())
  const order = mgrLevel.curLevelDb!
  child.spend(TIME.order)
  const { suc } = mgrPart.calcLevelScore(dressFor(child, order), order)
  mgrLevel.endLevel(suc)
  child.receive(levelRewards(order, suc, false))
  return true
}

export const compete: Pastime = (child) => {
  const { mItem, mGoal, mgrPvp, mgrPart } = child.game
  if (!mItem.subItem(MATCH_TICKET, 1)) return false
  const round = mgrPvp.curLevelDb!
  child.spend(TIME.contest)
  mgrPvp.setOpenScore(mgrPart.calcLevelScore(dressFor(child, round), round).totalScore)
  mGoal.commit(Do.PVP_FINISH)
  mgrPvp.decideOpenGame()
  child.spend(5)
  for (const itemId of mgrPvp.allPvpPartAward) if (mgrPvp.canReceive(itemId)) child.receive({ itemId, count: 1 })
  return true
}

/** With the products for coins, now and then with one for diamonds. */
export const careForSkin: Pastime = (child) => {
  const { mItem, mgrSkincare } = child.game
  if (mgrSkincare.isXinQingFull) return false
  mgrSkincare.startSkincare()
  for (const step of [0, 1, 2, 3, 4, 5, 6, 7, 8] as const) {
    const [forCoins, forDiamonds] = mgrSkincare.getProducts(step)
    const [product, money] = chance(0.3) ? [forDiamonds, ItemId.DIAMOND] : [forCoins, ItemId.COIN]
    if (!product) mgrSkincare.skincareScore += 20
    else if (mItem.subItem(money, mgrSkincare.getItemPrice(product.id))) mgrSkincare.finishOpt(product.id)
  }
  child.spend(TIME.skincare)
  mgrSkincare.finishSkincare(false)
  return true
}

function smallGame(
  seconds: number,
  gameOf: (game: Child['game']) => PlayGame<any>,
  play: (game: Child['game']) => void,
): Pastime {
  return (child) => {
    const game = gameOf(child.game)
    if (child.game.mItem.getItemCount(ItemId.MOOD) < 10) return careForSkin(child)
    child.spend(Math.max(0, game.leftTime) + seconds)
    play(child.game)
    const { items } = game.finish(false)
    items.pay()
    child.show(items.items)
    return true
  }
}

/** By the names under which quests ask for them. */
export const SMALL_GAMES: Record<string, Pastime> = {
  laji: smallGame(
    TIME.game,
    ({ mgrOutside }) => mgrOutside.laJi,
    ({ mgrOutside }) => {
      mgrOutside.laJi.start()
      for (const piece of mgrOutside.createLaJi()) if (chance(0.9)) mgrOutside.addLajiScore(piece)
    },
  ),
  linggan: smallGame(
    TIME.game,
    ({ mgrOutside }) => mgrOutside.lingGan,
    ({ mgrOutside }) => {
      mgrOutside.lingGan.start()
      times(mgrOutside.lingGan.level.butterflyCount, () => chance(0.9) && mgrOutside.addButterflyScore())
      mgrOutside.addCardScore(SKILL * mgrOutside.lingGan.level.score)
    },
  ),
  paishou: smallGame(
    TIME.game,
    ({ mgrInside }) => mgrInside.paiShou,
    ({ mgrInside }) => {
      mgrInside.paiShou.start()
      times(mgrInside.paiShou.level.paiShouCount, () => mgrInside.addPaiShouScore(chance(SKILL) ? 0.5 : 0.9))
    },
  ),
  cztg: smallGame(
    TIME.promotion,
    ({ mgrInside }) => mgrInside.cztg,
    ({ mgrInside }) => {
      mgrInside.startCztg()
      for (const order of mgrInside.curOrders) mgrInside.finishOrder(order, chance(SKILL) ? 5 : 4)
    },
  ),
}

export const playAnyGame: Pastime = (child) => pick(Object.values(SMALL_GAMES))(child)

export const openBox: Pastime = (child) => {
  const { mGoal, mgrMangHe } = child.game
  const prize = mgrMangHe.getRandomItem()
  if (!prize || (mgrMangHe.count > 0 && !child.watch(mgrMangHe.ADVERT))) return false
  child.spend(TIME.box)
  mgrMangHe.openIndex(mgrMangHe.count + 1)
  mGoal.commit(Do.OPEN_BOX)
  child.receive(prize)
  return true
}

/** Until her votes are gone. */
export const vote: Pastime = (child) => {
  const { mItem, mgrSzz } = child.game
  if (!mItem.isOwned(VOTES)) return false
  while (mItem.subItem(VOTES, 1)) {
    child.spend(TIME.vote)
    mgrSzz.addLike()
    child.receive(mgrSzz.makeLottery() ?? [])
  }
  return true
}

export const teach: Pastime = (child) => {
  const { mDrop, mGoal, mgrClassRoom } = child.game
  const seat = mgrClassRoom.getOperateSeatIdx()
  if (seat === null) return false
  child.spend(TIME.lesson)
  mGoal.commit(Do.CLASS_TEACHER)
  mgrClassRoom.setStudentLeave(seat)
  child.receive(mDrop.makeDrop('30'))
  return true
}

export const dance: Pastime = (child) =>
  child.watch('draw_dance', () => {
    child.spend(TIME.dance)
    child.game.mGoal.commit(Do.PLAY_DANCE)
    child.show(child.game.mItem.addWrapItemToList('1032', 1))
  })

export const crackEgg: Pastime = (child) => {
  const { mgrEgg, mgrGift } = child.game
  if (!mgrGift.isDue) return false
  child.spend(20)
  child.receive(mgrEgg.openEgg())
  mgrGift.giftFinish()
  return true
}

/** Nails, the partner test, the destiny test, the shoe, a story or dressing up: they take time and pay nothing. */
export const playForFun: Pastime = (child) => {
  child.spend(90)
  return true
}
