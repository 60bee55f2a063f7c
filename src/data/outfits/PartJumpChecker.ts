import { DataManagerHub } from '../progress/DataManagerHub'
import { db } from '../config/db'
import { game_cnf } from '../config/game_cnf'
import { lotteryParts } from './lottery'
import { SHARE_SUIT } from './shareSuit'

type Source = [number: number, list: () => (string | undefined)[]]

const UNKNOWN = -1
const CANNOT_BE_HAD = 17

const dropItems = (...dropIds: string[]) =>
  dropIds.flatMap((id) => DataManagerHub.mDrop.getAllDropItems(id).map((item) => item.itemId))

/** These searches note every part that they pass. */
const NOTING: Source[] = [
  // Fish catching, for the dolls that have suits.
  [0, () => Object.values(db.get_role_db_map() ?? {}).flatMap((role) => role.suits.flatMap(lotteryParts))],
  // Blind boxes.
  [1, () => (game_cnf.mang_he_show_suits ?? []).flatMap(lotteryParts)],
  // The fashion show's lottery.
  [2, () => dropItems(game_cnf.szz_lottery_drop_id)],
  // Contest awards.
  [
    3,
    () =>
      Object.entries(db.get_pvp_part_award_db_map() ?? {})
        .sort(byOrder)
        .map(([id]) => id),
  ],
  // Sign-in.
  [4, () => (db.get_sign_db_arr() ?? []).flatMap((row) => row.items.map(([id]) => id))],
  // The doll's levels.
  [5, () => Object.values(db.get_role_up_db_map() ?? {}).flatMap((rows) => rows.map((row) => row.itemId))],
  // Customers' wishes.
  [6, () => (db.get_level_db_arr() ?? []).map((row) => row.itemId)],
  // The shop.
  [7, () => Object.values(db.get_pay_db_map() ?? {}).map((row) => row.getItemId)],
]

const OTHERS: Source[] = [
  // Sharing a video.
  [8, () => db.get_suit_db(SHARE_SUIT)?.parts ?? []],
  // Colour eggs of the class, and of the shoes.
  [15, () => dropItems('31', '32', '33')],
  [16, () => dropItems('34', '35', '36')],
  // Dance drawing.
  [9, () => dropItems('22', '23', '24')],
  // Dolls that must be unlocked wear them.
  [10, () => game_cnf.default_parts8 ?? []],
  [11, () => game_cnf.default_parts9 ?? []],
  [12, () => game_cnf.default_parts10 ?? []],
  [13, () => game_cnf.default_parts11 ?? []],
  [14, () => game_cnf.default_parts12 ?? []],
  [
    CANNOT_BE_HAD,
    () => '14037 17021 19037 21037 22025 23037 24037 13038 18038 20038 19038 21038 22026 23038'.split(' '),
  ],
]

/** Tells where in the game an outfit part can be had; the part's dialog turns the number into a way there. */
export class PartJumpChecker {
  private static known = new Map<string, number>()

  static getPartJumpType(partId: string): number {
    const known = this.known.get(partId)
    if (known !== undefined) return known
    for (const [number, list] of NOTING) {
      for (const id of list()) {
        if (!id) continue
        this.known.set(id, number)
        if (id === partId) return number
      }
    }
    return OTHERS.find(([, list]) => list().includes(partId))?.[0] ?? UNKNOWN
  }
}

function byOrder([, a]: [string, { order: number }], [, b]: [string, { order: number }]): number {
  return a.order - b.order
}
