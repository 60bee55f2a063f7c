/*
 * Shows ranked videos in a grid under two tabs borrowed from the shop, with the player's own rank
 * and a filming button at the bottom. Tabs and card hang from the top, the rest from other edges.
 */
import { backButton, backdrop, button, card, group, image, list, panel, words } from '../../compose'
import { tabs } from '../shop/goods'

/**
 * Makes y the upper edge. Inside the card y still counts from its middle, so the list at -362
 * starts 13 below the card's edge at -375.
 */
const fromTop = { anchorY: 0 }

export default panel([
  backdrop('res/ui/bg/challenge_bg.jpg'),
  group({ name: 'cc_topNode', top: 0 }, [
    tabs(92, ['cc_toggle4', { key: 'video.1' }], ['cc_toggle5', { key: 'video.2' }]),
    card({ name: 'cc_inner', y: 120, width: 552, height: 750, ...fromTop }, [
      // Seen while there are few videos.
      image('icons/camera', { y: 120, width: 260, height: 260, alpha: 0.12 }),
      list(
        'cc_scroll',
        { y: -362, width: 528, height: 720, ...fromTop },
        { eachCount: 3, itemWidth: 176, itemHeight: 328, itemAnchorX: 0.5, itemAnchorY: 0.5 },
      ),
      words('body', { name: 'cc_labelTips', width: 440, height: 100, wordWrap: true }),
    ]),
  ]),
  words('over', { name: 'cc_labelMyRank', bottom: 108, width: 500, fontSize: 26 }),
  button({ name: 'cc_buttonFree', key: 'video.3', icon: 'camera', bottom: 26, width: 340 }),
  image('kit/plate', { name: 'cc_btnTips', right: 14, top: 24, width: 60, height: 60 }, [
    image('icons/gift', { y: -3, width: 44, height: 44 }),
  ]),
  group({ name: 'cc_topLeftNode', left: 46, top: 54 }, [backButton({ name: 'cc_btnClose' })]),
])
