import type { Samples } from './Sample'

export default {
  PanelRank: {},
  PanelRankHuDong: { context: () => 2 },
  PanelEgg: { over: 'PanelRankHuDong' },
} satisfies Samples
