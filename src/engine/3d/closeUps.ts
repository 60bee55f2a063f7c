/*
 * Lends rounded meshes a finer geometry for the length of one draw call. For each mesh near the
 * camera the finer one is swapped in, the scene is drawn, and the plain one is put back, so that
 * other cameras find the mesh unchanged. The finer triangles are made asynchronously and kept for
 * later frames; until they are ready, the plain ones are drawn.
 */
import { Vector3 } from 'three'
import type { BufferGeometry, Camera, Object3D } from 'three'
import { aside } from '../aside/aside'
import { BonedMesh } from './BonedMesh'
import { Component3D, addComponent, getComponent } from './Component3D'
import { geometryOf, pointsOf } from './roundGeometry'

/** A camera is near when no more metres than these fit into the height of its picture where she stands. */
const NEAR = 1.2

const place = new Vector3()

/** Draws a mesh with finer, rounded triangles while a camera is near. For all others it stays as it is. */
class CloseUp extends Component3D {
  private finer: BufferGeometry | undefined
  private madeOf: unknown[] = []
  private plain: Pick<BonedMesh, 'geometry' | 'drawn'> | undefined

  private get mesh(): BonedMesh {
    return this.owner as BonedMesh
  }

  begin(): void {
    const { geometry, drawn } = this.mesh
    const source = [geometry, geometry.index!.version, drawn.start, drawn.count, geometry.groups.length]
    if (source.some((part, i) => part !== this.madeOf[i])) {
      this.onDisable()
      this.madeOf = source
      // `make` runs up to its `await` at once, so it reads the plain geometry before the swap
      // below.
      void this.make(source)
    }
    if (!this.finer) return
    this.plain = { geometry, drawn }
    this.mesh.geometry = this.finer
    this.mesh.drawn = { start: 0, count: Infinity }
  }

  end(): void {
    // Without a finer geometry `plain` is undefined and this changes nothing.
    Object.assign(this.mesh, this.plain)
    this.plain = undefined
  }

  override onDisable(): void {
    this.finer?.dispose()
    this.finer = undefined
    this.madeOf = []
  }

  private async make(source: unknown[]): Promise<void> {
    const { geometry, drawn } = this.mesh
    const { start } = drawn
    const index = geometry.index!.array as Uint16Array
    const end = Math.min(index.length, start + drawn.count)
    const corners = index.slice(start, end)
    const made = await aside('rounding', { kind: this.mesh.roundAs!, corners, points: pointsOf(geometry) })
    // During the wait the mesh may have changed or been disabled; either replaces `madeOf`, and
    // the stale result is dropped.
    if (this.madeOf !== source) return
    const finer = (this.finer = geometryOf(made, geometry))
    for (const group of geometry.groups) {
      const from = Math.max(start, group.start)
      const to = Math.min(end, group.start + group.count)
      // The copied corners begin at 0 and each triangle becomes four: with `start` 300, a group of
      // 120 from 240 leaves 300 to 360, so start 0 and count 240.
      if (from < to) finer.groups.push({ ...group, start: (from - start) * 4, count: (to - from) * 4 })
    }
    finer.boundingSphere = geometry.boundingSphere
  }

  override onDestroy(): void {
    this.onDisable()
  }
}

const open: CloseUp[] = []

/** Draws what a camera sees, and what is round and near on finer triangles. */
export function drawCloseUps(shapes: Object3D[], camera: Camera, draw: () => void): void {
  for (let index = 0; index < shapes.length; index++) {
    const mesh = shapes[index]!
    if (!(mesh instanceof BonedMesh) || !mesh.roundAs) continue
    place.setFromMatrixPosition(mesh.skeleton.bones[0]!.matrixWorld).applyMatrix4(camera.matrixWorldInverse)
    // Height of the picture at that depth: 2 m away with a projection factor of 4 it is 1 m, which
    // counts as near.
    if ((-2 * place.z) / camera.projectionMatrix.elements[5]! > NEAR) continue
    const closeUp = getComponent(mesh, CloseUp) ?? addComponent(mesh, new CloseUp())
    closeUp.begin()
    open.push(closeUp)
  }
  draw()
  while (open.length) open.pop()!.end()
}
