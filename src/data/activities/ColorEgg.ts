/** Where a colour egg is found: in the activities of the class, or by the clues to a shoe. */
export const ColorEggGroup = { CLASS: 0, SHOE: 1 } as const
export type ColorEggGroup = (typeof ColorEggGroup)[keyof typeof ColorEggGroup]

export const ColorEggId = {
  CLICK_BUTTERFLY: '6000',
  GET_FISH: '6001',
  CLEAR_TUYA: '6002',
  HUAI_BIAO: '6010',
  MIAN_JU: '6011',
  ZOLVENNA: '6012',
} as const

export type ShoeEggId = (typeof ColorEggId)['HUAI_BIAO' | 'MIAN_JU' | 'ZOLVENNA']

/** Targets of the goal action `EGG_STEP`, one for each shoe egg. */
export const ColorEggTarget = { huai_biao: 'huaibiao', mian_ju: 'mianju', zolvenna: 'zolvenna' } as const

export const ColorEggState = { NEW: 0, OPENED: 1, AWARD: 2, FINISHED: 3 } as const
export type ColorEggState = (typeof ColorEggState)[keyof typeof ColorEggState]

/** Clues found so far. */
export const ColorEggStep = { FIRST: 0, SECOND: 1, THIRD: 2, FOURTH: 3 } as const
export type ColorEggStep = (typeof ColorEggStep)[keyof typeof ColorEggStep]
