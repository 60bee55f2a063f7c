import { backdrop, group, image, list, panel, redDot, ribbon, tray, words } from '../../compose'
import { backCorner } from '../pvp/shared'

const door = (name: string, picture: string, key: string, x: number) =>
  image('kit/plate', { name, x, y: -80, width: 86, height: 86 }, [
    image(picture, { y: -6, width: 66, height: 66 }),
    words('over', { key, y: 46, width: 140, height: 46 }),
  ])

export default panel(
  [
    backdrop('res/ui/bg/rank_champion.jpg'),
    group({ name: 'cc_topNode', top: 0, centerX: 0 }, [
      ribbon({ name: 'cc_text2', key: 'panelRankHuDong.2', fontSize: 30 }, { y: 50 }, 400, 'gold-'),
      image('kit/pill', { y: 112, width: 170, height: 36 }, [
        image('icons/crown', { x: -72, y: -2, width: 46, height: 46 }),
        words('head', { name: 'cc_scoreLabel', x: 14, width: 112 }),
      ]),
    ]),
    backCorner('cc_btnClose'),
    group({ name: 'cc_leftNode', left: 0, centerY: 190 }, [
      group({ name: 'cc_buttonScale', x: 50, width: 64, height: 64 }, [
        image('pnl_rank/pinch', { name: 'cc_scaleIcon', width: 52, height: 52, alpha: 0.85 }),
      ]),
    ]),
    group({ name: 'cc_bottomNode', bottom: 0, centerX: 0 }, [
      tray(96, { y: -96 }),
      image('kit/toast', { name: 'cc_giftTip2', y: -162, width: 548, height: 58 }, [
        words('over', { name: 'cc_text1', key: 'panelRankHuDong.1', width: 440, height: 52, fontSize: 22 }),
      ]),
      group({ x: -120, y: -140 }, [
        image('kit/card', { name: 'cc_inputOption', y: -184, width: 310, height: 350 }, [
          list(
            'cc_reuseScrollInput',
            { y: -2, width: 280, height: 320 },
            { vertical: true, itemWidth: 280, itemHeight: 45 },
          ),
        ]),
      ]),
      image('kit/card', { name: 'cc_partList', y: -246, width: 552, height: 190 }, [
        list(
          'cc_reuseScrollParts',
          { y: -4, width: 532, height: 166 },
          { vertical: false, itemWidth: 127, itemHeight: 160, itemAnchorX: 0.5, itemAnchorY: 0.5 },
        ),
      ]),
      door('cc_buttonChat', 'pnl_rank/chat', 'panelRankHuDong.7', -180),
      door('cc_buttonSee', 'icons/hanger', 'panelRankHuDong.8', 0),
      image('kit/plate', { name: 'cc_buttonGift', x: 180, y: -80, width: 86, height: 86 }, [
        image('icons/gift', { y: -6, width: 66, height: 66 }),
        words('over', { key: 'panelRankHuDong.9', y: 46, width: 140, height: 46 }),
        redDot({ name: 'cc_awardTip', x: 36, y: -36 }),
      ]),
      image('kit/btn-gold-56', { name: 'cc_giftTip', x: 180, y: -24, width: 172, height: 50 }, [
        words('over', {
          name: 'cc_text4',
          key: 'panelRankHuDong.5',
          y: -2,
          width: 144,
          height: 40,
          strokeColor: '#A5590C',
          stroke: 4.5,
        }),
      ]),
    ]),
  ],
  { mouseThrough: false, mouseEnabled: true },
)
