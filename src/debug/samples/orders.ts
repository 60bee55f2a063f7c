import { mgrLevel } from '../../data/activities/mgrLevel'
import { mgrPart } from '../../data/outfits/mgrPart'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import { PanelOverPhoto } from '../../meta/level/PanelOverPhoto'
import { PanelPhoto } from '../../room/photo/PanelPhoto'
import type { Samples } from './Sample'

/** An order after the tutorial's has been judged, so many points short of its goal. */
const judged = (short: number) => () => {
  mgrLevel.setLastLevel(0, 1)
  mgrLevel.startLevel(1)
  const level = mgrLevel.curLevelDb!
  mgrPart.partsLevel = { ...mgrPart.partsWear }
  const result = mgrPart.calcLevelScore(mgrPart.partsLevel, level)
  Object.assign(result, { totalScore: level.score - short, suc: short <= 0 })
}

export default {
  PanelGuide: {
    open() {
      mgrGuide.removeGuide('ENTER_MAIN')
      mgrGuide.dispatchGuide('ENTER_MAIN')
    },
  },
  PanelPhone: {},
  // The first customer has something to say; after an order's sample the next one has not.
  PanelTalk: { prepare: () => mgrLevel.setLastLevel() },
  PanelStory: { context: () => 'suit12' },
  PanelOver: { prepare: judged(0), context: () => ({ fOnClick() {} }) },
  PanelPhoto: { bestAfter: 15, prepare: judged(0), open: () => PanelPhoto.openPanel() },
  PanelFriends: { prepare: judged(0), open: () => PanelOverPhoto.openPanel(() => {}, false) },
  PanelOverRemedy: { prepare: judged(4), open: () => PanelOverPhoto.openPanel(() => {}, false) },
} satisfies Samples
