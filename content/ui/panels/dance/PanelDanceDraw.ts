import { button, card, group, image, panel, tray, words } from '../../compose'
import { ballroom, corner } from './ballroom'

const BOARD = { width: 420, height: 420 }
const CHEERS = ['icons/heart', 'pnl_dance/bouquet', 'icons/star']

export default panel([
  ballroom(),
  group({ x: 170, y: 30 }, [
    group({ name: 'cc_nodeNpc' }, [
      group({ name: 'cc_nodeNpcSpine', y: -40, scaleX: 0.85, scaleY: 0.85 }),
      group({ name: 'cc_nodeNpcTalkBubble', x: -130, y: -300 }, [
        image('kit/bubble', { x: -140, y: -40, width: 330, height: 160, scaleX: -1 }),
        words('body', {
          key: 'panelDanceDraw.1',
          x: -140,
          y: -52,
          width: 286,
          height: 108,
          fontSize: 23,
          wordWrap: true,
        }),
      ]),
    ]),
  ]),
  group({ y: 0 }, [
    group({ name: 'cc_nodeDrawPanel' }, [
      tray(760, { y: -112 }),
      group(
        { name: 'cc_nodeColors' },
        Array.from({ length: 7 }, (_, id) =>
          group({ x: (id - 3) * 76, y: -64, width: 72, height: 72 }, [
            image(`pnl_dance/color${id}`, { width: 60, height: 60 }),
          ]),
        ),
      ),
      image('pnl_dance/chosen', { name: 'cc_nodeSelected', width: 76, height: 76, visible: false }),
      image('pnl_dance/board', { y: 198, ...BOARD }),
      group({ name: 'cc_drawNode', y: 198, ...BOARD, mouseEnabled: true }),
      button({ name: 'cc_buttonOk', key: 'panelDanceDraw.7', y: 462, width: 300, visible: false }),
    ]),
  ]),
  group({ name: 'cc_nodeEffectDrawNodeRoot', y: -40 }),
  group({ name: 'cc_nodeResultPanel', visible: false }, [
    card({ x: 196, y: -396, width: 160, height: 170, rotation: 4 }, [
      image('', { name: 'cc_spriteDanceAnimIconBg', y: -2, width: 140, height: 140 }),
      image('', { name: 'cc_spriteDanceAnimIcon', y: -4, width: 150, height: 150 }),
    ]),
    button({ name: 'cc_buttonDance', key: 'panelDanceDraw.9', icon: 'music', y: 440, width: 320, height: 84 }),
  ]),
  group({ bottom: 0, centerX: 0 }, [
    group(
      { name: 'cc_nodeButtonsInteraction', y: -100, visible: false },
      CHEERS.map((picture, i) =>
        image('kit/plate', { name: `cc_buttonInteraction${i + 1}`, x: (i - 1) * 130, y: 24, width: 96, height: 96 }, [
          image(picture, { y: -5, width: 70, height: 70 }),
        ]),
      ),
    ),
  ]),
  group({ name: 'cc_nodeRecordVideo', top: 52, centerX: 0, visible: false }, [
    image('btns/tip', { x: -70, width: 22, height: 22 }),
    words('over', { key: 'panelDanceDraw.10', width: 110 }),
  ]),
  corner(),
])
