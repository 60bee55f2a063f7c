import { button, buttonWords, card, image, stars, words } from '../../compose'

/** The good of `ShopItemCurrency` with room for a large picture: three of these fill the shop. */
export default card({ width: 460, height: 174 }, [
  image('kit/well', { x: -134, y: -2, width: 168, height: 148 }),
  image('', { name: 'cc_icon', x: -134, y: -2, width: 140, height: 140 }),
  words('head', { name: 'cc_count', x: 88, y: -42, width: 232, height: 56, fontSize: 40 }),
  stars({ x: 88, y: -20 }, 27),
  button({ name: 'cc_buttonAdv', kind: 'advert', key: 'shopItemCurrency.1', x: 88, y: 34, width: 232 }),
  image('kit/btn-lilac-72', { name: 'cc_buttonBuy', x: 88, y: 34, width: 232, height: 72 }, [
    image('', { name: 'cc_costIcon', x: -44, y: -3, width: 48, height: 48 }),
    buttonWords('lilac', 32, { name: 'cc_price', x: 30, y: -3, width: 110, height: 50 }),
    buttonWords('lilac', 24, { name: 'cc_orderTip', key: 'shopItemCurrency.5', y: -3, width: 208, height: 54 }),
  ]),
  words('note', { name: 'cc_activeTip', key: 'shopItemCurrency.3', x: 88, y: 34, width: 232 }),
])
