/*
 * Builds the panel items that switch the upload mode and show the run's counters. The counter
 * lines are made by functions that run when a button is pressed, so a picker shows the counts of
 * that moment even if the items are older. The mode label works differently: its text is fixed
 * when it is built and is replaced by name after a choice.
 */
import { button, label, newLine } from '../checker/CheckerItem'
import type { CheckerItem } from '../checker/CheckerItem'
import type { QXModuleCheckerManager } from '../checker/QXModuleCheckerManager'
import type { QXStatisManager } from './QXStatisManager'

/** The statistics section of the debug panel: the upload mode and what the run has recorded. */
export function statisItems(statistics: QXStatisManager, checker: QXModuleCheckerManager): CheckerItem[] {
  const modeText = () => `当前数据上传模式:${statistics.cache.postStatvaneTestMode ? '测试模式' : '正式模式'}`
  const chooseMode = () => {
    const modes = [
      { text: '测试模式', value: 1 },
      { text: '正式模式', value: 0 },
    ]
    checker.showPickerDialog('切换数据上传模式:', modes, (mode) => {
      // Comes before the label is renewed, because modeText reads the mode back from the cache.
      statistics.setPostStatvaneMode(Number(mode))
      checker.showMsgTip(mode ? '已开启测试模式' : '测试模式已关闭')
      // The name has to match the one given to the label in the list below, or the old text would
      // stay.
      checker.setItemText('labelPostDataMode', modeText())
    })
  }
  const viewer = (title: string, pickerTitle: string, lines: () => string[]): CheckerItem[] => {
    const show = () => {
      // Text and value are the same because choosing a line does nothing; the picker only
      // displays.
      const choices = lines().map((text) => ({ text, value: text }))
      checker.showPickerDialog(pickerTitle, choices, () => {}, true)
    }
    return [newLine, label(title), newLine, button('点击查看..', show)]
  }
  // Gives back a function, as viewer expects. It holds on to the log object itself, so the
  // counters must change that object in place; a new object assigned to the field would not show
  // up in items already built.
  const counts = (log: Record<string, number>) => () => byKey(log).map(([key, count]) => `${key}: ${count}`)

  const { counters } = statistics
  // One line for each pair of event and parameter: event 1005 seen twice with 0 gives "1005-0: 2".
  const points = () =>
    Object.entries(counters.pointEventLog).flatMap(([id, states]) =>
      Object.entries(states).map(([state, count]) => `${id}-${state}: ${count}`),
    )
  const levels = () =>
    byKey(counters.levelCompletetLog).map(([key, entry]) => `${key}: ${entry.count}   时长：${entry.playTime}`)
  const coins = () =>
    byKey(counters.coinChangeLog).map(([key, entry]) => `${key}  次数：${entry.count}   货币数量：${entry.changeCount}`)

  return [
    newLine,
    label(modeText(), 'labelPostDataMode'),
    button('切换数据上传模式..', chooseMode),
    // Whole-number keys of an object stand in rising order.
    ...viewer('打点统计记录:', '打点统计记录(事件id-状态：次数)：', points),
    ...viewer('自定义统计记录:', '自定义统计记录(事件id-状态：次数)：', counts(counters.commonEventLog)),
    ...viewer('关卡开始统计记录:', '关卡开始统计记录(关卡名：次数):', counts(counters.levelStartLog)),
    ...viewer('关卡结束统计记录:', '关卡结束统计记录(关卡名-结果-次数):', levels),
    ...viewer('视频埋点转化统计记录:', '视频埋点转化统计记录(视频点-状态：次数)', counts(counters.videoPointLog)),
    ...viewer('内购行为统计记录:', '内购行为统计记录(弹出理由-商品名-结果)', counts(counters.buyActionLog)),
    ...viewer('货币统计记录:', '货币统计记录(货币名称-变化类型-变化原因)', coins),
  ]
}

function byKey<T>(log: Record<string, T>): [string, T][] {
  // Keys are compared as texts, so 10-1 stands before 9-1. Two keys of one object are never equal,
  // so that case needs no answer.
  return Object.entries(log).sort(([a], [b]) => (a < b ? -1 : 1))
}
