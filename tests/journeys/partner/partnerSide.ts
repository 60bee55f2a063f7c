import { Vector3, type Object3D } from 'three'
import type { PanelCpTest } from '../../../src/contests/partner/PanelCpTest'
import { coupleReveal, partnerReveal } from '../../../src/contests/partner/partnerRules'
import { GameGlobal } from '../../../src/core/GameGlobal'
import { UIHelper } from '../../../src/ui/toolkit/UIHelper'

/** What the partner journeys do and look at inside the page. */

const test = (): PanelCpTest => window.probe!.value('PanelCpTest')

/** Reveals somebody in a given scene, in place of picks and payment. */
export function stageScene(id: string, scene: number): void {
  const panel = test()
  panel['startLoad'](scene >= 5 && scene <= 8 ? partnerReveal(id, scene) : coupleReveal(id, scene))
  panel['enterResult']()
}

/** The least room between a head and an edge of the screen, in pixels of the stage; below 0 a head is cut. */
export function roomRoundHeads(): number {
  const { stage, camera } = test()
  const { guests, doll } = stage!
  const faces = [...guests.map((guest) => guest.face), ...(doll.visible ? [doll.baseFace!] : [])]
  const edges = faces.flatMap(({ node }) => cornersOfHead(node))
  return Math.min(
    ...edges.map((corner) => {
      const { x, y } = UIHelper.worldToScreen(camera!, corner, { x: 0, y: 0 })
      return Math.min(x, y, GameGlobal.canvasWidth - x, GameGlobal.canvasHeight - y)
    }),
  )
}

const HEAD_RADIUS = 0.13
function cornersOfHead(face: Object3D): Vector3[] {
  const middle = face.getWorldPosition(new Vector3())
  return [-HEAD_RADIUS, HEAD_RADIUS].flatMap((reach) =>
    [0, 1, 2].map((axis) => middle.clone().add(new Vector3().setComponent(axis, reach))),
  )
}
