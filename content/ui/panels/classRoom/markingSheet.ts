import type { SceneNode } from '../../../../src/engine/2d/sceneFormat'
import { backButton, backdrop, button, group, image, panel, words } from '../../compose'
import { CLASS_FONT, THREE, holder, paper, photoGround, photoPieces, place, row, square } from './school'

/** The homework lies left on the paper, the marks stand right of it. */
const WORK_X = -70
const MARKS_X = 194
const PHOTO_X = -76
const PHOTO_SCALE = 0.755
/** Each sum, and each pair, has a card of its own; beside a photo the cards hold the marks alone. */
const FIRST_ROW = -200
const STEP = 176
const ROW = { x: 0, width: 532, height: 168 }
const PHOTO_STEP = 166
const PHOTO_ROW = { x: MARKS_X, width: 138, height: 160 }

interface Homework {
  /** Middle of the first row, and from row to row. */
  rows: [first: number, step: number]
  /** Text table with the rows' names, and the entry before the first. */
  names: [table: string, before: number]
  work: SceneNode[]
}

const HOMEWORK = {
  photo: {
    rows: [-PHOTO_STEP, PHOTO_STEP],
    names: ['panelClassStudenStageResult', 0],
    work: [
      photoGround({ name: 'cc_spriteMaskBg', x: PHOTO_X, scaleX: PHOTO_SCALE, scaleY: PHOTO_SCALE }, [
        // Pale, where the pieces belong; only a teacher is shown it.
        group({ alpha: 0.24 }, photoPieces('sprite')),
        group({ name: 'cc_nodePhotos' }, photoPieces('spritePhoto')),
      ]),
    ],
  },
  matching: {
    rows: [FIRST_ROW, STEP],
    names: ['panelClassStudenMatchingStageResult', 4],
    work: [holder('cc_nodeTest', { x: WORK_X, y: FIRST_ROW + STEP, scaleX: 1.06, scaleY: 1.06 })],
  },
  math: {
    rows: [FIRST_ROW, STEP],
    names: ['panelClassStudenMathStageResult', 0],
    work: THREE.map((t) => holder(`cc_nodeTest${t}`, { x: WORK_X + 4, y: FIRST_ROW + STEP * (t - 1) })),
  },
} satisfies Record<string, Homework>

const stamp = (name: string, sign: string, x: number) =>
  group({ name, x, ...square(60) }, [
    image(`pnl_class_stage/${sign}`, { name: 'on', ...square(54) }),
    image(`pnl_class_stage/${sign}_off`, { name: 'off', ...square(54), visible: false }),
  ])

const marks = ({ rows: [first, step], names: [table, before] }: Homework, t: number) =>
  group({ x: MARKS_X, y: first + step * (t - 1) }, [
    words('head', { name: `cc_labelTips${t}`, key: `${table}.${before + t}`, y: -42, width: 114, height: 36 }),
    group({ name: `cc_nodeCheck${t}`, y: 16, visible: false }, [
      stamp(`cc_buttonOk${t}`, 'ok', -30),
      stamp(`cc_buttonNo${t}`, 'no', 30),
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
  const [first, step] = homework.rows
  const card = kind === 'photo' ? PHOTO_ROW : ROW
  const light = { x: card.x, width: card.width + 6, height: card.height + 4 }
  return panel([
    backdrop(place('desk')),
    paper({ y: -146, width: 548, height: 640 }),
    words('head', { name: 'cc_labelTitle', y: -432, width: 380, height: 46, fontSize: 30 }),
    group({ y: -112 }, [
      ...THREE.map((t) => image('kit/card', { ...card, y: first + step * (t - 1) })),
      image('pnl_class_stage/selected', { name: 'cc_nodeSelected', ...light, y: first, alpha: 0 }),
      ...homework.work,
      ...THREE.map((t) => marks(homework, t)),
    ]),
    image('pnl_class_room/shadow', { x: 167, y: 502, width: 108, height: 26 }),
    // Wings and tails reach to the edge of the screen.
    holder('cc_nodeSpine', { x: 164, y: 502, scaleX: 0.9, scaleY: 0.9 }),
    group({ name: 'cc_nodeTalk', x: -25, y: 288 }, [
      image('kit/bubble-side', { width: 184, height: 112 }),
      words('head', { name: 'cc_labelTalk', width: 164, height: 94, fontSize: 23, wordWrap: true }),
    ]),
    group({ x: -202, y: 256 }, [
      // The dial waits for its score.
      image('pnl_class_stage/score', { ...square(150), alpha: 0.6 }, [
        image('icons/question', { ...square(70), alpha: 0.5 }),
      ]),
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
