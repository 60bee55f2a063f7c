/*
 * Builds a book with two tabs, one for single partners and one for couples. Both pages come from
 * the same grid function, fed with the keys of their tables, so a new table row adds a card
 * without a change here. The two lists lie in the same place, and the tab that starts checked
 * matches the list that starts visible.
 */
import { cp_npc, cp_npc_fixed } from '../../../tables/partners'
import { card, component, dialog, group, image, words } from '../../compose'
import { letteredRibbon } from '../shoe/letteredRibbon'

/** Cells in rows that stand in the middle of the page, each named by its row of the table. */
function page(ids: string[], columns: number, width: number, height: number, picture: number) {
  const rows = Math.ceil(ids.length / columns)
  return ids.map((name, i) => {
    // With 8 ids in 3 columns there are 3 rows, and the last holds 2 cards. At a width of 146
    // those stand at x -76 and 76, while a full row stands at -152, 0 and 152.
    const row = Math.floor(i / columns)
    const inRow = Math.min(columns, ids.length - row * columns)
    const place = { x: ((i % columns) - (inRow - 1) / 2) * (width + 6), y: (row - (rows - 1) / 2) * (height + 8) }
    // Puts the picture's top 12 px below the card's top: for a height of 194 and a picture of 122,
    // y is -24 and the top -85, against -97 for the card.
    const y = (picture - height) / 2 + 12
    return card({ name, ...place, width, height }, [
      image('kit/well', { y, width: width - 18, height: picture + 6 }),
      image('', { name: 'icon', y, width: picture, height: picture }),
      group({ name: 'nameBg', y: (picture + 12) / 2 }, [
        words('head', { name: 'name', width: width - 32, height: height - picture - 26, fontSize: 21 }),
      ]),
      image('btns/icon_lock', { name: 'lock', x: width / 2 - 28, y: y + picture / 2 - 20, width: 42, height: 42 }),
    ])
  })
}

const TAB = { width: 216, height: 64 }
/**
 * Both faces have the same size and carry the same key, so switching a tab moves nothing.
 */
const tab = (name: string, key: string, x: number, isChecked: boolean) =>
  group({ name, x, ...TAB, scripts: [component('UIToggle', { isChecked })] }, [
    image('kit/tab-off', { name: 'off', ...TAB }, [words('head', { key, width: 190, height: 50, fontSize: 23 })]),
    image('kit/tab-on', { name: 'on', ...TAB }, [words('over', { key, width: 190, height: 50, fontSize: 23 })]),
  ])

export default dialog({ width: 530, height: 790, y: 0, skin: 'kit/frame' }, [
  group({ y: -304, scripts: [component('UIToggleGroup')] }, [
    tab('cc_toggleNpc', 'panelCpBooks.1', -111, true),
    tab('cc_toggleCp', 'panelCpBooks.2', 111, false),
  ]),
  image('kit/well', { y: 34, width: 464, height: 620 }),
  group({ name: 'cc_listNpc', y: 36 }, [group({ name: 'cc_contentNpc' }, page(Object.keys(cp_npc), 3, 146, 194, 122))]),
  group({ name: 'cc_listCp', y: 36, alpha: 0, visible: false }, [
    group({ name: 'cc_contentCp' }, page(Object.keys(cp_npc_fixed), 2, 220, 290, 196)),
  ]),
  letteredRibbon('cc_spriteIcon', 'pnl_cp_test_preview_02.png', 320, { y: -391 }),
])
