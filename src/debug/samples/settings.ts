/*
 * Opens three settings panels over the main screen without preparation.
 */
import type { Samples } from './Sample'

export default { PanelSetting: {}, PanelLanguageDialog: {}, PanelSubscribe: {} } satisfies Samples
