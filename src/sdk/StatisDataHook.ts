/*
 * Gives the crash reporter a callback instead of finished values, so the player id, channel and
 * game version are read only when the reporter calls it.
 */
import { CrashReporter } from '../core/CrashReporter'
import { GameGlobal } from '../core/GameGlobal'
import { MgrBase } from '../core/MgrBase'
import { mgrSdk } from './mgrSdk'

/** Tells the crash reporter who the player is. */
export class StatisDataHook extends MgrBase {
  static override onload(): void {
    CrashReporter.getInstance().setDataHook(() => ({
      uid: mgrSdk.uuid,
      channelName: mgrSdk.h5_channel,
      gameVersion: GameGlobal.GAME_VERSION,
    }))
  }
}
