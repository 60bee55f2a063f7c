/*
 * Places two figures at the lower edge, facing each other, with a dialogue card for either side.
 * Both cards lie in the same spot, so code must show the one whose side is speaking. The pictures
 * of figures and faces start empty.
 */
import { FACE, FIGURE, placePicture } from '../../../stories/cast'
import { backButton, backdrop, BELOW, card, group, image, panel, words } from '../../compose'

/**
 * Enlarges both figures; on the right the x scale is negative, which mirrors the figure together
 * with the face inside it.
 */
const SCALE = 1.16
/**
 * Moves the arrow between its own 0 and 8. The holder round it carries the real place, which would
 * be lost if this x were animated there.
 */
const nod = { style: 'PingPong', duration: 0.5, propName1: 'x', propValue1: 8 }

/** She stands on the lower edge and looks to the middle. */
const role = (side: 'Left' | 'Right') =>
  group({ name: `cc_role${side}` }, [
    image(
      '',
      { name: `cc_figure${side}`, ...FIGURE, anchorY: 1, scaleX: side === 'Left' ? SCALE : -SCALE, scaleY: SCALE },
      [
        image('', {
          name: `cc_face${side}`,
          x: FACE.left + (FACE.width - FIGURE.width) / 2,
          y: FACE.top + (FACE.height - FIGURE.height) / 2,
          width: FACE.width,
          height: FACE.height,
        }),
      ],
    ),
  ])

/**
 * `sign` moves the name plate to the speaker's side: -1 puts it at -116, 1 at 116.
 */
const dialog = (side: 'Left' | 'Right', sign: number) =>
  card({ name: `cc_dialog${side}`, width: 528, height: 200 }, [
    image('kit/btn-primary-56', { x: sign * 116, y: -104, width: 260, height: 56 }, [
      words('over', { name: `cc_name${side}`, y: -3, width: 224, height: 44, fontSize: 25, strokeColor: '#A01F5F' }),
    ]),
    words('body', { name: `cc_text${side}`, y: -4, width: 464, height: 136, fontSize: 27, wordWrap: true }),
    group({ x: 222, y: 84 }, [
      group({ scripts: [{ type: 'script/extensions/tweener/UITweener.ts', ...nod }] }, [
        image('kit/arrow-right', { width: 52, height: 52 }),
      ]),
    ]),
  ])

/**
 * The copy of the backdrop gets a name, so that code can put another place's picture in it; the
 * garden is the one it starts with.
 */
export default panel([
  { ...backdrop(placePicture('garden')), name: 'cc_bgImage' },
  group({ centerX: 0, bottom: -BELOW }, [role('Left'), role('Right')]),
  group({ centerX: 0, bottom: 150 }, [dialog('Left', -1), dialog('Right', 1)]),
  group({ name: 'cc_topLeftNode', left: 0, top: 0 }, [backButton({ x: 46, y: 54 })]),
])
