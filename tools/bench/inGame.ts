import { BaseOpt } from '../../src/avatar/models/BaseOpt'
import { GameGlobal } from '../../src/core/GameGlobal'
import type { PanelName } from '../../src/core/PanelName'
import { db } from '../../src/data/config/db'
import { mgrPart } from '../../src/data/outfits/mgrPart'
import { openSample } from '../../src/debug/samples/openSample'
import { steppedClock } from '../../src/debug/steppedClock'
import type { Point } from '../../src/engine/2d/Node'
import { graphics } from '../../src/engine/2d/graphics'
import { stage } from '../../src/engine/2d/Stage'
import { frame } from '../../src/engine/frame'
import type { PanelRoom } from '../../src/room/dressUp/PanelRoom'
import { mgrPanel } from '../../src/ui/panels/mgrPanel'
import { findDoll, pass, until } from '../../tests/journeys/kit/stepping'

export { runBare } from './bareFrame'

/** What `npm run bench` does inside the served game, among its own modules. */

const FRAME = 1000 / 60
const SCREENS = 1

/**
 * From now on the card gets all but the draw calls themselves: without a real one they take a hundred times as long as
 * the script that asks for them, and only the script is measured.
 */
export function stopDrawing(): void {
  const gl = graphics.three.getContext() as WebGL2RenderingContext
  gl.drawElements = gl.drawArrays = gl.drawElementsInstanced = gl.drawArraysInstanced = gl.clear = () => {}
}

export function runFrames(count: number): void {
  for (let index = 0; index < count; index++) {
    steppedClock.skip(FRAME / 1000)
    frame.run(FRAME)
  }
}

/** The game's steps without any drawing. */
export function runUndrawn(count: number): void {
  const { draw } = graphics
  graphics.draw = () => {}
  runFrames(count)
  graphics.draw = draw
}

/** Wears one whole set after another, then the first one again; what lives on the card afterwards was left behind. */
export async function changeOutfits(count: number): Promise<{ geometries: number; textures: number }> {
  const doll = findDoll()!
  const sets = Object.values(db.get_suit_db_map() ?? {}).map((suit) => suit.parts)
  const wear = (parts: string[]) => {
    let isWorn = false
    doll.setParts([...parts], false, () => (isWorn = true), true)
    return until('her clothes', () => isWorn)
  }
  const round = async () => {
    for (let index = 0; index < count; index++) {
      await wear(sets[index % sets.length]!)
      runFrames(1)
    }
    await wear(Object.values(mgrPart.partsWear))
    runFrames(30)
  }
  // The first round fills the pools and the cache.
  await round()
  const { memory } = graphics.three.info
  const before = { ...memory }
  await round()
  return { geometries: memory.geometries - before.geometries, textures: memory.textures - before.textures }
}

const BLUSH = 4
/** Points of her right cheek, between which the brush goes. */
const CHEEK = ['doudou_zuolianjia01', 'doudou_zuolianjia02'] as const

let cheek: Point[] = []

/** Takes a blush and its brush, and sets the brush's tip onto her cheek. */
export async function takeBrush(): Promise<void> {
  const room = mgrPanel.findViewByName('PanelRoom') as PanelRoom
  const partId = Object.entries(db.get_item_db_map() ?? {}).find(([, item]) => item.gid === BLUSH)![0]
  GameGlobal.sendMsg('SET_BRUSH', { partId })
  const { brushIcon } = room
  const mask = await until('the brush', () => {
    const { renderMask } = BaseOpt
    return room.operatePaint?.partDb && renderMask?.maskRtx && renderMask.brush && renderMask
  })
  // It comes in from the side.
  await pass(1)
  const grip = brushIcon.localToGlobal({ x: brushIcon.width / 2, y: brushIcon.height / 2 })
  room.lockToucNode.visible = false
  stage.pointer.down(grip.x, grip.y)
  const { x, y } = mask.brushOffset
  cheek = CHEEK.map((name) => {
    const point = room.findOnFace(name)!
    return { x: point.x - x, y: point.y - y }
  })
}

/** One second of 60 frames in which the finger reports so many points, on a fresh mask; returns how much it covered. */
export function stroke(points: number): number {
  const { operatePaint } = mgrPanel.findViewByName('PanelRoom') as PanelRoom
  operatePaint!.setPaintPart(operatePaint!.partDb!.id)
  const [from, to] = cheek as [Point, Point]
  for (let index = 0, point = 0; index < 60; index++) {
    for (; point < ((index + 1) * points) / 60; point++) {
      // A quick zigzag that moves down her cheek.
      const share = point / points
      stage.pointer.move(from.x + (to.x - from.x) * share + 40 * Math.sin(point / 4), from.y + (to.y - from.y) * share)
    }
    runFrames(1)
  }
  return BaseOpt.renderMask!.fillPercent
}

export function dropBrush(): void {
  stage.pointer.up(stage.mouseX, stage.mouseY)
  GameGlobal.sendMsg('REMOVE_BRUSH')
}

/** Goes to a screen as the developers' address does. */
export const openFirst = (key: PanelName): Promise<void> => openSample(key)

export function leave(): void {
  mgrPanel.closeLayer(SCREENS)
  mgrPanel.openPanel('PanelMain')
}

/** Closes and opens the main screen. */
export async function openAndClose(times: number): Promise<void> {
  for (let index = 0; index < times; index++) {
    mgrPanel.closeLayer(SCREENS)
    mgrPanel.openPanel('PanelMain')
    await until('the doll', () => findDoll())
    runFrames(10)
  }
}
