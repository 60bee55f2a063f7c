import type { Mesh } from 'three'
import { Component3D } from '../../engine/3d/Component3D'

const CLOSING = ['blink', 'joy', 'blinkLeft', 'blinkRight']
/** Eyes that are closed so far shut at once: half closed her lashes lie flat, and through the last gap one would see slivers. */
const NEARLY = 0.3
/** Features that lower the upper lid or raise the lower one. */
const LIDS = ['lidded', 'almond']
/** Looks that move the lids, too: on closed eyes they would draw them apart again. */
const LOOKS = ['wide', 'squint']

/**
 * Takes back what a doll's own features do to her lids as far as her eyes close, or the lids would pass each other, and lets
 * them close without a last gap.
 */
export class FadingLids extends Component3D {
  private weights: number[]
  private closing: number[]
  private sleepy?: number
  private lids: [target: number, weight: number][]
  private looks: number[]

  constructor({ morphTargetDictionary: targets = {}, morphTargetInfluences: weights = [] }: Mesh) {
    super()
    this.weights = weights
    const known = (names: string[]) => names.flatMap((name) => targets[name] ?? [])
    this.closing = known(CLOSING)
    this.sleepy = targets.sleepy
    this.lids = known(LIDS).map((target) => [target, weights[target]!])
    this.looks = known(LOOKS)
  }

  override onLateUpdate(): void {
    const closed = this.closing.reduce((sum, target) => sum + this.weights[target]!, 0)
    if (closed > NEARLY && closed < 1) {
      for (const target of this.closing) this.weights[target]! /= closed
      if (this.sleepy !== undefined) this.weights[this.sleepy] = 0
    }
    let open = 1
    for (const target of this.closing) open = Math.min(open, 1 - this.weights[target]!)
    open = Math.max(0, open)
    for (const [target, weight] of this.lids) this.weights[target] = weight * open
    for (const target of this.looks) this.weights[target] = Math.min(this.weights[target]!, open)
  }
}
