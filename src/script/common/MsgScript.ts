import { MsgHandler } from '../../core/MsgHandler'
import type { MsgMap, MsgName, Payload } from '../../core/MsgHandler'
import { Component } from '../../engine/2d/Component'

/** A component that hears messages for as long as its node lives. */
export class MsgScript extends Component {
  protected _msgHander = new MsgHandler()

  constructor() {
    super()
    this._msgHander.startProcMsg()
  }

  override onDestroy(): void {
    this._msgHander.stopProcMsg()
  }

  sendMsg<Name extends MsgName>(name: Name, ...payload: Payload<Name>): void {
    this._msgHander.sendMsg(name, ...payload)
  }

  /** The listeners run with the component as `this`. */
  registerListeners(map: MsgMap): void {
    const bound = Object.entries(map).map(([name, listener]) => [name, listener.bind(this)])
    this._msgHander.registerListeners(Object.fromEntries(bound))
  }
}
