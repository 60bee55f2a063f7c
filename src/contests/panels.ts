/** The contests and the class room: where the code of each panel is fetched from. */
export const contestPanels = {
  PanelCpTestPreview: () => import('./partner/PanelCpTestPreview'),
  PanelCpTest: () => import('./partner/PanelCpTest'),
  PanelCpBooks: () => import('./partner/PanelCpBooks'),
  PanelShoe: () => import('./shoe/PanelShoe'),
  PanelShoeSelect: () => import('./shoe/PanelShoeSelect'),
  PanelShoeSelectResult: () => import('./shoe/PanelShoeSelectResult'),
  PanelShoeColorEggs: () => import('./shoe/PanelShoeColorEggs'),
  PanelShoeColorEggTip: () => import('./shoe/PanelShoeColorEggTip'),
  PanelColorEggGet: () => import('./shoe/PanelColorEggGet'),
}
