import type { Samples } from './Sample'

export default { PanelContract: { context: () => ({ bSwitch: true }) } } satisfies Samples
