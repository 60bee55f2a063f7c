import { dialog, image } from '../../compose'

/** Where the picture of the game stands on the drawings: one place in a row, two in a list, three in a drawer. */
const places = [
  [0, 90],
  [-66, 28],
  [66, 28],
  [-80, 48],
  [0, 48],
  [80, 48],
]

export default dialog({ height: 640, skin: 'kit/frame' }, [
  image('kit/well', { name: 'cc_other', y: -6, width: 424, height: 540 }),
  image('', { name: 'cc_otherSprite', y: -6, width: 400, height: 516 }),
  ...places.map(([x, y], index) => image('', { name: `cc_spriteIcon${index + 1}`, x, y, width: 64, height: 64 })),
])
