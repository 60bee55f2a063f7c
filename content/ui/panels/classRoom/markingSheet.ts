import type { SceneNode } from '../../../../src/engine/2d/sceneFormat'
import { backButton, backdrop, button, group, image, panel, words } from '../../compose'
import { CLASS_FONT, PHOTO, THREE, holder, paper, photoPieces, place, row, rule, square } from './school'

/** The homework lies left on the paper, the marks stand right of it. */
const WORK_X = -70
const MARKS_X = 194
const FIRST_ROW = -200
const PHOTO_SCALE = 0.76

interface Homework {
  /** From row to row. */
  step: number
  /** Text table with the rows' names, and the entry before the first. */
  names: [table: string, before: number]
  work: SceneNode[]
}

const HOMEWORK = {
  photo: {
    step: 200,
    names: ['panelClassStudenStageResult', 0],
    work: [
      image(
        'pnl_class_stage/ground',
        { name: 'cc_spriteMaskBg', x: WORK_X, ...PHOTO, scaleX: PHOTO_SCALE, scaleY: PHOTO_SCALE },
        [
          group({ width: PHOTO.width - 6, height: PHOTO.height - 6, clip: true }, [
            // Pale, where the pieces belong.
            group({ alpha: 0.24 }, photoPieces('sprite')),
            group({ name: 'cc_nodePhotos' }, photoPieces('spritePhoto')),
          ]),
        ],
      ),
    ],
  },
  matching: {
    step: 160,
    names: ['panelClassStudenMatchingStageResult', 4],
    work: [holder('cc_nodeTest', { x: WORK_X, y: -40, scaleX: 0.96, scaleY: 0.96 })],
  },
  math: {
    step: 160,
    names: ['panelClassStudenMathStageResult', 0],
    work: [
      ...THREE.map((t) => holder(`cc_nodeTest${t}`, { x: WORK_X, y: FIRST_ROW + 160 * (t - 1) })),
      rule(-120),
      rule(40),
    ],
  },
} satisfies Record<string, Homework>

const stamp = (name: string, sign: string, x: number) =>
  group({ name, x, ...square(66) }, [
    image(`pnl_class_stage/${sign}`, { name: 'on', ...square(62) }),
    image(`pnl_class_stage/${sign}_off`, { name: 'off', ...square(62), visible: false }),
  ])

const marks = ({ step, names: [table, before] }: Homework, t: number) =>
  group({ x: MARKS_X, y: FIRST_ROW + step * (t - 1) }, [
    words('head', { name: `cc_labelTips${t}`, key: `${table}.${before + t}`, y: -42, width: 124, height: 36 }),
    group({ name: `cc_nodeCheck${t}`, y: 16, visible: false }, [
      stamp(`cc_buttonOk${t}`, 'ok', -34),
      stamp(`cc_buttonNo${t}`, 'no', 34),
    ]),
    group(
      { name: `cc_nodeResult${t}`, y: 18, visible: false },
      ['correct', 'wrong'].map((name) => image(`pnl_class_stage/${name}`, { name, visible: false })),
    ),
  ])

const score = (name: string) =>
  words('over', { name, font: CLASS_FONT, fontSize: 62, width: 150, height: 80, visible: false })

/** A homework on its paper, with the student beside it who waits for her marks. */
export function markingSheet(kind: keyof typeof HOMEWORK, marker: 'teacher' | 'game') {
  const homework: Homework = HOMEWORK[kind]
  const forTeacher = (...nodes: SceneNode[]) => (marker === 'teacher' ? nodes : [])
  const light = kind === 'photo' ? { x: MARKS_X, width: 146, height: 140 } : { x: 0, width: 534, height: 158 }
  return panel([
    backdrop(place('desk')),
    paper({ y: -146, width: 548, height: 640 }),
    words('head', { name: 'cc_labelTitle', y: -432, width: 380, height: 46, fontSize: 30 }),
    group({ y: -112 }, [
      image('pnl_class_stage/selected', { name: 'cc_nodeSelected', ...light, y: FIRST_ROW, alpha: 0 }),
      ...homework.work,
      ...THREE.map((t) => marks(homework, t)),
    ]),
    holder('cc_nodeSpine', { x: 180, y: 502, scaleX: 1.08, scaleY: 1.08 }),
    group({ name: 'cc_nodeTalk', x: -6, y: 250 }, [
      image('kit/bubble', { width: 200, height: 96, scaleX: -1 }),
      words('head', { name: 'cc_labelTalk', width: 176, height: 80, fontSize: 22 }),
    ]),
    group({ x: -192, y: 244 }, [
      image('pnl_class_stage/score', { name: 'cc_spriteScore', ...square(164), visible: false }),
      score('cc_labelScore'),
      ...forTeacher(score('cc_labelScoreChange')),
      image('pnl_class_stage/correct', { name: 'cc_spriteGou', x: 50, y: 58, ...square(64), visible: false }),
      image('pnl_class_room/flower', { name: 'cc_spriteFlower', x: 50, y: 58, ...square(70), visible: false }),
    ]),
    group({ name: 'cc_nodeLayoutBtns', x: -96, y: 420, scripts: row(12, false) }, [
      ...forTeacher(
        button({
          name: 'cc_buttonChange',
          kind: 'secondary',
          key: 'panelClassTeacherMatchingStage.2',
          width: 240,
          height: 56,
          visible: false,
        }),
      ),
      button({ name: 'cc_buttonSure', labelName: 'cc_labelSure', width: 300, height: 84, visible: false }),
    ]),
    ...forTeacher(backButton({ left: 10, top: 14 })),
  ])
}
