import { backButton, button, group, image, mask, panel, textButton, words } from '../../compose'

export default panel([
  mask(),
  group({ name: 'cc_centerNode', y: 326 }, [
    image('pnl_manghe/fazheng', { name: 'cc_circleNode', width: 320, height: 320, visible: false }),
  ]),
  words('over', {
    name: 'cc_labelHint',
    key: 'panelMangHeOpen.3',
    y: -340,
    width: 520,
    height: 80,
    fontSize: 30,
    visible: false,
  }),
  group({ name: 'cc_bottomNode', y: 290 }, [
    button({
      name: 'cc_buttonOpenBox',
      kind: 'advert',
      key: 'classColorEgg.1',
      iconName: 'cc_spriteButtonOpenBoxAdFlag',
      labelName: 'cc_textButtonOpenBoxText',
      width: 270,
      height: 84,
    }),
    textButton('cc_buttonAdvThank', { key: 'panelItemGet.4', y: 86 }, true),
  ]),
  backButton({ left: 14, top: 22 }),
])
