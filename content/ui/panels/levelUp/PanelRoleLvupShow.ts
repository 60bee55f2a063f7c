import { backdrop, group, image, panel, words } from '../../compose'
import { roseRim } from '../../draw/colors'

export default panel([
  backdrop('res/ui/bg/dream_bg2.jpg'),
  group({ top: 100, scaleX: 1.2, scaleY: 1.2 }, [
    image('pnl_main/lv_bg', { name: 'cc_badge', width: 106, height: 110 }, [
      image('pnl_main/lv_bar', { width: 98, height: 50 }),
      words('over', { name: 'cc_label', width: 88, fontSize: 24, strokeColor: roseRim }),
    ]),
  ]),
])
