/*
 * Opens PanelSkincare alone, with the UI layer closed first.
 */
import type { Samples } from './Sample'

export default { PanelSkincare: { alone: true } } satisfies Samples
