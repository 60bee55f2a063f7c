import type { ItemCount } from './items'

/** A style that an outfit is judged by. */
export interface StyleTarget {
  /** Tags asked for, counted from 1, 0 none. */
  tag1: number
  tag2: number
  tag1Weight: number
  tag2Weight: number
  score: number
}

/** A customer's wish. */
export interface LevelRow extends StyleTarget {
  gid: number
  switchId: string
  unlockGoalId?: string
  statistics?: number
  roleId: string
  title: string
  itemId: string
  itemCount: number
  talkId?: string
  /** Outfit in which the doll starts. */
  parts: string[]
}

/** An opponent of the makeup contest. */
export interface PvpRow extends StyleTarget {
  /** Quality of the opponent's parts. */
  qualityMin: number
  qualityMax: number
}

export interface PvpBaseAwardRow {
  items: { itemId: string; count: number }[]
}

/** A part that is won in the contest; the key is the part. */
export interface PvpPartAwardRow {
  partId: string
  goalId: string
  order: number
  statistics?: number
}

export interface SzzRow {
  renqi: number
  items: ItemCount[]
}
