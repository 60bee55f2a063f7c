import { expect, test, vi } from 'vitest'
import cardScene from '../../../content/ui/panels/dialogs/PanelPartInfo'
import cellScene from '../../../content/ui/prefabs/HuDongPartItem'
import { startGame } from '../../../tests/startGame'
import { MemoryStore } from '../../engine/host/storage'

test('who comes back with a part finds it hers on its card and in the outfit, and no other', async () => {
  for (const output of ['log', 'info', 'warn', 'error'] as const) vi.spyOn(console, output).mockImplementation(() => {})
  const { DataManagerHub } = await startGame(new MemoryStore())
  const { Prefab } = await import('../../engine/2d/Prefab')
  const { loader } = await import('../../engine/loader/Loader')
  const { ResType } = await import('../../engine/loader/ResType')
  const { GameConfig } = await import('../../start/GameConfig')
  const { HuDongPartItem } = await import('../../ui/widgets/HuDongPartItem')
  const { PanelPartInfo } = await import('./PanelPartInfo')
  GameConfig.init()
  const file = 'res/prefab/HuDongPartItem.json'
  loader.cacheRes(file, ResType.PREFAB2D, new Prefab(file, cellScene))

  const card = new PanelPartInfo({ partId: 'p2' }).createFromNode(new Prefab('', cardScene).create())
  card.buildUi()
  const cell = new HuDongPartItem()
  cell.setHuDongPart('p2')
  const seen = () => [card.buttonGet.owner.visible, card.buttonOk.owner.visible, cell.lockNode.visible]
  DataManagerHub.mItem.addItem('p1', 1)
  expect(seen()).toEqual([true, false, true])
  DataManagerHub.mItem.addItem('p2', 1)
  expect(seen()).toEqual([false, true, false])
})
