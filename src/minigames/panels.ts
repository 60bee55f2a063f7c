// The mini-games and stories, as far as their code comes after the first screen.
export { PanelMangHe } from './blindBox/PanelMangHe'
export { PanelMangHeOpen } from './blindBox/PanelMangHeOpen'
export { PanelDanceAnswer } from './dance/PanelDanceAnswer'
export { PanelDanceDraw } from './dance/PanelDanceDraw'
export { PanelDancePastRole } from './dance/PanelDancePastRole'
export { PanelDancePreDestination } from './dance/PanelDancePreDestination'
export { PanelDancePreview } from './dance/PanelDancePreview'
export { PanelDanceRoleGet } from './dance/PanelDanceRoleGet'
export { PanelDream } from './dream/PanelDream'
export { PanelFishGame } from './dream/PanelFishGame'
export { PanelFishGet } from './dream/PanelFishGet'
export { PanelFishShow } from './dream/PanelFishShow'
export { PanelEgg } from './egg/PanelEgg'
export { PanelInside } from './inside/PanelInside'
export { PanelOrder } from './inside/PanelOrder'
export { PanelOrderList } from './inside/PanelOrderList'
export { PanelLingGan } from './inspiration/PanelLingGan'
export { PanelSuitSelect } from './inspiration/PanelSuitSelect'
export { PanelLottery } from './lottery/PanelLottery'
export { PanelOutside } from './outside/PanelOutside'
export { PanelPhone } from './stories/PanelPhone'
/** The mini-games and stories: where the code of each panel is fetched from. */
export const minigamePanels = {
  // Each value is a function, so listing a panel here requests nothing; import() runs when the
  // function is called. It gives a promise of the whole module, from which the caller still has to
  // take the class. The key is also the name under which the module exports that class, so the two
  // must be renamed together.
  PanelInside: () => import('./inside/PanelInside'),
  PanelOrder: () => import('./inside/PanelOrder'),
  PanelOrderList: () => import('./inside/PanelOrderList'),
  PanelLingGan: () => import('./inspiration/PanelLingGan'),
  PanelSuitSelect: () => import('./inspiration/PanelSuitSelect'),
  PanelOutside: () => import('./outside/PanelOutside'),
  // The folder can't be worked out from the key, as here with blindBox, so every path is written
  // out. Literal paths also let a bundler find the modules.
  PanelMangHe: () => import('./blindBox/PanelMangHe'),
  PanelMangHeOpen: () => import('./blindBox/PanelMangHeOpen'),
  PanelDanceAnswer: () => import('./dance/PanelDanceAnswer'),
  PanelDanceDraw: () => import('./dance/PanelDanceDraw'),
  PanelDancePastRole: () => import('./dance/PanelDancePastRole'),
  PanelDancePreDestination: () => import('./dance/PanelDancePreDestination'),
  PanelDancePreview: () => import('./dance/PanelDancePreview'),
  PanelDanceRoleGet: () => import('./dance/PanelDanceRoleGet'),
  PanelDream: () => import('./dream/PanelDream'),
  PanelFishGame: () => import('./dream/PanelFishGame'),
  PanelFishGet: () => import('./dream/PanelFishGet'),
  PanelFishShow: () => import('./dream/PanelFishShow'),
  // A repeated call gets the module that is already loaded, with its module state, and not a fresh
  // copy.
  PanelPhone: () => import('./stories/PanelPhone'),
  PanelEgg: () => import('./egg/PanelEgg'),
  PanelLottery: () => import('./lottery/PanelLottery'),
  // PanelStory and PanelTalk are missing from the exports above, so whoever uses this module
  // reaches them through these functions.
  PanelStory: () => import('./stories/PanelStory'),
  PanelTalk: () => import('./stories/PanelTalk'),
}
