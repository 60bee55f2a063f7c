import type { Samples } from './Sample'

const forest = { player: { items: { '1001': 5000 } }, context: () => '5' }

export default {
  PanelDream: {},
  PanelFishGame: forest,
  PanelFishGet: { ...forest, over: 'PanelFishGame' },
  PanelFishShow: forest,
} satisfies Samples
