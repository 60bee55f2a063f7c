import { button, buttonWords, card, group, image, panel, tray, words } from '../../compose'
import { ballroom, corner } from './ballroom'

const BOARD = { width: 420, height: 420 }
const CHEERS = ['icons/heart', 'pnl_dance/bouquet', 'icons/star']

export default panel([
  ballroom(),
  group({ bottom: 0, centerX: 0 }, [
    group({ x: 170, y: -482 }, [
      group({ name: 'cc_nodeNpc' }, [
        group({ name: 'cc_nodeNpcSpine', y: -40, scaleX: 0.85, scaleY: 0.85 }),
        group({ name: 'cc_nodeNpcTalkBubble', x: -130, y: -300 }, [
          image('kit/bubble-side', { x: -148, y: -40, width: 314, height: 160 }),
          words('body', {
            key: 'panelDanceDraw.1',
            x: -148,
            y: -41,
            width: 286,
            height: 108,
            fontSize: 23,
            wordWrap: true,
          }),
        ]),
      ]),
    ]),
    group({ name: 'cc_nodeDrawPanel' }, [
      tray(624, { y: -624 }),
      group(
        { name: 'cc_nodeColors' },
        Array.from({ length: 7 }, (_, id) =>
          group({ x: (id - 3) * 76, y: -576, width: 72, height: 72 }, [
            image(`pnl_dance/color${id}`, { width: 60, height: 60 }),
          ]),
        ),
      ),
      image('pnl_dance/chosen', { name: 'cc_nodeSelected', width: 76, height: 76, visible: false }),
      image('pnl_dance/board', { y: -314, ...BOARD }),
      ...[-1, 1].map((side) =>
        image('pnl_dance/bouquet', { x: side * 226, y: -112, width: 92, height: 92, rotation: side * 14 }),
      ),
      group({ name: 'cc_drawNode', y: -314, ...BOARD, mouseEnabled: true }),
      // Says what comes next, until the drawing has begun.
      image('kit/btn-disabled-72', { y: -50, width: 300, height: 72 }, [
        buttonWords('disabled', 30, { key: 'panelDanceDraw.7', y: -3, width: 248, height: 58 }),
      ]),
      button({ name: 'cc_buttonOk', key: 'panelDanceDraw.7', y: -50, width: 300, visible: false }),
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
