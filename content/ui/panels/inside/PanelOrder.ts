import { button, group, image, languageImage, list, panel, strip, tray, words } from '../../compose'

const HEART = 42

const customer = group({ name: 'cc_nodeInfo1', y: -142 }, [
  image('', { name: 'cc_head', x: -142, y: -14, width: 126, height: 126 }, [
    group(
      { name: 'cc_tears', visible: false },
      [-17, 17].map((x) => image('pnl_order/tear', { x, y: 35, width: 15, height: 21 })),
    ),
  ]),
  words('head', { name: 'cc_name', x: 70, y: -26, width: 270, fontSize: 27 }),
  strip({ x: 70, y: 22, width: 280 }, [
    words('note', { key: 'panelOrder.1', x: -62, width: 126, height: 50, fontSize: 19 }),
    image('icons/coin', { x: 38, width: 38, height: 38 }),
    words('head', { name: 'cc_moneyCount', x: 95, width: 74, fontSize: 36 }),
  ]),
])

const hearts = (skin: string, name?: string) =>
  group(
    { name, x: 86, y: 156 },
    [-2, -1, 0, 1, 2].map((place) =>
      image(skin, { x: place * (HEART + 2), width: HEART, height: HEART, visible: !name }),
    ),
  )

const wishes = group({ name: 'cc_nodeInfo2' }, [
  languageImage('pnl_order_02.png', { name: 'cc_sprite02', y: -66, width: 400, height: 34 }),
  group({ name: 'cc_parts', y: 18 }),
  words('note', { key: 'panelOrder.2', y: 106, width: 400 }),
  words('head', { key: 'panelOrder.3', x: -112, y: 156, width: 156, fontSize: 23 }),
  hearts('pnl_order/heart_off'),
  hearts('pnl_order/heart_on', 'cc_hearts'),
])

/** The card lies below her face, so that she is seen waiting by the box. */
export default panel([
  group({ bottom: 0, centerX: 0 }, [
    // It covers the doors of the games, and keeps touches from them.
    group({ name: 'cc_counter' }, [tray(330, { y: -330 })]),
    group({ y: -165, width: 2304, height: 330, mouseEnabled: true }),
    image('pnl_inside/paper', { name: 'cc_bg', y: -490, width: 464, height: 412, mouseEnabled: true }, [
      customer,
      wishes,
    ]),
    group({ y: -238 }, [
      button({
        name: 'cc_buttonAdvChange',
        kind: 'advert',
        x: -124,
        width: 216,
        children: [languageImage('pnl_inside_01.png', { x: 26, y: -3 })],
      }),
      button({ name: 'cc_buttonOk', x: 120, width: 226, children: [languageImage('pnl_order_03.png', { y: -3 })] }),
    ]),
    group({ name: 'cc_bottomNode' }, [
      list(
        'cc_reuseScrollParts',
        { y: -84, width: 568, height: 160 },
        { vertical: false, itemWidth: 127, itemHeight: 160, itemAnchorX: 0.5, itemAnchorY: 0.5 },
      ),
      words('over', { name: 'cc_emptyText', key: 'panelOrder.4', y: -84, width: 500, fontSize: 26 }),
    ]),
  ]),
])
