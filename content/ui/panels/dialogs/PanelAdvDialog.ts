import { button, dialog, words } from '../../compose'

/** It stands higher than the plain question, so that no film lies where a habit finds "OK". */
export default dialog({ height: 400, y: -140, title: {}, close: { name: 'cc_buttonNo' } }, [
  words('body', { name: 'cc_descLabel', y: -38, width: 384, height: 190, fontSize: 26, wordWrap: true }),
  button({ name: 'cc_buttonYes', labelName: 'cc_yesLabel', kind: 'advert', width: 320, y: 112 }),
])
