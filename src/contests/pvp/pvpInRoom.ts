import { Logger } from '../../core/Logger'
import { mgrPart } from '../../data/outfits/mgrPart'
import type { Pvp } from '../../room/above'
import { mgrPvp } from './mgrPvp'

/** What the dress-up room scored for the parts that she wears. */
function outfitScore(): number {
  const scores = mgrPart.partScoreResult?.partsScore ?? {}
  return Object.keys(mgrPvp.myParts ?? {}).reduce((sum, type) => sum + (scores[type] ?? 0), 0)
}

/** The makeup contest as the dress-up room sees it. */
export const pvpInRoom: Pvp = {
  get curLevelDb() {
    return mgrPvp.curLevelDb
  },
  get duanwei() {
    return mgrPvp.duanwei
  },
  get curLevelIdx() {
    return mgrPvp.curLevelIdx
  },
  get myParts() {
    return mgrPvp.myParts
  },
  set myParts(parts) {
    mgrPvp.myParts = parts
  },
  get isPaidFor() {
    return mgrPvp.openScore !== undefined
  },
  startPvp: () => mgrPvp.startPvp(),

  openResult(onFinish) {
    mgrPvp.setOpenScore(outfitScore())
    import('./PvpOverCapture').then(
      ({ PvpOverCapture }) => PvpOverCapture.openPanel({ text: '', onFinish }),
      (error: unknown) => {
        Logger.warn('pvpInRoom: the code of the result cannot be had', error)
        mgrPvp.endUnseen()
        onFinish()
      },
    )
  },
}
