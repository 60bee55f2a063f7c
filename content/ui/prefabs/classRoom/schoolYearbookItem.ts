import { button, group, image, narrowFilmButton, words } from '../../compose'
import { square } from '../../panels/classRoom/school'

const BUTTON = { y: 76, width: 144 }

export default group({}, [
  image('kit/card', { name: 'cc_imageBg', width: 158, height: 220 }),
  group({ name: 'cc_nodeIcon', y: -60 }, [
    image('', { name: 'cc_imageIcon', ...square(90) }),
    image('', { name: 'cc_imageLevel', x: -50, y: -26, ...square(48) }),
    image('icons/lock', { name: 'cc_spriteNotUnlock', x: 38, y: 26, ...square(44) }),
  ]),
  words('head', { name: 'cc_labelName', y: -1, width: 144, height: 30, fontSize: 22 }),
  words('note', { name: 'cc_labelState', y: 22, width: 148, height: 26 }),
  button({ name: 'cc_buttonUnlock', key: 'schoolYearbookItem.5', ...BUTTON, height: 56 }),
  narrowFilmButton('cc_buttonAdvFinishStand', 'schoolYearbookItem.7', BUTTON),
  narrowFilmButton('cc_buttonAdvStudy', 'schoolYearbookItem.3', BUTTON),
])
