import type { Mesh, Object3D } from 'three'
import type { CartoonMaterial } from '../../../src/avatar/materials/CartoonMaterial'
import { mgrNpc } from '../../../src/contests/partner/mgrNpc'
import type { Node } from '../../../src/engine/2d/Node'
import { stage } from '../../../src/engine/2d/Stage'
import { graphics } from '../../../src/engine/2d/graphics'
import { Scene3D } from '../../../src/engine/3d/Scene3D'
import type { PanelManicure } from '../../../src/room/nails/PanelManicure'
import { UIHelper } from '../../../src/ui/toolkit/UIHelper'

/** What the nail journey looks at inside the page. */

const playPanel = (): PanelManicure => window.probe!.value('PanelManicure')

/** The shop opens after three partner tests. */
export function earnHearts(): void {
  for (let heart = 0; heart < mgrNpc.HEARTS; heart++) mgrNpc.addTestCount()
}

/** Where the finger must be, in pixels of the page, for the tip of the brush to lie on each nail. */
export function brushPlaces(): { x: number; y: number }[] {
  const page = graphics.canvas.getBoundingClientRect()
  const scale = page.width / stage.width
  return [1, 2, 3, 4, 5].map((finger) => {
    const { x, y } = UIHelper.getSelfGlobalPos(playPanel().hand!.getPart(10, finger).nodes[0]!)
    return { x: page.left + (x + 40) * scale, y: page.top + (y + 40) * scale }
  })
}

/** The part that is drawn in each of five slots of a type. */
export const drawn = (type: number) => [1, 2, 3, 4, 5].map((slot) => playPanel().hand!.getPart(type, slot).partId)

/** The rooms that are being drawn, each with the pictures on the painted nails in it. */
export function rooms(): Record<string, string[]> {
  const found: Record<string, string[]> = {}
  const visit = (node: Node): void => {
    node.children.forEach(visit)
    if (!(node instanceof Scene3D) || !node.shown) return
    const room = node.world.getObjectByName('MeijiaNode') ? 'shop' : node.world.getObjectByName('RoomNode') && 'home'
    if (!room) return
    const nails: string[] = (found[room] = [])
    node.world.traverseVisible((object: Object3D) => {
      const picture = ((object as Mesh).material as CartoonMaterial | undefined)?.albedoTexture
      if (object.name.startsWith('zj_') && picture) nails.push(picture.name)
    })
  }
  visit(stage)
  return found
}
