import { QXSdkConst } from '../QXSdkConst'
import type { SdkSettings } from '../settings/cConfig'
import { QXSdkConfig } from '../settings/QXSdkConfig'
import { parseObject } from '../tools/values'

/** How each type of advert is asked of the channel module, in the order of the debug panel. */
const ADV_TYPES = {
  interstitial: {
    timeout: 'i_sdk_adv_inter_timeout',
    prepare: QXSdkConst.CMD_SDK_PREPARE_SHOW_INTER_ADV,
    show: QXSdkConst.CMD_SDK_SHOW_INTER_ADV,
    close: QXSdkConst.CMD_SDK_CLOSE_INTER_ADV,
  },
  banner: {
    timeout: 'i_sdk_adv_banner_timeout',
    prepare: QXSdkConst.CMD_SDK_PREPARE_SHOW_BANNER_ADV,
    show: QXSdkConst.CMD_SDK_SHOW_BANNER_ADV,
    close: QXSdkConst.CMD_SDK_CLOSE_BANNER_ADV,
  },
  embedded: {
    timeout: 'i_sdk_adv_embedded_timeout',
    prepare: QXSdkConst.CMD_SDK_PREPARE_SHOW_EMBEDDED_ADV,
    show: QXSdkConst.CMD_SDK_SHOW_EMBEDDED_ADV,
    close: QXSdkConst.CMD_SDK_CLOSE_EMBEDDED_ADV,
  },
  video: {
    timeout: 'i_sdk_adv_video_timeout',
    prepare: QXSdkConst.CMD_SDK_PREPARE_SHOW_VIDEO_ADV,
    show: QXSdkConst.CMD_SDK_SHOW_VIDEO_ADV,
    close: QXSdkConst.CMD_SDK_CLOSE_VIDEO_ADV,
  },
  url: {
    timeout: 'i_sdk_adv_url_timeout',
    prepare: QXSdkConst.CMD_SDK_PREPARE_SHOW_URL_ADV,
    show: QXSdkConst.CMD_SDK_SHOW_URL_ADV,
    close: QXSdkConst.CMD_SDK_CLOSE_URL_ADV,
  },
  paster: {
    timeout: 'i_sdk_adv_paster_timeout',
    prepare: QXSdkConst.CMD_SDK_PREPARE_SHOW_PASTER_ADV,
    show: QXSdkConst.CMD_SDK_SHOW_PASTER_ADV,
    close: QXSdkConst.CMD_SDK_CLOSE_Paster_ADV,
  },
} as const

export type AdvType = keyof typeof ADV_TYPES
export type AdvCommands = (typeof ADV_TYPES)[AdvType]
export const advTypeNames = Object.keys(ADV_TYPES) as AdvType[]

/** Nothing for a type that only the settings know. */
export function getAdvCommands(type: string): AdvCommands | undefined {
  return Object.hasOwn(ADV_TYPES, type) ? ADV_TYPES[type as AdvType] : undefined
}

function limitOf(name: string): number {
  return Number.parseFloat(String(QXSdkConfig.get(name))) || 0
}

/** Milliseconds between two shows of a type; 0 for none. */
export function getAdvTypeCd(type: string): number {
  return limitOf(`i_sdk_adv_type_${type}_cd`)
}

/** Shows of a type in one day; 0 for no limit. */
export function getAdvTypeDailyLimit(type: string): number {
  return limitOf(`i_sdk_adv_type_${type}_daily_limit`)
}

/** A remote configuration sends the groups as a text, or their ids as numbers. */
function searchGroup(advId: string): [string, { type: string }] | undefined {
  const info: unknown = QXSdkConfig.getConfig().s_sdk_adv_info
  const groups = (typeof info === 'string' ? parseObject(info) : info) as SdkSettings['s_sdk_adv_info']
  return Object.entries(groups).find(([, { group }]) => [group].flat().some((id) => String(id) === String(advId)))
}

/** Empty for an id that no group lists. */
export function searchAdvTypeByAdvId(advId: string): string {
  const type = searchGroup(advId)?.[1].type
  if (!type) console.warn(`s_sdk_adv_info: no group lists the advert id [${advId}]`)
  return type ?? ''
}

export function searchAdvGroupIdByAdvId(advId: string): string {
  return searchGroup(advId)?.[0] ?? advId
}
