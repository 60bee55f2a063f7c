export interface Vec2 {
  x: number
  y: number
}
export interface Vec3 extends Vec2 {
  z: number
}
/** Where a ray meets a triangle: how far along the ray, the weights of the second and third corner, and the point. */
export interface TriangleHit {
  t: number
  u: number
  v: number
  p: Vec3
}

const vec3 = (): Vec3 => ({ x: 0, y: 0, z: 0 })

/** Random numbers, clamping, interpolation and small measures. `random(n)` counts from 1. */
export class MathUtil {
  // Single-precision values: what the game's numbers were tuned with.
  static readonly PI = 3.14159274
  static readonly Deg2Rad = 0.0174532924
  static readonly Rad2Deg = 57.295779
  static readonly EPSILON = 1e-6
  static readonly roundPower10Double = Array.from({ length: 16 }, (_, decimals) => 10 ** decimals)

  /** Scratch values for one computation; nobody holds on to them. */
  static readonly TEMP_POINT: Vec2 = { x: 0, y: 0 }
  static readonly TEMP_POINTS: Vec2[] = Array.from({ length: 4 }, () => ({ x: 0, y: 0 }))
  static readonly TempRect = { x: 0, y: 0, width: 0, height: 0 }
  static readonly TEMP_VEC3: Vec3 = vec3()
  static readonly TEMP_VEC3S: Vec3[] = Array.from({ length: 5 }, vec3)

  /** Without arguments a real number in [0, 1); `random(n)` is 1 to n; `random(a, b)` is a to b, both included. */
  static random(a?: number, b?: number): number {
    const u = Math.random()
    if (a === undefined) return u
    return b === undefined ? Math.floor(u * a + 1) : Math.floor(u * (b - a + 1) + a)
  }

  static randomPlusOrMinus(): number {
    return this.random(2) === 1 ? -1 : 1
  }

  static randomEnable(percent: number): boolean {
    return this.random(100) <= percent
  }

  /** An index, each as likely as its weight says; -1 when no weight is above 0. */
  static arrCircleRandom(weights: number[]): number {
    const sum = weights.reduce((total, weight) => total + weight, 0)
    if (!(sum > 0)) return -1
    let left = this.random(sum)
    for (const [index, weight] of weights.entries()) {
      if (left <= weight) return index
      left -= weight
    }
    return -1
  }

  static randomFromArray<Item>(list: Item[] | null | undefined, remove = false): Item | null {
    if (!list?.length) return null
    const index = this.random(list.length) - 1
    return remove ? list.splice(index, 1)[0]! : list[index]!
  }

  static shuffle<Item>(list: Item[]): Item[] {
    for (let index = list.length - 1; index > 0; index--) {
      const other = this.random(0, index)
      const item = list[index]!
      list[index] = list[other]!
      list[other] = item
    }
    return list
  }

  /** About normally distributed, with mean 0 and deviation 1. */
  static uniform2NormalDistribution(): number {
    let sum = -6
    for (let count = 0; count < 12; count++) sum += Math.random()
    return sum
  }

  static clamp01(value: number): number {
    return this.clamp(value, 0, 1)
  }

  static clamp(value: number, low: number, high: number): number {
    if (value < low) return low
    return value > high ? high : value
  }

  /** 1 for 0, too. */
  static sign(value: number): number {
    return value >= 0 ? 1 : -1
  }

  static fuzzyEquals(a: number, b: number): boolean {
    return Math.abs(a - b) < this.EPSILON
  }

  /** Never leaves a..b. */
  static lerp(a: number, b: number, t: number): number {
    return a + (b - a) * this.clamp01(t)
  }

  static inverseLerp(a: number, b: number, value: number): number {
    return a === b ? 0 : this.clamp01((value - a) / (b - a))
  }

  /** Takes a value from the range c..d to the range a..b. */
  static lerpFromInverseLerp(a: number, b: number, c: number, d: number, value: number): number {
    return this.lerp(a, b, this.inverseLerp(c, d, value))
  }

