import { PerspectiveCamera } from 'three'
import { MapMaterial } from '../../../src/avatar/materials/MapMaterial'
import { toMapMaterials } from '../../../src/avatar/materials/toMapMaterials'
import { AnimName } from '../../../src/avatar/models/AnimName'
import { CartoonModel } from '../../../src/avatar/models/CartoonModel'
import { mgr3DConfig } from '../../../src/avatar/config/mgr3DConfig'
import { Model } from '../../../src/avatar/models/Model'
import { RoleAvatar } from '../../../src/avatar/doll/RoleAvatar'
import { GameGlobal } from '../../../src/core/GameGlobal'
import { mgrRole } from '../../../src/data/role/mgrRole'
import { graphics } from '../../../src/engine/2d/graphics'
import { stage } from '../../../src/engine/2d/Stage'
import { makePerspectiveCamera } from '../../../src/engine/3d/cameras'
import { instantiate } from '../../../src/engine/3d/instantiate'
import { SunLight } from '../../../src/engine/3d/lighting'
import { findChild, placeLike, setAngles } from '../../../src/engine/3d/nodes'
import type { Scene3D } from '../../../src/engine/3d/Scene3D'
import '../../../src/engine/3d/prefabs'
import { loader } from '../../../src/engine/loader/Loader'
import { ResType } from '../../../src/engine/loader/ResType'
import type { Object3D } from 'three'
import { Effect3D } from '../../../src/ui/effects/Effect3D'
import { loadTables } from './loadTables'

/**
 * A room through one of its cameras: `room=map_01&camera=MainCamera&root=MainNode&light=0.2`, with the doll unless
 * `doll=no`. `fov`, `at=x,y,z` and `turn=x,y,z` change the camera; `sky=yes` shows the skybox.
 */
export async function show(): Promise<void> {
  const query = new URLSearchParams(location.search)
  const ask = (name: string, usual: string) => query.get(name) ?? usual
  const place = (name: string) => query.get(name)?.split(',').map(Number) as [number, number, number] | undefined
  await loadTables()
  GameGlobal.poolManager.register(Model, 30)
  GameGlobal.poolManager.register(CartoonModel, 30)
  mgr3DConfig.onload()
  Object.assign(mgrRole, { data: {} })
  await new Promise((resolve) => setTimeout(resolve, 300))

  const name = ask('room', 'map_01')
  const scene = (await loader.loadAsync<Scene3D>(`res/_unity/Conventional/${name}.ls`, ResType.PREFAB3D))!
  stage.addChild(scene)
  const { world } = scene
  for (const material of toMapMaterials(findChild(world, name) ?? world, `${name}_${ask('cutout', '02')}`))
    if (material instanceof MapMaterial) material.albedoIntensity = Number(ask('light', '1'))
  const sky = findChild(world, 'skybox')
  if (sky && name === 'map_01') sky.visible = query.has('sky')

  const template = findChild(world, ask('camera', 'MainCamera')) as PerspectiveCamera
  const camera = makePerspectiveCamera(Number(ask('fov', String(template.fov))))
  template.parent!.add(camera)
  placeLike(camera, template)
  const [at, turn] = [place('at'), place('turn')]
  if (at) camera.position.set(...at)
  if (turn) setAngles(camera, ...turn)
  const sun = new SunLight()
  setAngles(sun, -5, -11, 0)
  camera.add(sun)
  world.traverse((node) => {
    if (node instanceof PerspectiveCamera && node !== camera) node.visible = false
  })
  Object.assign(window, { scene, camera, graphics, instantiate })

  // Effects as `effects=211@MainNode`, standing still after `time` seconds.
  GameGlobal.poolManager.register(Effect3D, 10)
  for (const entry of query.get('effects')?.split(',') ?? []) {
    const [id, node] = entry.split('@')
    const effect = GameGlobal.poolManager.get(Effect3D, id)!
    effect.play(null, undefined, undefined, findChild(world, node)!)
    await new Promise<void>((resolve) =>
      effect.callIfLoaded(() => resolve(effect.simulate(Number(ask('time', '1.5')), true))),
    )
  }

  if (query.get('doll') !== 'no') await showDoll(query, findChild(world, ask('root', 'MainNode'))!)
  // Further models as `with=gemstone01@gemstone,hudie@MainNode`.
  for (const entry of query.get('with')?.split(',') ?? []) {
    const [id, node] = entry.split('@')
    const model = new CartoonModel(id)
    model.reuse()
    model.initPart()
    model.setParent(findChild(world, node)!)
    await new Promise<void>((resolve) => model.callIfLoaded(resolve))
  }
}

async function showDoll(query: URLSearchParams, root: Object3D): Promise<void> {
  await new Promise<void>((resolve) => {
    const avatar = new RoleAvatar(query.get('parts')?.split(',') ?? [], resolve)
    root.add(avatar)
    avatar.playAnimation(query.get('clip') ?? AnimName.MAIN_IDLE)
    Object.assign(window, { avatar })
  })
}
