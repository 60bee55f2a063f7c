/*
 * Remembers where a node has been and draws those places as a ribbon that turns its flat side to
 * the camera. Each late update ages the places, drops the expired, sets the newest to the node's
 * position and rewrites the vertices. Places are in world space, so the ribbon already laid stays
 * put although its mesh hangs on the node. They run from newest to oldest, which ageing and
 * drawing both rely on.
 */
import { BufferAttribute, BufferGeometry, DoubleSide, DynamicDrawUsage, Mesh, ShaderMaterial, Vector3 } from 'three'
import type { Texture } from 'three'
import { Component3D } from '../Component3D'
import type { EffectTrail } from '../files/effectFormat'
import { stepAt, tableOfCurve, tableOfGradient } from './curves'

/** Places that a ribbon remembers. */
const POINTS = 48

/**
 * `position` is in world space, so no model matrix is applied. The tiny addition keeps `normalize`
 * from a zero vector when the ribbon runs straight at the camera. In a sheet 4 cells wide, cell 5
 * is column 1, row 1. Glow 1 gives out no opacity, so the colour is only added to what is behind;
 * glow 0 covers it by the full opacity.
 */
const vertexShader = /* glsl */ `
attribute vec3 along;
attribute vec4 tint;
attribute vec2 side;
uniform float cell, cells, glow;
varying vec2 vUv;
varying vec4 vTint;
void main() {
  vec4 place = viewMatrix * vec4(position, 1.0);
  vec3 heading = mat3(viewMatrix) * along;
  vec2 across = normalize(vec2(-heading.y, heading.x) + vec2(1e-6, 0.0));
  place.xy += across * side.x;
  gl_Position = projectionMatrix * place;
  vec2 inCell = vec2(side.y, side.x > 0.0 ? 0.0 : 1.0);
  vUv = (vec2(mod(cell, cells), floor(cell / cells)) + inCell) / cells;
  vTint = vec4(tint.rgb * tint.a, tint.a * (1.0 - glow));
}`

const fragmentShader = /* glsl */ `
uniform sampler2D sheet;
varying vec2 vUv;
varying vec4 vTint;
void main() {
  gl_FragColor = texture2D(sheet, vUv) * vTint;
}`

const here = new Vector3()
const scale = new Vector3()

/** A ribbon along the way that its node has gone in the last moments. */
export class Trail extends Component3D {
  /** How long a place stays. */
  private readonly time: number
  private source: EffectTrail
  private mesh: Mesh<BufferGeometry, ShaderMaterial>
  /** Newest first: x, y, z, age. */
  private points = new Float32Array(POINTS * 4)
  private count = 0
  private widths: Float32Array
  private colors: Float32Array

  constructor(source: EffectTrail, sheet: Texture, cells: number) {
    super()
    this.source = source
    this.time = source.seconds
    this.widths = tableOfCurve(
      source.widthAlong ?? [
        [0, 1],
        [1, 0],
      ],
    )
    this.colors = tableOfGradient(source.colorAlong)
    const geometry = new BufferGeometry()
    for (const [name, size] of [
      ['position', 3],
      ['along', 3],
      ['tint', 4],
      ['side', 2],
    ] as const) {
      geometry.setAttribute(
        name,
        new BufferAttribute(new Float32Array(POINTS * 2 * size), size).setUsage(DynamicDrawUsage),
      )
    }
    const triangles: number[] = []
    for (let index = 0; index < POINTS - 1; index++) {
      const at = index * 2
      // Each place owns two vertices, one for each edge; two triangles join them to the next pair.
      triangles.push(at, at + 1, at + 2, at + 2, at + 1, at + 3)
    }
    geometry.setIndex(triangles)
    const material = new ShaderMaterial({
      vertexShader,
      fragmentShader,
      uniforms: {
        sheet: { value: sheet },
        cells: { value: cells },
        cell: { value: source.cell },
        glow: { value: source.glow ?? 1 },
      },
      transparent: true,
      premultipliedAlpha: true,
      depthWrite: false,
      side: DoubleSide,
      forceSinglePass: true,
    })
    this.mesh = new Mesh(geometry, material)
    this.mesh.frustumCulled = false
    this.mesh.renderOrder = source.order ?? 0
    this.mesh.visible = false
  }

