import {
  backButton,
  backdrop,
  bar,
  button,
  card,
  component,
  group,
  image,
  languageImage,
  list,
  panel,
  words,
} from '../../compose'
import { swaying } from '../../compose/scenery'

/** Round the vessel, from the lower left over the top. */
const SLOTS = [
  [-180, 80],
  [-196, -14],
  [-150, -100],
  [150, -100],
  [196, -14],
  [180, 80],
] as const

const slot = ([x, y]: (typeof SLOTS)[number], i: number) =>
  image('pnl_role_test/slot', { name: `cc_nodePaticel${i + 1}`, x, y, width: 76, height: 76 }, [
    image('', { name: 'drop', width: 62, height: 62 }),
  ])

const bottle = (i: number) =>
  group({ x: (i - 2) * 112, y: 262, width: 108, height: 160 }, [
    image('kit/pill', { y: 102, width: 110, height: 38 }),
    words('head', { name: 'label', y: 101, width: 88, fontSize: 21 }),
  ])

const answerBox = (name: string, picture: string, children: ReturnType<typeof group>[]) =>
  card({ name, y: -312, width: 460, height: 112 }, [
    ...children,
    languageImage(`${picture}.png`, { y: -77, width: 280, height: 37 }),
  ])

const VESSEL = { width: 260, height: 330 }

export default panel([
  backdrop('res/ui/pnl_role_test/bg.jpg'),
  words('over', {
    key: 'panelRoleTest.4',
    y: -448,
    width: 370,
    height: 100,
    fontSize: 24,
    wordWrap: true,
    leading: -4,
  }),
  answerBox('cc_boxNo', 'pnl_role_test_02', [
    words('body', { key: 'panelRoleTest.6', y: -14, width: 430, height: 44, fontSize: 19, leading: -4 }),
    bar('cc_barCount', 'lilac', { y: 24, width: 300 }, [words('count', { name: 'cc_labelCount', y: -1, width: 100 })]),
  ]),
  answerBox('cc_boxAdv', 'pnl_role_test_01', [
    button({ name: 'cc_buttonAnswer', kind: 'advert', key: 'panelRoleTest.7', y: 4, width: 380, height: 56 }),
  ]),
  answerBox('cc_boxYes', 'pnl_role_test_02', [
    list(
      'cc_listAnswer',
      { y: 2, width: 420, height: 80 },
      { vertical: false, horizontal: true, itemWidth: 70, itemHeight: 80, itemAnchorX: 0.5, itemAnchorY: 0.5 },
    ),
  ]),
  group({ y: -70 }, [
    group({ scripts: [swaying(1.6, { y: -10 })] }, [
      group({ name: 'cc_vessel' }, [
        image('pnl_role_test/vessel', VESSEL),
        image('pnl_role_test/potion', {
          name: 'cc_barPicks',
          y: 1,
          width: 232,
          height: 232,
          scripts: [component('UIBarMask', { style: 'vertical' })],
        }),
        image('pnl_role_test/glass', VESSEL),
      ]),
    ]),
    group({ name: 'cc_slots' }, SLOTS.map(slot)),
  ]),
  group({ name: 'cc_bottles' }, [0, 1, 2, 3, 4].map(bottle)),
  words('over', { name: 'cc_needFill', key: 'panelRoleTest.1', y: 446, width: 520, height: 60, fontSize: 28 }),
  button({ name: 'cc_buttonOk', key: 'panelRoleTest.3', y: 446, width: 300, height: 84 }),
  button({ name: 'cc_buttonAdv', kind: 'advert', key: 'panelRoleTest.2', y: 446, width: 340, height: 84 }),
  image('res/texture/color_eggs/mianju2.png', { name: 'cc_buttonColorEgg', x: 232, y: 116, width: 68, height: 68 }),
  languageImage('pnl_common_02.png', { name: 'cc_buttonPreDestination', right: 6, top: 16, width: 108, height: 112 }),
  backButton({ left: 14, top: 22 }),
])
