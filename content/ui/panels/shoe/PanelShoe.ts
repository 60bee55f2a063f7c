import { backButton, backdrop, button, group, image, panel, words } from '../../compose'
import { pieceBoard, speech, title } from './parts'

const board = pieceBoard({ x: 153, y: -190, scaleX: 0.92, scaleY: 0.92, rotation: 4 })
board.children!.push(
  button({ name: 'cc_buttonContract', key: 'panelShoe.1', kind: 'lilac', y: 152, width: 190, height: 72 }),
)

export default panel([
  backdrop('res/ui/bg/shoe_steps.jpg'),
  group({}, [
    group({ name: 'cc_nodeSpine', y: 186, scaleX: 1.15, scaleY: 1.15 }),
    speech(262, 124, { x: -142, y: -70 }, -1),
    board,
  ]),
  group({ bottom: 150, centerX: 0 }, [
    group({ name: 'cc_nodeBtn' }, [
      image('kit/toast', { y: -52, width: 548, height: 58 }, [
        words('light', { key: 'panelShoe.3', y: -1, width: 450, height: 50, fontSize: 21 }),
      ]),
      button({ name: 'cc_buttonFind', key: 'panelShoe.4', y: 32, width: 330, height: 84 }),
    ]),
  ]),
  group({ top: 0, centerX: 0 }, [group({ name: 'cc_topCenterNode' }, title('cc_titleText1', 'cc_titleText2'))]),
  group({ left: 0, top: 0 }, [backButton({ x: 46, y: 54 })]),
])
