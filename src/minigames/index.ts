import { PanelPhone } from './stories/PanelPhone'

/** The screens of the small games and stories, under their keys. */
export const minigamePanels = { PanelPhone }
