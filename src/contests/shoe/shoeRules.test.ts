import { expect, test } from 'vitest'
import { startGame } from '../../../tests/startGame'
import { MemoryStore } from '../../engine/host/storage'
import { drawOffers, fits, SHOE_CONTRACT } from './shoeRules'

test.each([
  ['all her own', 'aaaa', true],
  ["another's sole", 'abaa', true],
  ["another's vamp", 'aaba', false],
  ["another's decoration", 'aaab', false],
  ['the whole shoe of another', 'abbb', false],
])('a shoe with %s', (_, [princess, sole, vamp, decoration], fitting) => {
  expect(fits({ 0: princess, 1: sole, 2: vamp, 3: decoration })).toBe(fitting)
})

test.each([
  [8, 4],
  [3, 3],
])("of %i suits each step offers the same %i, so that a princess's own parts are always there", (suits, offered) => {
  const steps = Object.values(drawOffers(Array.from({ length: suits }, (_, i) => String(i + 1))))
  expect(new Set(steps[0]).size).toBe(offered)
  for (const step of steps) expect([...step].sort()).toEqual([...steps[0]!].sort())
})

test('a piece that is paid for comes at the next start, once; the fourth one brings the princess', async () => {
  const store = new MemoryStore()
  const start = async () => {
    const { FileRecord, mgrRole } = await startGame(store)
    const { mgrShoe } = await import('./mgrShoe')
    mgrShoe.onload()
    mgrShoe.start()
    FileRecord.save()
    return { FileRecord, mgrRole, mgrShoe, pieces: [0, 1, 2, 3].filter((piece) => mgrShoe.checkPieceUnlock(piece)) }
  }
  const first = await start()
  expect(first.pieces).toHaveLength(0)
  first.mgrShoe.owePiece()
  first.FileRecord.save()
  expect((await start()).pieces).toHaveLength(1)
  const { mgrRole, mgrShoe, pieces } = await start()
  expect(pieces).toHaveLength(1)

  const isHers = [2, 3, 4].map(() => {
    mgrShoe.randomAddPiece()
    return mgrRole.isContractUnlock(SHOE_CONTRACT)
  })
  expect(isHers).toEqual([false, false, true])
})
