import { Logger } from './Logger'
import { MsgHandler } from './MsgHandler'
import type { MsgMap } from './MsgHandler'

/** Base of the game's managers: classes with static members only, loaded and then started by the boot order. */
export class MgrBase {
  protected static m_MsgHandler: MsgHandler | undefined

  static onload(): void {
    Logger.warn('please override this function')
  }

  /** Runs when every manager of the same stage has loaded. */
  static start(): void {}

  static registerMsg(map: MsgMap): void {
    // A manager that inherits the group of another would stop its messages too.
    if (!Object.hasOwn(this, 'm_MsgHandler')) this.m_MsgHandler = new MsgHandler()
    this.m_MsgHandler!.registerListeners(map)
    this.m_MsgHandler!.startProcMsg()
  }

  static startProcMsg(): void {
    this.m_MsgHandler?.startProcMsg()
  }

  static stopProcMsg(): void {
    this.m_MsgHandler?.stopProcMsg()
  }
}
