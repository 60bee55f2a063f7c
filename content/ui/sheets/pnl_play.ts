import { inFolder } from '../draw/Picture'
import { candy } from '../kit/candy'

const plate = (kind: 'secondary' | 'gold') => ({ width: 104, height: 104, air: 12, body: candy(104, 104, 40, kind) })

/** The plate of a play area: a mask lets the full one rise over the empty one. */
export default inFolder('res/ui/pnl_play', { empty: plate('secondary'), full: plate('gold') })
