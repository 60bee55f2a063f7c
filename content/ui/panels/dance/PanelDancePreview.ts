import type { SceneNode } from '../../../../src/engine/2d/sceneFormat'
import { buttonWords, card, group, image, languageImage, panel, tray, words } from '../../compose'
import { ballroom, corner } from './ballroom'

const door = (name: string, x: number, [title, action]: string[], kind: 'primary' | 'lilac', pictures: SceneNode[]) =>
  card({ name, x, y: -190, width: 262, height: 344, mouseEnabled: true }, [
    ...pictures,
    words('head', { key: title, y: -142, width: 230 }),
    image(`kit/btn-${kind}-72`, { y: 118, width: 230, height: 72 }, [
      buttonWords(kind, 27, { key: action, y: -3, width: 186, height: 56 }),
    ]),
  ])

const ground = (number: number) => image(`res/texture/dance/bg_${number}.webp`, { y: -18, width: 206, height: 206 })
const side = (name: string, picture: string, row: number) =>
  languageImage(picture, { name, x: -68, y: 230 + 122 * row, width: 108, height: 112 })

export default panel([
  ballroom(),
  // Right below the chandelier, which keeps to the middle of the screen.
  words('over', { key: 'panelDancePreview.2', y: -333, width: 240 }),
  group({ x: -70, y: 250 }, [group({ name: 'cc_spriteNpc' }, [group({ name: 'cc_nodeNpcEffect', y: -330 })])]),
  group({ bottom: 0, centerX: 0 }, [
    tray(310, { y: -310 }),
    door('cc_nodeDanceNew', -140, ['panelDancePreview.3', 'panelContract.8'], 'primary', [
      ground(2),
      image('res/texture/dance/20.webp', { y: -20, width: 206, height: 206 }),
    ]),
    door('cc_nodeRoleNew', 140, ['panelDancePreview.4', 'panelDancePreview.1'], 'lilac', [
      ground(1),
      image('res/role/30.webp', { y: -12, width: 206, height: 206 }),
      image('icons/shoes', { x: 84, y: 50, width: 72, height: 72 }),
    ]),
  ]),
  group({ right: 0, top: 0 }, [
    side('cc_buttonDancePre', 'pnl_dance_02.png', 0),
    side('cc_buttonPastRole', 'pnl_dance_04.png', 1),
    side('cc_buttonColorEgg', 'pnl_shoe_01.png', 2),
  ]),
  group({ top: 0, centerX: 0 }, [
    group({ name: 'cc_topCenterNode' }, [languageImage('pnl_dance_06.png', { y: 60, width: 400, height: 78 })]),
  ]),
  corner(),
])
