import { button, card, circling, dialog, group, image, words } from '../../compose'

const CARD = { width: 208, height: 330, y: 14 }
const SIGN = { y: -78, width: 180, height: 140 }
const NAME = { y: 16, width: 184, height: 40 }
const BUTTON = { name: 'face', y: 112, width: 180, height: 56 } as const

export default dialog({ width: 520, height: 480, title: { key: 'panelOver.1', fontSize: 30 } }, [
  card({ name: 'cc_buttonNormal', x: -110, ...CARD }, [
    image('pnl_photo/one_photo', SIGN),
    words('head', { key: 'panelOver.5', ...NAME }),
    button({ ...BUTTON, kind: 'secondary', key: 'panelAdvCostDialog.2' }),
  ]),
  card(
    { name: 'cc_buttonSuper', x: 110, ...CARD },
    [
      circling({ y: SIGN.y }, [image('kit/halo', { width: 196, height: 196 })], 24),
      image('pnl_photo/three_photos', SIGN),
      words('head', { key: 'panelOver.6', ...NAME }),
      group({ y: 56 }, [
        words('link', { name: 'cc_labelRewardLabel', key: 'panelOver.2', x: -18, width: 110, fontSize: 22 }),
        image('icons/diamond', { name: 'cc_spriteRewardIcon', x: 52, width: 36, height: 36 }),
      ]),
      button({ ...BUTTON, kind: 'advert', key: 'panelOverRemedy.2', iconName: 'cc_spriteButtonSuperAdFlag' }),
    ],
    true,
  ),
])
