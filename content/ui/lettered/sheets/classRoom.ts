/*
 * Draws the class room's words in three ways: outlined headings for buttons and heads, plain pale
 * words for the lesson's title, and clues that set a small drawing beside wrapped text. The
 * drawings are strings put together once, when the module loads, and each clue only places one of
 * them. Every entry pairs such a drawing function with its words, which the recipe splits by
 * language before it calls the function.
 */
import { ink, text } from '../../draw/colors'
import { breakLines, letters } from '../../draw/letters'
import { icon } from '../../icons'
import { fade, piece, put, stroke, dot, INK } from '../../../figures/drawing/pen'
import type { Lettering } from '../art'
import { heading } from '../heading'
import type { LetteredSheet } from '../LetteredSheet'

export const scale = 1.25

/**
 * At the usual width of 116 the words may take 105, and the picture is 37 high.
 */
const name = (width = 116) => heading(width, 22, ink)
const chalk: Lettering = (words) => ({
  width: 250,
  height: 40,
  body: letters(words, 125, 20, { size: 27, maxWidth: 244, fill: '#FFE9A6' }),
})

/** What rises from an open egg, and beside it what is to be done. */
const clue =
  (thing: string): Lettering =>
  (words) => {
    // The width for breaking is the room right of the thing, which stands around x = 44.
    const lines = breakLines(words, 21, 244)
    // The lines stay centred on y = 40, however many there are: one line stands at 40, two stand
    // at 27.5 and 52.5.
    const line = (one: string, i: number) =>
      letters(one, 244, 40 + (i - (lines.length - 1) / 2) * 25, { size: 21, face: 'text', fill: text })
    return { width: 380, height: 84, body: put(44, 44, thing) + lines.map(line).join('') }
  }

/**
 * Drawn to the left of x = 0, where it joins the body, so that a mirrored copy makes the other
 * wing.
 */
const wing = piece(
  'M0 0C-8 -34 -42 -36 -36 -8Q-32 2 -18 3C-38 12 -22 38 0 8Z',
  fade('#FFE38A', '#FF86B5'),
  dot(-22, -14, 6, '#fff'),
)
/**
 * The body comes last and covers the seam where the wings meet.
 */
const butterfly = wing + put(0, 0, wing, 0, -1, 1) + stroke('M0 -12V16', INK, 7)
/**
 * The tail comes first, as the body overlaps its root between x = 14 and 22; the pupil has to
 * follow the white of the eye.
 */
const fish =
  piece('M14 0L38 -20Q30 0 38 20Z', '#8B76B8') +
  piece('M-38 0Q-14 -38 22 0Q-14 38 -38 0Z', fade('#6E5A94', '#3A2C52')) +
  dot(-20, -4, 6, '#fff') +
  dot(-21, -4, 3, INK)
/**
 * Two slabs meet at y = 0, and the heart sits in the middle of the upper one, at y = -10.
 */
const sponge = put(
  0,
  0,
  piece('M-34 0H34V18H-34Z', '#FFE3A0') + piece('M-34 -20H34V0H-34Z', '#F9669D') + icon('heart', 0, -10, 18),
  -14,
)

/** Names of the class room's buttons, its heads, and the clues of its eggs. */
export default {
  pnl_class_room_02: [name(), '当老师 | Teach | Mengajar | Ensinar | Dạy học'],
  pnl_class_room_03: [name(), '同学录 | Yearbook | Album kelas | Anuário | Kỷ yếu'],
  pnl_class_room_05: [heading(157, 30, ink), '回教室 | To class | Ke kelas | Para a aula | Vào lớp'],
  pnl_class_room_06: [name(), '走廊 | Corridor | Lorong | Corredor | Hành lang'],
  pnl_class_room_07: [name(), '当学生 | Study | Belajar | Estudar | Đi học'],
  pnl_class_room_08: [name(), '汤贝儿 | Tomberil | Tomberil | Tomberil | Tomberil'],
  pnl_class_room_09: [name(), '彩蛋 | Eggs | Telur | Ovos | Trứng màu'],
  pnl_class_room_10: [name(), '叫她来 | Invite | Undang | Convidar | Mời bạn'],
  pnl_class_room_11: [chalk, '美妆课堂 | Makeup Class | Kelas Rias | Aula de Maquiagem | Lớp trang điểm'],
  pnl_school_yearbook_03: [heading(280, 38, '#7F3E08'), '同学录 | Yearbook | Album kelas | Anuário | Kỷ yếu'],
  pnl_class_role_get_01: [heading(280, 38, '#7F3E08'), '汤贝儿 | Tomberil | Tomberil | Tomberil | Tomberil'],
  pnl_class_color_eggs_01: [
    heading(280, 38, '#7F174D'),
    '课堂彩蛋 | Secret eggs | Telur rahasia | Ovos secretos | Trứng bí mật',
  ],
  pnl_class_color_eggs_02: [
    clue(butterfly),
    '护肤时点一点飞来的蝴蝶 | Tap the butterfly that visits during skincare | Ketuk kupu-kupu saat merawat kulit | Toque na borboleta ao cuidar da pele | Chạm vào chú bướm khi chăm sóc da',
  ],
  pnl_class_color_eggs_03: [
    clue(fish),
    '在梦境里捞到黑色的金鱼 | Catch the black goldfish in the dream | Tangkap ikan mas hitam di dalam mimpi | Pesque o peixinho preto no sonho | Vớt chú cá đen trong giấc mơ',
  ],
  pnl_class_color_eggs_04: [
    clue(sponge),
    '擦掉教室黑板上的涂鸦 | Wipe the scribbles off the blackboard | Hapus coretan di papan tulis | Apague os rabiscos da lousa | Lau sạch nét vẽ bậy trên bảng',
  ],
} satisfies LetteredSheet
