import { card, group, image, words } from '../../compose'

const STILL = { y: -50, width: 150, height: 200 }

export default card({ width: 170, height: 320 }, [
  image('kit/well', STILL),
  group({ ...STILL, clip: 16 }, [image('', { name: 'cc_head', width: 150, height: 200 })]),
  image('kit/film-badge', { x: 48, y: 26, width: 54, height: 42 }),
  ...['crown', 'ranking', 'star'].map((medal, i) =>
    image(`icons/${medal}`, { name: `cc_rank${i + 1}`, x: -56, y: -132, width: 52, height: 52 }),
  ),
  words('link', { name: 'cc_rank', y: 68, width: 150 }),
  words('head', { name: 'cc_name', y: 98, width: 150, height: 32, fontSize: 21 }),
  image('icons/heart', { x: -40, y: 130, width: 28, height: 28 }),
  words('link', { name: 'cc_desc', x: 20, y: 130, width: 84 }),
])
