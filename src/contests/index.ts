import { PanelCpTestPreview } from './partner/PanelCpTestPreview'

/** The screens of contests and tests, under their keys. */
export const contestPanels = { PanelCpTestPreview }
