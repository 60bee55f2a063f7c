import { closeButton, group, image, night, panel, stars, words } from '../../compose'

const RADIUS = 172

const slot = (place: number) => {
  const angle = (place * Math.PI) / 4
  const at = { x: Math.round(RADIUS * Math.sin(angle)), y: Math.round(-RADIUS * Math.cos(angle)) - 8 }
  return image('', { name: `icon${place}`, ...at, width: 82, height: 82 }, [
    image('pnl_ssz/select', { name: 'focus', y: 8, width: 124, height: 124, visible: false }),
    words('over', { name: 'count', y: 44, width: 96, fontSize: 23 }),
    stars({ name: 'stars', y: 46 }, 19),
  ])
}

export default panel([
  // Or the doll of the room would look out from behind the queen.
  night(),
  group({ name: 'cc_bg', y: 64, width: 552, height: 552 }, [
    image('', { name: 'cc_roleISprite', y: -372, width: 400, height: 400 }),
    image('pnl_ssz/lottery_bg', { width: 552, height: 552 }),
    group({ name: 'cc_itemNode' }, [0, 1, 2, 3, 4, 5, 6, 7].map(slot)),
    image('pnl_ssz/draw', { name: 'cc_buttonLottery', width: 156, height: 156 }, [
      words('title', { key: 'panelLottery.1', y: -6, width: 130, height: 70, fontSize: 40 }),
    ]),
    words('over', { name: 'cc_tipLabel', y: 326, width: 540, height: 80, fontSize: 28 }),
    closeButton({ x: 236, y: -290 }),
  ]),
])
