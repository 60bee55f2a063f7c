import { backButton, backdrop, bar, button, card, group, image, panel, redDot, tray, words } from '../../compose'
import { door } from '../../contests/lettering'
import { letteredRibbon } from '../shoe/letteredRibbon'
import { clueButton } from '../shoe/clueButton'

const STEP = 104
const DOOR = { y: -82 }

/** Its first child lights it. */
const tierMark = (tier: number) => {
  const medal = `pnl_pvp/medal_0_${tier + 1}`
  const size = { width: 60, height: 68 }
  return image(medal, { name: `cc_sec${tier}`, x: (tier - 2) * STEP, y: -26, ...size }, [image(medal, size)])
}

const bobbing = {
  type: 'script/extensions/tweener/UITweener.ts',
  style: 'PingPong',
  method: 'EaseInOut',
  duration: 0.5,
  propName1: 'y',
  propValue1: 28,
}

export default panel([
  backdrop('res/ui/bg/pvp_hall.jpg'),
  card({ y: -330, width: 520, height: 140 }, [
    bar('cc_barMaskSec', 'honey', { y: -24, width: 4 * STEP }),
    ...[0, 1, 2, 3, 4].map(tierMark),
    words('head', { name: 'cc_finishText', key: 'panelPvp.2', y: 34, width: 480, height: 50, fontSize: 21 }),
    group({ name: 'cc_infoNode', y: 36 }, [
      words('head', { name: 'cc_winsText', x: -134, width: 220, height: 44, align: 'right' }),
      image('pnl_pvp/arrow', { width: 30, height: 24 }),
      words('link', { name: 'cc_jinJiText', x: 134, width: 220, height: 44, fontSize: 25, align: 'left' }),
    ]),
  ]),
  image('pnl_pvp/board', { y: 16, width: 490, height: 516 }),
  group({ y: 82 }, [
    group({ name: 'cc_centerNode' }),
    group({ name: 'cc_curLight' }, [
      image('pnl_pvp/shine', { y: 90, width: 110, height: 142 }),
      image('pnl_pvp/pointer', { y: 20, width: 44, height: 40, scripts: [bobbing] }),
    ]),
  ]),
  clueButton('clock', { name: 'cc_buttonColorEggClock', x: -236, y: 296 }),
  group({ top: 0, centerX: 0 }, [
    letteredRibbon('cc_spriteTitle', 'pnl_pvp_06.png', 400, { x: -22, y: 54, scaleX: 0.9, scaleY: 0.9 }, 'gold-'),
  ]),
  backButton({ left: 14, top: 22 }),
  group({ right: 0, top: 0 }, [
    image('kit/pill', { name: 'cc_buttonShuiJing', x: -66, y: 56, width: 112, height: 56 }, [
      image('res/icon/crystal.png', { x: -36, y: -3, width: 54, height: 54 }),
      words('head', { name: 'cc_shuiJingCount', x: 18, width: 62, fontSize: 22 }),
    ]),
  ]),
  group({ bottom: 0, centerX: 0 }, [
    tray(140, { y: -140 }),
    door('ranking', 'pnl_pvp_02.png', { name: 'cc_buttonRank', x: -230, ...DOOR }),
    door('crown', 'pnl_pvp_03.png', { name: 'cc_buttonRongYao', x: -126, ...DOOR }),
    door('gift', 'pnl_pvp_01.png', { name: 'cc_buttonAward', x: -22, ...DOOR }, [redDot({ x: 36, y: -36 })]),
    words('over', { name: 'cc_noTicket', key: 'panelEgg.4', x: 160, y: -76, width: 220, height: 70, fontSize: 26 }),
    image('kit/pill', { name: 'cc_ticketNode', x: 164, y: -160, width: 216, height: 42 }, [
      image('icons/ticket', { x: -96, width: 56, height: 56 }),
      words('head', { name: 'cc_ticketCount', x: 18, width: 164, fontSize: 21 }),
    ]),
    button({ name: 'cc_buttonJoin', key: 'panelPvp.8', x: 160, y: -76, width: 210, height: 84 }),
  ]),
])
