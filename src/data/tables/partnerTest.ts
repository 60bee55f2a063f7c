/** Ten intro clips and ten idle clips of a scene, by its step. */
export type SceneClips = [intro: string[], idle: string[]]

export interface CpAnimationRow {
  iconUrl: string
}

export interface CpItemRow {
  iconUrl: string
}

/** Somebody who may turn out to be the doll's partner. */
export interface CpNpcRow {
  bookIcon: string
  tlite: string
  /** The doll that she belongs with. */
  matchContractIndex: number
  bodyModelId: string
  faceModelId: string
  hairModelId: string
  effectId: string
  npcBodyAnimationIds: SceneClips
  npcFaceAnimationIds: SceneClips
  roleBodyAnimationIds: SceneClips
  roleFaceAnimationIds: SceneClips
  /** As a customer of the nail shop: idle, showing off, ready. */
  manicureBodyAnimIds: [idle: string, show: string, ready: string]
  manicureFaceAnimIds: [idle: string, show: string, ready: string]
}

/** Two who belong together. */
export interface CpNpcFixedRow {
  bookIcon: string
  tlite1: string
  tlite2: string
  nanBodyModelId: string
  nanFaceModelId: string
  nanHairModelId: string
  nvBodyModelId: string
  nvFaceModelId: string
  nvHairModelId: string
  effectId: string
  nanBodyAnimationIds: SceneClips
  nanFaceAnimationIds: SceneClips
  nvBodyAnimationIds: SceneClips
  nvFaceAnimationIds: SceneClips
}

/** Whom three chosen things may lead to. */
export interface CpTestRow {
  selectedItemIds: number[]
  npcIds: string[]
}

export interface CpTestNpcRow {
  selectedItemIds: number[]
  fixedNpcIds: string[]
}

/** Which doll a set of colours leads to. */
export interface RoleTestRow {
  contractIdx: number
  colorMaxRatio: number[]
  maxColorIds: string[]
}

/** The colours that lead straight to a doll, in their order. */
export interface RoleTestAnswerRow {
  answer: string[]
}

export interface RoleTestColorRow {
  tlite: string
  color: string
  icon: string
}
