import sharp from 'sharp'
import { Box3, type Group } from 'three'
import { bodyClip } from '../doll/motion/bodyClip'
import { arm, stance } from '../doll/motion/gestures'
import { type Pose, pose } from '../doll/motion/Pose'
import { DOLLS, type Person } from '../dolls'
import { decodeClip, encodeClip, icon, pointsOf } from '../model'
import { figure } from '../tables/figures'
import { suitIcon, suitImage } from '../tables/paths'
import { theme, THEMES, themesOf } from '../themes'
import type { Files, Job, Recipe } from '../workshop/recipe'
import { dressed, type ModelFinder, strike } from './dressed'
import { ownFaceOf } from './makeup/own'

const MODELS = 'res/_unity/Conventional/'
const ON_THE_HEAD = ['toufa', 'toushi', 'ershi', 'jingshi']

/** Both feet stay on the ground, so that long skirts keep their shape. Eleven, so that no page of the book repeats one. */
const POSES: Pose[] = [
  pose(stance.left, { left: arm.hip, right: arm.wave, head: [-2, 4, 9] }),
  pose(stance.shy, { arms: arm.cheek, head: [0, 0, 2], chest: [-2, 0, 0] }),
  pose(stance.right, { right: arm.hip, left: arm.victory, head: [-3, -4, -9] }),
  pose(stance.neat, { arms: arm.heart, head: [0, 0, -8] }),
  pose(stance.left, { arms: arm.hip, head: [-4, 8, 6] }),
  pose(stance.right, { right: arm.behind, left: arm.chin, head: [0, 6, -9] }),
  pose(stance.neat, { arms: arm.fists, head: [-3, 0, 7] }),
  pose(stance.left, { right: arm.heart, left: arm.behind, head: [-2, -6, 10], chest: [4, -6, -4] }),
  pose(stance.right, { left: arm.wave, right: arm.skirt, head: [-2, 0, -8] }),
  pose(stance.shy, { arms: arm.pray, head: [2, 0, 9] }),
  pose(stance.left, { left: arm.hip, right: arm.finger, head: [-3, 5, 7] }),
]

/** Sets whose sleeves hang so low that they would stand out from raised arms. */
const WIDE_SLEEVES = ['zqk_021', 'vmr_ip007']
const DEMURE = pose(stance.neat, { arms: arm.folded, head: [2, 0, 9] })

/** Metres that wings may span where the pictures stand side by side, and the height at which they are fastened. */
const WING_SPAN = 0.8
const SHOULDERS = 1.25

interface Subject {
  set: string
  /** Of a suit; a doll has her contract instead. */
  suit?: number
  contract?: number
}

async function posed(person: Person, turn: number, find: ModelFinder): Promise<Group> {
  const pieces = theme(person.set).pieces.filter((piece) => !ON_THE_HEAD.includes(piece))
  const doll = await dressed(person, find, { pieces })
  const isDemure = WIDE_SLEEVES.includes(person.set)
  const move = bodyClip({ keys: [[0, isDemure ? DEMURE : POSES[turn % POSES.length]!]], duration: 1, life: 0 })
  return strike(doll, decodeClip(encodeClip(move), 'pose'), 0.5)
}

/** Shrinks what she wears on her back until it fits. */
function foldWings(doll: Group): void {
  for (const part of doll.children.slice(1)) {
    const { min, max } = new Box3().setFromArray(pointsOf(part))
    const fit = WING_SPAN / (max.x - min.x)
    if (fit >= 1 || min.y < 0.4) continue
    part.scale.set(fit, fit ** 0.4, 1)
    part.position.y = SHOULDERS * (1 - part.scale.y)
  }
  doll.updateMatrixWorld(true)
}

/** From her feet to the tip of her hat, seven wide and ten high. */
function card(doll: Group, turn: number, height: number, quality = 70): Promise<Buffer> {
  const size = Math.max(640, height)
  const { data } = icon(doll, {
    size,
    samples: 2,
    rim: 4,
    edge: 5,
    yaw: turn % 2 ? -12 : 12,
    pitch: 4,
    most: 0,
    fill: 0.915,
    depth: 0.012,
    lines: 1,
    strength: 0.5,
    vivid: 1.1,
    inside: [0.82, 0.66, 0.78],
    gloss: 0.25,
    soft: 0,
  })
  return (
    sharp(data, { raw: { width: size, height: size, channels: 4 } })
      .extract({ left: size * 0.15, top: 0, width: size * 0.7, height: size })
      .resize({ height })
      // Or small red and gold things on white, a bow at her waist, run into what is around them.
      .webp({ quality, alphaQuality: 71, smartSubsample: true, effort: 6 })
      .toBuffer()
  )
}

/** Dolls from head to foot, each in a pose: in every outfit set, and as they come to the player. */
export default {
  stage: 1,
  jobs(): Job<Subject>[] {
    const job = (name: string, data: Subject): Job<Subject> => ({
      name: `head/figures/${name}`,
      data,
      needs: [`${MODELS}body.`, `${MODELS}${data.set}_`],
      uses: themesOf(data.set),
      limit: 300,
    })
    return [
      ...THEMES.flatMap(({ id: set, parts, pieces }) =>
        parts && pieces.includes('toufa') ? [job(`suit${parts.number}`, { set, suit: parts.number })] : [],
      ),
      ...DOLLS.map(({ set, contract }) => job(`doll${contract}`, { set, contract })),
    ]
  },
  async make({ data: { set, suit, contract } }, desk): Promise<Files> {
    const find: ModelFinder = (id) =>
      desk.list(`${MODELS}${id}.mdl`).length ? desk.read(`${MODELS}${id}.mdl`) : undefined
    if (suit === undefined) {
      const doll = DOLLS[contract!]!
      const model = await posed({ ...doll, mood: 'happy', makeup: ownFaceOf(doll.contract) }, doll.contract, find)
      return { [figure(doll.role)]: await card(model, doll.contract, 1000, 55) }
    }
    const wearer = DOLLS.find((one) => one.set === set) ?? DOLLS[suit % DOLLS.length]!
    const model = await posed({ ...wearer, set }, suit, find)
    const image = await card(model, suit, 640, 43)
    foldWings(model)
    return { [suitImage(suit)]: image, [suitIcon(suit)]: await card(model, suit, 332) }
  },
} satisfies Recipe<Subject>
