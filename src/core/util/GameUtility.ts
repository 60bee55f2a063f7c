import { Logger } from '../Logger'
import { MathUtil } from './MathUtil'
import type { Vec2 } from './MathUtil'

const SUFFIXES = ['', 'K', 'M', 'B', 'T', 'Q']
const LETTERS = ['', 'a', 'b', 'c', 'd', 'e']

/** Texts of coin amounts, and directions and paths on the screen. */
export class GameUtility {
  /** 999, 1.23K, 10.4K, 112K: three digits say enough on a currency bar. */
  static convertCoinString(value: number, letters = false): string {
    if (value < 1000) return String(Math.trunc(value))
    // From the digits: a logarithm gives 2 for 1000.
    const exponent = Number(value.toExponential().split('e')[1])
    const group = Math.min(Math.floor(exponent / 3), SUFFIXES.length - 1)
    const decimals = Math.max(0, 2 - (exponent - group * 3))
    return MathUtil.round(value / 1000 ** group, decimals) + (letters ? LETTERS : SUFFIXES)[group]!
  }

  /** Degrees from the up vector (0, 1) to a direction, counter-clockwise. */
  static convertDir2Rot(direction: Vec2): number {
    const length = MathUtil.distance2(direction.x, direction.y)
    if (length === 0) {
      Logger.warn("Can't get angle between zero vector")
      return 0
    }
    const angle = Math.acos(MathUtil.clamp(direction.y / length, -1, 1)) * MathUtil.Rad2Deg
    return direction.x > 0 ? -angle : angle
  }

  static convertRot2Dir(degrees: number, out: Vec2 = { x: 0, y: 0 }): Vec2 {
    out.x = Math.sin(degrees * MathUtil.Deg2Rad)
    out.y = -Math.cos(degrees * MathUtil.Deg2Rad)
    return out
  }

  /** A point on the way through `points`, each stretch taking the same share of 0..1 whatever its length. */
  static lerpPath(points: Vec2[], t: number, out: Vec2 = { x: 0, y: 0 }): Vec2 | undefined {
    if (points.length === 0) {
      Logger.error("GameUtility.LerpPath can't find point.")
      return undefined
    }
    const place = (points.length - 1) * MathUtil.clamp01(t)
    const before = Math.floor(place)
    return between(points[before]!, points[Math.ceil(place)]!, place - before, out)
  }

  /** The point at a distance along the way, measured from its first point or, backwards, from its last. */
  static getPointInPath(
    points: Vec2[],
    distance: number,
    backwards = false,
    out: Vec2 = { x: 0, y: 0 },
  ): Vec2 | undefined {
    if (points.length === 0) {
      Logger.error("GameUtility.pointInDistance can't find point.")
      return undefined
    }
    const way = backwards ? [...points].reverse() : points
    let left = Math.max(0, distance)
    for (let index = 1; index < way.length; index++) {
      const length = MathUtil.distance(way[index - 1]!, way[index]!)
      if (left <= length) return between(way[index - 1]!, way[index]!, length ? left / length : 0, out)
      left -= length
    }
    const end = way[way.length - 1]!
    return between(end, end, 0, out)
  }
}

function between(a: Vec2, b: Vec2, t: number, out: Vec2): Vec2 {
  out.x = a.x + (b.x - a.x) * t
  out.y = a.y + (b.y - a.y) * t
  return out
}
