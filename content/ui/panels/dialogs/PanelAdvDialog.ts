import { button, dialog, words } from '../../compose'

export default dialog({ height: 400, title: {}, close: { name: 'cc_buttonNo' } }, [
  words('body', { name: 'cc_descLabel', y: -38, width: 384, height: 190, fontSize: 26, wordWrap: true }),
  button({ name: 'cc_buttonYes', labelName: 'cc_yesLabel', kind: 'advert', width: 320, y: 112 }),
])
