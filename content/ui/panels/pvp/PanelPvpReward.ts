import { bar, button, dialog, group, image, list, redDot, stars, words } from '../../compose'

const SUIT = { width: 200, height: 350 }

export default dialog(
  { width: 540, height: 880, y: 0, skin: 'kit/frame', close: { x: 244 }, title: { key: 'panelPvpReward.3' } },
  [
    image('kit/well', { x: -130, y: -200, ...SUIT }, [
      group({ name: 'cc_spriteMaskBg', ...SUIT, clip: true }, [
        image('kit/halo', { width: 300, height: 300 }),
        image('res/ui/pnl_pvp/suit.webp', { name: 'cc_spriteSuit', width: 350, height: 350 }),
      ]),
    ]),
    group({ x: 108, y: -200 }, [
      image('', { name: 'cc_spriteIconReward', y: -112, width: 124, height: 124 }),
      stars({ name: 'cc_boxStars', y: -38 }, 26),
      words('body', { name: 'cc_labelDesc', y: 22, width: 244, height: 88, fontSize: 20, wordWrap: true }),
      bar('cc_barMaskReward', 'honey', { y: 86, width: 230 }),
      words('note', { name: 'cc_labelState', y: 144, width: 230, fontSize: 24 }),
      button({
        name: 'cc_buttonReceive',
        kind: 'gold',
        key: 'classColorEgg.2',
        y: 146,
        width: 200,
        children: [redDot({ x: 88, y: -28 })],
      }),
    ]),
    list(
      'cc_scrollPart',
      { y: 194, width: 472, height: 390 },
      { vertical: true, eachCount: 4, itemWidth: 118, itemHeight: 130, itemAnchorX: 0.5, itemAnchorY: 0.5 },
    ),
  ],
)
