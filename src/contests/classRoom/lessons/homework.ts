import { MathUtil } from '../../../core/util/MathUtil'
import { db } from '../../../data/config/db'
import type { ClassMatchingRow, StudentStageRow, TeacherStageRow } from '../../../data/tables/classRoom'
import type { Image } from '../../../engine/2d/Image'

export type Place = [x: number, y: number]
/** A picture of the matching board. */
export interface MatchingSlot {
  nodeSprite: Image | null
  itemId: number
  /** A line ends on it. */
  bUsed: boolean
}
/** By slot, 1 to 3 from the top. */
export type MatchingSlots = Record<number, MatchingSlot>
/** Which right picture each left one is joined to, by their items. */
export type MatchingResult = Record<number, number>
export interface MatchingBoard {
  leftDatas: MatchingSlots
  rightDatas: MatchingSlots
  result: MatchingResult
}

const QUESTIONS = 3
/** A piece of a photo that lies so many pixels off earns nothing. */
const TOO_FAR = 100

/** Takes so many, each as likely as the others and none twice. */
function draw<Item>(from: readonly Item[], count = from.length): Item[] {
  const rest = [...from]
  return from.slice(0, count).map(() => MathUtil.randomFromArray(rest, true)!)
}

// ---- setting homework

export const drawSums = (): number[] =>
  draw(Object.values(db.get_class_math_stage_db_map() ?? {}), QUESTIONS).map(({ id }) => id)

export const drawAnswers = (offered: readonly number[]): number[] => draw(offered, QUESTIONS)

export function drawPairs(): { group: number; matchingIds: number[] } {
  const group = MathUtil.random(1, 2)
  const rows = Object.values(db.get_class_matching_db_map() ?? {}).filter(({ gid }) => gid === group)
  return { group, matchingIds: draw(rows, QUESTIONS).map(({ id }) => id) }
}

const pairsOf = (ids: readonly number[]) =>
  ids.flatMap((id): ClassMatchingRow | [] => db.get_class_matching_db(id) ?? [])

/** Both columns shuffled, nothing joined; no board without three pairs. */
export function layOut(matchingIds: readonly number[]): MatchingBoard | undefined {
  const pairs = pairsOf(matchingIds)
  if (pairs.length < QUESTIONS) return undefined
  const column = (side: 'itemId1' | 'itemId2'): MatchingSlots =>
    Object.fromEntries(draw(pairs).map((pair, i) => [i + 1, { nodeSprite: null, itemId: pair[side], bUsed: false }]))
  return { leftDatas: column('itemId1'), rightDatas: column('itemId2'), result: {} }
}

export const piecesOf = (row: StudentStageRow | TeacherStageRow): string[] => [
  row.pictureUrl1,
  row.pictureUrl2,
  row.pictureUrl3,
]
export const placesOf = (row: StudentStageRow): Place[] => [row.picturePos1, row.picturePos2, row.picturePos3]

// ---- what a student makes of it when the player teaches

export function guessPairs(board: MatchingBoard): MatchingBoard {
  const guesses = draw(Object.values(board.rightDatas))
  const lines = Object.values(board.leftDatas).map(({ itemId }, i) => [itemId, guesses[i]!.itemId])
  return { ...board, result: Object.fromEntries(lines) }
}

export const guessPlaces = ({ pictureOffsetX: x, pictureOffsetY: y }: TeacherStageRow): Place[] =>
  Array.from({ length: QUESTIONS }, (_, piece) => {
    const down = MathUtil.random(y[1], y[0])
    // The doll's picture ends with the frame: she never hangs above its edge.
    return [MathUtil.random(x[1], x[0]), piece ? down : Math.abs(down)]
  })

// ---- points, from 0 to 100 for each of the three items

export const pointsFor = (isRight: boolean): number => (isRight ? 100 : 0)

export function pointsForPiece([x, y]: Place, [homeX, homeY]: Place): number {
  return Math.max(0, Math.ceil(TOO_FAR - Math.hypot(x - homeX, y - homeY)))
}

/** For the line that ends at each right picture, from the top. */
export function pointsForLines(matchingIds: readonly number[], { rightDatas, result }: MatchingBoard): number[] {
  const pairs = pairsOf(matchingIds)
  return Object.values(rightDatas).map(({ itemId }) =>
    pointsFor(pairs.some(({ itemId1, itemId2 }) => itemId2 === itemId && result[itemId1] === itemId)),
  )
}

export const scoreOf = (points: readonly number[]): number =>
  Math.ceil(points.reduce((sum, one) => sum + one, 0) / points.length)
