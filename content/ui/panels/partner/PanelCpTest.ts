/*
 * Lays out a test with a flask that fills up and a box of choices below it. The box holds a tip
 * and, under it, room shared by three sets of items and two buttons. All five start hidden and
 * overlap, so whoever shows one must hide the rest. The debug inputs and their button are hidden
 * as well.
 */
import { backButton, backdrop, button, buttonWords, component, group, image, node, panel, words } from '../../compose'

const FLASK = { width: 116, height: 162 }
const ITEM = { width: 88, height: 88 }
/** On the shortest screen it leaves her shoes free, and its lower edge lies just below the picture. */
const BOX = { width: 564, height: 212 }
/**
 * The box's centre stands 96 px above the screen's bottom and half its height is 106, so its lower
 * edge falls 10 px outside.
 */
const BOX_BOTTOM = 96

/**
 * Button numbers run on through the sets: set 0 has 0 to 2, set 1 has 3 to 5 and set 2 has 6 to 8.
 * The pictures inside start blank.
 */
const items = (number: number) =>
  group(
    { name: `cc_nodeItem${number}`, y: 25, visible: false },
    [0, 1, 2].map((i) =>
      image('kit/card', { name: `cc_button${3 * number + i}`, x: (i - 1) * 160, width: 146, height: 92 }, [
        image('', { y: -3, ...ITEM }),
      ]),
    ),
  )

const input = (name: string, x: number) =>
  node('TextInput', { name, x, width: 120, height: 56, fontSize: 28, text: '0', visible: false })

/**
 * The potion lies between the flask and the glass, so the glass covers it; the bar mask works on
 * the potion alone, and the vessel stays whole.
 */
export default panel([
  backdrop('res/ui/pnl_cp/bg_01.jpg'),
  group({}, [
    group({ name: 'cc_nodeBar', y: 40 }, [
      image('pnl_cp/flask', FLASK),
      image('pnl_cp/potion', {
        name: 'cc_barMask',
        y: 26,
        width: 116,
        height: 106,
        scripts: [component('UIBarMask', { style: 'vertical' })],
      }),
      image('pnl_cp/glass', FLASK),
    ]),
    input('cc_labelDebugInputNpcId', -160),
    input('cc_labelDebugInputAnimIdx', -30),
    button({ name: 'cc_buttonDebugCp', text: 'OK', x: 130, width: 140, visible: false }),
  ]),
  group({ bottom: BOX_BOTTOM, centerX: 0 }, [
    image('kit/frame', { name: 'cc_nodeSelectBox', ...BOX }, [
      words('head', {
        name: 'cc_labelTips',
        key: 'panelCpTest.1',
        y: -54,
        width: 470,
        height: 58,
        fontSize: 22,
        wordWrap: true,
      }),
      ...[0, 1, 2].map(items),
    ]),
    image('kit/btn-lilac-84', { name: 'cc_buttonCost', y: 24, width: 226, height: 84, visible: false }, [
      buttonWords('lilac', 23, { key: 'panelCpTest.2', y: -19, width: 180, height: 28 }),
      image('icons/diamond', { x: -34, y: 12, width: 36, height: 36 }),
      buttonWords('lilac', 30, { text: '300', x: 18, y: 12, width: 70, height: 38 }),
    ]),
    button({
      name: 'cc_buttonOk',
      key: 'panelCpTest.2',
      kind: 'advert',
      y: 24,
      width: 236,
      height: 84,
      visible: false,
    }),
  ]),
  group({ left: 0, top: 0 }, [group({ name: 'cc_topLeftNode' }, [backButton({ x: 46, y: 54 })])]),
])
