import { Bone, Skeleton, SkinnedMesh } from 'three'
import type { BufferGeometry, MeshBasicMaterial, Texture } from 'three'
import { createCanvas, layer, textureOf, toon } from '../model'
import { EXPRESSION_NAMES, MOODS } from './expressions'
import type { Weights } from './expressions'
import { faceGeometry } from './face'
import { LAYERS, LAYER_NAMES, SKIN_INDEX, SKIN_WINDOW } from './layers'
import type { LayerName } from './layers'
import { makeup } from './makeup'
import { draw } from './paint'
import type { Shape } from './paint'
import { SKINS, skinShapes } from './skin'
import type { Marks, SkinName } from './skin'

export interface FaceOptions {
  skin?: SkinName
  marks?: Marks
  /** Ids of makeup pictures, or shapes of one's own for a layer. */
  wears?: (string | [LayerName, Shape[]])[]
  expression?: Weights
}

/** Her own face, before anybody has painted it. */
export const BARE = ['meitong', 'meitong_gg', 'chuncai', 'jiemao', 'meimao']

const nothing = textureOf(createCanvas(2, 2))
let shared: BufferGeometry | undefined
const known = new Map<string, Texture>()
/** Pictures of her own face are kept: every doll starts from them. */
function pictureOf(id: string): Texture {
  const { layer: name, shapes } = makeup(id)
  const texture = known.get(id) ?? textureOf(draw(shapes(), LAYERS[name].window, LAYERS[name].px))
  if (BARE.includes(id)) known.set(id, texture)
  return texture
}

/** The mesh "ty_lian00" with its eleven sub-materials; later entries of `wears` take the place of earlier ones. */
export function makeFace({ skin = 'fair', marks, wears = [], expression = MOODS.rest }: FaceOptions = {}): SkinnedMesh {
  shared ??= faceGeometry()
  const pictures = new Map<LayerName, Texture>()
  for (const one of [...BARE, ...wears]) {
    if (typeof one === 'string') pictures.set(makeup(one).layer, pictureOf(one))
    else pictures.set(one[0], textureOf(draw(one[1], LAYERS[one[0]].window, LAYERS[one[0]].px)))
  }
  const materials = LAYER_NAMES.map((name) =>
    layer({ name: `face_${name}`, map: pictures.get(name) ?? nothing, double: name === 'lash' }),
  )
  materials.splice(SKIN_INDEX, 0, marks ? newSkin(skin, marks) : skinMaterial(skin))
  const mesh = new SkinnedMesh(shared, materials)
  mesh.name = 'ty_lian00'
  const bone = new Bone()
  bone.name = 'face_bone'
  mesh.add(bone)
  mesh.bind(new Skeleton([bone]))
  express(mesh, expression)
  return mesh
}

const skins = new Map<SkinName, MeshBasicMaterial>()
function skinMaterial(skin: SkinName): MeshBasicMaterial {
  const made = skins.get(skin) ?? newSkin(skin)
  skins.set(skin, made)
  return made
}
const newSkin = (skin: SkinName, marks?: Marks) =>
  toon({
    name: 'face_skin',
    map: textureOf(draw(skinShapes(SKINS[skin], marks), SKIN_WINDOW, 768)),
    double: true,
    shadowColor: [0.95, 0.79, 0.82],
    shadowRange: 0.3,
    shadowBoundary: 0.22,
    shadowIntensity: 0.85,
    specularIntensity: 0.03,
  })

export function express(face: SkinnedMesh, weights: Weights) {
  EXPRESSION_NAMES.forEach((name, i) => (face.morphTargetInfluences![i] = weights[name] ?? 0))
}
