import { afterEach, expect, test, vi } from 'vitest'
import { packTables, startGame } from '../../tests/startGame'
import { MemoryStore } from '../../src/engine/host/storage'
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

  const games = tables.pvp_db[0]!.map((game) => {
    const worth = (id = '') => mgrPart.calcPartScore(id, game)
    const gains = FACE.map((type) => {
      const best = Math.max(...owned.map(({ id, gid }) => (gid === type ? worth(id) : 0)))
      return best - worth(mgrPart.partsWear[type])
    })
    const unchanged = mgrPart.calcLevelScore(mgrPart.partsWear, game).totalScore
    const chosen = gains.sort((a, b) => b - a).slice(0, CHOICES)
    return {
      unchanged: unchanged >= game.score,
      chosen: chosen.reduce((sum, gain) => sum + gain, unchanged) >= game.score,
    }
  })
  expect(games.map(({ chosen }) => chosen)).not.toContain(false)
  // In a theme that is her doll's own she needs no change.
  expect(games[0]!.unchanged).toBe(false)
  expect(games.filter(({ unchanged }) => unchanged).length).toBeLessThanOrEqual(1)
})
