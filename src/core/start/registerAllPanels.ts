import { contestPanels } from '../../contests/panels'
import { metaPanels } from '../../meta/panels'
import { minigamePanels } from '../../minigames/panels'
import { roomPanels } from '../../room/panels'
import { PanelDialog } from '../../meta/dialogs/PanelDialog'
import { PanelReconnectDialog } from '../../meta/dialogs/PanelReconnectDialog'
import { PanelGuide } from '../../meta/guide/PanelGuide'
import { PanelContract } from '../../room/contract/PanelContract'
import { PanelGameLoading1 } from '../../ui/loading/PanelGameLoading1'
import { Temp } from '../../ui/panels/Temp'
import { announcePanels, registerPanels } from '../requireModule'
import { PanelLoading } from './PanelLoading'

const first = { PanelLoading, PanelGameLoading1, PanelContract, PanelGuide, PanelDialog, PanelReconnectDialog, Temp }
const later = {
  PanelShare: () => import('../../ui/alerts/PanelShare'),
  ...roomPanels,
  ...metaPanels,
  ...minigamePanels,
  ...contestPanels,
}
type Later = typeof later
type AllPanels = typeof first & {
  [Key in keyof Later]: Awaited<ReturnType<Later[Key]>> extends Record<Key, infer Class> ? Class : never
}
declare module '../PanelName' {
  interface Panels extends AllPanels {}
}

export function registerAllPanels(): void {
  registerPanels(first)
  announcePanels(later)
}
