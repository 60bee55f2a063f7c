import { beforeEach, expect, test, vi } from 'vitest'
import { smallTables } from '../../../tests/smallTables'
import { packTables, startGame } from '../../../tests/startGame'
import { MemoryStore } from '../../engine/host/storage'
import type { TableSet } from '../../data/tables/index'
import type { StyleTarget } from '../../data/tables/contests'
import type { Visit } from './PartMenus'

const HAIR = 8
const sweet: StyleTarget = { tag1: 1, tag2: 0, tag1Weight: 1, tag2Weight: 0, score: 10 }

/** Hair by its id: quality, how sweet it is, and whether the player owns it. */
const parts: Record<string, [quality: number, sweetness: number, owned: boolean]> = {
  plain: [1, 0, true],
  bun: [3, 8, true],
  braid: [5, 6, false],
  crown: [5, 0, false],
  waves: [5, 2, false],
  curls: [5, 1, false],
  bob: [2, 9, false],
}
const item_db = Object.fromEntries(
  Object.entries(parts).map(([id, [quality, sweetness, owned]], order) => [
    id,
    {
      id,
      type: 2,
      subType: 1,
      gid: HAIR,
      icon: '',
      name: id,
      quality,
      order,
      it: [sweetness],
      initCount: owned ? 1 : 0,
    },
  ]),
)

async function openTab(more: Partial<Visit> = {}, { isGuiding = false, tried = [] as string[] } = {}) {
  const tables = { ...smallTables, item_db: { ...smallTables.item_db, ...item_db } } as TableSet
  const game = await startGame(new MemoryStore(), packTables(tables))
  game.GameGlobal.isGuiding = isGuiding
  const { PartMenus } = await import('./PartMenus')
  const { TrialParts } = await import('./TrialParts')
  const { mgrAdv } = await import('../../sdk/mgrAdv')
  vi.spyOn(mgrAdv, 'getActive').mockReturnValue(true)
  vi.spyOn(mgrAdv, 'checkCount').mockReturnValue(true)
  vi.spyOn(mgrAdv, 'statisVideoShow').mockReturnValue()
  const enter = () => {
    const trials = new TrialParts()
    trials.offer()
    for (const id of tried) trials.curTryParts.add(id)
    return new PartMenus({ wearParts: { [HAIR]: 'bun' }, originPars: {}, partWeight: undefined, trials, ...more })
  }
  const menus = enter()
  const tab = menus.tabs[HAIR]!
  menus.select(tab)
  const names = (of = tab.children) => of.map(({ name }) => name)
  return {
    menus,
    tab,
    comeAgain: () => enter().select(tab),
    listed: () => names(tab.children.slice(0, tab.data.count)),
    trials: () => names(tab.children.filter(({ data }) => data.bAdv)).sort(),
    picks: () => names(tab.children.filter(({ data }) => data.bTuiJian)),
  }
}

beforeEach(() => {
  for (const output of ['log', 'info', 'warn', 'error'] as const) vi.spyOn(console, output).mockImplementation(() => {})
})

test('at home three of the best parts can be tried; they stand before what she owns, the finest first', async () => {
  const { listed, trials, picks } = await openTab()
  expect(trials()).toHaveLength(3)
  expect(trials().every((id) => parts[id]![0] === 5)).toBe(true)
  expect(listed()).toHaveLength(5)
  expect(listed().slice(3)).toEqual(['bun', 'plain'])
  expect(picks()).toEqual([])
})

test('for a wish the part that suits best is recommended, and is the first to be tried when she lacks it', async () => {
  const { trials, picks } = await openTab({ partWeight: sweet })
  expect(picks()).toEqual(['bob'])
  expect(trials()).toHaveLength(3)
  expect(trials()).toContain('bob')
})

test('a recommended part that she has leaves all three trials to others', async () => {
  const { trials, picks } = await openTab({ partWeight: sweet }, { tried: ['bob'] })
  expect(picks()).toEqual(['bob'])
  expect(trials()).toHaveLength(3)
  expect(trials()).not.toContain('bob')
})

test('what a customer comes in can be put on again and is no trial, also when the player lacks it', async () => {
  const wearParts: Record<number, string> = { [HAIR]: 'bob' }
  const { menus, tab, listed, trials } = await openTab({ partWeight: sweet, wearParts })
  // A reset dresses her as the player's own doll before the tab is seen.
  wearParts[HAIR] = 'bun'
  menus.resetFlag = {}
  menus.resetPartsMenu(tab)
  expect(listed()).toContain('bob')
  expect(trials()).not.toContain('bob')
  expect(trials()).toHaveLength(3)
})

test('the tutorial offers no trials and begins with the simplest part', async () => {
  const { listed, trials } = await openTab({ partWeight: sweet }, { isGuiding: true })
  expect(trials()).toEqual([])
  expect(listed()).toEqual(['plain', 'bun'])
})

test('the third advert ends all trials; what was tried stays for this visit only', async () => {
  const { menus, listed, trials, comeAgain } = await openTab()
  const [first, second, third] = trials() as [string, string, string]
  expect(menus.tryPart(first)).toBe(true)
  // A part of another tab is not lent, but its advert counts.
  expect(menus.tryPart('p2')).toBe(false)
  expect(trials()).toEqual([second, third])
  menus.tryPart(third)
  expect(trials()).toEqual([])
  expect(listed().sort()).toEqual(['bun', 'plain', first, third].sort())

  comeAgain()
  expect(trials()).toHaveLength(3)
  expect(listed().slice(3)).toEqual(['bun', 'plain'])
})

test('a part that she gets during the visit has its place on the open shelf, and no film is asked for it', async () => {
  const { menus, listed, trials } = await openTab({ partWeight: sweet })
  const others = trials().filter((id) => id !== 'bob')
  expect(menus.addPart('bob')).toBe(2)
  expect(listed().slice(2)).toEqual(['bob', 'bun', 'plain'])
  expect(trials()).toEqual(others)

  // What is lent to her stands there already, and a shelf that she has not seen yet is made ready with it.
  menus.tryPart(others[0]!)
  expect([menus.addPart(others[0]!), menus.addPart('p2')]).toEqual([undefined, undefined])
})

test('a tab is ticked while she wears one of its parts', async () => {
  const { menus } = await openTab({ wearParts: { [HAIR]: 'bun', 0: 'bun' } })
  expect([menus.checkPartTypeUsed(HAIR), menus.checkPartTypeUsed(0), menus.checkPartTypeUsed(3)]).toEqual([
    true,
    false,
    false,
  ])
})
