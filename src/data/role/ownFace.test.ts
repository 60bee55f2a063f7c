import { expect, test } from 'vitest'
import type { ResLoader } from '../../core/loading/ResLoader'
import { db } from '../config/db'
import { mgrPart } from '../outfits/mgrPart'
import { ownFace } from './ownFace'

const texture = (resPath: string) => ({ type: 1, resPath, modelId: 'face', matIndex: 0 })

test('a doll shows and loads her own eyes; who has none wears the plain ones, and bought eyes are the same for all', () => {
  const pictures = ['meitong', 'meitong_3', 'meitong_5', 'meitong_gg', 'ty_tongkong02']
  db.setAllDbs({
    item_db: { 20000: { viewList: ['meitong', 'meitong_gg'] }, 20002: { viewList: ['ty_tongkong02'] } },
    model_db: Object.fromEntries(pictures.map((id) => [id, texture(id)])),
  } as never)
  ownFace.contract = 2
  expect(ownFace.viewsOf('20000')).toEqual(['meitong_3', 'meitong_gg'])
  expect(ownFace.viewsOf('20000', 4)).toEqual(['meitong_5', 'meitong_gg'])
  expect(ownFace.viewsOf('20000', 0)).toEqual(['meitong', 'meitong_gg'])
  expect(ownFace.viewsOf('20002')).toEqual(['ty_tongkong02'])

  const loaded: string[] = []
  const loader = { addTexture2D: (path: string) => loaded.push(path) } as unknown as ResLoader
  mgrPart.addPartResList(['20000'], loader)
  mgrPart.addPartResList(['20000'], loader, false, 4)
  expect(loaded).toEqual(['meitong_3', 'meitong_gg', 'meitong_5', 'meitong_gg'])
})
