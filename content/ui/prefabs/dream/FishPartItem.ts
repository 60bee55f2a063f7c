import { image, stars } from '../../compose'

export default image('kit/cell-1', { width: 102, height: 112 }, [
  image('', { name: 'cc_icon', y: -14, width: 76, height: 76 }),
  stars({ y: 38 }, 18),
  image('kit/tick', { name: 'cc_getted', x: 36, y: -40, width: 34, height: 34 }),
])
