import { backButton, backdrop, group, image, list, panel, ribbon, tray, words } from '../../compose'
import { clueButton } from '../shoe/clueButton'

export default panel([
  backdrop('res/ui/bg/dream_bg.jpg'),
  group({ name: 'cc_roleNode', x: 52, y: -90 }, [
    image('pnl_dream/paopao', { width: 420, height: 420 }),
    image('', { name: 'cc_roleSprite', y: -18, width: 350, height: 350 }),
    image('pnl_dream/cloud', { y: 182, width: 400, height: 144 }),
    words('head', { name: 'cc_roleName', y: 186, width: 300, fontSize: 34 }),
  ]),
  group({ left: 0, centerY: -80 }, [
    group({ name: 'cc_headNode' }, [
      // Dolls go on up to its round edge.
      image('kit/card', { x: 58, width: 112, height: 532, alpha: 0.4 }),
      list(
        'cc_headList',
        { x: 61, width: 104, height: 526, clip: 20 },
        { vertical: true, itemWidth: 104, itemHeight: 95 },
      ),
    ]),
  ]),
  group({ bottom: 0, centerX: 0 }, [
    tray(292, { y: -292 }),
    group({ name: 'cc_suitNode' }, [
      list(
        'cc_suitList',
        { y: -146, width: 558, height: 280 },
        { vertical: false, itemWidth: 186, itemHeight: 280, itemAnchorX: 0.5, itemAnchorY: 0.5 },
      ),
    ]),
  ]),
  group({ top: 0, centerX: 0 }, [
    group({ name: 'cc_topNode' }, [
      ribbon({ key: 'panelDream.1' }, { y: 56 }),
      words('over', { key: 'panelDream.2', y: 124, width: 540, fontSize: 23 }),
    ]),
  ]),
  clueButton('crown', { name: 'cc_buttonColorEgg', x: 230, y: -290 }),
  backButton({ left: 14, top: 22 }),
])
