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
const ON_CHEEK = { scale: 1.36, about: [55, -27] as Point2, to: [45.5, -34] as Point2 }

/** What is painted on the cheeks, the temples or the forehead. */
export const pattern = ({ kind, colors }: Pattern): Shape[] =>
  (PAINTED[kind] as Painter)(colors).flatMap(({ alone, d, ...shape }) =>
    // Each piece by itself: in one path, a stroke across an oval would cut a hole.
    d.split(/(?=M)/).map((piece) => ({
      ...shape,
      d: piece,
      mirror: !alone,
      ...(isFitted(kind) ? {} : { zoom: ON_CHEEK }),
    })),
  )
