import { Box3, Mesh, Vector3 } from 'three'
import type { Object3D, SkinnedMesh } from 'three'
import { BEHIND, BonedMesh, NOT_GATHERED } from '../../engine/3d/BonedMesh'
import { ROOM_CELL, ROOM_COLUMNS, ROOM_LEFT, ROOM_LOW } from '../bones/UnderLoad'
import type { HairRoom } from '../bones/UnderLoad'
import { materialsOf } from '../../engine/3d/nodes'
import { COVERING, setOverlap, YIELDING } from '../../engine/3d/overlap'
import type { Overlap } from '../../engine/3d/overlap'
import { eachPoint, surfaceOf } from './eachPoint'
import { meshesOf } from './meshesOf'
import { ReshapedMesh } from './ReshapedMesh'

/** Where her head begins, above the floor: hair is made from there. */
export const HEAD = 1.37
/** Metres by which things press loose hair together, and a fan, which leans back over it. */
const [PRESSED, BY_FAN] = [0.08, 0.06]
/** What reaches below her hair comes back to her waist, by such a share for each metre: there it would hover. */
const COMES_BACK = 2.2
/** By so little a thing is moved to tell that it lies on hair. */
const LEAST = 0.001
/** Up to here hair lies on her back. What ends higher than the middle of a thing below falls over that. */
const SHOULDERS = 1.3
/** What holds wings goes on into her back. */
const ON_BACK = 0.05
/** What is lower than her shoulder blades is tied on. */
const TIED_BELOW = 1.25
/** What ends higher than just above her waist is held by a stick, which may come out of her hair. */
const WAIST = 1.09
/** Half the breadth of her back. */
const BACK = 0.1
/** A bow at her waist is tied so much lower when hair falls on it, unless it stands on a wide skirt. */
export const LOWER = 0.03

/** What lies on average so far behind her, as a fan does, stands in a knot at her waist and has room for hair before it, metres. */
const ROOMY = 0.155
/** Its knot lies on hair that hangs down beside it, so high above its lower end; but over a bow, whose ends hang below her waist, hair falls. */
const KNOT = 0.1
const BOW_ENDS = 0.98
/** Thinner things show no form to who looks from beside her, metres. */
const FLAT = 0.05
/** From so far behind her on one sees things over her hair, and flat ones, which would be broken bits from aslant, as sines. */
const [BESIDE, BROAD] = [0.05, 0.55]
/** What hangs below her waist covers no more of her back. */
const LOW_BACK = 1.02
/** That knot stays on her waist, so high above its lower end; from there the fan leans back over hair, so steeply for each metre of hair. */
const FOOT = 0.045
const LEANS = 4
/** Up to where hair can meet it, and what stands for no end of its room. */
const TOP = 1.7
const ENDLESS = 9
/** So steeply hair bends round its edges: hardly, or locks beside it would close over it. */
const BENDS = 0.15
/** The same of a tail. */
const TAIL_BENDS = 0.2
/** Above a thing over which it falls it comes away from her neck little by little: at once, it would turn a hard corner there. */
const COMES_AWAY = 0.55
/** Beside her a cape lies much closer than behind her. */
const CAPE_BENDS = 0.8
/** How far the middle of hair keeps from flat things, of loose and of tied hair, metres. */
const [LOOSE, TIED] = [0.045, 0.04]
/** The tips of hair slip over a thing, so long, metres. */
const TIPS = 0.04
/** Long hair is gathered up behind a fan until it ends here: its tips would come out below that, and through it. */
const BEHIND_FAN = 1.17
/** No nearer to her than this is hair pressed, and before a fan. */
const [NEAREST, AT_FAN] = [0.11, 0.105]

