import { dialog, group, image, languageImage, list, words } from '../../compose'

export default dialog({ width: 520, height: 720, close: { name: 'cc_btnClose' } }, [
  languageImage('pnl_class_color_eggs_10.png', { name: 'cc_sprite', y: -352, width: 400, height: 78 }),
  words('body', { key: 'news.22', y: -266, width: 410, height: 70, wordWrap: true }),
  // It ends above the leaves in the dialog's corners.
  image('kit/well', { y: 33, width: 440, height: 524 }),
  list(
    'cc_scroll',
    { y: 33, width: 426, height: 516 },
    { vertical: true, eachCount: 3, itemWidth: 142, itemHeight: 160, itemAnchorX: 0.5, itemAnchorY: 0.5 },
  ),
  group({ name: 'cc_item', visible: false, width: 136, height: 152 }, [
    image('', { name: 'icon', y: -10, width: 124, height: 124 }),
    image('kit/pill', { name: 'countBg', y: 54, width: 104, height: 38 }, [
      image('icons/diamond', { x: -30, y: -1, width: 32, height: 32 }),
      words('head', { name: 'awardCount', text: '*10', x: 16, y: -1, width: 60, fontSize: 22 }),
    ]),
  ]),
])
