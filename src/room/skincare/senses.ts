/** What is heard during skincare. */
export const CareSound = {
  SOAP: 'vmrsd_04',
  CLEAN: 'vmrsd_06',
  CARED: 'vmrsd_07',
  PEEL: 'vmrsd_08',
  WATER: 'hf_01',
  TOWEL: 'hf_02',
  SPREAD: 'hf_03',
  PLUCK: 'hf_04',
  DONE: 'hf_05',
} as const

/** What sparkles and splashes. */
export const CareEffect = {
  SPRAY: '101',
  PRAISE: '104',
  FINALE: '105',
  SPLASH: '108',
  TWINKLE: '145',
} as const
