import { backButton, backdrop, group, image, languageImage, panel, words } from '../../compose'
import { THREE, holder, place } from './school'

export default panel([
  group({}, [
    backdrop(place('bg_02'), [
      group(
        { name: 'cc_nodeStands' },
        THREE.map((n) => holder(`cc_nodeStand${n}`, { x: 133 * n - 266, y: 250 })),
      ),
    ]),
  ]),
  image('kit/pill', { name: 'cc_nodeNobody', y: 200, width: 400, height: 54 }, [
    words('head', { key: 'classTalk.10', width: 360, height: 44 }),
  ]),
  group({ name: 'cc_nodeLeftTop', left: 46, top: 54 }, [backButton({ visible: false })]),
  image('kit/btn-primary-84', { name: 'cc_buttonRoom', bottom: 30, width: 280, height: 84 }, [
    image('pnl_class_room/door', { x: -86, y: -4, width: 54, height: 54 }),
    languageImage('pnl_class_room_05.png', { name: 'cc_sprite01', x: 26, y: -4 }),
  ]),
])
