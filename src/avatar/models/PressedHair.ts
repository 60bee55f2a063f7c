/*
 * Swaps a mesh's geometry for one whose points are pressed under a hat, and swaps the first
 * geometry back when the hat goes. The geometry a mesh has when `of` first meets it counts as
 * loose from then on. Each change of hat passes through `takeOff`, so pressing starts from loose
 * points and never adds up.
 */
import { BufferAttribute, BufferGeometry } from 'three'
import { addComponent, Component3D, getComponent } from '../../engine/3d/Component3D'
import type { BonedMesh } from '../../engine/3d/BonedMesh'
import { pressHair } from './hatRoom'
import type { HairTail, HatRoom } from './hatRoom'

/** Lays hair down under a hat. While one is worn the mesh has points of its own; all else stays shared with its twins. */
export class PressedHair extends Component3D {
  private mesh: BonedMesh
  private loose: BufferGeometry
  private hat: HatRoom | undefined

  static of(mesh: BonedMesh): PressedHair {
    return getComponent(mesh, PressedHair) ?? addComponent(mesh, new PressedHair(mesh))
  }

  constructor(mesh: BonedMesh) {
    super()
    this.mesh = mesh
    this.loose = mesh.geometry
  }

  wear(hat: HatRoom | undefined): void {
    // Hats are compared by identity, so a room changed in place is not laid again.
    if (hat === this.hat) return
    this.takeOff()
    this.hat = hat
    if (!hat) return
    const geometry = new BufferGeometry()
    const places = (this.loose.attributes.position!.array as Float32Array).slice()
    const { tails } = this.mesh.userData as { tails?: HairTail[] }
    pressHair(places, hat, this.loose.index?.array, tails)
    geometry.attributes = { ...this.loose.attributes, position: new BufferAttribute(places, 3) }
    geometry.index = this.loose.index
    geometry.groups = this.loose.groups
    this.mesh.geometry = geometry
  }

  private takeOff(): void {
    const pressed = this.mesh.geometry
    if (pressed === this.loose) return
    this.mesh.geometry = this.loose
    // What is shared stays on the card.
    pressed.attributes = { position: pressed.attributes.position! }
    // `dispose` makes three free the buffers of whatever the geometry still lists, and twins draw
    // with this index.
    pressed.index = null
    pressed.dispose()
  }

  override onDestroy(): void {
    this.takeOff()
  }
}
