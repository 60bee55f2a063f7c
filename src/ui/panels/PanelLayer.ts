/** Layers of panels from the lowest to the topmost; each has a node and a stack of its own. */
export const PanelLayer = {
  BOTTOM: 0,
  /** Ordinary screens and most dialogs. */
  UI: 1,
  DIALOG: 2,
  TIP: 3,
  /** Loading and transition overlays. */
  FUNCTION: 4,
  TOP: 5,
} as const
export type PanelLayer = (typeof PanelLayer)[keyof typeof PanelLayer]

export const PANEL_LAYERS = Object.keys(PanelLayer).length
