/*
 * Holds a table of functions that draw a figure on demand, so looking up one id draws nothing
 * else. Objects come from their own drawing functions, while people go through `moving`, which
 * draws the character first and then bakes its moves against the skeleton just drawn. The recipe
 * picks one entry, calls it and passes the result to the builder.
 */
import { DOLLS } from '../dolls'
import { asStudent } from './asStudent'
import type { Character } from './Character'
import { cast } from './cast'
import { relativeBones } from './buildFigure'
import type { FigureDrawing } from './FigureDrawing'
import { bake } from './motion/bake'
import type { Move } from './motion/Move'
import { hostessMoves, studentMoves } from './motion/moves'
import { binPair, wasteBins } from './objects/bins'
import { curtain } from './objects/curtain'
import { eraser, recorder, screenCut } from './objects/cut'
import { goldfish } from './objects/goldfish'
import { hand } from './objects/hand'
import { bottles, potion } from './objects/potion'
import { glitter, slipper } from './objects/slipper'
import { STUDENTS } from './school/roll'
import { student } from './student'

function moving(character: Character, moves: Record<string, Move>): FigureDrawing {
  const figure = student(character)
  // The bake needs this figure's own skeleton: body tracks are kept just for bones it has, and the
  // swinging parts are simulated from where its bones lie.
  const bones = relativeBones(figure.bones)
  figure.animations = Object.fromEntries(Object.entries(moves).map(([name, move]) => [name, bake(move, bones)]))
  return figure
}

/** Every moving figure of the game by its id. */
export const figures: Record<string, () => FigureDrawing> = {
  yindao: hand,
  qieping: screenCut,
  ui_luping: recorder,
  cj_heibanca: eraser,
  ui_lianzi: curtain,
  cartoon: slipper,

  lajitong1: () => binPair(wasteBins.lajitong1),
  lajitong2: () => binPair(wasteBins.lajitong2),

  jinyu: () => goldfish(),
  cj_jinyuhei: () => goldfish('#4A3A5E', '#B9A8D8'),

  // Each bottle has the colour of the personality that it stands for: dreamy, cheerful, gentle, clever, brave.
  ui_pingzi01: () => potion(bottles.night),
  ui_pingzi02: () => potion(bottles.sun),
  // Spreading copies the bottle, so the new colour stays out of the shared `bottles.rose`.
  ui_pingzi03: () => potion({ ...bottles.rose, color: '#FF86BD' }),
  ui_pingzi04: () => potion(bottles.ice),
  ui_pingzi05: () => potion(bottles.brave),

  ...Object.fromEntries(
    STUDENTS.map(([id, contract]) => [id, () => moving(asStudent(DOLLS[contract]!), studentMoves)]),
  ),
  q_teacher: () => moving(cast.teacher, hostessMoves),
  // `enlarge` comes after the baking, so the moves are worked out at the drawn size.
  role_kavendor: () => moving(cast.luna, hostessMoves).enlarge(1.7),

  '110100': () => glitter('#FFD75A'),
  '110200_l1': () => glitter('#FF9BC0'),
  '110200_l2': () => glitter('#FFC3DC'),
  '110300': () => glitter('#7FC8FF'),
  '110400': () => glitter('#B897F7'),
  '110600': () => glitter('#7FEBCB'),
  '110700_l1': () => glitter('#FFB52E'),
  '110700_l2': () => glitter('#FFE38A'),
  '110800': () => glitter('#FF8A5C'),
}
