import { readFileSync, writeFileSync } from 'node:fs'
import {
  changes,
  type Config3D,
  readTuning,
  tunedMaterials,
  type Tuning,
  withVariants,
} from '../../content/tuned/tuning'
import { Tools } from '../../src/core/util/Tools'

export interface SaveFiles {
  /** The only file that is ever written. */
  tuned: string
  untuned: string
}

type Take = (data: any, untuned: Config3D, tuning: Tuning) => Tuning

const takeConfig = (json: string, untuned: Config3D): Tuning => {
  const { materialInfos, dynamicBoneInfos, lightRotation } = JSON.parse(json) as Config3D
  return {
    materialInfos: tunedMaterials(untuned.materialInfos, materialInfos),
    dynamicBoneInfos: changes(untuned.dynamicBoneInfos, dynamicBoneInfos),
    lightRotation,
  }
}

/** What each file that the game may save adds to the tuning. */
const KNOWN = new Map<string, Take>([
  ['res/cfg/3dConfig.json', takeConfig],
  ['res/cfg/3dConfig.txt', (packed, untuned) => takeConfig(Tools.decompressFromBase64New(packed)!, untuned)],
  // The page sends only the places and programs that it has met in this run.
  [
    'res/cfg/editorConfig.json',
    (file, untuned, { camera }) => ({ camera: changes(untuned.camera, { ...camera, ...file.camera }) }),
  ],
  [
    'res/cfg/shaderCompile.txt',
    (packed, _untuned, { shaders = [] }) => ({
      shaders: withVariants(shaders, JSON.parse(Tools.decompressFromBase64(packed)!)),
    }),
  ],
])

/** Takes one message of the game into the tuning, and tells which file it was for; throws at all else. */
export function keepInFile(message: string, files: SaveFiles): string {
  // The head only tells the length of the rest.
  const { route, data } = JSON.parse(message.slice(message.indexOf('}') + 1))
  const take = route === 'keepInFile' && KNOWN.get(data.filePath)
  if (!take) throw new Error(`${JSON.stringify(data?.filePath ?? route)} is no file of the configuration`)
  const tuning = readTuning(files.tuned)
  const taken = take(data.data, JSON.parse(readFileSync(files.untuned, 'utf8')), tuning)
  writeFileSync(files.tuned, `${JSON.stringify({ ...tuning, ...taken }, null, 2)}\n`)
  return data.filePath
}
