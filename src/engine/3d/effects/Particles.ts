/*
 * Keeps all particles of an emitter in one flat array, with no object for each. `add` fills the
 * next free slot with random values from the emitter, `move` ages and shifts the living and closes
 * the gaps of the dead, and `draw` turns each slot into the numbers of one quad. Slots 0 to
 * `count` - 1 are the living ones, and their order changes as others die. Curves and gradients are
 * cut into tables once, so `draw` only looks them up.
 */
import { Color, MathUtils, Vector3 } from 'three'
import type { EffectEmitter, EffectShape } from '../files/effectFormat'
import { between, stepAt, tableOfCurve, tableOfGradient } from './curves'

/** Numbers of one particle, as they stand in `data`. */
const PLACE = 0
const SPEED = 3
const AGE = 6
const LIFE = 7
const SIZE = 8
const ANGLE = 9
const SPIN = 10
const ORBIT = 11
const CELL = 12
const TINT = 13
const PHASE = 16
/**
 * Place, speed and tint take three numbers each; a new field must raise this.
 */
const STRIDE = 17

/**
 * Shared by all emitters, so their contents last only for one `add`.
 */
const start = new Vector3()
const direction = new Vector3()
const up = new Vector3(0, 1, 0)

/** The moving points of one emitter: their birth, their flight and their end, without any drawing. */
export class Particles {
  count = 0
  readonly limit: number
  private emitter: EffectEmitter
  private data: Float32Array
  private sizes: Float32Array
  private colors: Float32Array
  private tints: Color[]
  private cells: number[]

  constructor(emitter: EffectEmitter) {
    this.emitter = emitter
    this.limit = emitter.limit ?? 100
    this.data = new Float32Array(this.limit * STRIDE)
    this.sizes = tableOfCurve(emitter.sizeOverLife)
    this.colors = tableOfGradient(emitter.colorOverLife)
    this.tints = (emitter.colors ?? ['#ffffff']).map((hex) => new Color(hex))
    this.cells = typeof emitter.cell === 'number' ? [emitter.cell] : emitter.cell
  }

  /** One more particle; `toWorld` places it for good when particles do not follow the node. */
  add(toWorld: ((place: Vector3, speed: Vector3) => void) | null): void {
    if (this.count >= this.limit) return
    const { emitter, data } = this
    const at = this.count++ * STRIDE
    begin(emitter.shape, start, direction)
    direction.multiplyScalar(between(emitter.speed, 0))
    toWorld?.(start, direction)
    start.toArray(data, at + PLACE)
    direction.toArray(data, at + SPEED)
    data[at + AGE] = 0
    // `draw` divides by the life, so it must not be 0.
    data[at + LIFE] = Math.max(between(emitter.life, 1), 0.001)
    data[at + SIZE] = between(emitter.size, 1)
    data[at + ANGLE] = between(emitter.angle, 0) * MathUtils.DEG2RAD
    data[at + SPIN] = between(emitter.spin, 0) * MathUtils.DEG2RAD
    data[at + ORBIT] = between(emitter.orbit, 0) * MathUtils.DEG2RAD
    data[at + CELL] = this.cells[Math.floor(Math.random() * this.cells.length)]!
    this.tints[Math.floor(Math.random() * this.tints.length)]!.toArray(data, at + TINT)
    // Spreads the wandering, or particles born together would sway as one.
    data[at + PHASE] = Math.random() * 100
  }

  clear(): void {
    this.count = 0
  }

  move(seconds: number): void {
    const { data, emitter } = this
    const [gx, gy, gz] = emitter.gravity ?? [0, 0, 0]
    // Held at 0 or more so that a long step stops a particle instead of turning it back: drag 2
    // over 0.05 s keeps 0.9.
    const kept = emitter.drag ? Math.max(0, 1 - emitter.drag * seconds) : 1
    const [far, often] = emitter.wander ?? [0, 0]
    for (let index = 0; index < this.count; index++) {
      const at = index * STRIDE
      data[at + AGE]! += seconds
      if (data[at + AGE]! >= data[at + LIFE]!) {
        // The last one takes the place of the dead one.
        this.count--
        data.copyWithin(at, this.count * STRIDE, (this.count + 1) * STRIDE)
        // The slot now holds a particle that has not moved yet, so it is taken again. With 5 alive
        // and slot 1 dead, slot 4 is copied to 1 and 4 remain.
        index--
        continue
      }
      data[at + SPEED] = (data[at + SPEED]! + gx * seconds) * kept
      data[at + SPEED + 1] = (data[at + SPEED + 1]! + gy * seconds) * kept
      data[at + SPEED + 2] = (data[at + SPEED + 2]! + gz * seconds) * kept
      data[at + PLACE]! += data[at + SPEED]! * seconds
      data[at + PLACE + 1]! += data[at + SPEED + 1]! * seconds
      data[at + PLACE + 2]! += data[at + SPEED + 2]! * seconds
      if (far) {
        const phase = (data[at + AGE]! + data[at + PHASE]!) * often * Math.PI * 2
        // In x this is the slope of a sine of height `far`, so the steps add up to a swing and not
        // to a drift. It is added to the place and not to the speed, so `draw` does not report it
        // as flight. The factor 0.83 below keeps x and z out of step.
        const push = far * often * Math.PI * 2 * seconds
        data[at + PLACE]! += Math.cos(phase) * push
        data[at + PLACE + 2]! += Math.sin(phase * 0.83) * push
      }
      if (data[at + ORBIT]) this.turn(at, data[at + ORBIT]! * seconds)
      data[at + ANGLE]! += data[at + SPIN]! * seconds
    }
  }

