/*
 * Gives outside scripts a view into the running game: open panels, positions on the page, texts,
 * errors, memory and drawing counts. The queries read the live stage at each call and keep
 * nothing, while errors and the draw counter gather from the moment of installing. Positions are
 * worked out in stage units and then scaled to the canvas's place on the page, so that a script
 * can tap there.
 */
import { PerspectiveCamera, Vector3, type Object3D } from 'three'
import { FileRecord } from '../core/FileRecord'
import { Logger } from '../core/Logger'
import { graphics } from '../engine/2d/graphics'
import { Node } from '../engine/2d/Node'
import { stage } from '../engine/2d/Stage'
import { Text } from '../engine/2d/Text'
import { findChild, worldPosition } from '../engine/3d/nodes'
import { Scene3D } from '../engine/3d/Scene3D'
import { frame } from '../engine/frame'
import { getQuery } from '../engine/host/page'
import { PanelGuide } from '../meta/guide/PanelGuide'
import { mgrPanel } from '../ui/panels/mgrPanel'
import type { PanelBase } from '../ui/panels/PanelBase'
import { spaces } from '../ui/toolkit/spaces'
import { DrawCounter } from './drawCounter'
import { showKit } from './showKit'
import { installSamples } from './samples/installSamples'
import { steppedClock } from './steppedClock'
import { MemoryCounter } from './MemoryCounter'
import { unseenPictures } from './unseenPictures'

/**
 * `boxOf` gives it in stage units, `rect` in CSS pixels.
 */
interface Box {
  x: number
  y: number
  width: number
  height: number
}

const errors: string[] = []
const report = (error: unknown) => errors.push(error instanceof Error ? (error.stack ?? error.message) : String(error))

/** Panels of all layers from back to front. */
function openPanels(): PanelBase[] {
  return mgrPanel.view_stack.flat()
}
/**
 * A resource "ui/PanelSign.json" gives "PanelSign"; a panel without such a name goes by its class.
 */
const keyOf = (panel: PanelBase) => /([^/]+)\.json$/.exec(panel.resourceName ?? '')?.[1] ?? panel.constructor.name

/**
 * Climbs to the stage, so a node that isn't attached to it counts as hidden. Each alpha is tested
 * by itself and not multiplied with those above.
 */
function isShown(node: Node): boolean {
  for (let next: Node | null = node; next; next = next.parent) {
    if (!next.visible || !next.active || next.alpha < 0.05) return false
    if (next === stage) return true
  }
  return false
}

/**
 * All four corners are mapped because a node may be turned: 100 by 50 turned by 90 degrees gives a
 * box of 50 by 100.
 */
function boxOf(node: Node): Box {
  const corners = [
    [0, 0],
    [node.width, 0],
    [0, node.height],
    [node.width, node.height],
  ].map(([x, y]) => node.localToGlobal({ x: x!, y: y! }))
  const left = Math.min(...corners.map((corner) => corner.x))
  const top = Math.min(...corners.map((corner) => corner.y))
  const width = Math.max(...corners.map((corner) => corner.x)) - left
  const height = Math.max(...corners.map((corner) => corner.y)) - top
  return { x: left, y: top, width, height }
}

/** Where a named node of a doll or a room is seen, in CSS pixels of the page. */
function spot(name: string): { x: number; y: number } | null {
  let found: { x: number; y: number } | null = null
  collect(stage, (node) => {
    // `collect` can't be stopped early, so the later nodes are passed over once a spot is found.
    if (found || !(node instanceof Scene3D) || !node.shown) return
    const target = findChild(node.world, name)
    let camera: PerspectiveCamera | undefined
    node.world.traverseVisible((object) => {
      if (object instanceof PerspectiveCamera) camera ??= object
    })
    // A scene that lacks the node or a visible camera is skipped, and a later scene may still give
    // the answer.
    if (!target || !camera) return
    const point = spaces.worldToScreen(camera, worldPosition(target, new Vector3()), { x: 0, y: 0 })
    const page = graphics.canvas.getBoundingClientRect()
    // A stage 750 wide on a canvas 375 wide gives 0.5. The same factor serves both axes, so the
    // canvas must keep the stage's proportions.
    const scale = page.width / stage.width
    found = { x: page.left + point.x * scale, y: page.top + point.y * scale }
  })
  return found
}

