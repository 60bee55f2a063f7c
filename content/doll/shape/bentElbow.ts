import { alongArm, ELBOW } from '../skeleton'
import { toArm, weightsAt } from './body'
import { map } from './mesh'
import type { Surface, Weights } from './mesh'
import { add3, cross3, dot3, lerp3, smooth, unit } from './vector'
import type { Vec3 } from './vector'

/** How far an elbow is bent where it shades best, radians: most arms are bent. */
const BENT = 1.9
/** How far normals lean towards those of a bent elbow. */
const LEAN = 0.35
/** Between two points whose bent places tell how the surface leans there, metres. */
const STEP = 0.0005

type Complex = [real: number, imaginary: number]
const times = ([a, b]: Complex, [c, d]: Complex): Complex => [a * c - b * d, a * d + b * c]

/** How a point near her elbow turns and shrinks there, in the plane in which it bends. */
function turnOf(weights: Weights): Complex {
  let [real, imaginary] = [0, 0]
  for (const [bone, share] of Object.entries(weights)) {
    const angle = bone.endsWith('UpperArm') ? 0 : bone.endsWith('Elbow') ? BENT / 2 : BENT
    real += share * Math.cos(angle)
    imaginary += share * Math.sin(angle)
  }
  return [real, imaginary]
}

/**
 * Her elbow is narrow and a little pointed behind: as round as her arm, a bent one would look like the end of a sausage.
 * So is tight cloth; loose cloth hangs round the plain form. Its shade stays even.
 */
export function pointElbow(at: Vec3, normal: Vec3): Vec3 {
  const [out, down, forward] = toArm(at)
  if (Math.abs(at[0]) < 0.2 || forward > 0) return at
  const round = ((1.03 * Math.abs(out)) ** 1.5 + (-0.735 * forward) ** 1.5) ** (1 / 1.5) / Math.hypot(out, forward)
  return add3(at, normal, 0.009 * (1 - round) * Math.exp(-(((down - ELBOW) / 0.02) ** 2)))
}

/**
 * Cloth stretches round a bent elbow, and bones turn its normals less than that: the tip would lie in deep shade. So they
 * lean towards the normals that are right when it is bent. Only by a third: a straight arm would have a smudge there.
 */
export function roundWhenBent(surface: Surface, weigh: (at: Vec3) => Weights = weightsAt): Surface {
  // Out from the arm's middle, down it and forward; all on her left.
  const bend = (place: Vec3): Vec3 => {
    const [out, down, forward] = place
    const [d, f] = times([down - ELBOW, forward], turnOf(weigh(alongArm(down, out, forward))))
    return [out, d, f]
  }
  return map(surface, ({ at, normal }) => {
    const place = toArm(at)
    const [out, down, forward] = place
    if (Math.abs(at[0]) < 0.15 || Math.abs(down - ELBOW) > 0.06) return {}
    // Inside the bend both halves run into each other.
    const share = smooth(0.5, -0.1, forward / Math.hypot(out, forward))
    if (!share) return {}
    const own = unit(add3(toArm(add3(at, normal, STEP)), place, -1))
    const along = unit(add3([0, 1, 0], own, -own[1]))
    const [a, b] = [along, cross3(own, along)].map((way) =>
      add3(bend(add3(place, way, STEP)), bend(add3(place, way, -STEP)), -1),
    ) as [Vec3, Vec3]
    const bent = cross3(a, b)
    const [real, imaginary] = turnOf(weigh(alongArm(down, out, forward)))
    const [d, f] = times([bent[1], bent[2]], [real, -imaginary])
    const size = real * real + imaginary * imaginary
    const straight = unit([bent[0], d / size, f / size])
    const facing = dot3(straight, own) < 0 ? -1 : 1
    const [x, y, z] = add3(alongArm(straight[1], straight[0], straight[2]), alongArm(0), -1)
    const right = unit([x * Math.sign(at[0]), y, z].map((v) => v * facing) as Vec3)
    return { normal: unit(lerp3(normal, right, LEAN * share)) }
  })
}
