import { closeButton, group, image, languageImage, list, mask, panel, words } from '../../compose'

export default panel([
  mask(),
  image('pnl_class_room/cover', { name: 'cc_bg', y: 10, width: 556, height: 900, mouseEnabled: true }, [
    image('pnl_class_stage/paper', { y: -6, width: 516, height: 772 }),
    list(
      'cc_scrollView',
      { y: -6, width: 498, height: 768 },
      { vertical: true, eachCount: 3, itemWidth: 166, itemHeight: 230, itemAnchorX: 0.5, itemAnchorY: 0.5 },
    ),
    image('kit/ribbon-gold-400', { y: -440, width: 400, height: 70 }, [
      languageImage('pnl_school_yearbook_03.png', { name: 'cc_spriteBg', y: -2 }),
    ]),
    group({ x: -17, y: 410 }, [
      words('over', { key: 'panelSchoolYearbook.2', x: -70, width: 190, fontSize: 26, align: 'right' }),
      words('over', { name: 'cc_labelLeft', x: 54, width: 40, fontSize: 28 }),
      words('over', { text: '/', x: 80, width: 20, fontSize: 28 }),
      words('over', { name: 'cc_labelRight', x: 108, width: 40, fontSize: 28 }),
    ]),
    closeButton({ x: 246, y: -442 }),
  ]),
])
