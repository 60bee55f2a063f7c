import { PanelManicure } from './PanelManicure'
import { PanelManicurePreview } from './PanelManicurePreview'
import { PanelManicureResult } from './PanelManicureResult'

/** The screens of the nail shop, under their keys. */
export const nailPanels = { PanelManicure, PanelManicurePreview, PanelManicureResult }