  /** Halves go up: -2.5 becomes -2. */
  static round(value: number, decimals = 0): number {
    const power = this.roundPower10Double[decimals]!
    return Math.round(value * power) / power
  }

  static log(value: number, base = 10): number {
    return Math.log(value) / Math.log(base)
  }

  /** The decimal exponent by logarithm, which may be one too low for a power of ten. */
  static getDigits(value: number): number {
    return Math.floor(this.log(value))
  }

  static distance(p: Vec2, q: Vec2): number {
    return Math.sqrt(this.distanceSqr(p, q))
  }

  static distanceSqr(p: Vec2, q: Vec2): number {
    return this.distanceSqr2(p.x - q.x, p.y - q.y)
  }

  static distance2(dx: number, dy: number): number {
    return Math.sqrt(this.distanceSqr2(dx, dy))
  }

  static distanceSqr2(dx: number, dy: number): number {
    return dx * dx + dy * dy
  }

  static calcPointOnArc(cx: number, cy: number, radius: number, degrees: number): [number, number] {
    const angle = (degrees * Math.PI) / 180
    return [cx + Math.cos(angle) * radius, cy + Math.sin(angle) * radius]
  }

  /** Distance of p from the line through a and b; no number when p lies on a, or a on b. */
  static point2line(a: Vec3, b: Vec3, p: Vec3): number {
    const n = length3(a, b)
    const o = length3(a, p)
    const r = length3(p, b)
    const c = (o * o + n * n - r * r) / (2 * n * o)
    return o * Math.sqrt(1 - c * c)
  }

  static point2Ray(origin: Vec3, direction: Vec3, p: Vec3): number {
    const b = this.TEMP_VEC3S[4]!
    b.x = origin.x + direction.x
    b.y = origin.y + direction.y
    b.z = origin.z + direction.z
    return this.point2line(origin, b, p)
  }

  /** Both sides of the triangle count, and a triangle behind the origin does too. */
  static intersectTriangle(
    origin: Vec3,
    direction: Vec3,
    cornerA: Vec3,
    cornerB: Vec3,
    cornerC: Vec3,
    out?: TriangleHit,
  ): boolean {
    const [e1, e2, q, s, r] = this.TEMP_VEC3S as [Vec3, Vec3, Vec3, Vec3, Vec3]
    subtract(cornerB, cornerA, e1)
    subtract(cornerC, cornerA, e2)
    cross(direction, e2, q)
    let det = dot(e1, q)
    if (det > 0) {
      subtract(origin, cornerA, s)
    } else {
      subtract(cornerA, origin, s)
      det = -det
    }
    if (det < 1e-8) return false
    const u = dot(s, q)
    if (u < 0 || u > det) return false
    cross(s, e1, r)
    const v = dot(direction, r)
    if (v < 0 || u + v > det) return false
    if (out) {
      out.t = dot(e2, r) / det
      out.u = u / det
      out.v = v / det
      out.p.x = origin.x + direction.x * out.t
      out.p.y = origin.y + direction.y * out.t
      out.p.z = origin.z + direction.z * out.t
    }
    return true
  }
}

function length3(a: Vec3, b: Vec3): number {
  return Math.hypot(a.x - b.x, a.y - b.y, a.z - b.z)
}

function subtract(a: Vec3, b: Vec3, out: Vec3): void {
  out.x = a.x - b.x
  out.y = a.y - b.y
  out.z = a.z - b.z
}

function dot(a: Vec3, b: Vec3): number {
  return a.x * b.x + a.y * b.y + a.z * b.z
}

function cross(a: Vec3, b: Vec3, out: Vec3): void {
  out.x = a.y * b.z - a.z * b.y
  out.y = a.z * b.x - a.x * b.z
  out.z = a.x * b.y - a.y * b.x
}
