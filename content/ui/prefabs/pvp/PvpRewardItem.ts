import { image, stars } from '../../compose'

export default image('kit/cell-1', { width: 108, height: 122 }, [
  image('', { name: 'cc_icon', y: -13, width: 84, height: 84 }),
  stars({ y: 40 }, 17),
  image('kit/tick', { name: 'cc_owned', x: 36, y: -43, width: 34, height: 34 }),
])
