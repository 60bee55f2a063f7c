/*
 * Draws the sprite sheets and the icons and writes the effect files, as separate jobs. `jobs`
 * lists the work, and `make` tells by `data` which of three ways to go; each returns file contents
 * keyed by path. The sheets are drawn from the same objects whose key order gives emitters their
 * cell numbers.
 */
import { drawn, place, svgDocument } from '../ui/draw/svg'
import type { Recipe } from '../workshop/recipe'
import { AIR_EFFECTS, airIcon } from './airs'
import { SHEETS } from './build'
import { IN_ROOMS } from './inRooms'
import { ON_SCREEN } from './onScreen'

type Sheet = keyof typeof SHEETS

async function drawSheet({ file, cells, size, drawings }: (typeof SHEETS)[Sheet]) {
  const cell = size / cells
  // Order decides the cell: index 9 of the particles lands in row 1, column 1, counted from 0, and
  // `emit` finds it by the same key order.
  const bodies = Object.values(drawings)
  if (bodies.length > cells * cells) throw new Error(`${file} holds ${cells * cells} shapes, not ${bodies.length}`)
  // Shapes are drawn within 50 to every side.
  const svg = bodies.map((body, i) =>
    place(((i % cells) + 0.5) * cell, (Math.floor(i / cells) + 0.5) * cell, body, cell / 104),
  )
  const image = drawn(svgDocument(size, size, svg.join('')))
  return {
    [file]: await image.webp({ quality: 84, alphaQuality: 90 }).toBuffer(),
  }
}

async function drawIcons() {
  const icons = Object.keys(AIR_EFFECTS).map(async (id) => {
    return [`res/icon/${id}.webp`, await drawn(airIcon(id, 192)).webp({ quality: 85 }).toBuffer()]
  })
  return Object.fromEntries(await Promise.all(icons)) as Record<string, Buffer>
}

/** Pictures of all particles, and the files that tell how they move. */
export default {
  jobs: () => [
    ...Object.keys(SHEETS).map((sheet) => ({ name: `effects/${sheet}`, data: sheet as Sheet })),
    { name: 'effects/icons', data: 'icons' as const },
    { name: 'effects/files', data: 'files' as const },
  ],
  make({ data }) {
    if (data === 'icons') return drawIcons()
    if (data !== 'files') return drawSheet(SHEETS[data])
    // A name found in two of the tables would keep only the later file. Rounding to four places
    // shortens the numbers: 62 / 30 becomes 2.0667.
    return Object.fromEntries(
      Object.entries({ ...ON_SCREEN, ...IN_ROOMS, ...AIR_EFFECTS }).map(([name, file]) => [
        `res/_unity/Conventional/${name}.fx`,
        JSON.stringify(file, (_key, value) => (typeof value === 'number' ? +value.toFixed(4) : value)),
      ]),
    )
  },
} satisfies Recipe<Sheet | 'icons' | 'files'>
