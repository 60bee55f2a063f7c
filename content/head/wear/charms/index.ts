import type { Motif, Palette } from '../../../themes'
import type { Sculptor } from '../Sculptor'
import { ANIMALS } from './animals'
import type { Charm } from './forms'
import { PLANTS } from './plants'
import { SKY } from './sky'
import { THINGS } from './things'

export { DROP, bow, flower, jewel } from './forms'

/** One small charm for every motif, about 20 mm high, facing z. Earrings, pendants, pins and crowns are set with them. */
const CHARMS: Record<Motif, Charm> = { ...PLANTS, ...SKY, ...ANIMALS, ...THINGS }

export const drawCharm = (s: Sculptor, motif: Motif, palette: Palette) => CHARMS[motif](s, palette)
/** The same on hair, a hat or her chest, where nobody sees its back; `radius` if that is round, mm. */
export const pinCharm = (s: Sculptor, motif: Motif, palette: Palette, radius?: number) =>
  s.lying(() => drawCharm(s, motif, palette), radius)
