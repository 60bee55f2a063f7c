import type { SceneNode } from '../../../../src/engine/2d/sceneFormat'
import { DOLLS } from '../../../dolls'
import { head } from '../../../tables/paths'
import {
  backButton,
  backdrop,
  component,
  filmBadge,
  group,
  image,
  languageImage,
  panel,
  redDot,
  tray,
  words,
  type Spec,
} from '../../compose'
import { holder, place, square } from './school'

const TOMBERIL = head(DOLLS[10]!.role)
const BOARD_Y = -242
/** Students come to the first and last from the left, to the second from the right. */
const SEATS = [
  { x: -168, y: 224 },
  { x: 178, y: 224 },
  { x: -6, y: 312 },
]

const caption = (number: string, y: number, name?: string) => languageImage(`pnl_class_room_${number}.png`, { name, y })
const plate = (name: string, number: string, spec: Spec, children: SceneNode[]) =>
  image('kit/plate', { name, ...square(86), ...spec }, [...children, caption(number, 46)])
const big = (name: string, skin: string, children: SceneNode[]) =>
  image(`pnl_class_room/${skin}`, { name, width: 120, height: 112 }, children)

export default panel([
  backdrop(place('bg_01'), [
    languageImage('pnl_class_room_11.png', { name: 'cc_spriteBg', y: BOARD_Y - 68 }),
    holder('cc_nodeEraser', { y: BOARD_Y + 20, scaleX: 0.9, scaleY: 0.9 }),
    group({ name: 'cc_buttonHeiBanCa1', x: -70, y: BOARD_Y, width: 140, height: 200 }),
    group({ name: 'cc_buttonHeiBanCa2', x: 70, y: BOARD_Y, width: 140, height: 200 }),
    image('pnl_class_room/shadow', { x: 62, y: 100, width: 116, height: 28 }),
    holder('cc_nodeTeacher', { x: 62, y: 102, scaleX: 0.84, scaleY: 0.84 }),
    group(
      { name: 'cc_nodeSeats' },
      SEATS.flatMap(({ x, y }, i) => [
        holder(`cc_nodeSeat${i + 1}`, { x, y }),
        image(`pnl_class_room/desk${i + 1}`, { x, y: y - 36 }),
      ]),
    ),
  ]),
  group({ top: 0 }, [
    group({ name: 'cc_nodeLeftTop' }, [
      backButton({ x: -242, y: 54 }),
      plate('cc_buttonGraduation', '03', { x: -48, y: 62 }, [
        image('pnl_class_room/yearbook', { y: -4, ...square(54) }),
      ]),
      plate('cc_buttonTomberil', '08', { x: 89, y: 62 }, [image(TOMBERIL, { y: -5, ...square(70) })]),
      plate('cc_buttonEgg', '09', { x: 226, y: 62 }, [
        image('pnl_class_color_eggs/egg', { y: -6, width: 56, height: 66 }),
        redDot({ x: 36, y: -36 }),
      ]),
    ]),
  ]),
  group({}, [
    image('kit/plate', { name: 'cc_buttonOutside', x: -236, y: -96, ...square(86) }, [
      image('pnl_class_room/door', { y: -6, ...square(60) }),
      caption('06', 46, 'cc_spriteZoulang'),
    ]),
  ]),
  group({ bottom: 0 }, [
    tray(126, { y: -126 }),
    group({ name: 'cc_nodeLayout', y: -93, scripts: [component('UIHVLayout', { space: 18, itemSize: 120 })] }, [
      big('cc_buttonStartStudent', 'study', [caption('07', 54)]),
      big('cc_buttonStartTeacher', 'teach', [caption('02', 54)]),
      big('cc_buttonAdvTomberil', 'summon', [
        image(TOMBERIL, { y: -8, ...square(82) }),
        filmBadge({ x: 44, y: -48 }),
        caption('10', 54),
      ]),
      big('cc_buttonFind', 'waiting', [
        // Her whole face looks out over the time.
        image('', { name: 'cc_findRoleIcon', y: -20, ...square(66) }),
        image('kit/bar-26', { y: 26, width: 104, height: 26 }, [
          image('kit/bar-26-lilac', {
            name: 'cc_barMaskFind',
            width: 104,
            height: 26,
            scripts: [component('UIBarMask')],
          }),
          words('count', { name: 'cc_labelFindTime', y: -1, width: 96 }),
        ]),
        filmBadge({ name: 'cc_findAdv', x: 44, y: -48 }),
        words('over', { key: 'panelClassRoom.1', y: 54, width: 130, fontSize: 22 }),
      ]),
    ]),
  ]),
])
