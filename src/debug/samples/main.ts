/*
 * Opens PanelMain with no preparation or context.
 */
import type { Samples } from './Sample'

export default { PanelMain: {} } satisfies Samples
