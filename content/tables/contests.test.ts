import { afterEach, expect, test, vi } from 'vitest'
import { packTables, startGame } from '../../tests/startGame'
import { MemoryStore } from '../../src/engine/host/storage'
import type { Outfit } from '../../src/data/outfits/partScore'
import type { ItemRow } from '../../src/data/tables/items'
import { tables } from './index'
import { PART, PARTS } from './parts'

const CHOICES = 5
const FACE = Object.values(PART).filter((type) => type <= PART.ornament)

afterEach(() => vi.restoreAllMocks())

test.each([0, 1, 2, 3, 4, 5, 6])('doll %i wins contests by makeup that a new player owns', async (doll) => {
  for (const output of ['log', 'info', 'warn'] as const) vi.spyOn(console, output).mockImplementation(() => {})
  const { mgrPart, mgrRole, DataManagerHub } = await startGame(new MemoryStore(), packTables(tables))
  mgrRole.contractIndex = doll
  const owned = PARTS.filter(({ id }) => DataManagerHub.mItem.isOwned(id))

  const worn = mgrPart.partsWear

  const games = tables.pvp_db[0]!.map((game) => {
    const wins = (outfit: Outfit) => mgrPart.calcLevelScore(outfit, game).suc
    const gain = ({ id, gid }: ItemRow) =>
      mgrPart.calcPartScore(id, game) - mgrPart.calcPartScore(worn[gid!] ?? '', game)
    const byGain = (a: ItemRow, b: ItemRow) => gain(b) - gain(a)
    const best = FACE.flatMap((type) =>
      owned
        .filter(({ gid }) => gid === type)
        .sort(byGain)
        .slice(0, 1),
    )
    const choices = best.sort(byGain).slice(0, CHOICES)
    return {
      unchanged: wins(worn),
      chosen: wins({ ...worn, ...Object.fromEntries(choices.map(({ gid, id }) => [gid, id])) }),
    }
  })
  expect(games.map(({ chosen }) => chosen)).not.toContain(false)
  // In a theme that is her doll's own she needs no change.
  expect(games[0]!.unchanged).toBe(false)
  expect(games.filter(({ unchanged }) => unchanged).length).toBeLessThanOrEqual(1)
})
