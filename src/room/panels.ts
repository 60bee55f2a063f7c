// The rooms at the heart of the game, as far as their code comes after the first screen.
export { PanelRoom } from './dressUp/PanelRoom'
export { PanelManicure } from './nails/PanelManicure'
export { PanelManicurePreview } from './nails/PanelManicurePreview'
export { PanelManicureResult } from './nails/PanelManicureResult'
export { PanelPhoto } from './photo/PanelPhoto'
export { PanelSkincare } from './skincare/PanelSkincare'
