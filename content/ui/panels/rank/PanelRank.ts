import { backdrop, component, group, image, list, panel, words } from '../../compose'
import { door } from '../../contests/lettering'
import { FOOT } from '../../sheets/pnl_rank'
import { backCorner } from '../pvp/shared'

const TAB = { width: 172, height: 64 }

const tab = (board: number, key: string) =>
  group({ name: `cc_toggle${board}`, x: (board - 1) * 176, ...TAB }, [
    image('kit/tab-off', { name: 'off', ...TAB }, [words('head', { key, y: 4, width: 136, height: 50, fontSize: 23 })]),
    image('kit/tab-on', { name: 'on', ...TAB }, [words('over', { key, width: 136, height: 50, fontSize: 23 })]),
  ])

/** The number is painted on the stand. */
function stand(place: number, x: number, height: number) {
  const whole = height + 104
  const top = whole / 2 - height
  return group({ name: `cc_rank${place}`, x, y: -whole / 2, width: 172, height: whole }, [
    image('pnl_rank/ring', { y: top - 52, width: 112, height: 112 }),
    image('', { name: 'head', y: top - 52, width: 100, height: 100 }),
    ...(place === 1 ? [image('icons/crown', { y: top - 122, width: 68, height: 68 })] : []),
    image(`pnl_rank/stand${place}`, { y: top + (height + FOOT) / 2, width: 172, height: height + FOOT }),
    words('head', { name: 'name', y: top + 19, width: 146, height: 34, fontSize: 20 }),
    words('over', { name: 'desc', x: 26, y: top + (height + 38) / 2, width: 96, fontSize: 26 }),
  ])
}

export default panel([
  backdrop('res/ui/bg/rank_hall.jpg'),
  group({ y: -192 }, [stand(2, -176, 112), stand(3, 176, 96), stand(1, 0, 140)]),
  group({ y: -148, scripts: [component('UIToggleGroup')] }, [
    tab(0, 'panelRank.2'),
    tab(1, 'panelRank.3'),
    tab(2, 'panelRank.1'),
  ]),
  image('kit/card', { name: 'cc_frame', y: 125.5, width: 548, height: 491 }, [
    list(
      'cc_scroll',
      { y: 0, width: 528, height: 473 },
      { vertical: true, itemWidth: 528, itemHeight: 84, itemAnchorX: 0.5, itemAnchorY: 0.5 },
    ),
  ]),
  image('kit/card-on', { name: 'cc_myRankItem', x: -92, y: 430, width: 364, height: 84 }, [
    image('icons/heart', { x: -144, y: -2, width: 48, height: 48 }),
    words('head', { name: 'name', x: 24, y: -2, width: 280, height: 64, fontSize: 27 }),
  ]),
  door('crown', 'pnl_rank_01.png', { name: 'cc_buttonHuDong', x: 190, y: 446 }, [
    image('kit/pill', { y: -54, width: 180, height: 36 }, [
      words('link', { name: 'cc_text7', key: 'panelRank.4', width: 160, height: 32, fontSize: 18 }),
    ]),
  ]),
  backCorner('cc_btnClose'),
])
