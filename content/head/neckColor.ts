/** How much warmer than her body its neck is, where the head runs into it. */
const NECK = [0.988, 0.9, 0.9]
/** The colour of head and neck where one runs into the other, from that of her skin. */
export const neckColor = (base: string) =>
  '#' +
  NECK.map((share, i) => Math.round(parseInt(base.slice(1 + 2 * i, 3 + 2 * i), 16) * share))
    .map((part) => part.toString(16).padStart(2, '0'))
    .join('')
