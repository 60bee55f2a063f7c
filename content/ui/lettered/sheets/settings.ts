/*
 * Draws both states of a switch with one function, which picks colours and places by the state.
 */
import { grey, mint, mintRim, rose } from '../../draw/colors'
import { letters } from '../../draw/letters'
import { box, circle, fade, heartPath, path } from '../../draw/svg'
import type { Lettering } from '../art'
import type { LetteredSheet } from '../LetteredSheet'

/** A switch with its knob at one end and its word at the other. */
const toggle =
  (isOn: boolean): Lettering =>
  (words) => {
    // The rim also outlines the word and the knob, so one choice here colours the whole switch.
    const [rim, ground] = isOn ? [mintRim, fade(mint[4], mint[2])] : [grey[5], fade(grey[3], grey[1])]
    // The places mirror each other about the middle at 64, as do those of the word, 43 and 85.
    const knob = isOn ? 100 : 28
    // The ground must come first, under knob and word. Its inset of 1.5 keeps the stroke of 3
    // inside the picture.
    const body =
      box(1.5, 1.5, 125, 53, 27, ground, `stroke="${rim}" stroke-width="3"`) +
      circle(knob, 28, 22, '#FFFFFF', `stroke="${rim}" stroke-width="3"`) +
      path(heartPath(knob, 28, 11), isOn ? rose[3] : grey[2]) +
      letters(words, isOn ? 43 : 85, 28, { size: 22, maxWidth: 58, outline: rim })
    return { width: 128, height: 56, body }
  }

export default {
  pnl_common_03: [toggle(false), '关 | OFF | MATI | NÃO | TẮT'],
  pnl_common_04: [toggle(true), '开 | ON | AKTIF | SIM | BẬT'],
} satisfies LetteredSheet
