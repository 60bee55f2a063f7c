import { Euler, Matrix4, Quaternion, Vector3 } from 'three'
import type { Mesh, Object3D, SkinnedMesh } from 'three'
import { addComponent, Component3D, getComponent } from '../../engine/3d/Component3D'
import { BonedMesh, NOT_GATHERED } from '../../engine/3d/BonedMesh'
import { materialsOf } from '../../engine/3d/nodes'
import { MathUtil } from '../../core/util/MathUtil'
import { Ease } from '../../engine/tween/easing'
import { DynamicBoneNode } from '../bones/DynamicBoneNode'
import { boxOf, coverWith, HEAD, isHolder, isTall, isWing, WING_ROOT, wingsOf } from './backPiece'
import { meshesOf } from './meshesOf'

/** So far from its edge one sees a folded wing at least, radians. */
const SEEN = 0.42
/** Never is one seen nearer its edge, also while it turns; a butterfly's, which has two joints, is flatter than feathers. */
const [SKIPS, SKIPS_FLAT] = [0.2, 0.3]
/** One that leads away from the player is folded so much before its edge: beside her there is only a scrap of it. */
const BEFORE = 0.2
/** One that leads towards the player is folded sooner: it would cross her head. */
const SOONER = 0.36
/** An open one is folded only so much later than a folded one opens: she sways. */
const STAYS = 0.18
/** In so many milliseconds it goes most of its way. */
const TIME = 60

/**
 * For who stands beside her the far wing rises so much and the near one sinks, radians, or one would hide the other. From half
 * behind they do so more, and from half in front less.
 */
const FANNED = 0.14
/**
 * From half behind, the near one of tall wings leans away from her head, so far for the square of the sine by which one
 * stands beside her back; folded so far, it stands at her other side, and upright again.
 */
const [LEANS, UPRIGHT] = [1.1, 0.5]
/** Between these it begins to lean, as sines. */
const HALF_BEHIND = [0.5, 0.75] as const

/** What lies around the place where both wings meet, metres. */
const ROUND_JOINT = 0.03

/** What holds both wings begins to turn towards the player and has done so when they stand so far beside her, as sines. */
const ASLANT = [0.5, 0.8] as const
/** From quite beside her it lies as it was made again where hair falls over it, or it would be seen on that. */
const BESIDE = [0.92, 0.97] as const
/** So far before her they see it where it was made. */
const AHEAD = 0.35

/**
 * Wings that lie over her hair are seen so much nearer, all of them alike, up to any height: farther it never swings. From
 * beside her less does, and more would lay them over her arm.
 */
const [OVER_HAIR, OVER_LOCKS] = [0.5, 0.15]
const ANY_HEIGHT = 9
/** Loose hair is drawn together, then they slip out of it, in so many milliseconds: at once, that would flash. */
const SLIPS = 100
/**
 * Wide skirts swing into lower wings: these are seen nearer, too. All of a wing is, or its feathers would cut through each other
 * where that begins. A veil comes nearer still.
 */
const OVER_SKIRT = 0.4
/** So far behind her one stands who begins to see her back, and who no longer does, as sines: she sways. */
const [BEHIND, NO_LONGER] = [0.42, 0.24]
/**
 * Solid ones that lie over loose hair draw it together towards their joint, right under what is pinned on it, for who sees
 * her back: spread, its tips would be a fringe below their feathers.
 */
const [UNDER_PIN, DRAWN] = [0.04, 0.68]
/** Between these, wings come nearer little by little. */
const [FROM, TO] = [0.1, 0.5]
/** Places of thin wings in the order of drawing: from in front they lie behind all thin cloth, from behind over it. */
const [UNDER_CLOTH, OVER_CLOTH] = [1, 6]
/** What is pinned on their joint lies over both. */
const PINNED = 0.05

/** The first bone of a wing's chain, and where the wing is. */
interface Hinge {
  bone: Object3D
  /** How it hangs on the bone above it when the wing is open. */
  open: Matrix4
  /** Where it was made. */
  made: Matrix4
}

