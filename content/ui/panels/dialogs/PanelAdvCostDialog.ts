import { button, buttonWords, dialog, image, words } from '../../compose'

export default dialog({ height: 500, title: {} }, [
  words('body', { name: 'cc_descLabel', y: -82, width: 384, height: 160, fontSize: 26, wordWrap: true }),
  button({
    name: 'cc_buttonCost',
    kind: 'lilac',
    width: 380,
    y: 62,
    children: [
      image('kit/strip', { x: -104, y: -3, width: 120, height: 48 }, [
        image('icons/diamond', { x: -32, width: 40, height: 40 }),
        words('head', { name: 'cc_costCount', text: '300', x: 20, width: 64 }),
      ]),
      buttonWords('lilac', 30, { name: 'cc_costLabel', x: 70, y: -3, width: 204, height: 58 }),
    ],
  }),
  button({ name: 'cc_buttonAdv', labelName: 'cc_advLabel', kind: 'advert', width: 380, y: 150 }),
])
