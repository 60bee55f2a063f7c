/** What a panel does with the panel right below it in its layer. */
export const PanelStyle = {
  /** Hides nothing and is never hidden. */
  OVERLAY: 0,
  /** Hides screens and dialogs. */
  FULL_SCREEN: 1,
  /** Hides another dialog. */
  DIALOG: 2,
} as const
export type PanelStyle = (typeof PanelStyle)[keyof typeof PanelStyle]

/** Whether a panel of style `above` hides the one below while it is open, and shows it again when it closes. */
export function hides(above: PanelStyle, below: PanelStyle): boolean {
  return below !== PanelStyle.OVERLAY && (above === below || above === PanelStyle.FULL_SCREEN)
}
