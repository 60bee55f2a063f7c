import { inFolder } from '../draw/Picture'
import { fade, heartPath, line, path } from '../draw/svg'
import { arrow } from '../kit/buttons'
import { iconPictures, kitPictures, picturesOn } from '../kit'
import { candy } from '../kit/candy'

const kit = kitPictures()

/** Pictures of the main screen that are no part of the kit. */
const own = inFolder('res/ui/pnl_main', {
  arrow_left: arrow(true),
  arrow_right: arrow(false),
  /** Behind the doll's level. */
  heart: {
    width: 66,
    height: 62,
    air: 3,
    body:
      path(heartPath(33, 32, 31), fade('#FFB3CF', '#EC4584'), 'stroke="#8A1A54" stroke-width="4"') +
      line('M14 30Q14 21 22 19.5', '#fff', 4, 'stroke-linecap="round" opacity=".85"'),
  },
  /** News beside a button; its tip points left. */
  bubble: {
    width: 122,
    height: 58,
    air: 2,
    body: path(
      'M28 2H102Q120 2 120 20V38Q120 56 102 56H28Q11 56 11 38L1 29L11 20Q11 2 28 2Z',
      fade('#FFFFFF', '#FFF1F6'),
      'stroke="#DB3B7C" stroke-width="3" stroke-linejoin="round"',
    ),
  },
  /** Band of the main quest; both colours of its second line read on it. */
  quest: { width: 120, height: 74, air: 12, grid: [0, 44, 0, 44], body: candy(120, 74, 37, 'lilac', false) },
})

export default {
  ...own,
  ...picturesOn({ ...kit, ...iconPictures() }, 'main'),
  ...inFolder('res/ui/btns', { tip: kit['res/ui/kit/dot.png']! }),
}