/** So much nearer things on her back are seen than what they lie on, metres: skirts swing out towards them. */
const NEARER = 0.12
/** The same of what lies on long hair, or stands in a knot, on which that hangs. */
const STANDING = 0.2
/** What hangs from a stiff thing comes out from behind it. */
const HANGING = 0.14
/** So much farther than hair they are seen from the front, and so much what stands there: veils hang into a fan. */
const [FARTHER, BEHIND_VEIL] = [0.06, 0.4]
/** So much nearer hair is seen than a cape, which hangs from her shoulders under it, up to a height above her head's lower end. */
const OVER_CAPE = 0.15
/** From the front it is seen so much farther: a cape that flies up takes its ends in. The layers of a high tail would come through each other. */
const [BEHIND_CAPE, TAIL_BEHIND_CAPE] = [0.6, 0.12]
/** The same of long hair over a hood; and how much farther it is seen from the front, where things on her back stay behind it. */
const OVER_DRESS = [0.08, 0.001] as const
const UNDER_VEIL = 0.2
/** What ends higher rises beside her head. */
const TALL = 1.48
const NAPE = 0.1
/** What ends higher is no tail. */
const BOB = -0.1

/** Her back's own bones: tails and capes hang under long hair. */
const GROWN = 'beibu_'
/** The height at which both wings grow out of her back, metres. */
export const WING_ROOT = 1.18
/** Wings have bones on both sides. */
const WING = /^beibu_.*_[lr](_|$)/

/** How far behind her hair reaches between two heights; 0 where there is none. */
function reach({ geometry }: Mesh, low: number, high: number): number {
  const places = geometry.attributes.position!
  let far = 0
  for (let i = 0; i < places.count; i++) {
    const y = places.getY(i) + HEAD
    if (y > low && y < high && Math.abs(places.getX(i)) < BACK) far = Math.min(far, places.getZ(i))
  }
  return -far
}

/** What ends so low below wings sits at her waist, like a bee's sting. */
const SITTING = 1.1

const bonesOf = (meshes: SkinnedMesh[]) => meshes.flatMap(({ skeleton }) => skeleton.bones.map(({ name }) => name))
export const isWing = (mesh: SkinnedMesh) => bonesOf([mesh]).some((name) => WING.test(name))

/** What wings grow out of. */
export const isHolder = (mesh: SkinnedMesh) => !isWing(mesh) && boxOf(mesh).max.z > -ON_BACK

export function boxOf({ geometry }: Pick<Mesh, 'geometry'>): Box3 {
  if (!geometry.boundingBox) geometry.computeBoundingBox()
  return geometry.boundingBox!
}

/** Wings and what they grow out of; nothing of a piece without wings. */
export const wingsOf = (meshes: SkinnedMesh[]): SkinnedMesh[] =>
  meshes.some(isWing) ? meshes.filter((mesh) => boxOf(mesh).max.y > SITTING) : []

/** A tail, with what is sewn to it: it swings between wings, behind both. */
export const isTail = (mesh: SkinnedMesh) => bonesOf([mesh]).some((name) => name.startsWith('weiba_'))

/** What moves only with her body. */
export const isStiff = (meshes: SkinnedMesh[]) => bonesOf(meshes).every((name) => name.startsWith('Bip001'))

export const isTall = (mesh: SkinnedMesh) => boxOf(mesh).max.y > TALL

export const isRoomy = (meshes: SkinnedMesh[]) =>
  isStiff(meshes) && meshes.some((mesh) => -(boxOf(mesh).min.z + boxOf(mesh).max.z) / 2 > ROOMY)

const isFlat = (mesh: SkinnedMesh) => {
  const { min, max } = boxOf(ReshapedMesh.of(mesh).made)
  return max.z - min.z < FLAT
}

/** What stands in a knot may be tied with a bow, which wide skirts lift. */
const hasBow = (meshes: SkinnedMesh[]) => meshes.some((mesh) => boxOf(ReshapedMesh.of(mesh).made).min.y < BOW_ENDS)

