/*
 * Opens three panels over the main screen without preparation.
 */
import type { Samples } from './Sample'

export default { PanelSzz: {}, PanelSzzShow: {}, PanelJoinSuc: {} } satisfies Samples
