import {
  COMMON,
  backButton,
  backdrop,
  button,
  buttonWords,
  card,
  component,
  group,
  image,
  panel,
  tray,
  words,
} from '../../compose'
import { title } from './parts'

const select = group({ name: 'cc_nodeSelect' }, [
  group({ name: 'cc_nodeLayout' }, [
    tray(156, { y: -156 }),
    group({ name: 'cc_layoutShoe', y: -80, scripts: [component('UIHVLayout', { space: 4 })] }),
    card({ name: 'cc_templetePartItem', width: 138, height: 140, visible: false }, [
      image('', { name: 'icon', y: -3 }),
    ]),
  ]),
  // Large enough for two lines.
  image('kit/toast', { name: 'cc_nodeInfo', y: -224, width: 440, height: 58, scaleX: 1.28, scaleY: 1.28 }, [
    words('over', { name: 'cc_labelInfo', y: -1, width: 340, height: 56, fontSize: 20, stroke: 0, wordWrap: true }),
  ]),
])

/** The buttons stand above the place of the choices: one tap too many must not pay. */
const pay = group({ name: 'cc_nodeTry', alpha: 0, visible: false }, [
  image('kit/toast', { y: -84, width: 560, height: 58 }, [
    words('light', { name: 'cc_tipText', key: 'panelShoeSelect.3', y: -1, width: 460, height: 50 }),
  ]),
  image('kit/btn-lilac-84', { name: 'cc_buttonTry', x: -140, y: -210, width: 266, height: 84 }, [
    buttonWords('lilac', 22, { name: 'cc_tryText', key: 'panelShoeSelect.2', y: -19, width: 226, height: 28 }),
    image('icons/diamond', { x: -34, y: 12, width: 36, height: 36 }),
    buttonWords('lilac', 30, { name: 'cc_labelTryPrice', x: 18, y: 12, width: 70, height: 38 }),
  ]),
  button({
    name: 'cc_buttonAdvTry',
    labelName: 'cc_advTryText',
    key: 'panelShoeSelect.1',
    kind: 'advert',
    x: 140,
    y: -210,
    width: 266,
    height: 84,
  }),
])

/** The game lays the right shoe into it, with its middle 170 from the left and 360 from the top. */
const herShoe = group({ name: 'cc_nodeFailTip', y: -10, width: 520, height: 590, visible: false }, [
  image('kit/mask', { width: 2400, height: 2400, alpha: 0.8 }),
  image('kit/frame-petal', { width: 520, height: 590 }),
  image('kit/bubble', { x: 0, y: -150, width: 420, height: 170, scaleX: -1 }),
  words('body', { name: 'cc_textOkTip', key: 'panelShoeSelect.6', y: -152, width: 380, height: 150, wordWrap: true }),
  image('kit/halo', { x: -90, y: 70, width: 280, height: 280 }),
  image('', { name: 'cc_spriteOkHead', x: 134, y: 56, width: 180, height: 180 }),
  button({ name: 'cc_buttonFailConfirm', labelName: 'cc_failText', key: COMMON.ok, y: 212, width: 220 }),
])

export default panel([
  backdrop('res/ui/bg/shoe_room.jpg'),
  image('pnl_shoe_select/stage', { name: 'cc_spriteStage', y: 170, width: 500, height: 230 }),
  image('pnl_shoe_select/outline', { name: 'cc_spriteOutline', y: 10, width: 390, height: 240 }),
  group({ name: 'cc_anchorCenter', y: -50 }),
  group({ top: 0, centerX: 0 }, title('cc_textName1', 'cc_textName2')),
  group({ bottom: 0, centerX: 0 }, [select, pay]),
  group({}, [image('', { name: 'cc_roleHead', x: -186, y: -280, width: 190, height: 190, visible: false })]),
  group({ name: 'cc_nodeResult', y: 290, visible: false }, [
    image('', { name: 'cc_spriteResult', width: 170, height: 170 }),
    words('title', { name: 'cc_labelResult', y: 124, width: 540, fontSize: 42 }),
  ]),
  herShoe,
  backButton({ left: 14, top: 22 }),
])
