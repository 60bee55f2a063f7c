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
  vmrsd_01: click,
  vmrsd_02: joined,
  vmrsd_04: soap,
  vmrsd_06: clean,
  vmrsd_07: cared,
  vmrsd_08: peel,
  vmrsd_10: highFive,
  vmrsd_11: giftBoxCloses,
  vmrsd_12: butterfly,
  vmrsd_14: item,
  vmrsd_17: levelWon,
  vmrsd_19: levelLost,
  vmrsd_20: highScore,
  vmrsd_21: kittenCoins,
  vmrsd_22: contestWon,
  vmrsd_23: contestLost,
  vmrsd_24: applause,
  vmrsd_25: flowers,
  vmrsd_26: wand,
  bin_gulps: binGulps,
  bin_refuses: binRefuses,
  hf_01: water,
  hf_02: towel,
  hf_03: spread,
  hf_04: pluck,
  hf_05: stepDone,
  mj_01: laughs,
  mj_02: hums,
  mj_03: showsNails,
  mj_04: wantsNails,
  loading1: ready,
  shutter,
  room_brush: stroke,
  room_wear: worn,
}
