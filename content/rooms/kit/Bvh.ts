/** Triangles sorted into boxes within boxes, so that a ray meets only few of them. */
export class Bvh {
  /** The triangle that the last ray met, or -1. */
  hit = -1
  /** It was met from behind. */
  behind = false
  /** Nine numbers a triangle. */
  private triangles: Float32Array
  private order: Uint32Array
  /** Six numbers a box: its lowest corner, then its highest. */
  private boxes: Float32Array
  /** Of a box with triangles the first of them, else its second child; the first child follows right behind it. */
  private next: number[] = []
  private counts: number[] = []
  private stack = new Uint32Array(256)

  constructor(triangles: Float32Array) {
    const count = triangles.length / 9
    this.triangles = triangles
    this.order = Uint32Array.from({ length: count }, (_, i) => i)
    const centers = new Float32Array(count * 3)
    for (let i = 0; i < count * 3; i++) {
      const at = Math.floor(i / 3) * 9 + (i % 3)
      centers[i] = (triangles[at] + triangles[at + 3] + triangles[at + 6]) / 3
    }
    const boxes: number[] = []
    this.sort(0, count, centers, boxes)
    this.boxes = Float32Array.from(boxes)
  }

  private sort(from: number, to: number, centers: Float32Array, boxes: number[]): number {
    const { triangles, order } = this
    const id = this.next.push(from) - 1
    const low = [Infinity, Infinity, Infinity]
    const high = [-Infinity, -Infinity, -Infinity]
    for (let i = from; i < to; i++) {
      for (let c = 0; c < 9; c++) {
        const x = triangles[order[i] * 9 + c]
        const k = c % 3
        if (x < low[k]) low[k] = x
        if (x > high[k]) high[k] = x
      }
    }
    boxes.push(...low, ...high)
    const small = to - from <= 4
    this.counts.push(small ? to - from : 0)
    if (small) return id
    const longest = [0, 1, 2].sort((a, b) => high[b] - low[b] - (high[a] - low[a]))[0]
    order.subarray(from, to).sort((a, b) => centers[a * 3 + longest] - centers[b * 3 + longest])
    const middle = this.bestSplit(from, to)
    this.sort(from, middle, centers, boxes)
    this.next[id] = this.sort(middle, to, centers, boxes)
    return id
  }

  /** Where to part sorted triangles so that a ray has least to do: small boxes with many are better than large ones. */
  private bestSplit(from: number, to: number): number {
    const sizes = (start: number, step: number) => {
      const low = [Infinity, Infinity, Infinity]
      const high = [-Infinity, -Infinity, -Infinity]
      return Float64Array.from({ length: to - from }, (_, i) => {
        const at = this.order[start + i * step] * 9
        for (let c = 0; c < 9; c++) {
          const x = this.triangles[at + c]
          const k = c % 3
          if (x < low[k]) low[k] = x
          if (x > high[k]) high[k] = x
        }
        const [w, h, d] = [high[0] - low[0], high[1] - low[1], high[2] - low[2]]
        return w * h + h * d + d * w
      })
    }
    const [left, right] = [sizes(from, 1), sizes(to - 1, -1)]
    const count = to - from
    let best = count >> 1
    let cost = Infinity
    for (let i = 1; i < count; i++) {
      const own = left[i - 1] * i + right[count - i - 1] * (count - i)
      if (own < cost) {
        cost = own
        best = i
      }
    }
    return from + best
  }

  /** Distance to the nearest triangle, at most `far`; with `any` the first one that it meets is good enough. */
  ray(ox: number, oy: number, oz: number, dx: number, dy: number, dz: number, far: number, any: boolean): number {
    const { triangles, boxes, next, counts, order, stack } = this
    const [ix, iy, iz] = [1 / dx, 1 / dy, 1 / dz]
    // The sides of a box by which the ray comes in.
    const inX = ix < 0 ? 3 : 0
    const inY = iy < 0 ? 4 : 1
    const inZ = iz < 0 ? 5 : 2
    let top = 0
    let best = far
    stack[top++] = 0
    this.hit = -1
    while (top) {
      const node = stack[--top]
      const b = node * 6
      const enterX = (boxes[b + inX] - ox) * ix
      const enterY = (boxes[b + inY] - oy) * iy
      const enterZ = (boxes[b + inZ] - oz) * iz
      if (enterX > best || enterY > best || enterZ > best) continue
      const leaveX = (boxes[b + 3 - inX] - ox) * ix
      const leaveY = (boxes[b + 5 - inY] - oy) * iy
      const leaveZ = (boxes[b + 7 - inZ] - oz) * iz
      if (leaveX < 0 || leaveY < 0 || leaveZ < 0) continue
      if (enterX > leaveY || enterX > leaveZ || enterY > leaveX || enterY > leaveZ) continue
      if (enterZ > leaveX || enterZ > leaveY) continue
      if (!counts[node]) {
        stack[top++] = next[node]
        stack[top++] = node + 1
        continue
      }
      for (let i = next[node], end = i + counts[node]; i < end; i++) {
        const q = order[i] * 9
        const ax = triangles[q]
        const ay = triangles[q + 1]
        const az = triangles[q + 2]
        const ux = triangles[q + 3] - ax
        const uy = triangles[q + 4] - ay
        const uz = triangles[q + 5] - az
        const vx = triangles[q + 6] - ax
        const vy = triangles[q + 7] - ay
        const vz = triangles[q + 8] - az
        const px = dy * vz - dz * vy
        const py = dz * vx - dx * vz
        const pz = dx * vy - dy * vx
        const det = ux * px + uy * py + uz * pz
        if (det > -1e-12 && det < 1e-12) continue
        const f = 1 / det
        const sx = ox - ax
        const sy = oy - ay
        const sz = oz - az
        const u = f * (sx * px + sy * py + sz * pz)
        if (u < 0 || u > 1) continue
        const rx = sy * uz - sz * uy
        const ry = sz * ux - sx * uz
        const rz = sx * uy - sy * ux
        const v = f * (dx * rx + dy * ry + dz * rz)
        if (v < 0 || u + v > 1) continue
        const t = f * (vx * rx + vy * ry + vz * rz)
        if (t <= 1e-5 || t >= best) continue
        best = t
        this.hit = order[i]
        this.behind = det < 0
        if (any) return t
      }
    }
    return best
  }
}
