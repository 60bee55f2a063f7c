type Stop = [at: number, color: string, alpha?: number]

export const stops = (list: Stop[]) =>
  list.map(([at, color, alpha = 1]) => `<stop offset="${at}" stop-color="${color}" stop-opacity="${alpha}"/>`).join('')

/** From above to below unless told otherwise. All tiles are one drawing in the end, so every id must be its own. */
export const gradient = (id: string, list: Stop[], x2 = 0, y2 = 1) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="${x2}" y2="${y2}">${stops(list)}</linearGradient>`

export const radial = (id: string, list: Stop[]) => `<radialGradient id="${id}">${stops(list)}</radialGradient>`

/** Large groups that leave the picture must name the picture's size, or the renderer stops. */
export const blur = (id: string, strength: number, [width, height]: [number, number] = [0, 0]) => {
  const region = width
    ? `filterUnits="userSpaceOnUse" x="-30" y="-30" width="${width + 60}" height="${height + 60}"`
    : 'x="-50%" y="-50%" width="200%" height="200%"'
  return `<filter id="${id}" ${region}><feGaussianBlur stdDeviation="${strength}"/></filter>`
}

export const many = (count: number, draw: (i: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('')

/** So many things in a ring; the angle comes in degrees. */
export const wreath = (
  count: number,
  [x, y]: [number, number],
  radius: number,
  draw: (x: number, y: number, angle: number, i: number) => string,
) =>
  many(count, (i) => {
    const a = (i / count) * 2 * Math.PI
    return draw(x + Math.cos(a) * radius, y + Math.sin(a) * radius, (a * 180) / Math.PI, i)
  })

export const blossom = (x: number, y: number, size: number, petals: string, heart = '#FFD75A') => {
  const leaf = (angle: number) => `<ellipse cy="-.58" rx=".42" ry=".5" fill="${petals}" transform="rotate(${angle})"/>`
  return `<g transform="translate(${x} ${y}) scale(${size})">${[0, 72, 144, 216, 288].map(leaf).join('')}<circle r=".3" fill="${heart}"/></g>`
}

export const heartShape = (x: number, y: number, size: number, fill: string) =>
  `<path transform="translate(${x} ${y}) scale(${size})" fill="${fill}" d="M0 .9C-1.3 0-1-.9-.45-.9-.15-.9 0-.65 0-.5 0-.65.15-.9.45-.9 1-.9 1.3 0 0 .9Z"/>`
