import { MODEL_DB_ID } from '../../src/data/ids/MODEL_DB_ID'
import { AnimName } from '../../src/avatar/models/AnimName'
import type { RoleContractRow, RoleRow } from '../../src/data/tables/dressUp'
import type { Keyed } from '../../src/data/tables/index'
import { STORY_CAST, STORY_MOODS, storyFace, storyFigure } from '../stories/cast'
import { readTexts } from '../texts/readTexts'
import { figure } from './figures'
import { head, portrait } from './paths'
import { PONDS } from './suits'

/** Numbers of the contract dolls' names in the text table `role_db`, by contract. */
export const DOLLS = [1, 2, 7, 24, 9, 25, 26, 3, 27, 28, 29, 30]

const names = readTexts().en.role_db!

const role = (number: number, order: number): RoleRow => ({
  name: names[number]!,
  tlite: `role_db.${number}`,
  head: head(number),
  image: portrait(number),
  cardUrl: portrait(number),
  ...(DOLLS.includes(number) && { figure: figure(number) }),
  ...(STORY_CAST.includes(number) && {
    standing: storyFigure(number),
    faces: Object.fromEntries(STORY_MOODS.map((mood) => [mood, storyFace(number, mood)])),
  }),
  suits: (PONDS.get(number) ?? []).map(String),
  order,
})

const PLAYER = 31
/** Who has a pond comes first. */
const EVERYBODY = new Set([...PONDS.keys(), ...Array.from({ length: PLAYER }, (_, i) => i + 1)])

/** Everybody with a name: "r1" has the first one; "main" is the player. */
export const role_db: Keyed<RoleRow> = Object.fromEntries(
  [...EVERYBODY].map((number, order) => [number === PLAYER ? 'main' : `r${number}`, role(number, order)]),
)

const gems = Object.keys(MODEL_DB_ID).filter((id) => id.startsWith('gemstone'))
/** Light of an arrival in the doll's colour: rose, sky, gold, leaf. */
const LIGHTS = ['211', '212', '211', '214', '213', '214', '213', '211', '213', '212', '211', '214']

export const role_contract_db: Keyed<RoleContractRow> = Object.fromEntries(
  DOLLS.map((number, contract) => {
    // One of them enters the stage in her own way.
    const bold = number === 29
    return [
      contract,
      {
        roleId: `r${number}`,
        gemstoneModelId: gems[contract]!,
        bodyAnimationId: bold ? AnimName.COME_ZHANSHI_TOMBERIL : AnimName.COME_ZHANSHI,
        faceAnimationId: bold ? AnimName.FACE_ZHANSHI_TOMBERIL : AnimName.FACE_ZHANSHI,
        shexiangjiAnimationId: bold ? AnimName.SHEXIANGJI_ZHANSHI_TOMBERIL : AnimName.SHEXIANGJI_ZHANSHI,
        effectId: LIGHTS[contract]!,
      },
    ]
  }),
)
