import type { Shape } from '../../paint'
import type { Point2 } from '../../vector'
import { FITTED } from './fitted'
import { LIVING } from './living'
import type { Painter } from './strokes'
import { THINGS } from './things'

const PAINTED = { ...FITTED, ...LIVING, ...THINGS }

export interface Pattern {
  kind: keyof typeof PAINTED
  colors: string[]
}

const isFitted = (kind: string) => kind in FITTED
/** What would read the wrong way round in a mirror. */
const isWritten = (kind: string) => kind === 'note'
const ON_CHEEK = { scale: 1.36, about: [55, -27] as Point2, to: [45.5, -34] as Point2 }

const ON_OTHER_CHEEK = { ...ON_CHEEK, to: [-ON_CHEEK.to[0], ON_CHEEK.to[1]] as Point2 }

/** What is painted on the cheeks, the temples or the forehead. */
export const pattern = ({ kind, colors }: Pattern): Shape[] =>
  (PAINTED[kind] as Painter)(colors).flatMap(({ alone, d, ...shape }) =>
    // Each piece by itself: in one path, a stroke across an oval would cut a hole. What is cut away has one on purpose.
    (shape.erase ? [d] : d.split(/(?=M)/)).flatMap((piece): Shape[] => {
      const one = { ...shape, d: piece }
      if (isFitted(kind)) return [{ ...one, mirror: !alone }]
      if (isWritten(kind)) return [ON_CHEEK, ON_OTHER_CHEEK].map((zoom) => ({ ...one, zoom }))
      return [{ ...one, mirror: !alone, zoom: ON_CHEEK }]
    }),
  )
