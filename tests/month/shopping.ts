import { game_cnf } from '../../src/data/config/game_cnf'
import { GameGoalAction as Do } from '../../src/data/ids/GameGoalAction'
import { ItemId } from '../../src/data/ids/ItemId'
import { PayId } from '../../src/data/ids/PayId'
import { isForMoney } from '../../src/data/progress/PayManager'
import type { Pastime } from './pastimes'
import type { Game } from './wakeGame'

const CAT_SHOP = 3
const TIME = { fish: 30, purchase: 10 }

const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0)
const openSuits = ({ mgrDream }: Game) =>
  mgrDream
    .getAllRole()
    .flatMap((role) => mgrDream.suitsOf(role))
    .filter((suit) => mgrDream.canGetPart(suit))
const priceOfGoods = ({ db, mPay }: Game, goods: string[], money: string) =>
  sum(
    goods
      .filter((id) => mPay.getActive(id))
      .map((id) => db.get_pay_db(id)!)
      .map((good) => (good.costItemId === money ? good.costCount : 0)),
  )

/** What the parts that are still for sale cost beyond what she has. */
export function lacking(game: Game, money: string): number {
  const { db, mItem, mPay, mgrDream } = game
  const fish = openSuits(game).flatMap((id) => {
    const { prices, lotteryParts } = db.get_suit_db(id)!
    return prices.slice(mgrDream.hasPartCount(id), lotteryParts.length)
  })
  const price = priceOfGoods(game, mPay.getAllPays(CAT_SHOP), money) + (money === ItemId.COIN ? sum(fish) : 0)
  return price - mItem.getItemCount(money)
}

/** She goes where the next fish is cheapest. */
export const scoopFish: Pastime = (child) => {
  const { mGoal, mItem, mgrDream } = child.game
  const [suit] = openSuits(child.game).sort((a, b) => mgrDream.getNextPrice(a) - mgrDream.getNextPrice(b))
  if (!suit || !mItem.subItem(ItemId.COIN, mgrDream.getNextPrice(suit))) return false
  child.spend(TIME.fish)
  mGoal.commit(Do.GET_FISH)
  child.receive({ itemId: mgrDream.randomNextPart(suit)!, count: 1 })
  return true
}

/** Her parents pay at once for what costs money. */
export const buyFromCat: Pastime = (child) => {
  const { db, mGoal, mPay, mgrCat } = child.game
  if (!mgrCat.limitLevel && mgrCat.lvup()) child.spend(TIME.purchase)
  const good = mgrCat.getPays().find((id) => mPay.getActive(id) && mPay.isCostEnough(id))
  if (!good) return false
  child.spend(TIME.purchase)
  mPay.buyGoods(good, (_, items) => child.show(items), undefined, isForMoney(db.get_pay_db(good)!))
  mGoal.commit(Do.BUY_CAT_SHOP)
  mgrCat.addExp()
  return true
}

/** The gift to which a lack of coins leads: for diamonds that the cat's shelf doesn't ask for, else for a film. */
export const getMoreCoins: Pastime = (child) => {
  const { db, mItem, mgrCat, mgrOffline } = child.game
  const price = db.get_pay_db(PayId.COIN_GIFT)!.costCount
  const saved = priceOfGoods(child.game, mgrCat.getPays(), ItemId.DIAMOND)
  if (!mItem.enoughItem(ItemId.DIAMOND, 2 * price + saved)) return child.watchForCoins('shop_item')
  mItem.subItem(ItemId.DIAMOND, price)
  child.receive({ itemId: ItemId.COIN, count: mgrOffline.incomeOf(game_cnf.diamond_coin_time) })
  return true
}
