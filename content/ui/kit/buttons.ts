import type { ButtonKind } from '../draw/colors'
import type { Picture, Pictures } from '../draw/Picture'
import { sticker, group, place, path, fade, line } from '../draw/svg'
import { icon, onWhite, type IconName, type Tint } from '../icons'
import { candy } from './candy'
import { spark } from './marks'

/** In rows, alone in a dialog, alone at the bottom of a screen. */
export const buttonHeights = [56, 72, 84] as const
export type ButtonHeight = (typeof buttonHeights)[number]

export const buttonRadius = (height: number) => Math.min(height / 2, 30)

/** Buttons stretch sideways only: a face that is scaled in height loses its lip and gloss. */
function wide(kind: ButtonKind, height: ButtonHeight): Picture {
  return {
    width: 112,
    height,
    air: 12,
    grid: [0, 40, 0, 40],
    body: candy(112, height, buttonRadius(height), kind),
  }
}

/** A round button with an icon. */
function round(name: IconName, size: number, kind: ButtonKind, share = 0.62): Picture {
  const sign = icon(name, size / 2, size * 0.47, size * share, kind === 'secondary' ? onWhite : {})
  return { width: size, height: size, air: 12, body: candy(size, size, size / 2, kind) + sign }
}

/** The petal plate under the icons of menus. */
function plate(size: number, kind: ButtonKind = 'secondary'): Picture {
  return { width: size, height: size, air: 12, body: candy(size, size, size * 0.36, kind) }
}

/** Icon as a cut-out sticker on a plate. */
export function menuIcon(name: IconName, size = 86, kind: ButtonKind = 'secondary', tint: Tint = {}): string {
  const art = group(`filter="${sticker(2.2, 2, 0.3)}"`, icon(name, size / 2, size * 0.43, size * 0.82, tint))
  return candy(size, size, size * 0.36, kind) + art
}

/** The great round button of the main screen, without its word. */
export function playButton(size: number, sign?: string): string {
  const heart = group(`filter="${sticker(2.4)}"`, icon('heart', 70, 54, 78))
  const arrow = path(
    'M60 40Q60 35 65 38L84 50Q88 53 84 56L65 68Q60 71 60 66Z',
    '#fff',
    'stroke="#8A1A54" stroke-width="3.4" stroke-linejoin="round"',
  )
  const body =
    candy(140, 140, 70, 'primary', false) + spark(108, 30, 1.1) + spark(120, 48, 0.6) + (sign ?? heart + arrow)
  return place(0, 0, body, size / 140)
}

export function buttons(): Pictures {
  const pictures: Pictures = {
    close: round('cross', 60, 'primary', 0.5),
    plate: plate(86),
    'plate-on': plate(86, 'primary'),
    play: { width: 140, height: 140, air: 12, body: playButton(140) },
  }
  const kinds: ButtonKind[] = ['primary', 'secondary', 'advert', 'gold', 'lilac', 'disabled']
  for (const height of buttonHeights) for (const kind of kinds) pictures[`btn-${kind}-${height}`] = wide(kind, height)
  const rounds: IconName[] = [
    'back',
    'settings',
    'question',
    'reset',
    'share',
    'swap',
    'camera',
    'plus',
    'calendar',
    'sound',
    'music',
  ]
  for (const name of rounds) pictures[`round-${name}`] = round(name, 64, 'secondary')
  pictures['add'] = round('plus', 34, 'advert', 0.53)
  pictures['arrow-left'] = arrow(true)
  pictures['arrow-right'] = arrow(false)
  return pictures
}

/** Turns a page to its side. */
export function arrow(left: boolean): Picture {
  const d = 'M26 15Q31 10 36 15L50 28Q54 32 50 36L36 49Q31 54 26 49Q22 45 26 41L35 32L26 23Q22 19 26 15Z'
  const sign = path(d, fade('#DCCBFF', '#A07CF0'), 'stroke="#6B2357" stroke-width="3" stroke-linejoin="round"')
  const shine = line('M31 18L36 22', '#fff', 2.6, 'stroke-linecap="round"')
  const face = group(left ? 'transform="translate(66 -2) scale(-1 1)"' : 'transform="translate(-2 -2)"', sign + shine)
  return { width: 64, height: 64, air: 12, body: candy(64, 64, 32, 'secondary') + face }
}
