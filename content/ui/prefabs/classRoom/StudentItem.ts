import { group, narrowFilmButton } from '../../compose'
import { holder } from '../../panels/classRoom/school'

/** Her feet stand at the origin. */
export default group({}, [
  group({ name: 'cc_bg', y: -120, width: 110, height: 240 }),
  holder('cc_nodeSpine'),
  group({ name: 'cc_nodeAdv', y: 56 }, [narrowFilmButton('cc_buttonAdv', 'studentItem.1', { width: 128 })]),
])
