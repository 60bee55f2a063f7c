import { PRINCESSES } from '../../tables/shoes'
import { inFolder } from '../draw/Picture'
import { partPicture, skirt } from '../shoe/crystal'

export const scale = 0.95

/** The gowns of the princesses who try on a shoe. */
export default inFolder(
  'res/texture/shoe',
  Object.fromEntries(PRINCESSES.map((princess, i) => [`skirt_${i + 1}`, partPicture('skirt', skirt(princess))])),
)
