import { BufferAttribute, BufferGeometry } from 'three'
import type { Mesh } from 'three'
import { addComponent, Component3D, getComponent } from '../../engine/3d/Component3D'

/** Gives a mesh another shape. Meanwhile it has points of its own; all else stays shared with its twins. */
export class ReshapedMesh extends Component3D {
  private mesh: Mesh
  private shared: BufferGeometry
  private cause: unknown

  static of(mesh: Mesh): ReshapedMesh {
    return getComponent(mesh, ReshapedMesh) ?? addComponent(mesh, new ReshapedMesh(mesh))
  }

  /** As it was made. */
  get made(): Pick<Mesh, 'geometry'> {
    return { geometry: this.shared }
  }

  constructor(mesh: Mesh) {
    super()
    this.mesh = mesh
    this.shared = mesh.geometry
  }

  /** `move` changes the places, once for each `cause`; without a cause the mesh is as it was made. */
  follow<T>(cause: T | undefined, move: (places: Float32Array, cause: T) => void): void {
    if (cause === this.cause) return
    this.restore()
    this.cause = cause
    if (cause === undefined) return
    const geometry = new BufferGeometry()
    const places = (this.shared.attributes.position!.array as Float32Array).slice()
    move(places, cause)
    geometry.attributes = { ...this.shared.attributes, position: new BufferAttribute(places, 3) }
    geometry.index = this.shared.index
    geometry.groups = this.shared.groups
    this.mesh.geometry = geometry
  }

  private restore(): void {
    const own = this.mesh.geometry
    if (own === this.shared) return
    this.mesh.geometry = this.shared
    // What is shared stays on the card.
    own.attributes = { position: own.attributes.position! }
    own.index = null
    own.dispose()
  }

  override onDestroy(): void {
    this.restore()
  }
}
