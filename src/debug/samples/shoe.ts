/*
 * Gives the shoe panels their samples. Two of them share one egg; PanelColorEggGet accepts it and
 * starts its timer before opening with its id.
 */
import { ColorEggId } from '../../data/activities/ColorEgg'
import { mgrColorEgg } from '../../data/activities/mgrColorEgg'
import type { Samples } from './Sample'

const EGG = ColorEggId.HUAI_BIAO

export default {
  PanelShoe: { bestAfter: 7 },
  PanelShoeSelect: { player: { items: { 1000: 3000 } } },
  PanelShoeSelectResult: { context: () => true },
  PanelShoeColorEggs: {},
  PanelShoeColorEggTip: { context: () => ({ questId: EGG, stepIdx: 1 }) },
  PanelColorEggGet: {
    prepare() {
      mgrColorEgg.accept(EGG)
      mgrColorEgg.startTimer(EGG)
    },
    context: () => EGG,
  },
} satisfies Samples
