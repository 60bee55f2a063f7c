/*
 * Gathers the managers from all over the program and passes them to `MgrLoader` in one object,
 * after the guide manager has received its scripts. It starts none of them itself.
 */
import { mgr3DConfig } from '../avatar/config/mgr3DConfig'
import { mgrClassRoom } from '../contests/classRoom/mgrClassRoom'
import { mgrSzz } from '../contests/mirror/mgrSzz'
import { mgrNpc } from '../contests/partner/mgrNpc'
import { mgrShoe } from '../contests/shoe/mgrShoe'
import { mgrPvp } from '../contests/pvp/mgrPvp'
import { mgrMangHe } from '../minigames/blindBox/mgrMangHe'
import { mgrDream } from '../minigames/dream/mgrDream'
import { mgrEgg } from '../minigames/egg/mgrEgg'
import { mgrGift } from '../minigames/egg/mgrGift'
import { dataMgrs } from '../data/dataMgrs'
import { MgrLoader } from '../data/MgrLoader'
import { mgrRoleTest } from '../meta/destiny/mgrRoleTest'
import { mgrGuide } from '../meta/guide/mgrGuide'
import { guideScripts } from '../meta/guide/scripts'
import { mgrManicure } from '../room/nails/mgrManicure'
import { mgrSkincare } from '../room/skincare/mgrSkincare'
import { mgrAdv } from '../sdk/mgrAdv'
import { StatisDataHook } from '../sdk/StatisDataHook'
import { mgrAlert } from '../ui/alerts/mgrAlert'
import { mgrPanel } from '../ui/panels/mgrPanel'
import { mgrSound } from '../core/mgrSound'

/** Hands the managers to the boot, which knows their order. */
export function registerManagers(): void {
  // Each script is the argument list of one `AddGuide` call; they are in place before `mgrGuide`
  // is handed over.
  for (const guide of guideScripts) mgrGuide.AddGuide(...guide)
  // Shorthand keys make the identifier the registered name, so renaming an import renames its
  // manager too. If `dataMgrs` held a key that is also written out here, the entry further down
  // would win.
  MgrLoader.register({
    mgrPanel,
    mgrAdv,
    mgrAlert,
    mgrSound,
    StatisDataHook,
    ...dataMgrs,
    mgrGuide,
    mgrRoleTest,
    mgr3DConfig,
    mgrGift,
    mgrEgg,
    mgrMangHe,
    mgrDream,
    mgrSzz,
    mgrPvp,
    mgrClassRoom,
    mgrSkincare,
    mgrManicure,
    mgrNpc,
    mgrShoe,
  })
}
