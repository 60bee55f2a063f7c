import { FileRecord } from '../../core/FileRecord'
import { Logger } from '../../core/Logger'
import { MgrBase } from '../../core/MgrBase'
import { db } from '../../data/config/db'
import type { RoleTestRow } from '../../data/tables/partnerTest'

export const PICKS = 6
const TESTED_KEY = 'TESTED_ROLE_DATA'
const COUNT_KEY = 'TEST_COUNT'
const ADVERT_KEY = 'TEST_AD'

const read = <Value>(record: string, key: string) => FileRecord.getData<Record<string, Value>>(record)?.[key]
const write = (record: string, key: string, value: unknown) =>
  FileRecord.setData(record, { ...FileRecord.getData<object>(record), [key]: value })

/** The destiny test: which doll six colours lead to, and whom the player has met. */
export class mgrRoleTest extends MgrBase {
  static roleTestMap: Record<string, RoleTestRow> = {}

  static override onload(): void {
    this.roleTestMap = db.get_role_test_map() ?? {}
  }

  static checkIsTested(roleId: string): boolean {
    return read<boolean>(TESTED_KEY, roleId) ?? false
  }
  static markRoleTested(roleId: string): void {
    write(TESTED_KEY, roleId, true)
  }

  static getRecordTestCount(key: string): number {
    return read<number>(COUNT_KEY, key) ?? 0
  }
  static addRecordTestCount(key: string): void {
    write(COUNT_KEY, key, this.getRecordTestCount(key) + 1)
  }

  static getRecordTestAd(key: string): boolean {
    return read<boolean>(ADVERT_KEY, key) ?? false
  }
  static addRecordAdTest(key: string): void {
    write(ADVERT_KEY, key, true)
  }

  /** The last row that asks for exactly the colours that were picked most often. */
  static finishTest(colorIds: readonly (string | number)[]): RoleTestRow | undefined {
    if (colorIds.length !== PICKS) {
      Logger.warn(`mgrRoleTest.finishTest: ${colorIds.length} colours instead of ${PICKS}`)
      return undefined
    }
    const counts = new Map<string, number>()
    for (const id of colorIds.map(String)) counts.set(id, (counts.get(id) ?? 0) + 1)
    const most = Math.max(...counts.values())
    const leading = [...counts.keys()].filter((id) => counts.get(id) === most)
    return Object.values(this.roleTestMap).findLast(
      (row) => row.colorMaxRatio.includes(most) && this.isArrDataEqual(row.maxColorIds, leading),
    )
  }

  /** The same members, in whatever order. */
  static isArrDataEqual(a: readonly unknown[], b: readonly unknown[]): boolean {
    const [first, second] = [a.map(String).sort(), b.map(String).sort()]
    return first.length === second.length && first.every((member, index) => member === second[index])
  }
}