interface Wing {
  hinges: Hinge[]
  /** 1 for the left one. */
  side: number
  /** How far it leads back when it is open, radians. */
  swept: number
  /** Its root, about which it turns. */
  root: Vector3
  isFolded: boolean
  fold: number
  /** How much higher it stands than it was made, radians. */
  rise: number
  /** How far it leans outwards, radians. */
  lean: number
  /** One sees the side that she has at her back. */
  showsBack: boolean
}

const [body, turned, moved] = [new Matrix4(), new Matrix4(), new Matrix4()]
const euler = new Euler()
const [place, turn, size, toCamera] = [new Vector3(), new Quaternion(), new Vector3(), new Vector3()]

/**
 * Thin wings would be crumpled strips where one sees them from their edges: there she folds them back, as a butterfly
 * does, until one sees a side of them.
 */
export class FoldingWings extends Component3D {
  private wings: Wing[] = []
  private isNew = true
  /** Until it has seen them, it counts as standing far before the room. */
  private readonly camera = new Vector3(0, 0, 1000)
  /** All that her hair may swing into. */
  private meshes: { mesh: BonedMesh; isHolder: boolean; isPinned: boolean }[] = []
  /** All other hair always lies over wings. */
  private isLoose = false
  /** Hair that falls over what holds them lies under them as long as one sees her back. */
  private hidesJoint = false
  /** They rise beside her head. */
  private areTall = false
  /** One doesn't see it through them. */
  private isSolid = false
  private seesBack = false
  private areOver = false
  /** How far out of her loose hair they have come, from 0 to 1. */
  private slipped = 0
  private hair: BonedMesh | undefined
  /** What one sees through, unless a veil falls over it. */
  private thin: SkinnedMesh[] = []
  /** What both wings meet in, and where it lies on her back. */
  private clasps: { mesh: SkinnedMesh; lies: Matrix4 }[] = []

  /** Called whenever the wings lie on something else. */
  static on(piece: Object3D, hair?: Mesh, isVeiled = false): void {
    const meshes = meshesOf(piece)
    const wings = meshes.find(isWing)
    if (!wings) return
    const own = getComponent(piece, FoldingWings) ?? addComponent(piece, new FoldingWings())
    if (wings instanceof BonedMesh) wings.seenFrom = own.camera
    own.isLoose = !!hair?.userData.coversBack
    own.hidesJoint = own.isLoose && boxOf(hair!).min.y + HEAD < WING_ROOT
    own.areTall = isTall(wings)
    own.isSolid = !materialsOf(wings)[0]!.transparent
    own.hair = hair instanceof BonedMesh ? hair : undefined
    const clasps = wingsOf(meshes).filter((mesh) => !isWing(mesh))
    coverWith(hair, meshes, 'yields')
    own.meshes = meshes.flatMap((mesh) => {
      if (!(mesh instanceof BonedMesh)) return []
      return [{ mesh, isHolder: isHolder(mesh), isPinned: clasps.includes(mesh) && !isHolder(mesh) }]
    })
    own.thin = isVeiled ? [] : meshes.filter((mesh) => materialsOf(mesh)[0]!.transparent)
    own.clasps = clasps.map((mesh) => ({ mesh, lies: mesh.bindMatrix.clone() }))
    own.take(wings)
  }

  take(mesh: SkinnedMesh): void {
    const known = this.wings.flatMap(({ hinges }) => hinges)
    const { bones, boneInverses } = mesh.skeleton
    this.wings = [1, -1].map((side, i) => {
      const first = new RegExp(`^beibu_.*_${side > 0 ? 'l' : 'r'}(_[ab])?_0$`)
      const hinges = bones.flatMap((bone, index): Hinge[] => {
        if (!first.test(bone.name)) return []
        const open = known.find((hinge) => hinge.bone === bone)?.open
        return [{ bone, open: open ?? hanging(bone), made: boneInverses[index]!.clone().invert() }]
      })
      const last = this.wings[i]?.hinges[0]?.bone === hinges[0]?.bone ? this.wings[i] : undefined
      this.isNew ||= !last
      return {
        isFolded: false,
        fold: 0,
        rise: 0,
        lean: 0,
        showsBack: false,
        ...last,
        hinges,
        side,
        ...shapeOf(mesh, side),
      }
    })
  }

