/*
 * Letters the banners and titles of the hubs. A poster splits the words of one language at "/"
 * into rows, while the titles take their words whole.
 */
import { rose, sky } from '../../draw/colors'
import { letters } from '../../draw/letters'
import { fade } from '../../draw/svg'
import { title, type Lettering } from '../art'
import type { LetteredSheet } from '../LetteredSheet'

export const scale = 1.3

/** Golden words in two lines, parted by "/", for the left half of a banner. */
const poster =
  (outline: string): Lettering =>
  (words) => {
    // At most 206 of the 224 is for the words, which leaves a margin for the outline.
    const style = { size: 46, maxWidth: 206, fill: fade('#FFFFFF', '#FFE17A'), outline, outlineWidth: 12, drop: 3 }
    // The rows stand at y = 36 and 88; a third would fall at 140, below the picture's 128, so
    // words take one "/" at most.
    const lines = words.split('/').map((row, i) => letters(row, 112, 36 + i * 52, style))
    return { width: 224, height: 128, body: lines.join('') }
  }

export default {
  pnl_challenge_preview_01: [
    poster(rose[5]),
    '化妆/比赛 | Makeup/Contest | Lomba/Rias | Concurso de/maquiagem | Cuộc thi/trang điểm',
  ],
  pnl_challenge_preview_02: [poster(sky[5]), '魔镜/每周赛 | Magic/Mirror | Cermin/Ajaib | Espelho/Mágico | Gương/Thần'],
  pnl_hot_active: [title(400, 'gold'), "热门活动 | What's hot | Sedang populer | Em alta | Nổi bật"],
  pnl_class_color_eggs_10: [title(400), '试玩有礼 | Try a game | Coba game | Teste um jogo | Chơi thử'],
} satisfies LetteredSheet
