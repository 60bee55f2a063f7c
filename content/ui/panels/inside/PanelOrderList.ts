import { closeButton, group, image, list, panel, ribbon } from '../../compose'

const ROWS = { width: 472, height: 3 * 132 }

/** The sheet grows out of the letter, at whose paper the game puts its origin. */
export default panel([
  group({ left: 0, top: 0 }, [
    group({ name: 'cc_sheet' }, [
      image('pnl_inside/paper', { y: -110, width: 552, height: 520, mouseEnabled: true }, [
        list(
          'cc_list',
          { y: 22, ...ROWS },
          {
            vertical: true,
            itemWidth: 472,
            itemHeight: 132,
            itemAnchorX: 0.5,
            itemAnchorY: 0.5,
            itemCreateDeltaFrame: 3,
          },
        ),
        ribbon({ key: 'playArea.5' }, { y: -244 }),
        closeButton({ x: 258, y: -240, width: 68, height: 68 }),
      ]),
    ]),
  ]),
])
