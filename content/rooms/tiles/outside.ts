import { seeded } from '../kit'
import type { Tile } from '../kit'
import { blossom, blur, gradient, many, radial } from './svg'

/** Pictures of the open air. */

const cloud = (x: number, y: number, size: number, alpha = 0.95) =>
  `<g transform="translate(${x} ${y}) scale(${size})" opacity="${alpha}">` +
  '<g fill="#DCE4FF"><circle cx="-38" cy="6" r="24"/><circle cx="0" cy="-2" r="36"/><circle cx="40" cy="6" r="26"/><rect x="-38" y="4" width="78" height="27"/></g>' +
  '<g fill="#fff"><circle cx="-38" cy="0" r="22"/><circle cx="-2" cy="-10" r="34"/><circle cx="38" cy="0" r="24"/><rect x="-38" y="-4" width="76" height="26"/></g></g>'

/** Afternoon sky of a friendly day. */
export function daySky(width: number, height: number): Tile {
  const sky = gradient('daySky', [
    [0, '#5FB4FF'],
    [0.4, '#6CB9FA'],
    [0.62, '#98D2FF'],
    [0.85, '#DDF0FF'],
  ])
  const sun = radial('daySun', [
    [0, '#FFFFFF', 0.95],
    [0.25, '#FFFFFF', 0.45],
    [1, '#FFFFFF', 0],
  ])
  // The two first are seen from the main view, and keep clear of the window's frame, which is as white.
  const clouds = [
    [0.33, 0.44, 0.75],
    [0.7, 0.49, 0.6],
    [0.14, 0.26, 0.75, 0.85],
    [0.92, 0.58, 0.8],
    [0.42, 0.2, 0.6, 0.7],
  ]
  const svg =
    `<defs>${sky}${sun}</defs><rect width="${width}" height="${height}" fill="url(#daySky)"/>` +
    `<circle cx="${width * 0.3}" cy="${height * 0.36}" r="${width * 0.2}" fill="url(#daySun)"/>` +
    clouds.map(([x, y, size, alpha]) => cloud(x * width, y * height, (size * width) / 900, alpha)).join('')
  return { width, height, svg }
}

/** Moon and stars on black: they are added at night. */
export const stars: Tile = {
  width: 256,
  height: 256,
  scale: 2.42,
  svg: (() => {
    const random = seeded(4)
    return (
      '<rect width="256" height="256" fill="#000"/><circle cx="94" cy="110" r="12" fill="#FFF1C0"/><circle cx="88.5" cy="106.5" r="10.6" fill="#000"/>' +
      many(110, (i) => {
        const [x, y] = [random(0, 256), random(0, 225)]
        const size = i % 9 ? random(0.35, 1) : 1.7
        return `<path transform="translate(${x} ${y}) scale(${size})" d="M0-1.6Q.2-.2 1.6 0 .2.2 0 1.6-.2.2-1.6 0-.2-.2 0-1.6Z" fill="#fff" opacity="${random(0.45, 1)}"/>`
      })
    )
  })(),
}

/** The world in which dolls arrive: seen from inside a ball, so its left and right edges meet. */
export function dreamSky(width: number, height: number): Tile {
  const random = seeded(21)
  const sky = gradient('dreamSky', [
    [0, '#6C5CE0'],
    [0.28, '#A585F5'],
    [0.48, '#F3A9DD'],
    [0.58, '#FFD9D2'],
    [0.7, '#F6B7E3'],
    [1, '#8E78F0'],
  ])
  const wave = (y: number, size: number, color: string, alpha: number) =>
    many(14, (i) => {
      const x = ((i + random(-0.3, 0.3)) / 14) * width
      const r = size * random(0.7, 1.3)
      // What leaves on one side comes in on the other.
      return [x - width, x, x + width]
        .filter((at) => at > -r && at < width + r)
        .map(
          (at) =>
            `<circle cx="${at}" cy="${y + random(-0.2, 0.2) * size}" r="${r}" fill="${color}" opacity="${alpha}"/>`,
        )
        .join('')
    })
  const svg = [
    `<defs>${sky}${blur('dreamSoft', 5, [width, height])}</defs><rect width="${width}" height="${height}" fill="url(#dreamSky)"/>`,
    `<g filter="url(#dreamSoft)">${wave(height * 0.64, height * 0.07, '#FFFFFF', 0.55)}${wave(height * 0.7, height * 0.09, '#FFE3F3', 0.9)}${wave(height * 0.78, height * 0.12, '#E6D4FF', 0.95)}${wave(height * 0.9, height * 0.16, '#CDB8FF', 1)}</g>`,
    many(150, (i) => {
      const size = i % 8 ? random(0.8, 2) : 4
      const [x, y] = [random(8, width - 8), random(0, height * 0.55)]
      return `<path transform="translate(${x} ${y}) scale(${size})" d="M0-1.6Q.2-.2 1.6 0 .2.2 0 1.6-.2.2-1.6 0-.2-.2 0-1.6Z" fill="#fff" opacity="${random(0.5, 1)}"/>`
    }),
  ]
  return { width, height, svg: svg.join('') }
}