  /**
   * Turns place and speed together about the vertical axis through the origin, so the flight bends
   * too: a quarter turn takes (1, 0, 0) to (0, 0, -1).
   */
  private turn(at: number, angle: number): void {
    const { data } = this
    const cos = Math.cos(angle)
    const sin = Math.sin(angle)
    for (const part of [PLACE, SPEED]) {
      const x = data[at + part]!
      const z = data[at + part + 2]!
      data[at + part] = x * cos + z * sin
      data[at + part + 2] = z * cos - x * sin
    }
  }

  /** Writes what each quad needs: place and size; angle, cell, stretch and glow; tint; flight. */
  draw(quads: Float32Array, alpha: number): void {
    const { data, emitter, sizes, colors } = this
    const stretch = emitter.stretch ?? 1
    const glow = emitter.glow ?? 1
    for (let index = 0, to = 0; index < this.count; index++) {
      const at = index * STRIDE
      const share = data[at + AGE]! / data[at + LIFE]!
      const step = stepAt(share)
      quads[to++] = data[at + PLACE]!
      quads[to++] = data[at + PLACE + 1]!
      quads[to++] = data[at + PLACE + 2]!
      quads[to++] = data[at + SIZE]! * sizes[step]!
      quads[to++] = data[at + ANGLE]!
      // With 4 cells a share of 0.6 gives the third; the limit catches a share that reaches 1.
      quads[to++] = emitter.animate
        ? this.cells[Math.min(Math.floor(share * this.cells.length), this.cells.length - 1)]!
        : data[at + CELL]!
      quads[to++] = stretch
      quads[to++] = glow
      quads[to++] = data[at + TINT]! * colors[step * 4]!
      quads[to++] = data[at + TINT + 1]! * colors[step * 4 + 1]!
      quads[to++] = data[at + TINT + 2]! * colors[step * 4 + 2]!
      quads[to++] = colors[step * 4 + 3]! * alpha
      quads[to++] = data[at + SPEED]!
      quads[to++] = data[at + SPEED + 1]!
      quads[to++] = data[at + SPEED + 2]!
    }
  }
}

/** A place to begin and a direction of length 1. */
function begin(shape: EffectShape | undefined, place: Vector3, heading: Vector3): void {
  place.set(0, 0, 0)
  switch (shape?.kind) {
    case 'sphere':
      heading.randomDirection()
      // The cube root spreads points evenly through the volume: a random 0.125 lands at half the
      // radius.
      place.copy(heading).multiplyScalar(shape.radius * (shape.shell ? 1 : Math.cbrt(Math.random())))
      break
    case 'disc': {
      const angle = Math.random() * Math.PI * 2
      const ground = shape.plane !== 'picture'
      heading.set(Math.cos(angle), ground ? 0 : Math.sin(angle), ground ? Math.sin(angle) : 0)
      // An area needs the square root instead: a random 0.25 lands at half the radius.
      place.copy(heading).multiplyScalar(shape.radius * (shape.edge ? 1 : Math.sqrt(Math.random())))
      break
    }
    case 'box':
      place.set(Math.random() - 0.5, Math.random() - 0.5, Math.random() - 0.5)
      place.x *= shape.size[0]
      place.y *= shape.size[1]
      place.z *= shape.size[2]
      heading.set(...(shape.direction ?? [0, 1, 0])).normalize()
      break
    case 'cone': {
      heading.set(...(shape.direction ?? [0, 1, 0])).normalize()
      // `away` is `place` itself: first the unit axis, square to the heading, about which the
      // heading tilts, then the starting point across the cone. So the tilt must come before the
      // scaling.
      const away = place
        .randomDirection()
        .cross(heading.lengthSq() ? heading : up)
        .normalize()
      heading.applyAxisAngle(away, (Math.random() - 0.5) * 2 * shape.angle * MathUtils.DEG2RAD)
      place.multiplyScalar((shape.radius ?? 0) * Math.sqrt(Math.random()))
      break
    }
    default:
      heading.randomDirection()
      if (shape?.flat) heading.setZ(0).normalize()
  }
}
