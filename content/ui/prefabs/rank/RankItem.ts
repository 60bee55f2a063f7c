import { image, words } from '../../compose'

export default image('kit/card', { width: 516, height: 78 }, [
  words('over', { name: 'rank', x: -188, y: -2, width: 130, height: 44, fontSize: 36 }),
  image('', { name: 'head', x: -90, y: -2, width: 62, height: 62 }),
  words('head', { name: 'name', x: 46, y: -2, width: 194, height: 60, fontSize: 23, align: 'left' }),
  words('link', { name: 'desc', x: 180, y: -2, width: 70, fontSize: 24, align: 'right' }),
  image('icons/star', { name: 'sign', x: 232, y: -3, width: 30, height: 30 }),
])
