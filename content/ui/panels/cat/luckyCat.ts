import { group, image, type Spec } from '../../compose'
import { swaying } from '../../compose/scenery'

/** The whole cat, 300 x 340, beckoning; her place is where she sits. "glad" is the face that code may show. */
export function luckyCat(spec: Spec, size = 1) {
  const face = { y: -40, width: 150, height: 90 }
  return group({ width: 300, height: 340, anchorY: 0.96, scaleX: size, scaleY: size, ...spec }, [
    image('pnl_cat/paw', {
      x: -76,
      y: 50,
      width: 84,
      height: 128,
      anchorY: 0.9,
      rotation: -52,
      scripts: [swaying(0.5, { rotation: -32 })],
    }),
    image('pnl_cat/body', { width: 300, height: 340 }),
    image('pnl_cat/calm', { name: 'calm', ...face }),
    image('pnl_cat/glad', { name: 'glad', ...face, visible: false }),
  ])
}