/** Tails and capes hang under hair, and it falls over a bow at her waist; all else hair would hide or cut. */
function kindOf(meshes: SkinnedMesh[]): 'strapped' | 'tied' | 'grown' {
  const names = bonesOf(meshes)
  if (names.some((name) => name.startsWith(GROWN))) return 'grown'
  const isLow = Math.max(...meshes.map((mesh) => boxOf(mesh).max.y)) < TIED_BELOW
  return isLow && names.some((name) => !name.startsWith('Bip001')) ? 'tied' : 'strapped'
}

/** What is strapped to her back lies on long hair, which would hide or cut it; over a bow at her waist it falls. */
export function layOnHair(piece: Object3D, hair: Mesh | undefined): void {
  const meshes = meshesOf(piece)
  for (const { bindMatrix } of meshes) bindMatrix.identity()
  if (!hair) return
  const kind = kindOf(meshes)
  if (kind === 'grown') return
  const { min, max } = meshes.reduce((box, mesh) => box.union(boxOf(mesh)), new Box3())
  const stands = isRoomy(meshes)
  if (stands && hasBow(meshes)) return
  const middle = (Math.max(min.y, LOW_BACK) + Math.min(max.y, SHOULDERS)) / 2
  const [least, most] = stands ? [min.y + KNOT / 2, min.y + KNOT] : [middle, max.y]
  const hangs = min.y < WAIST && reach(hair, min.y, least) ? reach(hair, min.y, most) : 0
  // What a hood holds far enough away already lies on it as well.
  const away = Math.min(-LEAST, (stands ? BY_FAN : PRESSED) - hangs - max.z)
  const back = min.y < boxOf(hair).min.y + HEAD ? COMES_BACK * away : 0
  for (const { bindMatrix } of hangs ? meshes : [])
    if (kind === 'tied') bindMatrix.makeTranslation(0, piece.userData.stands ? 0 : -LOWER, 0)
    else if (stands)
      bindMatrix.set(1, 0, 0, 0, 0, 1, 0, 0, 0, LEANS * away, 1, -LEANS * away * (min.y + FOOT), 0, 0, 0, 1)
    else bindMatrix.set(1, 0, 0, 0, 0, 1, 0, 0, 0, back, 1, away - back * max.y, 0, 0, 0, 1)
}

/** What hangs from her shoulders; a cat's tail begins at her hips. */
export const capesOf = (meshes: SkinnedMesh[]) =>
  meshes.filter(
    (mesh) => boxOf(mesh).max.y > TIED_BELOW && !isWing(mesh) && bonesOf([mesh]).some((name) => name.startsWith(GROWN)),
  )

/** Seen from behind, hair lies over a cape, however both swing, but under a veil. How it meets wings is their affair. */
export function keepHairOver(worn: Object3D[], hair: Mesh | undefined, headwear: Object3D[]): void {
  if (!(hair instanceof BonedMesh)) return
  const pieces = worn.map(meshesOf)
  const meshes = pieces.filter((piece) => !piece.some(isWing)).flat()
  hair.overlap = undefined
  hair.gathered = NOT_GATHERED
  hair.renderOrder = 0
  const lowest = headwear.flatMap(({ children }) =>
    children.map((mesh) => (mesh instanceof Mesh ? boxOf(mesh).min.y : NAPE)),
  )
  const isTied = !hair.userData.coversBack && boxOf(hair).min.y < BOB
  const isOverDress =
    (hair.userData.coversBack || (isTied && !meshes.some(isTall))) &&
    !bonesOf(meshes).some((name) => name.startsWith(GROWN))
  const behindCape = hair.userData.tails ? TAIL_BEHIND_CAPE : BEHIND_CAPE
  const [metres, farther] = isOverDress ? OVER_DRESS : capesOf(meshes).length ? [OVER_CAPE, behindCape] : [0, 0]
  const below = Math.min(NAPE, ...lowest)
  // Only its ends come out under a veil.
  hair.nearBehind = [isOverDress && below < BOB ? UNDER_VEIL : metres, below, farther]
}

