/*
 * Lays out a voting screen with three candidates at the bottom, a tip card at the top and doors at
 * the sides. Groups pinned to an edge hold their children at offsets from that edge, so the layout
 * follows the screen's size. The tip, the name, the like count, its time and the bar's value have
 * names but no text here; they stay blank until they are filled.
 */
import { bar, CANVAS, group, image, languageImage, panel, redDot, tray, words } from '../../compose'
import { door } from '../../contests/lettering'
import { backCorner } from '../pvp/shared'
import { clueButton } from '../shoe/clueButton'

const DOOR = { width: 108, height: 112 }

/**
 * The number k ties together the picture, the button and its film badge, and also sets the place:
 * 1, 2 and 3 stand at x -150, 0 and 150, which leaves 34 px between pictures 116 px wide.
 */
const vote = (k: number) =>
  image(`pnl_ssz/vote${k}`, { name: `cc_buttonYes${k}`, x: (k - 2) * 150, width: 116, height: 116 }, [
    image('kit/film-badge', { name: `cc_adv${k}`, x: 42, y: -44, width: 54, height: 42 }),
  ])

/**
 * The width and height after the CANVAS spread override any it brings, so they must stay behind
 * it.
 */
export default panel([
  group({ name: 'cc_bg', ...CANVAS, width: 768, height: 1252 }),
  group({ top: 0, centerX: 0 }, [
    image('kit/card', { x: 40, y: 58, width: 464, height: 84 }, [
      words('head', { name: 'cc_textTips', y: -2, width: 428, height: 68, fontSize: 22, wordWrap: true }),
    ]),
  ]),
  backCorner(),
  group({ left: 0, top: 0 }, [languageImage('pnl_main_20.png', { name: 'cc_buttonRank', x: 58, y: 178, ...DOOR })]),
  group({ right: 0, top: 0 }, [door('gown', 'pnl_ssz_03.png', { name: 'cc_buttonJoin', x: -58, y: 165 })]),
  clueButton('crown', { name: 'cc_buttonColorEggZolvenna', x: 236, y: 40 }),
  group({ bottom: 0, centerX: 0 }, [
    group({ name: 'cc_bottomNode' }, [
      tray(190, { y: -190 }),
      image('kit/toast', { y: -306, width: 340, height: 58 }, [
        words('over', { name: 'cc_roleName', width: 240, fontSize: 26 }),
      ]),
      group({ name: 'cc_nodeBtn', y: -204 }, [1, 2, 3].map(vote)),
      image('kit/pill', { x: -52, y: -106, width: 320, height: 42 }, [
        image('icons/heart', { x: -144, width: 52, height: 52 }),
        words('head', { name: 'cc_likeCount', x: -18, width: 196, fontSize: 22 }),
        words('link', { name: 'cc_likeTime', x: 114, width: 72 }),
      ]),
      bar('cc_barMaskLike', 'honey', { x: -46, y: -48, width: 420, height: 34 }, [
        words('count', { name: 'cc_likeValue', width: 120, fontSize: 22 }),
      ]),
      image('icons/star', { x: -252, y: -50, width: 52, height: 52 }),
      door('gift', 'pnl_ssz_04.png', { name: 'cc_buttonSzzAward', x: 218, y: -78 }, [redDot({ x: 36, y: -36 })]),
    ]),
  ]),
])
