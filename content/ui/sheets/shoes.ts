import { PRINCESSES } from '../../tables/shoes'
import { inFolder, type Pictures } from '../draw/Picture'
import { anklet, decoration, leg, partPicture, sole, vamp } from '../shoe/crystal'

export const scale = 1.6

const parts: Pictures = { foot: partPicture('leg', leg) }
PRINCESSES.forEach((princess, i) => {
  parts[`foot_${i + 1}`] = partPicture('foot', anklet(princess))
  parts[`sole_${i + 1}`] = partPicture('sole', sole(princess, i))
  parts[`vamp_${i + 1}`] = partPicture('vamp', vamp(princess, i + Math.floor(i / 4)))
  parts[`decoration_${i + 1}`] = partPicture('decoration', decoration(princess))
})

/** The crystal shoes of the ball: one leg for all, and anklet, sole, upper and decoration of each princess. */
export default inFolder('res/texture/shoe', parts)
