/** The mini-games and stories: where the code of each panel is fetched from. */
export const minigamePanels = {
  PanelInside: () => import('./inside/PanelInside'),
  PanelOrder: () => import('./inside/PanelOrder'),
  PanelOrderList: () => import('./inside/PanelOrderList'),
  PanelLingGan: () => import('./inspiration/PanelLingGan'),
  PanelSuitSelect: () => import('./inspiration/PanelSuitSelect'),
  PanelOutside: () => import('./outside/PanelOutside'),
  PanelPhone: () => import('./stories/PanelPhone'),
  PanelEgg: () => import('./egg/PanelEgg'),
  PanelLottery: () => import('./lottery/PanelLottery'),
}
