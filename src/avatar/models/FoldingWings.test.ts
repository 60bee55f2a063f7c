import { Bone, BufferAttribute, BufferGeometry, Object3D, Quaternion, Skeleton, Vector3 } from 'three'
import { expect, it } from 'vitest'
import { BonedMesh } from '../../engine/3d/BonedMesh'
import { frame } from '../../engine/frame'
import { DynamicBone } from '../bones/DynamicBone'
import { addComponent } from '../../engine/3d/Component3D'
import { FoldingWings } from './FoldingWings'

it('shows a side of both wings, however she is turned, and opens them for who sees her from the front or from behind', () => {
  const scene = new Object3D()
  scene.userData.view = { shown: true }
  const [doll, back, piece] = [new Object3D(), new Object3D(), new Object3D()]
  scene.add(doll.add(back, piece))
  back.position.set(0, 1.2, -0.05)
  const bones = ['l', 'r'].map((side) => {
    const bone = new Bone()
    bone.name = `beibu_wing_${side}_0`
    back.add(bone)
    return bone
  })
  const geometry = new BufferGeometry()
  const places = [1, -1].flatMap((side) => [0.01, 0.4].flatMap((x) => [1.4, 1].flatMap((y) => [side * x, y, -0.06 - x / 2]))) // prettier-ignore
  geometry.setAttribute('position', new BufferAttribute(new Float32Array(places), 3))
  const mesh = new BonedMesh(geometry)
  scene.updateMatrixWorld(true)
  mesh.skeleton = new Skeleton(bones)
  // A brooch stands off her back, over the joint of both wings.
  const brooch = new BonedMesh(new BufferGeometry().setFromPoints([new Vector3(0, 1.18, -0.1)]))
  brooch.skeleton = new Skeleton([new Bone()])
  piece.add(mesh, brooch)
  addComponent(doll, new DynamicBone())
  // It falls over the joint.
  const hair = new BonedMesh(new BufferGeometry().setFromPoints([new Vector3(0, -0.3, -0.1)]))
  FoldingWings.on(piece, hair)
  const onWing = (x: number, i: number) =>
    new Vector3(i ? -x : x, 1.2, -0.06 - x / 2)
      .applyMatrix4(mesh.skeleton.boneInverses[i]!)
      .applyMatrix4(bones[i]!.matrixWorld)
  /** How broad each wing is for the camera, as a share of its length. */
  const seen = (turn: number, frames = 60) => {
    doll.rotation.y = (turn * Math.PI) / 180
    for (let count = 0; count < frames; count++) frame.run(16)
    scene.updateMatrixWorld(true)
    return bones.map((_, i) => {
      const [root, tip] = [0.01, 0.4].map((x) => onWing(x, i))
      return Math.abs(tip!.x - root!.x) / tip!.distanceTo(root!)
    })
  }
  for (let turn = 0; turn < 360; turn += 5) expect(Math.min(...seen(turn))).toBeGreaterThan(0.19)
  // Also in each frame while she turns round.
  for (let turn = 0; turn < 360; turn++) expect(Math.min(...seen(turn, 1))).toBeGreaterThan(0.17)
  for (const turn of [0, 180]) for (const share of seen(turn)) expect(share).toBeCloseTo(0.894, 2)
  // Turned from her side to her back, she opens the wing that was folded as soon as it doesn't cross her head.
  for (const [side, back] of [
    [110, 168],
    [250, 192],
  ] as const) {
    // prettier-ignore
    seen(side)
    expect(Math.min(...seen(back))).toBeCloseTo(0.78, 2)
  }
  // From beside her the far one is seen over the near one.
  for (const turn of [130, 90, 270, 230]) {
    seen(turn)
    const [left, right] = [0, 1].map((i) => onWing(0.4, i).y)
    expect(turn > 180 ? right! - left! : left! - right!).toBeGreaterThan(0.02)
  }
  // From aslant as well the brooch covers that joint.
  for (const turn of [130, 180, 230]) {
    seen(turn)
    const [joint, pinned] = [new Vector3(0, 1.18, -0.065), new Vector3(0, 1.18, -0.1).applyMatrix4(brooch.bindMatrix)]
    expect(Math.abs(doll.localToWorld(pinned).x - doll.localToWorld(joint).x)).toBeLessThan(0.01)
  }
  // While she stands and sways, no wing opens or folds again and again.
  for (let turn = 0; turn < 360; turn += 3) {
    const [, , one, other] = [-1.6, 8.5, -1.6, 8.5].map((sways) => {
      back.rotation.y = (sways * Math.PI) / 180
      seen(turn)
      return bones.map((bone) => back.getWorldQuaternion(new Quaternion()).angleTo(bone.getWorldQuaternion(new Quaternion()))) // prettier-ignore
    })
    for (const i of [0, 1]) expect(Math.abs(one![i]! - other![i]!)).toBeLessThan(0.2)
  }
  back.rotation.y = 0
  // Wings lie over loose hair for who sees her back, also from aslant. Over low ones tied hair falls, wherever one looks from.
  for (const [isLoose, isVeiled] of [
    [true, false],
    [false, false],
    [false, true],
  ] as const) {
    hair.userData.coversBack = isLoose
    FoldingWings.on(piece, hair, isVeiled)
    for (const [turn, isBehind] of [
      [180, true],
      [80, false],
      [117, true],
      [280, false],
      [0, false],
    ] as const) {
      seen(turn)
      const isOver = isLoose && isBehind
      expect(mesh.overlap).toBe(isOver ? undefined : 'yields')
      // Over her skirt they lie from behind in any case, as a whole, also under a veil.
      const [nearer, below] = mesh.nearBehind
      expect([nearer > 0.1, below > 2]).toEqual([isBehind, true])
    }
  }
})
