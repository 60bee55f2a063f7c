import { vi } from 'vitest'
import { MemoryStore } from '../../engine/host/storage'
import type { TextStore } from '../../engine/host/storage'

export interface Result {
  cmd: string
  data: any
}

/** Starts the SDK with the built-in channel as in a fresh page, with some settings of its own; a store that is given keeps what it had. */
export async function startSdk(settings: Record<string, unknown> = {}, store: TextStore = new MemoryStore()) {
  vi.resetModules()
  const { storage } = await import('../../engine/host/storage')
  storage.useStore(store)
  for (const output of ['log', 'warn', 'error'] as const) vi.spyOn(console, output).mockImplementation(() => {})
  const { cConfig } = await import('./settings/cConfig')
  Object.assign(cConfig, settings)
  const { channel } = await import('./modules/QXSdkModuleLoader')
  channel.Module = (await import('./demo/QXModuleQxsdkDemo')).QXModuleQxsdkDemo
  const { QXSdkManager } = await import('./QXSdkManager')
  const { QXSdkMiddleware } = await import('./QXSdkMiddleware')
  const { QXSdkConst } = await import('./QXSdkConst')
  const sdk = QXSdkManager.getInstance()
  const results: Result[] = []
  QXSdkMiddleware.registerOnResponseCallback((text) => results.push(JSON.parse(text)))
  return {
    sdk,
    results,
    constants: QXSdkConst,
    request: (cmd: string, data: unknown = {}) => sdk.onRequest(JSON.stringify({ cmd, data })),
    /** The data of every result of a command. */
    resultsOf: (cmd: string) => results.filter((result) => result.cmd === cmd).map((result) => result.data),
  }
}
