import { PanelBase } from '../../ui/panels/PanelBase'
import { withScene } from '../../ui/views/withScene'

/** The nodes of the fitting room. */
export abstract class ShoeSelectNodes extends withScene(PanelBase, 'res/ui/PanelShoeSelect.json', {
  cc_spriteStage: 'Sprite',
  cc_spriteOutline: 'Sprite',
  cc_anchorCenter: 'Sprite',
  cc_textName1: 'Label',
  cc_textName2: 'Label',
  cc_roleHead: 'Image',
  cc_nodeSelect: 'Sprite',
  cc_nodeLayout: 'Sprite',
  cc_layoutShoe: 'UIHVLayout',
  cc_templetePartItem: 'Sprite',
  cc_nodeInfo: 'Sprite',
  cc_labelInfo: 'Label',
  cc_nodeTry: 'Sprite',
  cc_buttonAdvTry: 'UIButton',
  cc_buttonTry: 'UIButton',
  cc_labelTryPrice: 'Label',
  cc_nodeResult: 'Sprite',
  cc_spriteResult: 'Image',
  cc_labelResult: 'Label',
  cc_nodeFailTip: 'Sprite',
  cc_spriteOkHead: 'Image',
  cc_buttonFailConfirm: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {}
