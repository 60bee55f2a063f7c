import type { Samples } from './Sample'

export default { PanelSkincare: {} } satisfies Samples
