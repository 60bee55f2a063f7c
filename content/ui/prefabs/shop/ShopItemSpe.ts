import { buttonWords, group, image, stars, words } from '../../compose'

export default group({ width: 150, height: 204 }, [
  image('kit/cell-3', { name: 'cc_bg', y: -20, width: 156, height: 176, scaleX: 0.9, scaleY: 0.9 }),
  image('', { name: 'cc_icon', y: -34, width: 112, height: 112 }),
  stars({ y: 40 }, 24),
  image('kit/pill', { y: 80, width: 124, height: 38 }, [
    words('note', { name: 'cc_tipText', key: 'huDongPartItem.1', y: -1, width: 108 }),
    words('note', { name: 'cc_orderTip', key: 'shopItemCurrency.5', y: -1, width: 108 }),
  ]),
  image('kit/btn-lilac-56', { name: 'cc_priceTag', y: 80, width: 172, height: 56, scaleX: 0.8, scaleY: 0.8 }, [
    image('', { name: 'cc_costIcon', x: -42, y: -3, width: 42, height: 42 }),
    buttonWords('lilac', 28, { name: 'cc_price', x: 24, y: -3, width: 90, height: 42 }),
  ]),
])
