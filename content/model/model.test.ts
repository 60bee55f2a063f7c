/*
 * Builds small models, movements and pictures in code, sends them through the kit and measures
 * what comes out, against the source or against numbers worked out beforehand. Models pass through
 * `writeModel` and `loadModel`, movements through `encodeClip` and `decodeClip`, while `icon` is
 * judged by single pixels and `thin` by the triangles it leaves. Positions and turns may be
 * rounded on the way, so they are compared with a tolerance or after rounding. The tests share no
 * state and can run in any order.
 */
import {
  BoxGeometry,
  Group,
  Mesh,
  PerspectiveCamera,
  PlaneGeometry,
  SphereGeometry,
  Float32BufferAttribute,
  Bone,
  SkinnedMesh,
  Skeleton,
  Uint16BufferAttribute,
} from 'three'
import type { MeshBasicMaterial } from 'three'
import { expect, test } from 'vitest'
import { decodeClip, encodeClip, icon, loadModel, picture, thin, toon, writeModel } from './index'

test('a model comes back from its file as it was built', async () => {
  const root = new Group()
  const skin = new SphereGeometry(0.2, 12, 8)
  const { count } = skin.attributes.position!
  // Four numbers a vertex, here 1, 0, 0, 0: with the weights below, every point hangs wholly on
  // bone 1, the head.
  skin.setAttribute(
    'skinIndex',
    new Uint16BufferAttribute(
      Array.from({ length: count * 4 }, (_, i) => (i % 4 ? 0 : 1)),
      4,
    ),
  )
  skin.setAttribute(
    'skinWeight',
    new Float32BufferAttribute(
      Array.from({ length: count * 4 }, (_, i) => (i % 4 ? 0 : 1)),
      4,
    ),
  )
  // A relative shape: every point moves by 0.01 along each axis. The attribute's name becomes the
  // key in `morphTargetDictionary`.
  const open = new Float32BufferAttribute(new Float32Array(count * 3).fill(0.01), 3)
  open.name = 'open'
  skin.morphAttributes.position = [open]
  const [hips, head] = ['Bip001', 'Bip001_Head'].map((name) => Object.assign(new Bone(), { name })) as [Bone, Bone]
  head.position.y = 1
  hips.add(head)
  const body = new SkinnedMesh(skin, toon({ shadowRange: 0.5 }))
  body.name = 'body'
  root.add(hips, body)
  // `bind` takes the rest pose from the bones' world matrices. Without this update the head would
  // count as resting at 0 instead of 1.
  root.updateMatrixWorld(true)
  body.bind(new Skeleton([hips, head]))

  const red = picture(8, 8, (g) => {
    g.fillStyle = '#ff0000'
    g.fillRect(0, 0, 8, 8)
  })
  // A box has six groups, one a side, so it takes six materials. Side 0 alone has a picture, which
  // mixes painted and plain materials in one mesh.
  const box = new Mesh(
    new BoxGeometry(0.1, 0.3, 0.1),
    [0, 1, 2, 3, 4, 5].map((i) => toon({ name: `side${i}`, map: i ? null : red })),
  )
  box.name = 'box'
  box.position.set(1, 2, 3)
  box.add(Object.assign(new PerspectiveCamera(40), { name: 'camera' }))
  root.add(box)

  const file = await writeModel(root, {
    hide: 'AQ==',
    clips: { wink: { duration: 1, tracks: [{ node: 'box', property: 'visible', values: [0, 1] }] } },
  })
  const back = await loadModel(file)
  expect(back.children.map((o) => o.name)).toEqual(['Bip001', 'body', 'box'])
  // No default was named, so the single clip becomes it.
  expect(back.userData).toMatchObject({ hide: 'AQ==', defaultClip: 'wink' })

  const [, newBody, newBox] = back.children as [Bone, SkinnedMesh, Mesh]
  expect(newBody.skeleton.bones.map((b) => b.name)).toEqual(['Bip001', 'Bip001_Head'])
  expect(newBody.morphTargetDictionary).toEqual({ open: 0 })
  expect((newBody.material as MeshBasicMaterial).userData).toEqual({ toon: { shadowRange: 0.5 } })
  back.updateMatrixWorld(true)
  root.updateMatrixWorld(true)
  // The order of points may change, so the sphere's extent is compared, with the head bone moved.
  for (const [skeleton, group] of [
    [body.skeleton, root],
    [newBody.skeleton, back],
  ] as const) {
    // The head goes from 1 to 1.5, so the sphere's top should go from 0.2 to 0.7 in both models.
    // Lost weights or a wrong rest pose would show here, though not in the unmoved pose.
    skeleton.bones[1]!.position.y = 1.5
    group.updateMatrixWorld(true)
  }
  body.computeBoundingBox()
  newBody.computeBoundingBox()
  for (const k of ['x', 'y', 'z'] as const) expect(newBody.boundingBox!.max[k]).toBeCloseTo(body.boundingBox!.max[k], 3)

  expect(newBox.position.toArray()).toEqual([1, 2, 3])
  expect((newBox.material as MeshBasicMaterial[]).map((m) => m.name)).toEqual([
    'side0',
    'side1',
    'side2',
    'side3',
    'side4',
    'side5',
  ])
  newBox.geometry.computeBoundingBox()
  expect(newBox.geometry.boundingBox!.max.toArray().map((x) => +x.toFixed(4))).toEqual([0.05, 0.15, 0.05])
  expect((newBox.children[0] as PerspectiveCamera).fov).toBeCloseTo(40, 3)
})

