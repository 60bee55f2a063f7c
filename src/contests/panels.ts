/** The contests and the class room: where the code of each panel is fetched from. */
export const contestPanels = {
  PanelCpTestPreview: () => import('./partner/PanelCpTestPreview'),
}
