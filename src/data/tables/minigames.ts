import type { ItemCount } from './items'

/** What all small games share. */
export interface MinigameRow {
  /** Lowest and highest doll level that the row is for. */
  levelLimit: [lowest: number, highest: number]
  /** Contents of the three award boxes. */
  items: ItemCount[]
}

/** Makeup promotion. */
export interface CaizhuangRow extends MinigameRow {
  /** Entry k: number of orders with k + 1 places, and the score of one. */
  partsCount: number[]
  partsScore: number[]
  /** Budget of an order. */
  money: number
}

/** The clap game. */
export interface PaishouRow extends MinigameRow {
  /** Score of a well-timed tap. */
  score: number
  /** Clip time per second; a clap takes half a second of it. */
  animSpeed: number
  /** Seconds that the hands hold still. */
  waitTime: number
  paiShouCount: number
}

/** Butterflies that bring ideas. */
export interface LingganRow extends MinigameRow {
  butterflyScore: number
  butterflyCount: number
  butterflyDeltaTime: number
  butterflyLifeTime: number
  /** Fashion target of the cards, and what reaching it is worth. */
  score: number
  lingGanScore: number
  lingGanIcon: string
  tag1: number
  tag1Weight: number
  tag2: number
  tag2Weight: number
}

/** A piece of waste. */
export interface LajiRow {
  bSpe: boolean
  icon: string
  /** Its bin: 0 harmful, 1 other, 2 recyclable, 3 kitchen. */
  type: number
  /** Says why it belongs there. */
  tlite: string
}

export interface LajiLevelRow extends MinigameRow {
  lajiCount: number
  speLajiCount: number
  /** Seconds for a piece. */
  eachTime: number
  lajiScore: number
  speLajiScore: number
}

/** A dance; the key is its clip. */
export interface DanceAnimRow {
  iconTexture: string
  bgTexture: string
  faceAnimId?: string
  tlite: string
  /** Cell of the drawing grid that gives it, 1 to 9. */
  tipPos: number
  star: number
}

/** A cell of the drawing grid, 0 to 8 from the top left. */
export interface DanceBoxRow {
  animationIds: string[]
}

export interface DanceDrawColorRow {
  color: string
  /** Dolls that this colour can call. */
  contractIndexs: number[]
}

/** A story, told line by line. */
export interface TalkRow {
  /** "speaker;text;anim", a narration without ";", or "sound", "anim" or "btn" with what belongs to it. */
  cmds: string[]
  awardItem?: string
  itemCount?: number
  bgImage?: string
}

export interface TalkRoleRow {
  roleId: string
}

export interface PathRow {
  points: [x: number, y: number][]
}