  override onLateUpdate(delta: number): void {
    // Bones get their places while they are drawn: new ones would lie as for who looks at her face, and flash.
    if (this.isNew) this.wings[0]?.hinges[0]?.bone.parent?.updateWorldMatrix(true, false)
    // How they are turned now is seen only in the next picture.
    this.meetHair(delta)
    for (const wing of this.wings) this.foldOne(wing, delta)
    this.isNew = false
    this.turnClasps()
  }

  /**
   * Loose hair hangs between her and her wings: who sees her back sees them over it, all others under it. What doesn't reach
   * their joint changes places with them when one of them skips its edge.
   */
  private meetHair(delta: number): void {
    const behind = this.seenFromBehind()
    this.seesBack = behind > (this.seesBack ? NO_LONGER : BEHIND)
    const goes = this.isNew ? 1 : delta / SLIPS
    this.slipped = MathUtil.clamp01(this.slipped + (this.seesBack ? goes : -goes))
    this.areOver = this.hidesJoint ? this.slipped > 0.5 : this.isLoose && this.wings.every(({ showsBack }) => showsBack)
    const share = Ease.smooth((behind - FROM) / (TO - FROM))
    if (this.hair) {
      const covered = this.hidesJoint && this.isSolid ? DRAWN * Math.max(0, behind) * Ease.smooth(2 * this.slipped) : 0
      place.set(0, WING_ROOT, this.wings[0]!.root.z - UNDER_PIN).applyMatrix4(body)
      this.hair.gathered = covered ? [place.x, place.y, place.z, covered] : NOT_GATHERED
    }
    for (const mesh of this.thin) mesh.renderOrder = this.seesBack ? OVER_CLOTH : UNDER_CLOTH
    for (const { mesh, isHolder, isPinned } of this.meshes) {
      // One would see through her back where it ends.
      const isOver = this.areOver && !isHolder
      mesh.overlap = isOver ? undefined : 'yields'
      const over = MathUtil.lerp(OVER_LOCKS, OVER_HAIR, share)
      const slips = this.hidesJoint ? over * Math.max(0, 2 * this.slipped - 1) : over
      const nearer = isHolder ? 0 : isOver ? slips : OVER_SKIRT * share
      mesh.nearBehind = [nearer + (isPinned ? PINNED * (isOver ? 1 : share) : 0), ANY_HEIGHT, -1]
    }
  }

  /** How far behind her the player stands, as a sine. */
  private seenFromBehind(): number {
    const hinge = this.wings[0]?.hinges[0]
    if (!hinge?.bone.parent) return 0
    this.look(hinge)
    return -place.setFromMatrixColumn(body, 2).dot(toCamera)
  }

  /** Towards who looks from aslant: it stands off her back, and would be seen beside the joint that it covers. */
  private turnClasps(): void {
    const [wing] = this.wings
    if (!wing?.hinges[0]?.bone.parent) return
    const aside = this.look(wing.hinges[0])
    const ahead = place.setFromMatrixColumn(body, 2).dot(toCamera)
    const from = ([low, high]: readonly [number, number]) => Ease.smooth((Math.abs(aside) - low) / (high - low))
    // From in front it would look out beside her.
    const share = from(ASLANT) * (this.areOver ? 1 : 1 - from(BESIDE)) * Ease.smooth(1 - ahead / AHEAD)
    for (const { mesh, lies } of this.clasps) {
      mesh.bindMatrix.multiplyMatrices(about(wing.root, -aside * share), lies)
      // Of what is pinned there one would see a thin line beside her.
      mesh.visible = ahead < AHEAD || isHolder(mesh)
    }
  }

  /** Finds how her back is turned in the room and where the camera stands for it; tells how far to her left that is. */
  private look({ bone, open, made }: Hinge): number {
    body.copy(made).invert().premultiply(open).premultiply(bone.parent!.matrixWorld)
    toCamera.copy(this.camera).sub(place.setFromMatrixPosition(body)).setY(0).normalize()
    return place.setFromMatrixColumn(body, 0).dot(toCamera)
  }

