import { button, dialog, group, image, words } from '../../compose'

const CELL = 100

export default dialog({ height: 700, title: { key: 'panelDanceAnswer.1' } }, [
  words('body', { name: 'cc_labelHint', y: -256, width: 390, height: 76, wordWrap: true }),
  group({ x: -168, y: -186 }, [
    ...Array.from({ length: 7 }, (_, id) => image(`pnl_dance/color${id}`, { x: 24 + 48 * id, width: 42, height: 42 })),
    image('pnl_dance/chosen', { name: 'cc_nodeGou', x: 24, width: 52, height: 52 }),
  ]),
  image('pnl_dance/board', { y: 10, width: 3 * CELL, height: 3 * CELL }),
  group(
    { name: 'cc_nodeCells', y: 10 },
    Array.from({ length: 9 }, (_, cell) => group({ x: ((cell % 3) - 1) * CELL, y: (Math.floor(cell / 3) - 1) * CELL })),
  ),
  group({ name: 'cc_nodeTips', y: 10 }, [
    image('kit/halo', { width: 130, height: 130 }),
    image('icons/star', { width: 66, height: 66 }),
    image('icons/brush', { x: 30, y: -16, width: 60, height: 60 }),
  ]),
  button({ name: 'cc_buttonSure', key: 'panelContract.8', y: 250, width: 280 }),
])
