/*
 * Builds a bare world with the nodes that the room looks up by name and caches it, so that several
 * rooms in one test share the same scene. One test moves the camera between views; the other lets
 * rooms overlap and checks who may put the shared scene away and in what state it is left.
 */
import { Mesh, MeshBasicMaterial, Object3D, PerspectiveCamera, PlaneGeometry, Scene } from 'three'
import { beforeEach, expect, test, vi } from 'vitest'
import { Node } from '../../engine/2d/Node'
import { Scene3D } from '../../engine/3d/Scene3D'
import { frame } from '../../engine/frame'
import { loader } from '../../engine/loader/Loader'
import { ResType } from '../../engine/loader/ResType'
import { MainRoomScene } from './MainRoomScene'
import { MapMaterial } from '../materials/MapMaterial'

const CAMERAS = ['MainCamera', 'SkincareCamera', 'RoomCameraMid', 'RoomCameraFar']

let scene: Scene3D
let wall: Mesh

function enter(): MainRoomScene {
  const room = new MainRoomScene()
  room.load()
  room.changeToMain()
  return room
}

beforeEach(() => {
  const world = new Scene()
  // The index tells the cameras apart: RoomCameraFar, at 3, gets fov 60 and z 3.
  for (const [index, name] of CAMERAS.entries()) {
    const camera = new PerspectiveCamera(30 + index * 10)
    camera.position.z = index
    world.add(Object.assign(camera, { name }))
  }
  for (const name of ['MainNode', 'SkincareNode', 'RoomNode', 'skybox', 'ButterflyCurve']) {
    world.add(Object.assign(new Object3D(), { name }))
  }
  wall = new Mesh(new PlaneGeometry(), new MeshBasicMaterial())
  world.add(Object.assign(new Object3D(), { name: 'map_01' }).add(wall))
  scene = new Scene3D(world)
  loader.cacheRes(new MainRoomScene().resourceName, ResType.PREFAB3D, scene)
})

test('the camera goes from view to view, and calls back at once where it is already', () => {
  const room = enter()
  const done = vi.fn()
  room.moveCamerToFar(done)
  // 40 frames of 20 ms make 0.8 s, just longer than the move of 0.7 s.
  for (let time = 0; time < 800; time += 20) frame.run(20)
  expect([room.camera!.fov, room.camera!.position.z]).toEqual([60, 3])
  expect(done).toHaveBeenCalledTimes(1)
  // No frame runs after this call, so the second callback has to come from within it.
  room.moveCamerToFar(done)
  expect(done).toHaveBeenCalledTimes(2)
})

test('who leaves the room late does not take it from the next one; who leaves last puts it in order', () => {
  const first = enter()
  new Node().addChild(scene)
  first.switchToNight(true)
  // The second room takes the scene over while the first still exists, and finds the night that
  // the first one left on it.
  const second = enter()
  expect((wall.material as MapMaterial).albedoIntensity).toBe(0.2)
  const host = new Node()
  host.addChild(scene)
  first.dispose()
  expect([scene.parent, scene.active, second.camera!.parent]).toEqual([host, true, scene.world])
  // Changes that would stay on the cached scene if the last room did not undo them.
  second.mapNode.visible = false
  second.skybox.scale.setScalar(7)
  second.dispose()
  expect([scene.parent, scene.active, scene.destroyed]).toEqual([null, false, false])
  const third = enter()
  expect([third.mapNode.visible, third.skybox.scale.x, third.allMaterial[0]!.albedoIntensity]).toEqual([true, 1, 1])
})
