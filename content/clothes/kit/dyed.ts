import type { Cloth } from './Cloth'

/** Leaves what is painted so far its lights and shades, but all in one colour: white light on strong cloth looks like dust. */
export function dyed(cloth: Cloth, color: string): Cloth {
  cloth.g.globalCompositeOperation = 'color'
  cloth.band(0, 1, color)
  cloth.g.globalCompositeOperation = 'source-over'
  return cloth
}
