import type { Container, Texture } from 'pixi.js'
import type { Node } from './2d/Node'
import { Scene3D } from './3d/Scene3D'
import { picturesIn } from './3d/textures'
import { KeptPicture } from './loader/KeptPicture'

/** The kept pictures that a tree of nodes shows, its 3D scenes included; hidden nodes count, as they may show any time. */
export function shownPictures(root: Node): Set<KeptPicture> {
  const found = new Set<KeptPicture>()
  const flat = (display: Container): void => {
    for (const picture of KeptPicture.of((display as { texture?: Texture }).texture?.source)) found.add(picture)
    display.children.forEach(flat)
  }
  const deep = (node: Node): void => {
    if (node instanceof Scene3D) for (const picture of picturesIn(node.world)) found.add(picture)
    node.children.forEach(deep)
  }
  flat(root.display)
  deep(root)
  return found
}
