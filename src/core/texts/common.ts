/** Words that many screens share, by their keys in the text tables. */
export const COMMON = {
  /** Title of a dialog. */
  hint: 'schoolYearbookItem.2',
  /** Title of a dialog that offers something. */
  offer: 'panelAdvCostDialog.1',
  ok: 'panelAdvCostDialog.2',
  cancel: 'panelAdvCostDialog.3',
} as const
