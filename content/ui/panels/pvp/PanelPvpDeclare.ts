import { dialog, group, image, list, words } from '../../compose'

export default dialog({ height: 720, title: { key: 'panelPvpDeclare.1', fontSize: 28 } }, [
  list(
    'cc_scroll',
    { y: 10, width: 400, height: 576 },
    { vertical: true, itemWidth: 400, itemHeight: 72, itemAnchorX: 0.5, itemAnchorY: 0.5 },
  ),
  group({ visible: false }, [
    image('pnl_pvp/art_03', { name: 'cc_template', width: 390, height: 64 }, [
      words('body', { name: 'label', y: -2, width: 360, height: 54 }),
    ]),
  ]),
])