test('a clip keeps its movement within a fifth of a degree', () => {
  const steps = 90
  // Three full swings of up to 1.2 radians, 30 steps each, told as 91 keys.
  const turn = Array.from({ length: steps + 1 }, (_, i) => Math.sin((i / steps) * 6 * Math.PI) * 1.2)
  // A turn by `a` about x as a quaternion x, y, z, w, which holds the half angle.
  const values = turn.flatMap((a) => [Math.sin(a / 2), 0, 0, Math.cos(a / 2)])
  const clip = decodeClip(
    encodeClip({
      duration: 3,
      loop: true,
      tracks: [
        { node: 'arm', property: 'rotation', values },
        { node: 'face', property: 'expression.blink', values: [0, 1, 0.25] },
        { node: 'camera', property: 'position', values: [0, 1, 25, 3, 1, 25.5] },
      ],
    }),
    'wave',
  )
  expect([clip.name, clip.duration, clip.userData.loop]).toEqual(['wave', 3, true])
  expect(clip.tracks.map((t) => t.name)).toEqual([
    'arm.quaternion',
    'face.morphTargetInfluences[blink]',
    'camera.position',
  ])
  const [arm, face, camera] = clip.tracks as [(typeof clip.tracks)[0], (typeof clip.tracks)[0], (typeof clip.tracks)[0]]
  // Asks the track for its value at a time instead of reading its keys, so the test does not
  // depend on how many keys were kept.
  const at = (time: number) =>
    (arm as unknown as { InterpolantFactoryMethodLinear(): { evaluate(t: number): number[] } })
      .InterpolantFactoryMethodLinear()
      .evaluate(time)
  for (let i = 0; i <= steps; i++) {
    const [x, , , w] = at((i / steps) * 3) as [number, number, number, number]
    // 0.0036 radians are about 0.21 degrees. The sign of the quaternion counts too: with all four
    // numbers negated, the angle found would be off by a full turn.
    expect(Math.abs(2 * Math.atan2(x, w) - turn[i]!)).toBeLessThan(0.0036)
  }
  expect([...face.values]).toEqual([0, 1, 0.25])
  expect([...camera.values].map((x) => +x.toFixed(3))).toEqual([0, 1, 25, 3, 1, 25.5])
})

