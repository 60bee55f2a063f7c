import { FileRecord } from '../../core/FileRecord'
import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../../data/config/db'
import { game_cnf } from '../../data/config/game_cnf'
import { mgrPart } from '../../data/outfits/mgrPart'
import { mgrRole } from '../../data/role/mgrRole'
import type { Point } from '../../engine/2d/Node'

/** Halcyria stays with who has danced her dance three times. */
export const DANCER = { contract: 9, dance: 'kongquewu-kongquewu', times: 3 }

const GRID = 3
/** The player's own doll comes by this weight, and the colours share the other. */
const WEIGHT = { own: 10, colors: 90 }
const SUMMONED_KEY = 'DANCE_SUMMONED_DATA'

/** Colours and cells of a drawing, in the order of their first use. */
export interface Sketch {
  colors: Set<number>
  cells: Set<number>
}

/** Who comes to the ball, and what she dances. */
export interface Summons {
  contract: number
  danceId: string
}

/** Cells count row by row; the upper and left edges of the board belong to none. */
export function cellAt({ x, y }: Point, width: number, height: number): number | undefined {
  if (x <= 0 || y <= 0 || x > width || y > height) return undefined
  return GRID * (Math.ceil((GRID * y) / height) - 1) + Math.ceil((GRID * x) / width) - 1
}

/** Each colour is given as the dolls that it can call. */
export function weighDolls(own: number, colors: number[][]): { contract: number; weight: number }[] {
  const called = colors.flatMap((dolls) =>
    dolls.map((contract) => ({ contract, weight: Math.trunc(WEIGHT.colors / colors.length / dolls.length) })),
  )
  return [{ contract: own, weight: WEIGHT.own }, ...called]
}

export function drawSummons({ colors, cells }: Sketch, own: number): Summons {
  const dolls = weighDolls(
    own,
    [...colors].map((id) => db.get_dance_draw_color(id)?.contractIndexs ?? []),
  )
  const dancesOf = (cell: number) => db.get_dance_box_animation(cell)?.animationIds ?? []
  const dances = [...cells].flatMap(dancesOf)
  return {
    contract: dolls[MathUtil.arrCircleRandom(dolls.map(({ weight }) => weight))]?.contract ?? own,
    danceId: MathUtil.randomFromArray(dances.length ? dances : dancesOf(MathUtil.random(0, GRID * GRID - 1))) ?? '',
  }
}

/** The doll that was paid for and has not danced yet: she waits for the player who leaves before that. */
export const summoned = {
  get: () => FileRecord.getData<Summons | null>(SUMMONED_KEY) ?? undefined,
  set: (summons: Summons | null) => FileRecord.setData(SUMMONED_KEY, summons),
}

export function outfitOf(contract: number): string[] {
  if (contract === mgrRole.contractIndex) return Object.values(mgrPart.partsWear)
  const name = `dance_default_parts${contract + 1}` as 'dance_default_parts1'
  return [...(game_cnf[name] ?? [])]
}

export const isDancerDue = (): boolean =>
  mgrRole.getRecordDanceCount(DANCER.dance) >= DANCER.times && !mgrRole.isContractUnlock(DANCER.contract)
