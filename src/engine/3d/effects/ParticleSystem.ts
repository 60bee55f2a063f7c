import {
  DynamicDrawUsage,
  InstancedBufferGeometry,
  InstancedInterleavedBuffer,
  InterleavedBufferAttribute,
  Mesh,
  PlaneGeometry,
} from 'three'
import type { Texture, Vector3 } from 'three'
import { Component3D } from '../Component3D'
import type { EffectEmitter } from '../files/effectFormat'
import { Particles } from './Particles'
import { quadMaterial } from './quadMaterial'

const quad = new PlaneGeometry(1, 1)
/** Numbers that `Particles.draw` writes for each quad, by the name in the shader. */
const QUAD = { place: 4, look: 4, tint: 4, flight: 3 }
const QUAD_SIZE = 15

/** Gives off particles at its node, all in one draw call. */
export class ParticleSystem extends Component3D {
  /** Starts by itself as soon as the node is on the screen. */
  playOnAwake = true
  isPlaying = false
  /** Seconds since the start. */
  currentTime = 0
  /** Opacity of all that flies, until the next start. */
  alpha = 1

  private emitter: EffectEmitter
  private particles: Particles
  private mesh: Mesh<InstancedBufferGeometry>
  /** All in one, since each buffer has its price in every frame. */
  private quads: InstancedInterleavedBuffer
  /** Parts of a particle that `rate` has not yet given off. */
  private owed = 0

  constructor(emitter: EffectEmitter, sheet: Texture, cells: number) {
    super()
    this.emitter = emitter
    this.particles = new Particles(emitter)
    const geometry = new InstancedBufferGeometry()
    geometry.setAttribute('position', quad.attributes.position!)
    geometry.setIndex(quad.index)
    this.quads = new InstancedInterleavedBuffer(new Float32Array(this.particles.limit * QUAD_SIZE), QUAD_SIZE)
    this.quads.setUsage(DynamicDrawUsage)
    let offset = 0
    for (const [name, size] of Object.entries(QUAD)) {
      geometry.setAttribute(name, new InterleavedBufferAttribute(this.quads, size, offset))
      offset += size
    }
    geometry.instanceCount = 0
    const loose = emitter.loose ?? false
    this.mesh = new Mesh(geometry, quadMaterial(sheet, cells, emitter.facing ?? 'camera', loose))
    this.mesh.frustumCulled = false
    this.mesh.renderOrder = emitter.order ?? 0
    this.mesh.visible = false
  }

  override onAwake(): void {
    this.mesh.layers.mask = this.owner.layers.mask
    this.owner.add(this.mesh)
  }

  override onStart(): void {
    if (this.playOnAwake) this.play()
  }

  override onDestroy(): void {
    this.mesh.removeFromParent()
    this.mesh.geometry.dispose()
  }

  /** Starts anew; what is still flying is gone. */
  play(): void {
    this.alpha = 1
    this.simulate(this.emitter.ahead ?? 0, true)
    this.isPlaying = true
  }

  /** Gives off nothing more; what is flying ends by itself. */
  stop(): void {
    this.isPlaying = false
  }

  /** Goes on by some seconds at once, in steps short enough for curved flights. */
  simulate(seconds: number, restart: boolean): void {
    if (restart) {
      this.particles.clear()
      this.currentTime = 0
      this.owed = 0
    }
    this.isPlaying = true
    for (let left = seconds; left > 0; left -= 0.05) this.step(Math.min(left, 0.05))
    this.draw()
  }

  override onLateUpdate(delta: number): void {
    if (!this.isPlaying && this.particles.count === 0) return
    this.step(delta / 1000)
    this.draw()
  }

  private step(seconds: number): void {
    this.particles.move(seconds)
    if (!this.isPlaying) return
    const { delay = 0, duration = 1, loop, rate = 0, bursts = [] } = this.emitter
    const before = this.currentTime - delay
    this.currentTime += seconds
    const now = before + seconds
    if (now < 0) return
    if (!loop && before >= duration) {
      this.isPlaying = false
      return
    }
    this.owed += rate * Math.min(seconds, now)
    let due = Math.floor(this.owed)
    this.owed -= due
    for (let index = 0; index < bursts.length; index++) {
      const [at, count] = bursts[index]!
      const round = loop ? Math.floor((now - at) / duration) : 0
      const time = at + Math.max(round, 0) * duration
      if (time <= now && (time > before || (before <= 0 && time === 0))) due += count
    }
    const place = this.emitter.loose ? this.toWorld : null
    if (place && due) this.owner.updateWorldMatrix(true, false)
    for (; due > 0; due--) this.particles.add(place)
  }

  private toWorld = (place: Vector3, speed: Vector3): void => {
    place.applyMatrix4(this.owner.matrixWorld)
    const length = speed.length()
    if (length) speed.transformDirection(this.owner.matrixWorld).multiplyScalar(length)
  }

  private draw(): void {
    const { count } = this.particles
    this.mesh.visible = count > 0
    this.mesh.geometry.instanceCount = count
    if (!count) return
    this.particles.draw(this.quads.array as Float32Array, this.alpha)
    this.quads.needsUpdate = true
  }
}
