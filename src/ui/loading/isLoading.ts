import { mgrPanel } from '../panels/mgrPanel'
import { PanelLayer } from '../panels/PanelLayer'
import { LoadingPanelBase } from './LoadingPanelBase'
import { PanelFadeIn } from './PanelFadeIn'
import { PanelPanelLoading } from './PanelPanelLoading'

const OVERLAYS = [LoadingPanelBase, PanelPanelLoading, PanelFadeIn]

/** A screen is on its way, or has just come and is still being uncovered. */
export const isLoading = (): boolean =>
  mgrPanel.view_stack[PanelLayer.FUNCTION]!.some((panel) => OVERLAYS.some((overlay) => panel instanceof overlay))
