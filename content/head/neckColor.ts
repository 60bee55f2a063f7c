/** How much warmer than her body its neck is, where the head runs into it; a little less, for bodies shine and heads hardly do. */
const NECK = [0.995, 0.912, 0.912]

/** The colour of a head where it runs into the neck, from that of her skin. */
export const neckColor = (base: string) =>
  '#' +
  NECK.map((share, i) => Math.round(parseInt(base.slice(1 + 2 * i, 3 + 2 * i), 16) * share))
    .map((part) => part.toString(16).padStart(2, '0'))
    .join('')
