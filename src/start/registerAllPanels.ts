/*
 * Splits the panels in two: those imported here are registered at once, the rest are announced
 * through a function that imports them later as a module of their own. The object of eager panels
 * also serves the types: merged with the late module's exports, it extends the `Panels` interface
 * that the other code sees.
 */
import { PanelDialog } from '../meta/dialogs/PanelDialog'
import { PanelReconnectDialog } from '../meta/dialogs/PanelReconnectDialog'
import { PanelGuide } from '../meta/guide/PanelGuide'
import { PanelContract } from '../room/contract/PanelContract'
import { PanelGameLoading1 } from '../ui/loading/PanelGameLoading1'
import { Temp } from '../ui/panels/Temp'
import type { PanelName } from '../core/PanelName'
import { announcePanels, registerPanels } from '../core/requireModule'
import { PanelLoading } from './PanelLoading'
import { PanelMain } from '../meta/main/PanelMain'
import { PanelNativeBanner } from '../meta/platform/PanelNativeBanner'
import { PanelLanguageDialog } from '../meta/settings/PanelLanguageDialog'
import { PanelQuest } from '../meta/quests/PanelQuest'
import { PanelSign } from '../meta/sign/PanelSign'
import { insistOn } from '../engine/host/insistOn'

const first = {
  PanelLoading,
  PanelGameLoading1,
  PanelContract,
  PanelGuide,
  PanelDialog,
  PanelReconnectDialog,
  Temp,
  PanelMain,
  PanelNativeBanner,
  PanelLanguageDialog,
  // One of these greets a returning player.
  PanelSign,
  PanelQuest,
}

type AllPanels = typeof first & typeof import('./latePanels')
declare module '../core/PanelName' {
  interface Panels extends AllPanels {}
}

/** All keys that the first package leaves out: one without its line in a `panels.ts` is an error here. */
type LatePanels = Record<Exclude<PanelName, keyof typeof first>, unknown>

export function registerAllPanels(): void {
  registerPanels(first)
  // The import starts only when the announced function is called. Its declared result makes the
  // compiler compare the late module with the names that `first` lacks.
  announcePanels((): Promise<LatePanels> => insistOn(() => import('./latePanels')))
}
