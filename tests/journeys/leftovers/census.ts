import { CanvasTextMetrics } from 'pixi.js'
import { Object3D } from 'three'
import { GameGlobal } from '../../../src/core/GameGlobal'
import { mgrRole } from '../../../src/data/role/mgrRole'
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

/** Counts, inside the served game, what closed screens could leave behind. */

function closeAll(): void {
  mgrPanel.closeLayer(PanelLayer.DIALOG)
  mgrPanel.closeLayer(PanelLayer.UI)
}

/** The first doll without her arrival, and no screen. */
export function begin(): void {
  mgrRole.contractIndex = 0
  closeAll()
  Object.assign(window, { kinds: { nodes2d: Node.prototype, nodes3d: Object3D.prototype } })
}

export async function visit(screen: Screen, from: number, to: number): Promise<void> {
  for (let round = from; round < to; round++) {
    await visits[screen](round)
    closeAll()
    // Sparks that still fly go back to their pools.
    await pass(8)
  }
}

const listenersOf = (source: EventDispatcher) => [...(source['listeners']?.values() ?? [])].flat().length

/**
 * Loaded pictures stay, and chance decides which of them a visit shows. They are taken off the graphics card, to which
 * they return when they are wanted: what is still there then was made by the game.
 */
function unloadPictures(): void {
  for (const picture of KeptPicture.allAwake) picture.sleep()
}

export async function count(): Promise<Record<string, number>> {
  unloadPictures()
  // The drawing library keeps its last thousand measured texts, which a screen of many words fills sooner.
  CanvasTextMetrics['_measurementCache'].clear()
  await pass(0.2)
  await pass(0.2)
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
