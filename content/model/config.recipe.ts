import { makeCartoonRecord, makeDynamicBoneRecord } from '../../src/avatar/config/configRecords'
import type { CartoonRecord, DynamicBoneRecord } from '../../src/avatar/config/configRecords'
import { BODY_SHADOW } from '../../src/avatar/materials/cartoonShader'
import { describeModel } from '../../src/engine/3d/files'
import type { GlbJson, GlbMaterial } from '../../src/engine/3d/files/Glb'
import { configFiles, readTuning, TUNED } from '../tuned/tuning'
import type { Recipe } from '../workshop/recipe'
import { toonOf } from './surface'
import type { SurfaceData } from './surface'

const MODELS = 'res/_unity/Conventional/'

/**
 * Models are painted for a lamp above her shoulder, but in the game the lamp sits on the camera: there the shadow must
 * reach farther round every form, or she looks flat.
 */
const WIDER = { range: 0.3, boundary: 0.26 }
/** A face stays clear up to its cheeks. */
const WIDER_ON_FACES = { range: 0.16, boundary: 0.1 }
/** Shadows are raised to this power: deeper in their own hue, so that she stands out of a pale room. */
const DEEPER = 1.45

/** Place and turn at which the material editor's camera sees a whole doll. */
const IN_VIEW = [0, 1.2, -3, 0]

const rounded = (x: number) => Math.round(Math.min(1, x) * 1000) / 1000

function recordOf(material: GlbMaterial): CartoonRecord {
  const data = (material.extras ?? {}) as SurfaceData
  const record = makeCartoonRecord()
  // Opaque, cut out, transparent; each also without hiding the back.
  record.renderMode =
    (material.alphaMode === 'BLEND' ? 4 : material.alphaMode === 'MASK' ? 2 : 0) + (material.doubleSided ? 1 : 0)
  // Layers of makeup and things that shine by themselves know no shadow.
  if (data.flat || data.shine) return record
  const target = record as unknown as Record<string, unknown>
  for (const [name, value] of Object.entries(toonOf(data))) target[name] = Array.isArray(value) ? [...value, 1] : value
  const wider = material.name === 'face_skin' ? WIDER_ON_FACES : WIDER
  const shadow =
    material.name === 'skin'
      ? BODY_SHADOW
      : { range: record.shadowRange + wider.range, boundary: record.shadowBoundary + wider.boundary }
  record.shadowRange = rounded(shadow.range)
  record.shadowBoundary = rounded(shadow.boundary)
  target.shadowColor = [...toonOf(data).shadowColor.map((share) => rounded(share ** DEEPER)), 1]
  return record
}

/** Toon numbers by node and number of the sub-material, for the direct children of the model's root. */
function materialsOf(json: GlbJson): Record<string, Record<string, CartoonRecord>> {
  const nodes: Record<string, Record<string, CartoonRecord>> = {}
  for (const index of json.scenes[0]!.nodes) {
    const node = json.nodes[index]!
    const inner = node.children?.map((i) => json.nodes[i]!).find((child) => !child.name && child.mesh !== undefined)
    const mesh = node.mesh ?? inner?.mesh
    if (mesh === undefined) continue
    json.meshes![mesh]!.primitives.forEach((part, i) => {
      if (part.material !== undefined) (nodes[node.name ?? ''] ??= {})[i] = recordOf(json.materials![part.material]!)
    })
  }
  return nodes
}

/** The game's 3D configuration: gathered from what every model says about itself, and what the editors have tuned. */
export default {
  stage: 1,
  jobs: () => [{ name: 'model/config', data: null, needs: [MODELS], sources: [TUNED] }],
  make(_job, desk) {
    const materialInfos: Record<string, ReturnType<typeof materialsOf>> = {}
    const dynamicBoneInfos: Record<string, DynamicBoneRecord[]> = {}
    for (const path of desk.list(MODELS).filter((file) => file.endsWith('.mdl'))) {
      const id = path.slice(MODELS.length, -'.mdl'.length)
      const json = describeModel(desk.read(path))
      const materials = materialsOf(json)
      if (Object.keys(materials).length) materialInfos[id] = materials
      const swing = json.scenes[0]!.extras?.swing as (Partial<DynamicBoneRecord> & { route: string })[] | undefined
      if (swing?.length) dynamicBoneInfos[id] = swing.map((one) => ({ ...makeDynamicBoneRecord(one.route), ...one }))
    }
    const camera = Object.fromEntries(Object.keys(materialInfos).map((id) => [id, IN_VIEW]))
    return configFiles({ materialInfos, dynamicBoneInfos, lightRotation: [], camera }, readTuning(TUNED))
  },
} satisfies Recipe<null>
