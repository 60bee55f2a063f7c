/*
 * Builds a neck, a collar and a chain from rings of equally many points, lays the chain with
 * layOnDress and compares it with its made shape. The chain starts above the collar at the back
 * but inside it in front, so one call must leave one side alone and push the other out.
 */
import { BufferAttribute, BufferGeometry, Object3D } from 'three'
import { expect, it } from 'vitest'
import { BonedMesh } from '../../engine/3d/BonedMesh'
import { surfaceOf } from './eachPoint'
import { layOnDress } from './necklace'
import { NECK } from './strand'

type Place = [x: number, y: number, z: number]
const ROUND = 60

/** A ring round her neck; in front it may be wider and lower. */
const ring = (out: number, height: number, ahead = 0, down = 0) =>
  Array.from({ length: ROUND }, (_, i): Place => {
    // The angle starts behind her, so point 30 of 60 is the one straight ahead.
    const angle = (i / ROUND) * 2 * Math.PI - Math.PI
    // This is 0 for the whole back half, so only the front gets wider and lower.
    const front = Math.max(0, Math.cos(angle)) ** 1.5
    const far = out + ahead * front
    return [Math.sin(angle) * far, height - down * front, Math.cos(angle) * far + NECK]
  })

function meshOf(name: string, places: Place[], corners: (i: number, next: number) => number[]) {
  const geometry = new BufferGeometry()
  geometry.setAttribute('position', new BufferAttribute(new Float32Array(places.flat()), 3))
  geometry.setIndex(Array.from({ length: ROUND }, (_, i) => corners(i, (i + 1) % ROUND)).flat())
  const mesh = new BonedMesh(geometry)
  mesh.name = name
  return mesh
}
/**
 * Both rings need ROUND points, as i + ROUND must be the point at the same angle in the upper one.
 */
const between = (name: string, low: Place[], high: Place[]) =>
  meshOf(name, [...low, ...high], (i, next) => [i, next, i + ROUND, i + ROUND, next, next + ROUND])

it('a chain lies on her neck above a collar, and before her on the collar', () => {
  const skin = between('body', ring(0.075, 1.2), ring(0.028, 1.34))
  const collar = between('yifu', ring(0.085, 1.2), ring(0.046, 1.316))
  const made = ring(0.031, 1.331, 0.028, 0.08)
  const chain = meshOf('jingshi', made, (i, next) => [i, next, (next + 1) % ROUND])
  layOnDress(new Object3D().add(chain), new Object3D().add(collar), surfaceOf(skin))
  const { position } = chain.geometry.attributes
  const moved = made.map((place, i) => Math.hypot(...place.map((v, k) => position!.getComponent(i, k) - v)))
  expect(Math.max(...moved.filter((_, i) => made[i]![2] < NECK - 0.01))).toBeLessThan(0.001)
  // In the middle the collar is this far out at the chain's height.
  const front = ROUND / 2
  // The collar widens by 0.039 over its height of 0.116. At the chain's made height of 1.251 that
  // gives about 0.068, while the chain was made only 0.059 out.
  const collarAt = 0.046 + ((1.316 - position!.getY(front)) / 0.116) * 0.039
  expect(position!.getZ(front) - NECK).toBeGreaterThan(collarAt)
})
