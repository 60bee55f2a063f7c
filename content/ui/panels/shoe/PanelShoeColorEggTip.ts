import { button, circling, dialog, group, image, strip, words } from '../../compose'

export default dialog({ height: 560, title: { key: 'panelShoeColorEggs.1' } }, [
  circling({ y: -90 }, [image('kit/halo', { width: 290, height: 290 })], 24),
  group({ name: 'cc_nodeAnim', y: -96 }, [image('', { name: 'cc_spriteImage', width: 170, height: 170 })]),
  words('head', { name: 'cc_labelCount', y: 24, width: 120, fontSize: 32 }),
  strip({ name: 'cc_nodeDesc', y: 88, width: 388 }, [
    words('note', { key: 'panelShoeColorEggs.6', x: -108, width: 140, height: 50, fontSize: 20 }),
    words('head', { name: 'cc_labelDesc', x: 72, width: 210, height: 50 }),
  ]),
  button({ name: 'cc_buttonGo', key: 'panelShoeColorEggs.2', y: 180, width: 240 }),
])
