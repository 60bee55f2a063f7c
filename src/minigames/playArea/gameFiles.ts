import { ResLoader } from '../../core/loading/ResLoader'
import { mgrSound } from '../../core/mgrSound'
import { db } from '../../data/config/db'
import { mgrAlert } from '../../ui/alerts/mgrAlert'

/** What a game needs before it starts, by the ids of the tables. */
export interface GameFiles {
  models?: readonly string[]
  clips?: readonly string[]
  effects?: readonly string[]
  figures?: readonly string[]
  sounds?: readonly string[]
  /** By their paths. */
  textures?: readonly string[]
}

export function addGameFiles(loader: ResLoader, files: GameFiles): void {
  for (const id of files.models ?? []) loader.addModel(db.get_model_db(id)?.resPath)
  for (const id of files.clips ?? []) loader.addAnimationClip(db.get_animation_db(id)?.path)
  for (const id of files.effects ?? []) loader.addModel(db.get_effect_db(id)?.res)
  for (const id of files.figures ?? []) loader.addBuffer(db.get_spine_db(id)?.skeletonData)
  for (const path of files.textures ?? []) loader.addTexture2D(path)
  mgrSound.fetch(files.sounds ?? [])
}

/** Behind the spinner. The game goes on without a file that is missing, but not when its owner has gone meanwhile. */
export function loadGameFiles(files: GameFiles, owner: { destroyed: boolean }, onLoaded: () => void): void {
  const loader = new ResLoader('game files')
  addGameFiles(loader, files)
  mgrAlert.openWait(loader, () => owner.destroyed || onLoaded())
}
