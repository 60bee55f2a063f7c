import { group, image } from '../../compose'
import { THREE } from '../../panels/classRoom/school'

const CARD = { width: 120, height: 148 }
const cards = (side: string, x: number) =>
  THREE.map((t) =>
    image('', { name: `cc_sprite${side}${t}`, x, y: 166 * (t - 2), ...CARD }, [
      image('pnl_class_stage/on', { name: 'on', width: 128, height: 156, visible: false }),
    ]),
  )

/** Its touch area reaches beyond the cards, so that a line is not lost at their edges. */
export default group({}, [
  group({ name: 'cc_nodeBox', width: 460, height: 560 }, [...cards('Left', -118), ...cards('Right', 118)]),
])
