import { card, group, image, words } from '../../compose'

const amount = (name: string, sign: string, y: number) => [
  image(`icons/${sign}`, { x: 124, y, width: 42, height: 42 }),
  words('head', { name, x: 182, y, width: 72, fontSize: 32 }),
]

/** A row of the order list; the list shows it at four fifths of this size. */
export default card({ width: 464, height: 122 }, [
  image('', { name: 'cc_head', x: -172, y: -2, width: 100, height: 100 }),
  group(
    { name: 'cc_layout', y: -2 },
    [-80, -10, 60].map((x) => image('kit/well', { x, width: 66, height: 76 }, [image('', { width: 58, height: 58 })])),
  ),
  ...amount('cc_price', 'coin', -26),
  ...amount('cc_score', 'star', 22),
])
