/*
 * Fills a play area with its two games and the parts they need. The door specs go to the left and
 * right corners, and the list after them is laid above the menus. The talk, the waste game and the
 * stopwatch all start hidden, so the screen opens with just the doors, the menus and the clue
 * button.
 */
import { group, image, words } from '../../compose'
import { playArea } from '../playArea/playArea'
import { clueButton } from '../shoe/clueButton'

const COLUMN = 147
/**
 * The column centres are -220.5, -73.5, 73.5 and 220.5. Bins, labels and touch zones have to agree
 * on them.
 */
const columns = [-1.5, -0.5, 0.5, 1.5].map((place) => place * COLUMN)

/**
 * The bubbles are mirrored by a negative scale, so the words are their siblings and not their
 * children; inside the bubble they would be mirrored too.
 */
const talk = group({ name: 'cc_centerNode' }, [
  // Its tip is below her chin.
  group({ name: 'cc_otherDialog', x: 114, y: -150, visible: false }, [
    image('kit/bubble', { width: 336, height: 104, scaleY: -1 }),
    words('head', { name: 'cc_otherText', key: 'panelOutside.1', width: 300, height: 84, wordWrap: true }),
  ]),
  group({ name: 'cc_buttonMyDialog', y: 330, width: 440, height: 116, visible: false }, [
    image('kit/bubble', { width: 440, height: 116, scaleX: -1 }),
    image('kit/btn-lilac-56', { x: -140, y: -60, width: 116, height: 46 }, [
      words('over', { name: 'cc_myText', key: 'panelOutside.2', y: -2, width: 84, fontSize: 22, stroke: 4 }),
    ]),
    words('head', { key: 'playArea.4', x: -34, y: 2, width: 320, height: 80, fontSize: 28 }),
    image('kit/play', { name: 'cc_clickArrow', x: 166, width: 78, height: 78 }),
  ]),
])

/**
 * The order is the depth: pieces fall behind the front picture, labels lie on it, and the zones
 * come last to take the touches. The zones are one column wide and meet without gaps, while the
 * labels are drawn together by 0.98 and keep about 6 px between them. Label keys count from 1,
 * columns from 0.
 */
const waste = group({ bottom: 0, centerX: 0 }, [
  group({ name: 'cc_wasteNode', visible: false }, [
    group({ name: 'cc_binsNode', y: -10 }),
    group({ name: 'cc_piecesNode' }),
    image('pnl_outside/laji_front', { y: 3, width: 768, height: 110 }),
    ...columns.map((x, bin) =>
      image('kit/card', { x: x * 0.98, y: -30, width: 138, height: 68 }, [
        words('head', { key: `laJiMaker.${bin + 1}`, y: -2, width: 114, height: 48, fontSize: 21 }),
      ]),
    ),
    group(
      { name: 'cc_zonesNode' },
      columns.map((x) => group({ x, y: -125, width: COLUMN, height: 250, mouseEnabled: true })),
    ),
  ]),
])

export default playArea(
  {
    button: 'cc_buttonStartLingGan',
    picture: 'pnl_outside/door_butterflies',
    title: 'pnl_play_06.png',
    leftTime: 'cc_lingGanLeftTime',
  },
  {
    button: 'cc_buttonStartLaJi',
    picture: 'pnl_outside/door_waste',
    title: 'pnl_play_05.png',
    leftTime: 'cc_lajiLeftTime',
  },
  [
    talk,
    waste,
    image(
      'pnl_outside/stopwatch',
      { name: 'cc_spriteCountdown', right: 24, top: 176, width: 100, height: 108, visible: false },
      [
        words('over', {
          name: 'cc_timeCountdown',
          y: 4,
          width: 70,
          height: 60,
          fontSize: 50,
          font: 'res/font/num_laji.fnt',
        }),
      ],
    ),
    group({ right: 70, bottom: 400 }, [clueButton('mask', { name: 'cc_buttonColorEggMianJu' })]),
  ],
)
