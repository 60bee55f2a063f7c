import { button, component, group, image, night, panel, words } from '../../compose'
import { backCorner } from '../pvp/shared'

const EGG = { width: 280, height: 360 }
const swaying = {
  type: 'script/extensions/tweener/UITweener.ts',
  style: 'PingPong',
  method: 'EaseInOut',
  duration: 3,
  propName1: 'rotation',
  propValue1: 40,
}

export default panel([
  // Or the champion's arms and horn would be the egg's.
  night(),
  group({ name: 'cc_bg', y: -30 }, [
    image('pnl_rank/light', { width: 720, height: 720, scripts: [swaying] }),
    words('title', { key: 'panelEgg.8', y: -372, width: 420, height: 96 }),
    image('kit/toast', { y: -276, width: 220, height: 76 }, [
      words('over', { name: 'cc_timeLabel', width: 110, height: 60, fontSize: 56, font: 'res/font/num_score.fnt' }),
    ]),
    // It stands on its origin, so that it is squashed towards the ground.
    group({ name: 'cc_eggNode', y: 180 }, [
      image('pnl_rank/gift_gray', { name: 'cc_buttonEgg', y: -180, ...EGG }, [
        image('pnl_rank/gift_normal', {
          name: 'cc_timeBar',
          ...EGG,
          scripts: [component('UIBarMask', { style: 'vertical' })],
        }),
      ]),
    ]),
    group({ name: 'cc_shards' }),
    group({ name: 'cc_bottomNode', y: 320 }, [
      button({ name: 'cc_buttonGet', kind: 'gold', key: 'panelEgg.1', width: 300, height: 84 }),
    ]),
  ]),
  backCorner(),
])
