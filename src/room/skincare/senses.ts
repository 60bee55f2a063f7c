import { SoundId } from '../../data/ids/SoundId'

/** What is heard during skincare. */
export const CARE_SOUNDS = [
  SoundId.SOAP,
  SoundId.CLEAN,
  SoundId.CARED,
  SoundId.PEEL,
  SoundId.WATER,
  SoundId.TOWEL,
  SoundId.SPREAD,
  SoundId.PLUCK,
  SoundId.STEP_DONE,
]

/** What sparkles and splashes. */
export const CareEffect = {
  SPRAY: '101',
  PRAISE: '104',
  FINALE: '105',
  SPLASH: '108',
  TWINKLE: '145',
} as const
