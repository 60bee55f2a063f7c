import { JAW_EDGE, MEETING, calm, nape, ring, toSocket } from '../head/shape'
import { girth, torso } from './shape/body'
import { grid, join, map } from './shape/mesh'
import type { Surface, Triangle } from './shape/mesh'
import { SEAM, seamCorner, seamNormal } from './shape/neckSeam'
import { tidy } from './shape/simplify'
import { add3, lerp3, mix, smooth, unit } from './shape/vector'
import type { Vec3 } from './shape/vector'
import { HEAD_SOCKET } from './skeleton'

/**
 * All skin under her jaw and up to her hair behind is her neck's: one mesh, one material. The head stands over it, and the only
 * line between the two is the outline of her jaw.
 */

/**
 * Degrees from her nose of the lines that run down to the neck: in front on lines of the head, or a slit would open between
 * them; the last ones end on the corners of the neck's seam.
 */
const LINES = [0, 20.3, 42, 49, 58, 70, 79, 94, 112, 134, 156, 180]
const FIRST_CORNER = 6
/** The last line on which her hair may leave her free up to the lobe of her ear. */
const BESIDE_NAPE = 9
/** Places on the lines, as on the rings of the head: behind the ear, under the hair, on the edge of the jaw, on the seam, inside the neck. */
const PLACES = [
  5, 6.9, 7.45, 8, 8.4, 8.7, 9.5, 10, 10.55, 11, 11.12, 11.25, 11.36, 11.46, 11.54, 11.62, 11.7, 11.8, 12,
].map((row) => row / 12)
const HAIR = 4
const EDGE = 9
const ON_SEAM = PLACES.length - 2

/** The place of the neck's skin on the seam's height that looks the same way as a place. */
function onNeck([x, , z]: Vec3): Vec3 {
  const angle = Math.atan2(x, z)
  const reach = girth(SEAM, angle, torso)
  return [Math.sin(angle) * reach, SEAM, Math.cos(angle) * reach]
}

function placeOn(line: number, side: number, row: number): Vec3 {
  const [degrees, t] = [LINES[line]!, PLACES[row]!]
  const at = (place: number) => add3(toSocket(nape(ring(place, (degrees * Math.PI * side) / 180))), HEAD_SOCKET)
  if (row > EDGE) {
    const share = (t - JAW_EDGE) / (1 - JAW_EDGE)
    const meeting = at(mix(JAW_EDGE, 1, MEETING))
    const end = line < FIRST_CORNER ? onNeck(meeting) : seamCorner(line - FIRST_CORNER, side)
    const straight = add3(at(t), add3(end, meeting, -1), smooth(0, MEETING, share))
    // Under her chin it runs into the neck in a bow: straight on, the two would meet in a corner.
    const bow = Math.max(0, (share - BOW) / (MEETING - BOW))
    const from = at(mix(JAW_EDGE, 1, Math.min(share, BOW)))
    const round = bow > 1 ? straight : lerp3(lerp3(from, meeting, bow), lerp3(meeting, end, bow), bow)
    return lerp3(round, straight, smooth(40, LINES[FIRST_CORNER]!, degrees))
  }
  // It comes out of the head behind the edge of her jaw. Behind its corner it lies on the head, up to ear and hair.
  const [x, y, z] = at(t)
  const [out, , forwards] = seamNormal([x, y, z])
  // Up to the corner of her jaw it begins a little behind its edge, where one can look in neither over it nor under it.
  if (line <= FIRST_CORNER && row === EDGE)
    return add3([x, y + BEHIND_EDGE, z], [out, 0, forwards], line < FIRST_CORNER ? -BEHIND_EDGE / 2 : 0)
  // Its front edge lies under her cheek: over it, it would be a red line beside her face.
  const over = line > FIRST_CORNER ? 0.0004 : -0.0005
  const under = row === 0 ? -0.002 : over
  // Before her ear her cheek is a little hollow: it would come through there as a pale patch with corners.
  const hollow = line === FIRST_CORNER ? -0.0035 : under
  return add3([x, y, z], [out, -0.7, forwards], mix(hollow, under, smooth(7.2 / 12, PLACES[HAIR]!, t)))
}
/** Metres. */
const BEHIND_EDGE = 0.0007
/** The bow begins on this share of the way in from her jaw. */
const BOW = 0.2

