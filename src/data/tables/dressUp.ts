import type { ItemRow } from './items'

/** A 3D model, or a texture that is put on a model's sub-material. */
export interface ModelRow {
  /** 0 a model, 1 a texture. */
  type: number
  resPath: string
  /** Node of the body that carries the model; empty: bound to the skeleton. */
  attachNode?: string
  /** Of a texture: the model and its sub-material. */
  modelId?: string
  matIndex?: number
  /** Of a doll's skin: the colour of her body as "#rrggbb", and the weights of her face's own features. */
  look?: { skin: string; features: Partial<Record<string, number>> }
  /** Group in the developer tools; a trial model replaces the worn one of the same value. */
  editType?: number
}

export interface PartTypeRow {
  name: string
  icon: string
  /** 0 near the face, 1 half of the doll, 2 all of her. */
  cameraIdx: number
  /** Parts are painted on with a brush instead of worn at a tap. */
  paintable?: boolean
  /** Body and face clip while the brush is on the left, on the right. */
  leftAnim?: [body: string, face: string]
  rightAnim?: [body: string, face: string]
  /** Worn when the outfit has no part of the type. */
  defaultPartId?: string
  attachNode?: string
  /** The model is bound to the body's skeleton. */
  bBoneTransform?: boolean
  /** Body clip played when a part is put on. */
  changeAnimId?: string
}

export interface SuitRow {
  id: string
  name: string
  /** Page of the suit book, 0 to 4. */
  gid: number
  parts: string[]
  /** Parts won by goldfish or blind boxes. */
  lotteryParts: string[]
  /** Coin price of a draw by the number of lottery parts owned; past the end the first one. */
  prices: number[]
  /** Reward of the complete suit. */
  diamondCount: number
  icon: string
  image: string
  /** Story of the complete suit. */
  talkId?: string
  awardStatistics?: number
  finishStatistics?: number
  fromSuitStatistics?: number
  fromDreamStatistics?: number
}

/** Somebody with a name and a face: dolls, customers, the player. */
export interface RoleRow {
  /** Who appears in stories: her standing figure, and her face in other moods. */
  standing?: string
  faces?: Record<string, string>
  name: string
  tlite: string
  head: string
  image: string
  cardUrl?: string
  /** From head to foot; dolls of a contract have one. */
  figure?: string
  suits: string[]
  order: number
}

/** A doll that the player can bond with; the key is the contract's index, 0 to 11. */
export interface RoleContractRow {
  roleId: string
  gemstoneModelId: string
  /** Clips and effect of her arrival. */
  bodyAnimationId: string
  faceAnimationId: string
  shexiangjiAnimationId: string
  effectId: string
}

export interface BrushRow {
  /** Strokes over one place until it is covered; one when absent. */
  coats?: number
  icon: string
  /** Picture of the tip, laid over the icon. */
  head?: string
  /** Place of the held icon beside the finger. */
  holdOffset: [x: number, y: number]
  /** Point of the icon that paints. */
  anchor: [x: number, y: number]
  /** Stamp that is drawn into the paint mask. */
  resPath: string
}

/** A style such as "sweet"; tags are numbered from 1 in the order of the list. */
export interface TagTypeRow {
  icon: string
}

export interface AnimationRow {
  path: string
}

/** Face clips that go with a body clip. */
export interface AnimationFaceRow {
  /** One is drawn. */
  faceAnims: string[]
  /** Seconds until the next one, half to one and a half of it; 0: no next one. */
  deltaTime: number
}

export interface EffectRow {
  res: string
  type: number
}

export interface SpineRow {
  skeletonData: string
  aniMode: number
  skin: string
  scaleX: number
  scaleY: number
  timeScale: number
  /** Clip that starts by itself. */
  anim?: string
  loop: boolean
}

/** Something that the doll does on the main screen when nobody touches her. */
export interface UiRoleAnimRow {
  /** Operation of the doll, called when there is no clip. */
  animFuncName?: string
  /** Question to the doll; a no drops the row. */
  checkFunName?: string
  animId?: string
  cd: number
  weight: number
  soundId?: string
}

export interface SkincareRow {
  name: string
}

export interface PartAnimationChangeRow {
  animId: string
}

/** A part of a shoe drawn in 2D; it is found in `item_db` too. */
export interface ShoePartRow extends ItemRow {
  /** Pictures or skeletal animations, each with its place in `shoe_config_data`. */
  viewList: string[]
  /** Drawing order of each view; missing: that of the part's layer. */
  zOrderList: number[]
}

/** A princess and her shoe. */
export interface ShoeSuitRow {
  head: string
  soleIcon: string
  vampIcon: string
  decorationIcon: string
  nailParts: string[]
  skirtParts: string[]
  soleParts: string[]
  vampParts: string[]
  decorationParts: string[]
}

export interface ShoeConfigRow {
  layoutList: { pos: { x: number; y: number }; scl: number; rot: number }[]
}
