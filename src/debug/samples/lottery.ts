/*
 * Opens PanelLottery after calling addLike, once per opening.
 */
import { mgrSzz } from '../../contests/mirror/mgrSzz'
import type { Samples } from './Sample'

export default { PanelLottery: { prepare: () => mgrSzz.addLike() } } satisfies Samples
