import { component, group, image, panel, words, type Spec } from '../../compose'

/** Placed by code from their upper left corner. */
const corner: Spec = { anchorX: 0, anchorY: 0 }
const sheet: Spec = { ...corner, left: 0, top: 0, width: 576, height: 1024, visible: false, mouseEnabled: true }
/** The pictures are solid and made pale here, so that the hole's rim meets its neighbours without a seam. */
const DIM = 0.46
const dim = (name: string) => image('pnl_guide/gud_col2', { name, ...corner, alpha: DIM, mouseEnabled: true })
const still = [component('UIButton', { transition: 'NONE' })]

export default panel([
  // Nobody is quicker than the finger, unless a script wants it so.
  group({ name: 'cc_blockNode', ...sheet, visible: true }),
  group({ name: 'cc_maskNode', ...corner, left: 0, top: 0, mouseThrough: true }, [
    dim('cc_leftNode'),
    dim('cc_rightNode'),
    dim('cc_topNode'),
    dim('cc_bottomNode'),
    image('pnl_guide/hole', { name: 'cc_centerNode', ...corner, alpha: DIM, scripts: still }),
  ]),
  group({ name: 'cc_msgMask', ...sheet, alpha: 0, scripts: still }),
  group({ name: 'cc_anchorCenter' }, [
    group({ name: 'cc_msgNode' }, [
      image('pnl_guide/msg_bg', { name: 'cc_msgPnl', y: -14, width: 540, height: 148 }, [
        image('pnl_guide/role', { name: 'cc_headSprite', x: -196, y: -22, width: 150, height: 170 }),
        words('head', { name: 'cc_nameLabel', x: 60, y: -52, width: 360, height: 32, color: '#DB3B7C', fontSize: 22 }),
        words('body', { name: 'cc_msgLabel', x: 60, y: 14, width: 366, height: 96, wordWrap: true, leading: 2 }),
        group({ name: 'cc_continueSprite', x: 196, y: 28, scaleX: 0.5, scaleY: 0.5 }),
      ]),
    ]),
  ]),
  group({ left: 0, top: 0 }, [
    // Faint: it is for those who know that it takes many taps.
    group({ name: 'cc_btnJump', width: 88, height: 64, visible: false }, [
      words('over', { text: '>>', width: 80, fontSize: 26, alpha: 0.35 }),
    ]),
    group({ name: 'cc_fingerNode', ...corner }, [group({ name: 'cc_fingerAnimNode' })]),
    // The origin of the moving hand is its fingertip.
    group({ name: 'cc_moveNode' }, [
      group({ name: 'cc_moveFinger' }, [
        image('', { name: 'cc_moveCarried', ...corner, alpha: 0.8 }),
        image('pnl_guide/touch', { width: 56, height: 56 }),
        image('pnl_guide/gud_finger', { width: 96, height: 118, anchorX: 0.15, anchorY: 0.08 }),
      ]),
    ]),
  ]),
])
