import { game_cnf } from '../../src/data/config/game_cnf'
import { ItemId } from '../../src/data/ids/ItemId'
import type { ItemChangeEvent, ItemCount } from '../../src/data/progress/ItemManager'
import type { Game } from './wakeGame'

/** Seconds. */
const [FILM, DIALOG, LEVEL_UP_SHOW] = [30, 3, 8]
/** She says yes to one in so many offers of more coins under a reward. */
const TEMPTED = 2

export interface Habits {
  watchesFilms: boolean
  dressesWithCare: boolean
}

/** What has come of her playing, counted from the day's start. */
export interface Tally {
  coins: number
  coinsByFilm: number
  diamonds: number
  parts: number
  dialogs: number
  films: number
  /** Rewards that were of no use: parts that she had, packs that stayed shut. */
  duds: string[]
}

export const chance = (share: number): boolean => Math.random() < share
export const pick = <Entry>(list: readonly Entry[]): Entry => list[Math.floor(Math.random() * list.length)]!

/** One day's sitting: her time, the films that she watches, the dialogs that she taps away, and what she gets. */
export class Child {
  readonly game: Game
  private readonly watchesFilms: boolean
  readonly dressesWithCare: boolean
  readonly tally: Tally = { coins: 0, coinsByFilm: 0, diamonds: 0, parts: 0, dialogs: 0, films: 0, duds: [] }
  afterTenMinutes: Tally | undefined
  /** Quests of the bar that waited for another day or for a film. */
  readonly stuckOn = new Set<string>()
  /** Seconds that each quest has held the bar. */
  readonly barTimes: Record<string, number> = {}
  seconds = 0
  private doneToday = new Map<string, number>()
  private waitingDialogs = 0
  private waitingLevelUps = 0

  constructor(game: Game, { watchesFilms, dressesWithCare }: Habits) {
    this.game = game
    this.watchesFilms = watchesFilms
    this.dressesWithCare = dressesWithCare
    const { screens, MsgHandler } = game
    screens.alertItems = screens.alertSingleItem = (items) => this.show(items)
    screens.addAndAlert = screens.addAndAlertItems = (items: ItemCount | ItemCount[]) => this.receive(items)
    screens.openLevelUpShow = () => this.waitingLevelUps++
    const messages = new MsgHandler()
    messages.registerListeners({ ITEM_CHANGE: (event) => this.count(event) })
    messages.startProcMsg()
  }

  spend(seconds: number): void {
    if (this.seconds + seconds > 600) this.afterTenMinutes ??= structuredClone(this.tally)
    this.seconds += seconds
    this.game.wait(seconds)
  }

  /** True for the first so many times of a day that she thinks of it. */
  feelsLike(what: string, times = 1): boolean {
    const count = this.doneToday.get(what) ?? 0
    this.doneToday.set(what, count + 1)
    return count < times
  }

  /** False when the game has no such film for her now, or she watches none. Coins that `reward` brings count as the film's. */
  watch(advName: string, reward?: () => void): boolean {
    if (!this.watchesFilms || !this.game.mgrAdv.getActive(advName)) return false
    this.spend(FILM)
    this.game.mgrAdv.onAdvSuc({ advName, params: null })
    this.tally.films++
    const before = this.tally.coins
    reward?.()
    this.tally.coinsByFilm += this.tally.coins - before
    return true
  }

  receive(items: ItemCount | readonly ItemCount[]): void {
    for (const { itemId, count } of [items].flat()) this.game.mItem.addItem(itemId, count)
    this.show(items)
  }

  /** Every item takes a dialog of its own. */
  show(items: ItemCount | readonly ItemCount[] = []): void {
    this.waitingDialogs += [items].flat().length
  }

  tapDialogsAway(): void {
    for (; this.waitingLevelUps > 0; this.waitingLevelUps--) {
      this.tally.dialogs++
      this.waitingDialogs++
      this.spend(LEVEL_UP_SHOW)
    }
    for (; this.waitingDialogs > 0; this.waitingDialogs--) {
      this.tally.dialogs++
      this.spend(DIALOG)
      if (this.game.mgrAdv.checkActive('more_award') && chance(1 / TEMPTED)) this.watchForCoins('more_award')
    }
  }

  /** The dialog that tells of these coins offers no more. */
  watchForCoins(advName: 'more_award' | 'shop_item'): boolean {
    return this.watch(advName, () => {
      this.game.mItem.addItem(ItemId.COIN, this.game.mgrOffline.incomeOf(game_cnf.free_coin_time))
      this.tally.dialogs++
      this.spend(DIALOG)
    })
  }

  private count({ itemId, itemDb, changeCount, lastCount }: ItemChangeEvent): void {
    if (changeCount <= 0) return
    const isPart = itemDb.type === 2 && itemDb.subType === 1
    if (itemId === ItemId.COIN) this.tally.coins += changeCount
    else if (itemId === ItemId.DIAMOND) this.tally.diamonds += changeCount
    else if (isPart && lastCount === 0) this.tally.parts++
    else if (isPart || itemDb.type === 3) this.tally.duds.push(itemId)
  }
}
