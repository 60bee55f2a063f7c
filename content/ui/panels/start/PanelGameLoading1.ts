/*
 * Shows a figure on a loading picture with an empty target circling round it at a distance of 230.
 * The lipstick is a separate image outside the circling group, so it doesn't turn with the target
 * by itself.
 */
import { backdrop, circling, component, group, image, panel } from '../../compose'

export default panel([
  backdrop('res/ui/pnl_loading/loading_bg.jpg', [
    circling({ y: -60 }, [group({ name: 'cc_followTarget', x: 230 })], 4),
    image('pnl_loading/role0', { name: 'cc_roleSprite', y: -60, width: 420, height: 560 }),
    image('pnl_loading/lipstick', { name: 'cc_kouHong', width: 64, height: 84 }),
  ]),
  group({ name: 'cc_animNode' }),
  // Takes the touches meant for what lies below.
  group({
    name: 'cc_button',
    left: 0,
    right: 0,
    top: 0,
    bottom: 0,
    anchorX: 0,
    anchorY: 0,
    mouseEnabled: true,
    scripts: [component('UIButton', { transition: 'NONE' })],
  }),
])
