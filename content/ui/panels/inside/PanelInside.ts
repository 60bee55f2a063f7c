import { group, image } from '../../compose'
import { playArea } from '../playArea/playArea'

const LIGHT = { width: 120, height: 120 }

export default playArea(
  {
    button: 'cc_buttonStartPaiShou',
    picture: 'pnl_inside/door_claps',
    title: 'pnl_play_07.png',
    leftTime: 'cc_paiShouLeftTime',
  },
  {
    button: 'cc_buttonStartCaiZhuang',
    picture: 'pnl_inside/door_orders',
    title: 'pnl_play_04.png',
    leftTime: 'cc_cztgLeftTime',
  },
  [
    group({}, [
      group({ name: 'cc_circleNode', ...LIGHT, visible: false }, [
        image('pnl_inside/ring', { name: 'cc_circleRing', ...LIGHT, mouseEnabled: false }),
        image('pnl_inside/light', LIGHT),
        image('pnl_inside/light_peak', { name: 'cc_circlePeak', ...LIGHT, visible: false }),
      ]),
    ]),
  ],
)
