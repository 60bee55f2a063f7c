import { button, dialog, image, textButton, words } from '../../compose'

const reward = (number: number, x: number) =>
  image('kit/well', { x, y: -34, width: 150, height: 160 }, [
    image('', { name: `cc_item${number}`, y: -20, width: 96, height: 96 }),
    words('head', { name: `cc_itemAmount${number}`, y: 52, width: 130, fontSize: 28 }),
  ])

export default dialog({ height: 540, crest: true, title: { key: 'panelSubscribe.2' } }, [
  words('body', { key: 'panelSubscribe.1', y: -166, width: 384, height: 70, wordWrap: true }),
  reward(1, -88),
  reward(2, 88),
  button({ name: 'cc_buttonSub', key: 'panelSubscribe.2', y: 116, width: 330 }),
  textButton('cc_buttonThank', { key: 'panelSubscribe.3', y: 190 }),
  words('link', { name: 'cc_labelRewarded', key: 'panelSubscribe.4', y: 136, width: 300, fontSize: 34 }),
])
