import { Group, SkinnedMesh } from 'three'
import type { Material, Texture } from 'three'
import { FINGERS, hiddenSkin, join, Rig, Skeleton } from '../../doll'
import type { Cover, Surface } from '../../doll'
import { toon } from '../../model'
import type { IconOptions } from '../../model'
import type { Chain, Swing } from './bones'
import { Cloth } from './Cloth'
import { shadowOf } from './color'
import type { Color } from './color'
import { pinned } from './pinned'

/** One thing that can be put on: a dress, a pair of shoes, wings. */
export interface Garment {
  parts: [surface: Surface, material: Material, order?: number][]
  /** Which skin it hides. */
  covers?: Cover[]
  chains?: Chain[]
  icon?: IconOptions
  /** What its icon shows; long ribbons would make the shoes below them tiny. */
  shown?: (x: number, y: number, z: number) => boolean
}

/** Cloth with a picture; `color` sets the hue of its shadows. */
export const fabric = (picture: Cloth | Texture, color: Color = '#ffffff', options: Parameters<typeof toon>[0] = {}) =>
  toon({
    map: picture instanceof Cloth ? picture.texture() : picture,
    alphaTest: 0.45,
    double: true,
    shadowColor: shadowOf(color),
    shadowRange: 0.34,
    shadowBoundary: 0.26,
    shadowIntensity: 0.8,
    specularIntensity: 0.08,
    ...options,
  })

/** For `fabric` of plain cloth: its light fades slowly, or one would see where it ends. */
export const SOFT_LIGHT = { specularRange: 0.25 }

/** For `fabric` of white cloth: in a deep shade it would have grey dents where she lays an arm back. */
export const SOFT_SHADE = { shadowIntensity: 0.5 }

/** One material for everything small and plain: it becomes a single mesh that carries its colours in its points. */
const solid = (name: string) =>
  toon({
    name,
    double: true,
    shadowColor: [0.9, 0.76, 0.86],
    shadowRange: 0.34,
    shadowBoundary: 0.2,
    shadowIntensity: 0.75,
    specularIntensity: 0.3,
    specularRange: 0.96,
  })
export const SOLID = solid('solid')

/** The same for a great bow behind her waist, which gives way to another one that is tied there. */
export const BOW = solid('bow')

/** The same for spikes on her back, which all but wings would stand in. */
export const SPIKES = solid('spikes')

/** The same for feathers, petals and paper, which the light shines through. */
export const LIGHT = toon({
  name: 'light',
  double: true,
  shadowColor: [0.93, 0.86, 0.96],
  shadowRange: 0.2,
  shadowBoundary: 0.3,
  shadowIntensity: 0.5,
  specularIntensity: 0.05,
})

/** Thin stuff that one sees through. */
export const sheer = (map: Texture, options: Parameters<typeof toon>[0] = {}) =>
  toon({
    map,
    transparent: true,
    double: true,
    alphaTest: 0.02,
    shadowIntensity: 0.3,
    specularIntensity: 0.1,
    ...options,
  })

/** Meshes that other pieces pass over or give way to: they have the names of their materials. */
const OWN_NAMES = [BOW.name, SPIKES.name, 'shade']

/** Hangs a garment on a skeleton. Parts of one material become one mesh. */
export function dress(rig: Rig, garment: Garment, name = 'cloth'): SkinnedMesh[] {
  for (const { parent, joints } of garment.chains ?? []) {
    let above = parent
    for (const joint of joints) {
      if (!rig.skeleton.bones[joint.name]) rig.skeleton.add(joint.name, above, joint.at)
      above = joint.name
    }
  }
  const groups = new Map<Material, { surfaces: Surface[]; order: number }>()
  const surfaces = pinned(garment.parts.map(([surface]) => surface))
  for (const [i, [, material, order = 0]] of garment.parts.entries()) {
    const surface = surfaces[i]!
    const group = groups.get(material)
    if (group) group.surfaces.push(surface)
    else groups.set(material, { surfaces: [surface], order })
  }
  return [...groups].map(([material, { surfaces, order }], i) => {
    const mesh = rig.add(
      OWN_NAMES.includes(material.name) ? material.name : `${name}_${i}`,
      join(...surfaces),
      material,
    )
    mesh.renderOrder = order
    return mesh
  })
}

/** How what hangs on each bone swings, by the bone's name. */
export const swingsOf = ({ chains = [] }: Garment): Map<string, Swing> =>
  new Map(chains.map(({ parent, swing }) => [parent, { df: 0.22, dl: 0.05, gravity: 0, ...swing }]))

/** Gloves hide her nails. */
const hasFingers = ({ parts }: Garment) =>
  parts.some(([{ points }]) => FINGERS.every(({ bone }) => points.some(({ weights }) => weights[`Bip001_L_${bone}1`])))

/** A garment as a model of its own, and what its file has to tell besides. */
export function makeModel(garment: Garment) {
  const rig = new Rig(new Skeleton())
  dress(rig, garment)
  const swing = [...swingsOf(garment)].map(([root, numbers]) => ({ route: rig.skeleton.route(root), ...numbers }))
  const names = new Set((garment.chains ?? []).flatMap(({ joints }) => joints.map((joint) => joint.name)))
  rig.prune((bone) => names.has(bone))
  const data = { ...(swing.length && { swing }), ...(hasFingers(garment) && { gloved: true }) }
  const hide = garment.covers && hiddenSkin(garment.covers)
  return {
    root: rig.root as Group,
    // What swings goes far: roughly rounded weights drew waves into the prints and hems of skirts.
    options: { weightStep: garment.chains ? 1 : 8, ...(hide && { hide }), ...(Object.keys(data).length && { data }) },
  }
}
