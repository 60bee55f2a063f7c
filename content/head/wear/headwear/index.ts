/*
 * Looks up the maker for a theme's headwear and runs it on a fresh Sculptor, with a second,
 * optional build for the part that presses hair.
 */
import type { Headwear, Theme } from '../../../themes'
import { Sculptor } from '../Sculptor'
import { COSTUMES } from './costumes'
import { CROWNS } from './crowns'
import { HATS, INSIDES } from './hats'
import { PINS } from './pins'
import type { Maker } from './onHair'

/**
 * Typed so that a kind without a maker fails to compile; for a repeated key the later spread wins.
 */
const HEADWEAR: Record<Exclude<Headwear, 'none'>, Maker> = { ...CROWNS, ...HATS, ...COSTUMES, ...PINS }

export function sculptHeadwear(theme: Theme): Sculptor {
  if (theme.headwear === 'none') throw new Error(`Set "${theme.id}" has no headwear`)
  const s = new Sculptor()
  HEADWEAR[theme.headwear](s, theme)
  return s
}

/** What presses hair, where that is not all of a hat. */
export function insideOf(theme: Theme): Sculptor | undefined {
  const build = INSIDES[theme.headwear]
  // 'none' ends here too, without the throw above.
  if (!build) return undefined
  const s = new Sculptor()
  build(s, theme)
  return s
}
