import { component, group, image, panel, words, type Spec } from '../../compose'

/** Placed by code from their upper left corner. */
const corner: Spec = { anchorX: 0, anchorY: 0, left: 0, top: 0 }
const dim = (name: string) => image('pnl_guide/gud_col2', { name, anchorX: 0, anchorY: 0, mouseEnabled: true })
const still = [component('UIButton', { transition: 'NONE' })]

export default panel([
  group({ name: 'cc_blockNode', ...corner, width: 576, height: 1024, visible: false }),
  group({ name: 'cc_maskNode', ...corner, mouseThrough: true }, [
    dim('cc_leftNode'),
    dim('cc_rightNode'),
    dim('cc_topNode'),
    dim('cc_bottomNode'),
    group({ name: 'cc_centerNode', anchorX: 0, anchorY: 0, width: 128, height: 128, scripts: still }),
  ]),
  group({ name: 'cc_msgMask', ...corner, width: 576, height: 1024, scripts: still }),
  group({ name: 'cc_anchorCenter' }, [
    group({ name: 'cc_msgNode' }, [
      image('pnl_guide/msg_bg', { name: 'cc_msgPnl', y: -14, width: 540, height: 148 }, [
        image('pnl_guide/role', { name: 'cc_headSprite', x: -196, y: -22, width: 150, height: 170 }),
        words('head', { name: 'cc_nameLabel', x: 60, y: -52, width: 360, height: 32, color: '#DB3B7C', fontSize: 22 }),
        words('body', { name: 'cc_msgLabel', x: 60, y: 14, width: 366, height: 96, wordWrap: true, leading: 2 }),
        group({ name: 'cc_continueSprite', x: 236, y: 48 }),
      ]),
    ]),
  ]),
  image('kit/btn-secondary-56', { name: 'cc_btnJump', width: 120, height: 56, visible: false }, [
    words('over', { text: '>>', y: -2, width: 90, color: '#6440A6', stroke: 0, fontSize: 24 }),
  ]),
  group({ name: 'cc_fingerNode', anchorX: 0, anchorY: 0 }, [group({ name: 'cc_fingerAnimNode' })]),
  image('pnl_guide/gud_finger', { name: 'cc_moveFinger', width: 96, height: 118, anchorX: 0.12, anchorY: 0.08 }),
])
