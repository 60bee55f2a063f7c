/*
 * Reads item counts, opens and closes panels and finds butterflies through the game's own
 * managers, without touching the screen. Butterfly places stay in stage units while they are
 * filtered, and become page pixels only at the end, because the margins are measured on the stage.
 */
import type { Point } from '../../../src/engine/2d/Node'
import { stage } from '../../../src/engine/2d/Stage'
import type { PanelName } from '../../../src/core/PanelName'
import { DataManagerHub } from '../../../src/data/progress/DataManagerHub'
import type { PanelOutside } from '../../../src/minigames/outside/PanelOutside'
import { mgrPanel } from '../../../src/ui/panels/mgrPanel'
import { PanelLayer } from '../../../src/ui/panels/PanelLayer'
import { spaces } from '../../../src/ui/toolkit/spaces'

/** What the journeys of the play areas ask of the game's own modules, inside the page. */

const onPage = ({ x, y }: Point): Point => ({ x: (x * innerWidth) / stage.width, y: (y * innerWidth) / stage.width })

export const countsOf = (itemIds: string[]) => itemIds.map((id) => DataManagerHub.mItem.getItemCount(id))

/**
 * A panel that is not found is passed over without an error.
 */
export const closePanel = (key: PanelName) => mgrPanel.findViewByName(key)?.close(true)

export const closeScreens = () => mgrPanel.closeLayer(PanelLayer.UI)

/**
 * `void` drops the result, so the caller has to wait for the panel by other means.
 */
export const openArea = (key: 'PanelInside' | 'PanelOutside') => void mgrPanel.openPanel(key)

/** Those that fly well inside the screen. */
export function butterflyPlaces(): Point[] {
  // PanelOutside must be open, or this line throws; without a hunt the list is merely empty.
  const { hunt, room } = mgrPanel.findViewByName('PanelOutside') as PanelOutside
  // On a stage 720 wide, x must lie between 90 and 660; on a page 216 wide, x = 360 then becomes
  // 108.
  return (hunt?.maker?.butterflies ?? [])
    .filter(({ state }) => state === 'flying')
    .map(({ position }) => spaces.worldToScreen(room.camera!, position, { x: 0, y: 0 }))
    .filter(({ x, y }) => x > 90 && x < stage.width - 60 && y > 200 && y < stage.height - 100)
    .map(onPage)
}
