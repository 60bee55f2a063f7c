import { Logger } from '../../core/Logger'
import type { MsgHandler, MsgMap, MsgName, Payload } from '../../core/MsgHandler'

/** Base of the eight managers that hold the player's progress; reached through `DataManagerHub`. */
export abstract class DataManager {
  protected m_MsgHandler: MsgHandler | undefined

  constructor(handler?: MsgHandler) {
    this.m_MsgHandler = handler
  }

  /** Reads the saved state; runs for all managers before any `start`. */
  abstract onload(): void
  start(): void {}
  stop(): void {}

  /** The listeners run with the manager as `this`. */
  registerMsg(map: MsgMap): void {
    if (!this.m_MsgHandler) {
      Logger.error('找不到MsgHandler')
      return
    }
    this.m_MsgHandler.registerListeners(map, this)
    this.m_MsgHandler.startProcMsg()
  }

  startProcMsg(): void {
    this.m_MsgHandler?.startProcMsg()
  }

  stopProcMsg(): void {
    this.m_MsgHandler?.stopProcMsg()
  }

  sendMsg<Name extends MsgName>(name: Name, ...payload: Payload<Name>): void {
    this.m_MsgHandler?.sendMsg(name, ...payload)
  }
}
