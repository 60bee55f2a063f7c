/*
 * Frames a picture set by code, clipped to round corners; a faint icon lies behind it until then.
 */
import { dialog, group, image } from '../../compose'

export default dialog({ width: 520, height: 780, y: 0, skin: 'kit/frame' }, [
  image('icons/ranking', { width: 96, height: 96, alpha: 0.4 }),
  group({ y: -4, width: 456, height: 708, clip: 20 }, [image('', { name: 'cc_rankBg', width: 456, height: 708 })]),
])
