/*
 * Lays out the preview before a manicure: an enlarged, slightly tilted wish card with a speech
 * bubble, and the choices below. Each edge has an unnamed group that holds the pin and a named one
 * inside it, so the named one can be moved without losing the edge. cc_nodeButtons and cc_nodeTips
 * take overlapping room at the bottom, and the tips, coming later, lie on top.
 */
import { backButton, button, group, image, languageImage, panel, ribbon, words } from '../../compose'
import { wishCard } from '../../nails/wishCard'

export default panel(
  [
    wishCard({ name: 'cc_nodePreview', x: 144, y: 100, scaleX: 1.3, scaleY: 1.3, rotation: 3 }),
    image('kit/bubble', { name: 'cc_nodeBubble', x: 120, y: -310, width: 280, height: 130 }, [
      words('body', { key: 'panelManicurePreview.2', y: -12, width: 236, height: 76, wordWrap: true }),
    ]),
    group({ top: 0, centerX: 0 }, [
      group({ name: 'cc_topNode' }, [ribbon({ key: 'panelManicurePreview.1' }, { y: 56 })]),
    ]),
    group({ left: 0, top: 0 }, [group({ name: 'cc_topLeftNode' }, [backButton({ x: 46, y: 54 })])]),
    group({ bottom: 0, centerX: 0 }, [
      group({ name: 'cc_bottomNode' }, [
        group({ name: 'cc_nodeButtons', y: -110 }, [
          languageImage('pnl_manicure_05.png', { name: 'cc_buttonChange', x: -228, y: 14, width: 108, height: 112 }),
          languageImage('pnl_manicure_06.png', { name: 'cc_buttonStart', x: 144, width: 140, height: 140 }),
        ]),
      ]),
      group({ name: 'cc_nodeTips', y: -80 }, [
        button({ name: 'cc_buttonOk', key: 'panelManicurePreview.3', width: 260, height: 84 }),
      ]),
    ]),
  ],
  { mouseThrough: false, mouseEnabled: true },
)
