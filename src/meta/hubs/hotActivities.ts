import type { HotActivityRow } from '../../data/tables/items'

/** Takes the ids without a row out of the list itself: the main screen's icon follows its first one. */
export function dropUnknown(ids: number[], rows: Record<string, HotActivityRow>): void {
  for (let index = ids.length - 1; index >= 0; index--) if (!Object.hasOwn(rows, ids[index]!)) ids.splice(index, 1)
}

/** What a row shows and where it leads: its second set when the question that it names is answered with yes. */
export function activeSet(row: HotActivityRow, answers: object) {
  const question = row.v2Func ? (answers as Record<string, unknown>)[row.v2Func] : undefined
  return typeof question === 'function' && question.call(answers)
    ? { picture: row.texturUrl2, statisticsId: row.statisticsId2, jumpId: row.jumpId2, context: row.jumpContext2 }
    : { picture: row.texturUrl, statisticsId: row.statisticsId, jumpId: row.jumpId, context: row.jumpContext }
}
