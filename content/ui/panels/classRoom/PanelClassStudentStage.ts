import { component, group, image, tray, words } from '../../compose'
import { PHOTO, lesson, photoGround, photoPieces, square } from './school'

export default lesson('panelClassStudentStage.1', 706, [
  photoGround({ y: -30 }),
  group({ name: 'cc_nodePhotos', y: -30 }, [
    image('', { name: 'cc_spritePhoto0', ...PHOTO, alpha: 0.3 }),
    ...photoPieces('spritePhoto'),
    image('pnl_class_stage/ring', { name: 'cc_spriteTimePa', ...square(88), visible: false, mouseEnabled: false }, [
      image('pnl_class_stage/ring_full', {
        name: 'cc_barMaskTime',
        ...square(88),
        scripts: [component('UIBarMask', { style: 'radial' })],
      }),
    ]),
  ]),
  // A waiting piece stands behind the counter, however wide its sleeves are.
  tray(300, { y: 336, mouseEnabled: false }),
  image('kit/card', { y: 404, width: 520, height: 176, mouseEnabled: false }, [
    image('pnl_class_stage/ground', { x: -180, y: -8, width: 148, height: 186, rotation: -4 }, [
      group({ name: 'cc_nodeSprites', scaleX: 0.295, scaleY: 0.295 }, photoPieces('sprite')),
    ]),
    words('body', { key: 'classTalk.8', x: 72, y: -2, width: 330, height: 140, fontSize: 24, wordWrap: true }),
  ]),
])
