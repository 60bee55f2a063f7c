import { button, circling, dialog, image, strip, words } from '../../compose'
import { luckyCat } from './luckyCat'

const rise = (now: string, next: string, y: number) =>
  strip({ y, width: 400 }, [
    words('body', { name: now, x: -60, width: 280, align: 'right' }),
    words('link', { name: next, x: 132, width: 88, fontSize: 30, align: 'left' }),
  ])

// So high that its ribbon hides the one of the shop behind it.
export default dialog({ height: 680, y: -52, title: { key: 'panelCatLvup.1' } }, [
  circling({ y: -160 }, [image('kit/halo', { width: 280, height: 280 })], 24),
  luckyCat({ y: -46 }, 0.68),
  rise('cc_labelCoin', 'cc_descLabel1', 6),
  rise('cc_labelCurRl', 'cc_descLabel2', 72),
  words('body', { key: 'panelCatLvup.2', x: -90, y: 144, width: 150, align: 'right' }),
  image('icons/coin', { x: 18, y: 144, width: 44, height: 44 }),
  words('head', { name: 'cc_costCount', x: 106, y: 144, width: 120, fontSize: 30, align: 'left' }),
  button({ name: 'cc_buttonLvup', key: 'panelCatLvup.1', width: 260, y: 232 }),
])
