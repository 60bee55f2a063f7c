import { place } from '../draw/svg'
import { makeup } from './makeup'
import { hues } from './pen'
import { signs } from './signs'
import { things } from './things'
import { wardrobe } from './wardrobe'

export const icons = { ...makeup, ...wardrobe, ...things, ...signs }
export type IconName = keyof typeof icons

type Hue = keyof typeof hues
/** Replaces hues of an icon: { rose: 'sky' } makes a blue dress of a pink one. */
export type Tint = Partial<Record<Hue, Hue>>

/** White icons would vanish on white plates. */
export const onWhite: Tint = { cream: 'lilac' }

/** Draws an icon centred on (x, y). */
export function icon(name: IconName, x: number, y: number, size = 64, tint: Tint = {}): string {
  let body = icons[name]()
  if (size > 96) {
    // Drawn large, the outline of the small icon looks crude.
    const thinner = (96 / size) ** 0.85
    body = body.replace(/stroke-width="([\d.]+)"/g, (_, width: string) => {
      return `stroke-width="${(Number(width) * thinner).toFixed(2)}"`
    })
  }
  for (const [from, to] of Object.entries(tint)) body = body.replaceAll(`"${hues[from as Hue]}"`, `"${hues[to]}"`)
  return place(x - size / 2, y - size / 2, body, size / 64)
}
