import { dialog, list, words } from '../../compose'

export default dialog({ width: 530, height: 600, title: { name: 'cc_text', key: 'panelLingGan.1' } }, [
  list(
    'cc_reuseScrollView',
    { y: 8, width: 462, height: 480 },
    { vertical: true, eachCount: 3, itemWidth: 154, itemHeight: 234, itemAnchorX: 0.5, itemAnchorY: 0.46 },
  ),
  words('body', { name: 'cc_emptyLabel', key: 'playArea.6', width: 380, height: 120, wordWrap: true }),
])