  override onAwake(): void {
    this.mesh.layers.mask = this.owner.layers.mask
    this.owner.add(this.mesh)
  }

  override onDisable(): void {
    // Forgets the way so far, so that no ribbon spans the gap when the node comes back.
    this.restart()
    this.mesh.visible = false
  }

  /** Begins anew where its node stands at the end of this frame. */
  restart(): void {
    this.count = 0
  }

  override onDestroy(): void {
    this.mesh.removeFromParent()
    this.mesh.geometry.dispose()
    // The material was made for this ribbon alone; the sheet was handed in and is left as it is.
    this.mesh.material.dispose()
  }

  override onLateUpdate(delta: number): void {
    this.age(delta / 1000)
    this.owner.updateWorldMatrix(true, false)
    here.setFromMatrixPosition(this.owner.matrixWorld)
    this.remember()
    this.mesh.visible = this.count > 1
    if (this.mesh.visible) this.draw(this.source.width * scale.setFromMatrixScale(this.owner.matrixWorld).y)
  }

  private age(seconds: number): void {
    for (let index = 0; index < this.count; index++) {
      this.points[index * 4 + 3]! += seconds
      // Those behind are at least as old, so they all go at once; this also ends the loop.
      if (this.points[index * 4 + 3]! > this.time) this.count = index
    }
  }

  /** The newest place always is where the node stands; it becomes a fixed one once the node has left it. */
  private remember(): void {
    const { points } = this
    const spacing = this.time / (POINTS - 2)
    // For 0.92 seconds the spacing is 0.02: with the second place 0.016 old only the newest is
    // moved, at 0.032 all shift back by one. With fewer than two places `points[7]` does not
    // belong to the ribbon, hence the count.
    const fixed = this.count > 1 && points[7]! < spacing
    if (!fixed) {
      points.copyWithin(4, 0, (POINTS - 1) * 4)
      this.count = Math.min(this.count + 1, POINTS)
    }
    here.toArray(points, 0)
    points[3] = 0
  }

  private draw(width: number): void {
    const { points, count, widths, colors } = this
    // One that has only just begun ends in a point, too.
    const oldest = Math.max(points[(count - 1) * 4 + 3]!, 0.001)
    const attributes = this.mesh.geometry.attributes as Record<string, BufferAttribute>
    const { position, along, tint, side } = attributes
    for (let index = 0; index < count; index++) {
      const at = index * 4
      // Newer minus older neighbour gives the direction of travel; at both ends the place itself
      // stands in for the missing neighbour.
      const before = Math.max(index - 1, 0) * 4
      const after = Math.min(index + 1, count - 1) * 4
      const share = points[at + 3]! / oldest
      const step = stepAt(share)
      for (let edge = 0; edge < 2; edge++) {
        const vertex = index * 2 + edge
        position!.setXYZ(vertex, points[at]!, points[at + 1]!, points[at + 2]!)
        along!.setXYZ(
          vertex,
          points[before]! - points[after]!,
          points[before + 1]! - points[after + 1]!,
          points[before + 2]! - points[after + 2]!,
        )
        tint!.setXYZW(vertex, colors[step * 4]!, colors[step * 4 + 1]!, colors[step * 4 + 2]!, colors[step * 4 + 3]!)
        // Width 0.2 at a table value of 0.5 puts the edges at 0.05 and -0.05.
        side!.setXY(vertex, (edge ? -0.5 : 0.5) * width * widths[step]!, share)
      }
    }
    this.mesh.geometry.setDrawRange(0, (count - 1) * 6)
    position!.needsUpdate = along!.needsUpdate = tint!.needsUpdate = side!.needsUpdate = true
  }
}
