import { ink, mintRim } from '../draw/colors'
import type { Pictures } from '../draw/Picture'
import { blur, circle, clip, ellipse, fade, group, heartPath, line, path, place, radial, starPath } from '../draw/svg'
import { icon } from '../icons'
import { candy } from './candy'

/** Small things that lie on others: dots, ticks, stars, sparks, seals. */

export const spark = (x: number, y: number, size: number, color = '#fff') =>
  place(x, y, path('M0 -10Q1.6 -1.6 10 0Q1.6 1.6 0 10Q-1.6 1.6 -10 0Q-1.6 -1.6 0 -10Z', color), size)

export const blossom = (x: number, y: number, size: number, color: string) =>
  place(
    x,
    y,
    [0, 90, 180, 270].map((turn) => ellipse(0, -7, 4.6, 7, color, `transform="rotate(${turn})"`)).join('') +
      circle(0, 0, 2.8, '#FFD75A'),
    size,
  )

/** As things have it that lie in front. */
export const outlinedBlossom = (...[x, y, size, color]: Parameters<typeof blossom>) =>
  group(`stroke="${ink}" stroke-width="${5.6 / size}"`, blossom(x, y, size, color)) + blossom(x, y, size, color)

/** A star of a quality row; `on` is gold, else a lilac shadow. */
export const star = (x: number, y: number, size: number, on: boolean) =>
  path(
    starPath(x, y + size * 0.03, size / 2, 0.54),
    on ? fade('#FFF0A0', '#FFB02B') : '#D9C8EA',
    `stroke="${on ? '#9A4B0A' : '#A78CC9'}" stroke-width="${Math.max(1.6, size * 0.1)}" stroke-linejoin="round"`,
  )

/** Says that something waits there. */
const redDot = (size: number) => {
  const r = size / 2
  return (
    circle(r, r + 1.5, r, ink, 'opacity=".35"') +
    circle(r, r, r, '#fff') +
    circle(r, r, r - 3, fade('#FF7A8C', '#EF2446')) +
    ellipse(r - 2, r * 0.62, r * 0.34, r * 0.2, '#fff', 'opacity=".8"')
  )
}

export const tickBadge = (size: number) => {
  const r = size / 2
  return (
    circle(r, r, r, mintRim) +
    circle(r, r - r * 0.05, r * 0.84, fade('#8DF0D2', '#1DB892')) +
    icon('tick', r, r * 0.95, size * 0.55)
  )
}

/** Wedges of light round 0,0, fading to the edge. */
export function rays(radius: number, count: number, color: string, opacity: number): string {
  const point = (angle: number) => `${(radius * Math.cos(angle)).toFixed(1)} ${(radius * Math.sin(angle)).toFixed(1)}`
  const wedges = Array.from({ length: count }, (_, i) => {
    const start = (i * 2 * Math.PI) / count + 0.13
    return `M0 0L${point(start)}L${point(start + Math.PI / count)}Z`
  })
  const light = radial([
    [0, color, opacity],
    [0.55, color, opacity * 0.7],
    [1, color, 0],
  ])
  return group(`clip-path="${clip(circle(0, 0, radius, '#000'))}"`, path(wedges.join(''), light))
}

/** Rays whose edges are blurred: small pictures of them are shown large, and sharp edges would wave there. */
export const softRays = (...light: Parameters<typeof rays>): string =>
  group(`filter="${blur(light[0] / 110)}"`, rays(...light))

/** Gold rosette with two tails; the score stands on it. */
export function seal(): string {
  const petals = Array.from({ length: 16 }, (_, i) => {
    const at = (angle: number, r: number) => `${(r * Math.cos(angle)).toFixed(1)} ${(r * Math.sin(angle)).toFixed(1)}`
    const start = (i * Math.PI) / 8
    return `${i ? '' : `M${at(start, 72)}`}Q${at(start + Math.PI / 16, 90)} ${at(start + Math.PI / 8, 72)}`
  }).join('')
  const tail = fade('#F4558F', '#C22A69')
  return (
    group(
      'stroke="#8A1A54" stroke-width="4" stroke-linejoin="round"',
      path('M-44 40L-58 118L-34 104L-16 122L-4 50Z', tail),
      path('M44 40L58 118L34 104L16 122L4 50Z', tail),
    ) +
    path(`${petals}Z`, '#7A3A08', 'transform="translate(0 5)" opacity=".35"') +
    path(`${petals}Z`, fade('#FFE68C', '#FFA726'), 'stroke="#9A4B0A" stroke-width="4.5" stroke-linejoin="round"') +
    circle(0, 0, 61, fade('#FF9BC0', '#E8457F'), 'stroke="#FFF3C4" stroke-width="5"') +
    circle(0, 0, 64.5, 'none', 'stroke="#C9720F" stroke-width="2"') +
    line('M-46 -22Q-36 -46 -10 -51', '#fff', 6, 'stroke-linecap="round" opacity=".8"')
  )
}

