/*
 * Gives three rank panels their samples; PanelEgg stands over PanelRankHuDong.
 */
import type { Samples } from './Sample'

export default {
  PanelRank: {},
  PanelRankHuDong: { context: () => 2 },
  PanelEgg: { over: 'PanelRankHuDong', bestAfter: 0.3 },
} satisfies Samples