/** What an open panel holds at the end of a row of fields: "PanelSkincare.skincareItems.0". */
function value(path: string): any {
  const [key, ...fields] = path.split('.')
  // Of several panels with the same key, the front one is taken. A missing panel or field gives
  // undefined and doesn't throw.
  const panel = openPanels().findLast((other) => keyOf(other) === key)
  return fields.reduce<any>((holder, field) => holder?.[field], panel)
}

/** Where a tap on the middle of a panel's node, component or view would hit it, in CSS pixels of the page. */
function rect(path: string): Box | null {
  const bound = value(path)
  // Components and views aren't nodes themselves, so their owner or root node stands for them.
  const node: Node | undefined = bound instanceof Node ? bound : (bound?.owner ?? bound?.resNode)
  if (!node || node.destroyed || !isShown(node)) return null
  const box = boxOf(node)
  const x = box.x + box.width / 2
  const y = box.y + box.height / 2
  const hit = stage.containsPoint(x, y) ? stage.hitTest(x, y) : null
  // The hit may be a part of the node or a container around it. Anything else means that something
  // covers the middle, and there is no box to tap.
  if (!hit || !(node.contains(hit) || hit.contains(node))) return null
  const page = graphics.canvas.getBoundingClientRect()
  const scale = page.width / stage.width
  return {
    x: page.left + box.x * scale,
    y: page.top + box.y * scale,
    width: box.width * scale,
    height: box.height * scale,
  }
}

/** The tip of the guide's finger, in CSS pixels of the page. */
function finger(): { x: number; y: number; moving: boolean } | null {
  const tip = mgrPanel.findPanel(PanelGuide)?.fingerTip
  if (!tip) return null
  const page = graphics.canvas.getBoundingClientRect()
  const scale = page.width / stage.width
  return { x: page.left + tip.x * scale, y: page.top + tip.y * scale, moving: tip.moving }
}

/**
 * Visits a parent before its children, and hidden nodes too, so callers who want only what is seen
 * must check for it.
 */
function collect(node: Node, visit: (node: Node) => void): void {
  visit(node)
  for (const child of node.children) collect(child, visit)
}

function texts(): string[] {
  const found: string[] = []
  collect(stage, (node) => {
    if (node instanceof Text && node.text && isShown(node)) found.push(node.text)
  })
  return found
}

function countNodes(): { nodes2d: number; nodes3d: number } {
  let nodes2d = 0
  let nodes3d = 0
  collect(stage, (node) => {
    nodes2d++
    if (node instanceof Scene3D) node.world.traverse((_object: Object3D) => void nodes3d++)
  })
  return { nodes2d, nodes3d }
}

/** Shows tests and developers the running game as `window.probe`; the published game has none. */
export function installProbe(): void {
  if (getQuery('kit') !== null) showKit()
  steppedClock.install()
  unseenPictures.install()
  installSamples()
  window.addEventListener('error', (event) => report(event.error ?? event.message))
  // The former function is kept and called with `Logger` as `this`, so errors are still logged as
  // before and are noted here as well.
  const catchError = Logger.catchError
  Logger.catchError = (location, error) => {
    errors.push(`${location} ${error instanceof Error ? (error.stack ?? error.message) : String(error)}`)
    catchError.call(Logger, location, error)
  }
  const memory = new MemoryCounter()
  let counter: DrawCounter | undefined
  let blind = getQuery('blind') !== null
  frame.add('draw', () => {
    if (!graphics.ready) return
    // Made in the first frame in which graphics are ready, as there is no context to count on
    // before that.
    counter ??= new DrawCounter(graphics.three.getContext() as WebGL2RenderingContext)
    counter.blind = blind
    counter.endFrame()
  })
  Object.assign(window, {
    probe: {
      panels: () => openPanels().map(keyOf),
      value,
      rect,
      spot,
      finger,
      texts,
      // A copy, so that callers can't change the list that is still growing.
      errors: () => [...errors],
      clock: steppedClock,
      isSaved: () => !FileRecord.bNeedFlush,
      look: unseenPictures.look,
      // Kept in `blind` too, so that a call before the counter exists takes effect once it is
      // made.
      setBlind: (on: boolean) => {
        blind = on
        if (counter) counter.blind = on
      },
      memory: () => ({ megabytes: memory.megabytes, largest: memory.largest }),
      save: () => FileRecord.record,
      // Until the first counted frame, only the node counts are given.
      stats: () => ({ ...counter?.last, ...countNodes() }),
    },
  })
}
