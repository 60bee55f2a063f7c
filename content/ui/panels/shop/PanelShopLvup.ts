/*
 * Puts the cat and a card with its level, progress bar and upgrade button above a well of goods.
 * The parts are stacked by fixed numbers: the card ends at -144, the tip fills -116 to -76 and the
 * well begins at -72, so a taller card needs the rest moved down. `cc_topNode` and the back button
 * stand outside `cc_bg`, so moving that group leaves them in place.
 */
import { backButton, bar, card, group, image, languageImage, panel, redDot, words } from '../../compose'
import { letteredRibbon, scenery } from '../../compose/scenery'
import { luckyCat } from '../cat/luckyCat'
import { goodsRows } from './goods'

/**
 * The goods list is 552 high in a well of 568 with the same centre, which leaves a rim of 8 above
 * and below. The cat has a holder of its own, so holder and body can be moved apart from each
 * other.
 */
export default panel([
  scenery('res/ui/pnl_shop/bg.jpg'),
  group({ name: 'cc_bg' }, [
    letteredRibbon('cc_spriteLiveShop', 'pnl_shop_03', { y: -390, scaleX: 0.9, scaleY: 0.9 }),
    group({ name: 'cc_catSprite', x: -180, y: -140 }, [luckyCat({ name: 'cc_catBody' }, 0.62)]),
    card({ x: 96, y: -244, width: 356, height: 200 }, [
      words('head', { name: 'cc_desc', y: -68, width: 326, height: 44, fontSize: 22 }),
      bar('cc_barMaskExp', 'honey', { x: 10, y: -24, width: 290, height: 34 }, [
        words('count', { name: 'cc_barValue', y: -1, width: 120, fontSize: 22 }),
      ]),
      image('res/icon/star.png', { x: -138, y: -26, width: 50, height: 50 }),
      words('link', { name: 'cc_catLevel', x: -92, y: 42, width: 140, height: 56, fontSize: 28 }),
      image('kit/btn-gold-72', { name: 'cc_buttonLvup', x: 72, y: 42, width: 176, height: 72 }, [
        languageImage('pnl_shop_01.png', { y: -3, width: 130, height: 48 }),
        redDot({ name: 'cc_lvupTip', x: 76, y: -28 }),
      ]),
    ]),
    words('over', { name: 'cc_textTips', key: 'panelShopLvup.5', y: -96, width: 540, height: 40 }),
    image('kit/well', { name: 'cc_well', y: 212, width: 496, height: 568 }),
    goodsRows(212, 552),
  ]),
  group({ name: 'cc_topNode', top: 0 }),
  backButton({ left: 14, top: 22 }),
])
