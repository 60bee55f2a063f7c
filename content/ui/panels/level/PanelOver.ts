import { COMMON, button, card, circling, dialog, group, image, languageImage, words } from '../../compose'

const CARD = { width: 208, height: 330, y: 14 }
const SIGN = { y: -78, width: 180, height: 140 }
const NAME = { y: 16 }
const BUTTON = { name: 'face', y: 112, width: 180, height: 56 } as const

/** It stands high: a second tap on the "OK" before it must not meet the film. */
export default dialog({ width: 520, height: 480, y: -150, title: { key: 'panelOver.1', fontSize: 30 } }, [
  card({ name: 'cc_buttonNormal', x: -110, ...CARD }, [
    image('pnl_photo/one_photo', SIGN),
    languageImage('pnl_over_02.png', { name: 'cc_spriteNormal', ...NAME }),
    button({ ...BUTTON, kind: 'secondary', key: COMMON.ok }),
  ]),
  card(
    { name: 'cc_buttonSuper', x: 110, ...CARD },
    [
      circling({ y: SIGN.y }, [image('kit/halo', { width: 196, height: 196 })], 24),
      image('pnl_photo/three_photos', SIGN),
      languageImage('pnl_over_04.png', { name: 'cc_spriteSuperAd', ...NAME }),
      group({ y: 56 }, [
        words('link', { name: 'cc_labelRewardLabel', key: 'panelOver.2', x: -18, width: 110, fontSize: 22 }),
        image('icons/diamond', { name: 'cc_spriteRewardIcon', x: 52, width: 36, height: 36 }),
      ]),
      button({
        ...BUTTON,
        kind: 'advert',
        key: 'panelOverRemedy.2',
        iconName: 'cc_spriteButtonSuperAdFlag',
        labelName: 'cc_labelSuper',
      }),
    ],
    true,
  ),
  card({ name: 'cc_spriteRewardLayout', y: 292, width: 380, height: 80 }, [
    image('kit/check-off', { name: 'cc_buttonRewardBox', x: -140, y: -2, width: 56, height: 56 }, [
      image('kit/tick', { name: 'cc_spriteRewardConfirm', width: 42, height: 42 }),
    ]),
    words('body', { name: 'cc_labelRewardHint', x: 32, y: -2, width: 270, height: 60 }),
  ]),
])
