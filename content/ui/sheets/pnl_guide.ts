import { cast } from '../../figures/cast'
import { handPicture } from '../../figures/objects/hand'
import { still } from '../../figures/student'
import { inFolder } from '../draw/Picture'
import { box, clip, group, place, sticker } from '../draw/svg'

/** The fairy who leads through the first steps, down to her waist, and the hand that points. */
export default inFolder('res/ui/pnl_guide', {
  role: {
    width: 150,
    height: 172,
    air: 8,
    body: group(
      `filter="${sticker(3.5, 3)}"`,
      group(`clip-path="${clip(box(-20, -30, 190, 202, 0, '#000'))}"`, place(72, 262, still(cast.rosa), 0.84)),
    ),
  },
  gud_finger: {
    width: 96,
    height: 118,
    air: 6,
    body: group(`filter="${sticker(3, 3)}"`, place(10, 8, handPicture(), 0.78)),
  },
})
