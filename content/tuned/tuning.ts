import { existsSync, readFileSync } from 'node:fs'
import { isDeepStrictEqual } from 'node:util'
import { type CartoonRecord, type DynamicBoneRecord, makeCartoonRecord } from '../../src/avatar/config/configRecords'
import { Tools } from '../../src/core/util/Tools'
import type { ShaderVariant } from '../../src/engine/3d/shaderVariants'

/** What the game's editors have saved; the save server writes it. */
export const TUNED = 'content/tuned/tuned.json'
/** The configuration as the models alone give it: what differs from this has been tuned. */
export const UNTUNED = 'res/cfg/untuned.json'

/** By model, node and number of the sub-material. */
export type Materials<Values = CartoonRecord> = Record<string, Record<string, Record<string, Values>>>

export interface Config3D {
  materialInfos: Materials
  dynamicBoneInfos: Record<string, DynamicBoneRecord[]>
  lightRotation: number[]
  /** Where the material editor puts each model. */
  camera: Record<string, number[]>
}

/** Only what differs, so that all other numbers go on following their models. */
export interface Tuning extends Partial<Omit<Config3D, 'materialInfos'>> {
  materialInfos?: Materials<Partial<CartoonRecord>>
  /** Programs to compile ahead, besides those of the list. */
  shaders?: ShaderVariant[]
}

export function readTuning(file: string): Tuning {
  return existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : {}
}

/** The entries of the second that the first lacks or has otherwise. */
export function changes<Table extends object>(before: Table, after: Table): Table {
  const changed = Object.entries(after).filter(([key, value]) => !isDeepStrictEqual(before[key as keyof Table], value))
  return Object.fromEntries(changed) as Table
}

function* eachRecord<Values>(materials: Materials<Values>): Generator<[string, string, string, Values]> {
  for (const [model, nodes] of Object.entries(materials)) {
    for (const [node, records] of Object.entries(nodes)) {
      for (const [index, record] of Object.entries(records)) yield [model, node, index, record]
    }
  }
}

export function tunedMaterials(untuned: Materials, edited: Materials): Materials<Partial<CartoonRecord>> {
  const tuned: Materials<Partial<CartoonRecord>> = {}
  for (const [model, node, index, record] of eachRecord(edited)) {
    const changed = changes(untuned[model]?.[node]?.[index] ?? makeCartoonRecord(), record)
    if (Object.keys(changed).length) ((tuned[model] ??= {})[node] ??= {})[index] = changed
  }
  return tuned
}

/** The files of the 3D configuration, with the tuning laid over what the models say. */
export function configFiles(untuned: Config3D, tuning: Tuning): Record<string, string> {
  const materialInfos = structuredClone(untuned.materialInfos)
  for (const [model, node, index, changed] of eachRecord(tuning.materialInfos ?? {})) {
    const records = ((materialInfos[model] ??= {})[node] ??= {})
    records[index] = { ...(records[index] ?? makeCartoonRecord()), ...changed }
  }
  const version = { KEY_MATERIAL_INFO_VERSION: 1 }
  const json = JSON.stringify({
    materialInfos,
    dynamicBoneInfos: { ...untuned.dynamicBoneInfos, ...tuning.dynamicBoneInfos },
    lightRotation: tuning.lightRotation ?? untuned.lightRotation,
    ...version,
  })
  return {
    'res/cfg/3dConfig.json': json,
    'res/cfg/3dConfig.txt': Tools.compressToBase64New(json),
    'res/cfg/editorConfig.json': JSON.stringify({ camera: { ...untuned.camera, ...tuning.camera }, ...version }),
    [UNTUNED]: JSON.stringify(untuned),
  }
}

/** The list, and after it those of the further programs that it lacks. */
export function withVariants(list: ShaderVariant[], further: ShaderVariant[] = []): ShaderVariant[] {
  const nameOf = ({ shaderName, defineNames }: ShaderVariant) => [shaderName, ...[...defineNames].sort()].join()
  return [...new Map([...list, ...further].map((variant) => [nameOf(variant), variant])).values()]
}
