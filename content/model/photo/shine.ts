/*
 * Works out the colours of stones, films and mirrors by arithmetic instead of reading them from a
 * picture. There are two stages: a maker takes one triangle and settles what is constant across
 * it, and the function it returns then runs for each sample with that point's shares of the three
 * corners. Results go into the caller's `out` array as colour not yet multiplied by alpha, which
 * `paint` does afterwards. `shaderOf` chooses the maker from the kind of shine.
 */
import type { BufferGeometry } from 'three'
import type { FilmShine, GemShine, Rgb, Shine } from '../surface'

/** Writes colour and alpha of a point, given by its shares of the three corners. */
export type Shader = (a: number, b: number, c: number, out: number[]) => void

/** Prepares one triangle; `places` are its points in the room. */
export type ShaderMaker = (places: Float32Array, corners: number[], eye: Rgb, geometry: BufferGeometry) => Shader

type Vec = [number, number, number]

/**
 * A smooth step from 0 to 1, held at both ends. With `from` above `to` it falls instead:
 * `ramp(0.035, 0, edge)` is 1 at an edge of 0, 0.5 at 0.0175 and 0 from 0.035 on. The two must
 * differ, or the division breaks down.
 */
const ramp = (from: number, to: number, x: number) => {
  const t = Math.min(1, Math.max(0, (x - from) / (to - from)))
  return t * t * (3 - 2 * t)
}
const dot = (a: Vec, b: Vec) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2]
const each = (a: Vec, f: (x: number, i: number) => number) => a.map(f) as Vec
const unit = (a: Vec) => {
  const length = Math.hypot(...a) || 1
  return each(a, (x) => x / length)
}
const reflect = (ray: Vec, n: Vec) => each(ray, (x, i) => x - 2 * dot(ray, n) * n[i]!)
/**
 * Expects unit vectors, with `n` facing against the ray. A negative `k` means total reflection and
 * yields a zero vector; at the ratio of 0.62 used for gems `k` stays above 0.61, so that case does
 * not arise there.
 */
const refract = (ray: Vec, n: Vec, ratio: number): Vec => {
  const c = dot(n, ray)
  const k = 1 - ratio * ratio * (1 - c * c)
  return k < 0 ? [0, 0, 0] : each(ray, (x, i) => ratio * x - (ratio * c + Math.sqrt(k)) * n[i]!)
}
const mixed = ([a, b, c]: Vec[], x: number, y: number, z: number) => each(a!, (v, i) => v * x + b![i]! * y + c![i]! * z)

/** A made-up room of bright and dark bands for stones to mirror. */
const surroundings = (r: Vec) => 0.5 + 0.5 * Math.sin(r[0] * 5 + r[1] * 3 + 1) * Math.cos(r[1] * 4 - r[2] * 3)
const LAMP = unit([-0.4, 0.75, 0.55])

/** Cut stones: refracted bands, sparkling facets and a bright rim, as the game's own shader shows them. */
function gem({ deep, body, light, cells }: GemShine): ShaderMaker {
  return (places, corners, eye, geometry) => {
    const room = corners.map((i) => [places[i * 3]!, places[i * 3 + 1]!, places[i * 3 + 2]!] as Vec)
    const rest = geometry.attributes.position!
    // The pattern is cut from rest places, so it stays fixed to the stone while a pose moves it;
    // the view is taken from the posed places.
    const own = corners.map((i) => [rest.getX(i), rest.getY(i), rest.getZ(i)] as Vec)
    const [a, b, c] = room as [Vec, Vec, Vec]
    const e = each(b, (x, i) => x - a[i]!)
    const f = each(c, (x, i) => x - a[i]!)
    let n = unit([e[1] * f[2] - e[2] * f[1], e[2] * f[0] - e[0] * f[2], e[0] * f[1] - e[1] * f[0]])
    const view = unit(each(eye, (x, i) => x - (a[i]! + b[i]! + c[i]!) / 3))
    // Turned towards the eye, so that both sides of a face work and `rim` runs from 0 face on to 1
    // edge on.
    if (dot(n, view) < 0) n = each(n, (x) => -x)
    const ray = each(view, (x) => -x)
    const bent = refract(ray, n, 0.62)
    const mirrored = reflect(ray, n)
    const rim = (1 - dot(n, view)) ** 2
    const top = ramp(0.7, 1, surroundings(mirrored)) * 0.3 + rim * 0.4
    const spark = 0.9 * Math.max(0, dot(mirrored, LAMP)) ** 14
    const depth = surroundings(each(bent, (x, i) => x * 2.3 + n[i]! * 1.4))
    return (wa, wb, wc, out) => {
      let q = each(mixed(own, wa, wb, wc), (x, i) => x * cells + bent[i]! * 1.6)
      let edge = 1
      // The pairs of 0.8 and 0.6 are pure rotations and keep lengths, so `edge` compares distances
      // of equal scale from all three rounds.
      for (let i = 0; i < 3; i++) {
        q = [Math.abs(q[0]) - 0.42, Math.abs(q[1]) - 0.5, Math.abs(q[2]) - 0.36]
        edge = Math.min(edge, Math.abs(q[0]), Math.abs(q[1]))
        q = [0.8 * q[0] - 0.6 * q[1], 0.6 * q[0] + 0.8 * q[1], q[2]]
        q = [q[0], 0.6 * q[1] + 0.8 * q[2], -0.8 * q[1] + 0.6 * q[2]]
      }
      // Only the signs of `q` count, so a whole cell gets one tone and the facets have hard
      // borders.
      const facet = 0.55 * depth + 0.45 * surroundings(each(q, (x, i) => Math.sign(x) * 0.7 + n[i]!))
      const middle = ramp(0.05, 0.5, facet)
      const high = ramp(0.5, 0.9, facet) * 0.85
      const add = ramp(0.035, 0, edge) * 0.1 + top
      for (let i = 0; i < 3; i++) {
        let x = deep[i]! + (body[i]! - deep[i]!) * middle
        x += (light[i]! - x) * high
        out[i] = Math.min(1, x + light[i]! * add + spark)
      }
      out[3] = 1
    }
  }
}

