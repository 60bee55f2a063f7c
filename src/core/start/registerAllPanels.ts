import { PanelDialog } from '../../meta/dialogs/PanelDialog'
import { PanelReconnectDialog } from '../../meta/dialogs/PanelReconnectDialog'
import { PanelContract } from '../../room/contract/PanelContract'
import { PanelGameLoading1 } from '../../ui/loading/PanelGameLoading1'
import { Temp } from '../../ui/panels/Temp'
import { announcePanels, registerPanels } from '../requireModule'
import { PanelLoading } from './PanelLoading'

const first = { PanelLoading, PanelGameLoading1, PanelContract, PanelDialog, PanelReconnectDialog, Temp }
const later = {
  PanelRoom: () => import('../../room/dressUp/PanelRoom'),
  PanelPhoto: () => import('../../room/photo/PanelPhoto'),
  PanelSkincare: () => import('../../room/skincare/PanelSkincare'),
  PanelManicure: () => import('../../room/nails/PanelManicure'),
  PanelManicurePreview: () => import('../../room/nails/PanelManicurePreview'),
  PanelManicureResult: () => import('../../room/nails/PanelManicureResult'),
  PanelFriends: () => import('../../meta/level/PanelFriends'),
  PanelOver: () => import('../../meta/level/PanelOver'),
  PanelOverCommon: () => import('../../meta/dialogs/PanelOverCommon'),
  PanelItemGet: () => import('../../meta/dialogs/PanelItemGet'),
  PanelAdvDialog: () => import('../../meta/dialogs/PanelAdvDialog'),
  PanelMain: () => import('../../meta/main/PanelMain'),
  PanelPhone: () => import('../../minigames/stories/PanelPhone'),
  PanelCpTestPreview: () => import('../../contests/partner/PanelCpTestPreview'),
  PanelShare: () => import('../../ui/alerts/PanelShare'),
  PanelFind: () => import('../../meta/platform/PanelFind'),
  PanelFollow: () => import('../../meta/platform/PanelFollow'),
  PanelInstall: () => import('../../meta/platform/PanelInstall'),
  PanelMoreGame: () => import('../../meta/platform/PanelMoreGame'),
  PanelNativeAdv: () => import('../../meta/platform/PanelNativeAdv'),
  PanelNativeBanner: () => import('../../meta/platform/PanelNativeBanner'),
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
