/*
 * Builds the debug panel's rows for the remote configuration and wires their buttons to the
 * configuration manager. A city picked in the dialog goes through one handler, which updates the
 * label, stores the id through the manager and shows a tip. The other buttons repeat the request
 * or print one of the manager's three value sets into a shared text area.
 */
import { button, label, newLine } from '../checker/CheckerItem'
import type { CheckerItem } from '../checker/CheckerItem'
import type { QXModuleCheckerManager } from '../checker/QXModuleCheckerManager'
import { QXSdkConfig } from '../settings/QXSdkConfig'
import { describeSetting } from '../settings/secrets'
import type { QXCopManager } from './QXCopManager'

const TITLE = '选择需要模拟的城市：'
const FIRST_CITIES = 15

/** The remote-configuration section of the debug panel: the simulated city and the values with their origin. */
export function copItems(cop: QXCopManager, checker: QXModuleCheckerManager): CheckerItem[] {
  const cities: Record<string, string> = {
    '': '关闭城市模拟',
    ...QXSdkConfig.getConfig().t_sdk_cop_simulate_city_data,
  }
  const nameOf = (id: string | number) => `${id}_${cities[id]}`

  // Serves both the short and the full list. The value 'more' is no city: it reopens the dialog
  // with all choices and leaves the stored id alone.
  const choose = (id: unknown) => {
    if (id === 'more') return checker.showPickerDialog(TITLE, choices(), choose)
    checker.setItemText('labelCopCity', nameOf(id as string))
    cop.setSimulateCityId(id as string)
    checker.showMsgTip(Number(id) ? '已开启cop调试模式，策略将在下次启动游戏时生效' : 'cop调试模式已关闭')
  }
  // Puts the empty id first as the off switch, then the ids made of digits only, sorted as numbers
  // so that 9 comes before 10.
  const choices = () => {
    const ids = Object.keys(cities).filter((id) => /^\d+$/.test(id))
    ids.sort((a, b) => Number(a) - Number(b))
    return ['', ...ids].map((id) => ({ text: nameOf(id), value: id as unknown }))
  }
  const openPicker = () => {
    // The off switch counts among the 15, so the short list shows at most 14 cities before the
    // entry that loads the rest.
    const first = [...choices().slice(0, FIRST_CITIES), { text: '加载其他城市...', value: 'more' }]
    checker.showPickerDialog(TITLE, first, choose)
  }
  const requestAgain = () =>
    checker.alertPrompt(
      '温馨提示',
      '重新请求cop不能保证所有功能生效，仅供查看cop使用。切换cop城市模拟后，请重新启动游戏测试功能',
      '知道了',
      () => {
        checker.showMsgTip('已重新请求cop，不能保证所有功能生效')
        // Passing false makes this count as a first request, so the preparation flag is set again
        // until the answer or the failure arrives.
        cop.requestServerCop(false)
      },
    )
  // Takes a function, not the object, because the manager replaces its value sets on each answer;
  // the lookup at click time prints the current one.
  const show = (heading: string, values: () => Record<string, unknown>) => () => {
    const lines = Object.entries(values()).sort(([a], [b]) => (a < b ? -1 : 1))
    const text = lines.map(([key, value]) => `${describeSetting(key, value)}\n`).join('')
    checker.setItemText('labelCop', `${heading}：\n${text}`)
  }

  return [
    newLine,
    label('Cop模块信息:'),
    newLine,
    label('cop调试模式 城市id：'),
    label(nameOf(cop.simulateCityId), 'labelCopCity'),
    button('选择城市..', openPicker),
    button('重新请求cop', requestAgain),
    newLine,
    label('查看cop：'),
    button(
      '默认cop',
      show('默认cop', () => cop.localCop),
    ),
    button(
      '远程cop',
      show('远程cop', () => cop.serverCop),
    ),
    button(
      '生效cop',
      show('生效cop', () => cop.cop),
    ),
    newLine,
    { type: 'labelArea', name: 'labelCop', text: '<<这里显示cop信息>>' },
    newLine,
  ]
}
