/*
 * Hangs five presents on cords from a garland, in an arch over a figure. `CORDS` feeds both `cord`
 * and `present`, so the nth child of `cc_lines` belongs to the nth of `cc_items`, and the two
 * groups need the same y to stay joined. Later children cover earlier ones: the garland comes
 * after the cords and hides their upper ends.
 */
import { backButton, button, circling, group, image, languageImage, panel, words } from '../../compose'
import { letteredRibbon, scenery } from '../../compose/scenery'

/** Where the cords hang, each from a flower of the garland, and how long they are: an arch over the doll. */
const CORDS = [
  [-216, 330],
  [-168, 150],
  [0, 36],
  [168, 150],
  [216, 330],
] as const
/** Behind the flowers and the title. */
const CORD_HIDDEN = 20
/**
 * Shared by the lit and the unlit picture, so that changing one for the other doesn't shift the
 * present. It begins 14 above the end of the cord, at 53 - 134 / 2.
 */
const BALL = { y: 53, width: 120, height: 134 }

/**
 * Starts 20 higher and is 20 longer, so its lower end still falls on `length`, where `present`
 * puts its group. The first cord runs from -20 for 350 and ends at 330.
 */
const cord = ([x, length]: (typeof CORDS)[number]) =>
  image('pnl_sign/cord', { x, y: -CORD_HIDDEN, width: 6, height: length + CORD_HIDDEN, anchorY: 0 })

/** Counted from its bow. */
const present = ([x, length]: (typeof CORDS)[number]) =>
  group({ x, y: length }, [
    group({ name: 'on' }, [
      circling({ y: 60 }, [image('kit/rays', { width: 220, height: 220 })], 24),
      image('pnl_sign/on', BALL),
    ]),
    image('pnl_sign/off', { name: 'off', ...BALL }),
    image('', { name: 'icon', y: 58, width: 80, height: 80 }),
    words('over', { name: 'count', y: 98, width: 110, fontSize: 24 }),
    languageImage('pnl_main_33.png', { name: 'getted', y: 62, scaleX: 0.85, scaleY: 0.85 }),
    words('over', { name: 'time', y: 136, width: 110, fontSize: 26 }),
  ])

/**
 * The three claim buttons have no place of their own and lie on top of one another, so the code
 * that uses them must choose which to show.
 */
export default panel([
  scenery('res/ui/pnl_sign/bg.jpg'),
  group({ name: 'cc_bg' }, [
    image('', { name: 'cc_roleSprite', x: -192, y: 102, width: 384, height: 549, anchorX: 0 }),
    group({ name: 'cc_lines', y: -356 }, CORDS.map(cord)),
    group({ name: 'cc_items', y: -356 }, CORDS.map(present)),
    group({ name: 'cc_bgPnl', x: -384, y: -366, width: 768, anchorX: 0 }, [
      ...[-288, -96, 96, 288].map((x) => image('pnl_sign/garland', { x, width: 192, height: 64 })),
      letteredRibbon('title', 'pnl_sign_01', { y: -46 }),
    ]),
    group({ name: 'cc_buttons', y: 424 }, [
      group({ name: 'cc_spriteGetParent' }, [
        button({
          name: 'cc_buttonGrayGet',
          labelName: 'cc_btnGrayGetText',
          key: 'panelSign.1',
          kind: 'disabled',
          width: 250,
          height: 84,
        }),
        button({
          name: 'cc_buttonGet',
          labelName: 'cc_btnGetText',
          key: 'panelOffline.1',
          kind: 'gold',
          width: 250,
          height: 84,
        }),
        button({
          name: 'cc_buttonAdv',
          labelName: 'cc_advText',
          key: 'panelSign.3',
          kind: 'advert',
          width: 320,
          height: 84,
        }),
      ]),
      words('over', { name: 'cc_countDown', y: 62, width: 300 }),
    ]),
  ]),
  backButton({ left: 14, top: 22 }),
])
