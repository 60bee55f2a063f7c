/*
 * Turns the advert settings and the manager's logs into text rows, one per advert type for the
 * cool-downs and one for the daily limits. It reads the logs at the moment of the call and changes
 * nothing.
 */
import { label, newLine } from '../checker/CheckerItem'
import type { CheckerItem } from '../checker/CheckerItem'
import { formatDate } from '../tools/format'
import { advTypeNames, getAdvTypeCd, getAdvTypeDailyLimit } from './advTypes'
import type { QXAdvManager } from './QXAdvManager'

/** The advert section of the debug panel: cool-downs and daily limits with their present state. */
export function advItems(adverts: QXAdvManager): CheckerItem[] {
  const coolDowns = advTypeNames.map((type) => {
    const cd = getAdvTypeCd(type)
    const last = adverts.advTypeLastTriggerTimeLog[type]
    // The log holds seconds and Date wants milliseconds. Only successes since loading have a time,
    // whereas the counts below include saved ones.
    const lastText = last ? formatDate(new Date(last * 1000), '触发时间：HH:mm:ss') : '未触发'
    return `${type}: ${cd ? `CD${cd / 1000}秒` : '未配置CD'} ${lastText}`
  })
  const limits = advTypeNames.map((type) => {
    const limit = getAdvTypeDailyLimit(type)
    const count = adverts.advTypeDailyCountLog[type]
    return `${type}: ${limit ? `日限制${limit}次` : '未配置次数限制'} ${count ? `今日已触发${count}次` : '未触发'}`
  })
  const lines = (texts: string[]) => texts.flatMap((text) => [label(text), newLine])
  return [newLine, ...lines(['广告cd限制:', ...coolDowns, '广告次数限制:', ...limits])]
}
