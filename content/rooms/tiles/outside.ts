import { seeded } from '../kit'
import type { Tile } from '../kit'
import { blossom, blur, gradient, many, radial, stops } from './svg'

/** Pictures of the open air. */

const cloud = (x: number, y: number, size: number, alpha = 0.95) =>
  `<g transform="translate(${x} ${y}) scale(${size})" opacity="${alpha}">` +
  '<g fill="#DCE4FF"><circle cx="-38" cy="6" r="24"/><circle cx="0" cy="-2" r="36"/><circle cx="40" cy="6" r="26"/><rect x="-38" y="4" width="78" height="27"/></g>' +
  '<g fill="#fff"><circle cx="-38" cy="0" r="22"/><circle cx="-2" cy="-10" r="34"/><circle cx="38" cy="0" r="24"/><rect x="-38" y="-4" width="76" height="26"/></g></g>'

const puff = (fill: string, circles: [x: number, y: number, r: number][]) =>
  `<g fill="${fill}">${circles.map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}"/>`).join('')}</g>`

const fairCloud: Tile = {
  width: 240,
  height: 128,
  svg:
    `<defs>${gradient('fairCloud', [
      [0.55, '#FFFFFF'],
      [1, '#DCE6FF'],
    ])}</defs>` +
    '<path fill="url(#fairCloud)" d="M40 122a30 30 0 0 1-6-59A34 34 0 0 1 74 34 50 50 0 0 1 164 32 33 33 0 0 1 204 66a29 29 0 0 1-2 56Z"/>',
}

/** Crown of a tree in bloom, in white: each tree has a colour of its own. */
export const treetop: Tile = {
  width: 300,
  height: 250,
  svg: (() => {
    const random = seeded(12)
    // From the shade below to the light above.
    const clouds: [x: number, y: number, r: number][] = [
      [60, 158, 50],
      [240, 160, 50],
      [106, 186, 50],
      [192, 188, 52],
      [98, 96, 56],
      [204, 98, 54],
      [150, 66, 58],
      [150, 140, 62],
    ]
    const petals = many(46, (i) => {
      const [x, y, r] = clouds[i % clouds.length]
      const [a, far] = [random(0, 6.28), r * random(0.1, 0.8)]
      const tone = i % 4 ? '#FFFFFF' : '#F3CBE0'
      return blossom(x + Math.cos(a) * far, y + Math.sin(a) * far, random(4, 7), tone, '#FFF0C8')
    })
    return [
      `<defs><radialGradient id="treetop" cx=".4" cy=".32" r=".68">${stops([
        [0, '#FFFFFF'],
        [0.4, '#FBEAF3'],
        [1, '#E9C0D9'],
      ])}</radialGradient></defs>`,
      puff('url(#treetop)', clouds),
      petals,
    ].join('')
  })(),
}

/** A slim castle between bushes, which hide where it ends. */
const farCastle: Tile = {
  width: 210,
  height: 330,
  svg: (() => {
    const shade = (id: string, light: string, deep: string) =>
      gradient(
        id,
        [
          [0.2, light],
          [1, deep],
        ],
        1,
        0,
      )
    const tower = (x: number, half: number, top: number, roof: number) =>
      `<path fill="url(#castleWall)" d="M${x - half} 330V${top}H${x + half}V330Z"/>` +
      `<path fill="#CDBBEA" opacity=".7" d="M${x - half} ${top}h${half * 2}v7h${-half * 2}Z"/>` +
      `<path fill="url(#castleRoof)" d="M${x - half - 6} ${top + 2}Q${x - half * 0.35} ${top - roof * 0.45} ${x} ${top - roof}Q${x + half * 0.35} ${top - roof * 0.45} ${x + half + 6} ${top + 2}Q${x} ${top + 10} ${x - half - 6} ${top + 2}Z"/>` +
      `<path fill="#fff" opacity=".35" d="M${x - half * 0.7} ${top - 3}Q${x - half * 0.25} ${top - roof * 0.4} ${x - 1} ${top - roof * 0.8}L${x - half * 0.2} ${top - 2}Z"/>` +
      `<circle cx="${x}" cy="${top - roof}" r="3.4" fill="#FFD978"/>`
    const window = (x: number, y: number, size = 1) =>
      `<g transform="translate(${x} ${y}) scale(${size})"><path fill="#FFFFFF" d="M-9 13V-3a9 9 0 0 1 18 0V13Z"/><path fill="#FF9CC4" d="M-6 11V-3a6 6 0 0 1 12 0V11Z"/><path stroke="#FFE1EE" stroke-width="1.6" d="M0-9V11M-6 1H6"/></g>`
    const flag = (x: number, y: number) =>
      `<path stroke="#B79CE8" stroke-width="2" d="M${x} ${y}v-22"/><path fill="#FF8FB8" d="M${x} ${y - 22}q9-4 20 3-8 5-20 7Z"/>`
    const stones = [
      [84, 236],
      [118, 252],
      [52, 250],
      [158, 214],
      [96, 172],
      [118, 150],
      [44, 206],
      [166, 262],
    ].map(([x, y]) => `<path stroke="#DCCBEF" stroke-width="3" stroke-linecap="round" d="M${x} ${y}h9m-4 6h8"/>`)
    return [
      `<defs>${shade('castleWall', '#FFFAFF', '#E2D3F4')}${shade('castleRoof', '#BBA2F4', '#8E74D8')}</defs>`,
      flag(105, 26),
      tower(105, 27, 116, 90),
      tower(46, 20, 174, 68),
      tower(160, 22, 150, 78),
      '<path fill="url(#castleWall)" d="M30 330V224h10v-10h14v10h14v-10h14v10h14v-10h14v10h14v-10h14v10h14v-10h14v10h12V330Z"/>',
      ...stones,
      window(105, 146, 1.1),
      window(46, 196, 0.8),
      window(161, 180, 0.9),
      window(66, 254, 0.85),
      window(146, 254, 0.85),
      '<path fill="#fff" d="M84 330V268a21 21 0 0 1 42 0V330Z"/><path fill="#B08CE6" d="M89 330V269a16 16 0 0 1 32 0V330Z"/>',
      '<ellipse cx="105" cy="334" rx="97" ry="20" fill="#86CDBB"/>',
      puff('#86CDBB', [
        [25, 319, 17],
        [185, 317, 18],
        [58, 324, 17],
        [156, 326, 17],
        [105, 334, 24],
      ]),
      puff('#A5E0CB', [
        [22, 314, 11],
        [182, 312, 12],
        [55, 320, 10],
        [153, 322, 10],
      ]),
    ].join('')
  })(),
}

/** Parts of flowers, in white: each flower has colours of its own. */
export const bloomTiles: Record<string, Tile> = {
  petals: {
    width: 128,
    height: 128,
    svg: (() => {
      const shade = radial('petals', [
        [0.2, '#DDB8D6'],
        [0.5, '#F7E9F4'],
        [0.8, '#FFFFFF'],
      ])
      const petal = (angle: number) =>
        `<g transform="rotate(${angle})"><path fill="#DCC3DC" d="M0 4C-28-8-29-56 0-60 29-56 28-8 0 4Z"/><path fill="#FFFFFF" d="M-1 4C-26-8-27-55-1-58 27-54 25-8-1 4Z"/></g>`
      const vein = (angle: number) =>
        `<path transform="rotate(${angle})" stroke="#C89ABF" stroke-opacity=".5" stroke-width="2.4" stroke-linecap="round" fill="none" d="M0-16V-38M-7-17Q-11-27-10-34M7-17Q11-27 10-34"/>`
      const round = [0, 72, 144, 216, 288]
      return `<defs>${shade}</defs><g transform="translate(64 66)">${round.map(petal).join('')}${round.map(vein).join('')}<circle r="24" fill="url(#petals)" opacity=".5"/></g>`
    })(),
  },
  pollen: {
    width: 40,
    height: 40,
    svg: '<circle cx="20" cy="20" r="17" fill="#E8C8B8"/><circle cx="20" cy="19" r="16" fill="#fff"/><g fill="#E3B9A0"><circle cx="14" cy="22" r="2"/><circle cx="21" cy="26" r="2"/><circle cx="26" cy="19" r="2"/><circle cx="19" cy="14" r="2"/></g>',
  },
  leaf: {
    width: 64,
    height: 128,
    svg:
      '<path fill="#fff" d="M32 126C2 96-4 50 32 3 68 50 62 96 32 126Z"/><path fill="#D3E2DC" d="M32 126C62 96 68 50 32 3Z"/>' +
      '<path stroke="#B5CEC4" stroke-width="3" stroke-linecap="round" fill="none" d="M32 122V26M32 96L18 80M32 74L17 57M32 96L46 80M32 74L47 57"/>',
  },
}

/** All that is cut out of pictures and stands in the land behind a window. */
export const landscapeTiles: Record<string, Tile> = {
  fairCloud,
  treetop,
  farCastle,
  ...bloomTiles,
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
  const patch = (i: number) =>
    `<circle cx="${random(0, width)}" cy="${random(0, height)}" r="${random(20, 60)}" fill="${greens[i % 4]}"/>`
  const blade = (i: number) => {
    const [x, y] = [random(0, width), random(0, height)]
    const path = `M${x} ${y}q${random(-1, 1)} ${-random(2, 4)} ${random(-3, 3)} ${-random(5, 9)}`
    return `<path d="${path}" stroke="${greens[i % 4]}" stroke-width="${random(0.8, 1.7)}"/>`
  }
  const svg = [
    `<rect width="${width}" height="${height}" fill="#A6E3B0"/><defs>${blur('meadow', 14)}</defs>`,
    `<g filter="url(#meadow)" opacity=".7">${many(60, patch)}</g>`,
    `<g stroke-opacity=".6" stroke-linecap="round" fill="none">${many(5200, blade)}</g>`,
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

/**
 * Blades that spread from a narrow foot, with nothing between them. Their feet are pointed and take the lawn's colour:
 * cut off, they would show where the card ends.
 */
export const grass: Tile = {
  width: 160,
  height: 128,
  svg: (() => {
    const random = seeded(8)
    const tones = ['#79D6A0', '#94E2AC', '#B6F0B4', '#63CB97']
    const fades = tones.map((tone, i) =>
      gradient(
        `blade${i}`,
        [
          [0.35, tone],
          [1, '#A9EBA6'],
        ],
        0,
        1,
      ),
    )
    const blades = many(26, (i) => {
      const share = i / 12.5 - 1
      const x = 80 + share * 40
      const tip = 80 + share * random(56, 72)
      const top = random(6, 50) + 34 * share * share
      const half = random(6, 9)
      const bend = x + (tip - x) * 0.35 + random(-4, 4)
      const foot = 127 - 16 * share * share - ((i * 7) % 6)
      const low = foot - (foot - top) * 0.4
      return `<path d="M${x} ${foot}Q${bend - half} ${low} ${tip} ${top}Q${bend + half} ${low} ${x} ${foot}Z" fill="url(#blade${i % 4})"/>`
    })
    return `<defs>${fades.join('')}</defs>${blades}`
  })(),
}
