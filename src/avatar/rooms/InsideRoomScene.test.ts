/*
 * Puts a small made-up world into the loader's cache under the room's file name, so that `load`
 * finds it there, and moves time on by hand. The tests follow camera and root through the views,
 * then leave the room in the middle of dusk.
 */
import { Mesh, MeshBasicMaterial, Object3D, PerspectiveCamera, PlaneGeometry, Scene } from 'three'
import { beforeEach, expect, test, vi } from 'vitest'
import { Scene3D } from '../../engine/3d/Scene3D'
import { frame } from '../../engine/frame'
import { loader } from '../../engine/loader/Loader'
import { ResType } from '../../engine/loader/ResType'
import { InsideRoomScene } from './InsideRoomScene'

let room: InsideRoomScene

const pass = (ms: number) => {
  for (let time = 0; time < ms; time += 20) frame.run(20)
}

beforeEach(() => {
  const world = new Scene().add(new Mesh(new PlaneGeometry(), new MeshBasicMaterial()))
  // The index marks a view: its camera has fov 30 + index and z = index, its node x = index.
  // MeijiaNpc, at 3, thus reads [33, 3, 3].
  for (const [index, view] of ['Main', 'Letter', 'Meijia', 'MeijiaNpc', 'Clap'].entries()) {
    world.add(Object.assign(new PerspectiveCamera(30 + index), { name: `${view}Camera` }).translateZ(index))
    world.add(Object.assign(new Object3D(), { name: `${view}Node` }).translateX(index))
  }
  loader.cacheRes(InsideRoomScene.FILE, ResType.PREFAB3D, new Scene3D(world))
  room = new InsideRoomScene()
  room.load()
})

test('the view that was chosen first is home', () => {
  const view = () => [room.camera!.fov, room.camera!.position.z, room.root!.position.x]
  room.changeToManicureNpc()
  room.changeToMain()
  expect(view()).toEqual([33, 3, 3])
  room.moveToManicure()
  expect(view()).toEqual([32, 2, 2])
  const done = vi.fn()
  room.moveToXinFeng(done)
  pass(1400)
  expect(done).not.toHaveBeenCalled()
  pass(200)
  // After 1.6 s the glide of 1.5 s is over. It moves the camera alone, so the root keeps the 2 of
  // MeijiaNode.
  expect([...view(), done.mock.calls.length]).toEqual([31, 1, 2, 1])
  room.moveToMain()
  pass(700)
  expect(view()).toEqual([33, 3, 2])
})

test('night falls in half a second, and who leaves meanwhile leaves the day behind', () => {
  const [wall] = room.allMaterial
  room.switchToNight()
  pass(600)
  expect(wall!.albedoIntensity).toBeCloseTo(0.2)
  // This dusk is still under way at dispose; were it not stopped, it would darken the wall again
  // in the frames below.
  room.switchToNight()
  room.dispose()
  pass(600)
  expect(wall!.albedoIntensity).toBe(1)
})
