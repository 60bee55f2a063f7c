/*
 * Adds settings, debug mode and message log to the debug panel when the checker's command arrives
 * on the SDK's bus. The buttons open pickers whose choices are read at the moment of the click, so
 * they show the current state.
 */
import { contribute, button, label, newLine } from './CheckerItem'
import { QXSdkConst } from '../QXSdkConst'
import type { QXSdkManager } from '../QXSdkManager'
import { QXSdkConfig } from '../settings/QXSdkConfig'
import { describeSetting, readableValue } from '../settings/secrets'
import { applyConsoleLevel } from '../tools/consoleLevel'
import { parseObject } from '../tools/values'

const DEBUG_MODES = ['全关', 'warn + error', 'log + warn + error', '开启各模块的DEBUG + log + warn + error']
const LONGEST_LINE = 64

/** The debug panel's section about the settings, the console level and the messages between game and SDK. */
export function addSettingsSection(sdk: QXSdkManager): void {
  const checker = sdk.moduleCheckerManager
  // A function, because the mode is read again after each change.
  const modeText = () => `i_sdk_debug_mode=[${QXSdkConfig.getConfig().i_sdk_debug_mode}]`

  const showSettings = () => {
    const names = Object.keys(QXSdkConfig.getConfig()).sort()
    const choices = names.map((name) => {
      const line = `${describeSetting(name, QXSdkConfig.get(name))}\n`
      // The line break counts: 63 characters with it stay whole, while longer lines become 62
      // characters and two dots, 64 in all.
      return { text: line.length < LONGEST_LINE ? line : `${line.slice(0, LONGEST_LINE - 2)}..`, value: name }
    })
    const showOne = (name: unknown) =>
      checker.alertPrompt(String(name), readableValue(String(name), QXSdkConfig.get(String(name))), '关闭')
    // The last argument keeps the list open, so several settings can be looked at in turn.
    checker.showPickerDialog('cConfig', choices, showOne, true)
  }
  const chooseMode = () => {
    // The place in DEBUG_MODES is the mode's number, so the order of that list matters.
    const modes = DEBUG_MODES.map((text, value) => ({ text: `${value}: ${text}`, value }))
    checker.showPickerDialog('选择调试模式', modes, (mode) => {
      // Must come before modeText, which reads the mode back from the config.
      QXSdkConfig.setDebugMode(Number(mode))
      applyConsoleLevel(Number(mode))
      checker.setItemText('labelDebugMode', modeText())
    })
  }
  const showMessages = () => {
    const choices = sdk.getSdkCommunicationLog().flatMap((text, index) => {
      const { cmd } = parseObject(text)
      // Messages without a cmd are left out, but the others keep their index in the log.
      return cmd === undefined ? [] : [{ text: `${index}: ${cmd}`, value: text }]
    })
    const showOne = (text: unknown) => checker.showBigTextWithPickerDialog('详情', String(text), 40)
    checker.showPickerDialog('sdk通信记录（最近100条）', choices, showOne, true)
  }

  const command = QXSdkConst.CMD_SDK_COLLECTION_MODULE_CHECKER_CONFIG
  sdk.bus.addListener(command, QXSdkConst.PRIORITY_NONE, (event) =>
    contribute(event, [
      newLine,
      label('cConfig:'),
      button('显示cConfig', showSettings),
      newLine,
      label(modeText(), 'labelDebugMode'),
      button('切换调试模式', chooseMode),
      newLine,
      label('显示sdk通信记录:'),
      button('查看...', showMessages),
      newLine,
    ]),
  )
}
