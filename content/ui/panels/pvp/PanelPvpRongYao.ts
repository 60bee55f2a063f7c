import { closeButton, group, image, languageImage, list, mask, panel, ribbon, words } from '../../compose'

const CELL = { width: 152, height: 158 }

export default panel([
  mask(),
  group({}, [
    // It hangs by its upper edge.
    group({ name: 'cc_bgNode', y: -500 }, [
      image('kit/frame-petal', { y: 521, width: 540, height: 924, mouseEnabled: true }, [
        list(
          'cc_scroll',
          { y: -6, width: 456, height: 800 },
          { vertical: true, eachCount: 3, itemWidth: 152, itemHeight: 160, itemAnchorX: 0.5, itemAnchorY: 0.5 },
        ),
        ribbon({ key: 'panelPvpRongYao.1' }, { y: -458 }, 400, 'gold-'),
        closeButton({ x: 244, y: -460 }),
      ]),
    ]),
  ]),
  group({ visible: false }, [
    group({ name: 'cc_template', ...CELL }, [
      image('kit/card', { name: 'card', width: 146, height: 154 }),
      image('', { name: 'icon', y: -31, width: 68, height: 77 }),
      words('head', { name: 'name', y: 41, width: 130, height: 52, fontSize: 20, leading: -6, wordWrap: true }),
      languageImage('pnl_pvp_07.png', { name: 'cc_spriteUngetted', y: -5, width: 80, height: 48 }),
    ]),
  ]),
])