const WINDOW = unit([-0.45, 0.55, 0.72])
const GLOW = unit([0.5, -0.5, 0.7])

function film({ tint, strength }: FilmShine): ShaderMaker {
  return (places, corners, eye, geometry) => {
    const normal = geometry.attributes.normal!
    const normals = corners.map((i) => [normal.getX(i), normal.getY(i), normal.getZ(i)] as Vec)
    const view = unit(each(eye, (x, i) => x - places[corners[0]! * 3 + i]!))
    return (wa, wb, wc, out) => {
      const n = unit(mixed(normals, wa, wb, wc))
      const rim = 1 - Math.abs(dot(n, view))
      const light = Math.min(1, ramp(0.93, 0.97, dot(n, WINDOW)) + 0.6 * ramp(0.975, 0.985, dot(n, GLOW)))
      for (let i = 0; i < 3; i++) {
        const rainbow = 0.62 + 0.38 * Math.cos(6.28 * (rim * 1.1 + n[1] * 0.35 + n[0] * 0.2) + i * 2.1)
        const x = tint[i]! + (rainbow - tint[i]!) * 0.55
        out[i] = x + (1 - x) * light
      }
      // Face on and without a gleam, alpha is 0.12 times `strength`; at the rim it reaches 0.92
      // times that. A gleam adds up to 0.9 regardless of `strength`.
      out[3] = Math.min(1, (0.12 + ramp(0.35, 1, rim) * 0.8) * strength + light * 0.9)
    }
  }
}

/** A mirror shows a sky from rose to blue with two slanted gleams. */
const glass: ShaderMaker = (_places, corners, _eye, geometry) => {
  const uv = corners.map((i) => [geometry.attributes.uv!.getX(i), geometry.attributes.uv!.getY(i), 0] as Vec)
  const [low, high] = [
    [1, 0.88, 0.94],
    [0.72, 0.87, 1],
  ] as [Rgb, Rgb]
  return (wa, wb, wc, out) => {
    const [x, y] = mixed(uv, wa, wb, wc)
    const d = x * 0.55 - y * 0.8
    // Each gleam is full within its half width and fades over another 0.01. At x = y = 0.5, `d` is
    // -0.125: inside the wide band, outside the narrow one, so the sky moves 0.75 of the way to
    // white.
    const gleam = 0.75 * ramp(0.01, 0, Math.abs(d + 0.13) - 0.07) + 0.5 * ramp(0.01, 0, Math.abs(d + 0.27) - 0.022)
    for (let i = 0; i < 3; i++) {
      const v = low[i]! + (high[i]! - low[i]!) * y
      out[i] = v + (1 - v) * Math.min(1, gleam)
    }
    out[3] = 1
  }
}

export function shaderOf(shine: Shine): ShaderMaker {
  if (shine.kind === 'gem') return gem(shine)
  return shine.kind === 'film' ? film(shine) : glass
}
