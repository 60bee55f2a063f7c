/** The screens around the main screen: where the code of each panel is fetched from. */
export const metaPanels = {
  PanelAdvDialog: () => import('./dialogs/PanelAdvDialog'),
  PanelItemGet: () => import('./dialogs/PanelItemGet'),
  PanelOverCommon: () => import('./dialogs/PanelOverCommon'),
  PanelFriends: () => import('./level/PanelFriends'),
  PanelOver: () => import('./level/PanelOver'),
  PanelMain: () => import('./main/PanelMain'),
  PanelFind: () => import('./platform/PanelFind'),
  PanelFollow: () => import('./platform/PanelFollow'),
  PanelInstall: () => import('./platform/PanelInstall'),
  PanelMoreGame: () => import('./platform/PanelMoreGame'),
  PanelNativeAdv: () => import('./platform/PanelNativeAdv'),
  PanelNativeBanner: () => import('./platform/PanelNativeBanner'),
}
