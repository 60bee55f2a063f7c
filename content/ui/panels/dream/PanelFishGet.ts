import { COMMON, button, dialog, group, image, words } from '../../compose'

export default dialog({ height: 520, title: { key: 'panelFishGet.1' }, crest: true, close: false }, [
  image('kit/rays', { y: -66, width: 330, height: 330 }),
  image('pnl_dream/paopao', { y: -66, width: 250, height: 250 }),
  group({ name: 'cc_fishNode', x: 6, y: -76, rotation: 50 }),
  words('head', { key: 'panelFishGet.2', y: 92, width: 380 }),
  button({ name: 'cc_buttonOk', key: COMMON.ok, y: 170, width: 240 }),
])
