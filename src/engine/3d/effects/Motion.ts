/*
 * Plays keyed places, turns and sizes on a node by adding up time and blending between the two
 * keys around it. A looped motion wraps its time at `seconds`; any other stops there and holds its
 * pose.
 */
import type { EffectMotion, Triple } from '../files/effectFormat'
import { Component3D } from '../Component3D'
import { setAngles } from '../nodes'

/** Moves its node along a few keys: a hand that taps, a circle that opens. */
export class Motion extends Component3D {
  private source: EffectMotion
  private time = 0

  constructor(source: EffectMotion) {
    super()
    this.source = source
  }

  override onAwake(): void {
    this.show()
  }

  /**
   * The node keeps its pose; the next update goes on from the start.
   */
  override onDisable(): void {
    this.time = 0
  }

  override onUpdate(delta: number): void {
    const { seconds, loop } = this.source
    if (this.time >= seconds && !loop) return
    this.time += delta / 1000
    if (loop) this.time %= seconds
    this.show()
  }

  private show(): void {
    const { at, turn, scale } = this.source
    const { owner, time } = this
    if (at) owner.position.set(value(at, time, 0), value(at, time, 1), value(at, time, 2))
    if (turn) setAngles(owner, value(turn, time, 0), value(turn, time, 1), value(turn, time, 2))
    if (scale) owner.scale.setScalar(value(scale, time, 0))
  }
}

/**
 * Needs at least one key, in order of time. Before the first key and after the last, their values
 * hold. Keys [0, 2] and [0.5, 4] at time 0.125 give a share of 0.25, so 2.5.
 */
function value(keys: readonly [number, Triple | number][], time: number, part: number): number {
  let index = 0
  while (index < keys.length - 1 && keys[index + 1]![0] <= time) index++
  const [from, low] = keys[index]!
  const [to, high] = keys[Math.min(index + 1, keys.length - 1)]!
  const share = to > from ? Math.max(0, (time - from) / (to - from)) : 0
  const a = typeof low === 'number' ? low : low[part]!
  const b = typeof high === 'number' ? high : high[part]!
  return a + (b - a) * share
}
