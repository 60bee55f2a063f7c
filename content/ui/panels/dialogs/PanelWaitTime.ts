import { image, mask, panel } from '../../compose'

export default panel([
  mask(),
  image('pnl_dialogs/clock', { name: 'cc_bg', y: -20, width: 200, height: 220 }, [
    image('pnl_dialogs/hand', { name: 'cc_rotSprite', width: 24, height: 120 }),
  ]),
])
