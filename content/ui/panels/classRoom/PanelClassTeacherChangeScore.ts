import { COMMON, bar, button, dialog, group, image, words } from '../../compose'
import { CLASS_FONT, square } from './school'

const BAR = 340

export default dialog({ height: 500, title: { key: 'panelClassTeacherMatchingStage.2' }, close: false }, [
  image('pnl_class_stage/score', { y: -108, ...square(164) }),
  words('over', { name: 'cc_labelScore', font: CLASS_FONT, fontSize: 62, y: -108, width: 150, height: 80 }),
  words('body', { key: 'panelClassTeacherChangeScore.1', y: 6, width: 400, height: 44 }),
  bar('cc_barScore', 'honey', { y: 72, width: BAR, height: 34 }),
  group({ name: 'cc_nodeScore', y: 72, width: BAR, height: 34 }, [
    group({ name: 'cc_nodeSlidingBlock', ...square(96) }, [image('pnl_class_room/flower', square(66))]),
  ]),
  button({ name: 'cc_buttonSure', key: COMMON.ok, y: 162, width: 220 }),
])
