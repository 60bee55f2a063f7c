import { seeded } from '../kit'
import type { Tile } from '../kit'
import { blossom, blur, gradient, heartShape, many, radial, wreath } from './svg'

/** Pictures of the inside of houses. */

export const white: Tile = { width: 16, height: 16, svg: '<rect width="16" height="16" fill="#fff"/>' }

/** A soft halo on black: it is added to what lies behind. */
export const halo: Tile = {
  width: 128,
  height: 128,
  svg: `<defs>${radial('halo', [
    [0, '#fff'],
    [0.25, '#8c8c8c'],
    [0.6, '#242424'],
    [1, '#000'],
  ])}</defs><rect width="128" height="128" fill="url(#halo)"/>`,
}

/** Boards run away from the viewer, each a little different. */
export function planks(
  width: number,
  height: number,
  boards: number,
  tones = ['#FFE0BE', '#FBD5AF', '#FFE6C9', '#F7CDA8', '#FDDABA'],
): Tile {
  const random = seeded(5)
  const board = width / boards
  let svg = `<rect width="${width}" height="${height}" fill="#F3D0BE"/>`
  for (let i = 0; i < boards; i++) {
    const x = i * board
    for (let y = -random(0, height * 0.3); y < height;) {
      const length = random(height * 0.22, height * 0.4)
      svg += `<rect x="${x}" y="${y}" width="${board}" height="${length}" fill="${tones[Math.floor(random(0, tones.length))]}"/>`
      svg += many(4, () => {
        const grain = x + random(0.15, 0.85) * board
        const [a, b, c] = [random(-5, 5), random(-5, 5), random(-3, 3)]
        const path = `M${grain} ${y + 4}C${grain + a} ${y + length * 0.3} ${grain + b} ${y + length * 0.7} ${grain + c} ${y + length - 4}`
        return `<path d="${path}" stroke="#DDA27F" stroke-opacity=".22" stroke-width="${random(1, 2.4)}" fill="none"/>`
      })
      svg += `<path d="M${x + 1.2} ${y}V${y + length - 2}" stroke="#FFF3EA" stroke-opacity=".75" stroke-width="1.6"/>`
      svg += `<path d="M${x + board} ${y}V${y + length}H${x}" stroke="#CF9276" stroke-opacity=".6" stroke-width="1.8" fill="none"/>`
      y += length
    }
  }
  return { width, height, svg }
}

const sprig = (x: number, y: number, size: number, petals: string, stem: string) =>
  `<g transform="translate(${x} ${y}) scale(${size})" fill="none" stroke="${stem}" stroke-width=".14" stroke-linecap="round">` +
  `<path d="M0 1.6C.1.8-.1.4 0 0M0 1C.4.9.7.6.8.3M0 1.3C-.4 1.2-.7.9-.8.6"/></g>${blossom(x, y - size * 0.2, size * 0.55, petals)}`

/** Soft stripes with sprigs above white panels that reach up to `rail`, a share of the height. */
export function wallpaper(
  width: number,
  height: number,
  { stripes = 16, rail = 0.24, tones = ['#F3E6FD', '#EBDBFA'], petals = '#FFC4DA', stem = '#9FDCC4' } = {},
): Tile {
  const stripe = width / stripes
  const top = height * (1 - rail)
  const shade = gradient('wallShade', [
    [0, '#D9C6F6', 0.55],
    [0.45, '#FFFFFF', 0],
    [1, '#FFDCEB', 0.6],
  ])
  const panel = gradient('wallPanel', [
    [0, '#FFFDFF'],
    [1, '#F6ECF8'],
  ])
  let svg = `<defs>${shade}${panel}</defs>`
  for (let i = 0; i < stripes; i++) {
    svg += `<rect x="${i * stripe}" width="${stripe + 1}" height="${height}" fill="${tones[i % 2]}"/>`
    svg += `<path d="M${i * stripe + 1} 0V${height}" stroke="#fff" stroke-opacity=".8" stroke-width="1.4"/>`
    if (i % 2 === 0) continue
    for (let y = (i >> 1) % 2 ? 20 : 75; y < top - 20; y += 110)
      svg += sprig(i * stripe + stripe / 2, y, 16, petals, stem)
  }
  svg += `<rect width="${width}" height="${top}" fill="url(#wallShade)"/>`
  svg += `<rect y="${top}" width="${width}" height="${height - top}" fill="url(#wallPanel)"/>`
  svg += many(5, (i) => {
    const [x, w, h] = [(i * width) / 5 + 12, width / 5 - 24, height * rail - 76]
    return (
      `<rect x="${x}" y="${top + 26}" width="${w}" height="${h}" rx="16" fill="#FBF4FC" stroke="#D9C3E6" stroke-width="5"/>` +
      `<rect x="${x + 3}" y="${top + 30}" width="${w}" height="${h}" rx="16" fill="none" stroke="#fff" stroke-width="3"/>`
    )
  })
  return { width, height, svg }
}

