/*
 * Builds the undressed doll on a fresh rig, as three meshes. The body passes through the throat
 * step before the toe step, and has a skin material apart from that of the hands, because it alone
 * carries the toe picture.
 */
import { toon } from '../model'
import { bareHands, bareSurface, skinMaterial } from './body'
import { Rig } from './Rig'
import { nailSurfaces } from './shape/hands'
import { both, join } from './shape/mesh'
import { withThroat } from './throat'
import { toePicture, withToes } from './toes'

const nailMaterial = () =>
  toon({ name: 'nails', albedoColor: [1, 0.8, 0.8], specularIntensity: 0.15, shadowIntensity: 0.3 })

/** The bare doll: skin, hands and natural nails on the whole skeleton. */
export function makeBody(): Rig {
  const rig = new Rig()
  rig.add('body', withToes(withThroat(bareSurface())), skinMaterial(undefined, toePicture()))
  rig.add('hands', bareHands(), skinMaterial())
  rig.add('nails', both(join(...nailSurfaces())), nailMaterial())
  return rig
}
