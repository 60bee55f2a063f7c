import type { Bone, Object3D } from 'three'
import type { BonedMesh } from '../../engine/3d/BonedMesh'
import { addComponent, Component3D, getComponent } from '../../engine/3d/Component3D'
import { insistOn } from '../../engine/host/insistOn'
import type { Surface } from './eachPoint'
import { meshesOf } from './meshesOf'

/** How a bag tells of its straps: "#rrggbb", and metres. */
export interface Straps {
  color: string
  border: string
  /** Of their buckles. */
  metal: string
  wide: number
  /** Where they begin and end: from its middle, and from its upper and its lower end. */
  top: [aside: number, below: number]
  /** The right one, if it begins elsewhere. */
  right?: [aside: number, below: number]
  /** Less than 0 aside, both meet behind what is too small to hide their ends. */
  low: [aside: number, above: number]
}

type Worn = [bag: Object3D, dress: Object3D | undefined, skin: BonedMesh, bare: Surface]

let laying: typeof import('./layStraps') | undefined

/** Hangs a bag on her shoulders. What lays its straps is fetched with the first one. */
export class BagStraps extends Component3D {
  private worn: Worn | undefined
  /** A dress gets other ones each time it is put on. */
  private bones: Bone[] | undefined
  /** How far it lies off her back, on hair. */
  private away: number | undefined
  private mesh: BonedMesh | undefined

  static wear(body: Object3D, ...worn: Worn | []): void {
    const own = getComponent(body, BagStraps) ?? (worn.length && addComponent(body, new BagStraps()))
    if (own) own.wear(worn.length ? worn : undefined)
  }

  private wear(worn: Worn | undefined): void {
    const bones = worn?.[1] && meshesOf(worn[1])[0]?.skeleton.bones
    const away = worn && meshesOf(worn[0])[0]!.bindMatrix.elements[14]
    if (this.mesh && worn?.[0] === this.worn?.[0] && bones === this.bones && away === this.away) return
    this.onDestroy()
    this.worn = worn
    this.bones = bones
    this.away = away
    if (!worn) return
    if (laying) {
      const [bag, dress, skin, bare] = worn
      this.mesh = laying.layStraps(bag, bag.userData.straps as Straps, dress, skin, bare)
      this.mesh.layers.mask = skin.layers.mask
      this.owner.add(this.mesh)
      return
    }
    void insistOn(() => import('./layStraps')).then((module) => {
      laying = module
      if (!this.destroyed && this.worn === worn) this.wear(worn)
    })
  }

  override onDestroy(): void {
    this.mesh?.removeFromParent()
    this.mesh?.geometry.dispose()
    this.mesh?.skeleton.dispose()
    this.mesh = undefined
  }
}