/** Hair and what she wears on her back don't cut each other: wherever that yields, hair covers it as a whole. */
export function coverWith(hair: Mesh | undefined, meshes: SkinnedMesh[], overlap: Overlap): void {
  if (!(hair instanceof BonedMesh)) return
  hair.overlap = 'covers'
  hair.renderOrder = COVERING
  for (const mesh of meshes) {
    if (!(mesh instanceof BonedMesh)) continue
    mesh.overlap = overlap
    // What one sees through is drawn after it anyway, and has a place among veils.
    if (!materialsOf(mesh)[0]!.transparent) mesh.renderOrder = YIELDING
  }
}

/** All hair but loose one covers wings, and with it her face and her hat cover those that rise beside them. */
export function coverAlike(onHead: Object3D[], hair: Mesh | undefined, worn: Object3D[]): void {
  const covers = !hair?.userData.coversBack && worn.flatMap(meshesOf).some((mesh) => isWing(mesh) && isTall(mesh))
  for (const mesh of onHead.flatMap(({ children }) => children)) {
    if (!(mesh instanceof Mesh) || materialsOf(mesh).every(({ transparent }) => transparent)) continue
    mesh.renderOrder = covers ? COVERING : 0
    if (mesh instanceof BonedMesh) mesh.overlap = covers ? 'covers unseen' : undefined
    else {
      // Other dolls' hats share its materials.
      const overlaps =
        (overlap?: Overlap): Mesh['onBeforeRender'] =>
        (_three, _scene, _camera, _geometry, material) =>
          setOverlap(material, overlap)
      mesh.onBeforeRender = overlaps(covers ? 'covers' : undefined)
      mesh.onAfterRender = overlaps()
    }
  }
}

/** Seen from behind, what hangs there lies over the hair under it, and below all hair over the skirt, however both swing. */
export function keepInSight(piece: Object3D, hair: Mesh | undefined, room: HairRoom | undefined): void {
  const meshes = meshesOf(piece)
  if (meshes.some(isWing)) return
  // Feathers of a fan would cut through each other where hair begins to fall over them.
  const stands = isRoomy(meshes)
  const isOver = room?.side === 1 || stands
  const end = hair ? boxOf(hair).min.y + HEAD : ENDLESS
  const hairOver = hair instanceof BonedMesh ? hair.nearBehind[0] : 0
  const { onCape } = piece.userData
  const isTucked = meshes.every((mesh) => boxOf(mesh).max.x < BACK && boxOf(mesh).min.y > end - TIPS)
  const isSliver = isTucked && meshes.every(isFlat)
  if (kindOf(meshes) === 'strapped') coverWith(hair, meshes, 'yields ahead')
  for (const mesh of meshes) {
    if (!(mesh instanceof BonedMesh)) continue
    const metres = stands || mesh.bindMatrix.elements[14] ? STANDING : isStiff([mesh]) ? NEARER : HANGING
    // Hair on which it lies hides it from the front, too, and a fan lies behind the tails of hair that swing into it.
    const farther = stands ? BEHIND_VEIL : mesh.bindMatrix.elements[14] ? FARTHER : 0
    // Where that begins, a thing of several layers would be torn: over hair that ends on it, only what lies on her skirt is.
    const isParted = isStiff([mesh]) && end < boxOf(mesh).max.y
    // On a cape all of it comes nearer, or it would sink into that: over it, hair comes nearer still.
    const below = isOver || onCape ? ENDLESS : isParted ? Math.min(end, LOW_BACK) : end
    mesh.nearBehind = [
      metres + (isOver ? hairOver : 0),
      below,
      // Nor does what lies on a cape come through it.
      onCape ? OVER_CAPE : farther,
    ]
    // It lies on hair as a whole: coming nearer little by little, it would cut through that.
    mesh.nearOver = stands ? [metres + hairOver, below, -1] : undefined
    // From beside her a bow would seem tied to her elbow.
    const isBeside = stands ? !hasBow(meshes) : isOver
    mesh.overFrom = !isBeside ? BEHIND : isSliver ? BROAD : BESIDE
    mesh.liesOn = isOver && !stands && hair instanceof BonedMesh ? hair : undefined
    mesh.isTucked = isTucked && !!mesh.liesOn
  }
}

