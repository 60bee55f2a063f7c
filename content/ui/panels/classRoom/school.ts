import type { SceneNode } from '../../../../src/engine/2d/sceneFormat'
import { backButton, backdrop, button, component, group, image, panel, words, type Spec } from '../../compose'

export const THREE = [1, 2, 3]
export const square = (size: number) => ({ width: size, height: size })
export const place = (name: string) => `res/ui/pnl_class_room/${name}.jpg`
export const row = (space: number, horizon = true) => [component('UIHVLayout', { space, horizon })]
export const CLASS_FONT = 'res/font/num_class.fnt'
export const MATH_FONT = 'res/font/num_math.fnt'

/** A sheet of homework, taped to the desk. */
export const paper = (spec: Spec & { width: number; height: number }, children: SceneNode[] = []) =>
  image('pnl_class_stage/paper', spec, [
    ...[-1, 1].map((side) =>
      image('pnl_class_stage/tape', {
        x: side * (spec.width / 2 - 22),
        y: 8 - spec.height / 2,
        rotation: side * 32,
        scaleX: 0.7,
        scaleY: 0.7,
      }),
    ),
    ...children,
  ])

/** Pieces of a photo, each as large as its frame. */
export const PHOTO = { width: 492, height: 620 }
export const photoPieces = (prefix: string) => THREE.map((n) => image('', { name: `cc_${prefix}${n}`, ...PHOTO }))

/** Light behind a photo, within a frame of its size. */
export const photoGround = (spec: Spec, children: SceneNode[] = []) =>
  image('pnl_class_stage/ground', { ...PHOTO, ...spec }, [
    group({ width: PHOTO.width - 6, height: PHOTO.height - 6, clip: true }, [
      image('kit/halo', { y: -60, ...square(600), alpha: 0.8 }),
      ...children,
    ]),
  ])

export const submit = (y: number) =>
  button({
    name: 'cc_buttonFinished',
    key: 'panelClassStudentMatchingStage.3',
    y,
    width: 280,
    height: 84,
    visible: false,
  })

/** The desk at which a student does her homework; `task` says what is asked. */
export const lesson = (task: string | undefined, paperHeight: number, children: SceneNode[]) =>
  panel([
    backdrop(place('desk')),
    paper({ y: paperHeight / 2 - 408, width: 540, height: paperHeight }),
    words('head', { name: 'cc_labelTip', key: task, y: -368, width: 440, height: 56, fontSize: 23 }),
    image('kit/pill', { x: 44, y: -460, width: 400, height: 54 }, [
      image('', { name: 'cc_spriteRoleIcon', x: -186, ...square(80) }),
      words('head', { name: 'cc_labelTitle', x: 22, y: -1, width: 316, height: 44, fontSize: 27 }),
    ]),
    ...children,
    backButton({ left: 14, top: 20 }),
  ])

export const holder = (name: string, spec: Spec = {}) => group({ name, ...spec })
