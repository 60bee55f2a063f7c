import { GUESTS } from '../../doll/guests/cast'
import { handPicture, sleevePicture } from '../../tables/nailArt'
import { lilac, rose } from '../draw/colors'
import { blur, box, circle, dashesRound, fade, heartPath, path, place, radial } from '../draw/svg'
import { hand } from '../nails/hand'
import { many } from '../nails/nail'
import { sleeve } from '../nails/sleeve'
import type { Singles } from './Single'

/** The round cushion of velvet on which the hand rests, on a mat of lace. */
function cushion(): string {
  const round = (body: string) => many(44, (i) => place(0, 0, body, 1, (i * 360) / 44))
  const velvet = radial([[0, '#E9DEFF'], [0.7, '#CDB6FF'], [1, '#A684F2']], 0.46, 0.42, 0.58) // prettier-ignore
  return (
    circle(0, 10, 350, rose[4], `opacity=".25" filter="${blur(10)}"`) +
    round(circle(0, -330, 25, '#FFFFFF')) +
    circle(0, 0, 332, '#FFFFFF') +
    round(circle(0, -337, 5, rose[2]) + place(0, 0, circle(0, -320, 3, rose[1]), 1, 4.1)) +
    circle(4, 10, 302, lilac[4], `opacity=".4" filter="${blur(7)}"`) +
    circle(0, 0, 302, velvet, `stroke="${lilac[3]}" stroke-width="3"`) +
    circle(0, 0, 284, 'none', `stroke="#FFFFFF" stroke-width="3" ${dashesRound(284, 284, 12, 10)} opacity=".8"`)
  )
}

const table =
  box(0, 0, 768, 1252, 0, fade('#FFC9DF', '#FFE3EA')) +
  many(12, (i) => box(i * 64 + 16, 0, 32, 1252, 0, '#FFFFFF', 'opacity=".25"')) +
  many(120, (i) =>
    path(heartPath((i % 12) * 64 + 32, Math.floor(i / 12) * 128 + (i % 2) * 64 + 30, 7), rose[2], 'opacity=".55"'),
  ) +
  place(384, 620, cushion())

/** The large pictures of the nail shop. */
export default {
  ...Object.fromEntries(GUESTS.map(({ skin }) => [handPicture(skin), hand(skin)])),
  ...Object.fromEntries(GUESTS.map((guest) => [sleevePicture(guest.id), sleeve(guest)])),
  'res/ui/bg/manicure_bg.jpg': { width: 768, height: 1252, scale: 1.1, body: table },
} satisfies Singles
