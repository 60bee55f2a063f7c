import { expect, test } from 'vitest'
import { tables } from '../../../content/tables/index'
import { packTables, startGame } from '../../../tests/startGame'
import { MemoryStore } from '../../engine/host/storage'

test('in every mood the finger for a doll level leads to what she will do', async () => {
  const { DataManagerHub, mgrInside } = await startGame(new MemoryStore(), packTables(tables))
  const { MainQuestBar } = await import('./MainQuestBar')
  const { mgrSkincare } = await import('../../room/skincare/mgrSkincare')
  const { Node } = await import('../../engine/2d/Node')
  const node = () => {
    const owner = new Node()
    new Node().addChild(owner)
    return Object.assign(new Node(), { owner, play() {}, setScale() {}, align() {} })
  }
  const scene = new Proxy({} as Record<string, unknown>, {
    get: (nodes, name: string) => (nodes[name] ??= name.endsWith('Effect') ? node : node()),
  })
  const bar = new MainQuestBar(scene as never)
  const { mItem, mQuest } = DataManagerHub
  const asksForLevel = (id: string) => tables.goal_db[id]!.targetId === 'role_level'
  for (const { id, type, goals } of Object.values(tables.quest_db))
    if (type === 0 && !goals.some(asksForLevel)) mQuest.commit(id, true)
  bar.refresh()

  const ways = Array.from({ length: 101 }, (_, mood) => {
    mItem.setItem('1020', mood)
    bar.onTap()
    const refuses = bar.gotoGuideId === 'QUEST_GOTO_IN' ? mgrInside.paiShou.isTooMuch : mgrSkincare.isXinQingFull
    return refuses ? `refused at ${mood}` : bar.gotoGuideId
  })
  expect([...new Set(ways)]).toEqual(['QUEST_GOTO_SKINCARE', 'QUEST_GOTO_IN'])
})