test('a joint makes half of the turn of another one, by the shorter way', () => {
  const turn = [10, 100, 170]
  // The same turn may be told with either sign.
  const values = turn.flatMap((a) =>
    [0, 0, Math.sin((a * Math.PI) / 360), Math.cos((a * Math.PI) / 360)].map((x) => -x),
  )
  // In `halves` the key is the joint that receives the half turn, and the value is the one it
  // follows.
  const tracks = [{ node: 'arm', property: 'rotation' as const, values }]
  const clip = decodeClip(encodeClip({ duration: 1, tracks, halves: { shoulder: 'arm' } }))
  const half = clip.tracks.find(({ name }) => name === 'shoulder.quaternion')!.values
  // Dividing z by w cancels the sign, so either form of the result passes. The longer way does
  // not: 170 degrees with its sign flipped reads as -190, and half of that is -95 instead of 85.
  const found = turn.map((_, i) => (2 * Math.atan(half[i * 4 + 2]! / half[i * 4 + 3]!) * 180) / Math.PI)
  expect(found.map((a) => Math.round(a))).toEqual([5, 50, 85])
})

test('an icon shows the object inside a dark outline', () => {
  const { data, size } = icon(new Mesh(new BoxGeometry(1, 1, 1), toon({ albedoColor: [1, 0.4, 0.6] })), {
    size: 64,
    yaw: 30,
  })
  const at = (x: number, y: number) => [...data.subarray((y * size + x) * 4, (y * size + x) * 4 + 4)]
  expect(at(32, 32)[3]).toBe(255)
  expect(at(32, 32)[0]).toBeGreaterThan(200)
  expect(at(0, 0)[3]).toBe(0)
  // Going down the middle column, the first opaque pixel belongs to the rim. Its red is about 107
  // (hex 6B), whereas the box itself is above 200.
  const column = Array.from({ length: size }, (_, y) => at(32, y)).find(([, , , a]) => a! > 250)!
  expect(column[0]).toBeLessThan(140)
})

test('a mirrored picture keeps its middle line when triangles are saved', () => {
  const cloth = new PlaneGeometry(2, 2, 8, 8)
  const { position, uv } = cloth.attributes
  // The picture is mirrored at x = 0, where u is 0. A triangle reaching from x = -1 to x = 1 would
  // have u = 1 at both ends and skip the middle of the picture.
  for (let i = 0; i < position!.count; i++) uv!.setX(i, Math.abs(position!.getX(i)))
  const fewer = thin(cloth, 0.1, 1)
  const corners = [...fewer.index!.array].map((i) => fewer.attributes.position!.getX(i))
  expect(corners.length).toBeLessThan(cloth.index!.count / 2)
  for (let t = 0; t < corners.length; t += 3) {
    const triangle = corners.slice(t, t + 3)
    // Corners exactly on the line are allowed; a triangle fails when it has corners on both sides.
    expect(Math.min(...triangle) < 0 && Math.max(...triangle) > 0).toBe(false)
  }
})

test('both sides of a seam are saved at one place, though they were computed apart', async () => {
  const plane = new PlaneGeometry(1, 1, 1, 40)
  const { position } = plane.attributes as { position: Float32BufferAttribute }
  // Its right column lies on its left one, a hair's breadth away: some of their steps would be rounded apart.
  for (let row = 0; row < position.count; row += 2) {
    // `row` steps over vertices, two to a row of the plane. The pair gets the same y and stands
    // 2e-7 apart in x.
    const place = 0.00005 + row / 2000
    position.setXYZ(row, place - 1e-7, position.getY(row), 0)
    position.setXYZ(row + 1, place + 1e-7, position.getY(row), 0)
  }
  const loaded = await loadModel(await writeModel(new Group().add(new Mesh(plane, toon({})))))
  let kept: Float32BufferAttribute | undefined
  loaded.traverse((node) => {
    if (node instanceof Mesh) kept = node.geometry.attributes.position
  })
  const places = Array.from({ length: 82 }, (_, i) => `${kept!.getX(i)} ${kept!.getY(i)}`)
  // 82 vertices in 41 rows: a pair rounded apart would give more places, and rows falling together
  // would give fewer.
  expect(new Set(places).size).toBe(41)
})
