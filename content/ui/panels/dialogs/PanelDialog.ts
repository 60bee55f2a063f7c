import { button, component, dialog, group, words } from '../../compose'

export default dialog({ height: 400, title: {} }, [
  words('body', { name: 'cc_descLabel', y: -38, width: 384, height: 190, fontSize: 26, wordWrap: true }),
  group({ y: 112, scripts: [component('UIHVLayout', { space: 16 })] }, [
    button({ name: 'cc_buttonNo', labelName: 'cc_noLabel', kind: 'secondary', width: 184 }),
    button({ name: 'cc_buttonYes', labelName: 'cc_yesLabel', width: 184 }),
  ]),
])
