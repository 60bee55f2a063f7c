import { build } from './build'
import { canvasSize } from './canvasSize'
import { MsgHandler, type MsgName, type Payload } from './MsgHandler'
import { Pool } from './pools/Pool'
import { PoolManager } from './pools/PoolManager'
import { requireModule } from './requireModule'

/** What the whole game shares: the way onto the message bus, the pools, the canvas and the settings of the build. */
export class GameGlobal {
  static m_MsgHandler = new MsgHandler()
  static poolManager = new PoolManager()
  static pool = new Pool()
  static requireModule = requireModule

  /** The 3D scene in front of all panels and its camera, for effects that follow 2D nodes; set by the alert service. */
  static effectScene: any
  static effectCamera: any

  /** While a guided sequence runs, panels hide their close buttons and show no adverts. */
  static isGuiding = false
  /** Measured frames per second. */
  static FPS = 0
  static EMPTY_FUN = (): void => {}

  static readonly GAME_ID = build.GAME_ID
  static readonly GAME_VERSION = build.GAME_VERSION
  static readonly RECORD_VERSION = build.RECORD_VERSION
  static readonly SDK_VERSION = build.SDK_VERSION
  static readonly gameFrameRate = build.gameFrameRate

  static get H5_TEST(): boolean {
    return build.H5_TEST
  }
  static set H5_TEST(value: boolean) {
    build.H5_TEST = value
  }

  static get canvasWidth(): number {
    return canvasSize.canvasWidth
  }
  static get canvasHeight(): number {
    return canvasSize.canvasHeight
  }
  static get canvasFitWidth(): number {
    return canvasSize.canvasFitWidth
  }
  static get canvasFitHeight(): number {
    return canvasSize.canvasFitHeight
  }
  /** Edges of the fit area, measured from the top left of the canvas. */
  static get top(): number {
    return canvasSize.fitTop
  }
  static get bottom(): number {
    return canvasSize.canvasHeight - canvasSize.fitTop
  }
  static get left(): number {
    return canvasSize.fitLeft
  }
  static get right(): number {
    return canvasSize.canvasWidth - canvasSize.fitLeft
  }
  static get centerX(): number {
    return canvasSize.canvasWidth / 2
  }
  static get centerY(): number {
    return canvasSize.canvasHeight / 2
  }

  /** Returns when every listener has run; of a list, listeners get the first element. */
  static sendMsg<Name extends MsgName>(name: Name, ...payload: Payload<Name>): void {
    this.m_MsgHandler.sendMsg(name, ...payload)
  }
}