/** Flower whose petals pale one after the other: a waiting sign that is turned in steps. */
function spinner(): string {
  const petal = 'M0 -17C-13 -28 -12 -48 0 -54C12 -48 13 -28 0 -17Z'
  const petals = Array.from({ length: 8 }, (_, i) =>
    path(
      petal,
      fade('#FFC6DC', '#F4558F'),
      `stroke="#fff" stroke-width="3.5" opacity="${(1 - i * 0.115).toFixed(2)}" transform="rotate(${-i * 45})"`,
    ),
  )
  return petals.join('') + circle(0, 0, 11, fade('#FFF0A0', '#FFB02B'), 'stroke="#fff" stroke-width="3.5"')
}

/** Winged heart on top of ribbons, where the player gains something. */
export function crest(): string {
  const rim = 'stroke="#6C4AAE" stroke-width="3.4" stroke-linejoin="round"'
  const wing =
    path('M8 6C26 -30 66 -38 74 -20C78 -4 44 12 8 12Z', fade('#FFFFFF', '#BFEBFF'), rim) +
    path('M8 12C36 10 58 16 56 27C50 38 24 28 8 18Z', fade('#FFFFFF', '#E2CFFF'), rim) +
    line('M16 6C32 -10 48 -19 62 -20M18 15C32 16 42 20 48 24', '#A9D5F5', 2.4, 'stroke-linecap="round"')
  return (
    wing +
    group('transform="scale(-1 1)"', wing) +
    path(heartPath(0, 4, 21), fade('#FFB3CF', '#EC4584'), 'stroke="#8A1A54" stroke-width="4"') +
    line('M-13 2Q-13 -4 -7.5 -5', '#fff', 3.6, 'stroke-linecap="round" opacity=".9"')
  )
}

export function marks(): Pictures {
  const warm = radial([
    [0, '#FFF3BF'],
    [0.55, '#FFE7F0', 0.9],
    [1, '#FFE3EF', 0],
  ])
  const halo = circle(130, 130, 128, warm) + place(130, 130, softRays(122, 12, '#FFD36B', 0.55))
  return {
    dot: { width: 26, height: 26, air: 3, body: redDot(26) },
    tick: { width: 38, height: 38, air: 1, body: tickBadge(38) },
    'film-badge': { width: 54, height: 42, air: 8, body: candy(54, 42, 16, 'advert') + icon('film', 27, 19.5, 34) },
    'star-on': { width: 36, height: 36, air: 1, body: star(18, 18, 33, true) },
    'star-off': { width: 36, height: 36, air: 1, body: star(18, 18, 33, false) },
    spark: { width: 40, height: 40, body: spark(20, 20, 2) },
    blossom: { width: 40, height: 40, body: blossom(20, 20, 1.3, '#FFB6D1') },
    // Light is soft, and would weigh much.
    rays: { width: 260, height: 260, finer: 0.5, body: place(130, 130, softRays(128, 12, '#FFD36B', 0.75)) },
    halo: { width: 260, height: 260, finer: 0.75, body: halo },
    /** For the cards of the first screen, no larger than there. */
    'halo-150': { width: 150, height: 150, finer: 0.6, body: place(0, 0, halo, 150 / 260) },
    /** Round a thing that wants to be tapped. */
    ring: {
      width: 150,
      height: 150,
      body:
        circle(75, 75, 60, 'none', 'stroke="#fff" stroke-width="4" opacity=".9"') +
        [0, 1, 2, 3, 4, 5].map((i) => place(75, 75, spark(60, 0, i % 2 ? 0.9 : 1.4, '#FFF0A0'), 1, i * 60)).join(''),
    },
    seal: { width: 172, height: 214, air: 2, body: place(86, 88, seal()) },
    spinner: { width: 120, height: 120, body: place(60, 60, spinner()) },
    crest: { width: 160, height: 68, body: place(80, 32.5, crest()) },
  }
}
