import { BELOW, group, list, panel, ribbon } from '../../compose'
import { ballroom, corner } from './ballroom'

export default panel([
  ballroom(),
  list(
    'cc_scrollView',
    { top: 108, bottom: -BELOW, width: 552, height: 916 },
    { vertical: true, eachCount: 2, itemWidth: 276, itemHeight: 336, itemAnchorX: 0.5, itemAnchorY: 0.5 },
  ),
  group({ top: 0, centerX: 0 }, [ribbon({ key: 'panelDancePreDestination.1' }, { y: 56 })]),
  corner(),
])
