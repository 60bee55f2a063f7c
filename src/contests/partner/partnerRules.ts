/*
 * Turns the items a player picked into a reveal that is ready to play. The draw functions find the
 * table row for the picks, choose an id and a scene number at random and pass both to the matching
 * reveal builder, which can also be called directly with a known id. The scene number holds a
 * reveal together, since it selects the camera and the clip in each animation list. Callers must
 * expect undefined when a row or a camera is missing.
 */
import type { Act, GuestModels } from '../../avatar/doll/Guest'
import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../../data/config/db'
import type { SceneClips } from '../../data/tables/partnerTest'
import { ANIM_IDX_TO_DATA, type CameraPreset } from './cameraPresets'

/** A guest beside the player's doll, or two guests who belong together. */
export const TestMode = { RANDOM: 1, FIXED: 2 } as const
export type TestMode = (typeof TestMode)[keyof typeof TestMode]

export type Acts = [intro: Act, idle: Act]

/** Who is revealed, and how. */
export interface Reveal {
  /** Row of the partner or of the couple. */
  npcId: string
  guests: { models: GuestModels; acts: Acts }[]
  /** What the player's doll does; she is not in a couple's scene. */
  doll?: Acts
  effectId: string
  camera: CameraPreset
}

/**
 * The two lists share no number. Each number needs a camera preset and a clip at that index in the
 * rows that can be drawn for it.
 */
const PARTNER_SCENES = [5, 6, 7, 8]
const COUPLE_SCENES = [0, 1, 2, 3, 4, 9]

/** The first row that lists the picked things, in whatever order. */
export function rowOfPicks<Row extends { selectedItemIds: readonly (number | string)[] }>(
  rows: Record<string, Row> | undefined,
  picks: readonly number[],
): Row | undefined {
  // Both sides become strings before sorting, so picks [9, 10] and a row of ["10", "9"] both give
  // "10,9". The order is alphabetical, which does no harm as both sides share it. Duplicates
  // count: [1, 1] does not match [1]. The map makes a copy, so the table's own array keeps its
  // order.
  const sorted = (items: readonly (number | string)[]) => items.map(String).sort().join()
  return Object.values(rows ?? {}).find((row) => sorted(row.selectedItemIds) === sorted(picks))
}

/** Never the one who belongs with the player's own doll. */
export function drawPartner(picks: readonly number[], contract: number | null): Reveal | undefined {
  // An id without a row is dropped here as well, so the draw cannot land on it.
  const pool = rowOfPicks(db.get_cp_test_map(), picks)?.npcIds.filter((id) => {
    const row = db.get_cp_npc(id)
    return row && row.matchContractIndex !== contract
  })
  const id = MathUtil.randomFromArray(pool)
  return id ? partnerReveal(id, MathUtil.randomFromArray(PARTNER_SCENES)!) : undefined
}

export function drawCouple(picks: readonly number[]): Reveal | undefined {
  const id = MathUtil.randomFromArray(rowOfPicks(db.get_cp_test_npc_map(), picks)?.fixedNpcIds)
  return id ? coupleReveal(id, MathUtil.randomFromArray(COUPLE_SCENES)!) : undefined
}

export function partnerReveal(npcId: string, scene: number): Reveal | undefined {
  const row = db.get_cp_npc(npcId)
  const camera = ANIM_IDX_TO_DATA[scene]
  if (!row || !camera) return undefined
  const guests = [{ models: row, acts: actsOf(row.npcBodyAnimationIds, row.npcFaceAnimationIds, scene) }]
  const doll = actsOf(row.roleBodyAnimationIds, row.roleFaceAnimationIds, scene)
  return { npcId, guests, doll, effectId: row.effectId, camera }
}

export function coupleReveal(npcId: string, scene: number): Reveal | undefined {
  const row = db.get_cp_npc_fixed(npcId)
  const camera = ANIM_IDX_TO_DATA[scene]
  if (!row || !camera) return undefined
  // The prefix completes the column names, so both halves of the couple need the same set of
  // columns. The guests come out in this order.
  const guests = (['nan', 'nv'] as const).map((who) => ({
    models: {
      bodyModelId: row[`${who}BodyModelId`],
      faceModelId: row[`${who}FaceModelId`],
      hairModelId: row[`${who}HairModelId`],
    },
    acts: actsOf(row[`${who}BodyAnimationIds`], row[`${who}FaceAnimationIds`], scene),
  }))
  return { npcId, guests, effectId: row.effectId, camera }
}

function actsOf(body: SceneClips, face: SceneClips, scene: number): Acts {
  // The list number is 0 for the intro and 1 for the idle, so scene 6 reads body[0][6] and then
  // body[1][6].
  const act = (list: 0 | 1): Act => ({ body: body[list][scene]!, face: face[list][scene]! })
  return [act(0), act(1)]
}
