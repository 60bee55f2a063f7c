/*
 * Opens two gift panels over the main screen without preparation.
 */
import type { Samples } from './Sample'

export default { PanelCoinGift: {}, PanelDiamondGift: {} } satisfies Samples