/** Where her hair may hang behind her, when she wears something there that it would cut. */
export function roomForHair(piece: Object3D, hair: Mesh | undefined): HairRoom | undefined {
  const isLoose = !!hair?.userData.coversBack
  const meshes = meshesOf(piece)
  if (kindOf(meshes) !== 'strapped') return
  const stands = isRoomy(meshes)
  const liesOnHair = meshes.some(({ bindMatrix }) => bindMatrix.elements[14])
  const side = liesOnHair || stands ? 1 : -1
  const end = hair ? boxOf(hair).min.y + HEAD : 0
  const shorter = stands && !hasBow(meshes) && isLoose && end < BEHIND_FAN ? (BEHIND_FAN - end) / (SHOULDERS - end) : 0
  const room = roomBeside(meshes, side, {
    lock: isLoose ? LOOSE : TIED,
    bends: isLoose ? BENDS : TAIL_BENDS,
    rises: side < 0 ? COMES_AWAY : undefined,
    stands,
    // It would be blown off her back by what is thick farther down.
    low: end + TIPS,
  })
  return { ...room, shorter }
}

/** Tied hair falls over a cape. */
export function roomOverCape(worn: Object3D[], hair: Mesh | undefined): HairRoom | undefined {
  const capes = capesOf(worn.flatMap(meshesOf))
  if (capes.length && hair && !hair.userData.coversBack) return roomBeside(capes, -1, { lock: TIED, bends: CAPE_BENDS })
}

interface RoomOptions {
  /** How far the middle of hair keeps from it. */
  lock: number
  /** How steeply it bends round its edges. */
  bends: number
  /** The same above and below it, if it is another. */
  rises?: number
  stands?: boolean
  /** What lies lower does not touch it. */
  low?: number
}

function roomBeside(
  meshes: SkinnedMesh[],
  side: 1 | -1,
  { lock, bends, rises = bends, stands, low = 0 }: RoomOptions,
): HairRoom {
  const rows = Math.ceil((TOP - ROOM_LOW) / ROOM_CELL)
  const ends = new Float32Array(rows * ROOM_COLUMNS).fill(ENDLESS)
  const nearest = stands ? AT_FAN : NEAREST
  for (const mesh of meshes) {
    const { y: down, z: back } = new Vector3().setFromMatrixPosition(mesh.bindMatrix)
    const leans = mesh.bindMatrix.elements[6]!
    eachPoint(
      surfaceOf(mesh),
      ROOM_CELL,
      () => true,
      (x, y, z) => {
        const [column, row] = [Math.round((x - ROOM_LEFT) / ROOM_CELL), Math.round((y + down - ROOM_LOW) / ROOM_CELL)]
        if (y + down < low) return
        if (column < 0 || column >= ROOM_COLUMNS || row < 0 || row >= rows) return
        const cell = row * ROOM_COLUMNS + column
        const far = -(z + back + leans * y)
        // Hair falls over the knot.
        if (stands && far < nearest) return
        ends[cell] = Math.min(ends[cell]!, (side > 0 ? Math.max(nearest, far) : -far) - lock)
      },
    )
  }
  const reach = (cell: number, from: number, slope: number) =>
    (ends[cell] = Math.min(ends[cell]!, (ends[from] ?? ENDLESS) + slope * ROOM_CELL))
  for (const [step, slope] of [
    [1, bends],
    [ROOM_COLUMNS, rises],
  ] as const) {
    for (let cell = 0; cell < ends.length; cell++) reach(cell, cell - step, slope)
    for (let cell = ends.length - 1; cell >= 0; cell--) reach(cell, cell + step, slope)
  }
  return { side, ends }
}
