import { Mesh, MeshGeometry, type Texture } from 'pixi.js'
import { frame } from '../frame'
import type { FigureAttachment, FigureMesh, FigureRegion } from './figureFormat'
import { FigurePose, MATRIX } from './FigurePose'
import type { FigureMove, FigureTemplate } from './FigureTemplate'
import { Node } from './Node'
import { NodeEvent } from './NodeEvent'

/** Figures are posed so often a second, whatever the screen does. */
const FRAME_RATE = 30

/** Place of a bone in the figure's space: two axes and an origin. */
export interface BoneMatrix {
  a: number
  b: number
  c: number
  d: number
  tx: number
  ty: number
}

/** A picture as one slot shows it: corners that hang on bones, and the mesh that they move. */
interface Part {
  /** How many bones hold each corner. */
  holds: Uint8Array
  /** Of each hold, where the bone's numbers begin in the pose. */
  bones: Uint16Array
  /** Of each hold, the place beside the bone times its weight, and the weight. */
  places: Float32Array
  geometry: MeshGeometry
}

interface Slot {
  name: string
  bone: number
  rest: string | null
  wanted: string | null
  parts: Map<string, Part>
  shown: Part | undefined
  mesh: Mesh
}

const EMPTY = { positions: new Float32Array(8), uvs: new Float32Array(8), indices: new Uint32Array(6) }
const players = new Set<FigurePlayer>()
frame.add('animate', (delta) => {
  for (const player of players) if (player.activeInTree) player.advance(delta / 1000)
})

/**
 * A moving figure as a node. Raises `NodeEvent.COMPLETE` at the end of each pass of an animation, and
 * `NodeEvent.STOPPED` when one is over: it does not loop, or `stop` was called.
 */
export class FigurePlayer extends Node {
  playbackRate = 1
  private readonly template: FigureTemplate
  private readonly pose: FigurePose
  private readonly slots: Slot[]
  private readonly matrices = new Map<string, BoneMatrix>()
  private move: FigureMove | undefined
  private lastMove: FigureMove | undefined
  private loops = false
  private time = 0
  private posedFrame = -1

  constructor(template: FigureTemplate) {
    super()
    this.template = template
    const { file, texture } = template
    this.pose = new FigurePose(file.bones)
    this.slots = file.slots.map(({ name, bone, attachment = null }) => {
      const mesh = new Mesh({ geometry: new MeshGeometry(EMPTY), texture })
      mesh.visible = false
      this.addContent(mesh)
      return {
        name,
        bone: template.bones.get(bone)!,
        rest: attachment,
        wanted: null,
        parts: new Map(),
        shown: undefined,
        mesh,
      }
    })
    this.showSkin('default')
  }

  get animationNames(): string[] {
    return [...this.template.moves.keys()]
  }
  /** Name of what is playing. */
  get playing(): string | undefined {
    return this.move?.name
  }
  /** Frames of the animation that was started last, at 30 a second. */
  get frameCount(): number {
    return this.lastMove ? Math.round(this.lastMove.duration * FRAME_RATE) : 0
  }
  get frameIndex(): number {
    return Math.floor(this.time * FRAME_RATE + 1e-6)
  }
  /** Jumps to a frame and shows it; a running animation goes on from there. */
  set frameIndex(index: number) {
    if (!this.lastMove) return
    this.time = Math.min(index / FRAME_RATE, this.lastMove.duration)
    this.show(this.lastMove)
  }

  /** Starts an animation from its first frame, also when it runs already. */
  play(name: string, loop = true): void {
    const move = this.template.moves.get(name)
    if (!move) {
      console.error(`FigurePlayer "${this.template.url}": there is no animation "${name}"`)
      return
    }
    this.move = this.lastMove = move
    this.loops = loop
    this.time = 0
    players.add(this)
    this.show(move)
  }

  /** Ends the animation and keeps the pose. */
  stop(): void {
    if (!this.move) return
    this.move = undefined
    players.delete(this)
    this.event(NodeEvent.STOPPED)
  }

  advance(seconds: number): void {
    const move = this.move
    if (!move) return
    this.time += seconds * this.playbackRate
    const passed = this.time >= move.duration
    if (passed) this.time = this.loops ? this.time % move.duration : move.duration
    if (this.frameIndex !== this.posedFrame || passed) this.show(move)
    if (!passed) return
    this.event(NodeEvent.COMPLETE)
    if (!this.loops && this.move === move) this.stop()
  }

  /** Pictures of a skin over those of the default one. */
  showSkin(name: string): void {
    const { skins } = this.template.file
    const skin = skins[name]
    if (!skin) {
      console.error(`FigurePlayer "${this.template.url}": there is no skin "${name}"`)
      return
    }
    const find = (slot: string, key: string): FigureAttachment | undefined => {
      const entry = skin[slot]?.[key] ?? skins.default?.[slot]?.[key]
      if (typeof entry !== 'string') return entry
      const [otherSlot = '', otherKey = ''] = entry.split('/')
      return find(otherSlot, otherKey)
    }
    for (const slot of this.slots) {
      this.dropParts(slot)
      for (const key of Object.keys({ ...skins.default?.[slot.name], ...skin[slot.name] })) {
        const attachment = find(slot.name, key)
        if (attachment) slot.parts.set(key, partOf(attachment, slot.bone, this.template.texture))
      }
    }
    this.dress()
  }

