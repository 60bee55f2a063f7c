import { COMMON, button, dialog, words } from '../../compose'

export default dialog({ height: 400, title: { key: COMMON.hint }, close: false }, [
  words('body', {
    name: 'cc_descLabel',
    key: 'panelReconnectDialog.1',
    y: -38,
    width: 384,
    height: 190,
    fontSize: 26,
    wordWrap: true,
  }),
  button({ name: 'cc_buttonYes', key: COMMON.ok, y: 112 }),
])