export function meadow(width: number, height: number): Tile {
  const random = seeded(9)
  const greens = ['#8FD8A6', '#BCEDB4', '#7FCFA0', '#CDF3BE']
  const petals = ['#FFFFFF', '#FFC4DA', '#FFE48A', '#E2CBFF']
  const patch = (i: number) =>
    `<circle cx="${random(0, width)}" cy="${random(0, height)}" r="${random(20, 60)}" fill="${greens[i % 4]}"/>`
  const blade = (i: number) => {
    const [x, y] = [random(0, width), random(0, height)]
    const path = `M${x} ${y}q${random(-1, 1)} ${-random(2, 4)} ${random(-3, 3)} ${-random(5, 9)}`
    return `<path d="${path}" stroke="${greens[i % 4]}" stroke-width="${random(0.8, 1.7)}"/>`
  }
  const flower = (i: number) =>
    blossom(random(0, width), random(0, height), random(2.6, 5), petals[i % 4], i % 4 === 2 ? '#F7A23C' : '#FFD75A')
  const svg = [
    `<rect width="${width}" height="${height}" fill="#A6E3B0"/><defs>${blur('meadow', 14)}</defs>`,
    `<g filter="url(#meadow)" opacity=".7">${many(60, patch)}</g>`,
    `<g stroke-opacity=".6" stroke-linecap="round" fill="none">${many(5200, blade)}</g>${many(130, flower)}`,
  ]
  return { width, height, svg: svg.join('') }
}

export const water: Tile = {
  width: 512,
  height: 384,
  svg: (() => {
    const random = seeded(6)
    const surface = radial('water', [
      [0, '#F3F0FF'],
      [0.45, '#BCE6FA'],
      [0.8, '#7FD6E4'],
      [1, '#4FBFC9'],
    ])
    const ripple = () =>
      `<ellipse cx="${random(20, 492)}" cy="${random(20, 364)}" rx="${random(12, 50)}" ry="${random(0.8, 2.4)}" fill="#fff" opacity="${random(0.25, 0.8)}"/>`
    return (
      `<defs>${surface}${blur('ripple', 2)}</defs><rect width="512" height="384" fill="url(#water)"/>` +
      `<g filter="url(#ripple)">${many(70, ripple)}<ellipse cx="256" cy="120" rx="70" ry="95" fill="#FFF6D8" opacity=".55"/></g>`
    )
  })(),
}

/** Painted clouds over a sunrise, seen from inside a ball: left and right edge meet. */
export function cloudySky(width: number, height: number): Tile {
  const random = seeded(17)
  const sky = gradient('cloudySky', [
    [0, '#8CC8FF'],
    [0.3, '#A9D6FF'],
    [0.5, '#D9DDFF'],
    [0.62, '#FFDDE9'],
    [0.72, '#FFEFD6'],
    [1, '#FFE6EE'],
  ])
  const bank = (y: number, size: number, color: string, count: number) =>
    many(count, (i) => {
      const x = ((i + random(-0.3, 0.3)) / count) * width
      const r = size * random(0.6, 1.25)
      const at = y + random(-0.25, 0.25) * size
      return [x - width, x, x + width]
        .filter((place) => place > -r && place < width + r)
        .map((place) => `<ellipse cx="${place}" cy="${at}" rx="${r}" ry="${r * 0.72}" fill="${color}"/>`)
        .join('')
    })
  const puffs = (x: number, y: number, size: number) =>
    [x - width, x, x + width]
      .filter((at) => at > -60 * size && at < width + 60 * size)
      .map((at) => cloud(at, y, size))
      .join('')
  const svg = [
    `<defs>${sky}${blur('cloudySoft', 4, [width, height])}</defs><rect width="${width}" height="${height}" fill="url(#cloudySky)"/>`,
    puffs(width * 0.16, height * 0.44, 1.7),
    puffs(width * 0.52, height * 0.22, 1.3),
    puffs(width * 0.72, height * 0.5, 1.4),
    puffs(width * 0.42, height * 0.57, 0.9),
    `<g filter="url(#cloudySoft)">${bank(height * 0.72, height * 0.05, '#FFFFFF', 18)}${bank(height * 0.77, height * 0.06, '#FFF0F6', 16)}<rect x="-20" y="${height * 0.78}" width="${width + 40}" height="${height * 0.3}" fill="#FFF0F6"/></g>`,
  ]
  return { width, height, svg: svg.join('') }
}

/** Blades with nothing between them. Their feet are pointed: cut off, they would show where the card ends. */
export const grass: Tile = {
  width: 160,
  height: 128,
  svg: (() => {
    const random = seeded(8)
    const tones = ['#79D6A0', '#94E2AC', '#B6F0B4', '#63CB97']
    return many(26, (i) => {
      const x = 16 + (i / 25) * 128
      const tip = 80 + (x - 80) * random(0.9, 1.12)
      const top = random(6, 64)
      const half = random(7, 11)
      const bend = (x + tip) / 2 + random(-6, 6)
      const foot = 127 - ((i * 7) % 12)
      const low = foot - (foot - top) * 0.35
      return `<path d="M${x} ${foot}Q${bend - half} ${low} ${tip} ${top}Q${bend + half} ${low} ${x} ${foot}Z" fill="${tones[i % 4]}"/>`
    })
  })(),
}
