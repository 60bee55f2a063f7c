import { COMMON, button, circling, dialog, image, strip, words } from '../../compose'

export default dialog({ height: 620, title: { key: 'panelRoleLvup.1' }, crest: true, close: false }, [
  circling({ y: -110 }, [image('kit/halo', { width: 300, height: 300 })], 24),
  words('head', { key: 'panelRoleLvup.2', y: -226, width: 360 }),
  image('icons/gift', { name: 'cc_itemIcon', y: -106, width: 150, height: 150 }),
  words('over', { name: 'cc_itemCount', x: 104, y: -34, width: 110, fontSize: 32 }),
  words('link', { key: 'panelRoleLvup.4', y: 42, width: 360, fontSize: 24 }),
  strip({ y: 96, width: 400 }, [
    words('body', { key: 'panelRoleLvup.3', x: -80, width: 200 }),
    image('icons/coin', { x: 56, width: 44, height: 44 }),
    words('head', { name: 'cc_income', x: 134, width: 100, fontSize: 32 }),
  ]),
  button({ name: 'cc_buttonOk', key: COMMON.ok, width: 240, y: 200 }),
])
