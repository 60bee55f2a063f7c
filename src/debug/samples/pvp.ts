/*
 * Sets up mgrPvp so that its panels have a match or past results to show.
 */
import { mgrPvp } from '../../contests/pvp/mgrPvp'
import { PvpOverCapture } from '../../contests/pvp/PvpOverCapture'
import { mgrPart } from '../../data/outfits/mgrPart'
import type { Samples } from './Sample'

/** A game that she has paid for, and wins. */
function playGame(): void {
  mgrPvp.myParts = mgrPart.partsWear
  // Seven above the rival: against 50 the player gets 57.
  mgrPvp.setOpenScore(mgrPvp.rivalScore + 7)
}

export default {
  PanelPvpCard: {},
  PanelPvp: {
    prepare() {
      // Enters a win, a loss and a win, but only while the level index is still 0.
      if (mgrPvp.curLevelIdx === 0) for (const won of [true, false, true]) mgrPvp.finishPvp(won, true)
    },
  },
  PanelPvpSelect: { over: 'PanelPvp' },
  PanelPvpOver: { prepare: playGame, open: () => PvpOverCapture.openPanel({ text: '' }) },
  PanelPvpDeclare: { prepare: playGame },
  PanelPvpReward: {},
  PanelPvpRongYao: {},
} satisfies Samples
