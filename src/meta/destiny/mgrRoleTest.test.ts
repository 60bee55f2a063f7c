import { expect, test } from 'vitest'
import { mgrRoleTest } from './mgrRoleTest'

const row = (contractIdx: number, colorMaxRatio: number[], colors: string) => ({
  contractIdx,
  colorMaxRatio,
  maxColorIds: colors.split(''),
})

test.each([
  ['000123', 2],
  ['012340', 1],
  ['221100', 3],
  ['001134', undefined],
  ['00000', undefined],
  ['0000123', undefined],
])('the colours %s lead to doll %s', (picks, doll) => {
  mgrRoleTest.roleTestMap = { 1: row(1, [2, 3, 4, 5], '0'), 2: row(2, [3], '0'), 3: row(3, [2], '120') }
  expect(mgrRoleTest.finishTest(picks.split('').map(Number))?.contractIdx).toBe(doll)
})
