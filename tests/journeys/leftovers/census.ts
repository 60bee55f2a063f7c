import { CanvasTextMetrics, TexturePool } from 'pixi.js'
import { Mesh, Object3D } from 'three'
import { GameGlobal } from '../../../src/core/GameGlobal'
import { graphics } from '../../../src/engine/2d/graphics'
import { liveComponents } from '../../../src/engine/2d/liveComponents'
import { Node } from '../../../src/engine/2d/Node'
import { stage } from '../../../src/engine/2d/Stage'
import type { EventDispatcher } from '../../../src/engine/EventDispatcher'
import { timer } from '../../../src/engine/frame'
import { mgrPanel } from '../../../src/ui/panels/mgrPanel'
import { PanelLayer } from '../../../src/ui/panels/PanelLayer'
import { TweenSystem } from '../../../src/ui/toolkit/TweenSystem'
import type { Screen } from './leftovers.test'
import { pass } from '../kit/stepping'
import { visits } from './visits'
import { KeptPicture } from '../../../src/engine/loader/KeptPicture'
import { loader } from '../../../src/engine/loader/Loader'
import { Scene3D } from '../../../src/engine/3d/Scene3D'
import { closeAllBut, goHome, keysOf, show } from '../screens/screensSide'

/** Counts, inside the served game, what closed screens could leave behind. */

/** A closing screen may lead home or hand over a reward; sparks that still fly go back to their pools. */
async function closeAll(): Promise<void> {
  do {
    closeAllBut()
    await pass(8)
  } while (mgrPanel.view_stack[PanelLayer.UI]!.length + mgrPanel.view_stack[PanelLayer.DIALOG]!.length)
}

export async function begin(): Promise<void> {
  await closeAll()
  Object.assign(window, { kinds: { nodes2d: Node.prototype, nodes3d: Object3D.prototype } })
}

export async function visit(screen: Screen, from: number, to: number): Promise<void> {
  for (let round = from; round < to; round++) {
    await visits[screen](round)
    await closeAll()
  }
}

/** Goes through the screens of an activity in turn, and leaves them after one, two or four seconds. */
export async function tour(activity: string, from: number, to: number): Promise<void> {
  const keys = keysOf(activity)
  for (let round = from; round < to; round++) {
    await show(keys[round % keys.length]!, 2 ** (round % 3))
    await goHome(0.6)
  }
  await closeAll()
}

const listenersOf = (source: EventDispatcher) => [...(source['listeners']?.values() ?? [])].flat().length

/**
 * Chance decides which files a visit shows and how many free sparks and parts the pools keep. Loaded files are taken off
 * the graphics card, to which they return when they are wanted: what is still there then was left by the game.
 */
function emptyStores(): void {
  // Twice, since some give others back as they go.
  for (let round = 0; round < 2; round++) {
    for (const buckets of GameGlobal.poolManager['pools']) {
      for (const bucket of buckets.values()) while (bucket.length) bucket.pop()!.dispose()
    }
  }
  for (const picture of KeptPicture.allAwake) picture.sleep()
  for (const node of nodesOfFiles()) if (node instanceof Mesh) node.geometry.dispose()
  TexturePool.clear()
  // They name the doll that was last drawn in each room, whose outfit is chance again.
  graphics.three.renderLists.dispose()
}

function nodesOfFiles(): Object3D[] {
  const nodes: Object3D[] = []
  for (const kinds of loader['cache'].values()) {
    for (const file of kinds.values()) {
      const root = file instanceof Scene3D ? file.world : file
      if (root instanceof Object3D) root.traverse((node) => nodes.push(node))
    }
  }
  return nodes
}
export const loadedNodes = () => nodesOfFiles().length

export async function count(): Promise<Record<string, number>> {
  emptyStores()
  // The drawing library keeps its last thousand measured texts, which a screen of many words fills sooner.
  CanvasTextMetrics['_measurementCache'].clear()
  await pass(0.2)
  await pass(0.2)
  // Its list of what to draw is written over, not emptied: the end of it is from a fuller screen.
  const { instructions, instructionSize } = stage.display.renderGroup.instructionSet
  instructions.length = instructionSize
  const sources = [GameGlobal.m_MsgHandler['_eventTarget'], stage, stage.pointer.watch]
  return {
    textures: window.probe!.stats().textures,
    geometries: graphics.three.info.memory.geometries,
    timers: timer['order'].filter((task) => !task.removed).length,
    tweens: TweenSystem.create().ActionManager['running'].length,
    components: liveComponents['list'].filter(Boolean).length,
    listeners: sources.reduce((sum, source) => sum + listenersOf(source), 0),
  }
}
