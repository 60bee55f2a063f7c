import { COMMON, button, dialog, words } from '../../compose'
import { holder } from './school'

const line = (name: string, y: number) => words('body', { name, x: 96, y, width: 196, height: 62, wordWrap: true })

export default dialog({ height: 600, title: { name: 'cc_labelName' }, close: false }, [
  holder('cc_nodeSpine', { x: -120, y: 76 }),
  words('head', { name: 'cc_labelLevel', x: 96, y: -160, width: 196, height: 66 }),
  line('cc_labelSchool', -84),
  line('cc_labelClass', -16),
  words('body', { name: 'cc_labelDesc', y: 126, width: 388, height: 70, wordWrap: true }),
  button({ name: 'cc_buttonSure', key: COMMON.ok, y: 210, width: 220 }),
])
