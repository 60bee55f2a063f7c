/*
 * Sets a figure with a speech bubble beside the framed picture of `pieceBoard`, over a darkened
 * room. The title is pinned to the top and the buttons to the bottom, so they keep to their edges.
 */
import { figure } from '../../../tables/figures'
import { backButton, backdrop, button, circling, group, image, mask, panel } from '../../compose'
import { pieceBoard, speech, title } from './parts'

const AVELUNE = 30
/**
 * Shared by both buttons, which start hidden. Centred at -142 and 142, a width of 276 leaves 8
 * between them.
 */
const BUTTON = { width: 276, height: 72, visible: false } as const

export default panel([
  backdrop('res/ui/bg/shoe_room.jpg'),
  mask({ alpha: 0.45 }),
  group({}, [
    circling({ x: 134, y: 70 }, [image('kit/rays-white', { width: 520, height: 520, alpha: 0.8 })], 24),
    image(figure(AVELUNE), { name: 'cc_spriteRole', x: -128, y: 60, width: 390, height: 558 }),
    pieceBoard({ x: 134, y: 70, rotation: 4 }),
    speech(420, 112, { x: 30, y: -286 }),
  ]),
  group({ top: 0, centerX: 0 }, title('cc_textName1', 'cc_textName2')),
  group({ bottom: 100, centerX: 0 }, [
    button({ name: 'cc_buttonContinue', labelName: 'cc_labelBtnContinue', x: -142, ...BUTTON }),
    button({ name: 'cc_buttonContract', key: 'panelRoleTestOver.3', kind: 'gold', x: 142, ...BUTTON }),
  ]),
  backButton({ left: 14, top: 22 }),
])
