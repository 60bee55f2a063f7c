import { button, buttonWords, card, group, image, stars, words } from '../../compose'

export default card({ width: 460, height: 108 }, [
  image('kit/well', { x: -172, y: -2, width: 92, height: 88 }),
  image('', { name: 'cc_icon', x: -172, y: -2, width: 86, height: 86 }),
  words('head', { name: 'cc_count', x: -42, y: -2, width: 140, fontSize: 28 }),
  stars({ x: -42, y: 18 }, 27),
  button({ name: 'cc_buttonAdv', kind: 'advert', key: 'shopItemCurrency.1', x: 126, y: -2, width: 184, height: 56 }),
  image('kit/btn-lilac-56', { name: 'cc_buttonBuy', x: 134, y: -2, width: 164, height: 56 }, [
    image('', { name: 'cc_costIcon', x: -48, y: -3, width: 38, height: 38 }),
    buttonWords('lilac', 26, { name: 'cc_price', x: 20, y: -3, width: 92, height: 42 }),
    buttonWords('lilac', 20, { name: 'cc_orderTip', key: 'shopItemCurrency.5', y: -3, width: 148, height: 46 }),
  ]),
  group({ name: 'cc_activeTip', x: 134, y: -2 }, [
    image('kit/tick', { x: -62, width: 38, height: 38 }),
    words('note', { key: 'shopItemCurrency.3', x: 22, width: 124, fontSize: 22 }),
  ]),
])
