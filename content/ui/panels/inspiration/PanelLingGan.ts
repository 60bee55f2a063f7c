import { bar, button, group, image, languageImage, list, mask, panel, styleMedal, words } from '../../compose'

const night = mask()
const CELLS = { vertical: true, eachCount: 5, itemWidth: 138, itemHeight: 190, itemAnchorX: 0.5, itemAnchorY: 0.54 }
const cards = list('cc_reuseScrollView', { y: -14, width: 690, height: 200, scaleX: 0.82, scaleY: 0.82 }, CELLS)

export default panel([
  { ...night, props: { ...night.props, skin: 'res/ui/bg/inspiration_bg.webp' } },
  group({ name: 'cc_bg' }, [
    image('pnl_inside/paper', { y: -246, width: 496, height: 376, rotation: -2 }, [
      image('', { name: 'cc_lingGanIcon', width: 460, height: 340 }),
      image('kit/crest', { y: -196, width: 136, height: 58 }),
      styleMedal('cc_tag1', 92, { x: 196, y: 164 }),
      styleMedal('cc_tag2', 76, { x: 114, y: 174 }),
    ]),
    languageImage('pnl_outside_01.png', { name: 'cc_spriteShiShang', y: -6 }),
    bar('cc_barMaskValue', 'honey', { y: 40, width: 440, height: 34 }, [
      words('count', { name: 'cc_barLabel', y: -1, width: 300, fontSize: 24 }),
    ]),
    group({ name: 'cc_bottomNode', y: 260 }, [
      words('over', { key: 'panelLingGan.2', y: -136, width: 540, height: 44, fontSize: 24 }),
      cards,
      button({ name: 'cc_buttonOk', key: 'panelPhoto.2', y: 156, width: 260, height: 84 }),
    ]),
  ]),
])
