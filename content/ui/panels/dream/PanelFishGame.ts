import { backButton, backdrop, button, buttonWords, component, group, image, list, panel, words } from '../../compose'

const STORY = { key: 'panelFishGame.2', y: -88, width: 340, visible: false }
const HEAD = { y: -55, width: 140, height: 140 }

export default panel([
  // Light behind the doll: on the dark sky her wings would look like dirty film.
  backdrop('res/ui/bg/dream_bg2.jpg', [image('kit/halo', { x: -106, y: -180, width: 760, height: 760 })]),
  group({ right: 0, centerY: -150 }, [
    group({ name: 'cc_listNode' }, [
      image('kit/card', { x: -142, y: -22, width: 236, height: 420, alpha: 0.55 }),
      list(
        'cc_scrollView',
        { x: -142, y: 8, width: 220, height: 354 },
        { vertical: true, eachCount: 2, itemWidth: 110, itemHeight: 118, itemAnchorX: 0.5, itemAnchorY: 0.5 },
      ),
      words('over', { name: 'cc_labelOwner', x: -142, y: -202, width: 116, height: 52 }),
      image('kit/arrow-left', { name: 'cc_buttonPre', x: -230, y: -202, width: 58, height: 58 }),
      image('kit/arrow-right', { name: 'cc_buttonNext', x: -54, y: -202, width: 58, height: 58 }),
    ]),
  ]),
  group({ name: 'cc_centerNode', y: 230 }, [
    image('pnl_dream/penzi', { y: 33, width: 560, height: 390, zOrder: -2 }),
    group({ name: 'cc_gameCenter', zOrder: -1 }),
    // On the water, over the fish.
    image('pnl_dream/heye', { x: -168, y: 80, width: 116, height: 85, zOrder: -1 }),
    // Held by the middle of its head, so that it wiggles round it.
    image(
      'pnl_dream/gan',
      { name: 'cc_touchNode', x: 176, y: 110, width: 140, height: 250, anchorY: 0.28, scripts: [component('UIDrag')] },
      [
        image('pnl_dream/head2', { name: 'cc_circleDownNode', ...HEAD, alpha: 0 }),
        image('pnl_dream/head_1', { name: 'cc_circleUpNode', ...HEAD }),
      ],
    ),
  ]),
  group({ y: 460 }, [
    words('over', {
      name: 'cc_labelHint',
      key: 'panelFishGame.3',
      // Clear of the mat, and of the net's handle while it rests.
      x: -70,
      y: 16,
      width: 400,
      height: 76,
      fontSize: 25,
      visible: false,
    }),
    image('kit/btn-primary-84', { name: 'cc_buttonFind', width: 280, height: 84 }, [
      buttonWords('primary', 24, { key: 'panelFishGame.1', y: -19, width: 230, height: 32 }),
      image('icons/coin', { x: -44, y: 12, width: 32, height: 32 }),
      buttonWords('primary', 28, { name: 'cc_priceLabel', x: 16, y: 12, width: 84, height: 36 }),
    ]),
    group({ name: 'cc_finishNode' }, [words('over', { key: 'panelFishGet.3', width: 500, fontSize: 34 })]),
    button({ name: 'cc_buttonStory', kind: 'gold', icon: 'moon', ...STORY }),
    button({ name: 'cc_buttonStoryAdv', kind: 'advert', ...STORY }),
  ]),
  group({ name: 'cc_topNode', top: 0, centerX: 30 }),
  group({ left: 0, top: 0 }, [group({ name: 'cc_topLeftNode' }, [backButton({ x: 46, y: 54 })])]),
])
