import { describe, expect, test } from 'vitest'
import { Line3, Object3D, Vector3 } from 'three'
import type { Mesh } from 'three'
import { DynamicBone } from '../../src/avatar/bones/DynamicBone'
import { addComponent } from '../../src/engine/3d/Component3D'
import { childByPath } from '../../src/engine/3d/nodes'
import { frame } from '../../src/engine/frame'
import { arm, Skeleton } from '../doll'
import type { Point, Vec3 } from '../doll'
import { loadModel, writeModel } from '../model'
// prettier-ignore
import {
  ball, belt, bodice, fabric, gloves, hang, heartNeck, makeModel, NECKS, piping, reachesFloor, satin, shaftsLast, Skirt,
  SLEEVES, SOCK, socks, trailingSleeves, under,
} from './kit'

describe('hanging cloth', () => {
  test.each([
    ['a ball gown', { top: 1.01, long: 0.985, out: 0.33, follow: 0.8 }],
    ['a short skirt', { top: 1.01, long: 0.28, out: 0.13 }],
    ['a narrow skirt', { top: 1.01, long: 0.985, out: 0.08, follow: 1 }],
    ['a skirt tied above the chest', { top: 1.168, long: 1.12, out: 0.2, follow: 0.85 }],
  ])('every place of %s is carried wholly, by bones that exist', (_, options) => {
    const { weigh, chains } = hang({ name: 'x', ...options })
    const known = new Set([
      ...Object.keys(new Skeleton().bones),
      ...chains.flatMap(({ joints }) => joints.map((j) => j.name)),
    ])
    expect(weigh(Math.PI * 2, 0.7)).toEqual(weigh(0, 0.7))
    for (let angle = 0; angle < 6.3; angle += 0.35) {
      for (let depth = 0; depth <= 1; depth += 0.1) {
        const weights = weigh(angle, options.top - options.long * depth)
        expect(Object.values(weights).reduce((a, b) => a + b, 0)).toBeCloseTo(1)
        expect(Object.keys(weights).filter((bone) => !known.has(bone))).toEqual([])
        // A graphics card moves a place by its four heaviest bones: a fifth would tear the cloth where it gives way.
        expect(Object.keys(weights).length).toBeLessThanOrEqual(4)
      }
    }
  })
})

/** Her bones with a skirt on them, and where its cloth has come to rest. */
function putOn({ surface, chains }: Skirt) {
  const skeleton = new Skeleton()
  const { bones, rest, root } = skeleton
  for (const { parent, joints } of chains)
    joints.forEach(({ name, at }, i) => skeleton.add(name, joints[i - 1]?.name ?? parent, at))
  const scene = new Object3D().add(root)
  scene.userData.view = { shown: true }
  const swinging = addComponent(bones.Bip001_Hips!, new DynamicBone((bone) => bone.setColliderRidus(0)))
  const settled = () => {
    for (let count = 0; count < 60; count++) frame.run(16)
    scene.updateMatrixWorld(true)
    return surface.points.map(({ at, weights }) =>
      Object.entries(weights).reduce((sum, [bone, share]) => {
        const place = new Vector3(...at)
          .applyMatrix4(rest[bone]!.clone().invert())
          .applyMatrix4(bones[bone]!.matrixWorld)
        return sum.addScaledVector(place, share)
      }, new Vector3()),
    )
  }
  return { bones, swinging, settled }
}

test.each([
  ['a short skirt', '0 0 0, .25 .045 .07, 1 .129 .3'],
  ['a skirt to her knees', '0 0 0, .2 .05 .09, 1 .168 .47'],
])('%s lies over a lifted thigh, and hangs as before when that sinks', (_, rows) => {
  const { bones, swinging, settled } = putOn(
    new Skirt({ name: 'x', top: 1.01, rows, folds: 0, columns: 48, lines: 12 }),
  )
  const thigh = bones.Bip001_L_Thigh!
  /** Where the cloth is, and how near it comes to the middle of her left thigh. */
  const pose = (lift: number, aside: number) => {
    thigh.rotation.set(-lift, 0, aside)
    const cloth = settled()
    const leg = new Line3(
      ...([0.1, 0.42].map((down) => thigh.localToWorld(new Vector3(0, -down, 0))) as [Vector3, Vector3]),
    )
    return {
      near: Math.min(...cloth.map((at) => leg.closestPointToPoint(at, true, new Vector3()).distanceTo(at))),
      cloth,
    }
  }
  const before = pose(0, 0).cloth
  for (const [lift, aside] of [
    [0.5, 0],
    [0.85, 0],
    [0.8, 0.3],
    [0.8, -0.2],
  ] as const)
    // prettier-ignore
    expect(pose(lift, aside).near).toBeGreaterThan(0.05)
  // Another part of her clothes is put on meanwhile.
  swinging.extend()
  pose(0.8, 0)
  const after = pose(0, 0).cloth
  expect(Math.max(...after.map((at, i) => at.distanceTo(before[i]!)))).toBeLessThan(0.001)
})

test('a narrow gown stays over her feet when she sways', () => {
  const rows = '0 0 0, .2 .034 .16, .6 .046 .55, 1 .08 .905'
  const gown = new Skirt({ name: 'x', follow: 1, top: 1.01, rows, folds: 0, columns: 24, lines: 12 })
  const { bones, settled } = putOn(gown)
  for (const side of ['L', 'R']) bones[`Bip001_${side}_Thigh`]!.rotation.set(0.1, 0, 0.15)
  const hem = settled().slice(-24)
  const feet = ['L', 'R'].map((side) => bones[`Bip001_${side}_Foot`]!.getWorldPosition(new Vector3()))
  const [middle, between] = [hem, feet].map((places) =>
    places.reduce((sum, place) => sum.addScaledVector(place, 1 / places.length), new Vector3()).setY(0),
  ) as [Vector3, Vector3]
  expect(middle.distanceTo(between)).toBeLessThan(0.03)
})

