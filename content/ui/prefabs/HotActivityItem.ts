import { button, group, image, words } from '../compose'

export default group({ width: 520, height: 210 }, [
  image('', { name: 'cc_spriteBg', width: 520, height: 210 }),
  words('title', {
    name: 'cc_labelName',
    x: -114,
    y: -58,
    width: 238,
    height: 56,
    fontSize: 36,
    strokeColor: '#53318F',
  }),
  words('over', {
    name: 'cc_labelHint',
    x: -114,
    y: -9,
    width: 232,
    height: 50,
    fontSize: 19,
    stroke: 5,
    leading: -4,
    wordWrap: true,
  }),
  button({
    name: 'cc_buttonGo',
    labelName: 'cc_labelGo',
    key: 'panelShoeColorEggs.2',
    x: -114,
    y: 56,
    width: 164,
    height: 56,
  }),
])
