import { closeButton, group, image, languageImage, list, mask, panel, ribbon, words } from '../../compose'

const CELL = { width: 152, height: 156 }

export default panel([
  mask(),
  group({}, [
    // It hangs by its upper edge.
    group({ name: 'cc_bgNode', y: -500 }, [
      image('kit/frame-petal', { y: 514, width: 540, height: 910, mouseEnabled: true }, [
        list(
          'cc_scroll',
          { y: 12, width: 456, height: 790 },
          { vertical: true, eachCount: 3, itemWidth: 152, itemHeight: 158, itemAnchorX: 0.5, itemAnchorY: 0.5 },
        ),
        ribbon({ key: 'panelPvpRongYao.1' }, { y: -451 }, 400, 'gold-'),
        closeButton({ x: 244, y: -453 }),
      ]),
    ]),
  ]),
  group({ visible: false }, [
    group({ name: 'cc_template', ...CELL }, [
      image('kit/card', { name: 'card', width: 144, height: 150 }),
      image('', { name: 'icon', y: -24, width: 92, height: 92 }),
      words('head', { name: 'name', y: 44, width: 136, height: 50, fontSize: 18, wordWrap: true }),
      languageImage('pnl_pvp_07.png', { name: 'cc_spriteUngetted', x: 10, y: -4, width: 100, height: 60 }),
    ]),
  ]),
])