test('trim along a neckline runs all the way round her', () => {
  const { surface, rim } = bodice(heartNeck())
  const across = rim.knots.map(({ at }) => at[0])
  expect(Math.min(...across)).toBeCloseTo(-Math.max(...across), 2)
  const places = new Set(surface.points.map(({ at }) => at.map((x) => x.toFixed(6)).join()))
  expect(places.size).toBe(surface.points.length)
})

test.each([
  ['square', NECKS.square(1.2, 0.046)],
  ['pointed', NECKS.vee(1.18, 0.05)],
])('the trim of a %s neckline does not stand up on her shoulders', (_, neck) => {
  const { surface, rim } = bodice(neck, { high: 1.29, sleeved: true })
  const top = (points: Point[], from: number) =>
    Math.max(...points.filter(({ at }) => Math.abs(at[0]) > from).map(({ at }) => at[1]))
  expect(top(piping(rim, 0.003).points, 0) - top(surface.points, 0.065)).toBeLessThan(0.006)
})

test.each([0, 0.02])('what is fastened to a belt touches it, sewn on %s m before it', (away) => {
  const skirt = new Skirt({ top: 1.01, rows: '0 0 0, .2 .1 .05, 1 .2 .34', folds: 0, columns: 48, lines: 10 })
  let count = 0
  const { points } = belt(1.012, [skirt.surface], {
    front: (at) => {
      const jewel = ball(at.put([0, 0, away]), 0.006, at.weights)
      count = jewel.points.length
      return jewel
    },
  })
  const [band, jewel] = [points.slice(0, -count), points.slice(-count)].map((part) => part.map(({ at }) => at[2]))
  expect(Math.min(...jewel!)).toBeLessThan(Math.max(...band!) + 0.001)
})

test.each([0.29, 0.318, 0.332])('no arm comes through a glove that begins %s m down it', (from) => {
  const { points, triangles } = gloves(from, { hands: false }).surface
  const heights = triangles.map((triangle) => {
    const middle = [0, 1, 2].map((k) => triangle.reduce((sum, i) => sum + points[i]!.at[k]!, 0) / 3) as Vec3
    return arm(...middle)
  })
  expect(Math.min(...heights)).toBeGreaterThan(0.001)
})

test('what is printed near the hem of a skirt is as high as further up', () => {
  const { surface } = new Skirt({ top: 1.01, rows: '0 0 0, .2 .06 .07, 1 .2 .34', folds: 0, columns: 24, lines: 10 })
  const down = surface.points.filter(({ uv }) => uv![0] === 0)
  // Metres of cloth for a share of its picture, between any two lines of points.
  const heights = down.slice(1).map(({ at, uv }, i) => {
    const above = down[i]!
    return Math.hypot(at[1] - above.at[1], at[2] - above.at[2]) / (above.uv![1] - uv![1])
  })
  expect(heights).toHaveLength(10)
  expect(Math.min(...heights) / Math.max(...heights)).toBeGreaterThan(0.6)
})

test('a garment finds its swinging bones and hides skin after it was saved and loaded', async () => {
  const skirt = new Skirt({ name: 'test', top: 1.01, rows: '0 0 0, 1 .2 .4', columns: 24, lines: 4 })
  const sleeves = trailingSleeves('test', 0.2, { rows: SLEEVES.kimono, columns: 12, lines: 4 })
  const cloth = fabric(satin(skirt.area, '#ff88aa'))
  const { root, options } = makeModel({
    parts: [[skirt.surface, cloth], [sleeves.surface, cloth]], // prettier-ignore
    covers: [under.skirt(1.01, 0.7)],
    chains: [...skirt.chains, ...sleeves.chains],
  })
  expect(root.children.filter((child) => 'geometry' in child)).toHaveLength(1)
  const model = await loadModel(await writeModel(root, options))
  const { swing, hide } = model.userData as { swing: { route: string }[]; hide: string }
  expect(atob(hide)).toMatch(/[^\0]/)
  const below = swing.map(({ route }) =>
    childByPath(model, route)
      ?.children.map(({ name }) => name)
      .join(),
  )
  expect(below).toEqual([
    expect.stringContaining('qunbai_test_0_led'),
    expect.stringContaining('pd_test_l_0'),
    expect.stringContaining('pd_test_r_0'),
  ])
})

test('what a gown hides of stockings comes last in their file', async () => {
  const { root, options } = makeModel({ parts: [[socks({ top: 0.6 }), fabric(satin(SOCK(0.6).area, '#ff88aa'))]] })
  shaftsLast(root.children.find((child) => 'geometry' in child) as Mesh)
  const loaded = (await loadModel(await writeModel(root, options))).children.find((c) => 'geometry' in c) as Mesh
  const { index, attributes } = loaded.geometry
  const heights = Array.from(index!.array, (corner) => attributes.position!.getY(corner))
  const start = loaded.userData.shaftStart as number
  expect(Math.max(...heights.slice(0, start))).toBeLessThan(0.22)
  expect(Math.max(...heights.slice(start))).toBeGreaterThan(0.55)
  expect([0.14, 0.76].map((hem) => reachesFloor([under.skirt(1.01, hem)]))).toEqual([true, false])
})
