import { QXSdkConfig } from '../settings/QXSdkConfig'
import { parseObject } from '../tools/values'
import { QXStorageManager } from './QXStorageManager'

function keyOf(owner: string): string {
  return `${owner}_record_${Number.parseInt(QXSdkConfig.getConfig().s_sdk_cop_game_id)}`
}

/** What a class of the SDK has kept from earlier runs; an unreadable record counts as empty. */
export function loadRecord(owner: string): Record<string, unknown> {
  return parseObject(QXStorageManager.getInstance().getStorage(keyOf(owner)))
}

export function saveRecord(owner: string, record: object): void {
  QXStorageManager.getInstance().setStorage(keyOf(owner), JSON.stringify(record))
}
