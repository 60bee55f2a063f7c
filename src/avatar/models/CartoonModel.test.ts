/*
 * Checks that set-up calls made on a CartoonModel before its file is there run in their order once
 * it is created, and that unuse drops them.
 */
import { BoxGeometry, Group, Mesh, MeshBasicMaterial } from 'three'
import { expect, test } from 'vitest'
import { db } from '../../data/config/db'
import { loader } from '../../engine/loader/Loader'
import { ResType } from '../../engine/loader/ResType'
import { CartoonMaterial } from '../materials/CartoonMaterial'
import { CartoonModel } from './CartoonModel'

// The numbers are the places in sharedMaterials that hold a CartoonMaterial. Of eleven layers only
// index 8 is skin, so [8] shows that initFace ran first and initPaint then found the set-up done.
test.each<[string, (model: CartoonModel) => void, number[]]>([
  ['is there before what was asked for later', (model) => model.initPaint(), [8]],
  ['is forgotten when the model is given back', (model) => model.unuse(), []],
])('a face that is asked for before its file has come %s', (_name, goOn, skin) => {
  db.setAllDbs({ model_db: { face: { type: 0, resPath: 'face.mdl' } } })
  const layers = Array.from({ length: 11 }, () => new MeshBasicMaterial())
  const mesh = new Mesh(new BoxGeometry(), layers)
  mesh.name = 'ty_lian00'
  loader.cacheRes('face.mdl', ResType.PREFAB3D, new Group().add(mesh))
  const model = new CartoonModel('face')
  model.initFace()
  goOn(model)
  model.create()
  const looks = model.sharedMaterials
  expect(looks.flatMap((look, index) => (look instanceof CartoonMaterial ? [index] : []))).toEqual(skin)
})
