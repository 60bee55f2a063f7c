import type { DollStage } from '../../avatar/doll/DollStage'
import { makePerspectiveCamera } from '../../engine/3d/cameras'
import type { Photo } from '../../engine/3d/Photo'
import { UIHelper } from '../../ui/toolkit/UIHelper'

const SIZE = 192
/** Before her face, however her pose tilts it: metres above the head's socket and before it, and the degrees that it fills. */
const LENS = { fov: 14.5, above: 0.125, before: 1.6 }
const [LIGHT, DEEP] = [
  [0xff, 0xf1, 0xf8],
  [0xb8, 0x97, 0xf7],
]

/** The face of a doll as she stands there now, round, on a ground of its own. Who takes it destroys it. */
export function takePortrait({ world, doll }: DollStage): Photo {
  const camera = makePerspectiveCamera(LENS.fov)
  doll.baseBody!.findChild('Guadian_toufa')!.localToWorld(camera.position.set(0, LENS.above, 0))
  camera.position.z += LENS.before
  world.add(camera)
  const photo = UIHelper.screenShot(camera, SIZE, SIZE)
  camera.removeFromParent()
  const { pixels } = photo
  const middle = (SIZE - 1) / 2
  for (let i = 0; i < SIZE * SIZE; i++) {
    const [x, y] = [i % SIZE, Math.floor(i / SIZE)]
    const inside = Math.min(1, Math.max(0, SIZE / 2 - Math.hypot(x - middle, y - middle)))
    const behind = 1 - pixels[4 * i + 3]! / 255
    for (let c = 0; c < 3; c++) {
      const ground = LIGHT[c]! + ((DEEP[c]! - LIGHT[c]!) * y) / SIZE
      pixels[4 * i + c] = (pixels[4 * i + c]! + ground * behind) * inside
    }
    pixels[4 * i + 3] = 255 * inside
  }
  return photo
}
