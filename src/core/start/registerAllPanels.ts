import { contestPanels } from '../../contests'
import { metaPanels } from '../../meta'
import { platformPanels } from '../../meta/platform'
import { minigamePanels } from '../../minigames'
import { roomPanels } from '../../room'
import { nailPanels } from '../../room/nails'
import { PanelGameLoading1 } from '../../ui/PanelGameLoading1'
import { PanelShare } from '../../ui/PanelShare'
import { Temp } from '../../ui/Temp'
import { registerPanels } from '../requireModule'
import { PanelLoading } from './PanelLoading'

/** Makes every panel known under its key. Each folder of panels lists its own. */
export function registerAllPanels(): void {
  registerPanels({
    PanelLoading,
    PanelGameLoading1,
    PanelShare,
    Temp,
    ...roomPanels,
    ...nailPanels,
    ...contestPanels,
    ...metaPanels,
    ...minigamePanels,
    ...platformPanels,
  })
}
