import type { Point } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import { CountLabel } from '../widgets/CountLabel'
import { FlyItem } from './FlyItem'
import { mgrPanel } from '../panels/mgrPanel'
import { PanelLayer } from '../panels/PanelLayer'

/** Where the counters of the main bar stand on the stage; the bar tells when it is built. */
export const rewardFlight: Partial<Record<'uiCoinPos' | 'uiDiamondPos' | 'uiVitPos' | 'uiShuijingPos', Point>> = {}

/** Icons burst out of a place and fly to another; gives the last one. */
export function flyIcons(
  from: Readonly<Point>,
  count: number,
  icon: string,
  to: Readonly<Point>,
  scale: number,
): FlyItem | undefined {
  let last: FlyItem | undefined
  for (let index = 0; index < count; index++) {
    last = GameGlobal.poolManager.get(FlyItem)!
    mgrPanel.getLayerNode(PanelLayer.DIALOG).addChild(last)
    last.setIcon(icon).burstOutAndJumpTo(from, to, scale)
  }
  return last
}

/** "+5" hops up at a place. */
export function showCount(point: Readonly<Point>, count: number): void {
  const label = GameGlobal.poolManager.get(CountLabel)!
  mgrPanel.getLayerNode(PanelLayer.DIALOG).addChild(label)
  label.setCount(count).play(point)
}
