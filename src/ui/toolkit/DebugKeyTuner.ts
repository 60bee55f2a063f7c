import type { Object3D } from 'three'
import { getAngles, setAngles } from '../../engine/3d/nodes'
import { MathUtil } from '../../core/util/MathUtil'
import { MsgHandler } from '../../core/MsgHandler'
import { temporaries } from './temporaries'

const KEY = { W: 87, S: 83, A: 65, D: 68, P: 80, LEFT: 37, UP: 38, RIGHT: 39, DOWN: 40 } as const
const LETTERS = new Set<number>([KEY.W, KEY.S, KEY.A, KEY.D])

type Setter = (name: string, value: number) => void
type Getter = (name: string) => number
interface Binding {
  set: Setter
  get: Getter
}
interface Panel {
  isFocus: boolean
  destroyed: boolean
}

/**
 * Lets developers move things of a screen with the keyboard and read the values off the console: W, S, A, D and the
 * arrows change bound properties while the panel has the focus, P prints them.
 */
export class DebugKeyTuner extends MsgHandler {
  private static _instance: DebugKeyTuner[] = []

  /** A panel has one tuner: a new one takes the place of the old. */
  static create(panel: Panel): DebugKeyTuner {
    this.remove(panel)
    const tuner = new DebugKeyTuner(panel)
    this._instance.push(tuner)
    return tuner
  }

  static remove(panel: Panel): void {
    const index = this._instance.findIndex((tuner) => tuner.bindPanel === panel)
    if (index >= 0) this._instance.splice(index, 1)[0]!.dispose()
  }

  private bindPanel: Panel
  private props = new Map<number, { name: string; step: number }>()
  private letters: Binding | undefined
  private arrows: Binding | undefined

  constructor(panel: Panel) {
    super()
    this.bindPanel = panel
    this.registerListeners({ SYS_KEY_DOWN: (event: { keyCode: number }) => this.onKey(event.keyCode) })
    this.startProcMsg()
  }

  /** The first target serves all keys; each later one takes over the arrows. */
  target(object: object): this
  target(setter: Setter, getter: Getter): this
  target(target: object | Setter, getter?: Getter): this {
    const binding = getter ? { set: target as Setter, get: getter } : propertiesOf(target)
    this.letters ??= binding
    this.arrows = binding
    return this
  }

  setProp(keyCode: number, name: string, step: number): this {
    this.props.set(keyCode, { name, step })
    return this
  }
  up(name: string, step = -1): this {
    return this.setProp(KEY.W, name, step)
  }
  down(name: string, step = 1): this {
    return this.setProp(KEY.S, name, step)
  }
  left(name: string, step = -1): this {
    return this.setProp(KEY.A, name, step)
  }
  right(name: string, step = 1): this {
    return this.setProp(KEY.D, name, step)
  }
  up2(name: string, step = -1): this {
    return this.setProp(KEY.UP, name, step)
  }
  down2(name: string, step = 1): this {
    return this.setProp(KEY.DOWN, name, step)
  }
  left2(name: string, step = -1): this {
    return this.setProp(KEY.LEFT, name, step)
  }
  right2(name: string, step = 1): this {
    return this.setProp(KEY.RIGHT, name, step)
  }

  /** Moves and tilts a 3D node. */
  trasform(transform: Object3D, step = 0.02): this {
    const { set, get } = placeOf(transform)
    return this.target(set, get)
      .up('localPositionY', -step)
      .down('localPositionY', step)
      .left('localPositionX', step)
      .right('localPositionX', -step)
      .up2('localRotationEulerX', 1)
      .down2('localRotationEulerX', -1)
      .left2('localPositionZ', step)
      .right2('localPositionZ', -step)
  }

  debugInfo(): void {
    const values = new Map<string, number>()
    for (const [keyCode, { name }] of [...this.props].sort(([a], [b]) => a - b)) {
      const binding = this.bindingOf(keyCode)
      if (binding) values.set(name, MathUtil.round(binding.get(name), 4))
    }
    console.log('------ start ctrl key info ------')
    for (const [name, value] of values) console.log(`key:[${name}]=[${value}]`)
    console.log('------ end ctrl key info ------')
  }

  dispose(): void {
    this.letters = undefined
    this.arrows = undefined
    this.stopProcMsg()
  }

  private bindingOf(keyCode: number): Binding | undefined {
    return LETTERS.has(keyCode) ? this.letters : this.arrows
  }

  private onKey(keyCode: number): void {
    if (this.bindPanel.destroyed) {
      this.dispose()
      return
    }
    if (!this.bindPanel.isFocus) return
    if (keyCode === KEY.P) this.debugInfo()
    const prop = this.props.get(keyCode)
    const binding = this.bindingOf(keyCode)
    if (prop && binding) binding.set(prop.name, binding.get(prop.name) + prop.step)
  }
}

function propertiesOf(object: object): Binding {
  const values = object as Record<string, number>
  return { set: (name, value) => (values[name] = value), get: (name) => values[name]! }
}

/** A 3D node's place and angles as single numbers: "localPositionX", "localRotationEulerX" and so on. */
function placeOf(node: Object3D): Binding {
  const axisOf = (name: string) => name.slice(-1).toLowerCase() as 'x' | 'y' | 'z'
  const isAngle = (name: string) => name.startsWith('localRotationEuler')
  const angles = () => getAngles(node, temporaries.vec3_temp)
  return {
    get: (name) => (isAngle(name) ? angles() : node.position)[axisOf(name)],
    set: (name, value) => {
      if (!isAngle(name)) {
        node.position[axisOf(name)] = value
        return
      }
      const turned = angles()
      turned[axisOf(name)] = value
      setAngles(node, turned.x, turned.y, turned.z)
    },
  }
}