/** Warmer than the rest of her, most of all where her chin casts a soft shadow: face and neck would run together. */
const CHIN: Vec3 = [0.955, 0.83, 0.84]
const NAPE: Vec3 = [0.988, 0.9, 0.9]
/** The outline of her cheek, where the neck begins below her ear, and lower down, where her jaw catches more light. */
const CHEEK: Vec3 = [0.995, 0.937, 0.944]
const JAW: Vec3 = [1, 0.976, 0.98]

/** The whole neck shades as one upright form, by the side on which a place lies. */
function shade(at: Vec3) {
  const normal = seamNormal(at)
  // At her sides and behind it begins as light as her shoulders: seen against it, a bare one would be a pale disc.
  const behind = lerp3([1, 1, 1], NAPE, smooth(1.29, 1.39, at[1]))
  return { normal, color: lerp3(behind, CHIN, smooth(-0.25, 0.95, normal[2])) }
}

/** Its skin, which goes with her head. */
export function underJaw(): Surface {
  const [last, rows] = [LINES.length - 1, PLACES.length - 1]
  const line = (column: number) => Math.abs(column - last)
  const { points, triangles } = grid(2 * last, rows, (u, v) => {
    const column = Math.round(u * 2 * last)
    const row = Math.round(v * rows)
    const at = placeOn(line(column), column < last ? -1 : 1, row)
    const { normal: round, color } = shade(at)
    // Close under her jaw it looks to its side, or from there and from behind it would be a dark red patch.
    const degrees = LINES[line(column)]!
    const close = smooth(PLACES[ON_SEAM]!, JAW_EDGE, PLACES[row]!)
    const edge = calm(ring(JAW_EDGE, (degrees * Math.PI * (column < last ? -1 : 1)) / 180))
    const normal = unit(lerp3(round, edge, close * smooth(78, 58, degrees)))
    // The edge of her jaw begins softly on her cheek, or her face would look like a mask laid on her neck.
    // Before her ear it comes out of her cheek: up there it is like it as far back as the ear, or one would see where it begins.
    const before = smooth(9.25 / 12, 7.2 / 12, PLACES[row]!)
    const likeCheek = close * mix(smooth(94, 79, degrees), smooth(112, 94, degrees), before)
    const cheek = lerp3(CHEEK, JAW, smooth(9.9 / 12, JAW_EDGE, PLACES[row]!))
    return { at, normal, color: lerp3(color, cheek, likeCheek), weights: { Bip001_Head: 1 } }
  })
  // In front it begins at her jaw and behind in her hair, and at the sides it ends on the seam.
  const isSeen = (triangle: Triangle) => {
    const rows = triangle.map((i) => Math.floor(i / (2 * last + 1)))
    const lines = triangle.map((i) => line(i % (2 * last + 1)))
    if (Math.min(...lines) < FIRST_CORNER) return Math.min(...rows) >= EDGE
    return Math.max(...rows) <= ON_SEAM && (Math.max(...lines) <= BESIDE_NAPE || Math.min(...rows) >= HAIR)
  }
  return tidy({ points, triangles: triangles.filter(isSeen) })
}

/** `move` fits what lies under the jaw to another head. */
export const withThroat = (body: Surface, move = (at: Vec3) => at) =>
  join(
    map(body, ({ at, normal, color = [1, 1, 1] }) => {
      const own = shade(at)
      return {
        color: lerp3(color, own.color, smooth(1.29, 1.335, at[1])),
        normal: unit(lerp3(normal, own.normal, smooth(1.315, SEAM, at[1]))),
      }
    }),
    map(underJaw(), ({ at }) => ({ at: move(at) })),
  )
