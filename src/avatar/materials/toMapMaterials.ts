import { Mesh, MeshBasicMaterial } from 'three'
import type { Object3D } from 'three'
import { materialsOf, setMaterials } from '../../engine/3d/nodes'
import { MapMaterial } from './MapMaterial'

/**
 * Gives all meshes below a node the look of rooms; the material named `cutout` gets holes where its picture is empty.
 * Materials whose `userData.light` is "sun" or "lamps" add light, by day or at night.
 */
export function toMapMaterials(node: Object3D, cutout: string): MapMaterial[] {
  const made: MapMaterial[] = []
  node.traverse((mesh) => {
    if (!(mesh instanceof Mesh)) return
    const materials = materialsOf(mesh)
    if (!materials.every((material) => material instanceof MeshBasicMaterial)) return
    setMaterials(
      mesh,
      materials.map((source) => {
        const material = makeMapMaterial(source as MeshBasicMaterial, cutout)
        made.push(material)
        return material
      }),
    )
  })
  return made
}

function makeMapMaterial(source: MeshBasicMaterial, cutout: string): MapMaterial {
  const material = new MapMaterial()
  material.name = source.name
  material.albedoTexture = source.map
  const holes = source.name === cutout || source.alphaTest > 0
  material.renderMode = holes ? MapMaterial.RENDERMODE_CUTOUT : MapMaterial.RENDERMODE_OPAQUE
  material.side = source.side
  if (source.userData.light) material.addedLight = source.userData.light
  return material
}
