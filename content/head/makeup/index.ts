import type { LayerName } from '../layers'
import type { Shape } from '../paint'
import { blush } from './blushes'
import { brow } from './brows'
import { dirt } from './dirt'
import { glint, iris } from './irises'
import { lash } from './lashes'
import { lips } from './lips'
import { ownPictures } from './own'
import { pattern } from './patterns'
import { shadow } from './shadows'
import { BLUSHES, BROWS, GLINTS, IRISES, LASHES, LIPS, PATTERNS, SHADOWS } from './tables'

interface Family<T> {
  layer: LayerName
  records: T[]
  paint: (record: T) => Shape[]
}
const family = <T>(layer: LayerName, records: T[], paint: (record: T) => Shape[]): Family<T> => ({
  layer,
  records,
  paint,
})

/** Makeup by the beginning of its model ids: "ty_meimao07" is the seventh record of `ty_meimao`. */
export const FAMILIES = {
  ty_meimao: family('brow', BROWS, brow),
  ty_jiemao: family('lash', LASHES, lash),
  ty_yanying: family('shadow', SHADOWS, shadow),
  ty_tongkong: family('pupil', IRISES, iris),
  ty_saihong: family('blush', BLUSHES, blush),
  ty_chuncai: family('lips', LIPS, lips),
  ty_mianwen: family('pattern', PATTERNS, pattern),
}
export type FamilyName = keyof typeof FAMILIES

export interface Makeup {
  id: string
  layer: LayerName
  /** Draws the picture; `strength` makes faint things readable on icons. */
  shapes: () => Shape[]
}

const number = (i: number) => String(i + 1).padStart(2, '0')
/** There is no face pattern 36. */
const patternNumber = (i: number) => number(i < 35 ? i : i + 1)

function items<T>(name: string, { layer, records, paint }: Family<T>): Makeup[] {
  const suffix = layer === 'pattern' ? patternNumber : number
  return records.map((record, i) => ({ id: name + suffix(i), layer, shapes: () => paint(record) }))
}

/** Every picture that the tables of makeup name. */
export const MAKEUP: Makeup[] = [
  ...Object.entries(FAMILIES).flatMap(([name, one]) => items(name, one as Family<unknown>)),
  ...GLINTS.map((record, i): Makeup => ({
    id: `ty_tongkong${number(i)}_gg`,
    layer: 'glint',
    shapes: () => glint(record),
  })),
  // What she looks like before anybody has painted her.
  { id: 'meimao', layer: 'brow', shapes: () => brow(BROWS[0]!) },
  {
    id: 'jiemao',
    layer: 'lash',
    shapes: () =>
      lash({ ...LASHES[0]!, color: '#4d2836', thick: 3, wing: 4.8, fan: [6, 0.74, 0.93, 4.4, 6.6], lower: 2 }),
  },
  { id: 'yanying', layer: 'shadow', shapes: () => shadow({ ...SHADOWS[0]!, strength: 0.12 }) },
  { id: 'meitong', layer: 'pupil', shapes: () => iris(IRISES[0]!) },
  { id: 'meitong_gg', layer: 'glint', shapes: () => glint({ kind: 'round' }) },
  { id: 'saihong', layer: 'blush', shapes: () => blush({ ...BLUSHES[0]!, alpha: 0.12 }) },
  {
    id: 'chuncai',
    layer: 'lips',
    shapes: () => lips({ shape: 'soft', color: '#f8a3a0', dark: '#cc6c72', gloss: 0.4, full: 0.86 }),
  },
  { id: 'mianwen', layer: 'pattern', shapes: () => [] },
  { id: 'mianwen_zang', layer: 'dirt', shapes: dirt },
  ...ownPictures,
]

const byId = new Map(MAKEUP.map((one) => [one.id, one]))
export function makeup(id: string): Makeup {
  const found = byId.get(id)
  if (!found) throw new Error(`No makeup picture "${id}"`)
  return found
}
