import type { Texture } from 'pixi.js'
import { EventDispatcher } from '../EventDispatcher'
import { loader } from '../loader/Loader'
import { ResType } from '../loader/ResType'
import { BONE_CHANNELS, type BoneChannel, type FigureAnimation, type FigureFile } from './figureFormat'
import type { PoseTrack } from './FigurePose'
import { FigureTrack } from './FigureTrack'
import { NodeEvent } from './NodeEvent'

/** An animation with its names resolved, shared by all players of a figure. */
export interface FigureMove {
  name: string
  duration: number
  travel: number
  bones: PoseTrack[]
  pictures: { slot: number; times: number[]; names: (string | null | true)[] }[]
  alphas: { slot: number; track: FigureTrack }[]
}

/**
 * What all players of one figure share: its file, its sheet and its animations. Raises `NodeEvent.COMPLETE` when it can
 * be played and `NodeEvent.ERROR` when it cannot.
 */
export class FigureTemplate extends EventDispatcher {
  readonly url: string
  isReady = false
  isFailed = false
  file!: FigureFile
  texture!: Texture
  /** Place of each bone in the file's list. */
  readonly bones = new Map<string, number>()
  readonly moves = new Map<string, FigureMove>()

  constructor(url: string) {
    super()
    this.url = url
    void this.load()
  }

  private async load(): Promise<void> {
    try {
      const bytes = await loader.loadAsync<Uint8Array>(this.url, ResType.BUFFER)
      if (!bytes) throw new Error('its file is missing')
      const file = JSON.parse(new TextDecoder().decode(bytes)) as FigureFile
      if (file.format !== 'figure-1') throw new Error(`its format "${file.format}" is unknown`)
      const texture = await loader.loadAsync<Texture>(file.sheet, ResType.IMAGE)
      if (!texture) throw new Error(`its sheet "${file.sheet}" is missing`)
      this.take(file, texture)
      this.isReady = true
    } catch (error) {
      console.error(`FigureTemplate "${this.url}": ${error instanceof Error ? error.message : String(error)}`)
      this.isFailed = true
    }
    this.event(this.isReady ? NodeEvent.COMPLETE : NodeEvent.ERROR)
  }

  private take(file: FigureFile, texture: Texture): void {
    this.file = file
    this.texture = texture
    file.bones.forEach((bone, i) => this.bones.set(bone.name, i))
    const slots = new Map(file.slots.map((slot, i) => [slot.name, i]))
    for (const [name, animation] of Object.entries(file.animations)) {
      this.moves.set(name, resolve(name, animation, this.bones, slots))
    }
  }
}

/** Leaves out bones and slots that the figure lacks: many figures share one set of animations. */
function resolve(
  name: string,
  { duration, travel = 0, bones = {}, slots = {} }: FigureAnimation,
  boneIndex: Map<string, number>,
  slotIndex: Map<string, number>,
): FigureMove {
  const move: FigureMove = { name, duration, travel, bones: [], pictures: [], alphas: [] }
  for (const [bone, channels] of Object.entries(bones)) {
    const index = boneIndex.get(bone)
    if (index === undefined) continue
    for (const [channel, track] of Object.entries(channels)) {
      const place = BONE_CHANNELS.indexOf(channel as BoneChannel)
      const multiplies = channel.startsWith('scale')
      const resolved = new FigureTrack(track, duration)
      move.bones.push({ index: index * BONE_CHANNELS.length + place, multiplies, track: resolved })
    }
  }
  for (const [name, { attachment, alpha }] of Object.entries(slots)) {
    const slot = slotIndex.get(name)
    if (slot === undefined) continue
    if (attachment) {
      move.pictures.push({ slot, times: attachment.map(([time]) => time), names: attachment.map(([, name]) => name) })
    }
    if (alpha) move.alphas.push({ slot, track: new FigureTrack(alpha, duration) })
  }
  return move
}
