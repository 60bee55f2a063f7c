import { MsgHandler, type MsgMap } from '../core/MsgHandler'
import type { ResLoader } from '../core/loading/ResLoader'

/** A scene of the game as the scene runner drives it: what it loads first, and what it does when it is entered. */
export abstract class SceneBase {
  protected msgHandler: MsgHandler | undefined

  abstract getResLoader(): ResLoader | undefined
  abstract onEnter(params?: unknown): void
  abstract onExit(): void

  registerMsg(listeners: MsgMap): void {
    this.msgHandler ??= new MsgHandler()
    this.msgHandler.registerListeners(listeners)
    this.msgHandler.startProcMsg()
  }

  stopMsgHandler(): void {
    this.msgHandler?.stopProcMsg()
  }
}
