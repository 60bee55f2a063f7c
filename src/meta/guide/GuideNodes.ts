import { Panel3D } from '../../ui/panels/Panel3D'
import { withScene } from '../../ui/views/withScene'

/** The scene of the guide's overlay. */
export abstract class GuideNodes extends withScene(Panel3D, 'res/ui/PanelGuide.json', {
  cc_blockNode: 'Sprite',
  cc_maskNode: 'Sprite',
  cc_leftNode: 'Image',
  cc_rightNode: 'Image',
  cc_topNode: 'Image',
  cc_bottomNode: 'Image',
  cc_centerNode: 'UIButton',
  cc_msgMask: 'UIButton',
  cc_anchorCenter: 'Sprite',
  cc_msgNode: 'Sprite',
  cc_msgPnl: 'Sprite',
  cc_headSprite: 'Image',
  cc_nameLabel: 'Label',
  cc_msgLabel: 'Label',
  cc_continueSprite: 'Sprite',
  cc_btnJump: 'UIButton',
  cc_fingerNode: 'Sprite',
  cc_fingerAnimNode: 'Sprite',
  cc_moveNode: 'Sprite',
  cc_moveFinger: 'Sprite',
  cc_moveCarried: 'Image',
}) {}