  private foldOne(wing: Wing, delta: number): void {
    const { hinges, side, swept, root } = wing
    const [first] = hinges
    if (!first?.bone.parent) return
    const aside = this.look(first) * side
    const ahead = place.setFromMatrixColumn(body, 2).dot(toCamera)
    const along = aside * Math.cos(swept) - ahead * Math.sin(swept)
    const across = aside * Math.sin(swept) + ahead * Math.cos(swept)
    // How far it is turned from where one sees its edge; above 0 one sees the side that folding shows.
    const edge = Math.atan2(along > 0 ? across : -across, Math.abs(along))
    const stays = wing.isFolded ? STAYS : 0
    wing.isFolded = edge > -(along > 0 ? SOONER : BEFORE) - stays && edge < SEEN
    const wanted = wing.isFolded ? SEEN - edge : 0
    let fold = this.isNew ? wanted : wing.fold + (wanted - wing.fold) * (1 - Math.exp(-delta / TIME))
    // It skips its edge, on both sides of which it is seen equally broad.
    const skips = hinges.length > 1 ? SKIPS_FLAT : SKIPS
    if (Math.abs(edge + fold) < skips) fold = (wing.isFolded ? skips : -skips) - edge
    wing.showsBack = along > 0 === edge + fold < 0
    const rise = -FANNED * aside * (1 - ahead)
    const share = this.areTall ? Ease.smooth((-ahead - HALF_BEHIND[0]) / (HALF_BEHIND[1] - HALF_BEHIND[0])) : 0
    const lean = share * LEANS * Math.max(0, aside) ** 2 * Math.max(0, 1 - fold / UPRIGHT)
    if (Math.abs(fold - wing.fold) + Math.abs(rise - wing.rise) + Math.abs(lean - wing.lean) < 0.0005) return
    // All of it turns at once: its tip would follow late, through where one sees the edge.
    moved
      .copy(body)
      .invert()
      .premultiply(about(root, side * wing.fold, wing.rise, -side * wing.lean).invert())
      .premultiply(about(root, side * fold, rise, -side * lean))
      .premultiply(body)
    turn.setFromRotationMatrix(moved)
    for (const { bone } of hinges)
      bone.traverse((one) => {
        const stand = getComponent(one, DynamicBoneNode)?.stand
        stand?.place.applyMatrix4(moved)
        stand?.turn.premultiply(turn)
      })
    wing.fold = fold
    wing.rise = rise
    wing.lean = lean
    // The whole turn is still the last one.
    for (const { bone, open, made } of hinges) {
      moved.copy(made).invert().multiply(turned).multiply(made).premultiply(open).decompose(place, turn, size)
      getComponent(bone, DynamicBoneNode)?.restAt(place, turn)
    }
  }
}

/** A turn about an upright line through a place, before which it leans aside, and after which what leads back rises. */
function about(root: Vector3, angle: number, rise = 0, lean = 0): Matrix4 {
  turned.makeRotationFromEuler(euler.set(rise, angle, lean))
  return turned.setPosition(place.copy(root).applyMatrix4(turned).negate().add(root))
}

const hanging = ({ position, quaternion, scale }: Object3D) => new Matrix4().compose(position, quaternion, scale)

/** Where a wing begins and how far it leads back, however it leans, as it lies on her clothes and hair. */
function shapeOf({ geometry, bindMatrix }: SkinnedMesh, side: number): Pick<Wing, 'swept' | 'root'> {
  const all = geometry.attributes.position!
  const places = Array.from({ length: all.count }, (_, i) => new Vector3().fromBufferAttribute(all, i))
  const own = places.filter(({ x }) => x * side > 0)
  // Farther down a wing that lies on a dress comes back to her.
  const fromJoint = ({ x, y }: Vector3) => Math.hypot(x, y - WING_ROOT)
  const least = Math.min(...own.map(fromJoint)) + ROUND_JOINT
  const nearest = own.reduce((most, one) => (fromJoint(one) < least ? Math.max(most, one.z) : most), -Infinity)
  const middle = own.reduce((sum, one) => sum.add(one), new Vector3()).divideScalar(own.length)
  // The plane that lies nearest to all its places.
  let [xx, xy, yy, xz, yz] = [0, 0, 0, 0, 0]
  for (const one of own) {
    const { x, y, z } = one.sub(middle)
    xx += x * x
    xy += x * y
    yy += y * y
    xz += x * z
    yz += y * z
  }
  const swept = Math.atan2((yz * xy - xz * yy) * side, xx * yy - xy * xy)
  return { swept, root: new Vector3(0, WING_ROOT, nearest + bindMatrix.elements[14]!) }
}
