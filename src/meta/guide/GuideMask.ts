import { Node, type Point } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import { MathUtil } from '../../core/util/MathUtil'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import type { GuideNodes } from './GuideNodes'

export const GuideMaskStyle = {
  /** The hole takes the tap and hands it on. */
  All: 'all',
  /** Touches go through the hole to the game. */
  ExceptCenter: 'center',
  None: 'none',
} as const
export type GuideMaskStyle = (typeof GuideMaskStyle)[keyof typeof GuideMaskStyle]

/** The clear part of the hole; it grows with a larger node. */
const HOLE = { least: 128, most: 300 }
/** The hole's picture is so much larger than its clear part, for the soft rim. */
const RIM = 1.7
/** The middle of the hole stays so far inside the canvas. */
const EDGE = 24

const point: Point = { x: 0, y: 0 }

/** Dims the screen, but for a soft round hole over what is to be touched. */
export class GuideMask {
  /** The middle of the hole. */
  readonly center: Point = { x: 0, y: 0 }
  private nodes: GuideNodes
  private tracked: { node: Node; offset?: Point; width?: number; height?: number } | undefined

  constructor(nodes: GuideNodes) {
    this.nodes = nodes
    Object.assign(nodes.maskNode, { visible: false, alpha: 0 })
  }

  /** The node over which the hole lay has been destroyed. */
  get hasLostTarget(): boolean {
    return this.tracked?.node.destroyed ?? false
  }

  /** A node is followed. The offset counts from its pivot; without one the hole lies over its middle. */
  moveTo(target: Node | Point, offset?: Point, width?: number, height?: number): void {
    this.tracked = target instanceof Node ? { node: target, offset, width, height } : undefined
    if (this.tracked) this.update()
    else this.place(target, width ?? HOLE.least, height ?? HOLE.least)
  }

  stopTracking(): void {
    this.tracked = undefined
  }

  update(): void {
    if (!this.tracked || this.hasLostTarget) return
    const { node, offset, width = fit(node.width), height = fit(node.height) } = this.tracked
    point.x = offset ? node.pivotX + offset.x : node.width / 2
    point.y = offset ? node.pivotY + offset.y : node.height / 2
    this.place(node.localToGlobal(point), width, height)
  }

  private place(middle: Point, clearWidth: number, clearHeight: number): void {
    const { canvasWidth, canvasHeight } = GameGlobal
    const { center, nodes } = this
    center.x = MathUtil.clamp(middle.x, EDGE, canvasWidth - EDGE)
    center.y = MathUtil.clamp(middle.y, EDGE, canvasHeight - EDGE)
    const width = Math.round(clearWidth * RIM)
    const height = Math.round(clearHeight * RIM)
    const x = Math.floor(center.x - width / 2)
    const y = Math.floor(center.y - height / 2)
    nodes.centerNode.owner.size(width, height).pos(x, y)
    nodes.fingerNode.pos(x, y)
    nodes.fingerAnimNode.pos(width / 2, height / 2)
    // Each reaches a whole canvas outwards, so that none has to shrink to nothing at an edge.
    nodes.leftNode.size(canvasWidth, canvasHeight).pos(x - canvasWidth, 0)
    nodes.rightNode.size(canvasWidth, canvasHeight).pos(x + width, 0)
    nodes.topNode.size(width, canvasHeight).pos(x, y - canvasHeight)
    nodes.bottomNode.size(width, canvasHeight).pos(x, y + height)
  }

  setStyle(style: GuideMaskStyle): void {
    const { leftNode, rightNode, topNode, bottomNode, centerNode } = this.nodes
    for (const node of [leftNode, rightNode, topNode, bottomNode, centerNode.owner]) {
      node.visible = style !== GuideMaskStyle.None
    }
    centerNode.owner.mouseEnabled = style === GuideMaskStyle.All
  }
}

const fit = (side: number) => MathUtil.clamp(side, HOLE.least, HOLE.most)

/** Shows a sheet at that alpha, or hides it at 0; while it fades out it takes no touches. */
export function fadeSheet(sheet: Node, alpha: number, seconds: number): void {
  sheet.mouseEnabled = alpha > 0
  if (alpha > 0) sheet.visible = true
  const fade = TweenUtil.tween(sheet, true).to(seconds, { alpha })
  if (alpha === 0) fade.hide()
  fade.start()
}
