import { closeButton, image, languageImage, mask, panel } from '../../compose'
import { holder } from './school'

export default panel([
  mask(),
  image('kit/frame-petal', { name: 'cc_bg', width: 528, height: 710, mouseEnabled: true }, [
    ...[0, 1, 2].map((n) => holder(`cc_nodeEgg${n}`, { y: 196 * n - 186 })),
    image('kit/ribbon-400', { y: -351, width: 400, height: 70 }, [
      languageImage('pnl_class_color_eggs_01.png', { name: 'cc_spriteBg', y: -2 }),
    ]),
    closeButton({ x: 246, y: -350 }),
  ]),
])
