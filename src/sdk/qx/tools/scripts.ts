import { addScript, parseAddress } from '../../../engine/host/page'
import { cConfig } from '../settings/cConfig'
import { QXTimer } from './QXTimer'
import { random } from './random'

interface JsonpRequest {
  url: string
  data?: Record<string, unknown>
  timeoutMillisecond: number
  success?: (payload: unknown) => void
  fail?: (reason: string) => void
}

/**
 * A downloaded script has full access to the save record and to purchases, so only the services that the game was
 * built with may send one. The built-in addresses count, not those that a remote configuration has put in their place.
 */
function isTrusted(url: string): boolean {
  if (!parseAddress(url)) return false
  const { protocol, origin } = new URL(url)
  const services = [
    cConfig.s_sdk_cdk_url,
    cConfig.s_sdk_cop_addr,
    cConfig.s_sdk_statvane_url,
    cConfig.s_sdk_user_data_save_url,
    cConfig.s_sdk_user_data_get_url,
  ]
  return protocol === 'https:' && services.some((address) => parseAddress(address)?.origin === origin)
}

export function loadJs(url: string, onLoad?: () => void, anonymous = false): void {
  if (isTrusted(url)) addScript(url, { onLoad, anonymous })
  else console.warn('QXTools.loadJs: not an address of one of our services:', url)
}

/** Asks a service for a script that calls one global function with the answer. */
export function httpJsonp(request: JsonpRequest): void {
  if (!request?.url) throw new Error('参数不合法')
  if (!isTrusted(request.url)) {
    console.warn('QXTools.httpJsonp: not an address of one of our services:', request.url)
    request.fail?.('onerror')
    return
  }
  const name = `jsonp_${random(1_000_000)}`
  const query = Object.entries({ ...request.data, callback: name })
    .filter(([, value]) => value != null)
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(String(value))}`)
  const globals = globalThis as Record<string, unknown>

  const timeout = new QXTimer(request.timeoutMillisecond / 1000, 1, () => {
    // The script may still come: it finds a function that does nothing, until it has ended.
    globals[name] = () => {}
    remove()
    request.fail?.('timeout')
  }).start()
  const remove = addScript(`${request.url}?${query.join('&')}`, { onEnd: () => delete globals[name] })
  globals[name] = (payload: unknown) => {
    timeout.stop()
    remove()
    request.success?.(payload)
  }
}
