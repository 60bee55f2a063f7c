import { PanelContract } from './contract/PanelContract'
import { PanelRoom } from './dressUp/PanelRoom'
import { PanelPhoto } from './photo/PanelPhoto'
import { PanelSkincare } from './skincare/PanelSkincare'

/** The screens in which the player bonds with her doll and makes her pretty, under their keys. */
export const roomPanels = { PanelContract, PanelPhoto, PanelRoom, PanelSkincare }
