import { group, image, stars, words } from '../../compose'

export default group({ width: 150, height: 204 }, [
  image('kit/cell-3', { name: 'cc_bg', y: -20, width: 156, height: 176, scaleX: 0.9, scaleY: 0.9 }),
  image('', { name: 'cc_icon', y: -34, width: 112, height: 112 }),
  stars({ y: 40 }, 24),
  image('kit/pill', { y: 80, width: 124, height: 38 }, [
    image('', { name: 'cc_costIcon', x: -36, width: 34, height: 34 }),
    words('head', { name: 'cc_price', x: 18, y: -1, width: 70 }),
    words('note', { name: 'cc_tipText', key: 'huDongPartItem.1', y: -1, width: 108 }),
    words('note', { name: 'cc_orderTip', key: 'shopItemCurrency.5', y: -1, width: 108 }),
  ]),
])
