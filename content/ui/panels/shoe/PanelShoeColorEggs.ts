import { suitImage } from '../../../tables/paths'
import { backButton, backdrop, button, component, group, image, panel, words } from '../../compose'
import { letteredRibbon } from './letteredRibbon'

/** The outfit set of the fairy who looks after the eggs. */
const KEEPER = 29

export default panel([
  backdrop('res/ui/bg/shoe_garden.jpg'),
  group({ name: 'cc_nodeNpcEffect', y: -276 }, [
    image('kit/halo', { width: 330, height: 330, alpha: 0.7 }),
    image('pnl_shoe_color_eggs/cloud', { y: 128, width: 230, height: 69 }),
    image(suitImage(KEEPER), { width: 196, height: 280 }),
  ]),
  ...[0, 1, 2].map((slot) => group({ name: `cc_nodeEgg${slot}`, x: (slot - 1) * 186, y: 76 })),
  group(
    {
      name: 'cc_buttonUnlockEggs',
      y: 170,
      width: 576,
      height: 460,
      scripts: [component('UIButton', { transition: 'NONE' })],
    },
    [
      image('kit/toast', { y: 70, width: 520, height: 58 }, [
        words('light', {
          name: 'cc_eggsText',
          key: 'panelShoeColorEggs.4',
          y: -1,
          width: 420,
          height: 50,
          fontSize: 24,
        }),
      ]),
      button({
        name: 'cc_btnOpen',
        labelName: 'cc_openText',
        key: 'panelShoeColorEggs.5',
        y: 166,
        width: 260,
        height: 84,
      }),
    ],
  ),
  letteredRibbon('cc_spriteTitle', 'pnl_shoe_color_eggs_01.png', 400, { top: 18 }),
  backButton({ left: 14, top: 22 }),
])
