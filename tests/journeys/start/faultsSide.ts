import { CrashReporter } from '../../../src/core/CrashReporter'
import { Component } from '../../../src/engine/2d/Component'
import { Node } from '../../../src/engine/2d/Node'
import { NodeEvent } from '../../../src/engine/2d/NodeEvent'
import { stage } from '../../../src/engine/2d/Stage'
import { timer } from '../../../src/engine/frame'
import { loader } from '../../../src/engine/loader/Loader'
import { ResType } from '../../../src/engine/loader/ResType'

let reports = 0
export const crashReports = () => reports

const fail = (place: string) => () => {
  throw new Error(`thrown in ${place}`)
}

/** Plants a fault in each place where the game's code is called; the first goes off at the next touch. */
export function plantFaults(): void {
  CrashReporter.send = () => void reports++
  stage.once(NodeEvent.MOUSE_DOWN, {}, fail('a touch'))
  class Faulty extends Component {
    override onUpdate(): void {
      this.enabled = false
      fail('an update')()
    }
  }
  stage.addChild(new Node()).addComponent(Faulty)
  timer.once(10, {}, fail('a timer'))
  loader.load('version.json', ResType.TEXT, fail('a load'))
  void Promise.resolve().then(fail('a promise'))
}
