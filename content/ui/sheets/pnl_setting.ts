import { inFolder } from '../draw/Picture'
import { circle, ellipse, line, outlined, shine, sky } from '../icons/pen'

const THIN = 'stroke-width="2.5"'
const globe = outlined(
  circle(32, 32, 26, sky),
  ellipse(32, 32, 12, 26, 'none', THIN),
  line('M9 22H55M9 42H55', undefined, 2.5),
  shine('M15 17Q18 13 22 11'),
)

/** Who cannot read the game's language finds her own behind the globe. */
export default inFolder('res/ui/pnl_setting', { globe: { width: 64, height: 64, body: globe } })
