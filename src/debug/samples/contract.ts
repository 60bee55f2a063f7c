/*
 * Opens PanelContract with bSwitch on, best photographed after six seconds.
 */
import type { Samples } from './Sample'

export default { PanelContract: { bestAfter: 6, context: () => ({ bSwitch: true }) } } satisfies Samples
