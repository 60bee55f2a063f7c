/** The rooms at the heart of the game: where the code of each panel is fetched from. */
export const roomPanels = {
  PanelRoom: () => import('./dressUp/PanelRoom'),
  PanelManicure: () => import('./nails/PanelManicure'),
  PanelManicurePreview: () => import('./nails/PanelManicurePreview'),
  PanelManicureResult: () => import('./nails/PanelManicureResult'),
  PanelPhoto: () => import('./photo/PanelPhoto'),
  PanelSkincare: () => import('./skincare/PanelSkincare'),
}
