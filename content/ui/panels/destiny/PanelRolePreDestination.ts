import { dialog, list } from '../../compose'

export default dialog({ width: 530, height: 770, y: 0, title: { key: 'panelRolePreDestination.1' } }, [
  list(
    'cc_scrollView',
    { y: 8, width: 456, height: 654 },
    { eachCount: 3, itemWidth: 152, itemHeight: 218, itemAnchorX: 0.5, itemAnchorY: 0.5 },
  ),
])
