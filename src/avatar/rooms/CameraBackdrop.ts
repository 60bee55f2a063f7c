import { MeshBasicMaterial, type PerspectiveCamera, type Texture } from 'three'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrRes } from '../../core/loading/mgrRes'
import { makePlane } from '../../engine/3d/makePlane'
import { destroyNode } from '../../engine/3d/nodes'

/** Height of the canvas for which cameras are set up. */
const DESIGN_HEIGHT = 1024
/** Its size on the stage, and metres from the camera. */
const SHEET = { width: 768, height: 1252, distance: 12 }

/** A background that hangs on a camera, so that the camera's photos show it. Preload it with `addTexture2D`. */
export class CameraBackdrop {
  private paper = new MeshBasicMaterial({ color: '#f3c6ee', depthWrite: false })
  private sheet = makePlane(SHEET.width, SHEET.height, this.paper)

  constructor(camera: PerspectiveCamera, file: string) {
    const { sheet } = this
    // On wide windows it goes on to both sides, mirrored.
    const pairs = Math.ceil((GameGlobal.canvasWidth / SHEET.width - 1) / 2)
    const single = sheet.clone()
    for (let step = 1; step <= pairs; step++) {
      for (const side of [-1, 1]) {
        const copy = single.clone()
        copy.position.x = side * step * SHEET.width
        copy.scale.x = step % 2 ? -1 : 1
        sheet.add(copy)
      }
    }
    sheet.position.z = -SHEET.distance
    sheet.scale.setScalar((2 * SHEET.distance * Math.tan((camera.fov * Math.PI) / 360)) / DESIGN_HEIGHT)
    camera.add(sheet)
    this.show(file)
  }

  show(file: string): void {
    const picture = mgrRes.tryLoadRes<Texture>(file)
    if (!picture) return
    this.paper.map = picture
    this.paper.color.setScalar(1)
    this.paper.needsUpdate = true
  }

  dispose(): void {
    destroyNode(this.sheet)
    this.sheet.geometry.dispose()
    this.paper.dispose()
  }
}
