import { letters, measure } from '../draw/letters'
import { define, drawn, gradient, group, svgDocument, type Stop } from '../draw/svg'

/** A font of pictures for scores and counters: drawn large, used from 20 to 110 px. */
export interface NumberFont {
  /** Colours of the digits, from top to bottom. */
  fill: readonly Stop[]
  outline: string
}

const gold: NumberFont['fill'] = [
  [0, '#FFFBE0'],
  [0.5, '#FFE17A'],
  [1, '#FFAB2B'],
]
const white: NumberFont['fill'] = [
  [0, '#FFFFFF'],
  [1, '#FFF1F6'],
]

export const numberFonts: Record<string, NumberFont> = {
  num_score: { fill: gold, outline: '#8A1A54' },
  num_over: { fill: gold, outline: '#9A4B0A' },
  num_rank: { fill: white, outline: '#6B2357' },
  num_class: { fill: white, outline: '#C22A69' },
  // On paper, where a child reads each digit for itself.
  num_math: {
    fill: [
      [0, '#7E57D1'],
      [1, '#53318F'],
    ],
    outline: '#FFFFFF',
  },
  num_laji: {
    fill: [
      [0, '#FFFFFF'],
      [1, '#A6F7DE'],
    ],
    outline: '#08564F',
  },
}

const CHARACTERS = '0123456789.,:+-x/%KMB'
const SIZE = 112
const OUTLINE = 22
/** Room for the outline and its shadow round each character. */
const EDGE = OUTLINE / 2 + 5
const ROW = SIZE + 2 * EDGE
const WIDEST = 1400

/** Fills the hollows of an outline: between two digits they would be specks of light. */
const filled = define(
  'filled hollows',
  (id) =>
    `<filter id="${id}" x="-200%" y="-80%" width="500%" height="260%"><feMorphology operator="dilate" radius="21"/>` +
    '<feMorphology operator="erode" radius="21"/></filter>',
)

/** The picture and its description in text form. */
export async function drawNumberFont(name: string, { fill, outline }: NumberFont) {
  const cells: string[] = []
  let drawing = ''
  let x = 0
  let y = 0
  for (const character of CHARACTERS) {
    const width = measure(character, SIZE)
    const cell = Math.ceil(width + 2 * EDGE)
    if (x + cell > WIDEST) {
      x = 0
      y += ROW
    }
    const style = { size: SIZE, fill: gradient(fill), outline, outlineWidth: OUTLINE, drop: 4 }
    const middle = [x + EDGE + width / 2, y + ROW / 2] as const
    if (/\d/.test(character))
      drawing += group(`filter="${filled}"`, letters(character, ...middle, { ...style, fill: outline }))
    drawing += letters(character, ...middle, style)
    // A neighbour's outline may touch this digit but never cover its colour.
    const advance = Math.round(width + OUTLINE * 0.45)
    cells.push(
      `char id=${character.codePointAt(0)} x=${x} y=${y} width=${cell} height=${ROW} ` +
        `xoffset=${-EDGE} yoffset=${-EDGE} xadvance=${advance} page=0 chnl=15`,
    )
    x += cell
  }
  const height = y + ROW
  const space = `char id=32 x=0 y=0 width=0 height=0 xoffset=0 yoffset=0 xadvance=${SIZE / 4} page=0 chnl=15`
  const description = [
    `info face="${name}" size=${SIZE} bold=1 italic=0 padding=0,0,0,0 spacing=0,0`,
    `common lineHeight=${SIZE} base=${Math.round(SIZE * 0.8)} scaleW=${WIDEST} scaleH=${height} pages=1 packed=0`,
    `page id=0 file="${name}.png"`,
    `chars count=${cells.length + 1}`,
    ...cells,
    space,
    '',
  ]
  const picture = await drawn(svgDocument(WIDEST, height, drawing))
    .png({ palette: true, quality: 90, effort: 8 })
    .toBuffer()
  return { picture, description: description.join('\n') }
}
