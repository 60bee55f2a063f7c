import type { RoleAvatar } from '../src/avatar/RoleAvatar'
import { mgrPart } from '../src/data/mgrPart'
import { mgrRole } from '../src/data/mgrRole'
import { db } from '../src/data/db'
import { graphics } from '../src/engine/2d/graphics'
import { stage } from '../src/engine/2d/Stage'
import { frame } from '../src/engine/frame'
import { mgrPanel } from '../src/ui/mgrPanel'

/** What `npm run bench` does inside the served game, among its own modules. */

const FRAME = 1000 / 60
const wait = (seconds: number) => new Promise((done) => setTimeout(done, seconds * 1000))

function open(panel: string, context?: unknown): Promise<void> {
  return new Promise((done) => mgrPanel.openPanel(panel, context, false, () => done()))
}

/** The first doll, without her arrival. */
export async function enterMain(): Promise<void> {
  mgrRole.contractIndex = 0
  mgrPanel.closeLayer(1)
  await open('PanelMain')
}

export interface FrameTimes {
  frame: number
  bare: number
  drawCalls: number
  triangles: number
}

function median(times: number[]): number {
  return times.sort((a, b) => a - b)[Math.floor(times.length / 2)]!
}

/** Whole frames against nothing but the two libraries drawing the same nodes, in turn, so that both meet the same machine. */
export function measureFrames(): FrameTimes {
  const whole: number[] = []
  const bare: number[] = []
  const gl = graphics.three.getContext()
  for (let round = 0; round < 120; round++) {
    gl.finish()
    const start = performance.now()
    frame.run(FRAME)
    const middle = performance.now()
    gl.finish()
    const again = performance.now()
    graphics.draw(stage.display)
    bare.push(performance.now() - again)
    whole.push(middle - start)
  }
  frame.run(FRAME)
  const stats = (window as any).probe.stats()
  return { frame: median(whole), bare: median(bare), drawCalls: stats.drawCalls, triangles: stats.triangles }
}

export function runFrames(count: number): void {
  for (let index = 0; index < count; index++) frame.run(FRAME)
}

function openDoll(): RoleAvatar {
  const panel = mgrPanel.findViewByName('PanelMain') as any
  return panel.avatar
}

/** Wears one whole set after another, then the first one again; what lives on the card afterwards was left behind. */
export async function changeOutfits(count: number): Promise<{ geometries: number; textures: number }> {
  const doll = openDoll()
  const sets = Object.values(db.get_suit_db_map() ?? {}).map((suit) => suit.parts)
  const wear = (parts: string[]) => new Promise<void>((done) => doll.setParts(parts, false, done, true))
  const round = async () => {
    for (let index = 0; index < count; index++) {
      await wear(sets[index % sets.length]!)
      await wait(0.03)
    }
    await wear(Object.values(mgrPart.partsWear))
    await wait(0.5)
  }
  // The first round fills the pools and the cache.
  await round()
  const { memory } = graphics.three.info
  const before = { ...memory }
  await round()
  return { geometries: memory.geometries - before.geometries, textures: memory.textures - before.textures }
}

export async function openRoom(): Promise<void> {
  await new Promise<void>((done) => mgrPart.openPanelRoom(0, undefined, done))
}

/** Opens and closes the home room's screen. */
export async function openAndClose(times: number): Promise<void> {
  for (let index = 0; index < times; index++) {
    await open('PanelMain')
    await wait(0.2)
    mgrPanel.closeTop(1)
    await wait(0.05)
  }
}