  /** Where a bone is, in this node's space; the same object each time, and only right until the next frame. */
  boneMatrix(name: string): BoneMatrix | undefined {
    const index = this.template.bones.get(name)
    if (index === undefined) return undefined
    let matrix = this.matrices.get(name)
    if (!matrix) this.matrices.set(name, (matrix = { a: 1, b: 0, c: 0, d: 1, tx: 0, ty: 0 }))
    const { world } = this.pose
    const from = index * MATRIX
    matrix.a = world[from]!
    matrix.b = world[from + 1]!
    matrix.c = world[from + 2]!
    matrix.d = world[from + 3]!
    matrix.tx = world[from + 4]!
    matrix.ty = world[from + 5]!
    return matrix
  }

  private show(move: FigureMove): void {
    this.posedFrame = this.frameIndex
    const time = Math.min(this.posedFrame / FRAME_RATE, move.duration)
    this.pose.apply(move.bones, time)
    this.dress(move, time)
  }

  /** Puts the pictures of the moment onto the posed bones. */
  private dress(move?: FigureMove, time = 0): void {
    const { slots } = this
    for (let i = 0; i < slots.length; i++) {
      slots[i]!.wanted = slots[i]!.rest
      slots[i]!.mesh.alpha = 1
    }
    if (move) {
      for (let i = 0; i < move.pictures.length; i++) {
        const { slot, times, names } = move.pictures[i]!
        let at = times.length - 1
        while (at > 0 && times[at]! > time) at--
        const name = names[at]!
        slots[slot]!.wanted = name === true ? slots[slot]!.rest : name
      }
      for (let i = 0; i < move.alphas.length; i++) {
        const { slot, track } = move.alphas[i]!
        slots[slot]!.mesh.alpha = track.at(time)
      }
    }
    for (let i = 0; i < slots.length; i++) this.placePart(slots[i]!)
  }

  private placePart(slot: Slot): void {
    const part = slot.wanted === null ? undefined : slot.parts.get(slot.wanted)
    if (part !== slot.shown) {
      slot.shown = part
      slot.mesh.visible = part !== undefined
      if (part) slot.mesh.geometry = part.geometry
    }
    if (!part) return
    const { world } = this.pose
    const { holds, bones, places, geometry } = part
    const buffer = geometry.attributes.aPosition!.buffer
    const positions = buffer.data as Float32Array
    for (let corner = 0, hold = 0, at = 0; corner < holds.length; corner++) {
      let x = 0
      let y = 0
      for (const end = hold + holds[corner]!; hold < end; hold++, at += 3) {
        const bone = bones[hold]!
        const sideways = places[at]!
        const down = places[at + 1]!
        const weight = places[at + 2]!
        x += world[bone]! * sideways + world[bone + 2]! * down + world[bone + 4]! * weight
        y += world[bone + 1]! * sideways + world[bone + 3]! * down + world[bone + 5]! * weight
      }
      positions[corner * 2] = x
      positions[corner * 2 + 1] = y
    }
    buffer.update()
  }

  private dropParts(slot: Slot): void {
    slot.shown = undefined
    slot.mesh.visible = false
    for (const { geometry } of slot.parts.values()) geometry.destroy()
    slot.parts.clear()
  }

  protected override onDestroy(): void {
    players.delete(this)
    for (const slot of this.slots) this.dropParts(slot)
  }
}

const isMesh = (attachment: FigureAttachment): attachment is FigureMesh => 'vertices' in attachment

function partOf(attachment: FigureAttachment, bone: number, texture: Texture): Part {
  const [columns, rows] = isMesh(attachment) ? attachment.grid : [2, 2]
  const [x, y, width, height] = attachment.rect
  const { pixelWidth, pixelHeight } = texture.source
  const uvs: number[] = []
  const indices: number[] = []
  for (let row = 0; row < rows; row++) {
    for (let column = 0; column < columns; column++) {
      const across = (isMesh(attachment) && attachment.us?.[column]) || column / (columns - 1)
      uvs.push((x + width * across) / pixelWidth, (y + (height * row) / (rows - 1)) / pixelHeight)
      if (!row || !column) continue
      const corner = row * columns + column
      const above = corner - columns
      indices.push(above - 1, above, corner, above - 1, corner, corner - 1)
    }
  }
  const geometry = new MeshGeometry({
    positions: new Float32Array(uvs.length),
    uvs: Float32Array.from(uvs),
    indices: Uint32Array.from(indices),
  })
  // Small meshes of one sheet are joined into one drawing call.
  geometry.batchMode = 'batch'
  return { ...readCorners(isMesh(attachment) ? attachment.vertices : cornersOf(attachment, bone)), geometry }
}

/** Corners as files have them: the number of holds, then for each the bone, the place beside it and the weight. */
function readCorners(corners: readonly number[]): Omit<Part, 'geometry'> {
  const holds: number[] = []
  const bones: number[] = []
  const places: number[] = []
  for (let from = 0; from < corners.length;) {
    const count = corners[from++]!
    holds.push(count)
    for (let hold = 0; hold < count; hold++, from += 4) {
      const [bone, x, y, weight] = corners.slice(from, from + 4) as [number, number, number, number]
      bones.push(bone * MATRIX)
      places.push(x * weight, y * weight, weight)
    }
  }
  return { holds: Uint8Array.from(holds), bones: Uint16Array.from(bones), places: Float32Array.from(places) }
}

/** The four corners of a stiff picture, row by row, all on one bone. */
function cornersOf({ x = 0, y = 0, width, height, rotation = 0 }: FigureRegion, bone: number): number[] {
  const cos = Math.cos((rotation * Math.PI) / 180)
  const sin = Math.sin((rotation * Math.PI) / 180)
  const corners: number[] = []
  for (const v of [-height / 2, height / 2]) {
    for (const u of [-width / 2, width / 2]) corners.push(1, bone, x + u * cos - v * sin, y + u * sin + v * cos, 1)
  }
  return corners
}
