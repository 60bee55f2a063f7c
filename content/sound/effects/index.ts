import { SoundId } from '../../../src/data/ids/SoundId'
import { cared, clean, peel, pluck, soap, spread, stepDone, towel, water } from './care'
import { binGulps, binRefuses } from './bins'
import type { Effect } from './Effect'
import { applause, butterfly, flowers, giftBoxCloses, highFive, kittenCoins, wand } from './games'
import { hums, laughs, showsNails, wantsNails } from './lines'
import { contestLost, contestWon, highScore, item, levelLost, levelWon } from './results'
import { click, joined, ready, shutter, stroke, worn } from './touches'

export { renderEffect } from './Effect'

/** All effects by the id that the game plays. */
export const effects: Record<string, Effect> = {
  [SoundId.CLICK]: click,
  [SoundId.JOINED]: joined,
  [SoundId.SOAP]: soap,
  [SoundId.CLEAN]: clean,
  [SoundId.CARED]: cared,
  [SoundId.PEEL]: peel,
  [SoundId.HIGH_FIVE]: highFive,
  [SoundId.GIFT_BOX_CLOSES]: giftBoxCloses,
  [SoundId.BUTTERFLY]: butterfly,
  [SoundId.ITEM]: item,
  [SoundId.LEVEL_WON]: levelWon,
  [SoundId.LEVEL_LOST]: levelLost,
  [SoundId.HIGH_SCORE]: highScore,
  [SoundId.KITTEN_COINS]: kittenCoins,
  [SoundId.CONTEST_WON]: contestWon,
  [SoundId.CONTEST_LOST]: contestLost,
  [SoundId.APPLAUSE]: applause,
  [SoundId.FLOWERS]: flowers,
  [SoundId.WAND]: wand,
  [SoundId.BIN_GULPS]: binGulps,
  [SoundId.BIN_REFUSES]: binRefuses,
  [SoundId.WATER]: water,
  [SoundId.TOWEL]: towel,
  [SoundId.SPREAD]: spread,
  [SoundId.PLUCK]: pluck,
  [SoundId.STEP_DONE]: stepDone,
  [SoundId.LAUGHS]: laughs,
  [SoundId.HUMS]: hums,
  [SoundId.SHOWS_NAILS]: showsNails,
  [SoundId.WANTS_NAILS]: wantsNails,
  [SoundId.READY]: ready,
  [SoundId.SHUTTER]: shutter,
  [SoundId.STROKE]: stroke,
  [SoundId.WORN]: worn,
} satisfies Record<SoundId, Effect>
