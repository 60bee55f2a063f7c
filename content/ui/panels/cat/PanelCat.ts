import { backButton, bar, group, image, languageImage, panel, words } from '../../compose'
import { scenery } from '../../compose/scenery'
import { luckyCat } from './luckyCat'

const heap = (x: number) => image('pnl_cat/heap', { x, width: 160, height: 120, anchorY: 1, scaleX: 0.6, scaleY: 0.6 })

export default panel([
  scenery('res/ui/pnl_cat/bg.jpg'),
  group({ name: 'cc_bg' }, [
    languageImage('pnl_class_color_eggs_06.png', { name: 'cc_spriteLuckTime', y: -400, width: 400, height: 95 }),
    bar('cc_barTime', 'honey', { y: -330, width: 280, height: 34 }),
    image('pnl_cat/cushion', { y: 186, width: 380, height: 90 }),
    group({ name: 'cc_catSprite', y: 186 }, [luckyCat({ name: 'cc_catBody' }, 1.25)]),
    group({ name: 'cc_heaps', y: 262 }, [heap(-196), heap(196)]),
    image('kit/pill', { x: 9, y: 258, width: 170, height: 42 }, [
      image('icons/coin', { x: -76, width: 54, height: 54 }),
      words('head', { name: 'cc_coinCount', text: '0', x: 12, y: -1, width: 116, fontSize: 28 }),
    ]),
    image('icons/coin', { name: 'cc_coinSprite', width: 64, height: 64, visible: false }),
  ]),
  group({ name: 'cc_bottomNode', bottom: 120 }, [
    image('kit/btn-gold-84', { name: 'cc_buttonGet', width: 320, height: 84 }, [
      languageImage('pnl_class_color_eggs_05.png', { y: -4, width: 200, height: 68 }),
    ]),
    words('over', { key: 'panelCat.4', y: 76, width: 540, height: 52 }),
  ]),
  group({ name: 'cc_topLeftNode', left: 46, top: 54 }, [backButton()]),
])