interface RugTones {
  base?: string
  inner?: string
  trim?: string
  rose?: string
}

/** Round carpet: scalloped lace, a ring of blossoms, a calm middle to stand on. */
export function rug(size: number, tones: RugTones = {}): Tile {
  const { base = '#DCCBFA', inner = '#E9DDFE', trim = '#F7F0FB', rose = '#FFB3CF' } = tones
  const c = size / 2
  const center: [number, number] = [c, c]
  const vine = (x: number, y: number, angle: number) =>
    `<path transform="rotate(${angle + 90} ${x} ${y})" d="M${x - 50} ${y + 4}q25 -22 50 -4q25 18 50 0" stroke="#9FDCC4" stroke-width="5" fill="none"/>`
  const svg = [
    `<rect width="${size}" height="${size}" fill="${trim}"/>`,
    wreath(36, center, c * 0.925, (x, y) => `<circle cx="${x}" cy="${y}" r="${c * 0.022}" fill="${base}"/>`),
    `<circle cx="${c}" cy="${c}" r="${c * 0.86}" fill="${base}"/>`,
    `<circle cx="${c}" cy="${c}" r="${c * 0.81}" fill="none" stroke="#fff" stroke-width="4" stroke-dasharray="10 9" stroke-linecap="round"/>`,
    `<circle cx="${c}" cy="${c}" r="${c * 0.58}" fill="${inner}" stroke="#fff" stroke-width="6"/>`,
    wreath(12, center, c * 0.7, vine),
    wreath(12, center, c * 0.7, (x, y, _, i) => blossom(x, y, i % 2 ? 17 : 22, i % 2 ? '#fff' : rose)),
    wreath(
      8,
      center,
      c * 0.47,
      (x, y, a) => `<g transform="rotate(${a + 90} ${x} ${y})">${heartShape(x, y, c * 0.035, '#FFD3E4')}</g>`,
    ),
  ]
  return { width: size, height: size, svg: svg.join('') }
}

export const mirror: Tile = {
  width: 192,
  height: 256,
  svg:
    `<defs>${gradient('mirror', [
      [0, '#CFE6FF'],
      [0.55, '#EFE4FF'],
      [1, '#FFE2EC'],
    ])}</defs><rect width="192" height="256" fill="url(#mirror)"/>` +
    '<path d="M20 256L150 0H196L66 256Z" fill="#fff" opacity=".45"/><path d="M0 200L100 0H118L0 236Z" fill="#fff" opacity=".35"/>',
}

/** What an arched window throws on the floor, on black: it is added, warm by day and blue at night. */
export const windowLight: Tile = {
  width: 160,
  height: 190,
  scale: 2,
  svg:
    `<defs>${blur('windowLight', 2.6)}</defs><rect width="160" height="190" fill="#000"/><g filter="url(#windowLight)" fill="#fff">` +
    '<path d="M12 178V76C12 40 28 24 42 17V178Z"/><path d="M48 178V16Q80 2 112 16V178Z"/><path d="M118 178V17C132 24 148 40 148 76V178Z"/>' +
    '<path d="M12 124H42M118 124H148M12 72H42M118 72H148" stroke="#000" stroke-width="5"/></g>',
}

/** One scallop of lace, hanging down; the empty parts are holes. */
export const lace: Tile = {
  width: 96,
  height: 96,
  svg:
    '<path fill="#FFF9FD" fill-rule="evenodd" d="M0 0H96V46C96 78 74 94 48 94S0 78 0 46ZM48 30a13 13 0 1 0 .1 0ZM14 38a8 8 0 1 0 .1 0ZM82 38a8 8 0 1 0 .1 0ZM48 68a7 7 0 1 0 .1 0Z"/>' +
    '<path d="M0 8H96" stroke="#F3C6DC" stroke-width="6"/>',
}
