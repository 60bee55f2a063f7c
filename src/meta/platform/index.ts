import { PanelFind } from './PanelFind'
import { PanelFollow } from './PanelFollow'
import { PanelInstall } from './PanelInstall'
import { PanelMoreGame } from './PanelMoreGame'
import { PanelNativeAdv } from './PanelNativeAdv'
import { PanelNativeBanner } from './PanelNativeBanner'

/** The panels of what the platform around the game offers, under their keys. */
export const platformPanels = {
  PanelFind,
  PanelFollow,
  PanelInstall,
  PanelMoreGame,
  PanelNativeAdv,
  PanelNativeBanner,
}
