import { button, dialog, image, words } from '../../compose'

export default dialog({ height: 480, title: {} }, [
  words('body', { name: 'cc_descLabel', y: -82, width: 384, height: 160, wordWrap: true, leading: 3 }),
  button({
    name: 'cc_buttonCost',
    labelName: 'cc_costLabel',
    kind: 'lilac',
    icon: 'diamond',
    width: 360,
    y: 62,
    children: [
      image('kit/strip', { x: 128, y: -3, width: 84, height: 44 }),
      words('head', { name: 'cc_costCount', text: '300', x: 128, y: -3, width: 72 }),
    ],
  }),
  button({ name: 'cc_buttonAdv', labelName: 'cc_advLabel', kind: 'advert', width: 360, y: 150 }),
])
