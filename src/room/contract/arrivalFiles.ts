import { AnimName } from '../../avatar/models/AnimName'
import { HOME } from '../../avatar/rooms/MainRoomScene'
import type { ResLoader } from '../../core/loading/ResLoader'
import { db } from '../../data/config/db'
import { BOX } from './ContractStage'

export const RIG = 'shexiangji_come'
export const LEAVING_RIG = 'shexiangji_jiechu'
const CLIPS = [
  AnimName.FACE_COME,
  AnimName.SHENTI_COME,
  AnimName.COME_ZHANSHI,
  AnimName.COME_ZHANSHI_TOMBERIL,
  AnimName.SHEXIANGJI_ZHANSHI,
  AnimName.SHEXIANGJI_ZHANSHI_TOMBERIL,
  AnimName.FACE_ZHANSHI,
  AnimName.FACE_ZHANSHI_TOMBERIL,
  AnimName.SHENTI_IDLE,
  AnimName.FACE_IDLE,
  AnimName.GEMSTONE_COME,
  AnimName.GEMSTONE_IDLE,
  AnimName.GEMSTONE_ZHANSHI,
  AnimName.WAWAHE_COME01,
  AnimName.WAWAHE_COME02,
  AnimName.WAWAHE_COME03,
  AnimName.SHEXIANGJI_COME01,
  AnimName.SHEXIANGJI_COME02,
  AnimName.SHEXIANGJI_COME03,
]
const LEAVING_CLIPS = [
  AnimName.WAWAHE_JIECHU,
  AnimName.SHEXIANGJI_JIECHU,
  AnimName.GEMSTONE_JIECHU,
  AnimName.SHENTI_JIECHU,
  AnimName.FACE_JIECHU,
]

const addClips = (loader: ResLoader, ids: readonly string[]) =>
  loader.addAnimationClip(ids.map((id) => db.get_animation_db(id)?.path) as string[])
const addModels = (loader: ResLoader, ids: readonly string[]) =>
  loader.addModel(ids.map((id) => db.get_model_db(id)?.resPath) as string[])

/** What every arrival shows, and what the farewell of the doll before her needs. */
export function addArrivalFiles(loader: ResLoader, withFarewell: boolean): void {
  addClips(loader, CLIPS)
  addModels(loader, [RIG, 'come', BOX])
  loader.addModel(HOME)
  if (!withFarewell) return
  addModels(loader, [LEAVING_RIG])
  addClips(loader, LEAVING_CLIPS)
}

export function addGemFile(loader: ResLoader, contract: number): void {
  addModels(loader, [db.get_role_contract_db(contract)!.gemstoneModelId])
}
