import { getQuery } from '../../../engine/host/page'
import { QXSdkConfig } from '../settings/QXSdkConfig'
import { applyConsoleLevel } from './consoleLevel'
import * as dates from './dates'
import * as formats from './format'
import * as http from './http'
import * as ids from './ids'
import * as random from './random'
import * as scripts from './scripts'
import * as values from './values'

/** The SDK's toolkit under one name. */
export const QXTools = {
  ...dates,
  ...formats,
  ...http,
  ...ids,
  ...random,
  ...scripts,
  ...values,
  getQueryString: getQuery,

  /** Applies the debug mode of the settings to the console. */
  _hack_console_print_method(): void {
    applyConsoleLevel(QXSdkConfig.getConfig().i_sdk_debug_mode)
  },
}
