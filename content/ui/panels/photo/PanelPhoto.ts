/*
 * Lays out a photo picker with a large picture behind, up to three numbered prints in a row and a
 * button below. The layout script spaces the prints, so they have no x of their own. The toggle
 * group allows switching off, so it is possible that no print is chosen.
 */
import { button, component, group, image, panel, words } from '../../compose'

/**
 * The frame's anchor is worked out from this height: 86 of 194 puts the pivot 86 px below the
 * upper edge, 11 px above the middle.
 */
const PAPER = { width: 168, height: 194 }

/** The game puts the photo in below the paper; it lands 4 px above the frame's pivot. */
const frame = (index: number) =>
  group(
    {
      name: `cc_photo${index}`,
      ...PAPER,
      anchorY: 86 / PAPER.height,
      visible: false,
      scripts: [component('UIToggle')],
    },
    [
      image('pnl_photo/print', { name: 'off', ...PAPER }),
      image('pnl_photo/print_on', { name: 'on', ...PAPER, visible: false }, [
        image('kit/tick', { x: 68, y: -84, width: 46, height: 46 }),
      ]),
      image('kit/blossom', { x: -34, y: 74, width: 22, height: 22 }),
      words('head', { text: String(index + 1), y: 74, width: 40, fontSize: 28 }),
      image('kit/blossom', { x: 34, y: 74, width: 22, height: 22 }),
    ],
  )

export default panel([
  image('', { name: 'cc_bg', width: 576, height: 1024, mouseEnabled: true }),
  // In the free sky above her head.
  group({ y: -574 }, [
    words('over', { name: 'cc_tip', key: 'panelPhoto.1', y: 104, width: 450, fontSize: 32, stroke: 8 }),
    group(
      {
        name: 'cc_photoList',
        y: 180,
        scripts: [component('UIHVLayout', { space: 14 }), component('UIToggleGroup', { allowSwitchOff: true })],
      },
      [0, 1, 2].map(frame),
    ),
  ]),
  button({ name: 'cc_buttonOk', key: 'panelPhoto.2', bottom: 30, width: 280, height: 84 }),
])
