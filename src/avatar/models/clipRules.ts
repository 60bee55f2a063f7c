import { AnimName } from './AnimName'

/** What follows when a body clip has ended and nothing else was asked for. */
export type ClipRule =
  | { next: string | null }
  /** The same clip again, with a transition in seconds, and a blink within so many milliseconds. */
  | { again: number; blink: number }
  /** Again with its own face; after so many milliseconds she yawns, unless another round has begun. */
  | { yawn: [least: number, most: number] }

export const clipRules: Partial<Record<string, ClipRule>> = {
  [AnimName.IDLE1]: { next: AnimName.MAIN_IDLE },
  [AnimName.IDLE2]: { next: AnimName.MAIN_IDLE },
  [AnimName.ZJZ]: { next: AnimName.MAIN_IDLE },
  [AnimName.SHOW01]: { next: AnimName.MAIN_IDLE },
  [AnimName.IDLE_T1]: { next: AnimName.IDLE2 },
  [AnimName.IDLE_T2]: { next: AnimName.IDLE1 },
  [AnimName.LAOYU_IDLE]: { again: 0, blink: 1800 },
  [AnimName.MAIN_IDLE]: { again: 0, blink: 1500 },
  [AnimName.HUFU_IDLE]: { again: 1, blink: 2800 },
  [AnimName.HUFU_ZANTONG1]: { next: AnimName.HUFU_IDLE },
  [AnimName.HUFU_ZANTONG2]: { next: AnimName.HUFU_IDLE },
  [AnimName.HUFU_ZANTONG3]: { next: AnimName.HUFU_IDLE },
  [AnimName.HUFU_WANCHENG]: { next: AnimName.HUFU_IDLE },
  [AnimName.HUFU_ZAMAO_L]: { next: AnimName.HUFU_IDLE },
  [AnimName.HUFU_ZAMAO_R]: { next: AnimName.HUFU_IDLE },
  [AnimName.PIJUAN01]: { next: AnimName.PIJUAN_IDLE },
  [AnimName.PIJUAN02]: { next: AnimName.PIJUAN_IDLE },
  [AnimName.PIJUAN03]: { next: AnimName.PIJUAN_IDLE },
  [AnimName.PIJUAN_IDLE]: { yawn: [3000, 6000] },
}
