import type { SheetFrame } from '../../../src/engine/2d/atlasFormat'
import { svgDocument } from './svg'

/** A drawing that becomes a picture of the game: its body starts at 0,0 and `air` leaves room for its shadow. */
export interface Picture extends Pick<SheetFrame, 'air' | 'grid' | 'finer'> {
  width: number
  height: number
  body: string
}

/** Drawings by their skin path. */
export type Pictures = Record<string, Picture>

export function pictureSvg({ width, height, air = 0, body }: Picture): string {
  return svgDocument(width + 2 * air, height + 2 * air, body, air, air)
}

/** Puts a folder in front of the names and ".png" behind them. */
export const inFolder = (folder: string, pictures: Pictures): Pictures =>
  Object.fromEntries(Object.entries(pictures).map(([name, picture]) => [`${folder}/${name}.png`, picture]))
