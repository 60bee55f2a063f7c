import { image } from '../../compose'
import { holder, lesson, submit } from './school'

const SCALE = 1.4
const BOARD_Y = 16

export default lesson(undefined, 784, [
  ...[-165, 165].map((x) => image('kit/well', { x, y: BOARD_Y, width: 188, height: 692 })),
  ...[-1, 0, 1].map((row) => image('kit/blossom', { y: BOARD_Y + row * 232, width: 52, height: 52, alpha: 0.6 })),
  holder('cc_nodeTests', { y: BOARD_Y, scaleX: SCALE, scaleY: SCALE }),
  submit(448),
])
