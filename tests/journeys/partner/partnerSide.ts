import { Vector3, type Object3D } from 'three'
import type { PanelCpBooks } from '../../../src/contests/partner/PanelCpBooks'
import type { PanelCpTest } from '../../../src/contests/partner/PanelCpTest'
import { coupleReveal, partnerReveal } from '../../../src/contests/partner/partnerRules'
import { GameGlobal } from '../../../src/core/GameGlobal'
import { ItemId } from '../../../src/data/ids/ItemId'
import { DataManagerHub } from '../../../src/data/progress/DataManagerHub'
import type { Label } from '../../../src/engine/2d/Label'
import { mgrPanel } from '../../../src/ui/panels/mgrPanel'
import { UIHelper } from '../../../src/ui/toolkit/UIHelper'

/** What the partner journeys do and look at inside the page. */

const test = (): PanelCpTest => window.probe!.value('PanelCpTest')

export const diamonds = (): number => DataManagerHub.mItem.getItemCount(ItemId.DIAMOND)

export function onStage(): string[] {
  const { guests, doll } = test().stage!
  return [
    ...guests.filter(({ body }) => body.enable).map(({ body }) => body.modelId),
    ...(doll.visible ? ['doll'] : []),
  ]
}

/** The names without a lock on the page that is shown. */
export function metInAlbum(): string[] {
  const { listNpc, contentNpc, contentCp }: PanelCpBooks = window.probe!.value('PanelCpBooks')
  return (listNpc.visible ? contentNpc : contentCp).children
    .filter((cell) => !cell.getChildByName('lock')!.visible)
    .map((cell) => (cell.getChildByName('nameBg')!.children[0] as Label).text)
}

export function openTest(): void {
  mgrPanel.findViewByName('PanelCpTest')?.close()
  mgrPanel.openPanel('PanelCpTest')
}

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
