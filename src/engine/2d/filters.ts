import type { Container } from 'pixi.js'
import { ColorFilter } from './ColorFilter'

let gray: ColorFilter | undefined

/** Puts a node's colour filters, and the common grey one when it is greyed, on its drawing. */
export function attachFilters(display: Container, filters: readonly ColorFilter[], grayed: boolean): void {
  const effects = filters.map((filter) => filter.effect)
  if (grayed) effects.push((gray ??= new ColorFilter().toGray()).effect)
  display.filters = effects.length ? effects : []
}
