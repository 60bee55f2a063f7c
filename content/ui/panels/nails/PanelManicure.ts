/*
 * Lays out the manicure screen, with empty nodes for the hand and for the work on it, the wish
 * card at the upper right and the controls at the bottom. The pictures in the plate start blank.
 * Order counts at the bottom: the plate covers -240 to -48 and the button -154 to -70, so the
 * plate, coming later, lies over the button.
 */
import { COMMON, backButton, backdrop, button, group, image, panel, tray, words } from '../../compose'
import { wishCard } from '../../nails/wishCard'

export default panel(
  [
    backdrop('res/ui/bg/manicure_bg.jpg'),
    group({}, [group({ name: 'cc_nodeHand' }), group({ name: 'cc_nodeOperate', y: -40 })]),
    group({ right: 0, top: 0 }, [wishCard({ x: -84, y: 108, scaleX: 0.76, scaleY: 0.76 })]),
    backButton({ left: 14, top: 22 }),
    group({ bottom: 0, centerX: 0 }, [
      tray(140, { y: -140 }),
      words('over', { name: 'cc_labelTip', y: -27, width: 540, height: 44, fontSize: 27 }),
      button({ name: 'cc_buttonOk', key: COMMON.ok, y: -112, width: 240, height: 84 }),
      image('pnl_manicure/plate', { name: 'cc_boxIcon', y: -144, width: 192, height: 192 }, [
        image('', { name: 'cc_imageIcon' }),
        // The bristles lie 10 px above and to the left of the anchor, where the game looks for nails.
        image('', { name: 'cc_imageBrush', anchorX: 0.3, anchorY: 0.3 }),
      ]),
      image('pnl_guide/gud_finger', { name: 'cc_imageFinger', anchorX: 0.12, anchorY: 0.08 }),
    ]),
  ],
  { mouseThrough: false, mouseEnabled: true },
)
