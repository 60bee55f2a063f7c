import type { QXSdkManager } from '../QXSdkManager'

type Handler = (data: any) => void
type Confirm = (prompt: string) => boolean

export interface Outcome {
  ok: boolean
  code: 0 | 1
  msg: string
}

/** Above the generic modules, whose commands the channel answers itself. */
const PRIORITY = 2

/** A group of commands that the demo channel answers: what its groups share. */
export abstract class DemoPart {
  protected readonly sdk: QXSdkManager
  private readonly confirm: Confirm

  constructor(sdk: QXSdkManager, confirm: Confirm) {
    this.sdk = sdk
    this.confirm = confirm
  }

  abstract listen(): void

  /** Answers a command and keeps it from everybody after this channel. */
  protected take(command: string, handler: Handler, priority = PRIORITY): void {
    this.sdk.bus.addListener(command, priority, (event) => {
      const name = command.replace(/^\/c\/(.)/, (_, first: string) => first.toUpperCase())
      console.log(`QXModuleQxsdkDemo.onCmd${name} cmd已捕获`)
      event.stopImmediatePropagation()
      handler(event.data)
    })
  }

  protected decide(prompt: string): Outcome {
    return this.confirm(prompt) ? { ok: true, code: 1, msg: '模拟成功' } : { ok: false, code: 0, msg: '模拟失败' }
  }

  protected response(command: string, data: object): void {
    this.sdk.response(command, data)
  }
}
