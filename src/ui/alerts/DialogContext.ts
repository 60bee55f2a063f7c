/** What a confirm dialog says and does. */
export interface DialogContext {
  desc?: string | undefined
  title?: string | undefined
  confirm?: (() => void) | undefined
  /** Without it the dialog has no "no" button. */
  cancel?: (() => void) | undefined
  confirmText?: string | undefined
  cancelText?: string | undefined
  /** The dialog closes itself at this message. */
  closeMsg?: string | undefined
  /** Without it the dialog has no close button. */
  close?: (() => void) | undefined
}
