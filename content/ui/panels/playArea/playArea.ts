import type { SceneNode } from '../../../../src/engine/2d/sceneFormat'
import { backButton, group, image, languageImage, panel, words } from '../../compose'

export interface DoorSpec {
  button: string
  picture: string
  /** The lettered picture of its name. */
  title: string
  /** The label of its cool-down. */
  leftTime: string
}

/** The button of a game; while the game rests, a tag above it counts the seconds. */
const door = (name: string, x: number, { button, picture, title, leftTime }: DoorSpec) =>
  group({ name, x }, [
    image(picture, { name: button, y: -10, width: 130, height: 130 }, [languageImage(title, { y: 64 })]),
    image('kit/pill', { y: -88, width: 100, height: 42, visible: false }, [
      words('head', { name: leftTime, y: -1, width: 80, fontSize: 23 }),
    ]),
  ])

/** The screen of a play area: its two games, and what they bring along, which lies above the menus. */
export const playArea = (left: DoorSpec, right: DoorSpec, games: SceneNode[]) =>
  panel([
    group({ left: 0, right: 0, top: 0, bottom: 0, anchorX: 0, anchorY: 0, mouseEnabled: true }),
    group({ name: 'cc_topNode', top: 0, centerX: 0 }),
    group({ left: 0, top: 0 }, [group({ name: 'cc_topLeftNode' }), group({}, [backButton({ x: 46, y: 54 })])]),
    group({ right: 66, top: 164 }, [
      group({}, [languageImage('pnl_main_13.png', { name: 'cc_buttonFree', width: 108, height: 112 })]),
    ]),
    group({ left: 0, bottom: 236 }, [door('cc_bottomLeftNode', 98, left)]),
    group({ right: 0, bottom: 236 }, [door('cc_bottomRightNode', -98, right)]),
    group({ bottom: 0, centerX: 0 }, [group({ name: 'cc_bottomNode' })]),
    group({ name: 'cc_hintNode', top: 120, centerX: 0, visible: false, alpha: 0 }, [
      image('kit/toast', { width: 470, height: 58 }),
      words('light', { name: 'cc_hintLabel', y: -1, width: 360, height: 44, font: 'Display', fontSize: 24 }),
    ]),
    ...games,
  ])
