import { Mesh, PerspectiveCamera, Quaternion } from 'three'
import type { Object3D } from 'three'

type Kind = 'position' | 'quaternion' | 'scale' | 'visible' | 'fov' | 'expression'

/** One moving property of one node, and where its numbers stand in the pose. */
export interface Channel {
  node: Object3D
  kind: Kind
  /** Which expression. */
  index: number
  at: number
  size: number
}

const SIZE: Record<Kind, number> = { position: 3, quaternion: 4, scale: 3, visible: 1, fov: 1, expression: 1 }

const from = new Quaternion()
const to = new Quaternion()

/**
 * The numbers that clips move below one node: at rest, as the clip wants them now, and as they were when the last
 * transition began. Only nodes that were there in the beginning take part, not what is hung on later.
 */
export class Pose {
  private channels: Channel[] = []
  private known = new Map<string, Channel | null>()
  private nodes = new Map<string, Object3D>()
  private resting = new Float32Array(256)
  private wanted = new Float32Array(256)
  private before = new Float32Array(256)
  private length = 0

  constructor(root: Object3D) {
    root.traverse((node) => {
      if (node.name && !this.nodes.has(node.name)) this.nodes.set(node.name, node)
    })
  }

  /** The channel of "position", "morphTargetInfluences[blink]" and so on; null when the model has no such thing. */
  channelOf(nodeName: string, property: string): Channel | null {
    const key = `${nodeName}.${property}`
    let channel = this.known.get(key)
    if (channel === undefined) {
      const node = this.nodes.get(nodeName)
      channel = node ? this.makeChannel(node, property) : null
      this.known.set(key, channel)
    }
    return channel
  }

  private makeChannel(node: Object3D, property: string): Channel | null {
    let kind = property as Kind
    let index = 0
    const expression = /^morphTargetInfluences\[(.+)\]$/.exec(property)
    if (expression) {
      const found = node instanceof Mesh ? node.morphTargetDictionary?.[expression[1]!] : undefined
      if (found === undefined) return null
      kind = 'expression'
      index = found
    } else if (!(kind in SIZE) || (kind === 'fov' && !(node instanceof PerspectiveCamera))) return null
    const channel: Channel = { node, kind, index, at: this.length, size: SIZE[kind] }
    this.length += channel.size
    if (this.length > this.resting.length) this.grow()
    this.channels.push(channel)
    read(channel, this.resting)
    read(channel, this.before)
    return channel
  }

  private grow(): void {
    for (const name of ['resting', 'wanted', 'before'] as const) {
      const larger = new Float32Array(this[name].length * 2)
      larger.set(this[name])
      this[name] = larger
    }
  }

  reset(): void {
    this.wanted.set(this.resting)
  }

  set(channel: Channel, values: ArrayLike<number>): void {
    for (let index = 0; index < channel.size; index++) this.wanted[channel.at + index] = Number(values[index])
  }

  /** Takes the nodes as they stand for the start of a transition. */
  remember(): void {
    for (let index = 0; index < this.channels.length; index++) read(this.channels[index]!, this.before)
  }

  /** Moves the nodes: 0 as remembered, 1 as wanted. */
  apply(share: number): void {
    const eased = share >= 1 ? 1 : share * share * (3 - 2 * share)
    for (let index = 0; index < this.channels.length; index++) {
      const channel = this.channels[index]!
      if (eased < 1) this.mix(channel, eased)
      write(channel, this.wanted)
    }
  }

  private mix(channel: Channel, share: number): void {
    const { wanted, before } = this
    const { at, size, kind } = channel
    if (kind === 'visible') return
    if (kind === 'quaternion') {
      from.fromArray(before, at).slerp(to.fromArray(wanted, at), share).toArray(wanted, at)
      return
    }
    for (let index = at; index < at + size; index++) {
      wanted[index] = before[index]! + (wanted[index]! - before[index]!) * share
    }
  }
}

function read({ node, kind, index, at }: Channel, into: Float32Array): void {
  if (kind === 'position' || kind === 'quaternion' || kind === 'scale') node[kind].toArray(into, at)
  else if (kind === 'visible') into[at] = node.visible ? 1 : 0
  else if (kind === 'fov') into[at] = (node as PerspectiveCamera).fov
  else into[at] = (node as Mesh).morphTargetInfluences![index]!
}

function write({ node, kind, index, at }: Channel, values: Float32Array): void {
  if (kind === 'position' || kind === 'quaternion' || kind === 'scale') node[kind].fromArray(values, at)
  else if (kind === 'visible') node.visible = values[at]! > 0.5
  else if (kind === 'fov') (node as PerspectiveCamera).fov = values[at]!
  else (node as Mesh).morphTargetInfluences![index] = values[at]!
}
