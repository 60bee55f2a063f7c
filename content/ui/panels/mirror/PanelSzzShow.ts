/*
 * Lays out a show screen: a backdrop, a ribbon for the tip and three pose cards on a tray at the
 * bottom edge.
 */
import { backdrop, button, card, group, image, panel, ribbon, tray } from '../../compose'

/**
 * Cards 172 px wide at a step of 184 leave 12 px between them, so the row reaches from -270 to
 * 270.
 */
const pose = (k: number) =>
  group({ x: (k - 2) * 184 }, [
    card({ name: `cc_buttonAnim${k}`, width: 172, height: 246 }, [
      image('kit/well', { y: -34, width: 152, height: 156 }),
      image(`pnl_ssz/anim${k}`, { y: -32, width: 152, height: 152 }),
      button({ name: 'face', key: 'panelSzzShow.1', y: 80, width: 152, height: 56 }),
    ]),
  ])

export default panel([
  backdrop('res/ui/bg/szz_show.jpg'),
  // On a ribbon: the curtain's gold runs behind it.
  group({ top: 0, centerX: 0 }, [ribbon({ name: 'cc_tipText', fontSize: 30 }, { y: 64 }, 520)]),
  group({ bottom: 0, centerX: 0 }, [tray(236, { y: -236 }), group({ y: -150 }, [1, 2, 3].map(pose))]),
])
