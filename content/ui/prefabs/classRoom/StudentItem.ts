import { group, image, narrowFilmButton } from '../../compose'
import { holder } from '../../panels/classRoom/school'

/** Her feet stand at the origin. */
export default group({}, [
  group({ name: 'cc_bg', y: -120, width: 110, height: 240 }),
  image('pnl_class_room/shadow', { y: -3, width: 140, height: 30 }),
  holder('cc_nodeSpine'),
  group({ name: 'cc_nodeAdv', y: 56 }, [narrowFilmButton('cc_buttonAdv', 'studentItem.1', { width: 128 })]),
])
