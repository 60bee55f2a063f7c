import type { Rgb } from '../../model'
import type { Bvh } from './Bvh'
import { clamp } from './color'
import type { Point } from './mesh'

export interface Lamp {
  at: Point
  color: Rgb
  reach: number
}

export interface LightPlan {
  /** Light from above, from below, and what is added from where the viewer stands. */
  up: Rgb
  down: Rgb
  front: Rgb
  /** Metres over which things darken each other. */
  reach: number
  /** Points of the windows, and their light. */
  panes?: Point[]
  pane?: Rgb
  /** Direction to the sun. */
  sun?: Point
  sunColor?: Rgb
  /** Softness of the sun's shadows. */
  soft?: number
  /** What comes in at night. */
  lamps?: Lamp[]
}

/** Light of one point: by day, of the lamps at night, and how much of its surroundings is the inside of something. */
export interface Light {
  day: Rgb
  lamps: Rgb
  buried: number
}

/** Evenly spread over the ball. The same star of rays serves every point: neighbours agree, so nothing is noisy. */
const directions = (count: number): Point[] =>
  Array.from({ length: count }, (_, i) => {
    const y = 1 - (2 * i + 1) / count
    const r = Math.sqrt(1 - y * y)
    return [Math.cos(i * 2.399963) * r, y, Math.sin(i * 2.399963) * r]
  })

/** Shadows turn violet instead of grey: green falls fastest and blue slowest. Without this, pastel rooms look dirty. */
const FALL: Rgb = [1, 1.18, 0.88]
/** Above this the light is rounded off, never cut. */
const SHOULDER = 0.85
const HEADROOM = 0.35
/** A lamp is so large, in metres: from a mere point its shadows would be torn along the corners of what they fall on. */
const BULB = 0.09
const BULB_POINTS = directions(7).map((point) => point.map((x) => x * BULB))
/** Share of the colour of a near surface that comes back as light. */
const BOUNCE = 0.55

const develop = (x: number, k: number) => {
  const v = Math.max(x, 0.02) ** FALL[k]
  return v < SHOULDER ? v : SHOULDER + HEADROOM * (1 - Math.exp((SHOULDER - v) / HEADROOM))
}

/** Works out the light at any point of a room. */
export class Daylight {
  private bvh: Bvh
  private colors: Float32Array
  private plan: LightPlan
  private star: Point[]
  private sky: Rgb[]
  private suns: Point[]

  /** `colors` holds three numbers for each triangle. */
  constructor(bvh: Bvh, colors: Float32Array, plan: LightPlan, rays: number) {
    this.bvh = bvh
    this.colors = colors
    this.plan = plan
    this.star = directions(rays)
    const { up, down, front, sun, soft = 0.05 } = plan
    this.sky = this.star.map(
      ([, y, z]) => up.map((u, k) => down[k] + (u - down[k]) * (y / 2 + 0.5) + front[k] * Math.max(0, z)) as Rgb,
    )
    this.suns = sun
      ? directions(9).map((jitter) => {
          const way = sun.map((x, k) => x + jitter[k] * soft)
          const length = Math.hypot(...way)
          return way.map((x) => x / length) as Point
        })
      : []
  }

  /** Thin things such as petals and curtains take light from both sides. */
  at([x, y, z]: Point, [nx, ny, nz]: Point, thin = false): Light {
    const start: Point = [x + nx * 0.004, y + ny * 0.004, z + nz * 0.004]
    const normal: Point = [nx, ny, nz]
    const { day, buried } = this.surroundings(start, normal, thin)
    this.addPanes(day, start, normal, thin)
    this.addSun(day, start, normal, thin)
    return { day: day.map(develop) as Rgb, lamps: this.lampsAt(start, normal, thin), buried }
  }

  private surroundings([x, y, z]: Point, [nx, ny, nz]: Point, thin: boolean) {
    const { bvh, colors, star, sky } = this
    const far = this.plan.reach * (thin ? 0.35 : 1)
    const day: Rgb = [0, 0, 0]
    let [sum, buried] = [0, 0]
    for (let i = 0; i < star.length; i++) {
      const [dx, dy, dz] = star[i]
      const facing = dx * nx + dy * ny + dz * nz
      const weight = thin ? 0.525 + Math.abs(facing) * 0.3 + 0.175 * dy : facing
      if (weight <= 0.02) continue
      sum += weight
      const free = Math.sqrt(bvh.ray(x, y, z, dx, dy, dz, far, false) / far)
      const { hit } = bvh
      if (hit >= 0 && bvh.behind) buried += weight
      for (let k = 0; k < 3; k++)
        day[k] += weight * sky[i][k] * (hit < 0 ? 1 : free + (1 - free) * BOUNCE * colors[hit * 3 + k])
    }
    return { day: day.map((v) => v / sum) as Rgb, buried: buried / sum }
  }

  private addPanes(day: Rgb, start: Point, normal: Point, thin: boolean) {
    const { panes = [], pane = [0, 0, 0] } = this.plan
    for (const point of panes) {
      const { distance, facing, free } = this.look(start, normal, point, 0.05)
      const weight = thin ? 0.5 + 0.4 * facing : facing * 0.75 + 0.25
      if (weight <= 0 || !free()) continue
      for (let k = 0; k < 3; k++) day[k] += (pane[k] * weight) / panes.length / (0.6 + distance * distance * 0.25)
    }
  }

  private addSun(day: Rgb, [x, y, z]: Point, [nx, ny, nz]: Point, thin: boolean) {
    const { sunColor = [0, 0, 0] } = this.plan
    for (const [dx, dy, dz] of this.suns) {
      const weight = thin ? 0.6 : dx * nx + dy * ny + dz * nz
      if (weight <= 0 || this.bvh.ray(x, y, z, dx, dy, dz, 9, true) < 9) continue
      for (let k = 0; k < 3; k++) day[k] += (sunColor[k] * weight) / this.suns.length
    }
  }

  private lampsAt(start: Point, normal: Point, thin: boolean): Rgb {
    const out: Rgb = [0, 0, 0]
    for (const { at, color, reach } of this.plan.lamps ?? []) {
      const { distance, facing } = this.look(start, normal, at, 0.1)
      const weight = thin ? 0.7 : clamp(facing * 0.7 + 0.3)
      if (distance > reach || weight <= 0) continue
      const strength = weight * (1 - distance / reach) ** 2 * this.shareOfLamp(start, normal, at)
      for (let k = 0; k < 3; k++) out[k] += color[k] * strength
    }
    return out
  }

  private shareOfLamp(start: Point, normal: Point, at: Point): number {
    const seen = BULB_POINTS.filter((shift) => {
      const { distance, free } = this.look(start, normal, at.map((x, k) => x + shift[k]) as Point, 0.1)
      return distance < 0.12 || free()
    })
    return seen.length / BULB_POINTS.length
  }

  /** How a point lies to another; the last `gap` metres are not looked through. */
  private look([x, y, z]: Point, [nx, ny, nz]: Point, to: Point, gap: number) {
    const [dx, dy, dz] = [to[0] - x, to[1] - y, to[2] - z]
    const distance = Math.hypot(dx, dy, dz) || 1e-6
    const way = distance - gap
    return {
      distance,
      facing: (dx * nx + dy * ny + dz * nz) / distance,
      free: () => this.bvh.ray(x, y, z, dx / distance, dy / distance, dz / distance, way, true) >= way,
    }
  }
}
