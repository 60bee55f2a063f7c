/** The mini-games and stories: where the code of each panel is fetched from. */
export const minigamePanels = {
  PanelPhone: () => import('./stories/PanelPhone'),
}
